/*
 * Connects the server's messages about the activity with FamilyActivityDataCenter and the two
 * dialogs. Each answer is first stored in the data center and then announced by
 * UPDATE_FAMILY_ACTIVITY_INFO, so whoever listens reads the new state. Quitting the legion clears
 * that state and closes the dialogs. The info is requested through askInLegion and again when one
 * of the activity's turns is due.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { DataCenter } from '#modules/start/login/DataCenter';
import { keepCounted } from '#ui/redPoints/keepCounted';
import { whenDue } from '#ui/whenDue';
import { askInLegion } from '../family/askInLegion.ts';
import { FamilyActivityDialog } from './dialog/FamilyActivityDialog.ts';
import { FamilyActivityRankDialog } from './dialog/FamilyActivityRankDialog.ts';
import { FamilyActivityDataCenter } from './FamilyActivityDataCenter.ts';
import type { m_family_activity_fetch_toc, m_family_activity_info_toc } from './familyActivityMessages.ts';

/** Keeps the activity of the legion as the server tells it, and opens its dialogs. */
export class FamilyActivityController extends BaseController {
  protected override initModuleListeners(): void {
    this.registerDialog(FamilyActivityDialog, ModuleCommand.OPEN_FAMILY_ACTIVITY_DIALOG);
    this.registerDialog(FamilyActivityRankDialog, ModuleCommand.OPEN_FAMILY_ACTIVITY_RANK_DIALOG);
    this.addEventListener(ModuleCommand.ON_QUIT_FAMILY, this, () => {
      // The data goes first, so nothing of the former legion is left in the data center when the
      // dialogs close.
      FamilyActivityDataCenter.instance.leaveLegion();
      this.closeDialogs();
    });
    askInLegion(this, () => FamilyActivityDataCenter.instance.m_family_activity_info_tos());
    keepCounted(this, () => FamilyActivityDataCenter.instance.updateRedPoint());
    // At its beginning and end, the activity gets another theme and other rewards.
    whenDue(
      this,
      () => FamilyActivityDataCenter.instance.turns,
      () => {
        // A turn may come due after the player has left his legion; then there is nothing to ask
        // for.
        if (DataCenter.myFamilyId > 0) FamilyActivityDataCenter.instance.m_family_activity_info_tos();
      },
    );
  }

  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.FAMILY_ACTIVITY_INFO, this.onInfo);
    this.addSocketListener(SocketCommand.FAMILY_ACTIVITY_FETCH, this.onFetched);
  }

  private onInfo(info: m_family_activity_info_toc): void {
    FamilyActivityDataCenter.instance.setActivityInfo(info);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_ACTIVITY_INFO);
  }

  private onFetched(answer: m_family_activity_fetch_toc): void {
    // This answer replaces only the list of taken scores within the info already held, and changes
    // nothing if none is held. The same event as for a full info therefore suffices.
    FamilyActivityDataCenter.instance.setActivityFetchGifts(answer);
    this.dispatchEvent(ModuleCommand.UPDATE_FAMILY_ACTIVITY_INFO);
  }
}
