/*
 * Opens the hub of the preparation: it puts out the icon's red point, settles which page of
 * missions is shown first, and leaves the rest to the base dialog.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { type HubPage, TimeActivityDialog } from '../timeActivity/TimeActivityDialog.ts';
import { PrepareDataCenter } from './PrepareDataCenter.ts';

/** The preparation for war. */
export class PrepareDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.PREPARE;
  }

  override onOpen(page: HubPage | null): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.PREPARE, 0, 0);
    const { instance: prepare } = PrepareDataCenter;
    // Whoever comes back from a mission is at its page again.
    if (!page?.isReturn) prepare.missionPage = prepare.callingMissionPage;
    // missionPage must be settled before this call, as PrepareTaskView reads it once, in its
    // initUI.
    super.onOpen(page);
  }
}
