/*
 * Sets the background and puts a new `WarPositionIns` into `viewBox` by way of `openView`; the
 * dialog itself keeps no state and handles no clicks.
 */
import { UrlConfig } from '#core/UrlConfig';
import { WarPositionDialogUI } from '#res/war/WarPositionDialogUI';
import { openView } from '#ui/dialogs/drawReading';
import { WarPositionIns } from '../view/WarPositionIns.ts';

/** The legion's posts in the war. */
export class WarPositionDialog extends WarPositionDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    openView(this.viewBox.addChild(new WarPositionIns()));
  }
}
