/*
 * Carries server messages into `SevenGoalDataCenter` and tells the views about them by events.
 * Each handler stores its data first and dispatches afterwards, so listeners that read the data
 * center find the new state. A full info message replaces everything and raises
 * `UPDATE_SEVEN_GOAL_INFO`; the smaller messages patch the stored info and raise
 * `UPDATE_SEVEN_GOAL_INFO_STATE`.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { whenDue } from '#ui/whenDue';
import { SevenGoalDialog } from './dialog/SevenGoalDialog.ts';
import { SevenGoalDataCenter } from './SevenGoalDataCenter.ts';
import type {
  m_seven_goal_fetch_toc,
  m_seven_goal_gift_toc,
  m_seven_goal_info_toc,
  m_seven_goal_update_toc,
} from './sevenGoalMessages.ts';

/** Keeps the seven-day goals as the server tells them, and opens their dialog. */
export class SevenGoalController extends BaseController {
  protected override initModuleListeners(): void {
    this.addEventListener(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG, this, this.open);
    this.addEventListener(ModuleCommand.CLOSE_SEVEN_GOAL_DIALOG, this, () => this.closeDialog(SevenGoalDialog));
    keepCounted(this, () => SevenGoalDataCenter.instance.CheckRedPoint());
    // When the seven days are over, unfinished tasks are drawn as ended.
    whenDue(
      this,
      () => [SevenGoalDataCenter.instance.endTime],
      () => this.dispatchEvent(ModuleCommand.UPDATE_SEVEN_GOAL_INFO_STATE),
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SEVEN_GOAL_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.SEVEN_GOAL_UPDATE, this.onTask);
    this.addSocketListener(SocketCommand.SEVEN_GOAL_FETCH, this.onFetched);
    this.addSocketListener(SocketCommand.SEVEN_GOAL_GIFT, this.onGift);
  }

  private open(param: unknown): void {
    // `info` stays null until the server has sent the goals, and the dialog has nothing to show
    // without it, so a tip appears instead.
    if (SevenGoalDataCenter.instance.info) this.openDialog(SevenGoalDialog, param);
    else TipsUtil.showTips('活动暂未开始或已结束');
  }

  private onInfo(info: m_seven_goal_info_toc): void {
    SevenGoalDataCenter.instance.info = info;
    this.dispatchEvent(ModuleCommand.UPDATE_SEVEN_GOAL_INFO);
  }

  /**
   * Asks for no more than the `task` field, which lets `onFetched` hand over its task in the same
   * way. A task whose id isn't in the stored list changes nothing there.
   */
  private onTask({ task }: Pick<m_seven_goal_update_toc, 'task'>): void {
    SevenGoalDataCenter.instance.UpdateMissionInfo(task);
    this.dispatchEvent(ModuleCommand.UPDATE_SEVEN_GOAL_INFO_STATE);
  }

  private onFetched({ finish_num, task }: m_seven_goal_fetch_toc): void {
    const { instance: goals } = SevenGoalDataCenter;
    // The score is written before `onTask` dispatches its event, so listeners see the new score
    // and the new task together.
    if (goals.info) goals.info.finish_num = finish_num;
    this.onTask({ task });
  }

  private onGift({ fetched_gift_scores }: m_seven_goal_gift_toc): void {
    // The message holds the complete list of scores whose gifts are taken, so it replaces the old
    // list and isn't added to it.
    SevenGoalDataCenter.instance.UpdateGiftList(fetched_gift_scores);
    this.dispatchEvent(ModuleCommand.UPDATE_SEVEN_GOAL_INFO_STATE);
  }
}
