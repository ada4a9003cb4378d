import { PaperRewardItem } from '#modules/items/common/PaperRewardItem';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { ChaosRewardTipsDialogUI } from '#res/chaos/ChaosRewardTipsDialogUI';

const claimed = 2;

/** What clearing a chapter first brings, or has brought. */
export class ChaosRewardTipsView extends ChaosRewardTipsDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(rewards: GoodsVO[]): void {
    const strip = UIGoodsListViewH.setListView(this, this.boxReward, 'center', PaperRewardItem);
    const isClaimed = rewards.some(({ isShowReward }) => isShowReward);
    // The stamp stands for the mark that the items would have of their own.
    for (const vo of rewards) vo.isShowReward = false;
    strip.setFetchState(isClaimed ? claimed : 0);
    strip.array = rewards;
  }
}
