/*
 * Shows the reward that the config holds for the current platform and claims it from the server.
 * After the request the dialog stays open until SYS_CONCERN_INFO arrives, so its closing depends
 * on the answer and not on the tap.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { SdkFocusRewardDialogUI } from '#res/wxShare/SdkFocusRewardDialogUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { WxShareDataCenter } from '../WxShareDataCenter.ts';

/** The reward for following the game's account. The dialog closes when the server has given it. */
export class SdkFocusRewardDialog extends SdkFocusRewardDialogUI {
  /**
   * The table is keyed by platform name; a platform without a row gets an empty list.
   */
  protected override initUI(): void {
    const row = ConfigManager.cfg_sdk_concern_rewardCache.get(GlobalConfig.PlatName);
    UIGoodsListViewH.setListView(this, this.goodsBox, 'center').array = row ? GoodsVO.parseRewards(row) : [];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGet, () => {
      WxShareDataCenter.instance.m_sys_concern_info_tos(true);
      closeWhenDone(this, SocketCommand.SYS_CONCERN_INFO);
    });
  }
}
