import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { Handler } from '#engine/core/Handler';
import type { StageEvent } from '#engine/core/StageEvent';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { DirectPayItemUI } from '#res/base/DirectPayItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { ShopDataCenter } from './ShopDataCenter.ts';
import type { m_quick_shop_info_toc, p_quick_shop } from './shopMessages.ts';

/** Who sells a missing item: the quick shop, whose offers are asked for, or the caller, who gives a button. */
export const CallType = { QuickShop: 1, Button: 2 } as const;

/** What the line for a missing item shows. */
export class GoodsPathButtonItemVo {
  callType: number = CallType.QuickShop;
  itemTypeId = 0;
  itemNum = 1;
  btnName = '';
  /** A text that takes the place of the button. */
  desc = '';
  clickCallback: Handler | null = null;

  constructor(values: Partial<GoodsPathButtonItemVo>) {
    Object.assign(this, values);
  }
}

/** Items of which one counts for ten in the quick shop. */
const tens: readonly number[] = [GameConst.ITEM_TYPE_DU_KANG_10, GameConst.ITEM_TYPE_DU_KANG_100];

/** A line that sells an item which the player lacks, or leads to it. */
export class GoodsPathButtonItem extends DirectPayItemUI {
  private item!: GoodsItem;
  private vo!: GoodsPathButtonItemVo | null;

  protected override initData(): void {
    this.vo = null;
    this.item = this.boxItem.addChild(GoodsItem.create());
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnBuy, this.onGet);
    this.addOnClick(this, this.boxItem, this.onGet);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_QUICK_SHOP, this, this.onOffers);
  }

  UpdateItem({ data }: UIListItemData<GoodsPathButtonItemVo | null>): void {
    if (data) this.setVo(data);
  }

  setVo(vo: GoodsPathButtonItemVo): void {
    const isQuickShop = vo.callType === CallType.QuickShop;
    // The quick shop has been asked about this item already.
    if (isQuickShop && vo.itemTypeId === this.vo?.itemTypeId) return;
    this.visible = !isQuickShop && GlobalConfig.showRecharge;
    if (!GlobalConfig.showRecharge) return;
    this.vo = vo;
    if (isQuickShop) ShopDataCenter.instance.m_quick_shop_info_tos(vo.itemTypeId);
    else this.showButton(vo);
    this.showDescription(vo);
  }

  private showButton({ itemTypeId, itemNum, btnName }: GoodsPathButtonItemVo): void {
    this.item.SetItemData(itemTypeId, itemNum);
    this.btnBuy.label = btnName;
    this.imgCost.visible = false;
    this.labCost.text = '';
  }

  /** Shows the first offer for money that isn't sold out. */
  private onOffers({ item_id, shop_items }: m_quick_shop_info_toc): void {
    if (this.vo?.callType !== CallType.QuickShop || item_id !== this.vo.itemTypeId) return;
    const offer = shop_items.find(
      ({ cost_type, buy_num, max_num }) => cost_type === ItemConst.COST_RMB && buy_num < max_num,
    );
    this.visible = offer !== undefined;
    if (offer) this.showOffer(offer);
    this.showDescription(this.vo);
  }

  private showOffer({ gift_item_id, gain_num, cost_type, cost_val }: p_quick_shop): void {
    this.item.SetItemData(gift_item_id, tens.includes(gift_item_id) ? gain_num / 10 : gain_num);
    UIUtil.setPayButtonUiByPriceType(this.btnBuy, this.imgCost, this.labCost, cost_type, cost_val);
  }

  /** Shows the text, if there is one, instead of the button. A tap on the item still does what the button would do. */
  private showDescription({ desc }: GoodsPathButtonItemVo): void {
    this.lbDesc.text = desc;
    this.imgDesc.visible = desc !== '';
    this.btnBuy.visible = desc === '';
    this.item.clickEnable = desc === '';
  }

  private onGet(event: StageEvent): void {
    event.stopPropagation();
    const { clickCallback, itemTypeId = 0 } = this.vo ?? {};
    if (clickCallback) clickCallback.run();
    else if (itemTypeId > 0) TipsUtil.ShowPathGoodsVoToTips(GoodsVO.GetVoByTypeId(itemTypeId));
  }
}
