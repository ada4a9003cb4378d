import { ConfigManager } from '#core/config/ConfigManager';
import { type GoodsCell, goodsCell } from '#core/config/cells';
import { ActBigType } from '#core/constants/ActBigType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { has } from '#modules/items/bag/canPay';
import { rewardHooks } from '#modules/items/common/rewardHooks';
import { SocketCommand } from '#modules/SocketCommand';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { activityHooks } from '#modules/start/mission/activityHooks';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import {
  m_hunt_gift_tos,
  type m_hunt_logs_toc,
  m_hunt_logs_tos,
  m_hunt_refresh_tos,
  m_hunt_run_tos,
  type p_hunt_info,
  type p_hunt_item,
  type p_hunt_log,
} from './treasureMessages.ts';

/** `type` of a log that holds all lines; others bring new ones. */
const wholeLog = 1;

/** The treasure hunt as the server last told it. It has two kinds, each with a board and a lucky score of its own. */
export class TreasureDataCenter {
  static readonly TYPE_COMMON = 1;
  static readonly TYPE_ADVANCED = 2;

  // Draw sizes.
  static readonly SINGLE = 1;
  static readonly MULTI = 2;

  /** The size of the last draw. */
  static num_type = TreasureDataCenter.SINGLE;
  /** Whether the light on the board runs out slowly before the last draw's gains show. */
  static isAwardDelayed = true;

  static readonly news = [
    ModuleCommand.TREASURE_INFO,
    SocketCommand.HUNT_RUN,
    ModuleCommand.TREASURE_UPDATE_GIFT_SCORES,
    ModuleCommand.TREASURE_LOG,
  ];

  static get instance(): TreasureDataCenter {
    return perRole(TreasureDataCenter);
  }

  treasure_list: readonly p_hunt_info[] = [];
  /** What players have won, by kind. */
  readonly log_map = new Map<number, readonly p_hunt_log[]>();
  /** The kinds whose whole log has come. Of the others there may be news, but not what was won before. */
  private readonly wholeLogs = new Set<number>();

  getHuntInfo(kind: number): p_hunt_info | undefined {
    return this.treasure_list.find(({ big_type }) => big_type === kind);
  }

  /** How many things a multi draw brings. */
  static multiDrawOf(kind: number): number {
    return kind === TreasureDataCenter.TYPE_COMMON ? 15 : 10;
  }

  /** The tickets that a draw takes. */
  static costOf(kind: number, size: number): GoodsCell {
    return goodsCell(ConfigManager.getHuntTypeCost(kind, size)?.cost ?? '') ?? { typeId: 0, num: 0 };
  }

  // ---- what the server says ----

  /**
   * Stores what a message says of a kind. Free time and price count only above 0, and a lucky score below 0 means the
   * old one.
   */
  updateHuntInfo(kind: number, items: p_hunt_item[], luckyScore = 0, nextFreeTime = 0, costGold = 0): void {
    const info = this.getHuntInfo(kind);
    if (!info) return;
    if (items.length > 0) info.items = items;
    if (luckyScore >= 0) info.lucky_score = luckyScore;
    if (nextFreeTime > 0) info.next_free_time = nextFreeTime;
    if (costGold > 0) info.cost_gold = costGold;
  }

  updateScores(kind: number, fetched: number[], luckyScore: number): void {
    const info = this.getHuntInfo(kind);
    if (info) Object.assign(info, { fetched_gift_scores: fetched, lucky_score: luckyScore });
  }

  setLog({ type, big_type, logs }: m_hunt_logs_toc): void {
    if (type === wholeLog) this.wholeLogs.add(big_type);
    const known = type === wholeLog ? [] : (this.log_map.get(big_type) ?? []);
    this.log_map.set(big_type, [...known, ...logs]);
  }

  hasWholeLog(kind: number): boolean {
    return this.wholeLogs.has(kind);
  }

  clearLog(): void {
    this.log_map.clear();
    this.wholeLogs.clear();
  }

  // ---- requests ----

  m_hunt_run_tos_req(big_type: number, num_type: number, repeat_type = 0, isAwardDelayed = true): void {
    TreasureDataCenter.num_type = num_type;
    TreasureDataCenter.isAwardDelayed = isAwardDelayed;
    send(new m_hunt_run_tos({ big_type, num_type, repeat_type }));
  }

  readonly m_hunt_refresh_tos_req = request(m_hunt_refresh_tos, 'big_type');
  readonly m_hunt_logs_tos_req = request(m_hunt_logs_tos, 'big_type');
  readonly m_hunt_gift_tos_req = request(m_hunt_gift_tos, 'big_type', 'gift_score');

  // ---- red points ----

  isFetchedGift(tier: number, kind: number): boolean {
    return this.getHuntInfo(kind)?.fetched_gift_scores.includes(tier) ?? false;
  }

  /** 1 when the gift of a tier waits. */
  scoreRedPoint(tier: number, kind: number): number {
    const info = this.getHuntInfo(kind);
    return Number(info !== undefined && info.lucky_score >= tier && !this.isFetchedGift(tier, kind));
  }

  /** 1 when the player can draw many at once. */
  timeRedPoint(kind: number): number {
    if (!PaymentDataCenter.isOpenPrivilege(PaymentDataCenter.HUNT_RUN_15)) return 0;
    const { typeId, num } = TreasureDataCenter.costOf(kind, TreasureDataCenter.MULTI);
    return Number(typeId > 0 && has(typeId, num));
  }

  bigTypeRedPoint(kind: number): number {
    const gifts = ConfigManager.getHuntTypeGift(kind).map(({ lucky_score }) => this.scoreRedPoint(lucky_score, kind));
    return gifts.reduce((sum, one) => sum + one, this.timeRedPoint(kind));
  }

  /** Sets the red point of the hunt. On days without one nobody gets in, and nothing calls. */
  isRedPoint(): void {
    const { TYPE_COMMON, TYPE_ADVANCED } = TreasureDataCenter;
    const isOn = activityHooks.openOf(ActBigType.TREASURE).length > 0;
    const count = isOn ? this.bigTypeRedPoint(TYPE_COMMON) + this.bigTypeRedPoint(TYPE_ADVANCED) : 0;
    RedPointMgr.ins.SetRedData(PanelEventConstants.TREASURE, 1, count);
  }
}

rewardHooks.treasure = {
  isSingleDraw: () => TreasureDataCenter.num_type === TreasureDataCenter.SINGLE,
  canDrawAgain(isCommon) {
    const { typeId, num } = TreasureDataCenter.costOf(kindOf(isCommon), TreasureDataCenter.num_type);
    return has(typeId, num);
  },
  drawAgain(isCommon) {
    TreasureDataCenter.instance.m_hunt_run_tos_req(kindOf(isCommon), TreasureDataCenter.num_type, 0, false);
  },
};

const kindOf = (isCommon: boolean) => (isCommon ? TreasureDataCenter.TYPE_COMMON : TreasureDataCenter.TYPE_ADVANCED);
