import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CommonForeverPrivilegeItem } from '../../foreverPrivilege/CommonForeverPrivilegeItem.ts';
import { PaymentDataCenter } from '../../payment/PaymentDataCenter.ts';
import { heroChipsNeeded } from '../chipsNeeded.ts';
import { ShopDataCenter } from '../ShopDataCenter.ts';
import { ShopVO } from '../ShopVO.ts';
import { ShopShowDialog } from './ShopShowDialog.ts';

const { OTHER_SHOP } = PanelEventConstants;

export interface OtherShopParam {
  floor?: number;
  /** The id of the shop to begin with. */
  shop_id?: number;
  /** The type of the item that the player has come to buy. */
  type_id?: number;
}

/** The shops on a floor of the city's shop, group by group. */
export class OtherShopDialog extends ShopShowDialog {
  private floor!: number;

  protected override initUI(): void {
    super.initUI();
    this.front.isFootUsed = false;
    this.lightButton(this.btnUnlockHero, true);
  }

  protected override addClick(): void {
    super.addClick();
    this.addOnClick(this, this.moreTxt, () => {
      const privilege = PaymentDataCenter.SHOP_FREE_RESET_TIMES + this.front.shopId;
      TipsUtil.showVipDialog(privilege, '已经是最高上限');
    });
    this.addOnClick(this, this.btnUnlockHero, () => {
      this.dispatchEvent(ModuleCommand.OPEN_LOTTERY_HERO_LOCK_DIALOG, ShopVO.HERO_SHOP);
    });
    this.addOnClick(this, this.btnSellChips, () => {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_SELL_DIALOG, ItemConst.TYPE_DEBRIS);
    });
  }

  override onOpen({ floor, shop_id, type_id }: OtherShopParam): void {
    this.floor = floor || 1;
    const groups = ShopDataCenter.instance.getOtherShopGroupByFloor(this.floor);
    const tabs = groups.map((group) => {
      const shops = ConfigManager.cfg_shopGroup.get(group)!;
      const { sys_child_id, shop_name, tab_pic } = shops[0];
      const icon = `${UrlConfig.TAB_ICON_RES_URL}${tab_pic}.png`;
      const redId = ShopDataCenter.BIG_TAB_RED_ID + group;
      return UITab.GetItemData(sys_child_id, shop_name, shops, null, icon, OTHER_SHOP, redId);
    });
    this.front.open(tabs, shop_id, type_id);
  }

  get pageParam(): OtherShopParam {
    return { floor: this.floor, shop_id: this.front.shopId };
  }

  // ---- the chosen shop ----

  protected override Refresh(): void {
    const { shop, shopId, resetBtn, shopTabBox } = this.front;
    const isHeroShop = shopId === ShopVO.HERO_SHOP;
    this.heroBox.visible = isHeroShop;
    // Where several shops stand together, their tabs take this room.
    this.moneyBox.visible = isHeroShop && shop !== null && !shopTabBox.visible;
    this.showMoney();
    this.moreTxt.visible = resetBtn.visible && !shopTabBox.visible;
    this.SetRedPoint(resetBtn, (shop?.free_reset_times ?? 0) > 0);
    this.rankBox.visible = shop !== null && shopId === ShopVO.ARENA_REWARD_SHOP;
    this.rankTxt.text = `当前最高排名：${shop?.other_params ? `${shop.other_params}名` : '未上榜'}`;
    CommonForeverPrivilegeItem.newInstance(this, ShopDataCenter.instance.getShopPrivilegeId(shopId), 2, 236, 0.8);
  }

  protected override showMoney(): void {
    super.showMoney();
    this.SetRedPoint(this.btnSellChips, this.heroBox.visible && hasChipsToSell());
  }

  protected override refreshGoods(): void {
    GameSoundManager.instance.musicIdPlay(MusicUtil.OTHER_SHOP_RESET);
    const heroes = this.front.shopId === ShopVO.HERO_SHOP ? this.redHeroesLeft : [];
    if (heroes.length === 0) {
      super.refreshGoods();
      return;
    }
    const names = ColorUtil.GetColorHtml(heroes.join('、'), ColorUtil.FONT_RED);
    const text = `有未购买红将${names}的碎片，是否继续刷新？`;
    // The question closes when other goods have come meanwhile. After a cut line the same ones are told anew.
    const about = () => this.front.shop?.item_list.map(({ info }) => info.item_id).join();
    TipsUtil.showDialog(this, text, '提 示', super.refreshGoods, { okName: '继续刷新', about });
  }

  /** The best heroes whose chips a refresh would take away. */
  private get redHeroesLeft(): string[] {
    const chips = (this.front.shop?.item_list ?? [])
      .filter(({ isSellOut }) => !isSellOut)
      .map(({ info }) => ConfigManager.cfg_itemCache.get(info.item_id))
      .filter((item) => item?.kind === ItemConst.ITEM_KIND_HERO_CHIP && item.color === ColorUtil.QUALITY_RED);
    return [...new Set(chips.map((item) => item!.name.replace('碎片', '')))];
  }

  /** The red point of the last shop for golden equipment has done its part when the player has seen this floor. */
  protected override onClose(): void {
    const { GOLD_EQUIP_FOUR_SHOP } = ShopVO;
    if (this.floor !== 2 || !ShopDataCenter.instance.getShopVoByShopID(GOLD_EQUIP_FOUR_SHOP)?.isRedPoint) return;
    ShopVO.isCheckRedPoint_GOLD_EQUIP_FOUR_SHOP = false;
    this.dispatchEvent(ModuleCommand.UPDATE_SHOP_INFO, GOLD_EQUIP_FOUR_SHOP);
  }
}

/** Whether the player has many chips that no star of their hero needs any more. */
function hasChipsToSell(): boolean {
  return GoodsManager.instance
    .GetBagEquipListByKind(ItemConst.ITEM_KIND_HERO_CHIP)
    .some(
      ({ num, item, typeId }) =>
        item.sell_price_type > 0 &&
        item.sell_price > 0 &&
        num >= MiscConst.hero_shop_ragment_help &&
        heroChipsNeeded(typeId) === 0,
    );
}
