/*
 * Shows the gift for a day's payments and how far the player has got. `Refresh` derives the whole
 * state from `daily_pay_info`: while the goal is open a button leads to the shop, and afterwards
 * another fetches the gift. Fetching only sends a request; the dialog itself changes no data.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GameValues } from '#core/GameValues';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { MissionStatus } from '#modules/start/mission/missions';
import { DailyPayDialogUI } from '#res/recharge/DailyPayDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { PaymentVO } from '../../payment/PaymentVO.ts';
import { RechargeDataCenter } from '../RechargeDataCenter.ts';

/** A gift for payments of one day. */
export class DailyPayDialog extends DailyPayDialogUI {
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'center');
    this.rewards.SetSpace(12);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnFetch, () => RechargeDataCenter.instance.m_daily_pay_fetch_tos());
    this.addOnClick(this, this.btnGo, () => {
      const { KEY_RECHARGE_SHOP } = PaymentVO;
      // The last argument names the command that closes this dialog.
      SystemAccess.gotoSystemPanelById(
        PanelEventConstants.PAYMENT,
        KEY_RECHARGE_SHOP,
        ModuleCommand.CLOSE_DAILY_PAY_DIALOG,
      );
    });
  }

  override onOpen(): void {
    if (!RechargeDataCenter.instance.daily_pay_info) TipsUtil.showTips('活动已结束');
    // Runs without a record too, since both buttons have to be hidden then.
    this.Refresh();
  }

  protected override Refresh(): void {
    const { daily_pay_info: info } = RechargeDataCenter.instance;
    this.btnGo.visible = info?.status === MissionStatus.Running;
    // Relies on the line above, so the two buttons never show together. `Running` shows the way to
    // the shop, any other status the fetch button, and a missing record neither.
    this.btnFetch.visible = info !== null && !this.btnGo.visible;
    if (!info) return;
    const goal = ColorUtil.GetColorHtml(GameValues.gold(info.need_gold), ColorUtil.FONT_ORANGE);
    this.descTxt.innerHTML = `今日累计充值${goal}元宝，即可领取`;
    this.rewards.array = GoodsVO.GetPItemToVos(info.rewards);
    const isReady = info.status === MissionStatus.Ready;
    // Of the states that show this button, only `Ready` enables it; the rest are labelled as
    // already fetched.
    this.btnFetch.disabled = !isReady;
    this.btnFetch.label = isReady ? '领 取' : '已领取';
    this.markButton(this.btnFetch, isReady);
  }
}
