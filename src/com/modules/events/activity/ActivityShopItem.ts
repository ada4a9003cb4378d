import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleState } from '#core/roleState';
import { StringUtil } from '#core/util/StringUtil';
import { Handler } from '#engine/core/Handler';
import { OtherShopItem } from '#modules/shop/shop/OtherShopItem';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { buyActivityGoods } from './buyActivityGoods.ts';
import { packPicture } from './packPicture.ts';

/** For whom the goods are, or how many of them he may buy. */
export const termsOf = ({ vip_limit, buylimitDesc }: ShopItemDataVO) =>
  vip_limit > roleState.vipLevel ? `VIP${vip_limit}专属` : buylimitDesc;

/** Goods that an activity sells. A tap on a pack for money tells what it holds. */
export class ActivityShopItem extends OtherShopItem {
  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.packImg, this.openPack);
  }

  override SetData(): void {
    super.SetData();
    const { shopItem: goods } = this;
    const isMoney = goods.isTrueMoney();
    this.costIcon.visible = !isMoney && goods.showPrice > 0;
    this.priceTxt.text = this.price;
    this.markButton(this.buyBtn, goods.isFree);
    this.goodsItem.OnClickCallback = isMoney ? Handler.create(this, this.openPack, null, false) : undefined;
    this.showPicture(isMoney ? packPicture(goods) : '');
  }

  /** The price, in full up to a million: players collect just as many pieces. */
  private get price(): string {
    const { showPrice } = this.shopItem;
    if (showPrice === 0) return '免 费';
    return this.shopItem.isTrueMoney() ? `${showPrice}元` : StringUtil.numberToString(showPrice, 0, 6);
  }

  /** Shows a picture in the place of the item, whose number then stands beside its name. */
  private showPicture(picture: string): void {
    this.packImg.skin = picture;
    this.packImg.visible = picture !== '';
    this.goodsItem.visible = picture === '';
    const { item_num } = this.shopItem.info;
    if (picture && item_num > 1) this.nameTxt.text += `x${item_num}`;
  }

  private openPack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_ACTIVITY_SHOP_BUY_DIALOG, this.shopItem);
  }

  protected override get terms() {
    return { text: termsOf(this.shopItem) };
  }

  protected override fullStars(owned: number): string {
    return `（${owned}/已满星）`;
  }

  protected override onBtnClick(): void {
    buyActivityGoods(this.shopItem);
  }
}
