import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import type { Message } from '#core/net/codec';
import type { p_shop_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ShopIds, ShopTypes } from './shopKinds.ts';
import { m_shop_buy_tos } from './shopMessages.ts';

/** How long a limit of purchases lasts. */
export const ShopGoodsResetType = { NONE: 0, DAILY: 1, WEEK: 2, SEASON: 3, LIMITE: 4 } as const;

/** Goods of a shop, with what the next pieces cost. Discounts are in tenths: 7 is 70% of the price. */
export class ShopItemDataVO {
  // Keys of further values.
  static readonly KEY_VIP_LIMIT = 1;
  static readonly KEY_OPEN_DAY = 2;
  static readonly KEY_CREATE_ROLE_DAY = 3;

  readonly shop_id: number;
  readonly shop_type: number;
  /** What the player has reached for this shop, as the server told it with the goods. */
  readonly shop_other_param: number;
  info: p_shop_item;
  /** The activity whose shop this is; 0 for none. */
  activity_id = 0;
  big_type = 0;
  private readonly params: ReadonlyMap<number, number>;
  /** Discounts of single purchases, by their number among those of the period. */
  private readonly steps: ReadonlyMap<number, number>;

  constructor(shopId: number, shopType: number, otherParam: number, info: p_shop_item) {
    this.shop_id = shopId;
    this.shop_type = shopType;
    this.shop_other_param = otherParam;
    this.info = info;
    this.params = new Map(info.params.map(({ key, val }) => [key, val]));
    this.steps = new Map(info.times_discount.map(({ key, val }) => [key, val]));
  }

  /** Somebody has bought: the counts change, the steps of the discount stay. */
  updateShopItem(record: p_shop_item): void {
    if (record.goods_id === this.goods_id) this.info = record;
  }

  get goods_id(): number {
    return this.info.goods_id;
  }

  /** What it takes to buy: stars, a rank or a VIP level, as the shop has it. */
  get other_limit(): number {
    return this.info.other_limit;
  }

  getParamByKey(key: number): number {
    return this.params.get(key) ?? 0;
  }

  get vip_limit(): number {
    return this.getParamByKey(ShopItemDataVO.KEY_VIP_LIMIT);
  }

  /** Asks the server for so many pieces. */
  purchaseOf(count: number): Message {
    return new m_shop_buy_tos({ shop_id: this.shop_id, goods_id: this.goods_id, buy_num: count });
  }

  // ---- currency ----

  /** None for real money. */
  getCostItemVO(): ConfigManager.cfg_item | undefined {
    return ConfigManager.cfg_itemCache.get(this.info.price_type);
  }

  isTrueMoney(): boolean {
    return this.info.price_type === ItemConst.COST_RMB;
  }

  get costIcon(): string {
    return UrlConfig.getGoodsIcon(this.getCostItemVO());
  }

  get costItemId(): number {
    return this.getCostItemVO()?.type_id ?? 0;
  }

  /** How much of the currency the player has. */
  get costItemNum(): number {
    return GoodsManager.instance.GetGoodsNumByItem(this.getCostItemVO());
  }

  /** Paid with chips. */
  get isDebris(): boolean {
    return this.getCostItemVO()?.big_type === ItemConst.TYPE_DEBRIS;
  }

  // ---- prices ----

  /** The purchase whose price stands at the goods: the next one, or what was paid last when nothing is left. */
  private get shownPurchase(): number {
    return this.isSellOut ? 0 : 1;
  }

  get discount(): number {
    return this.getDiscount(this.shownPurchase);
  }

  /** Of the n-th purchase from now: its own, or else the one that always stands on the label. */
  getDiscount(next: number): number {
    return this.steps.get(this.info.buy_num + next) ?? this.info.discount;
  }

  get isDiscount(): boolean {
    return isDiscount(this.discount);
  }

  get showPrice(): number {
    return this.getShowPrice(this.shownPurchase);
  }

  /** The price of the n-th purchase from now. */
  getShowPrice(next: number): number {
    return this.shown(this.priceOf(next) ?? this.info.price);
  }

  /** The price of the next purchases together. Behind a gap between the steps, everything costs the full price. */
  getTotalPrice(count: number): number {
    let total = 0;
    for (let next = 1; next <= count; next++) {
      const price = this.priceOf(next);
      if (price === undefined) return this.shown(total + (count - next + 1) * this.info.price);
      total += price;
    }
    return this.shown(total);
  }

  /** How many pieces so much of the currency pays for. */
  countFor(money: number): number {
    const price = this.shown(this.info.price);
    if (price === 0) return Number.MAX_SAFE_INTEGER;
    let count = 0;
    while (count < this.steps.size && this.getTotalPrice(count + 1) <= money) count++;
    return count + Math.floor((money - this.getTotalPrice(count)) / price);
  }

  /** Undefined where the purchase has no step of its own. */
  private priceOf(next: number): number | undefined {
    const step = this.steps.get(this.info.buy_num + next);
    return step === undefined ? undefined : Math.floor(this.info.price * (step / 10));
  }

  private shown(price: number): number {
    return GameValues.gold(price, this.info.price_type);
  }

  /** The player has enough for the next one. How much money he has is his own business. */
  get isPayable(): boolean {
    return this.isTrueMoney() || this.costItemNum >= this.getTotalPrice(1);
  }

  // ---- limits ----

  get isSellOut(): boolean {
    const { buy_num, max_buy_num } = this.info;
    return max_buy_num !== 0 && buy_num >= max_buy_num;
  }

  /** The player can have the next one for nothing. What is free for higher VIP levels alone must not call him. */
  get isFree(): boolean {
    return this.showPrice === 0 && !this.isSellOut && this.vip_limit <= roleState.vipLevel;
  }

  /** The button says that the player can't have it (any more): also in the shop for ranks, whose goods are never locked. */
  get isBtnGray(): boolean {
    const { shop_id, shop_other_param: bestRank } = this;
    const isBeyondRank = shop_id === ShopIds.ARENA_REWARD_SHOP && (bestRank === 0 || bestRank > this.other_limit);
    return isBeyondRank || this.isSellOut;
  }

  /** How long the limit lasts. Most shops have one period for everything. */
  get reset_type(): number {
    const shops = ShopTypes;
    switch (this.shop_type) {
      case shops.SHOP_TYPE_DAILY:
        return ShopGoodsResetType.DAILY;
      case shops.SHOP_TYPE_WEEK:
        return ShopGoodsResetType.WEEK;
      case shops.SHOP_TYPE_RESET:
      case shops.SHOP_TYPE_REFRESH:
      case shops.SHOP_TYPE_REFRESH2:
        return ShopGoodsResetType.LIMITE;
      case shops.SHOP_TYPE_MULTI:
        return this.info.reset_type;
      default:
        return ShopGoodsResetType.NONE;
    }
  }

  /** The limit as shops of activities tell it. */
  get buylimitDesc(): string {
    const { SHOP_TYPE_GENERAL, SHOP_TYPE_DAILY } = ShopTypes;
    if (this.shop_type === SHOP_TYPE_GENERAL) return this.limitDesc('每日限购');
    return this.shop_type === SHOP_TYPE_DAILY ? this.limitDesc('本期限购') : '';
  }

  /** Empty without a limit. */
  limitDesc(caption: string): string {
    const { buy_num, max_buy_num } = this.info;
    if (max_buy_num <= 0) return '';
    const color = this.isSellOut ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
    return `${caption}：${ColorUtil.GetColorHtml(`${buy_num}/${max_buy_num}`, color)}`;
  }

  // ---- marks ----

  /** What the mark on the corner says: 1 or 2. */
  get tipsType(): number {
    return this.info.tips_type;
  }
}

/** A price that is lower than usual. */
export const isDiscount = (tenths: number) => tenths > 0 && tenths < 10;
