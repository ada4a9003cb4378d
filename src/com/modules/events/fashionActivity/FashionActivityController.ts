/*
 * Opens the fashion dialogs on their commands and keeps the stored activities in step with the
 * server. The list is asked for when the role enters its first map and again when an activity
 * ends. Each answer is stored before its event is dispatched, so that listeners already read the
 * new state.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { lateDialogs } from '#core/lateDialogs';
import { SocketCommand } from '#modules/SocketCommand';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { FashionActivityDataCenter } from './FashionActivityDataCenter.ts';

const { FashionActivityDialog, FashionActivityAttrDialog, FashionActivityTipsDialog, FashionDialog } = lateDialogs(
  () => import('./dialogs.ts'),
);

/** Keeps the activities in which fashions can be earned, as the server tells them. */
export class FashionActivityController extends BaseController {
  protected override initModuleListeners(): void {
    const command = ModuleCommand;
    this.registerDialog(FashionActivityDialog, command.OPEN_FASHION_ACTIVITY_DIALOG);
    this.registerDialog(FashionActivityAttrDialog, command.OPEN_FASHION_ACTIVITY_ATTR_DIALOG);
    this.registerDialog(FashionActivityTipsDialog, command.OPEN_FASHION_ACTIVITY_TIPS_DIALOG);
    this.registerDialog(FashionDialog, command.OPEN_FASHION_DIALOG);
    // The instance is looked up at each call and not once here, so a late call reaches the data
    // center that is current by then.
    const ask = () => FashionActivityDataCenter.instance.m_fashion_activity_info_tos();
    this.addEventListener(command.FIRST_MAP_ENTER, this, ask);
    // Asked anew at the end: what was earned in time comes by letter then, and waits here no longer.
    whenDue(this, () => FashionActivityDataCenter.instance.all.map(({ data }) => data.end_time), ask);
    keepCounted(this, () => FashionActivityDataCenter.instance.updateRed());
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FASHION_ACTIVITY_INFO, ({ list }) => {
      FashionActivityDataCenter.instance.setInfo(list);
      this.dispatchEvent(ModuleCommand.FASHION_ACTIVITY_INFO);
    });
    // Progress and the answer to a claim both bring one whole activity, so one handler serves
    // both: it replaces the activity instead of patching it.
    for (const command of [SocketCommand.FASHION_ACTIVITY_UPDATE, SocketCommand.FASHION_ACTIVITY_FETCH]) {
      this.addSocketListener(command, ({ mission }) => {
        FashionActivityDataCenter.instance.updateInfo(mission);
        this.dispatchEvent(ModuleCommand.FASHION_ACTIVITY_UPDATE);
      });
    }
  }
}
