import { ActBigType } from '#core/constants/ActBigType';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { type HubPage, TimeActivityDialog } from '../timeActivity/TimeActivityDialog.ts';

/** The preparation for war. */
export class PrepareDialog extends TimeActivityDialog {
  protected override get ownType(): number {
    return ActBigType.PREPARE;
  }

  override onOpen(page: HubPage | null): void {
    RedPointMgr.ins.SetRedData(PanelEventConstants.PREPARE, 0, 0);
    super.onOpen(page);
  }
}
