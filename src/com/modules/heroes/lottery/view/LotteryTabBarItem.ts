import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { Tween } from '#engine/core/Tween';
import { LotteryTabBarItemUI } from '#res/lottery/LotteryTabBarItemUI';
import type { CCAnimation } from '#ui/animation/CCAnimation';
import { TabRedPoint } from '#ui/tabs/TabRedPoint';
import type { UITabData } from '#ui/tabs/UITabData';

/** The banner of a way of recruiting. The one in the middle glows. */
export class LotteryTabBarItem extends LotteryTabBarItemUI {
  private page!: number;
  private redPoint!: TabRedPoint;
  private glow?: CCAnimation;

  protected override initData(): void {
    this.page = 0;
    this.redPoint = new TabRedPoint(this, 306, -4);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.bgImg, () => this.dispatchEvent(ModuleCommand.REQUEST_LOTTERY_CHANGE_TAB, this.page));
  }

  UpdateItem(tab: UITabData, isSelect: boolean): void {
    this.page = tab.childId;
    this.bgImg.skin = UrlConfig.getResUIUrl('lottery', `bar_banner_${this.page}.png`);
    this.imgTitle.skin = `lottery/bar_title_${this.page}.png`;
    const reason = SystemAccess.getSysOpenDesc(tab.eventId, { childId: tab.childId });
    this.lockBg.visible = reason !== '';
    this.htmlLockDesc.innerHTML = reason;
    this.redPoint.follow(tab);
    this.isSelect = isSelect;
  }

  set isSelect(value: boolean) {
    if (value && !this.glow) {
      this.glow = this.ShowEffectCenter('jiangjunfuheng', this.bgImg, true);
      this.glow.scale(2);
    }
    if (!this.glow || this.glow.visible === value) return;
    this.glow.visible = value;
    if (!value) return;
    // Fades in, as two banners glow for a moment when the row leaps to the same one on its other side.
    this.glow.alpha = 0;
    Tween.to(this.glow, { alpha: 1 }, 300);
  }
}
