/*
 * Checks how goods count their prices when the first purchases have discounts of their own: the
 * total for several pieces, the number that some money buys, and what is shown once they are sold
 * out.
 */
import { afterEach, expect, test } from 'vitest';
import { ItemConst } from '#core/constants/ItemConst';
import { GameValues } from '#core/GameValues';
import { p_kv, p_shop_item } from '#core/net/sharedRecords';
import { ShopDataCenter } from './ShopDataCenter.ts';
import { ShopItemDataVO } from './ShopItemDataVO.ts';

afterEach(() => {
  // The ratio is shared by all tests, so the one that changes it must not leave it at 10.
  GameValues.goldRatio = 1;
});

/** Goods whose first purchases have discounts of their own, in tenths. A 0 stands for a purchase without one. */
function goodsFor(price: number, steps: readonly number[], values: Partial<p_shop_item> = {}): ShopItemDataVO {
  // Keys count purchases from 1, and a 0 leaves its key out: 5, 6, 0, 5 gives the keys 1, 2 and 4.
  const times_discount = steps.flatMap((val, index) => (val ? new p_kv({ key: index + 1, val }) : []));
  const info = new p_shop_item({ price, times_discount, price_type: ItemConst.COST_SILVER, ...values });
  return new ShopItemDataVO(1, ShopDataCenter.SHOP_TYPE_GENERAL, 0, info);
}

test.each<[string, ShopItemDataVO, pieces: number, price: number]>([
  ['the label of a discount changes no price', goodsFor(100, [], { discount: 7 }), 2, 200],
  ['each piece has its own step', goodsFor(100, [5, 6, 8]), 3, 190],
  ['steps behind a gap count no more', goodsFor(100, [5, 6, 0, 5]), 4, 310],
  ['steps belong to the purchases of the period', goodsFor(100, [5, 6, 8], { buy_num: 2 }), 2, 180],
  ['parts of a coin are given away', goodsFor(90, [7]), 1, 62],
  ['nothing costs nothing', goodsFor(100, [5]), 0, 0],
])('%s', (_, goods, pieces, price) => {
  expect(goods.getTotalPrice(pieces)).toBe(price);
});

test('gold is counted as the server shows it', () => {
  GameValues.goldRatio = 10;
  const goods = goodsFor(100, [5, 8], { price_type: ItemConst.COST_GOLD });
  // At a ratio of 10 the price is 1000: the pieces cost 500, 800 and then 1000, so the third needs
  // 2300 in all.
  expect([goods.showPrice, goods.getTotalPrice(2), goods.countFor(2299), goods.countFor(2300)]).toEqual([
    500, 1300, 2, 3,
  ]);
});

test('what is sold out keeps the price and the discount that were paid', () => {
  const goods = goodsFor(100, [5, 3], { buy_num: 1, max_buy_num: 2, discount: 8 });
  const shown = () => [goods.showPrice, goods.discount];
  // One is bought already, so the second step counts: 3 tenths of 100, not the label's 8.
  expect(shown()).toEqual([30, 3]);
  goods.updateShopItem(new p_shop_item({ ...goods.info, buy_num: 2 }));
  expect(shown()).toEqual([30, 3]);
});

test('so many pieces can be paid for', () => {
  const goods = goodsFor(100, [5, 6, 8]);
  // The sums are 50, 110, 190, then 100 more for each piece: six cost 490, and a seventh would
  // need 590.
  expect([49, 50, 189, 190, 500].map((money) => goods.countFor(money))).toEqual([0, 1, 2, 3, 6]);
});
