import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { WelfareConst } from '#core/constants/WelfareConst';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { request, send } from '#core/net/send';
import type { p_kv } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { entryOf } from '#engine/core/entryOf';
import { MissionStatus } from '#modules/start/mission/missions';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { costsMoney, type PaymentItemVO } from './PaymentItemVO.ts';
import { PaymentVO } from './PaymentVO.ts';
import {
  m_daily_ad_code_fetch_tos,
  type m_daily_ad_code_info_toc,
  m_daily_ad_code_info_tos,
  m_daily_gift_buy_tos,
  m_daily_gift_fetch_tos,
  type m_daily_gift_info_toc,
  m_month_fund_fetch_tos,
  m_payment_auto_buy_tos,
  type m_payment_buy_toc,
  m_payment_buy_tos,
  type m_payment_shop_info_toc,
  m_payment_shop_info_tos,
  m_vip_buy_gift_tos,
  m_vip_buy_recommend_tos,
  type m_vip_free_gift_info_toc,
  m_vip_info_tos,
  type p_month_fund_info,
} from './paymentMessages.ts';
import { VipPrivileges } from './VipPrivileges.ts';

const { MENU_TAB_7, PAYMENT, NEW_SERVER, PAYMENT_FIGHT_TIPS, DAILY_AD_CODE, TE_HUI_SHOP, WELFARE } =
  PanelEventConstants;

const setRed = (panel: number, id: number, count: number | boolean) => RedPointMgr.ins.SetRedData(panel, id, count);

/** The shops in which players pay with money, and what their VIP level brings them. */
export class PaymentDataCenter extends VipPrivileges {
  static readonly FUND_TYPE_1 = 1;
  static readonly FUND_TYPE_2 = 2;

  static readonly news = [
    ModuleCommand.UPDATE_PAYMENT_SHOP_INFO,
    ModuleCommand.UPDATE_VIP_INFO,
    ModuleCommand.UPDATE_FREE_VIP_GIFTS_INFO,
    ModuleCommand.UPDATE_SPECIAL_FUNDS_DIALOG,
    ModuleCommand.UPDATE_TEQUAN_INFO,
    ModuleCommand.UPDATE_DAILY_AD_CODE,
  ];

  static get instance(): PaymentDataCenter {
    return perRole(PaymentDataCenter);
  }

  /** The payment shops by their business types. */
  readonly paymentVOList = new Map<number, PaymentVO>();
  /** Business types whose shops the player has seen since the start. */
  private readonly seenShops = new Set<number>();
  /** Privileges that end, with their ends in server seconds. */
  privilege: readonly p_kv[] = [];
  /** The state of the daily code from the players' group. */
  dailyAdCodeInfo: m_daily_ad_code_info_toc | null = null;
  month_fund_info: p_month_fund_info[] = [];

  /** Whether the server has told which gifts of VIP levels are bought. */
  isInitVip = false;
  /** The bought gifts of VIP levels, as ids of `cfg_pay_vip`. */
  buy_gifts: readonly number[] = [];
  /**
   * Offers that lead to the next VIP level, with a value above 0 when they are paid. Null until the server has
   * answered.
   */
  recommends: readonly p_kv[] | null = null;
  /** The free gift of the player's VIP level. */
  freeVipGift: m_vip_free_gift_info_toc | null = null;

  // ---- requests ----

  readonly m_payment_shop_info_tos = request(m_payment_shop_info_tos, 'biz_type');

  /** For a pack with a price in money, the server answers with an order for the platform. */
  readonly m_payment_buy_tos = request(m_payment_buy_tos, 'biz_type', 'gift_id');

  /** Buys all packs of a shop for several days. */
  m_payment_auto_buy_tos(biz_type: number = PaymentVO.KEY_EVERYDAY_SHOP): void {
    send(new m_payment_auto_buy_tos({ biz_type }));
  }

  readonly m_vip_info_tos = request(m_vip_info_tos);
  readonly m_vip_buy_gift_tos = request(m_vip_buy_gift_tos, 'gift_id');

  m_vip_buy_recommend_tos(): void {
    this.recommends = null;
    send(new m_vip_buy_recommend_tos());
  }

  /** Buys one pack of the day, or with `is_buy_all` the bundle for several days. */
  m_daily_gift_buy_tos(is_buy_all: boolean, item_id = 0): void {
    send(new m_daily_gift_buy_tos({ is_buy_all, item_id }));
  }

  readonly m_daily_gift_fetch_tos = request(m_daily_gift_fetch_tos);
  readonly m_daily_ad_code_info_tos = request(m_daily_ad_code_info_tos);
  readonly m_daily_ad_code_fetch_tos = request(m_daily_ad_code_fetch_tos, 'code');
  readonly m_month_fund_fetch_tos = request(m_month_fund_fetch_tos, 'fund_type');

  // ---- shops ----

  getPaymentVoByID(businessType: number): PaymentVO | undefined {
    return this.paymentVOList.get(businessType);
  }

  /** Asks for all shops anew, as a new day brings new packs. */
  renewShops(): void {
    for (const businessType of this.paymentVOList.keys()) this.m_payment_shop_info_tos(businessType);
  }

  setPaymentVOInfo(businessType: number, info: m_payment_shop_info_toc | m_daily_gift_info_toc): void {
    const shop = entryOf(this.paymentVOList, businessType, () => new PaymentVO());
    shop.setInfo(info, businessType);
  }

  updatePaymentVOInfo(businessType: number, { item_info }: m_payment_buy_toc): void {
    this.getPaymentVoByID(businessType)?.updateInfo(item_info);
  }

  /** The price of the cheapest pack of the day that is still sold for money; 0 if there is none. */
  get dailyGiftPrice(): number {
    const { list = [] } = this.getPaymentVoByID(PaymentVO.KEY_EVERYDAY_SHOP) ?? {};
    const onSale = list.filter(({ isCanBuy, currency }) => isCanBuy && currency === ItemConst.COST_RMB);
    return onSale.length > 0 ? Math.min(...onSale.map(({ price }) => price)) : 0;
  }

  /** Sorts packs: sold out ones come last. In versions without payments, packs for money are left out. */
  getSortList(all: readonly PaymentItemVO[]): PaymentItemVO[] {
    const packs = all.filter((pack) => GlobalConfig.showRecharge || !costsMoney(pack));
    const key = packs.find((pack) => pack.key !== 0)?.key ?? 0;
    const place = (pack: PaymentItemVO) => (isOfPeriod(key) ? pack.sort_id : pack.item_id);
    return packs.sort((a, b) => {
      if (a.isOnSale && b.isOnSale) return place(a) - place(b);
      return Number(b.isOnSale) - Number(a.isOnSale);
    });
  }

  /** When the packs for new servers end; 0 if there are none. */
  get timeOfNewServer(): number {
    return this.getPaymentVoByID(PaymentVO.KEY_NEWSERVER_SHOP)?.end_time ?? 0;
  }

  get isNewServerOver(): boolean {
    return this.timeOfNewServer > 0 && this.timeOfNewServer <= roleState.serverTimeSeconds;
  }

  // ---- privileges that end ----

  isPrivilegeOpen(privilege: number): boolean {
    return this.privilegeTime(privilege) !== undefined;
  }

  /** When the privilege ends, in server seconds; undefined without it. */
  privilegeTime(privilege: number): number | undefined {
    return this.privilege.find(({ key }) => key === privilege)?.val;
  }

  // ---- VIP levels and their gifts ----

  checkIsBuyVipGifts(giftId: number): boolean {
    return this.buy_gifts.includes(giftId);
  }

  /** Whether the player has reached the VIP level and hasn't bought its gift. */
  checkVipRedPoint({ level, id }: ConfigManager.cfg_pay_vip): boolean {
    return roleState.vipLevel >= level && !this.checkIsBuyVipGifts(id);
  }

  getVipRecommendLinkState(linkId: number): number {
    return this.recommends?.find(({ key }) => key === linkId)?.val ?? 0;
  }

  // ---- month funds ----

  GetMonthFundListInfo(fundType: number): p_month_fund_info | undefined {
    return this.month_fund_info.find(({ fund_type }) => fund_type === fundType);
  }

  UpdateMonthFundListInfo(fund: p_month_fund_info): void {
    const place = this.month_fund_info.findIndex(({ fund_type }) => fund_type === fund.fund_type);
    if (place >= 0) this.month_fund_info[place] = fund;
  }

  /** Whether today's reward of a fund can be taken. */
  CheckMonthFundSingleRed(fundType: number): boolean {
    const fund = this.GetMonthFundListInfo(fundType);
    return fund !== undefined && fund.buy_time !== 0 && !fund.today_fetch;
  }

  // ---- red points ----

  /** The player has opened a shop: the red point that only calls him to look at it goes. */
  isOpenRedPoint(businessType: number): void {
    if (this.seenShops.has(businessType)) return;
    this.seenShops.add(businessType);
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_PAYMENT_SHOP_INFO, businessType);
  }

  checkRedPoints(): void {
    for (const businessType of this.paymentVOList.keys()) this.updateTypeData(businessType);
    this.checkDailyAdCodeRedPoint();
    this.checkEveryDayRedPoint();
    this.checkVipAllRedPoint();
    this.CheckMonthFundRed();
  }

  updateTypeData(businessType: number): void {
    const isNew = !this.seenShops.has(businessType);
    if (businessType === PaymentVO.KEY_NEWSERVER_SHOP) setRed(NEW_SERVER, 0, isNew);
    else if (businessType === PaymentVO.KEY_30_PREFERENTIAL_SHOP) setRed(PAYMENT_FIGHT_TIPS, 0, isNew);
    else if (isOfPeriod(businessType)) this.checkWeekOrMonthRedPoint(businessType);
  }

  checkDailyAdCodeRedPoint(): void {
    setRed(DAILY_AD_CODE, PaymentVO.KEY_DAILY_AD_CODE, this.dailyAdCodeInfo?.reward_status === MissionStatus.Ready);
  }

  /** The red point stands while a free pack can be taken. */
  private checkWeekOrMonthRedPoint(businessType: number): void {
    const { list = [] } = this.getPaymentVoByID(businessType) ?? {};
    const hasFree = list.some(({ isFree }) => isFree);
    setRed(TE_HUI_SHOP, businessType, hasFree);
  }

  /** Today's share of a bundle waits. Since it is paid for, the main tab has a red point, too. */
  checkEveryDayRedPoint(): void {
    const shop = this.getPaymentVoByID(PaymentVO.KEY_EVERYDAY_SHOP);
    const isWaiting = shop !== undefined && shop.end_time > 0 && !shop.isFetch;
    for (const panel of [PAYMENT, MENU_TAB_7]) setRed(panel, PaymentVO.KEY_EVERYDAY_SHOP, isWaiting);
  }

  checkVipAllRedPoint(): void {
    const gifts = this.isInitVip ? [...ConfigManager.cfg_pay_vipCache.values()] : [];
    const waiting = gifts.filter((row) => this.checkVipRedPoint(row));
    setRed(PAYMENT, PaymentVO.KEY_SVIP_SHOP, waiting.length);
    // On the main tab, only free gifts raise a red point.
    const free = waiting.filter(({ cost_price }) => cost_price === 0);
    setRed(MENU_TAB_7, PaymentVO.KEY_SVIP_SHOP, free.length);
  }

  /** Each fund has its own tab on the welfare panel. */
  CheckMonthFundRed(): void {
    const { found128, found328 } = WelfareConst;
    setRed(WELFARE, found128, this.CheckMonthFundSingleRed(PaymentDataCenter.FUND_TYPE_1));
    setRed(WELFARE, found328, this.CheckMonthFundSingleRed(PaymentDataCenter.FUND_TYPE_2));
  }
}

/** Shops whose packs come back each week or month. */
const isOfPeriod = (businessType: number) =>
  businessType === PaymentVO.KEY_WELFARE_WEEK || businessType === PaymentVO.KEY_WELFARE_MONTH;
