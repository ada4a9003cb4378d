import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import type { Sprite } from '#engine/display/Sprite';
import { showClaimable } from '#modules/items/goods/claimableLight';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MainIconOnlineRewardViewUI } from '#res/onlineReward/MainIconOnlineRewardViewUI';
import { OnlineRewardDataCenter } from './OnlineRewardDataCenter.ts';

/** The next gift for staying in the game, on screens where players wait. */
export class MainIconOnlineRewardView extends MainIconOnlineRewardViewUI {
  /** Adds the view to a screen. It hides while there is no gift. */
  static addOnlineRewardView(parent: Sprite | null, x = 0, y = 0): void {
    if (!parent || parent.destroyed) return;
    parent.addChild(new MainIconOnlineRewardView()).pos(x, y);
  }

  protected override initUI(): void {
    this.goodOnlineUI.clickEnable = false;
    this.drawAnew();
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.takeOrPreview);
  }

  /**
   * Takes the gift at once, if it alone is ready: the player gets what he has seen here. A list shows several together, or
   * what is still to come.
   */
  private takeOrPreview(): void {
    const { instance: rewards } = OnlineRewardDataCenter;
    if (rewards.isOnLineRewardRedPoint() && !rewards.hasSeveralReady)
      rewards.m_online_reward_fetch_tos(rewards.getCurShowRewardID());
    else this.dispatchEvent(ModuleCommand.OPEN_ONLINE_REWARD_DIALOG);
  }

  protected override Refresh(): void {
    const row = ConfigManager.cfg_online_rewardCache.get(OnlineRewardDataCenter.instance.getCurShowRewardID());
    this.visible = row !== undefined;
    this.timer.clear(this, this.showTime);
    if (!row) return;
    const isReady = OnlineRewardDataCenter.instance.isOnLineRewardRedPoint();
    this.goodOnlineUI.SetGoodsVoData(GoodsVO.GetGoodsByString(row.reward));
    if (isReady) this.goodOnlineUI.HideColorEffect();
    this.SetRedPoint(this.goodOnlineUI, isReady);
    showClaimable(this.goodOnlineUI, isReady);
    if (!isReady) this.timer.loop(1000, this, this.showTime);
    this.showTime();
  }

  private showTime(): void {
    const { instance: rewards } = OnlineRewardDataCenter;
    const left = secondsUntil(rewards.next_time);
    this.txtOnlineRewardTime.text = rewards.isOnLineRewardRedPoint() ? '可领取' : DateUtil.GetHMS(left);
  }
}
