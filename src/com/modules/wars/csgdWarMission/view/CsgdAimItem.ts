import { ColorUtil } from '#core/util/ColorUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { CsgdAimItemUI } from '#res/csgdwar/CsgdAimItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { Aim } from '../aims.ts';

const pulseMs = 1000;
/** The red point stands beside the rewards: above them it would touch the words. */
const iconRow = 34;

/** An aim of a war: a tap leads to what has to be done for it, or to its reward. */
export class CsgdAimItem extends CsgdAimItemUI {
  private aim!: Aim;

  protected override initUI(): void {
    TweenUtil.onLight(this.readyImg, pulseMs);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.aim.follow());
  }

  UpdateItem({ data: aim }: UIListItemData<Aim>): void {
    this.aim = aim;
    this.nameTxt.text = aim.text;
    this.nameTxt.color = aim.isReady ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_WHITE2;
    this.readyImg.visible = aim.isReady;
    this.SetRedPoint(this, aim.isReady, 0, iconRow);
    [this.icon1, this.icon2, this.icon3].forEach((icon, index) => {
      icon.skin = aim.gains[index] ?? '';
      icon.visible = index < aim.gains.length;
    });
  }
}
