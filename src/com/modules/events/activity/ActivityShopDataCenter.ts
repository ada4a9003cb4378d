import { ModuleCommand } from '#core/constants/ModuleCommand';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import type { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { shopHooks } from '#modules/shop/shop/shopHooks';
import { ActivityShopInfoVo, type ActivityShopVo } from './ActivityShopVo.ts';
import {
  type m_activity_shop_info_toc,
  m_activity_shop_info_tos,
  type m_activity_shop_update_toc,
} from './activityMessages.ts';

const keyOf = (bigType: number, subType: number) => `${bigType}_${subType}`;

/** The shops of all activities. Each activity shows its own. */
export class ActivityShopDataCenter {
  static readonly news = [ModuleCommand.UPDATE_ACTIVITY_SHOP_INFO];

  static get instance(): ActivityShopDataCenter {
    return perRole(ActivityShopDataCenter);
  }

  private readonly activities = new Map<string, ActivityShopInfoVo>();

  /** Returns whether anything has been bought since the last time: the line may have lost the answer to a purchase. */
  setData(info: m_activity_shop_info_toc): boolean {
    const before = this.getShopVoByType(info.big_type, info.type);
    const now = new ActivityShopInfoVo(info);
    this.activities.set(keyOf(info.big_type, info.type), now);
    return before !== undefined && before.sales !== now.sales;
  }

  /** Stores what a purchase has changed. */
  updateData({ big_type, type, shop_id, shop_item }: m_activity_shop_update_toc): void {
    for (const goods of this.getShopItemDataVoList(big_type, type, shop_id)) goods.updateShopItem(shop_item);
  }

  getShopVoByType(bigType: number, subType: number): ActivityShopInfoVo | undefined {
    return this.activities.get(keyOf(bigType, subType));
  }

  getShopVoById(bigType: number, subType: number, shopId: number): ActivityShopVo | undefined {
    return this.getShopVoByType(bigType, subType)?.getShopVoById(shopId);
  }

  getShopItemDataVoList(bigType: number, subType: number, shopId: number): readonly ShopItemDataVO[] {
    return this.getShopVoById(bigType, subType, shopId)?.item_list ?? [];
  }

  /** The present state of goods that a screen has kept. */
  latest({ big_type, activity_id, shop_id, goods_id }: ShopItemDataVO): ShopItemDataVO | undefined {
    return this.getShopItemDataVoList(big_type, activity_id, shop_id).find((goods) => goods.goods_id === goods_id);
  }

  /** How many goods of a shop are free, for red points. */
  getShopCanFreeFetchNum(bigType: number, subType: number, shopId: number): number {
    return this.getShopVoById(bigType, subType, shopId)?.freeGoods.length ?? 0;
  }

  /** When the shops of an activity close, in server seconds. */
  getEndTime(bigType: number, subType: number): number {
    return this.getShopVoByType(bigType, subType)?.info.end_time.end_time ?? 0;
  }

  // ---- requests ----

  readonly activity_shop_info_tos = request(m_activity_shop_info_tos, 'big_type', 'type');
}

shopHooks.latestOfActivity = (goods) => ActivityShopDataCenter.instance.latest(goods);
