/*
 * Leafs through a fixed set of help pages. Both buttons go through `turn`, which moves the page
 * number and has `Refresh` draw the picture and text that belong to it.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { UrlConfig } from '#core/UrlConfig';
import { WarHelpDialogUI } from '#res/war/WarHelpDialogUI';

/** The rows of their texts. */
const pages = [70, 71, 72];

/** Explains the fight for cities, page by page. */
export class WarHelpDialog extends WarHelpDialogUI {
  /**
   * Counts from 1, as the picture names do, while `pages` counts from 0: page 2 shows
   * `war_help_2.png` and the text of row 71.
   */
  private page!: number;

  protected override initData(): void {
    this.page = 1;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.upBtn, () => this.turn(-1));
    this.addOnClick(this, this.nextBtn, () => this.turn(1));
  }

  private turn(step: number): void {
    // Kept within 1 and the last page. The buttons are only greyed at the ends, so a tap there can
    // still arrive; from page 3, 4 becomes 3 again.
    this.page = Math.min(pages.length, Math.max(1, this.page + step));
    this.Refresh();
  }

  protected override Refresh(): void {
    const { page } = this;
    this.pageTxt.text = `${page}/${pages.length}`;
    this.upBtn.gray = page === 1;
    this.nextBtn.gray = page === pages.length;
    this.iocn.skin = `${UrlConfig.WAR_RES_URL}war_help_${page}.png`;
    this.desc.innerHTML = ConfigManager.cfg_game_descCache.get(pages[page - 1]!)?.desc ?? '';
  }
}
