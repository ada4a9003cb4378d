import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { FightDataCenter } from '#modules/campaign/fight/FightDataCenter';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { contestDots } from '#modules/heroes/hero/lineUpDots';
import { CheckLineUpListInitialHero } from '#modules/heroes/lineUp/readiness';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_role_look_lineup_tos } from '#modules/people/role/roleMessages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ArenaRewardVo } from './ArenaRewardVo.ts';
import {
  type m_arena_fight_result_toc,
  type m_arena_hint_up_toc,
  type m_arena_info_toc,
  type m_arena_list_toc,
  m_arena_op_tos,
  m_arena_sweep_tos,
  type m_arena_update_toc,
  type p_arena_role,
} from './arenaMessages.ts';

type RankReward = ConfigManager.cfg_arena_rank_reward;

/** The field that an update changes, by its `update_type`. */
const updated = [null, 'bought_times', 'fetched_list', 'has_new_log', 'score'] as const;

/** The arena, a ladder of all players of the server: the player's place, tries and rewards, and who can be challenged. */
export class ArenaDataCenter {
  static readonly news = [ModuleCommand.ARENA_INFO, ModuleCommand.ARENA_ROLE_LIST, ModuleCommand.ARENA_LOGS];

  static get instance(): ArenaDataCenter {
    return perRole(ArenaDataCenter);
  }

  // `op_type` of `m_arena_op_tos`
  static readonly OP_TYPE_INFO = 1;
  static readonly OP_TYPE_ROLE_LIST = 2;
  static readonly OP_TYPE_REFRESH_LIST = 3;
  static readonly OP_TYPE_LOG = 4;
  static readonly OP_TYPE_AWARD = 5;
  static readonly OP_TYPE_ALL_AWARD = 6;

  static readonly SWEEP_TYPE_5_TIMES = 1;
  static readonly SWEEP_TYPE_ONE_KEY = 2;

  // The contests between players. These are also the sub ids of the red points on their cards, in the system
  // `ARENA_TYPE`
  static readonly TYPE_COMMON = 1;
  static readonly TYPE_MATCH = 2;
  static readonly TYPE_RANDOM_PVP = 3;

  // Sub ids of further red points in the system `ARENA_TYPE`
  static readonly FREE_TIMES_RED_ID = 11;
  static readonly AWARD_RED_ID = 12;
  static readonly LOG_RED_ID = 13;
  static readonly LINE_UP_RED_ID = contestDots.arena;
  static readonly MATCH_LINE_UP_RED_ID = 15;
  static readonly RANDOM_PVP_LINE_UP = contestDots.duels;

  // The kinds of rewards for ranks: for each day, and for the season
  static readonly RANK_TYPE_EVERYDAY = 1;
  static readonly RANK_TYPE_QUARTER = 2;

  /** Where the arena's fights take place. */
  static readonly MAP_COMMON = 3010003;

  /** The player's place in the arena; 0 if he has none. */
  rank = 0;
  /** The player's rank when the list of opponents was sent. */
  rankLast = -1;
  free_times = 0;
  bought_times = 0;
  /** The number of challenges in the last sweep. It may have fought fewer, if nobody was left to challenge. */
  sweepsOrdered = 0;
  /** How many challenges the player has made today. */
  daily_chlg_times = 0;
  /** The claimed rewards for today's challenges. */
  fetched_list: number[] = [];
  arena_list: p_arena_role[] = [];
  reward_end_time = 0;
  season_end_time = 0;
  /** Whether there are fights in the log that the player hasn't seen. */
  has_new_log = false;
  score = 0;
  next_unlock_rank = 0;
  next_unlock_item = 0;
  /** An item of the shop for ranks that the player's last rise has unlocked, until he is told of it; 0 for none. */
  unlocked_item = 0;

  /** When the player last asked for other opponents, in server seconds. */
  last_refresh_time = 0;
  /** The player's rank when the arena was last opened; -1 before. */
  ui_change_front_rank = -1;
  /** Whether the opponents have to be asked for when the next state comes. */
  isReqList = true;
  /** When the opponents were last asked for as the arena opened, in server seconds. */
  lastReqTime = 0;

  fightEndInfo: m_arena_fight_result_toc | null = null;
  /** A new best rank that the player hasn't been told of yet. */
  hintUpInfo: m_arena_hint_up_toc | null = null;

  /** Seconds between two requests for other opponents. */
  static get refresh_list_cd(): number {
    return Number(ConfigManager.cfg_arenaCache.get('refresh_list_cd')?.value) || 0;
  }

  /** How many tokens the player has. Each pays for a challenge. */
  get goodsCount(): number {
    return GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.ITEM_YUANG_WU_LING_ID);
  }

  /** How many challenges the player can still make. */
  get allTimes(): number {
    return this.free_times + this.goodsCount;
  }

  /** The power of the heroes who defend the player's place: a line-up of their own, or without one the main line-up. */
  get defencePower(): number {
    const { instance: heroes, LINE_UP_AREAN: own, LINE_UP_FIGHT: main } = HeroDataCenter;
    return heroes.getLineUpTotalPower(heroes.getLineUpListByType(own).length > 0 ? own : main);
  }

  // ---- what the server says ----

  setArenaInfo({ week_chlg_times, ...info }: m_arena_info_toc): void {
    const { next_unlock_rank: goal, next_unlock_item: item } = this;
    if (info.rank > 0 && info.rank <= goal && info.next_unlock_item !== item) this.unlocked_item = item;
    // The opponents depend on the rank.
    this.isReqList ||= info.rank !== this.rankLast;
    Object.assign(this, info);
  }

  update(change: m_arena_update_toc): void {
    const field = updated[change.update_type];
    if (field) Object.assign(this, { [field]: change[field] });
  }

  /** Returns whether there are new opponents to show. */
  setRoleList({ my_rank, list }: m_arena_list_toc): boolean {
    this.rankLast = my_rank;
    // An empty list means "keep the opponents you have", not "there are none".
    if (list.length === 0) return false;
    this.arena_list = list;
    return true;
  }

  // ---- requests ----

  req_m_arena_op_tos(op_type: number, target_id = 0): void {
    send(new m_arena_op_tos({ op_type, target_id }));
  }

  m_arena_sweep_tos(sweep_type: number, sweep_times: number, auto_use = false): void {
    this.sweepsOrdered = sweep_times;
    send(new m_arena_sweep_tos({ sweep_type, sweep_times, auto_use }));
  }

  m_role_look_lineup_tos(role_id: number, match_type: number, server_key = 0): void {
    send(new m_role_look_lineup_tos({ role_id, match_type, server_key }));
  }

  /**
   * Starts a fight with another player, in the arena or as a friendly duel. Without `fighter_list`, the saved line-up
   * fights.
   */
  reqFight(type: number, target_id: number, mapId: number, fightype = 1, fighter_list: number[] = []): void {
    const map = ConfigManager.cfg_pvp_mapCache.get(mapId);
    if (!map) return;
    const isArena = type === GameConst.MATCH_TYPE_ARENA;
    const { REVIEW_ARENA_FIGHT, FIGHT_CONTEST_DATA } = ModuleCommand;
    const options = {
      scenename: map.scenename,
      targetname: map.name,
      finishevent: isArena ? REVIEW_ARENA_FIGHT : FIGHT_CONTEST_DATA,
      fightype,
      fighter_list,
    };
    // The arena's own line-up only defends: the main line-up attacks.
    const saved = HeroDataCenter.instance.getLineUpListByType(isArena ? HeroDataCenter.LINE_UP_FIGHT : type);
    CheckLineUpListInitialHero(fighter_list.length > 0 ? fighter_list : saved, () =>
      FightDataCenter.instance.m_fight_start_tos(type, target_id, options),
    );
  }

  // ---- rewards for ranks ----

  /** The rewards for the player's rank. Without a rank, or with one below all rows, they are those of the last row. */
  myArenaCfg(kind: number): RankReward | undefined {
    const rows = ConfigManager.getArenaRankType(kind);
    return rows[this.placeIn(rows)] ?? rows.at(-1);
  }

  /** The rewards for the next better rank; undefined if there are none. */
  getTargetCfg(kind: number): RankReward | undefined {
    const rows = ConfigManager.getArenaRankType(kind);
    if (this.rank === 0) return rows.at(-2);
    const mine = this.placeIn(rows);
    return mine < 0 ? rows.at(-1) : rows[mine - 1];
  }

  private placeIn(rows: readonly RankReward[]): number {
    return rows.findIndex(({ from_rank, end_rank }) => from_rank <= this.rank && this.rank <= end_rank);
  }

  // ---- red points; each function returns how many rewards, challenges or reports wait ----

  isAllRedPoint(): void {
    this.isCommonRedPoint();
  }

  isCommonRedPoint(): number {
    return mark(ArenaDataCenter.TYPE_COMMON, this.isFreeRedPoint() + this.isAwardRedPoint() + this.isLogRedPoint());
  }

  isFreeRedPoint(): number {
    return mark(ArenaDataCenter.FREE_TIMES_RED_ID, this.free_times);
  }

  /** The rewards for the number of challenges in a day. */
  get rewards(): ArenaRewardVo[] {
    return [...ConfigManager.cfg_arena_rewardCache.values()].map((row) => new ArenaRewardVo(row, this));
  }

  isAwardRedPoint(): number {
    return mark(ArenaDataCenter.AWARD_RED_ID, Number(this.rewards.some(({ isComplete }) => isComplete)));
  }

  isLogRedPoint(): number {
    return mark(ArenaDataCenter.LOG_RED_ID, Number(this.has_new_log));
  }
}

function mark(redPoint: number, count: number): number {
  RedPointMgr.ins.SetRedData(PanelEventConstants.ARENA_TYPE, redPoint, count);
  return count;
}
