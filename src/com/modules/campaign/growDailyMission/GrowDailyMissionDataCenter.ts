import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ConsoleUtils } from '#core/log/ConsoleUtils';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_daily_copy_process_tos, m_daily_copy_sweep_tos } from './growDailyMissionMessages.ts';

export type CopyLevel = ConfigManager.cfg_daily_copy;

/**
 * The daily dungeons (copies). Each kind has levels, one after the other. A level has to be won in a fight, and can be
 * swept from then on. The player has some free entries a day, and may buy more.
 */
export class GrowDailyMissionDataCenter {
  static readonly news = [ModuleCommand.UPDATE_GROW_DAILY_MISSION_INFO];

  static get instance(): GrowDailyMissionDataCenter {
    return perRole(GrowDailyMissionDataCenter);
  }

  /** Place of the tab last chosen: a fight leads back to it. */
  static tarTabIndex: number | undefined;

  /** The kinds in the order of their tabs. */
  readonly tabTypeList: readonly number[] = [1001, 1002, 1003, 1004, 1006];
  /** Indices in the list of levels that was last shown: the highest level won, and the one to enter next; -1 for none. */
  curr_map_index = -1;
  recommend_index = -1;

  private readonly copyTypeNum = new Map<number, number>();
  private readonly copyMapID = new Map<number, number>();
  private readonly cfg_daily_copyCache = new Map<number, readonly CopyLevel[]>();

  // ---- what the server said ----

  /** Whether the server has sent the state. It may leave out kinds that the player hasn't entered yet. */
  isKnown = false;

  /** The entries used today. */
  getCopyTypeNumByCopyType(kind: number): number {
    return this.copyTypeNum.get(kind) ?? 0;
  }

  setCopyTypeNum(kind: number, used: number): void {
    this.copyTypeNum.set(kind, used);
  }

  /** The highest level won. */
  setCopyMapID(kind: number, mapId: number): void {
    this.copyMapID.set(kind, mapId);
  }

  // ---- levels ----

  /** The lowest first. */
  getDailyCopyListByType(kind: number): readonly CopyLevel[] {
    let levels = this.cfg_daily_copyCache.get(kind);
    if (!levels) {
      const rows = ConfigManager.cfg_daily_copyCache.get(kind) ?? [];
      if (rows.length === 0) ConsoleUtils.log(`cfg_daily_copy: no levels of kind ${kind}`);
      levels = [...rows].sort((a, b) => a.level - b.level);
      this.cfg_daily_copyCache.set(kind, levels);
    }
    return levels;
  }

  /** The next level to win if the player is ready for it, else the highest one won. */
  findRecommonIndex(levels: readonly CopyLevel[]): number {
    const won = this.copyMapID.get(levels[0]?.copy_type ?? 0);
    this.curr_map_index = levels.findIndex(({ map_id }) => map_id === won);
    const next = levels[this.curr_map_index + 1];
    this.recommend_index = next && isReadyFor(next) ? this.curr_map_index + 1 : this.curr_map_index;
    return this.recommend_index;
  }

  // ---- entries ----

  /** Below 0 if the player has bought entries. */
  freeTimesLeft(kind: number): number {
    const free = ConfigManager.cfg_daily_copy_typeCache.get(kind)?.free_enter_times ?? 0;
    return free - this.getCopyTypeNumByCopyType(kind);
  }

  /** How many entries the player may still buy today, by his VIP level. */
  buyTimesLeft(kind: number): number {
    const allowed = PaymentDataCenter.getPrivilegeLvNum(roleState.vipLevel, PaymentDataCenter.DAILY_COPY_BUY);
    return Math.max(0, allowed + this.freeTimesLeft(kind));
  }

  /** Sets a red point for each kind with free entries. */
  checkAllRedPoint(): void {
    for (const kind of this.tabTypeList) {
      const count = this.isKnown && isOpen(kind) ? Math.max(0, this.freeTimesLeft(kind)) : 0;
      RedPointMgr.ins.SetRedData(PanelEventConstants.DAILY_COPY, kind, count);
    }
  }

  // ---- requests ----

  readonly m_daily_copy_process_tos = request(m_daily_copy_process_tos);
  readonly m_daily_copy_sweep_tos = request(m_daily_copy_sweep_tos, 'map_id');
}

function isOpen(kind: number): boolean {
  const row = ConfigManager.cfg_daily_copy_typeCache.get(kind);
  return row !== undefined && roleState.myLevel >= row.need_level && roleState.serverOpenedDay >= row.need_day;
}

const isReadyFor = ({ need_level, need_power, need_day }: CopyLevel) =>
  roleState.myLevel >= need_level && DataCenter.myPower >= need_power && roleState.serverOpenedDay >= need_day;
