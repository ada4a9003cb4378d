import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { request, send } from '#core/net/send';
import type { p_kv, p_rank_row } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { shopHooks } from '#modules/shop/shop/shopHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_role_best_hero_tos } from '../role/roleMessages.ts';
import { ownServer, type RankListInfo, RankVO } from './RankVO.ts';
import { rankHooks } from './rankHooks.ts';
import { m_ranking_list_tos, m_ranking_simple_tos, m_ranking_worship_tos, type p_rank_simple } from './rankMessages.ts';

/** The ranking lists that have come so far. Screens ask the server for a new one whenever they open. */
export class RankDataCenter {
  static get instance(): RankDataCenter {
    return perRole(RankDataCenter);
  }

  /** What the tiers of damage to the world boss still bring, as the server last told it. */
  worldBossSumReward: readonly p_kv[] = [];
  /** The lists by key and server type. Each one stays the same object when a newer one comes. */
  private readonly rankVOList = new Map<string, RankVO>();

  // ---- requests ----

  readonly m_ranking_simple_tos = request(m_ranking_simple_tos);

  m_ranking_list_tos(rank_key: number, server_type = ownServer): void {
    send(new m_ranking_list_tos({ rank_key, server_type }));
  }

  readonly m_ranking_worship_tos = request(m_ranking_worship_tos, 'rank_key');

  m_role_best_hero_tos(role_id: number, type_id: number): void {
    if (role_id && type_id) send(new m_role_best_hero_tos({ role_id, type_id }));
  }

  // ---- lists ----

  setRankData(info: RankListInfo): RankVO {
    return this.setRankVOInfo(info.rank_key, info, info.server_type || ownServer);
  }

  setRankVOInfo(key: number, info: RankListInfo, serverType: number): RankVO {
    const list = this.getRankVoByID(key, serverType) ?? new RankVO();
    this.rankVOList.set(`${key}_${serverType}`, list);
    list.setInfo(info);
    return list;
  }

  getRankVoByID(key: number, serverType = ownServer): RankVO | undefined {
    changesWith(ModuleCommand.UPDATE_RANK_LIST_DIALOG);
    return this.rankVOList.get(`${key}_${serverType}`);
  }

  /** The place of the player or his legion within the list; 0 when it is beyond the end of the list. */
  getMyRankByID(key: number, serverType = ownServer): number {
    const list = this.getRankVoByID(key, serverType);
    if (!list) return 0;
    if (key === RankKeys.RANK_KEY_ARENA) return list.self_ranking;
    const isOwn = RankKeys.isFamily(key)
      ? ({ family_id }: { family_id: number }) => family_id === DataCenter.myFamilyId
      : ({ role_id }: { role_id: number }) => role_id === roleState.myRoleID;
    return list.item_list.find(isOwn)?.order_id ?? 0;
  }

  /** The place of the player or his legion, also beyond the end of the list; 0 while unranked. */
  ownPlaceIn(key: number, serverType = ownServer): number {
    return this.getMyRankByID(key, serverType) || (this.getRankVoByID(key, serverType)?.self_ranking ?? 0);
  }

  // ---- the player's own value ----

  /** What the player has reached by now in a ranking; undefined where only the server knows it. */
  replaceMyData(key: number): number | undefined {
    return rankHooks.liveValues.get(key)?.();
  }

  /**
   * The server counts now and then only. The player's row shows what he has reached by now, and stands where that
   * belongs.
   */
  checkInRank(key: number, rows: p_rank_row[]): p_rank_row[] {
    const value = this.replaceMyData(key);
    const own = RankKeys.isFamily(key) ? undefined : rows.find(({ entity_id }) => entity_id === roleState.myRoleID);
    if (own) own.entity_info.power = DataCenter.myPower;
    // In the arena places are won in fights, whatever the power.
    if (key === RankKeys.RANK_KEY_ARENA) return rows;
    if (own && value) own.sort_val = value;
    return this.sortRankArr(rows);
  }

  sortRankArr(rows: p_rank_row[]): p_rank_row[] {
    rows.sort((a, b) => b.sort_val - a.sort_val || a.order_id - b.order_id);
    rows.forEach((row, index) => {
      row.order_id = index + 1;
    });
    return rows;
  }

  /** The state of a tier's reward: 0 not reached, 1 can be taken, 2 taken. */
  getworldBossSumRewardState(tier: number): number {
    return this.worldBossSumReward.find(({ key }) => key === tier)?.val ?? 0;
  }

  // ---- champions ----

  /** The first of each list, as the server last told it. */
  champions: readonly p_rank_simple[] = [];

  /** Each champion may be worshipped once a day. Red points are counted by the places of the summary. */
  checkRedPoint(champions: readonly p_rank_simple[]): void {
    champions.forEach(({ king_id, is_worship }, place) => {
      RedPointMgr.ins.SetRedData(PanelEventConstants.RANK, place, king_id !== 0 && !is_worship);
    });
  }
}

// The list itself may end before the player's row.
shopHooks.rankIn = (rankKey) => RankDataCenter.instance.getRankVoByID(rankKey)?.self_ranking ?? 0;
shopHooks.askForRank = (rankKey) => RankDataCenter.instance.m_ranking_list_tos(rankKey);
