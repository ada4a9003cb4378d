/*
 * Passes what the server says about activity pages and the eight-day gifts to ActivityDataCenter.
 * Each socket listener stores the news first and dispatches its event afterwards, so whoever
 * reacts to the event reads the new state. The two red point checks are handed to keepCounted.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { ActivityDataCenter } from './ActivityDataCenter.ts';

const { ActivityWeekPreviewTip } = lateDialogs(() => import('./dialogs.ts'));

/** Keeps the open pages and the gifts of the first eight days, as the server tells them. */
export class ActivityController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(ActivityWeekPreviewTip, ModuleCommand.OPEN_ACTIVITY_WEEK_PREVIEW_TIP);
    this.addEventListener(ModuleCommand.CLOSE_LOADING_DIALOG, this, () => {
      // Lifts only one of two conditions: the getter still answers hidden unless roleCreateDay is
      // 1.
      ActivityDataCenter.instance.hideEightDaysTipView = false;
    });
    keepCounted(this, () => ActivityDataCenter.instance.checkSendVipRedPoint());
    keepCounted(this, () => ActivityDataCenter.instance.checkEightDaysRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.PAGE_LIST, ({ page_list }) => {
      // The list replaces the whole set of open pages, whereas PAGE_SWITCH below changes a single
      // one.
      ActivityDataCenter.instance.setOpenActList(page_list);
      this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_LIST);
    });
    this.addSocketListener(SocketCommand.PAGE_SWITCH, ({ page_id, op_type }) => {
      ActivityDataCenter.instance.updateActOpenState(page_id, op_type);
      this.dispatchEvent(ModuleCommand.UPDATE_ACTIVITY_LIST);
    });
    this.addSocketListener(SocketCommand.EIGHT_LOGIN_INFO, (info) => {
      ActivityDataCenter.instance.eightLoginInfo = info;
      this.dispatchEvent(ModuleCommand.EIGHT_LOGIN_INFO);
    });
    this.addSocketListener(SocketCommand.EIGHT_LOGIN_FETCH, ({ reward_id }) => {
      // A reward id that isn't in the stored gift list, or one that comes before any list, changes
      // nothing, yet the event still goes out.
      ActivityDataCenter.instance.setGiftState(reward_id, ActivityDataCenter.eight_state_2);
      this.dispatchEvent(ModuleCommand.UPDATE_EIGHT_LOGIN_FETCH, reward_id);
    });
  }
}
