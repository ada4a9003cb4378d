import { UrlConfig } from '#core/UrlConfig';
import { WarManorDialogUI } from '#res/war/WarManorDialogUI';
import { openView } from '#ui/dialogs/drawReading';
import { WarManorIns } from '../view/WarManorIns.ts';

/** The legion's land, from its hall and from the map of the war. */
export class WarManorDialog extends WarManorDialogUI {
  protected override initData(): void {
    this.resName = [UrlConfig.WAR_RES, UrlConfig.WAR_COLOR_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    openView(this.viewBox.addChild(new WarManorIns()));
  }
}
