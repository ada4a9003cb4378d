import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { FightFailTopInsUI } from '#res/fightfail/FightFailTopInsUI';
import { TipsUtil } from '#ui/TipsUtil';

const blinkMs = 1000;

/** The band behind defeats. When it goes, the next pop-up comes. */
export class FightFailTopIns extends FightFailTopInsUI {
  protected override initUI(): void {
    this.mouseThrough = true;
    this.bg.skin = UrlConfig.getResCommon('reward_bg2.png');
    TweenUtil.onLight(this.clickTipsIcon, blinkMs);
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChild);
    TipsUtil.clearPopUpWindows();
  }
}
