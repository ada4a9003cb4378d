/*
 * Shows one riddle as a swinging lantern and asks for its dialog on a click. UpdateItem stores the
 * riddle that the click handler later sends along, and the riddle's state picks both picture and
 * mark. The table of marks is exported because the answers in SpringShopDengMiItem use the same
 * ones.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_activity_exam } from '#core/net/sharedRecords';
import { Tween } from '#engine/core/Tween';
import { SpringShopDengItemUI } from '#res/springShop/SpringShopDengItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RiddleState, SpringShopDataCenter } from '../SpringShopDataCenter.ts';

const tilt = 4;
export const riddleMarks: Readonly<Record<number, string>> = {
  [RiddleState.Right]: 'springShop/ba_an_gou.png',
  [RiddleState.Wrong]: 'springShop/ba_an_x.png',
};

/** A lantern that swings, with a riddle inside. */
export class SpringShopDengItem extends SpringShopDengItemUI {
  private riddle!: p_activity_exam;

  protected override initUI(): void {
    // A swing takes 900 to 1199 ms, drawn once for each lantern, so neighbours seldom move in
    // step.
    const swingMs = 900 + Math.floor(Math.random() * 300);
    const swing = (rotation: number) => {
      // The end of one tween starts the next with the sign turned: 4, -4, 4 and so on.
      Tween.to(this.body, { rotation }, swingMs, { onComplete: () => swing(-rotation) });
    };
    swing(Math.random() < 0.5 ? tilt : -tilt);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (SpringShopDataCenter.instance.isBegin) {
        this.dispatchEvent(ModuleCommand.OPEN_SPRING_SHOP_DENG_MI_DIALOG, this.riddle);
      } else TipsUtil.showTips('活动已结束');
    });
  }

  UpdateItem({ data: riddle }: UIListItemData<p_activity_exam>): void {
    this.riddle = riddle;
    const state = SpringShopDataCenter.getDengStatus(riddle);
    this.icon.skin = `springShop/deng_bg_${state === RiddleState.Open ? 1 : 2}.png`;
    // An open riddle has no entry in riddleMarks, so the fallback replaces a mark left by an
    // earlier riddle.
    this.markImg.skin = riddleMarks[state] ?? '';
  }
}
