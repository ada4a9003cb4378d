import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_shop_item } from '#core/net/sharedRecords';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { showPackContents } from '#modules/rewards/welfare/showPackContents';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { WelfareGiftBuyTipDialogUI } from '#res/welfare/WelfareGiftBuyTipDialogUI';
import { UIUtil } from '#ui/UIUtil';
import { ActivityShopDataCenter } from '../ActivityShopDataCenter.ts';
import { termsOf } from '../ActivityShopItem.ts';
import { buyActivityGoods } from '../buyActivityGoods.ts';
import { packPicture } from '../packPicture.ts';

/** A pack that an activity sells for money, with all that it holds. */
export class ActivityShopBuyDialog extends WelfareGiftBuyTipDialogUI {
  private goods!: ShopItemDataVO;
  /** Whether the player has bought from this dialog: news of purchases before that are of other ones. */
  private isOrdered = false;

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, () => {
      this.isOrdered = true;
      buyActivityGoods(this.goods);
    });
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SHOP_BUY_TOC, this, () => {
      if (this.isOrdered) this.close();
    });
  }

  override onOpen(goods: ShopItemDataVO): void {
    this.goods = goods;
    this.Refresh();
    showPackContents(this, contentsOf(goods.info));
  }

  /**
   * Shows the pack as it is now, or closes: a new day brings a new limit, or takes the pack away and maybe puts another
   * one in its place.
   */
  protected override Refresh(): void {
    const { instance: shops } = ActivityShopDataCenter;
    const { big_type, activity_id, info } = this.goods;
    const goods = shops.getShopVoByType(big_type, activity_id) ? shops.latest(this.goods) : this.goods;
    if (goods?.info.item_id !== info.item_id) {
      this.close();
      return;
    }
    this.goods = goods;
    const vo = GoodsVO.GetVoByTypeId(goods.info.item_id);
    const { item_num } = goods.info;
    this.titleTxt.text = vo.name;
    this.nameTxt.text = item_num > 1 ? `${vo.name}x${item_num}` : vo.name;
    this.descTxt.innerHTML = vo.item.desc ?? '';
    this.iconImg.skin = packPicture(goods) || vo.skin;
    this.limitTxt.innerHTML = termsOf(goods);
    const { btnBuy, costImg, costTxt } = this;
    btnBuy.disabled = goods.isSellOut;
    btnBuy.label = goods.isSellOut ? '已售罄' : '';
    costTxt.visible = !goods.isSellOut;
    UIUtil.setPayButtonUiByShownPrice(btnBuy, costImg, costTxt, goods.info.price_type, goods.showPrice);
    this.markButton(btnBuy, goods.isFree);
  }
}

/** A chest of choice holds all that one may choose; what is no chest at all is itself the content. */
function contentsOf({ item_id, item_num }: p_shop_item): GoodsVO[] {
  const choice = ConfigManager.cfg_select_boxCache.get(item_id);
  if (choice) return GoodsVO.parseRewards(choice);
  const gift = ConfigManager.cfg_giftCache.get(item_id);
  return gift ? GoodsVO.parseRewards(gift, 'goods') : [GoodsVO.GetVoByTypeId(item_id, item_num)];
}
