/*
 * Lists the goods of one sign-in chest and makes the dialog taller for each further line of them.
 * The text tells whether the chest is taken or how many days it needs.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { WelfareRewardInfoDialogUI } from '#res/welfare/WelfareRewardInfoDialogUI';
import { UIList } from '#ui/lists/UIList';
import { WelfareDataCenter } from '../WelfareDataCenter.ts';

const perLine = 5;
const lineHeight = 106;

/** The contents of a chest for signed days. */
export class WelfareRewardInfoDialog extends WelfareRewardInfoDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnOk, () => this.close());
  }

  override onOpen(step: ConfigManager.cfg_fuli_sign_acc): void {
    const rewards = UIList.SetUIList(this, this.rewardBox, GoodsItem);
    rewards.isBoxCenter = true;
    const goods = GoodsVO.parseRewards(step);
    // The layout already has room for one line. For 12 goods, 12 / 5 rounds up to 3, so two more
    // lines add 212 to the height; up to 5 goods add nothing.
    const more = (Math.ceil(goods.length / perLine) - 1) * lineHeight;
    this.rewardBox.height += more;
    // Box and dialog grow by the same amount.
    this.fitHeight(this.height + more);
    rewards.SetSpace(10, 10);
    rewards.array = goods;
    const isTaken = WelfareDataCenter.instance.getSignAccState(step.day) === MissionStatus.Taken;
    this.tipsTxt.text = isTaken ? '以下奖励已领取' : `连续签到${step.day}天后可获得以下物品奖励`;
  }
}
