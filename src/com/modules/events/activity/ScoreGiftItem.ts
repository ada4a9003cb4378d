import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv_reward } from '#core/net/sharedRecords';
import { Tween } from '#engine/core/Tween';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ScoreGiftItemUI } from '#res/activity/ScoreGiftItemUI';

/** The angles between which a gift swings, in degrees. */
const swings = [-20, 20, -20, 20];
const swingMs = 150;
const restMs = 1000;

/** A gift for a score: a tap takes it, or shows what is inside. */
export class ScoreGiftItem extends ScoreGiftItemUI {
  private gift!: p_kv_reward;
  private isTaken!: boolean;
  private take!: (() => void) | null;
  private isSwinging!: boolean;

  protected override initData(): void {
    this.isSwinging = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.take) this.take();
      else {
        const contents = GoodsVO.GetPItemToVos(this.gift.rewards);
        this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [contents, this.isTaken]);
      }
    });
  }

  /** `take` is given only when the gift can be taken. */
  show(gift: p_kv_reward, unit: string, isTaken: boolean, take: (() => void) | null): void {
    this.gift = gift;
    this.isTaken = isTaken;
    this.take = take;
    this.scoreTxt.text = `${gift.val}${unit}`;
    this.doneImg.visible = isTaken;
    this.giftImg.gray = isTaken;
    this.SetRedPoint(this, take !== null, 58, 0);
    this.SetLight('item_6', this.lightBox, take !== null);
    this.setSwinging(take !== null);
  }

  private setSwinging(isSwinging: boolean): void {
    if (isSwinging === this.isSwinging) return;
    this.isSwinging = isSwinging;
    Tween.clearAll(this.giftImg);
    this.giftImg.rotation = 0;
    if (isSwinging) this.swing();
  }

  /** Lets the gift swing, rest, and begin anew. */
  private swing(step = 0, delay = 0): void {
    const rotation = swings[step];
    const next = rotation === undefined ? () => this.swing(0, restMs) : () => this.swing(step + 1);
    Tween.to(this.giftImg, { rotation: rotation ?? 0 }, swingMs, { delay, onComplete: next });
  }
}
