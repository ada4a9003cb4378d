/*
 * Fills a dialog with one text from the tables and makes it as tall as that text needs.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { FamilyActiveGetTipDialogUI } from '#res/family/FamilyActiveGetTipDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';

const page = 78;
const margin = 40;

/** How members become active. */
export class FamilyActiveGetTipDialog extends FamilyActiveGetTipDialogUI {
  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.descTxt, 20);
    this.descTxt.innerHTML = ConfigManager.cfg_game_descCache.get(page)?.desc ?? '';
    // Measured after the text is set, as its height depends on the lines it fills.
    this.height = this.descTxt.y + this.descTxt.textHeight + margin;
  }
}
