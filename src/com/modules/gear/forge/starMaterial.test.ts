/*
 * Checks how material for stars is picked, cut to the need and offered. Each test runs on small
 * tables with three kinds of items, a plain piece, a better one and a stone worth 100, and puts
 * its own stacks into the bag. The functions look up the bag themselves, so a test changes their
 * result by setting the goods list again.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { p_goods } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { startStage } from '#test/testStage';
import { ForgeDataCenter } from './ForgeDataCenter.ts';
import { cutToNeed, gainOf, mostStacks, offeredFor, pickMaterial } from './starMaterial.ts';

const { ITEM_KIND_WEAPON, TYPE_EQUIP, TYPE_ITEM, COST_EQUIP_STAR } = ItemConst;
const plain = 1;
const better = 2;
const sand = 3;

beforeEach(() => {
  startStage();
  fillTable(ConfigManager.cfg_item, [
    { type_id: plain, kind: ITEM_KIND_WEAPON, big_type: TYPE_EQUIP, color: 1 },
    { type_id: better, kind: ITEM_KIND_WEAPON, big_type: TYPE_EQUIP, color: 2 },
    { type_id: sand, kind: COST_EQUIP_STAR, big_type: TYPE_ITEM, color: 1, prop_value: 100 },
  ]);
  ForgeDataCenter.instance.filter_list = [];
  // A plain piece is worth 20.
  fillTable(ConfigManager.cfg_equip_star_exp, [{ color: 1, big_type: TYPE_EQUIP, exp: 20 }]);
  // The filter covers equipment of colour 1, so the plain pieces may be picked without being
  // chosen by hand.
  fillTable(ConfigManager.cfg_equip_star_ext, [
    { filter_type: 1, filter_color: 1, item_type: TYPE_EQUIP, is_select: 1 },
  ]);
});

// The tables, the filter list and the role's data are shared, so they are cleared lest one test's
// rows reach the next.
afterEach(() => {
  for (const table of ['cfg_item', 'cfg_equip_star_exp', 'cfg_equip_star_ext'] as const) {
    forgetRows(ConfigManager[table]);
  }
  ForgeDataCenter.instance.filter_list = [];
  forgetRole();
});

const stack = (id: number, type_id: number, num = 1, forged: Partial<p_goods> = {}) =>
  new p_goods({ id, type_id, num, ...forged });
/**
 * Its id 99 is in none of the bags, so it can't be confused with a stack, and its colour 2 lets
 * both plain pieces and stones go into it.
 */
const betterPiece = () => GoodsVO.GetVoByGoods(stack(99, better));
const inBag = (...ids: readonly number[]) => ids.map((id) => GoodsManager.instance.getGoodsById(id)!);
const idsOf = (materials: readonly GoodsVO[]) => materials.map(({ oid }) => oid);

test('stacks are only begun as far as the star takes them; the last item may be worth too much', () => {
  GoodsManager.SetGoodsList([stack(1, sand, 2), stack(2, sand, 5), stack(3, sand, 5)], 1);
  const sands = inBag(1, 2, 3);
  // 250 would take three stones, but the first stack has two. That leaves 50, for which one stone
  // of the second stack is enough, and the third stack isn't begun. Three stones give 300, which
  // is 50 too much.
  const taken = cutToNeed(betterPiece(), sands, 250);
  expect(taken.map(({ oid, num }) => [oid, num])).toEqual([
    [1, 2],
    [2, 1],
  ]);
  expect(gainOf(taken)).toBe(300);
  expect(cutToNeed(betterPiece(), sands, 0)).toEqual([]);
});

test('of what was chosen, only the rest is used that another star has left', () => {
  GoodsManager.SetGoodsList([stack(1, sand, 3), stack(2, sand, 5)], 1);
  const chosen = cutToNeed(betterPiece(), inBag(1, 2), 800);
  // Stands for a star made in between: stack 1 is gone and one stone of stack 2 is left. The
  // chosen copies still say 3 and 5, so the count has to come from the bag.
  GoodsManager.SetGoodsList([stack(2, sand, 1)], 1);
  expect(cutToNeed(betterPiece(), chosen, 800).map(({ oid, num }) => [oid, num])).toEqual([[2, 1]]);
});

test('no better piece is used up, none that was worked on, and never the piece itself', () => {
  const bag = [
    stack(1, plain),
    stack(2, plain, 1, { strength: 1 }),
    stack(3, plain, 1, { star: 1 }),
    stack(4, better),
    stack(5, plain),
    stack(6, plain, 1, { exp: 10 }),
  ];
  GoodsManager.SetGoodsList(bag, 1);
  const own = GoodsManager.instance.getGoodsById(1)!;
  // Stack 1 is the piece itself, 2, 3 and 6 have been worked on, and 4 has a higher colour. The
  // one piece left is worth far less than 1000, and a shortage still returns what there is.
  expect(idsOf(pickMaterial(own, 1000))).toEqual([5]);
  expect(idsOf(offeredFor(own))).toEqual([5]);
});

test('one star takes so many stacks at a time', () => {
  GoodsManager.SetGoodsList(
    Array.from({ length: mostStacks + 2 }, (_, index) => stack(index + 1, plain)),
    1,
  );
  // Ten pieces at 20 make 200, well below 1000, so it is the limit on stacks that ends the picking
  // and not the need.
  expect(pickMaterial(betterPiece(), 1000)).toHaveLength(mostStacks);
});
