import type { ConfigManager } from '#core/config/ConfigManager';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { MenuOpenPreviewViewUI } from '#res/mainui/MenuOpenPreviewViewUI';

const edge = 8;

/** Tells which system opens next, and when. */
export class MenuOpenPreviewView extends MenuOpenPreviewViewUI {
  private cfgInfo!: ConfigManager.cfg_sys_openlv | null;

  protected override initData(): void {
    this.cfgInfo = null;
    this.mouseThrough = true;
  }

  protected override addClick(): void {
    // For a closed system, this tells the player what it waits for.
    this.addOnClick(this, this.box, () => {
      if (this.cfgInfo) SystemAccess.isSysOpen(this.cfgInfo.eventId, this.cfgInfo.childId);
    });
  }

  updateView(cfg: ConfigManager.cfg_sys_openlv | null): void {
    if (!cfg) return;
    this.cfgInfo = cfg;
    this.titleTxt.text = cfg.systemName;
    this.tips.text = HtmlUtil.filterHtml(
      SystemAccess.getSysOpenDesc(cfg.eventId, { childId: cfg.childId, isSystemName: false }),
    );
    this.fitBox();
    this.icon.skin = `${UrlConfig.TAB_ICON_RES_URL}${cfg.preview_icon}.png`;
  }

  /** Makes the box as wide as its text. It stands at the right edge of the screen, and grows to the left. */
  private fitBox(): void {
    const { box, bg, tips, width } = this;
    box.width = bg.width = Math.max(width, tips.x + tips.width + edge);
    box.x = width - box.width;
  }
}
