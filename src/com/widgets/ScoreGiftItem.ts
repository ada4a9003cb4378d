import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_kv_reward } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ScoreGiftItemUI } from '#res/activity/ScoreGiftItemUI';

/** A gift for a score: a tap takes it, or shows what is inside. */
export class ScoreGiftItem extends ScoreGiftItemUI {
  private gift!: p_kv_reward;
  private take!: (() => void) | null;

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      if (this.take) this.take();
      else this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [GoodsVO.GetPItemToVos(this.gift.rewards)]);
    });
  }

  /** `take` only where it can be taken. */
  show(gift: p_kv_reward, unit: string, isTaken: boolean, take: (() => void) | null): void {
    this.gift = gift;
    this.take = take;
    this.scoreTxt.text = `${gift.val}${unit}`;
    this.doneImg.visible = isTaken;
    this.giftImg.gray = isTaken;
    this.SetRedPoint(this, take !== null, 58, 0);
  }
}
