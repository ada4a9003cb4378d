import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { StringUtil } from '#core/util/StringUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { OtherShopItemUI } from '#res/shop/OtherShopItemUI';
import { overGold, showPayable } from '#ui/controls/showPayable';
import type { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CommonQiPaoTipsView } from '#ui/tips/CommonQiPaoTipsView';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { UIUtil } from '#ui/UIUtil';
import { PaymentDataCenter } from '../payment/PaymentDataCenter.ts';
import { askForGold } from './askForGold.ts';
import { chipsNeeded, isWholeWeapon } from './chipsNeeded.ts';
import { ShopDataCenter } from './ShopDataCenter.ts';
import type { ShopItemDataVO } from './ShopItemDataVO.ts';
import { ShopVO } from './ShopVO.ts';
import { shopHooks } from './shopHooks.ts';
import type { m_shop_update_toc } from './shopMessages.ts';
import { type Terms, termsOf } from './view/purchaseTerms.ts';

interface ShopListParameter {
  /** The type of the item that the player has come to buy: it is lit. */
  get_type_id?: number;
}

/** The order of drawing: cells with a tip lie above their neighbours, which the tip covers in part. */
const order = { usual: 1, withTip: 10, tip: 1000 };
/** The size of a tip with five characters a line, which fits between the pictures of two goods. */
const tipSize = { characters: 5, width: 136, line: 24, edges: 28 };
/** Where the point of the tip ends: beside the picture, above the name. */
const tipPoint = { fromPicture: 36, y: 88 };
const tipMs = 3000;
/** In the mystery shop, goods with this discount in tenths or a better one are marked. */
const specialDiscount = 4;

/** Goods in a currency shop, with what they cost and what it takes to buy them. */
export class OtherShopItem extends OtherShopItemUI {
  protected shopItem!: ShopItemDataVO;
  protected goods!: GoodsVO;
  private glow?: Sprite;
  private tip?: CommonQiPaoTipsView;

  protected override initUI(): void {
    for (const mark of [this.soldMask, this.soldStamp]) mark.mouseEnabled = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.buyBtn, this.onBtnClick);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SHOP_BUY_SUCCEED, this, this.onBuyUpdate);
  }

  // ---- the goods ----

  UpdateItem({ data, parameter }: UIListItemData<ShopItemDataVO, ShopListParameter | null>): void {
    if (data !== this.shopItem) this.endStamp();
    this.shopItem = data;
    this.SetData();
    const isWanted = data.info.item_id === parameter?.get_type_id;
    if (isWanted) this.glow ??= this.ShowEffectCenter('shop_bglight', this.glowBox, true);
    if (this.glow) this.glow.visible = isWanted;
  }

  SetData(): void {
    const { shopItem } = this;
    const { item_id, item_num } = shopItem.info;
    this.goods = GoodsVO.GetVoByTypeId(item_id, item_num);
    this.goodsItem.SetData(this.goods);
    UIUtil.showName(this.nameTxt, this.goods);
    this.costIcon.skin = shopItem.costIcon;
    this.costDebris.visible = shopItem.isDebris;
    this.priceTxt.text = StringUtil.numberToString(shopItem.showPrice, 2);
    this.soldMask.visible = this.soldStamp.visible = shopItem.isSellOut;
    this.showMarks();
    this.showTerms();
    this.showTip();
  }

  private showMarks(): void {
    const { shopItem, goods } = this;
    const { shop_id, tipsType, discount } = shopItem;
    const isMystery = shop_id === ShopVO.MYSTER_SHOP;
    this.mark1.visible = tipsType === 1;
    this.mark2.visible = isMystery ? discount <= specialDiscount : tipsType === 2;
    this.discountView.visible = shopItem.isDiscount && shop_id !== ShopVO.HUFU_SHOP;
    this.discountView.setZhekou(discount);
    this.inBattle.visible = goods.kind === ItemConst.ITEM_KIND_HERO_CHIP && isFighting(goods.typeId);
  }

  private showTerms(): void {
    const { shopItem } = this;
    const { text, isLocked = false, isComing = false } = this.terms;
    this.limitTxt.innerHTML = text;
    this.limitTxt.visible = text !== '';
    this.buyBtn.visible = !isComing;
    this.buyBtn.disabled = isLocked;
    // Goods that can't be bought have a grey button.
    this.buyBtn.gray = isLocked || shopItem.isBtnGray;
    showPayable(this.priceTxt, this.buyBtn, shopItem.isSellOut || shopItem.isPayable, overGold);
    this.showChips();
  }

  protected get terms(): Terms {
    return isWholeWeapon(this.goods) ? { text: '敬请期待', isComing: true } : termsOf(this.shopItem);
  }

  private showChips(): void {
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(this.goods.typeId);
    const needed = this.chipsNeeded;
    this.chipTxt.text = needed ? `（${owned}/${needed}）` : this.fullStars(owned);
    this.chipTxt.visible = needed !== null;
  }

  protected get chipsNeeded(): number | null {
    return chipsNeeded(this.goods);
  }

  /** The text for chips that no star needs any more. */
  protected fullStars(_owned: number): string {
    return '（已满星）';
  }

  // ---- buying ----

  protected onBtnClick(): void {
    const { shopItem } = this;
    const { shop_id, goods_id, costItemId } = shopItem;
    if (shopItem.isSellOut) {
      TipsUtil.showTips(this.isMoreWithVip ? '提升VIP等级可增加购买次数' : '已经达到购买上限');
    } else if (!shopItem.isPayable) {
      if (!tipsHooks.offerPrivilege(costItemId, shop_id)) TipsUtil.ShowPathTypeIdToTips(costItemId, true);
    } else if (shopItem.info.max_buy_num === 1) {
      const buy = () => ShopDataCenter.instance.m_shop_buy_tos(shop_id, goods_id, 1);
      askForGold(this, () => this.offer, buy);
    } else {
      this.dispatchEvent(ModuleCommand.REQUEST_BUY_SHOP_GOOD, shopItem);
    }
  }

  private get offer() {
    const { goods, shopItem } = this;
    return { goods, currency: shopItem.costItemId, price: shopItem.showPrice };
  }

  private get isMoreWithVip(): boolean {
    const { shop_id, goods_id } = this.shopItem;
    const privilege = PaymentDataCenter.SHOP_ITEM_BUY_TIMES + goods_id;
    return shop_id === ShopVO.GOODS_SHOP && !tipsHooks.vip.isVipLevelAddMax(privilege);
  }

  /** Draws the bought goods anew. If they are sold out now, a stamp comes down on them. */
  private onBuyUpdate({ shop_id, item }: m_shop_update_toc): void {
    const { shopItem } = this;
    if (shopItem?.shop_id !== shop_id || shopItem.goods_id !== item.goods_id) return;
    this.endStamp();
    this.SetData();
    if (!shopItem.isSellOut) return;
    this.soldStamp.scale(10);
    Tween.to(this.soldStamp, { scaleX: 1, scaleY: 1 }, 450, { ease: ease.backOut });
  }

  private endStamp(): void {
    Tween.clearAll(this.soldStamp);
    this.soldStamp.scale(1);
  }

  // ---- tip ----

  /** Some goods have a tip, which the player sees once. */
  private showTip(): void {
    const text = LocalStorageUtil.CheckLocalStorage(this.tipKey) ? '' : this.tipText;
    if (text) this.tip ??= this.createTip();
    if (this.tip) this.tip.visible = text !== '';
    this.tip?.setDesc(text, 'left');
    if (text) this.placeTip(text);
    this.zOrder = text ? order.withTip : order.usual;
    if (text) this.timer.once(tipMs, this, this.endTip);
    else this.clearTimer(this, this.endTip);
  }

  private endTip(): void {
    this.rememberTip();
    this.showTip();
  }

  private createTip(): CommonQiPaoTipsView {
    const tip = this.addChild(new CommonQiPaoTipsView());
    tip.y = tipPoint.y;
    tip.zOrder = order.tip;
    tip.startTween();
    return tip;
  }

  /** Puts the tip on the side of the picture where there is room, so that it doesn't cover the goods. */
  private placeTip(text: string): void {
    const { characters, width, line, edges } = tipSize;
    const { x: left, width: pictureWidth, scaleX } = this.goodsItem;
    const right = left + pictureWidth * scaleX;
    const tip = this.tip!;
    tip.size(width, Math.ceil(text.length / characters) * line + edges);
    tip.isReverseH = this.x + right + width > (this.parent as Sprite).width;
    tip.x = tip.isReverseH ? left - tipPoint.fromPicture : right + tipPoint.fromPicture;
  }

  private get tipText(): string {
    const { shop_id, goods_id } = this.shopItem;
    const row = ConfigManager.cfg_shop_item_tipsCache.get(`${shop_id}_${goods_id}`);
    const isDue = row && roleState.myLevel >= row.level_limit && roleState.serverOpenedDay >= row.open_days_limit;
    return isDue ? row.desc : '';
  }

  private get tipKey(): string {
    const { shop_id, goods_id } = this.shopItem;
    return `${roleState.myRoleID}_${shop_id}_${goods_id}`;
  }

  private rememberTip(): void {
    LocalStorageUtil.SetLocalStorage(this.tipKey, true);
  }

  protected override onClose(): void {
    if (this.shopItem && this.tipText) this.rememberTip();
  }
}

/**
 * Fills a list with goods, and scrolls to its top, or to the goods that the player has come to buy. If only prices have
 * changed, it stays where it is.
 */
export function showGoods(list: UIList<OtherShopItem>, goods: readonly ShopItemDataVO[]): void {
  const shown = new Set([...list.array.values()].map(({ data }) => wareOf(data)));
  const isSame = shown.size === goods.length && goods.every((one) => shown.has(wareOf(one)));
  const { get_type_id }: ShopListParameter = list.parameter ?? {};
  list.array = goods;
  if (isSame) return;
  const wanted = [...list.array.values()].findIndex(({ data }) => data.info.item_id === get_type_id);
  list.ScrollTo(0);
  if (wanted > 0) list.bringIntoView(wanted);
}

const wareOf = ({ shop_id, goods_id }: ShopItemDataVO) => `${shop_id}_${goods_id}`;

/** Whether the hero whose chips these are stands in the main line-up. */
function isFighting(chipType: number): boolean {
  const type = ConfigManager.cfg_hero_base_chipIdCache.get(chipType)?.type_id ?? 0;
  const hero = shopHooks.heroes.getHeroByTypeId(type);
  return hero !== null && shopHooks.heroes.isFighting(hero.hero_id);
}
