/*
 * Connects the hub of timed activities with the rest of the client: events open its dialogs, and
 * server messages go into the shared TimeActivityDataCenter. A handler that dispatches an event
 * writes to the store first, so that whoever listens reads the new state. List messages decide
 * which activities are open; row and race messages only change activities that are in the store
 * already.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import type { m_activity_list_toc } from '../activity/activityMessages.ts';
import { askWhileRunning } from './askWhileRunning.ts';
import { TimeActivityDataCenter } from './TimeActivityDataCenter.ts';
import type {
  m_rank_activity_info_toc,
  m_time_activity_info_toc,
  m_time_activity_update_toc,
} from './timeActivityMessages.ts';

const { TimeActivityDialog, RankRewardPreviewDialog } = lateDialogs(() => import('./dialogs.ts'));

/** The hub of the timed activities. Each activity brings its own messages and dialogs. */
export class TimeActivityController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(TimeActivityDialog, ModuleCommand.OPEN_TIME_ACT_DIALOG);
    this.registerDialog(RankRewardPreviewDialog, ModuleCommand.OPEN_TIME_ACT_RANK_REWARD_DIALOG);
    // The eight days are a tab of the hub, so their event is passed on as the hub's own event with
    // the page to begin at.
    this.addEventListener(ModuleCommand.OPEN_EIGHT_DAYS_DIALOG, this, () => {
      const page = { bigType: ActBigType.LIMIT_TIME, subType: ActSubType.EIGHT_DAYS };
      this.dispatchEvent(ModuleCommand.OPEN_TIME_ACT_DIALOG, page);
    });
    // Their icon counts down to the last end.
    askWhileRunning(this, ActBigType.LIMIT_TIME_RANK);
    keepCounted(this, () => TimeActivityDataCenter.instance.checkIceCaveRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ACTIVITY_LIST, this.onList);
    // Here fetch_list is a single entry, while the list message brings an array of them.
    // Activities that the server lights and that type_list leaves out go dark.
    this.addSocketListener(SocketCommand.ACTIVITY_UPDATE_FETCH, ({ fetch_list: { big_type, type_list } }) => {
      TimeActivityDataCenter.instance.setRedPointList(big_type, type_list);
    });
    this.addSocketListener(SocketCommand.ACTIVITY_INFO, (info) => {
      TimeActivityDataCenter.instance.setActEndTime(info.big_type, info.type, info.end_time);
      this.dispatchEvent(ModuleCommand.ACTIVITY_INFO_TOC, info);
    });
    this.addSocketListener(SocketCommand.TIME_ACTIVITY_INFO, this.onRows);
    this.addSocketListener(SocketCommand.TIME_ACTIVITY_UPDATE, this.onRow);
    this.addSocketListener(SocketCommand.RANK_ACTIVITY_INFO, this.onRace);
  }

  private onList({ open_list, fetch_list }: m_activity_list_toc): void {
    const { instance: activities } = TimeActivityDataCenter;
    // This puts out the red points of ended activities. A big type that fetch_list leaves out
    // keeps its other red points as they were.
    activities.setOpenList(open_list);
    for (const { big_type, type_list } of fetch_list) activities.setRedPointList(big_type, type_list);
    this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_LIST);
  }

  private onRows({ type, end_time, rank, info }: m_time_activity_info_toc): void {
    // The message names no big type, so its rows go to the activity under each big type that lists
    // it. If none does, nothing is stored, but the event still goes out.
    for (const activity of TimeActivityDataCenter.instance.findActivities(type)) {
      Object.assign(activity, { end_time, rank, items: info });
    }
    this.tellOf(ActBigType.LIMIT_TIME, type);
  }

  private onRow({ type, info }: m_time_activity_update_toc): void {
    for (const activity of TimeActivityDataCenter.instance.findActivities(type)) activity.updateItemInfo(info);
    this.tellOf(ActBigType.LIMIT_TIME, type);
  }

  private onRace({ type, end_time, close_time }: m_rank_activity_info_toc): void {
    const race = TimeActivityDataCenter.instance.getSubActVo(ActBigType.LIMIT_TIME_RANK, type);
    // A race stays in the store when the open list no longer names its big type, so close_time can
    // still reach one that has ended.
    if (!race) return;
    Object.assign(race, { end_time, close_time });
    this.tellOf(ActBigType.LIMIT_TIME_RANK, type);
  }

  private tellOf(bigType: number, subType: number): void {
    this.dispatchEvent(`${ModuleCommand.UPDATE_TIME_ACT_INFO}${bigType}`, subType);
  }
}
