/*
 * Draws one reward from a ShareReward that the dialog has already put together, and handles the
 * tap on it. UpdateItem keeps the data, and take later reads it to decide between a claim and a
 * preview.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { showClaimable } from '#modules/items/goods/claimableLight';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { WxShareRewardItemUI } from '#res/wxShare/WxShareRewardItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { WxShareDataCenter } from '../WxShareDataCenter.ts';

export interface ShareReward {
  readonly row: ConfigManager.cfg_share_daily_reward | ConfigManager.cfg_share_level_reward;
  /**
   * SHARE_DIALY or SHARE_LEVEL; it goes to the server with the row's id, which alone doesn't tell
   * the table.
   */
  readonly type: number;
  readonly status: number;
  readonly title: string;
  readonly note: string;
}

/** A reward for invitations: a tap takes it, or shows what it is. */
export class WxShareRewardItem extends WxShareRewardItemUI {
  private reward!: ShareReward;

  protected override initUI(): void {
    // The whole item is the button, so the goods box must not handle clicks on its own.
    this.goodsBox.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.take);
  }

  UpdateItem({ data: reward }: UIListItemData<ShareReward>): void {
    this.reward = reward;
    const { row, status, title, note } = reward;
    const isReady = status === MissionStatus.Ready;
    this.goodsBox.SetData(GoodsVO.GetVoByTypeId(row.icon));
    this.nameTxt.text = title;
    this.timeTxt.text = note;
    this.getImg.visible = status === MissionStatus.Taken;
    showClaimable(this.goodsBox, isReady);
    this.SetRedPoint(this, isReady, 84, 26);
  }

  /**
   * Ready claims and Running previews the contents. A reward already Taken matches neither branch,
   * so the tap does nothing.
   */
  private take(): void {
    const { row, type, status } = this.reward;
    if (status === MissionStatus.Ready) WxShareDataCenter.instance.m_share_fetch_tos(type, row.id);
    else if (status === MissionStatus.Running) {
      this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [GoodsVO.parseRewards(row)]);
    }
  }
}
