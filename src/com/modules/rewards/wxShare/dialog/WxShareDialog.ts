/*
 * Shows the state of one invited friend and offers what fits it: inviting, buying the rest or
 * taking the reward. Opening sends a request and draws at once from what WxShareDataCenter holds;
 * the buttons read the same singleInfo when they are tapped. The texts about the reward come from
 * the config and don't need the answer.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { Handler } from '#engine/core/Handler';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { WxShareDialogUI } from '#res/wxShare/WxShareDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { WxShareDataCenter } from '../WxShareDataCenter.ts';

const { SINGLE_BUY, SINGLE_GET_REWARD } = WxShareDataCenter;
const share = () => WxShareDataCenter.instance;
/**
 * The dialog uses just the row with key 1. Callers have to cope with a missing row.
 */
const prize = () => ConfigManager.cfg_share_cycle_rewardCache.get(1);

/** The invitation of a single friend: his level brings the reward, or money does. */
export class WxShareDialog extends WxShareDialogUI {
  /**
   * The preview lists the columns that start with fix_reward_, whereas the payout in Refresh is
   * read from the default columns of the same row.
   */
  protected override initUI(): void {
    this.goodsBox.OnClickCallback = new Handler(this, () => {
      const row = prize();
      if (row) this.dispatchEvent(ModuleCommand.OPEN_PREVIEW_REWARD_DIALOG, [GoodsVO.parseRewards(row, 'fix_reward_')]);
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, () => share().invite());
    // The id is read at the tap and not when the handler is added, so it belongs to the latest
    // answer.
    this.addOnClick(this, this.finishBtn, () => {
      share().m_share_single_fetch_tos(SINGLE_BUY, share().singleInfo?.buy_info.key ?? 0);
    });
    this.addOnClick(this, this.rewardBtn, () => {
      share().m_share_single_fetch_tos(SINGLE_GET_REWARD, share().singleInfo?.reward.key ?? 0);
    });
    this.addOnClick(this, this.head, () => {
      const { role_id = 0, server_key = 0 } = share().singleInfo?.role_info ?? {};
      if (role_id > 0) TipsUtil.openRoleOtherInfo(role_id, server_key);
      else share().invite();
    });
  }

  /**
   * Refresh doesn't wait for the answer: it draws singleInfo as it is, which may be null or left
   * from an earlier opening.
   */
  override onOpen(): void {
    share().m_share_single_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const row = prize();
    const [payout] = row ? GoodsVO.parseRewards(row) : [];
    this.descTxt.text = `邀请未注册过本游戏的好友进入游戏并升级至${row?.level_limit ?? 0}级可领取奖励`;
    if (row) this.goodsBox.SetData(GoodsVO.GetVoByTypeId(row.icon));
    this.goldTxt.text = payout ? `${payout.name}×${payout.num}` : '';
    this.showProgress();
  }

  /** Until the server has told whether a friend has come, there is nothing to do. */
  private showProgress(): void {
    const { singleInfo } = share();
    this.stateBox.visible = singleInfo !== null;
    if (!singleInfo) return;
    const { role_info, reward, buy_info } = singleInfo;
    const isFound = role_info.role_id > 0;
    this.nameTxt.text = isFound ? role_info.role_name : '等待好友';
    if (isFound) this.head.UpdateRoleProfile(role_info);
    else this.head.showNull();
    const status = reward.val;
    // Buying needs all three: payment is shown at all, the reward is still Running and
    // buy_info.val is 0. Once the friend has reached the level, the offer disappears.
    const isForSale = GlobalConfig.showRecharge && status === MissionStatus.Running && buy_info.val === 0;
    this.okBtn.visible = status === MissionStatus.Running;
    this.finishBtn.visible = isForSale;
    if (isForSale) this.finishBtn.label = `${buy_info.three}元购买`;
    this.quickTxt.text = isForSale ? `${buy_info.three}元直接完成` : '';
    // Running hides this button and shows okBtn instead. Ready shows it enabled with a red point;
    // Taken leaves it visible but disabled.
    this.rewardBtn.visible = status !== MissionStatus.Running;
    this.rewardBtn.disabled = status === MissionStatus.Taken;
    this.SetRedPoint(this.rewardBtn, status === MissionStatus.Ready);
  }
}
