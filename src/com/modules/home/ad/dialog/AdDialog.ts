import type { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { given, type None } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { AdDialogUI } from '#res/ad/AdDialogUI';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { tipsHooks } from '#ui/tipsHooks';
import { adsToShow, type LevelStep, muteKey } from '../adsToShow.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_AD_DIALOG: LevelStep | null;
  }
}

/** Pictures of what is new: a tap turns to the next one, a button leads there. */
export class AdDialog extends AdDialogUI {
  private ads!: ConfigManager.cfg_ad_show[];
  private shown!: ConfigManager.cfg_ad_show | undefined;

  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    GuideMgr.ins.hideWhileOpen(this);
  }

  protected override addClick(): void {
    for (const place of [this.adImg, this.hintTxt]) this.addOnClick(this, place, this.showNext);
    this.addOnClick(this, this.btnGo, () => {
      GameUtil.gotoSystemPanel(this.shown?.link ?? '');
      this.close();
    });
  }

  override onOpen(step: LevelStep | None): void {
    this.ads = adsToShow(given(step));
    this.showNext();
  }

  private showNext(): void {
    this.shown = this.ads.shift();
    if (!this.shown) {
      this.close();
      return;
    }
    const { show_img, button_soure, pos } = this.shown;
    const [x = 0, y = 0] = numberList(pos.replace(/,/g, '|').replace(/[^\d|]/g, ''));
    this.adImg.skin = UrlConfig.getResUIUrl('ad', show_img);
    this.btnGo.visible = button_soure !== '';
    if (button_soure) this.btnGo.skin = UrlConfig.getResUIUrl('ad', `${button_soure}.png`);
    this.btnGo.pos(x, y);
    this.hintTxt.text = this.ads.length > 0 ? '点击查看下一张' : '点击关闭';
  }

  protected override onClose(): void {
    if (this.muteBox?.selected) tipsHooks.today.setTodayTip(muteKey);
    TipsUtil.clearPopUpWindows(ModuleCommand.OPEN_AD_DIALOG);
  }
}
