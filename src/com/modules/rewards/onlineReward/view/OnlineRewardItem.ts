/*
 * Draws one row of the gift list and sends the claim for it. `UpdateItem` fills the row from a
 * config and from the gift's state in the data center. Only the id is kept, so a tap looks up the
 * state again and doesn't rely on what was drawn last.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { showClaimable } from '#modules/items/goods/claimableLight';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { OnlineRewardItemUI } from '#res/onlineReward/OnlineRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { OnlineRewardDataCenter } from '../OnlineRewardDataCenter.ts';

/** A gift for staying in the game: a tap takes it when it is ready. */
export class OnlineRewardItem extends OnlineRewardItemUI {
  private giftId!: number;

  protected override initData(): void {
    this.giftId = 0;
  }

  protected override initUI(): void {
    // A tap is handled by the row as a whole, see `addClick`.
    this.goodItemUI.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.take);
  }

  UpdateItem({ data: { id, reward, online_secs } }: UIListItemData<ConfigManager.cfg_online_reward>): void {
    const state = OnlineRewardDataCenter.instance.getRewardStateById(id);
    this.giftId = id;
    this.goodItemUI.SetGoodsVoData(GoodsVO.GetGoodsByString(reward));
    this.imgFetch.visible = this.markSpr.visible = state === MissionStatus.Taken;
    if (state === MissionStatus.Ready) this.goodItemUI.HideColorEffect();
    showClaimable(this.goodItemUI, state === MissionStatus.Ready);
    this.btnFetch.visible = state === MissionStatus.Ready;
    // Minutes are rounded up, so 90 seconds read as 2 minutes; a gift with 0 seconds needs nothing
    // but the login.
    this.txtWhen.text = online_secs ? `在线${Math.ceil(online_secs / 60)}分` : '登录即得';
    this.txtWhen.visible = state !== MissionStatus.Ready;
  }

  /**
   * A gift that was taken matches neither case, so a tap on it does nothing.
   */
  private take(): void {
    const { instance: rewards } = OnlineRewardDataCenter;
    const state = rewards.getRewardStateById(this.giftId);
    if (state === MissionStatus.Running) TipsUtil.showTips('未到领取时间，请稍后再来');
    else if (state === MissionStatus.Ready) rewards.m_online_reward_fetch_tos(this.giftId);
  }
}
