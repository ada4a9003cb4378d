import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { rankHooks } from '#modules/people/rank/rankHooks';
import { DataCenter } from '#modules/start/login/DataCenter';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import {
  type m_family_activity_fetch_toc,
  m_family_activity_fetch_tos,
  type m_family_activity_info_toc,
  m_family_activity_info_tos,
} from './familyActivityMessages.ts';

const { FAMILY } = PanelEventConstants;

/**
 * An activity in which the members of a legion gather points together. Each one has a theme, which says what brings points.
 */
export class FamilyActivityDataCenter {
  static readonly news = [ModuleCommand.UPDATE_FAMILY_ACTIVITY_INFO, ModuleCommand.ON_QUIT_FAMILY];

  static get instance(): FamilyActivityDataCenter {
    return perRole(FamilyActivityDataCenter);
  }

  activity_info: m_family_activity_info_toc | null = null;

  readonly m_family_activity_info_tos = request(m_family_activity_info_tos);
  readonly m_family_activity_fetch_tos = request(m_family_activity_fetch_tos, 'score');

  setActivityInfo(info: m_family_activity_info_toc): void {
    this.activity_info = info;
  }

  /** Forgets the points of the former legion. */
  leaveLegion(): void {
    this.activity_info = null;
  }

  setActivityFetchGifts({ fetched_gift_scores }: m_family_activity_fetch_toc): void {
    if (this.activity_info) this.activity_info.fetched_gift_scores = fetched_gift_scores;
  }

  /** When the activity begins and ends, in server seconds. */
  get turns(): number[] {
    return this.activity_info ? [this.activity_info.start_time, this.activity_info.end_time] : [];
  }

  // ---- gears: scores of the legion that have a reward ----

  private get rows() {
    return ConfigManager.cfg_family_activity_rewardCache.get(this.activity_info?.mission_type ?? 0);
  }

  /** All gears of the present theme, ascending. */
  get gears(): number[] {
    return [...(this.rows?.keys() ?? [])].sort((one, other) => one - other);
  }

  isReached(gear: number): boolean {
    return (this.activity_info?.scores ?? 0) >= gear;
  }

  isFetched(gear: number): boolean {
    return this.activity_info?.fetched_gift_scores.includes(gear) ?? false;
  }

  /** The first gear that isn't reached or whose reward isn't taken; if there is none, the last one. */
  get defaultGear(): number {
    const { gears } = this;
    return gears.find((gear) => !this.isReached(gear) || !this.isFetched(gear)) ?? gears.at(-1) ?? 0;
  }

  /** Whether the reward of a gear can be taken. */
  isWaiting(gear: number): boolean {
    return Boolean(this.activity_info?.is_open) && gear > 0 && this.isReached(gear) && !this.isFetched(gear);
  }

  updateRedPoint(): void {
    const { SUB_ID_FAMILY_ACTIVITY, SUB_ID_FAMILY_SKY_STAR } = FamilyDataCenter;
    // The red point follows the opening rule of the button, which is another one than that of the activity.
    const hasButton = SystemAccess.isOpen(FAMILY, SUB_ID_FAMILY_SKY_STAR);
    RedPointMgr.ins.SetRedData(FAMILY, SUB_ID_FAMILY_ACTIVITY, hasButton && this.isWaiting(this.defaultGear));
  }

  // ---- rewards ----

  rewardsOfGear(gear: number): Rewards {
    const row = this.rows?.get(gear);
    return row ? this.withExtra(row) : {};
  }

  /** The rewards of a row, and an extra one that depends on the server's age at the start of the activity. */
  withExtra(row: { readonly gear_reward: number }): Rewards {
    const extra = ConfigManager.cfg_family_activity_reward_gearCache.get(this.startDay);
    const cells = cellsOf(row, 'reward_').filter((cell) => cell.includes('|'));
    const more = extra && cellsOf(extra, 'reward_')[row.gear_reward - 1];
    if (more) cells.push(more);
    return Object.fromEntries(cells.map((cell, index) => [`reward_${index + 1}`, cell]));
  }

  private get startDay(): number {
    const start = this.activity_info?.start_time || roleState.serverTimeSeconds;
    const passed = DateUtil.getDateStartTime(roleState.serverTimeSeconds) - DateUtil.getDateStartTime(start);
    const day = roleState.serverOpenedDay - Math.floor(passed / DataCenter.secondsPerDay);
    return Math.min(ConfigManager.cfg_family_activity_reward_gear_maxDay, day);
  }
}

/** Cells as tables hold them: `reward_1`, `reward_2` ... */
export type Rewards = Readonly<Record<string, string>>;

rankHooks.liveValues.set(
  RankKeys.RANK_KEY_FAMILY_ACTIVITY,
  () => FamilyActivityDataCenter.instance.activity_info?.my_score ?? 0,
);
