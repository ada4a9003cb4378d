import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import type { p_shop_item } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { UrlConfig } from '#core/UrlConfig';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ShopItemDataVO } from './ShopItemDataVO.ts';
import { ShopIds } from './shopKinds.ts';
import type { m_shop_info_toc } from './shopMessages.ts';

const { COST_GOLD, COST_SILVER } = ItemConst;
/** The currencies that the main screen shows where a shop has none of its own. */
export const dailyCurrencies = [COST_SILVER, COST_GOLD] as const;

class Visits {
  hasSeenGoldEquip = false;
}

/** A shop that sells for the game's own currencies, as the server last described it. */
export class ShopVO extends ShopIds {
  /**
   * Whether the last shop for golden equipment may have a red point: until the player has seen it once after the login.
   */
  static get isCheckRedPoint_GOLD_EQUIP_FOUR_SHOP(): boolean {
    return !perRole(Visits).hasSeenGoldEquip;
  }

  static set isCheckRedPoint_GOLD_EQUIP_FOUR_SHOP(isDue: boolean) {
    perRole(Visits).hasSeenGoldEquip = !isDue;
  }

  shop_id = 0;
  shop_type = 0;
  /** The item that a refresh costs; 0 for a shop that players can't refresh. */
  reset_cost_type = 0;
  /** The price of the next refresh; 0 if there is none. */
  reset_price = 0;
  /** The number of free refreshes, and when the next one comes. */
  free_reset_times = 0;
  max_free_reset_times = 0;
  next_free_time = 0;
  /** How many refreshes the player has paid for. */
  cur_reset_times = 0;
  max_reset_times = 0;
  /** The stars or the rank that the player has reached, on which the goods depend; 0 for nothing. */
  other_params = 0;
  /** 0 for an open shop, else the days until it opens; below 0 if it waits for its activity. */
  next_open_days = 0;
  /** Free refreshes that bring better goods. */
  luxury_times = 0;
  max_luxury_times = 0;
  item_list: ShopItemDataVO[] = [];

  // ---- what the server says ----

  setInfo({ type, item_list, ...info }: m_shop_info_toc): void {
    Object.assign(this, info);
    this.reset_cost_type = type;
    const { shop_id, shop_type, other_params } = this;
    this.item_list = item_list.map((goods) => new ShopItemDataVO(shop_id, shop_type, other_params, goods));
    this.sort();
  }

  updateGoodsItem(record: p_shop_item): void {
    for (const goods of this.item_list) goods.updateShopItem(record);
    this.sort();
  }

  private sort(): void {
    const { baseSort, GROUP_GOLD_EQUIP_SHOP, GROUP_RANDOM_BOSS_SHOP } = ShopVO;
    if (this.shop_id === ShopVO.ARENA_REWARD_SHOP) {
      this.item_list.sort((a, b) => Number(a.isSellOut) - Number(b.isSellOut) || b.other_limit - a.other_limit);
    } else if (this.shop_group === GROUP_GOLD_EQUIP_SHOP || this.shop_group === GROUP_RANDOM_BOSS_SHOP) {
      this.item_list.sort((a, b) => this.reachOf(b) - this.reachOf(a) || baseSort(a, b));
    } else {
      this.item_list.sort(baseSort);
    }
  }

  /** The order of the goods: first those that can be bought, then locked ones, at last sold out ones. */
  private reachOf(goods: ShopItemDataVO): number {
    if (goods.isSellOut) return 0;
    return this.other_params >= goods.other_limit ? 2 : 1;
  }

  static baseSort({ info: a }: ShopItemDataVO, { info: b }: ShopItemDataVO): number {
    return a.sort_id - b.sort_id || a.goods_id - b.goods_id;
  }

  /** Whether the shop is open. Only the shop for tallies closes: between its activities. */
  get isOpen(): boolean {
    return this.shop_id !== ShopVO.HUFU_SHOP || (this.next_open_days === 0 && this.item_list.length > 0);
  }

  // ---- its row ----

  get cfg_shop(): ConfigManager.cfg_shop | undefined {
    return ConfigManager.cfg_shopCache.get(this.shop_id);
  }

  get shop_group(): number {
    return this.cfg_shop?.group ?? 0;
  }

  getCostItemVO(): ConfigManager.cfg_item | undefined {
    return ConfigManager.cfg_itemCache.get(this.cfg_shop?.use_currency ?? 0);
  }

  get costIcon(): string {
    return UrlConfig.getGoodsIcon(this.getCostItemVO());
  }

  get costTypeId(): number {
    return this.getCostItemVO()?.type_id ?? 0;
  }

  /** A second currency that some of the goods cost. */
  get costTypeId2(): number {
    return this.cfg_shop?.use_currency_2 ?? 0;
  }

  /** The two currencies whose amounts the main screen shows above the shop. */
  get currencies(): readonly [number, number] {
    const { costTypeId: first, costTypeId2: second } = this;
    if (first === 0 || (first === COST_GOLD && second === 0)) return dailyCurrencies;
    return [first, second || COST_GOLD];
  }

  get resetCostIcon(): string {
    return UrlConfig.getGoodsIconByTypeId(this.reset_cost_type);
  }

  // ---- red point ----

  /** Whether the shop has a free refresh, or goods that the player can pay for. */
  get isRedPoint(): boolean {
    if (this.shop_id === ShopVO.HERO_SHOP) return this.free_reset_times > 0;
    if (this.shop_id !== ShopVO.GOLD_EQUIP_FOUR_SHOP || !ShopVO.isCheckRedPoint_GOLD_EQUIP_FOUR_SHOP) return false;
    const money = GoodsManager.instance.GetGoodsNumByItem(this.getCostItemVO());
    const isWithinReach = (goods: ShopItemDataVO) =>
      !goods.isSellOut && goods.isUnlocked && this.other_params >= goods.other_limit;
    return this.item_list.some((goods) => isWithinReach(goods) && goods.getTotalPrice(1) <= money);
  }
}
