import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import type { Message } from '#core/net/codec';
import type { p_shop_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { DataCenter } from '#modules/start/login/DataCenter';
import { ShopIds, ShopTypes } from './shopKinds.ts';
import { m_shop_buy_tos } from './shopMessages.ts';

/** The period after which goods can be bought again. */
export const ShopGoodsResetType = { NONE: 0, DAILY: 1, WEEK: 2, SEASON: 3, LIMITE: 4 } as const;

/** Goods of a shop, with what the next pieces cost. Discounts are in tenths: 7 is 70% of the price. */
export class ShopItemDataVO {
  // The keys of `params`.
  static readonly KEY_VIP_LIMIT = 1;
  static readonly KEY_OPEN_DAY = 2;
  static readonly KEY_CREATE_ROLE_DAY = 3;

  readonly shop_id: number;
  readonly shop_type: number;
  /** The stars or the rank that the player had reached when the server told of the goods. */
  readonly shop_other_param: number;
  info: p_shop_item;
  /** The activity whose shop this is; 0 for none. */
  activity_id = 0;
  big_type = 0;
  private readonly params: ReadonlyMap<number, number>;
  /** The discounts of single purchases, by their number within the period. */
  private readonly steps: ReadonlyMap<number, number>;

  constructor(shopId: number, shopType: number, otherParam: number, info: p_shop_item) {
    this.shop_id = shopId;
    this.shop_type = shopType;
    this.shop_other_param = otherParam;
    this.info = info;
    this.params = new Map(info.params.map(({ key, val }) => [key, val]));
    this.steps = new Map(info.times_discount.map(({ key, val }) => [key, val]));
  }

  /** Takes over the counts after a purchase. The server sends the discounts only with the whole shop. */
  updateShopItem(record: p_shop_item): void {
    if (record.goods_id === this.goods_id) this.info = record;
  }

  get goods_id(): number {
    return this.info.goods_id;
  }

  /** The stars, the rank or the VIP level that it takes to buy the goods; the shop decides which. */
  get other_limit(): number {
    return this.info.other_limit;
  }

  getParamByKey(key: number): number {
    return this.params.get(key) ?? 0;
  }

  get vip_limit(): number {
    return this.getParamByKey(ShopItemDataVO.KEY_VIP_LIMIT);
  }

  /** The request that buys so many pieces. */
  purchaseOf(count: number): Message {
    return new m_shop_buy_tos({ shop_id: this.shop_id, goods_id: this.goods_id, buy_num: count });
  }

  // ---- currency ----

  /** The item that the goods cost; undefined for money. */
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

  /** Whether the goods cost chips. */
  get isDebris(): boolean {
    return this.getCostItemVO()?.big_type === ItemConst.TYPE_DEBRIS;
  }

  // ---- prices ----

  /** Which purchase the shown price belongs to: the next one (1), or if the goods are sold out, the last one (0). */
  private get shownPurchase(): number {
    return this.isSellOut ? 0 : 1;
  }

  get discount(): number {
    return this.getDiscount(this.shownPurchase);
  }

  /** The discount of the n-th purchase from now in tenths. Without one of its own, it is the one for all purchases. */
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

  /**
   * The price of the next purchases together. From the first one without a discount of its own on, all cost the full
   * price.
   */
  getTotalPrice(count: number): number {
    let total = 0;
    for (let next = 1; next <= count; next++) {
      const price = this.priceOf(next);
      if (price === undefined) return this.shown(total + (count - next + 1) * this.info.price);
      total += price;
    }
    return this.shown(total);
  }

  /** How many pieces an amount of the currency pays for. */
  countFor(money: number): number {
    const price = this.shown(this.info.price);
    if (price === 0) return Number.MAX_SAFE_INTEGER;
    let count = 0;
    while (count < this.steps.size && this.getTotalPrice(count + 1) <= money) count++;
    return count + Math.floor((money - this.getTotalPrice(count)) / price);
  }

  /** The price of the n-th purchase from now; undefined if it has no discount of its own. */
  private priceOf(next: number): number | undefined {
    const step = this.steps.get(this.info.buy_num + next);
    return step === undefined ? undefined : Math.floor(this.info.price * (step / 10));
  }

  private shown(price: number): number {
    return GameValues.gold(price, this.info.price_type);
  }

  /** Whether the player can pay for the next piece. Payments in money are checked by the platform. */
  get isPayable(): boolean {
    return this.isTrueMoney() || this.costItemNum >= this.getTotalPrice(1);
  }

  // ---- limits ----

  get isSellOut(): boolean {
    const { buy_num, max_buy_num } = this.info;
    return max_buy_num !== 0 && buy_num >= max_buy_num;
  }

  /** In how many days the goods can be bought, as the server or the role is still too young; 0 if it is old enough. */
  get daysLeft(): number {
    const { KEY_OPEN_DAY, KEY_CREATE_ROLE_DAY } = ShopItemDataVO;
    const { serverOpenedDay, roleCreateDay } = DataCenter;
    const waits = [
      this.getParamByKey(KEY_OPEN_DAY) - serverOpenedDay,
      this.getParamByKey(KEY_CREATE_ROLE_DAY) - roleCreateDay,
    ];
    return waits.find((days) => days > 0) ?? 0;
  }

  /** Whether the day and the player's level allow to buy the goods. Until then, they raise no red point. */
  get isUnlocked(): boolean {
    return this.daysLeft === 0 && roleState.myLevel >= this.info.level_limit;
  }

  /** Whether the next piece costs nothing. Goods for higher VIP levels don't count, as they would raise a red point. */
  get isFree(): boolean {
    return this.showPrice === 0 && !this.isSellOut && this.isUnlocked && this.vip_limit <= roleState.vipLevel;
  }

  /**
   * Whether the button looks as if the goods can't be bought. The shop for ranks needs that, since its goods are never
   * locked.
   */
  get isBtnGray(): boolean {
    const { shop_id, shop_other_param: bestRank } = this;
    const isBeyondRank = shop_id === ShopIds.ARENA_REWARD_SHOP && (bestRank === 0 || bestRank > this.other_limit);
    return isBeyondRank || this.isSellOut;
  }

  /** The period of the limit. In most shops it is the same for all goods. */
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

  /** The text about the limit in shops of activities. */
  get buylimitDesc(): string {
    const { SHOP_TYPE_GENERAL, SHOP_TYPE_DAILY } = ShopTypes;
    if (this.shop_type === SHOP_TYPE_GENERAL) return this.limitDesc('每日限购');
    return this.shop_type === SHOP_TYPE_DAILY ? this.limitDesc('本期限购') : '';
  }

  /** "Caption: bought/most"; empty without a limit. */
  limitDesc(caption: string): string {
    const { buy_num, max_buy_num } = this.info;
    if (max_buy_num <= 0) return '';
    const color = this.isSellOut ? ColorUtil.FONT_RED : ColorUtil.FONT_GREEN;
    return `${caption}：${ColorUtil.GetColorHtml(`${buy_num}/${max_buy_num}`, color)}`;
  }

  // ---- marks ----

  /** The mark on the corner: 1 or 2; 0 for none. */
  get tipsType(): number {
    return this.info.tips_type;
  }
}

/** Whether a discount in tenths lowers the price. */
export const isDiscount = (tenths: number) => tenths > 0 && tenths < 10;
