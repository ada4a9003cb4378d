import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { WelfareRewardInfoDialogUI } from '#res/welfare/WelfareRewardInfoDialogUI';
import { UIList } from '#ui/UIList';
import { GoodsItem } from '#widgets/GoodsItem';

declare module '#core/EventData' {
  interface EventData {
    OPEN_WELFARE_REWARD_DIALOG: ConfigManager.cfg_fuli_sign_acc;
  }
}

/** What the chest for so many signed days holds. */
export class WelfareRewardInfoDialog extends WelfareRewardInfoDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => this.close());
  }

  override onOpen(step: ConfigManager.cfg_fuli_sign_acc): void {
    const rewards = UIList.SetUIList(this, this.rewardBox, GoodsItem);
    rewards.isBoxCenter = true;
    rewards.SetRepeat(5, 1);
    rewards.SetSpace(10);
    rewards.array = GoodsVO.parseRewards(step);
    this.tipsTxt.text = `连续签到${step.day}天后可获得以下物品奖励`;
  }
}
