import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_activity_time, p_item, p_shop_item } from '#core/net/sharedRecords';
import {
  m_activity_fetch_tos,
  m_activity_shop_buy_tos,
  m_activity_shop_info_toc,
  m_activity_shop_info_tos,
  m_activity_shop_update_toc,
  p_activity_shop,
} from '#modules/events/activity/activityMessages';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { ShopItemDataVO } from '#modules/shop/shop/ShopItemDataVO';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { deliver, type Price, pay, reward, shortage } from '../costs.ts';
import { itemOf } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { now } from '../time.ts';
import { endOf } from './timeActivity.ts';

/** A thing that an activity sells. For how long its limit holds follows from the shop's type. */
export type ActivityGoods = Partial<p_shop_item> &
  Pick<p_shop_item, 'item_id' | 'price' | 'price_type'> & {
    /** How many a returning player has bought before he came. */
    readonly bought?: number;
  };

interface ActivityShop {
  readonly bigType: number;
  readonly subType: number;
  readonly shopId: number;
  /** One of the client's `ShopDataCenter.SHOP_TYPE_…`. */
  readonly shopType: number;
  readonly goods: readonly ActivityGoods[];
  /** The theme of the present days, and the rewards that it announces; only for activities that have themes. */
  readonly theme?: number;
  readonly showRewards?: readonly Price[];
  /** The score that opens the shop. */
  readonly need?: number;
  /**
   * The set of rewards that belongs to the present days, and the player's score; only for activities that have such.
   */
  readonly rewardSet?: number;
  score?(player: Player): number;
  endTime(player: Player): p_activity_time;
}

/** The opening times of a shop that is there as long as its activity. */
export const openFor = (days: number) => (player: Player) => {
  const end_time = endOf(player, { days });
  return new p_activity_time({ act_status: 2, end_time, close_time: end_time });
};

/** The shops of all activities. Each feature adds its own. */
export const activityShops: ActivityShop[] = [];

/** What a request to an activity does, by the activity's big type. */
export const activityRequests = new Map<number, (player: Player, request: m_activity_fetch_tos) => Answers>();

/** What the shops have for a player. Returning players have taken what is free. */
const stockFor = (player: Player, isFirst = true) =>
  new Map(
    activityShops.map((shop) => [
      shop,
      shop.goods.map(({ bought = 0, ...goods }, index) => {
        const wanted = goods.price === 0 ? goods.max_buy_num : bought;
        const buy_num = isFirst && hasPlayedToday(player) ? wanted : 0;
        return new p_shop_item({ goods_id: index + 1, item_num: 1, discount: 10, buy_num, ...goods });
      }),
    ]),
  );
const stockOfDay = perDay(stockFor);
const lastingStock = perPlayer((player) => stockFor(player));

/** The stock of a shop. General shops are filled anew each day, and the others never. */
function stockOf(player: Player, shop: ActivityShop): p_shop_item[] {
  const stock = shop.shopType === ShopDataCenter.SHOP_TYPE_GENERAL ? stockOfDay : lastingStock;
  return stock(player).get(shop)!;
}

const shopsOf = (bigType: number, subType: number) =>
  activityShops.filter((shop) => shop.bigType === bigType && shop.subType === subType);

export function activityShopInfo(player: Player, big_type: number, type: number): Message[] {
  const shops = shopsOf(big_type, type);
  const [first] = shops;
  if (!first) return [];
  const shop_list = shops.map((shop) => {
    const { shopId: shop_id, shopType: shop_type } = shop;
    return new p_activity_shop({ shop_id, shop_type, shop_item_list: stockOf(player, shop) });
  });
  const { rewardSet: rewards_id = 0, theme: theme_type = 0, showRewards = [], score } = first;
  return [
    new m_activity_shop_info_toc({
      big_type,
      type,
      rewards_id,
      theme_type,
      score: score?.(player) ?? 0,
      shop_list,
      show_rewards: showRewards.map(([type_id, num]) => new p_item({ type_id, num })),
      end_time: first.endTime(player),
    }),
  ];
}

/** The price of the next `count` pieces, some of which may be cheaper. */
export function priceOfNext({ price, buy_num, times_discount }: p_shop_item, count: number): number {
  const cheaper = times_discount.filter(({ key }) => key > buy_num && key <= buy_num + count);
  return cheaper.reduce((sum, { val }) => sum + Math.floor((price * val) / 10), price * (count - cheaper.length));
}

export function buyActivityGoods(
  player: Player,
  { big_type, type, shop_id, id, num }: m_activity_shop_buy_tos,
): Answers {
  const shop = shopsOf(big_type, type).find(({ shopId }) => shopId === shop_id);
  const goods = shop && stockOf(player, shop).find(({ goods_id }) => goods_id === id);
  if (!shop || !goods || num < 1) return refusal('商品不存在');
  if (shop.endTime(player).close_time <= now()) return refusal('活动已结束');
  if (shop.need && (shop.score?.(player) ?? 0) < shop.need) return refusal('尚未达到购买条件');
  if (goods.max_buy_num > 0 && goods.buy_num + num > goods.max_buy_num) return refusal('已经达到购买上限');
  const sell = (give: typeof reward) => {
    goods.buy_num += num;
    const update = new m_activity_shop_update_toc({ big_type, type, shop_id, shop_item: new p_shop_item(goods) });
    return [update, ...give(player, [[goods.item_id, goods.item_num * num]])];
  };
  const price = priceOfNext(goods, num);
  if (goods.price_type === ItemConst.COST_RMB)
    return purchase(player, price, itemOf(goods.item_id)?.name ?? '礼包', () => sell(reward));
  const paid = pay(player, price > 0 ? [[goods.price_type, price]] : []);
  return paid ? [...paid, ...sell(deliver)] : shortage(player, [[goods.price_type, price]]);
}

/** The shops of activities, and the other requests to these. */
export const activityShop = feature()
  .answer(m_activity_shop_info_tos, ({ big_type, type }, player) => activityShopInfo(player, big_type, type))
  .answer(m_activity_shop_buy_tos, (request, player) => buyActivityGoods(player, request))
  .opensWith(ModuleCommand.OPEN_ACTIVITY_SHOP_BUY_DIALOG, (player) => {
    const isPack = ({ price_type }: { price_type: number }) => price_type === ItemConst.COST_RMB;
    const shop = activityShops.find(({ goods }) => goods.some(isPack))!;
    return new ShopItemDataVO(shop.shopId, shop.shopType, 0, stockOf(player, shop).find(isPack)!);
  })
  .answer(m_activity_fetch_tos, (request, player) => activityRequests.get(request.big_type)?.(player, request));
