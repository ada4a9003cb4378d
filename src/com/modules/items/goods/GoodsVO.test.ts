/*
 * Fills five config tables with a sword and a supplies item, then checks how an item combines its
 * table row with the server's record. Each test builds items through the static makers and
 * compares plain arrays of ids, counts or attribute pairs. The tables and the role state are
 * shared between tests, so they are filled before each test and cleared after it.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { p_goods, p_kv, p_stone } from '#core/net/sharedRecords';
import { provideRoleState, roleState } from '#core/roleState';
import { ForgeDataCenter } from '#modules/gear/forge/ForgeDataCenter';
import type { FightAttrVO } from '../attributes/FightAttrVO.ts';
import { GoodsVO } from './GoodsVO.ts';

/**
 * Any id without a row in the item table counts as unknown; the tests use 999 for that, so it must
 * stay out of the table.
 */
const sword = 601;
const supplies = 602;
const attack = 11;
const speed = 15;

const valuesOf = (attributes: readonly FightAttrVO[]) => attributes.map(({ code, val }) => [code, val]);

beforeEach(() => {
  // The sword's first attribute column holds speed and its second attack, so a result with attack
  // first has been sorted, not just read in column order.
  fillTable(ConfigManager.cfg_item, [
    {
      type_id: sword,
      name: '青釭剑',
      kind: ItemConst.ITEM_KIND_WEAPON,
      star: 2,
      ft_attr_1: '15|7',
      ft_attr_2: '11|100',
    },
    { type_id: supplies, kind: ItemConst.ITEM_KIND_LEVEL_REWARDS },
  ]);
  fillTable(ConfigManager.fightAttr, [
    { attrID: attack, attrKey: 'attack', attrDesc: '攻击', sort: 1, show_type: 1 },
    { attrID: speed, attrKey: 'speed', attrDesc: '速度', sort: 2, show_type: 1 },
  ]);
  fillTable(ConfigManager.cfg_item_level, [{ type_id: supplies, level: 40, reward_1: '1002|50' }]);
  fillTable(ConfigManager.cfg_equip_reinforce, [{ type_id: sword, level: 3, attr_1: '11|30' }]);
  fillTable(ConfigManager.cfg_equip_star, [
    { type_id: sword, star: 2, cost_exp: 200, attr_1: '11|10', exp_attr_1: '11|15' },
  ]);
});

afterEach(() => {
  const { cfg_item, fightAttr, cfg_item_level, cfg_equip_reinforce, cfg_equip_star } = ConfigManager;
  // A table filled before the tests must also stand in this list, or its rows stay for the next
  // test.
  for (const table of [cfg_item, fightAttr, cfg_item_level, cfg_equip_reinforce, cfg_equip_star]) forgetRows(table);
  provideRoleState();
});

test("what the server's record lacks comes from the table", () => {
  const owned = GoodsVO.GetVoByGoods(new p_goods({ id: 9, type_id: sword, num: 1 }));
  expect([owned.oid, owned.kind, owned.star, owned.name]).toEqual([9, ItemConst.ITEM_KIND_WEAPON, 2, '青釭剑']);

  const listed = GoodsVO.GetVoByTypeId(sword, 5);
  listed.num += 1;
  expect([listed.oid, listed.typeId, listed.num]).toEqual([0, sword, 6]);

  const unknown = GoodsVO.GetVoByTypeId(999, 5);
  expect([unknown.typeId, unknown.item.name, unknown.num]).toEqual([0, '', 5]);

  // A stone has no record: its id is kept on the item itself, its type comes from the row, and
  // strength falls back to 0.
  const stone = GoodsVO.GetVoByPStone(new p_stone({ id: 4, type_id: sword }));
  expect([stone.oid, stone.typeId, stone.strength]).toEqual([4, sword, 0]);
});

test('supplies hold as much as the level of their owner gives', () => {
  const three = GoodsVO.GetVoByTypeId(supplies, 3);
  expect(three.num).toBe(0);
  provideRoleState({ ...roleState, myLevel: 40 });
  expect(three.num).toBe(150);
  // Adds pieces, not contents: 3 + 3 pieces of 50 give 300. Adding `num` would make 300 pieces,
  // which then count as 15000.
  expect(GoodsVO.GetSumGoodsVo([three, three]).map(({ num }) => num)).toEqual([300]);
  // A stack holds the number of pieces: read back from it, the supplies don't multiply their contents again.
  expect(GoodsVO.GetPItemToVos([three.stack]).map(({ num }) => num)).toEqual([150]);
});

test('attributes add up, and stars grow on the way to the next', () => {
  // 101 of 200 experience is 0.505, cut to whole hundredths: 0.5. The star comes from the item
  // row, as the record has none.
  const sword3 = GoodsVO.GetVoByGoods(
    new p_goods({ type_id: sword, strength: 3, other_vals: [new p_kv({ key: GoodsVO.ARR_TYPE_STAREXP, val: 101 })] }),
  );
  expect(valuesOf(sword3.getEquipBaseAttr())).toEqual([
    [attack, 100],
    [speed, 7],
  ]);
  // Strength 3 adds 30 to the 100 attack; the star's attributes aren't part of this sum.
  expect(valuesOf(sword3.GetSumAttr())).toEqual([
    [attack, 130],
    [speed, 7],
  ]);
  // Half the way gives half of 15, cut to a whole number.
  expect(valuesOf(sword3.getEquipStengthAttr(ForgeDataCenter.TYPE_STAR))).toEqual([[attack, 17]]);
});

test('rewards keep their marks and leave out what nobody knows', () => {
  // The empty first column is skipped without ending the list, and 999 is dropped for having no
  // row.
  const row = { reward_1: '0', reward_2: `${sword}|5|cornerMark_1`, reward_3: '999|1' };
  expect(GoodsVO.parseRewards(row).map(({ typeId, num, cornerMark }) => [typeId, num, cornerMark])).toEqual([
    [sword, 5, 'cornerMark_1'],
  ]);
});

test('cells name items in several notations', () => {
  const shown = (list: readonly (GoodsVO | null)[]) => list.map((goods) => goods && [goods.typeId, goods.num]);
  // The method can be passed unbound because it calls its helpers through the class name, not
  // `this`.
  expect(shown(['601|5', '{601,5}', '601', '刀'].map(GoodsVO.GetGoodsVo))).toEqual([
    [601, 5],
    [601, 5],
    [601, 1],
    null,
  ]);
  // Equal items stay separate entries here; only `GetSumGoodsVo` merges them.
  expect(shown(GoodsVO.GetGoodsVoArr('{601,5}|{601,3}|0'))).toEqual([
    [601, 5],
    [601, 3],
  ]);
  // Column 2 names an unknown item and column 3 doesn't exist; both give null.
  const row = { reward_1: '601|2', reward_2: '999|1' };
  expect(shown([1, 2, 3].map((column) => GoodsVO.parseSpecifyRewards(row, 'reward_', column)))).toEqual([
    [601, 2],
    null,
    null,
  ]);
});
