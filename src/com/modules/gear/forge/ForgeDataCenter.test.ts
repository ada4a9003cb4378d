/*
 * Checks how ForgeDataCenter judges and stores equipment: which bag piece beats a worn one, how
 * worn pieces change, when a hero counts as a master, and when a carved suit grows. Before each
 * test a small item table is filled and one hero gets one forged sword; the tests then change the
 * bag or the worn pieces and ask the data centre. Tables and stores are shared between tests, so
 * they are emptied after each one.
 */
import { afterEach, beforeEach, expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { p_goods, p_hero, p_hero_equip } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { m_hero_list_toc } from '#modules/heroes/hero/heroMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { startStage } from '#test/testStage';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { ForgeDataCenter } from './ForgeDataCenter.ts';

const { ITEM_KIND_WEAPON, ITEM_KIND_SHOES, TYPE_EQUIP } = ItemConst;
/**
 * Type ids of the item rows below. The hero's 7 serves as both his id and his type.
 */
const sword = 1;
const twin = 2;
const better = 3;
const demanding = 4;
const heirloom = 5;
const boots = 6;
const hero = 7;

/**
 * The piece's id equals its type id unless the cells say otherwise, since they are spread last.
 */
const weapon = (type_id: number, cells: Partial<p_goods> = {}) =>
  new p_goods({ id: type_id, type_id, num: 1, kind: ITEM_KIND_WEAPON, ...cells });

beforeEach(() => {
  startStage();
  const piece = { kind: ITEM_KIND_WEAPON, big_type: TYPE_EQUIP, color: 4 };
  // Sword and twin differ only in their suit. The three pieces of color 5 differ in what they ask
  // of a hero: nothing, level 60, or hero type 99.
  fillTable(ConfigManager.cfg_item, [
    { type_id: sword, suit_id: 1, ...piece },
    { type_id: twin, suit_id: 2, ...piece },
    { ...piece, type_id: better, color: 5 },
    { ...piece, type_id: demanding, color: 5, min_hero_lv: 60 },
    { ...piece, type_id: heirloom, color: 5, hero_limit: 99 },
    { type_id: boots, suit_id: 1, color: 4, kind: ITEM_KIND_SHOES, big_type: TYPE_EQUIP },
  ]);
  // Level 50 is below the 60 that the demanding piece asks for, and type 7 is not the heirloom's
  // 99.
  HeroDataCenter.instance.setHeroInfo(
    new m_hero_list_toc({ hero_list: [new p_hero({ hero_id: hero, type_id: hero, level: 50 })] }),
  );
  const worn = weapon(sword, { star: 2, carve: 1, refine: 5, strength: 10 });
  HeroEquipManager.instance.setHeroList([new p_hero_equip({ hero_id: hero, equips: [worn] })]);
});

afterEach(() => {
  forgetRows(ConfigManager.cfg_item);
  HeroEquipManager.instance.setHeroList([]);
  HeroDataCenter.instance.setHeroInfo(new m_hero_list_toc());
  forgetRole();
});

/**
 * The same values as the worn sword has. Cases spread them and change one or two, so that the
 * changed value decides.
 */
const forged = { star: 2, carve: 1, refine: 5, strength: 10 };

// The order of the cases follows the comparison: color, stars, pieces of the suit, suit id,
// carving, refining, strength. With the twin alone each suit has one piece, so suit 2 beats suit
// 1; the boots give suit 1 a second piece, and that count decides before the id does.
test.each<[string, p_goods[], boolean]>([
  ['quality comes first', [weapon(better)], true],
  ['the hero is too young for it', [weapon(demanding)], false],
  ['it is another hero’s', [weapon(heirloom)], false],
  ['as good as what is worn', [weapon(sword, forged)], false],
  ['then stars', [weapon(sword, { star: 3 })], true],
  ['fewer stars, whatever else was done', [weapon(sword, { star: 1, refine: 20 })], false],
  ['carving goes before refining', [weapon(sword, { ...forged, carve: 0, refine: 20 })], false],
  ['strength decides at last', [weapon(sword, { ...forged, strength: 11 })], true],
  ['of two suits the higher one', [weapon(twin, { star: 2 })], true],
  [
    'but before it the one of which there is more',
    [weapon(twin, { star: 2 }), new p_goods({ id: 9, type_id: boots, num: 1, kind: ITEM_KIND_SHOES })],
    false,
  ],
])('better equipment in the bag: %s', (_case, bag, expected) => {
  GoodsManager.SetGoodsList(bag, 1);
  const worn = HeroEquipManager.instance.getHeroEquipbyKind(hero, ITEM_KIND_WEAPON)!;
  // Only the kind and the hero are taken from the piece passed in; the data centre looks up the
  // worn one itself.
  expect(ForgeDataCenter.instance.GetIsCanChangeEquip(worn)).toBe(expected);
});

test('screens that hold a worn piece see what it has become', () => {
  // Fetched before the update and read after it: the test holds only if the same object takes on
  // the new values.
  const worn = HeroEquipManager.instance.getHeroEquipbyKind(hero, ITEM_KIND_WEAPON)!;
  ForgeDataCenter.instance.UpdateEquipInfo(hero, [weapon(better, { strength: 11 })]);
  expect([worn.color, worn.strength]).toEqual([5, 11]);
  // The old piece is left blank, yet the twin must take the sword's place and not stand beside it.
  ForgeDataCenter.instance.RefreshLoadEquipInfo(hero, weapon(twin), new p_goods());
  expect(HeroEquipManager.instance.getEquips(hero).map(({ typeId }) => typeId)).toEqual([twin]);
});

// The lowest strength is looked up in the rows below. 9 fits only the first; 10 fits the first
// two, and the later one wins; 50 fits the third.
test.each<[string, number[], number]>([
  ['three pieces are no set', [50, 50, 50], 0],
  ['the least forged piece counts', [50, 50, 50, 9], 0],
  ['where a level ends the next one holds', [50, 50, 50, 10], 1],
  ['the last one has no end', [50, 50, 50, 50], 2],
])('masters: %s', (_case, strengths, expected) => {
  // Rows must rise by level, because the last one that fits is taken.
  fillTable(ConfigManager.cfg_equip_reinforce_suit, [
    { type: ForgeDataCenter.TYPE_FORGE, show_level: 0, min_level: 0, max_level: 10 },
    { type: ForgeDataCenter.TYPE_FORGE, show_level: 1, min_level: 10, max_level: 20 },
    { type: ForgeDataCenter.TYPE_FORGE, show_level: 2, min_level: 20, max_level: 9999 },
  ]);
  // Each strength goes to the next kind of the list, so four of them make a whole set and three
  // don't.
  const equips = strengths.map((strength, place) =>
    weapon(sword, { kind: ItemConst.equip_kind_list[place], strength }),
  );
  HeroEquipManager.instance.setHeroList([new p_hero_equip({ hero_id: hero, equips })]);
  expect(ForgeDataCenter.instance.getDaShiLv(hero, ForgeDataCenter.TYPE_FORGE)).toBe(expected);
  // The cleanup after each test forgets only the item table, so this one is emptied here.
  forgetRows(ConfigManager.cfg_equip_reinforce_suit);
});

test('a piece that enlarges a carved suit is kept for the suit’s pop-up', () => {
  const { instance } = ForgeDataCenter;
  const carved = (kind: number, carve: number) => weapon(sword, { kind, carve });
  // Armor without carving adds nothing to the suits that the carved sword counts for, so no piece
  // is kept.
  instance.RefreshLoadEquipInfo(hero, carved(ItemConst.ITEM_KIND_ARMOR, 0), new p_goods());
  expect(FlyAttributeChangeDialog.carveGoods).toBeNull();
  instance.RefreshLoadEquipInfo(hero, carved(ItemConst.ITEM_KIND_ARMOR, 2), new p_goods());
  expect(FlyAttributeChangeDialog.carveGoods).toMatchObject({ hero_id: hero });
  // The kept piece is a static field of the dialog and would outlast this test.
  FlyAttributeChangeDialog.setClearSuit();
});
