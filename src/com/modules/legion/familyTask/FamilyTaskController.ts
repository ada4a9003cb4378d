/*
 * Connects the legion's tasks to the rest of the game. Commands open the three dialogs, and
 * answers from the server go into FamilyTaskDataCenter, whose setters mostly announce the change
 * themselves. The red points are counted by that same center.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { forget } from '#core/perRole';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { askInLegion } from '../family/askInLegion.ts';
import { FamilyGiftLogDialog } from './dialog/FamilyGiftLogDialog.ts';
import { FamilySendGiftDialog } from './dialog/FamilySendGiftDialog.ts';
import { FamilyTaskDialog } from './dialog/FamilyTaskDialog.ts';
import { FamilyTaskDataCenter } from './FamilyTaskDataCenter.ts';
import type { m_family_task_gift_toc, m_family_task_info_toc, m_family_task_update_toc } from './familyTaskMessages.ts';

/** Keeps the tasks of the legion as the server tells them, and opens their dialogs. */
export class FamilyTaskController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FamilyTaskDialog, command.OPEN_FAMILY_TASK_DIALOG);
    this.registerDialog(FamilySendGiftDialog, command.OPEN_FAMILY_SEND_GIFT_DIALOG);
    this.registerDialog(FamilyGiftLogDialog, command.OPEN_FAMILY_GIFI_LOG_DIALOG);
    // The tasks belong to the legion just left, so the dialogs showing them close before the
    // stored data is dropped.
    this.addEventListener(command.ON_QUIT_FAMILY, this, () => {
      this.closeDialogs();
      forget(FamilyTaskDataCenter);
    });
    askInLegion(this, () => FamilyTaskDataCenter.instance.m_family_task_info_tos());
    keepCounted(this, () => FamilyTaskDataCenter.instance.checkFamilyMissionRedPoint());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_TASK_INFO, this.onTasks);
    this.addSocketListener(SocketCommand.FAMILY_TASK_UPDATE, this.onTask);
    this.addSocketListener(SocketCommand.FAMILY_TASK_GIFT, this.onBox);
  }

  /**
   * The task list goes last: its setter announces the change, while the one for the boxes doesn't,
   * so that final announcement covers the new boxes as well.
   */
  private onTasks({ sum_score, fetch_gift_list, task_list }: m_family_task_info_toc): void {
    const tasks = FamilyTaskDataCenter.instance;
    tasks.setSumScroe(sum_score);
    tasks.setFetchGiftList(fetch_gift_list);
    tasks.setTaskList(task_list);
  }

  private onTask({ update }: m_family_task_update_toc): void {
    FamilyTaskDataCenter.instance.updateTaskInfo(update);
  }

  /**
   * setFetchGiftList is silent, so the event has to be sent here, or the box just taken would go
   * on looking ready.
   */
  private onBox({ fetched_gift_scores }: m_family_task_gift_toc): void {
    FamilyTaskDataCenter.instance.setFetchGiftList(fetched_gift_scores);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_TASK_INFO);
  }
}
