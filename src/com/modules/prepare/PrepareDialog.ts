/*
 * Opens the timed activities of the preparation type in the shared activity dialog, and puts out
 * the red point that isPrePareLoginRed lights, by setting the same entry back to 0.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RedPointMgr } from '#ui/RedPointMgr';
import { TimeActivityDialog } from '../timeActivity/TimeActivityDialog.ts';

/** The preparation for war. */
export class PrepareDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.PREPARE;
  }

  protected override addEvent(): void {
    super.addEvent();
    RedPointMgr.ins.SetRedData(PanelEventConstants.PREPARE, 0, 0);
  }
}
