/*
 * Checks the rules by which EquipDataCenter calls for attention to a piece, lets it awaken, and
 * works out what decomposing gives back. Small tables with round costs are filled before each
 * test; a test then sets the role and its bag with one call and asks about a piece built on the
 * spot. The data center is a single instance shared by the tests, so tables, role data and the
 * forge's filter list are cleared after each one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { p_goods, p_kv } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { provideRoleState, roleState } from '#core/roleState';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { startStage } from '#test/testStage';
import { ForgeDataCenter } from '../forge/ForgeDataCenter.ts';
import { EquipDataCenter } from './EquipDataCenter.ts';

const sword = 1;
const goldenSword = 2;
const oldSword = 3;
const stone = 10;
const ore = 11;
const fragment = 12;
const starDust = 13;
const tonic = 14;
const { COST_SILVER, TYPE_EQUIP, ITEM_KIND_WEAPON } = ItemConst;
const equip = EquipDataCenter.instance;

const piece = (cells: Partial<p_goods> = {}) => new p_goods({ id: 1, type_id: sword, num: 1, ...cells });
/**
 * Star experience isn't a field of its own but a pair in the piece's list of other values.
 */
const starExp = (val: number) => ({ other_vals: [new p_kv({ key: GoodsVO.ARR_TYPE_STAREXP, val })] });

/** The role, and what lies in its bag. */
function have(
  role: { level?: number; day?: number; silver?: number },
  bag: [typeId: number, num: number][] = [],
): void {
  const { level = 50, day = 9, silver = 0 } = role;
  // Answers with the silver whatever field is asked for, as silver is the one such value these
  // tests use.
  provideRoleState({ ...roleState, myLevel: level, originalOpenedDay: day, getValueByFieldName: () => silver });
  // Each entry gets its own id from 100 on. Two entries of the same type are therefore two
  // separate goods, and none clashes with the piece under test, which has id 1.
  const goods = bag.map(([type_id, num], index) => new p_goods({ id: 100 + index, type_id, num }));
  GoodsManager.SetGoodsList(goods, 1);
}

const tables = [
  ConfigManager.cfg_item,
  ConfigManager.cfg_item_compose,
  ConfigManager.cfg_equip_awake,
  ConfigManager.cfg_equip_reinforce,
  ConfigManager.cfg_equip_refine,
  ConfigManager.cfg_equip_carve,
  ConfigManager.cfg_equip_star,
  ConfigManager.cfg_equip_star_exp,
  ConfigManager.cfg_equip_star_ext,
  ConfigManager.cfg_equip_enchant_,
];

beforeEach(() => {
  startStage();
  const weapon = { big_type: TYPE_EQUIP, kind: ITEM_KIND_WEAPON };
  fillTable(ConfigManager.cfg_item, [
    { type_id: sword, color: 5, ...weapon },
    { type_id: goldenSword, color: 6, ...weapon },
    { type_id: oldSword, color: 2, ...weapon },
    { type_id: stone, kind: ItemConst.COST_JIAN_LIAN_SHI, prop_value: 10 },
    { type_id: ore },
    { type_id: fragment, kind: ItemConst.ITEM_KIND_EQUIP_CHIP, color: 2, sell_price: 3, sell_price_type: ore },
    { type_id: starDust, kind: ItemConst.COST_EQUIP_STAR, color: 5, prop_value: 40 },
    { type_id: tonic },
    { type_id: COST_SILVER, trans_attr: 'silver' },
    // What decomposition gives back for refining and stars, as the settings have it.
    { type_id: 12000103, prop_value: 10 },
    { type_id: 12000121 },
  ]);
  // Level 2 is the last one in each forging table, so a piece at 2 has nothing further to gain.
  const levels = [0, 1, 2];
  // The old sword is left out on purpose: without rows it can be neither forged nor awakened.
  const swords = [sword, goldenSword];
  // Makes a row for each sword at each level, six in all.
  const rows = <Row>(cells: (type_id: number, level: number) => Row) =>
    swords.flatMap((type_id) => levels.map((level) => cells(type_id, level)));
  fillTable(
    ConfigManager.cfg_equip_awake,
    swords.map((type_id) => ({ type_id })),
  );
  fillTable(ConfigManager.cfg_item_compose, [{ item_id: fragment, need_num: 30, target_item_id: oldSword }]);
  fillTable(
    ConfigManager.cfg_equip_reinforce,
    rows((type_id, level) => ({ type_id, level, cost_silver: 500 })),
  );
  fillTable(
    ConfigManager.cfg_equip_refine,
    rows((type_id, level) => ({ type_id, level, cost_exp: 12 })),
  );
  fillTable(
    ConfigManager.cfg_equip_carve,
    rows((type_id, level) => ({ type_id, level, cost_item: ore, cost_num: 2, open_day: 5, level_limit: 2 })),
  );
  // Filling a star calls for one ore and one tonic on top of the experience.
  const breakThrough = { cost_1: `${ore}|1`, cost_2: `${tonic}|1` };
  fillTable(
    ConfigManager.cfg_equip_star,
    rows((type_id, star) => ({ type_id, star, cost_exp: 100, level_limit: 40, ...breakThrough })),
  );
  fillTable(ConfigManager.cfg_equip_star_exp, [{ color: 2, big_type: TYPE_EQUIP, exp: 30 }]);
  fillTable(ConfigManager.cfg_equip_star_ext, [
    { filter_type: 1, filter_color: 2, item_type: TYPE_EQUIP, is_select: 1 },
  ]);
  fillTable(
    ConfigManager.cfg_equip_enchant_,
    levels.map((level) => ({ type_id: goldenSword, level, cost_item_1: `${ore}|1`, cost_item_2: '' })),
  );
});

afterEach(() => {
  for (const table of tables) forgetRows(table);
  ForgeDataCenter.instance.filter_list = [];
  forgetRole();
  provideRoleState();
});

test('the smithy calls for a piece when its next step can be paid and is allowed', () => {
  const calls = (goods: p_goods) => [
    equip.isEquipStrengthRedPoint(goods),
    equip.isEquipRefineRedPoint(goods),
    equip.isEquipCarveRedPoint(goods),
    equip.isEquipEnChantRedPoint(goods.type_id, goods.enchant),
  ];
  // Silver and ore match the costs exactly, 500 and 2, so having just enough must already count.
  have({ silver: 500 }, [
    [stone, 1],
    [ore, 2],
  ]);
  // The plain sword has no rows for enchanting, hence the last 0; the golden one below has them.
  expect(calls(piece())).toEqual([1, 1, 1, 0]);
  expect(calls(piece({ type_id: goldenSword }))).toEqual([1, 1, 1, 1]);
  expect(calls(piece({ strength: 2, refine: 2, carve: 2 }))).toEqual([0, 0, 0, 0]);
  // No piece is strengthened or enchanted beyond the role's level; carving also comes with the server's age.
  have({ silver: 500, level: 1 }, [[ore, 2]]);
  expect(calls(piece({ type_id: goldenSword, strength: 1, enchant: 1 }))).toEqual([0, 0, 0, 0]);
  have({ silver: 500, level: 2, day: 4 }, [[ore, 2]]);
  // The server's day 4 comes before the opening day 5, so carving stays quiet although the ore is
  // there.
  expect(calls(piece())).toEqual([1, 0, 0, 0]);
  // Now the day is reached but each price is missed by one: 499 of 500 silver, and 1 of 2 ore.
  have({ silver: 499, level: 2, day: 5 }, [[ore, 1]]);
  expect(calls(piece({ strength: 1 }))).toEqual([0, 0, 0, 0]);
});

// A star costs 100. Experience of 20 and two grains of dust worth 40 each make exactly 100, while
// 10 makes 90 and falls short. One grain and two old swords worth 30 each also reach 100. Once the
// star is full, dust no longer helps: nine grains don't replace the missing tonic.
test.each<[string, Partial<p_goods>, [number, number][], number]>([
  ['dust counts by what each grain is worth', starExp(20), [[starDust, 2]], 1],
  ['too little of it', starExp(10), [[starDust, 2]], 0],
  [
    'old pieces make up for the rest',
    starExp(0),
    [
      [starDust, 1],
      [oldSword, 1],
      [oldSword, 1],
    ],
    1,
  ],
  ['nothing is used up for a lesser piece', { ...starExp(99), type_id: oldSword }, [[starDust, 9]], 0],
  [
    'a full star wants both materials of its break-through',
    starExp(100),
    [
      [ore, 1],
      [starDust, 9],
    ],
    0,
  ],
  [
    'and has them',
    starExp(100),
    [
      [ore, 1],
      [tonic, 1],
    ],
    1,
  ],
  ['the last star', { star: 2 }, [[starDust, 9]], 0],
])('stars: %s', (_case, cells, bag, expected) => {
  have({}, bag);
  expect(equip.isEquipStarRedPoint(piece(cells))).toBe(expected);
});

test('only what the smithy has finished awakens', () => {
  const full = { strength: 2, refine: 2, carve: 2, star: 2 };
  const awakens = (cells: Partial<p_goods>) => equip.isJueXing(piece({ ...full, ...cells }));
  expect([awakens({}), awakens({ carve: 1 })]).toEqual([1, 0]);
  // Enchanting counts only for a piece that has rows for it: the plain sword awakened without, the
  // golden one needs level 2.
  expect([awakens({ type_id: goldenSword }), awakens({ type_id: goldenSword, enchant: 2 })]).toEqual([0, 1]);
  // Nor does one that has no awakened form.
  forgetRows(ConfigManager.cfg_equip_awake);
  expect(awakens({})).toBe(0);
  // Puts the sword's form back, so that the next 0 can come only from the missing rows for
  // strengthening.
  fillTable(ConfigManager.cfg_equip_awake, [{ type_id: sword }]);
  // A kind of forging that the piece can't get keeps it from ever being finished.
  forgetRows(ConfigManager.cfg_equip_reinforce);
  expect(awakens({ strength: 0 })).toBe(0);
});

test('decomposing gives back what a piece was made of and what it has cost', () => {
  have({});
  // Keyed by position rather than by id, so the same piece passed twice counts as two.
  const returnsOf = (...pieces: p_goods[]) =>
    equip
      .getGoodsPreview(new Map(pieces.map((goods, index) => [index, GoodsVO.GetVoByGoods(goods)])))
      .map(({ typeId, num }) => [typeId, num]);

  const plain = piece({ type_id: oldSword });
  // An old sword is made of 30 fragments, so two give back 60.
  expect(returnsOf(plain, plain)).toEqual([[fragment, 60]]);
  // Fragments are sold for their price instead: 7 at 3 ore each.
  expect(returnsOf(piece({ type_id: fragment, num: 7 }))).toEqual([[ore, 21]]);
  // Refining adds up before it becomes stones; what a star has is turned into items for each piece.
  const forged = piece({ refine: 1, exp: 3, carve: 1, strength_cost: 900, ...starExp(70) });
  // Each piece holds 12 for its refined level and 3 on top. Together that is 30, or three stones
  // of 10, where 15 apiece would give only two. The star experience of 70 yields nothing, as the
  // two aren't put together to 140.
  expect(returnsOf(forged, forged)).toEqual([
    [ore, 4],
    [12000103, 3],
    [COST_SILVER, 1800],
  ]);
  // The star already gained cost 100 and another 100 is stored, which comes back as two items,
  // along with the ore and tonic of the break-through.
  expect(returnsOf(piece({ star: 1, ...starExp(100) }))).toEqual([
    [ore, 1],
    [tonic, 1],
    [12000121, 2],
  ]);
});

test('cheap pieces lie about only for roles that have outgrown them', () => {
  const cheap: [number, number][] = [
    [oldSword, 1],
    [fragment, 5],
    [sword, 1],
  ];
  // The bag is the same both times, so the one level from 30 to 31 alone makes the difference.
  have({ level: 30 }, cheap);
  expect(equip.isRecycleEquipTabRedPoint()).toBe(0);
  have({ level: 31 }, cheap);
  expect(equip.isRecycleEquipTabRedPoint()).toBe(2);
});
