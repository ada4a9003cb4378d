/*
 * Puts a FamilyCampIns into a dialog with its own background: the view is added to viewBox and
 * then passed to openView, and all content is left to it.
 */
import { UrlConfig } from '#core/UrlConfig';
import { FamilyCampDialogUI } from '#res/family/FamilyCampDialogUI';
import { openView } from '#ui/dialogs/drawReading';
import { FamilyCampIns } from '../FamilyCampIns.ts';

/** The rallies of the legion, from its hall. */
export class FamilyCampDialog extends FamilyCampDialogUI {
  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    openView(this.viewBox.addChild(new FamilyCampIns()));
  }
}
