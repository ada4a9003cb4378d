/*
 * Shows the rewards that the opener hands over, under a line naming the pass that brings them, and
 * closes at a tap.
 */
import { PaperRewardItem } from '#modules/items/common/PaperRewardItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { TrainingRewardTipsDialogUI } from '#res/training/TrainingRewardTipsDialogUI';
import { TrainingDataCenter } from '../TrainingDataCenter.ts';

/** The additional rewards of the next great pass. */
export class TrainingRewardTipsView extends TrainingRewardTipsDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(rewards: GoodsVO[]): void {
    // The number is read from the data centre, while the rewards come from the caller. They agree
    // as long as the caller passes the current nextGreatRewards.
    this.infotxt.text = `通关第${TrainingDataCenter.instance.nextGreatPass}关后可获得奖励`;
    UIGoodsListViewH.setListView(this, this.boxReward, 'center', PaperRewardItem).array = rewards;
  }
}
