import type { ConfigManager } from '#core/config/ConfigManager';
import { GameUtil } from '#core/GameUtil';
import { UrlConfig } from '#core/UrlConfig';
import { MenuOpenPreviewViewUI } from '#res/mainui/MenuOpenPreviewViewUI';

/** Tells which system opens next, and when. */
export class MenuOpenPreviewView extends MenuOpenPreviewViewUI {
  private cfgInfo!: ConfigManager.cfg_sys_openlv | null;

  protected override initData(): void {
    this.cfgInfo = null;
    this.mouseThrough = true;
  }

  protected override addClick(): void {
    // A closed system says by itself what it waits for.
    this.addOnClick(this, this.box, () => {
      if (this.cfgInfo) GameUtil.isSysOpen(this.cfgInfo.eventId, this.cfgInfo.childId);
    });
  }

  updateView(cfg: ConfigManager.cfg_sys_openlv | null): void {
    if (!cfg) return;
    this.cfgInfo = cfg;
    this.titleTxt.text = cfg.systemName;
    this.tips.text = GameUtil.getSysOpenDesc(cfg.eventId, { childId: cfg.childId, isSystemName: false });
    this.icon.skin = `${UrlConfig.TAB_ICON_RES_URL}${cfg.preview_icon}.png`;
  }
}
