/*
 * Holds the state of the gathering for the current role: its end, the exchanges, the missions and
 * the swap offers. The controller fills the fields from server messages, and the dialogs read them
 * and send their requests from here. Cards held are not stored but counted in the bag on demand,
 * and the sets of cards come from the config table.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import type { p_simp_mission } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { fetchMission, isReady } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { ActivityShopDataCenter } from '../activity/ActivityShopDataCenter.ts';
import {
  m_gather_activity_exchange_tos,
  m_gather_activity_swap_info_tos,
  m_gather_activity_swap_op_tos,
  type p_gather_exchange,
  type p_gather_swap,
} from './brandMessages.ts';

export const gatherShop = 1001;
/**
 * These numbers go over the wire as op_type, so they must match what the server expects.
 */
export const SwapOperation = { Accept: 1, Withdraw: 2, Publish: 3 } as const;

/** The character on a card, which the card's name holds. */
export const characterOf = (typeId: number) =>
  (ConfigManager.cfg_itemCache.get(typeId)?.name ?? '').replace('字牌', '');

/** Cards with characters, to be gathered, exchanged for rewards, and swapped with others. */
export class BrandDataCenter {
  /** Red points: of the server's list, which names the activity; of the exchange; of the shop, whose tab has the same id. */
  static readonly DUI_HUAN = ActSubType.ACT_GATHER;
  static readonly AWARD = 2;
  static readonly SHOP = 3;

  /**
   * The controller raises these after storing new exchanges, missions or offers. The one for
   * missions also comes when the gathering ends, with the list unchanged.
   */
  static readonly news = [
    ModuleCommand.UPDATE_BRAND_EXCHANGE_LIST,
    ModuleCommand.UPDATE_BRAND_ACTIVITY_MISSION,
    ModuleCommand.UPDATE_GATHER_SWAP,
  ];

  static get instance(): BrandDataCenter {
    return perRole(BrandDataCenter);
  }

  /** When the gathering ends, in server seconds. */
  endTime = 0;
  exchange_list: readonly p_gather_exchange[] = [];
  mission_list: readonly p_simp_mission[] = [];
  swap_list: readonly p_gather_swap[] = [];

  get isRunning(): boolean {
    // An end of 0, before any news, counts as not running, and so does the very second of the end.
    return this.endTime > roleState.serverTimeSeconds;
  }

  /** All cards that there are. */
  get cards(): readonly number[] {
    // The exchange with id 1 is taken to name the complete set. A text such as '11|12|13' becomes
    // [11, 12, 13]; empty parts are dropped first, because Number would turn them into card 0.
    const whole = ConfigManager.cfg_gather_activity_exchangeCache.get(1)?.brand ?? '';
    return whole.split('|').filter(Boolean).map(Number);
  }

  /** Whether the player holds the whole set; where none is named, any card will do. */
  holdsSet(id: number): boolean {
    const { brand = '' } = ConfigManager.cfg_gather_activity_exchangeCache.get(id) ?? {};
    const set = brand.split('|').filter(Boolean).map(Number);
    const isHeld = (card: number) => GoodsManager.instance.GetGoodsNumByTypeId(card) > 0;
    // The empty set needs its own branch: every would be true for it, even for a player without a
    // single card.
    return set.length > 0 ? set.every(isHeld) : this.cards.some(isHeld);
  }

  /**
   * Builds a new list with the mission of the same id replaced in its old place. News of a mission
   * that isn't listed is dropped, so the full list has to come first.
   */
  updateMission(news: p_simp_mission): void {
    this.mission_list = this.mission_list.map((mission) => (mission.id === news.id ? news : mission));
  }

  getShopData(): readonly ShopItemDataVO[] {
    return ActivityShopDataCenter.instance.getShopItemDataVoList(ActBigType.GATHER, ActSubType.ACT_GATHER, gatherShop);
  }

  // ---- red points ----

  isRedPoint(): void {
    const cards = GoodsManager.instance.GetBagEquipListByKindCount(ItemConst.COST_BRAND);
    // The cards in the bag and a waiting mission add up: three cards and one ready mission give 4.
    // Cards therefore keep calling after the end, while missions stop with isRunning.
    RedPointMgr.ins.SetRedData(PanelEventConstants.BRAND, BrandDataCenter.AWARD, cards + this.isTaskPoint());
  }

  /** 1 when a mission's reward waits. */
  isTaskPoint(): number {
    // Several ready missions still count as 1.
    return Number(this.isRunning && this.mission_list.some(isReady));
  }

  isShopRedPoint(): void {
    const { GATHER } = ActBigType;
    // Counts the shop's items that can be fetched for free; a single one is enough for the red
    // point.
    const free = ActivityShopDataCenter.instance.getShopCanFreeFetchNum(GATHER, ActSubType.ACT_GATHER, gatherShop);
    RedPointMgr.ins.SetRedData(PanelEventConstants.BRAND, BrandDataCenter.SHOP, free > 0);
  }

  // ---- requests ----

  m_simp_mission_fetch_tos(id: number): void {
    fetchMission(MissionConst.MISSION_TYPE_GATHER, id);
  }

  /**
   * The names give the order of the arguments: the exchange's id first, then its reward_id as rid.
   */
  readonly m_gather_activity_operate_tos_req = request(m_gather_activity_exchange_tos, 'id', 'rid');
  readonly m_gather_activity_swap_info_tos_req = request(m_gather_activity_swap_info_tos);
  /**
   * Callers pass four values in this order. Publishing card 11 for card 12 is (3, 0, 11, 12), with
   * owner 0 for an offer of one's own.
   */
  readonly m_gather_activity_swap_op_tos_req = request(
    m_gather_activity_swap_op_tos,
    'op_type',
    'owner_id',
    'item_id',
    'target_id',
  );
}
