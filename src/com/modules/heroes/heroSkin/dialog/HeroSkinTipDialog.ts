/*
 * Shows one skin as an item, with its name, attributes, picture and price, and starts its
 * purchase. Opening it stores the skin id, asks the server for the skin shop and draws at once
 * from the data already held. Drawing and buying both look the offer up anew through the same
 * getter, so each follows the shop as it stands at that moment.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { askForGold } from '#modules/shop/shop/askForGold';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { HeroSkinTipDialogUI } from '#res/heroSkin/HeroSkinTipDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';

/** What there is to know about a skin as an item, and the way to buy it. */
export class HeroSkinTipDialog extends HeroSkinTipDialogUI {
  private skinId!: number;

  protected override initData(): void {
    this.isTopDialog = this.isPaidHere = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.buy);
  }

  override onOpen({ goods }: { goods: { typeId: number } }): void {
    this.skinId = goods.typeId;
    ShopDataCenter.instance.m_shop_info_tos(ShopVO.HERO_SKIN_SHOP);
    this.Refresh();
  }

  /**
   * Undefined while the shop isn't known yet as well as when it doesn't sell this skin; callers
   * treat both alike.
   */
  private get offer(): ShopItemDataVO | undefined {
    const shop = ShopDataCenter.instance.getShopVoByShopID(ShopVO.HERO_SKIN_SHOP);
    return shop?.item_list.find(({ info }) => info.item_id === this.skinId);
  }

  protected override Refresh(): void {
    const skin = ConfigManager.cfg_hero_skinCache.get(this.skinId);
    const { offer } = this;
    this.lbName.text = skin?.skin_name ?? '';
    const attributes = FightAttrMgr.instance.parseAttrVo(skin);
    this.lbAttrs.text = FightAttrMgr.instance.attrVo2String(attributes, '+', '，');
    this.lbForAll.visible = attributes.length > 0;
    this.imgRole.skin = skin ? `${UrlConfig.HERO_RES_URL}halfBody/${this.skinId}.png` : '';
    this.btn.visible = offer !== undefined;
    this.lbZhekou.text = offer?.isDiscount ? `${offer.discount}折` : '';
    // The button is hidden by now, so its price and state can stay as they were.
    if (!offer) return;
    this.btn.disabled = offer.isSellOut;
    UIUtil.setPayButtonUiByShownPrice(this.btn, this.imgBtnIcon, this.costTxt, offer.info.price_type, offer.showPrice);
  }

  /**
   * A sold-out offer is ruled out before the means to pay are looked at. A skin that can be bought
   * just once is asked about here; other offers go to the shop's own purchase request.
   */
  private buy(): void {
    const { offer } = this;
    if (!offer) return;
    if (offer.isSellOut) TipsUtil.showTips('已经达到购买上限');
    else if (!offer.isPayable) {
      TipsUtil.ShowPathTypeIdToTips(offer.costItemId, true);
    } else if (offer.info.max_buy_num === 1) {
      const { costItemId: currency, showPrice: price, goods_id } = offer;
      const goods = GoodsVO.GetVoByTypeId(this.skinId);
      // Runs after the question, not before it, and orders a single piece.
      const order = () => ShopDataCenter.instance.m_shop_buy_tos(ShopVO.HERO_SKIN_SHOP, goods_id, 1);
      askForGold(this, () => ({ goods, currency, price }), order);
    } else {
      this.dispatchEvent(ModuleCommand.REQUEST_BUY_SHOP_GOOD, offer);
    }
  }
}
