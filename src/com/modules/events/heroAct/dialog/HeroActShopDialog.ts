/*
 * Holds two shops in one dialog, of which one tab is visible at a time. The shop ids come from the
 * activity's config, the wares from PaymentDataCenter and ShopDataCenter. showTab is the way into
 * both: it switches the lists, asks the server the first time a tab is seen, and refreshes from
 * what is already there. The currencies at the top follow the tab, so they are redrawn with each
 * Refresh.
 */
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { OtherShopItem } from '#modules/shop/shop/OtherShopItem';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { dailyCurrencies } from '#modules/shop/shop/ShopVO';
import { HeroActShopDialogUI } from '#res/heroAct/HeroActShopDialogUI';
import { openAsking } from '#ui/dialogs/questions';
import { UIList } from '#ui/lists/UIList';
import { countDown } from '../../activity/countDown.ts';
import { fillScreen } from '../fullScreen.ts';
import { HeroActDataCenter, HeroActShopType } from '../HeroActDataCenter.ts';
import { markParts } from '../markParts.ts';
import { HeroActShopItem } from '../view/HeroActShopItem.ts';

const { PAYMENT_SHOP } = HeroActShopType;

/** The two shops of the hero activity: packs for money, and goods for what the activity brings. */
export class HeroActShopDialog extends HeroActShopDialogUI {
  /**
   * 0 means that no tab has been shown yet; showTab does nothing for the tab it is already on.
   */
  private tabType = 0;
  /**
   * Tabs whose wares were already requested, so that switching back and forth doesn't ask again
   * while the dialog lives.
   */
  private asked: Set<number> = new Set();
  private packs!: UIList<HeroActShopItem>;
  private goods!: UIList<OtherShopItem>;

  protected override initData(): void {
    fillScreen(this);
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.packs = UIList.SetUIList(this, this.packBox, HeroActShopItem);
    this.packs.keepPlacesBy(({ item_id }) => item_id);
    this.packs.SetSpace(0, 10);
    this.goods = UIList.SetUIList(this, this.goodsBox, OtherShopItem);
    this.goods.SetSpace(12, 10);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGift, () => this.showTab(PAYMENT_SHOP));
    this.addOnClick(this, this.btnTreasure, () => this.showTab(HeroActShopType.NORMAL_SHOP));
  }

  /**
   * Gives 0 if the activity has no config row; the lists then fall back to empty if no shop has
   * that id.
   */
  private get packShopId(): number {
    return HeroActDataCenter.instance.getCfgShow()?.payment_shop_id ?? 0;
  }

  private get goodsShopId(): number {
    return HeroActDataCenter.instance.getCfgShow()?.normal_shop_id ?? 0;
  }

  override onOpen({ tabType }: { tabType: number }): void {
    // The shops close when the draw ends.
    countDown(this, this.txtTime, HeroActDataCenter.instance.lotteryVO.end_time);
    // The figure is a percentage from the config, 100 if there is none.
    this.titleNum.text = `${HeroActDataCenter.instance.getCfgShow()?.shop ?? 100}%`;
    this.showTab(tabType);
  }

  private showTab(tabType: number): void {
    if (tabType === this.tabType) return;
    this.tabType = tabType;
    // Any type other than PAYMENT_SHOP counts as the shop for goods, here as well as in ask and
    // currencies.
    this.btnGift.selected = this.packBox.visible = tabType === PAYMENT_SHOP;
    this.btnTreasure.selected = this.goodsBox.visible = tabType !== PAYMENT_SHOP;
    if (!this.asked.has(tabType)) openAsking(this, () => this.ask(tabType));
    this.asked.add(tabType);
    this.Refresh();
  }

  private ask(tabType: number): void {
    if (tabType === PAYMENT_SHOP) PaymentDataCenter.instance.m_payment_shop_info_tos(this.packShopId);
    else ShopDataCenter.instance.m_shop_info_tos(this.goodsShopId);
  }

  protected override Refresh(): void {
    const payment = PaymentDataCenter.instance;
    // Both lists are filled whatever the tab, and stay empty until their shop's answer has come.
    this.packs.array = payment.getSortList(payment.getPaymentVoByID(this.packShopId)?.list ?? []);
    this.goods.array = this.goodsShop?.item_list ?? [];
    markParts(this, [[HeroActDataCenter.TYPE_SUB_RED_ID_PAYMENT_SHOP, this.btnGift]]);
    // The ids below depend on the tab and on the loaded shop, both of which may have changed since
    // the last drawing.
    HeroActShopDialog.refreshShowItem();
  }

  private get goodsShop() {
    return ShopDataCenter.instance.getShopVoByShopID(this.goodsShopId);
  }

  private get currencies(): readonly [number, number] {
    // The packs are paid with money and so name no currency of their own. They use the usual pair,
    // as does the other shop until its data is there.
    const shop = this.tabType === PAYMENT_SHOP ? null : this.goodsShop;
    return shop?.currencies ?? dailyCurrencies;
  }

  override getShowItemID1(): number {
    return this.currencies[0];
  }

  override getShowItemID2(): number {
    return this.currencies[1];
  }
}
