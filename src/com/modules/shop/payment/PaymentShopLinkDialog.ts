import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DataCenter } from '#modules/start/login/DataCenter';
import { PaymentShopLinkDialogUI } from '#res/payment/PaymentShopLinkDialogUI';
import { UIList } from '#ui/lists/UIList';
import { PaymentVipDataCenter } from '../paymentVip/PaymentVipDataCenter.ts';
import { PaymentDataCenter } from './PaymentDataCenter.ts';
import { GoodsLittleItemWithCustomColorEffect, vipGiftOf } from './view/GoodsLittleItemWithCustomColorEffect.ts';
import { PaymentShopLinkItem } from './view/PaymentShopLinkItem.ts';
import { showVipNeed } from './view/showVipNeed.ts';

const marked = (text: string | number) => ColorUtil.GetColorHtml(text, ColorUtil.FONT_ORANGE);
export const vip = (level: number) => marked(`VIP${level}`);

/** With more offers than this, the list scrolls. */
const mostLinks = 5;
/** The height of an offer with the gap above it. */
const linkHeight = 86;
const aroundLinks = 462;

/**
 * Opens when something needs a higher VIP level: tells what is missing, and lists offers that lead to the next level.
 */
export class PaymentShopLinkDialog extends PaymentShopLinkDialogUI {
  private links!: UIList<PaymentShopLinkItem>;
  private gift!: UIList<GoodsLittleItemWithCustomColorEffect>;
  protected wanted = 0;
  /** The player's VIP level when the dialog opened. When it has risen, the dialog closes. */
  private before = 0;

  protected override initData(): void {
    this.resName = [UrlConfig.PAYMENT_RES, UrlConfig.PAYMENT_LINK_RES];
  }

  protected override initUI(): void {
    this.links = UIList.SetUIList(this, this.linkBox, PaymentShopLinkItem);
    this.links.SetSpace(0, 8);
    this.gift = UIList.SetUIList(this, this.giftBox, GoodsLittleItemWithCustomColorEffect);
    this.gift.SetSpace(12);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ATTR_CHANGE_PAY_MONEY, this, this.ask);
    this.addEventListener(ModuleCommand.ATTR_CHANGE_VIP_LEVEL, this, this.ask);
  }

  override onOpen(wanted: number): void {
    this.wanted = wanted;
    this.before = roleState.vipLevel;
    this.Refresh();
    this.ask();
  }

  private ask(): void {
    PaymentDataCenter.instance.m_vip_buy_recommend_tos();
  }

  protected override Refresh(): void {
    const { vipLevel } = DataCenter;
    if (vipLevel > this.before) {
      this.close();
      return;
    }
    const next = ConfigManager.cfg_pay_vipCache.get(vipLevel + 1);
    this.descTxt.innerHTML = this.description;
    this.vipTxt.text = `VIP${vipLevel}`;
    if (!next) return;
    showVipNeed(this, next);
    this.showGift(next);
    const payment = PaymentDataCenter.instance;
    const links = payment.recommends?.length === 0 ? [] : numberList(next.recommends);
    // The list keeps its room while the server is asked which offers are paid.
    this.links.array = (payment.recommends ? links : []).sort(
      (a, b) => payment.getVipRecommendLinkState(a) - payment.getVipRecommendLinkState(b),
    );
    this.fitHeight(aroundLinks + linkHeight * Math.min(mostLinks, links.length));
  }

  /** Shows the gift of a VIP level, with the lights that its row gives the items. */
  protected showGift(level: ConfigManager.cfg_pay_vip, goods?: GoodsVO[]): void {
    this.giftTxt.text = `升至VIP${level.level}可购礼包`;
    this.gift.array = vipGiftOf(level, goods);
  }

  /** The sentence that tells what the wanted level is needed for. */
  protected get goal(): string {
    return `${vip(this.wanted)}才能购买此礼包`;
  }

  private get description(): string {
    const { vipLevel, myPaymoney } = DataCenter;
    const { goal } = this;
    if (vipLevel + 1 !== this.wanted) {
      return `${goal}<br/>您当前的VIP等级为${vip(vipLevel)}<br/>需先提升至${vip(vipLevel + 1)}`;
    }
    if (PaymentVipDataCenter.isLvVip) return goal;
    const missing = (ConfigManager.cfg_pay_vipCache.get(this.wanted)?.rmb ?? 0) - myPaymoney;
    return `${goal},需再充值${marked(missing)}元`;
  }
}
