/*
 * Checks which question, if any, a player gets before a hero is fielded. Small config tables are
 * filled before each test; `heroWith` then puts a hero, his equipment and the bag into the shared
 * managers, and `question` runs the check and returns the text that would have been shown. The
 * dialog is replaced by a stub that only records. As the managers outlive a test, they are emptied
 * again afterwards.
 */
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable, forgetRows } from '#core/config/table';
import { ItemConst } from '#core/constants/ItemConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_goods, p_hero, p_hero_equip, p_kv } from '#core/net/sharedRecords';
import { provideRoleState, roleState } from '#core/roleState';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { startStage } from '#test/testStage';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';
import { m_hero_list_toc } from '../hero/heroMessages.ts';
import { checkSkillOrEquip } from './readiness.ts';

const kinds = ItemConst.equinKinds;
const general = 110101;
/** The grade of the pieces that any hero may wear. */
const easy = 1;
/** The grade of the pieces for heroes of level 50. */
const hard = 2;
/**
 * Makes an id that tells kind and grade apart: kind 3 in grade 2 gives 32. It serves both as the
 * id of a piece and as its type.
 */
const pieceOf = (kind: number, grade: number) => 10 * kind + grade;
const tables = [ConfigManager.cfg_hero_base, ConfigManager.cfg_item, ConfigManager.cfg_skill];

/** A hero of level 10 with skills 31 and 32, in equipment of so many kinds; the bag has pieces of the others. */
function heroWith({ skills = [1, 1], worn = 0, bag = [] as number[] }): p_hero {
  // The keys 31 and 32 match the active skills of the hero type in the table below; a value of 0
  // stands for a skill that isn't activated yet.
  const skill_list = skills.map((val, index) => new p_kv({ key: 31 + index, val }));
  const hero = new p_hero({ hero_id: 1, type_id: general, level: 10, skill_list });
  HeroDataCenter.instance.setHeroInfo(new m_hero_list_toc({ hero_list: [hero] }));
  const piece = (kind: number, grade: number) =>
    new p_goods({ id: pieceOf(kind, grade), kind, type_id: pieceOf(kind, grade), num: 1 });
  // Worn pieces take the first kinds and those in the bag the kinds right after them, so the bag
  // never repeats a worn kind. With all but two worn and a bag of hard and easy, the last kind but
  // one gets the hard piece and the last kind the easy one.
  const equips = kinds.slice(0, worn).map((kind) => piece(kind, easy));
  HeroEquipManager.instance.setHeroList([new p_hero_equip({ hero_id: 1, equips })]);
  GoodsManager.SetGoodsList(
    bag.map((grade, index) => piece(kinds[worn + index], grade)),
    1,
  );
  return hero;
}

/**
 * Filled by the dialog stub and emptied at the start of each `question`.
 */
let asked: string[];

/** What the player is asked; nothing when the hero is fielded at once. */
function question(hero: p_hero, myLevel = 60): string {
  provideRoleState({ ...roleState, myLevel });
  asked = [];
  const field = vi.fn();
  const isReady = checkSkillOrEquip(hero, field);
  // Holds for every case that goes through here: the hero is fielded exactly once if the check
  // says he is ready, and otherwise not at all.
  expect(field).toHaveBeenCalledTimes(isReady ? 1 : 0);
  // Two dialogs in a row would show up as two texts with a comma between them, and fail the
  // comparison.
  return asked.join();
}

beforeEach(() => {
  startStage();
  fillTable(ConfigManager.cfg_hero_base, [{ type_id: general, name: '赵云', active_skills: '31|32' }]);
  fillTable(
    ConfigManager.cfg_item,
    kinds.flatMap((kind) => [
      { type_id: pieceOf(kind, easy), kind, name: '铁器', min_hero_lv: 1 },
      { type_id: pieceOf(kind, hard), kind, name: '神器', min_hero_lv: 50 },
    ]),
  );
  fillTable(ConfigManager.cfg_skill, [
    { skill_id: 31, name: '突刺' },
    { skill_id: 32, name: '龙胆' },
  ]);
  // Doesn't run the callback, so the player never agrees and a hero about whom he is asked stays
  // unfielded.
  vi.spyOn(TipsUtil, 'showDialog').mockImplementation((_caller, text, _title, _call, options) => {
    asked.push(`${HtmlUtil.filterHtml(text)} ${options?.okName}`);
    return null;
  });
});

afterEach(() => {
  provideRoleState();
  for (const table of tables) forgetRows(table);
  // Leaves no heroes and no equipment to other tests.
  heroWith({});
  // The call above empties equipment and bag but leaves its own hero in the list, so the list is
  // cleared last.
  HeroDataCenter.instance.setHeroInfo(new m_hero_list_toc());
});

test('players are asked about the first thing that a hero lacks', () => {
  const all = kinds.length;
  // In order: nothing lacking; the second skill inactive; two kinds missing with a piece for only
  // one; a piece that needs level 50 while the hero has 10; and pieces that he can wear for both
  // kinds.
  expect([
    question(heroWith({ worn: all })),
    question(heroWith({ skills: [1, 0], worn: all })),
    question(heroWith({ worn: all - 2, bag: [easy] })),
    question(heroWith({ worn: all - 2, bag: [hard, easy] })),
    question(heroWith({ worn: all - 2, bag: [easy, easy] })),
  ]).toEqual([
    '',
    '武将龙胆技能未激活，是否前往武将升星激活技能？ 前往激活',
    '武将赵云未穿满装备，背包里没有多余的装备是否前往神装商店购买？ 前 往',
    '武将赵云等级不足50级，无法穿戴装备神器 是否前往升级武将？ 前往升级',
    '武将赵云未穿满装备，是否一键穿戴？ 一键穿戴',
  ]);
});

test('new players aren’t asked yet, and later first about skills alone', () => {
  // Lacks both skills and equipment, so the question at level 20 also shows that skills come up
  // first.
  const poor = { skills: [1, 0], worn: 0 };
  // These levels lie just below the limits: skills are asked about from 20 on, equipment from 25.
  expect([question(heroWith(poor), 19), question(heroWith({ worn: 0 }), 24)]).toEqual(['', '']);
  expect(question(heroWith(poor), 20)).toContain('技能未激活');
  expect(question(heroWith({ worn: 0 }), 25)).toContain('未穿满装备');
});

test('where nothing is sold, players are asked only about what the bag has for the hero', () => {
  GlobalConfig.showRecharge = false;
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  const worn = kinds.length - 2;
  // The same hero and bag led to the question about the shop above; with nothing on sale, he is
  // offered the one piece instead.
  const withPiece = question(heroWith({ worn, bag: [easy] }));
  const withoutAny = question(heroWith({ worn }));
  expect([withPiece, withoutAny]).toEqual(['武将赵云未穿满装备，是否一键穿戴？ 一键穿戴', '']);
});

test('a hero who has just put on equipment has to be picked once more', () => {
  // Replaces the recording stub by one that agrees at once.
  vi.mocked(TipsUtil.showDialog).mockImplementation((_caller, _text, _title, agree) => {
    (agree as () => void)();
    return null;
  });
  // Stands in for the request to put on equipment, so that the test can count it.
  const dressed = vi.spyOn(HeroDataCenter.instance, 'm_equip_auto_load_tos').mockImplementation(() => true as never);
  const field = vi.fn();
  provideRoleState({ ...roleState, myLevel: 60 });
  checkSkillOrEquip(heroWith({ worn: kinds.length - 2, bag: [easy, easy] }), field);
  // Agreeing dresses the hero once but doesn't field him.
  expect([dressed.mock.calls.length, field.mock.calls.length]).toEqual([1, 0]);
});
