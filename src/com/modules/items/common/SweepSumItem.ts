import { TrialSweepRewardItemUI } from '#res/trial/TrialSweepRewardItemUI';
import { UIList } from '#ui/lists/UIList';
import { type GoodsCellLook, GoodsItem } from '../goods/GoodsItem.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';

const columns = 5;
/** The most rows of rewards that are visible; more of them scroll. */
const mostRows = 2;

/** Below the fights of a sweep: what they have brought together. */
export class SweepSumItem extends TrialSweepRewardItemUI {
  protected override initUI(): void {
    this.ShowEffect('trial_sweep', this.effectBox, true, 0, 70);
  }

  protected show(text: string, rewards: readonly GoodsVO[], look: GoodsCellLook = {}): void {
    this.getTxt.text = text;
    const goods = UIList.SetUIList(this, this.itemBox, GoodsItem);
    goods.isBoxCenter = true;
    goods.SetRepeat(columns, Math.min(mostRows, Math.ceil(rewards.length / columns)));
    goods.SetSpace(10, 10);
    goods.parameter = look;
    goods.array = rewards;
  }
}
