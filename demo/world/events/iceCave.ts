/*
 * Runs a wall of ice, five by five, that players break with hammers to uncover letters. Zero marks
 * untouched ice, and 1 to 6 are letters. The broken ice has to reach the last row before the gift
 * can be taken; its size follows from the most frequent letter, and taking it puts up a fresh
 * wall. Hammers are sold in packs with a limit per player, and gold changes a letter that is
 * already uncovered. The wall, the number of blows and the packs bought are kept for each player.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_item, p_payment_shop_item } from '#core/net/sharedRecords';
import { IceTap } from '#modules/events/iceCaveTreasure/IceCaveTreasureDataCenter';
import {
  m_ice_cave_treasure_break_toc,
  m_ice_cave_treasure_break_tos,
  m_ice_cave_treasure_fetch_tos,
  m_ice_cave_treasure_gift_buy_tos,
  m_ice_cave_treasure_gift_info_toc,
  m_ice_cave_treasure_gift_info_tos,
  m_ice_cave_treasure_info_toc,
  m_ice_cave_treasure_info_tos,
  m_ice_cave_treasure_refresh_toc,
  p_ice_cave_treasure_col,
} from '#modules/events/iceCaveTreasure/iceCaveTreasureMessages';
import { random } from '../../art/random.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, reward, rewardCells, shortage } from '../costs.ts';
import { endings } from '../endings.ts';
import { way } from '../items/bag.ts';
import { armySupplies, chestOfHeroes, chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { refusal } from '../refusal.ts';
import { purchase } from '../shop/payment.ts';
import { now } from '../time.ts';
import { endOf } from './timeActivity.ts';

const size = 5;
const letters = [1, 2, 3, 4, 5, 6];
const redrawPrice = 50;
const hammer = ItemConst.ICE_HAMMER;
const { COST_GOLD, COST_SILVER, ITEM_HERO_STAGE_BIG } = ItemConst;

/** The gifts behind the wall, by how many equal letters the player has. */
const gears: readonly { least: number; gains: readonly Price[] }[] = [
  {
    least: 1,
    gains: [
      [COST_GOLD, 100],
      [COST_SILVER, 100_000],
      [wine, 10],
    ],
  },
  {
    least: 2,
    gains: [
      [COST_GOLD, 200],
      [armySupplies, 2],
      [wine, 20],
    ],
  },
  {
    least: 3,
    gains: [
      [COST_GOLD, 400],
      [chestOfHeroes, 1],
      [ITEM_HERO_STAGE_BIG, 10],
    ],
  },
  {
    least: 4,
    gains: [
      [COST_GOLD, 800],
      [chestOfHeroes, 2],
      [ITEM_HERO_STAGE_BIG, 20],
    ],
  },
  {
    least: 5,
    gains: [
      [COST_GOLD, 1500],
      [chestOfNations, 2],
      [vintageWine, 20],
    ],
  },
];

/**
 * The id links a pack to the player's own record of it and to the client's table. The position
 * counts as well, since it numbers the icons from hammer_2 on.
 */
const packs = [
  { id: 301, name: '小锤礼包', hammers: 5, price: 6, limit: 5 },
  { id: 302, name: '大锤礼包', hammers: 15, price: 18, limit: 3 },
  { id: 303, name: '巨锤礼包', hammers: 60, price: 68, limit: 1 },
];

/**
 * The factory runs once per column, so each gets its own array. With one shared array, a blow
 * would show in all columns.
 */
const freshWall = () =>
  Array.from({ length: size }, () => new p_ice_cave_treasure_col({ row_states: Array(size).fill(0) }));

const days = 5;

const stateOf = perPlayer(() => ({
  wall: freshWall(),
  hits: 0,
  packs: packs.map(
    ({ id: item_id, price, limit: max_buy_num, hammers }) =>
      new p_payment_shop_item({
        item_id,
        price,
        max_buy_num,
        item_list: [new p_item({ type_id: hammer, num: hammers })],
      }),
  ),
}));

const wallOf = (player: Player) => new m_ice_cave_treasure_info_toc({ col_states: stateOf(player).wall });
/**
 * Places outside the wall count as untouched, so isReachable can look past the edges without
 * checks of its own.
 */
const letterAt = (player: Player, col: number, row: number) => stateOf(player).wall[col]?.row_states[row] ?? 0;

function isReachable(player: Player, col: number, row: number): boolean {
  const sides = [
    [-1, 0],
    [1, 0],
    [0, -1],
    [0, 1],
  ] as const;
  const hasBegun = stateOf(player).wall.some(({ row_states }) => row_states.some((state) => state > 0));
  // The first blow must fall on row 0. After that only the four direct neighbours of a letter are
  // open to a blow: with a letter at column 2, row 0, these are columns 1 and 3 of row 0, and row
  // 1 of column 2. Another place in row 0 no longer counts as a start.
  return hasBegun ? sides.some(([x, y]) => letterAt(player, col + x, row + y) > 0) : row === 0;
}

const endFor = (player: Player) => endOf(player, { days });

function tap(player: Player, { col, row, type }: m_ice_cave_treasure_break_tos): Answers {
  if (now() >= endFor(player)) return refusal('活动已结束');
  const state = stateOf(player);
  const before = letterAt(player, col, row);
  // Needed although letterAt accepts any place: a row outside the wall reads as 0 there and would
  // pass for untouched ice.
  if (!state.wall[col] || row < 0 || row >= size) return refusal('没有该冰块');
  // Drawing again needs a letter, and a first blow needs untouched ice.
  if (type === IceTap.DrawAgain ? before === 0 : before > 0) return refusal('无法操作');
  if (type !== IceTap.DrawAgain && !isReachable(player, col, row)) return refusal('请点击薄冰');
  const price: Price[] = [type === IceTap.DrawAgain ? [COST_GOLD, redrawPrice] : [hammer, 1]];
  // Everything that can be refused is checked before this, so nobody pays for a blow that doesn't
  // happen.
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  // Looks like chance, but follows from the number of blows. A letter that is struck again changes.
  const status = random(`letter ${++state.hits}`).pick(letters.filter((letter) => letter !== before));
  // The filter above leaves five letters for a second draw, but all six for untouched ice, as 0
  // isn't among them. The count of blows isn't reset with the wall, so the next wall goes on in
  // the sequence.
  state.wall[col].row_states[row] = status;
  return [...paid, new m_ice_cave_treasure_break_toc({ col, row, type, status })];
}

function takeGift(player: Player): Answers {
  const state = stateOf(player);
  // One column with a letter in its last row is enough.
  if (!state.wall.some(({ row_states }) => row_states.at(-1)! > 0)) return refusal('未达到领取条件！');
  const found = state.wall.flatMap(({ row_states }) => row_states).filter((letter) => letter > 0);
  // The check above guarantees at least one letter, so this is 1 or more and a gear is always
  // found. The letters 2, 5, 2, 3, 2 give 3, which brings 400 gold and the rest of the third gear.
  // More than five equal letters still bring the fifth, and findLast relies on the gears being in
  // rising order.
  const most = Math.max(...found.map((letter) => found.filter((one) => one === letter).length));
  // Replaced before the answer is put together, so the player sees the new wall and the old one
  // can't bring a second gift.
  state.wall = freshWall();
  return [wallOf(player), ...reward(player, gears.findLast(({ least }) => least <= most)!.gains)];
}

// The claim follows the same rule as the button: a wall that isn't broken through to the last row
// brings nothing.
endings.push({ name: '冰窟寻宝', endFor, claim: takeGift });

const packList = (player: Player) => new m_ice_cave_treasure_gift_info_toc({ list: stateOf(player).packs });

function buy(player: Player, id: number): Answers {
  // Hammers are of no use after the end, so they aren't sold any more.
  if (now() >= endFor(player)) return refusal('活动已结束');
  const pack = stateOf(player).packs.find(({ item_id }) => item_id === id);
  // An unknown id gets the same refusal as a pack that is used up.
  if (!pack || pack.buy_num >= pack.max_buy_num) return refusal('已售罄');
  // The count and the hammers are left to the callback, so they change only when purchase runs it.
  // The name can't be missing, because the player's records were made from the same packs.
  return purchase(player, pack.price, packs.find((one) => one.id === id)!.name, () => {
    pack.buy_num++;
    return [packList(player), ...reward(player, [[hammer, pack.item_list[0].num]])];
  });
}

/** A wall of ice with a gift behind it, which grows with equal letters. */
export const iceCave = feature()
  .activity(ActBigType.LIMIT_TIME, ActSubType.ICE_CAVE_TREASURE, { order: 3, days })
  .sparseTable(tables.cfg_huoqutujing_, [
    {
      ...way(wayToActivity.iceCave, '冰窟寻宝', '寻宝页中可购买', id.LIMIT_TIME_ACT),
      link: `${id.LIMIT_TIME_ACT}|${ActSubType.ICE_CAVE_TREASURE}`,
    },
  ])
  .table(tables.cfg_ice_cave_treasure, [{ id: 1, row: size }])
  .sparseTable(
    tables.cfg_ice_cave_treasure_gear,
    gears.map(({ least, gains }, index) => ({
      gear: index + 1,
      min_num: least,
      ...rewardCells(gains),
    })),
  )
  .sparseTable(
    tables.cfg_ice_cave_treasure_gift,
    packs.map(({ id: item_id, name: item_name, hammers }, index) => ({
      item_id,
      item_name,
      desc: `内含${hammers}把破冰锤`,
      iocn: `hammer_${index + 2}`,
      reward_1: cellOf([hammer, hammers]),
    })),
  )
  .answer(m_ice_cave_treasure_info_tos, (_, player) => [
    wallOf(player),
    new m_ice_cave_treasure_refresh_toc({ refresh_gift_price: redrawPrice }),
  ])
  .answer(m_ice_cave_treasure_gift_info_tos, (_, player) => packList(player))
  .answer(m_ice_cave_treasure_break_tos, (request, player) => tap(player, request))
  .answer(m_ice_cave_treasure_gift_buy_tos, ({ item_id }, player) => buy(player, item_id))
  .answer(m_ice_cave_treasure_fetch_tos, (_, player) => takeGift(player));
