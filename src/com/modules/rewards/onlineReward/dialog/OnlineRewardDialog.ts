/*
 * Lists the gifts and counts down to the next one. Opening draws everything once and starts a
 * one-second tick; the tick only renews the texts and their visibility, while `Refresh` also hands
 * the list its rows. Both ask the data center afresh, so the dialog itself only remembers whether
 * a gift was ready at the last `Refresh`.
 */
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { OnlineRewardPanelUI } from '#res/onlineReward/OnlineRewardPanelUI';
import { UIList } from '#ui/lists/UIList';
import { OnlineRewardDataCenter } from '../OnlineRewardDataCenter.ts';
import { OnlineRewardItem } from '../view/OnlineRewardItem.ts';

/**
 * All gifts for staying in the game, and the time until the next one. The dialog closes when the player has taken all
 * that were ready.
 */
export class OnlineRewardDialog extends OnlineRewardPanelUI {
  private list!: UIList<OnlineRewardItem>;
  private isReady = false;

  protected override initUI(): void {
    this.list = UIList.SetUIList(this, this.listBox, OnlineRewardItem);
    this.list.SetSpace(15, 10);
  }

  override onOpen(): void {
    this.Refresh();
    this.timer.loop(1000, this, this.showTime);
  }

  protected override Refresh(): void {
    const hadGifts = this.isReady;
    this.isReady = OnlineRewardDataCenter.instance.isOnLineRewardRedPoint();
    // Only the change from ready to not ready closes the dialog; opened while nothing is due, it
    // stays as a preview.
    if (hadGifts && !this.isReady) {
      this.close();
      return;
    }
    this.list.array = OnlineRewardDataCenter.instance.getRewardCfgList();
    this.showTime();
  }

  private showTime(): void {
    const left = secondsUntil(OnlineRewardDataCenter.instance.next_time);
    const isReady = OnlineRewardDataCenter.instance.isOnLineRewardRedPoint();
    this.txtTime.text = DateUtil.GetHMS(left);
    // With 0 seconds left the countdown is hidden, even if no gift is ready yet.
    this.txtWait.visible = this.txtTime.visible = !isReady && left > 0;
    this.txtReady.visible = isReady;
    this.titleTxt.text = isReady ? '领取礼包' : '礼包预览';
  }
}
