import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_item, p_kv } from '#core/net/sharedRecords';
import { FailedShopDataCenter } from '#modules/shop/failedShop/FailedShopDataCenter';
import {
  m_failed_shop_buy_toc,
  m_failed_shop_buy_tos,
  m_failed_shop_info_toc,
  m_failed_shop_info_tos,
  m_failed_shop_open_toc,
  m_failed_shop_update_toc,
  p_failed_shop_item,
} from '#modules/shop/failedShop/failedShopMessages';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { deliver, type Price, pay, shortage } from '../costs.ts';
import { starSand } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { now } from '../time.ts';

const { COST_GOLD, COST_SILVER } = ItemConst;

/**
 * What the pedlar sells: the goods, their full price, which is no more than shops ask, and how many percent of that he
 * takes.
 */
const goods: readonly [gain: Price, price: Price, percent: number][] = [
  [[ItemConst.ITEM_HERO_EXP_CARD, 50], [COST_GOLD, 90], 50],
  [[ItemConst.ITEM_HERO_STAGE_BIG, 5], [COST_GOLD, 150], 40],
  [[ItemConst.COST_JIAN_LIAN_SHI_1, 100], [COST_SILVER, 120_000], 80],
  [[starSand, 10], [COST_GOLD, 300], 100],
  [[ItemConst.EQUIP_WAKEFUL, 5], [COST_GOLD, 800], 70],
];

const newPedlar = () => ({
  goesAt: now() + 3600,
  goods: goods.map(
    ([[type_id, num], [price_type, price], discount], index) =>
      new p_failed_shop_item({
        item_id: index + 1,
        price_type,
        show_price: price,
        price: (price * discount) / 100,
        discount,
        max_num: 2,
        gains: new p_item({ type_id, num }),
      }),
  ),
});
const pedlarOf = perPlayer((): ReturnType<typeof newPedlar> => ({ goesAt: 0, goods: [] }));
const defeatOf = perPlayer(() => ({ isFresh: false }));
const isHere = (player: Player) => pedlarOf(player).goesAt > now();

/** The pedlar who is there, or a new one if the last has gone. */
const meet = (player: Player) => (isHere(player) ? pedlarOf(player) : Object.assign(pedlarOf(player), newPedlar()));

const stay = (player: Player) => new p_kv({ key: FailedShopDataCenter.TYPE_SHOP_TOWER, val: pedlarOf(player).goesAt });

/**
 * Lets the pedlar come after a defeat in the tower, unless he is still there. He comes with the next victory, as nobody
 * wants to be sold something who has just lost.
 */
export function attractPedlar(player: Player, isWon: boolean): Message[] {
  const defeat = defeatOf(player);
  const isComing = isWon && defeat.isFresh && !isHere(player);
  defeat.isFresh = !isWon;
  if (!isComing) return [];
  meet(player);
  return [new m_failed_shop_update_toc({ open_list: stay(player) })];
}

function buy(player: Player, { shop_id, item_id }: m_failed_shop_buy_tos): Answers {
  const { goesAt, goods: offered } = pedlarOf(player);
  if (goesAt <= now()) return refusal('商人已经离开');
  const item = offered.find((one) => one.item_id === item_id);
  if (!item) return refusal('商品已下架');
  if (item.buy_num >= item.max_num) return refusal('已经达到购买上限');
  const price: Price[] = [[item.price_type, item.price]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  item.buy_num++;
  const { type_id, num } = item.gains;
  return [...paid, ...deliver(player, [[type_id, num]]), new m_failed_shop_buy_toc({ shop_id, item })];
}

/** The pedlar who comes by after a defeat. */
export const failedShop = feature()
  .answer(m_failed_shop_info_tos, ({ shop_id }, player) => {
    const { goesAt, goods: item_list } = meet(player);
    return new m_failed_shop_info_toc({ shop_id, end_time: goesAt, item_list });
  })
  .answer(m_failed_shop_buy_tos, (request, player) => buy(player, request))
  .enter((player) => (isHere(player) ? new m_failed_shop_open_toc({ open_list: [stay(player)] }) : undefined))
  .opensWith(ModuleCommand.OPEN_FAILED_SHOP_DIALOG, () => FailedShopDataCenter.TYPE_SHOP_TOWER)
  .opensWith(ModuleCommand.OPEN_FAILED_SHOP_TIPS, () => FailedShopDataCenter.TYPE_SHOP_TOWER);
