/*
 * Draws one of three states from `VipKefuDataCenter`: nothing known yet, still locked, or open.
 * Opening the dialog asks the server for the state and draws at once what is already known.
 * `Refresh` sets what is visible first, and fills in texts, picture and gifts only if there is an
 * answer.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { DataCenter } from '#modules/start/login/DataCenter';
import { VipKefuDialogUI } from '#res/vipKefu/VipKefuDialogUI';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { PaymentVO } from '../../payment/PaymentVO.ts';
import { VipKefuDataCenter } from '../VipKefuDataCenter.ts';

/** The network in which the contact is, by `show_type`. */
const networks: Readonly<Record<number, string>> = { 1: '微信', 2: 'QQ' };

/** Shows the personal contact, or what the player still has to pay for it. */
export class VipKefuDialog extends VipKefuDialogUI {
  private gifts!: UIGoodsListViewH<GoodsItem>;
  private progress!: UIProgressBar;

  protected override initUI(): void {
    this.gifts = UIGoodsListViewH.setListView(this, this.giftBox, 'center', GoodsItem, 0.8);
    this.gifts.SetSpace(10);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.progressBox);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGo, this.goThere);
  }

  override onOpen(): void {
    VipKefuDataCenter.instance.m_vip_service_qq_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const { info, isOpen, isForFunds } = VipKefuDataCenter.instance;
    for (const part of [this.codeImg, this.contactTxt]) part.visible = isOpen;
    // `isOpen` is also false while `info` is null, so without the null check the lock and the
    // button would show before the condition is known.
    for (const part of [this.lockImg, this.btnGo]) part.visible = info !== null && !isOpen;
    // The funds are two purchases and not a sum, so a bar of payments would measure nothing there.
    this.progressBox.visible = info !== null && !isOpen && !isForFunds;
    if (!info) return;
    const { need_pay, qrcode_url, show_type, qq, rewards } = info;
    const sum = isOpen ? `累充达${need_pay}元即可添加` : `累计充值${need_pay}元可加VIP客服`;
    this.conditionTxt.text = isForFunds ? '购买两种月基金即可添加专属客服' : sum;
    this.progress.SetValue(DataCenter.myPaymoney, need_pay);
    this.codeImg.skin = `${UrlConfig.VIP_KEFU_URL}${qrcode_url}.png`;
    const network = networks[show_type];
    // `show_type` 2 with `qq` 123 gives `QQ：123`; with an empty `qq` it gives `QQ二维码`, which
    // refers to the picture. A type missing from `networks` leaves the line blank.
    this.contactTxt.text = network ? `${network}${qq ? `：${qq}` : '二维码'}` : '';
    this.btnGo.label = isForFunds ? '购买基金' : '前往充值';
    this.gifts.array = GoodsVO.GetPItemToVos(rewards);
  }

  private goThere(): void {
    const { isForFunds, missingFund } = VipKefuDataCenter.instance;
    const { PAYMENT, WELFARE } = PanelEventConstants;
    const { found128, found328 } = WelfareConst;
    // `missingFund` tries `FUND_TYPE_2` first, so a player with neither fund is led to `found328`,
    // and one who lacks only `FUND_TYPE_1` to `found128`.
    const fund = missingFund === PaymentDataCenter.FUND_TYPE_2 ? found328 : found128;
    const [panel, page] = isForFunds ? [WELFARE, fund] : [PAYMENT, PaymentVO.KEY_RECHARGE_SHOP];
    SystemAccess.gotoSystemPanelById(panel, page, ModuleCommand.CLOSE_VIP_KEFU_DIALOG);
  }
}
