import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { p_hunt_log } from '../treasure/treasureMessages.ts';
import { type m_cat_activity_info_toc, m_cat_activity_operate_tos } from './fortuneCatMessages.ts';

export const CatRequest = { Roll: 1, Opened: 2 } as const;

/** A log message that holds everything; the others bring what is new. */
const wholeLog = 1;

/** The cat that gives back more gold than it takes. */
export class FortuneCatDataCenter {
  static readonly news = [ModuleCommand.CAT_ACTIVITY_INFO_TOC, ModuleCommand.CAT_ACTIVITY_LOGS_UPDATE];

  static get instance(): FortuneCatDataCenter {
    return perRole(FortuneCatDataCenter);
  }

  info: m_cat_activity_info_toc | null = null;
  /** Gold that the latest news has brought. */
  gain = 0;
  /** Whether the player has looked at the cat since the login. */
  isOpenPanel = false;
  /** Whether gains show at once, without rolling digits. */
  skipsRolling = false;
  private readonly logMap = new Map<number, readonly p_hunt_log[]>();

  setInfo(info: m_cat_activity_info_toc): void {
    this.gain = this.info ? info.fetched_sum - this.info.fetched_sum : 0;
    this.info = info;
  }

  getLogs(activity: number): readonly p_hunt_log[] {
    return this.logMap.get(activity) ?? [];
  }

  setLogs(activity: number, type: number, logs: readonly p_hunt_log[]): void {
    this.logMap.set(activity, type === wholeLog ? logs : [...this.getLogs(activity), ...logs]);
  }

  /** How often the highest VIP level may ask. */
  get maxLuckyCatTimes(): number {
    return [...ConfigManager.cfg_cat_activity_vip_timesCache.values()].at(-1)?.all_times ?? 0;
  }

  checkRed(): void {
    const { info, isOpenPanel } = this;
    const reasons = info ? Number(info.rest_times > 0) + Number(!isOpenPanel) : 0;
    RedPointMgr.ins.SetRedData(PanelEventConstants.FORTUNE_CAT, 0, reasons);
  }

  m_cat_activity_operate_tos_req(act_type: number, op_type: number = CatRequest.Roll): void {
    send(new m_cat_activity_operate_tos({ act_type, op_type }));
  }
}
