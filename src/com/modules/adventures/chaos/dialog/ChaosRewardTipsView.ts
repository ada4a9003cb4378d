import { CommonRewardList } from '#modules/items/common/CommonRewardList';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ChaosRewardTipsDialogUI } from '#res/chaos/ChaosRewardTipsDialogUI';

const claimed = 2;

/** What clearing a chapter first brings, or has brought. */
export class ChaosRewardTipsView extends ChaosRewardTipsDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(rewards: GoodsVO[]): void {
    const list = this.boxReward.addChild(new CommonRewardList());
    list.size(this.boxReward.width, this.boxReward.height);
    const isClaimed = rewards.some(({ isShowReward }) => isShowReward);
    // The stamp stands for the mark that the items would have of their own.
    for (const vo of rewards) vo.isShowReward = false;
    list.setData(rewards, { isOnPaper: true, show_fetch_state: isClaimed ? claimed : 0 });
  }
}
