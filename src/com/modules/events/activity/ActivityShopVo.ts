import type { Message } from '#core/net/codec';
import { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { m_activity_shop_buy_tos, type m_activity_shop_info_toc, type p_activity_shop } from './activityMessages.ts';

/** Goods of an activity, which are bought by a message of their own. */
class ActivityGoods extends ShopItemDataVO {
  override purchaseOf(num: number): Message {
    const { big_type, activity_id: type, shop_id, goods_id } = this;
    return new m_activity_shop_buy_tos({ big_type, type, shop_id, id: goods_id, num });
  }
}

/** One of the shops that an activity has. */
export class ActivityShopVo {
  readonly shop_id: number;
  readonly item_list: readonly ShopItemDataVO[];

  constructor({ shop_id, shop_type, shop_item_list }: p_activity_shop, bigType: number, subType: number) {
    this.shop_id = shop_id;
    this.item_list = shop_item_list.map((record) => {
      const goods = new ActivityGoods(shop_id, shop_type, 0, record);
      return Object.assign(goods, { activity_id: subType, big_type: bigType });
    });
  }

  /** Goods that cost nothing at the moment. */
  get freeGoods(): readonly ShopItemDataVO[] {
    return this.item_list.filter(({ isFree }) => isFree);
  }
}

/** What an activity sells, and what else came with it. */
export class ActivityShopInfoVo {
  readonly info: m_activity_shop_info_toc;
  readonly shops: readonly ActivityShopVo[];

  constructor(info: m_activity_shop_info_toc) {
    this.info = info;
    this.shops = info.shop_list.map((shop) => new ActivityShopVo(shop, info.big_type, info.type));
  }

  /** How many of each goods were bought, as a text by which two states can be compared. */
  get sales(): string {
    return this.shops.flatMap(({ item_list }) => item_list.map(({ info }) => info.buy_num)).join();
  }

  getShopVoById(shopId: number): ActivityShopVo | undefined {
    return this.shops.find(({ shop_id }) => shop_id === shopId);
  }
}
