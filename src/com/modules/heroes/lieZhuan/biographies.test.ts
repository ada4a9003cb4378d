import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_hero_book_info, p_kv } from '#core/net/sharedRecords';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { LieZhuanDataCenter } from './LieZhuanDataCenter.ts';
import { m_hero_book_info_toc } from './lieZhuanMessages.ts';

const demo = useDemoWorld();
const books = () => LieZhuanDataCenter.instance;
const group = (number: number) => books().showList.get(number)!;
const dianWei = 110201;
const attackOfFirst = () => HeroDataCenter.instance.hero_list[0]!.fight.attack;

/** Opens the group of 典韦, whose chips the player has. */
function openGuards() {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG, group(5));
  return game;
}

test("a hero's chips raise his biography, which makes all heroes stronger", () => {
  const game = openGuards();
  const attack = attackOfFirst();
  const { getItemNumber: chips } = group(5).getRole(dianWei)!;
  // What a level costs stands at the hero: others want the same chips.
  expect(game.texts).toContain(`碎片${chips}/2`);
  game.tapOn('典韦');
  game.tapOn('升 级');
  game.tapOn('升 级');
  const role = group(5).getRole(dianWei)!;
  // The first two steps cost the same.
  expect([role.lv, role.getItemNumber]).toEqual([2, chips - 4]);
  expect(attackOfFirst()).toBe(attack + 48);
});

test('a group rises as far as its chips go, and its skills with that', () => {
  const game = openGuards();
  const skill = group(5).skillList[0]!;
  const raiseSkill = () => {
    game.raise(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG, skill);
    game.tapOn('升 星');
  };
  raiseSkill();
  expect(game.texts).toContain('列传进度不足');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG, group(5));
  game.tapOn('一键升级');
  expect([group(5).isRoleRed, skill.isRed]).toEqual([false, true]);
  raiseSkill();
  expect(game.texts).toContain('技能解锁：全体武将攻击提升120。');
});

test('chips that would bring a hero are held back', () => {
  demo.enter();
  const missing = books().groups.flatMap(({ roleList }) => roleList);
  const role = missing.find(({ roleId }) => !HeroDataCenter.instance.getHeroByTypeId(roleId))!;
  expect([role.itemTrueNumber < 0, role.getItemNumber, role.canUp]).toEqual([true, 0, false]);
});

test('open screens follow news that make the groups anew', () => {
  const game = openGuards();
  game.tapOn('典韦');
  const hero_list = [new p_kv({ key: dianWei, val: 30 }), new p_kv({ key: 1, val: 3 })];
  const list = [new p_hero_book_info({ group_id: 5, hero_list }), new p_hero_book_info({ group_id: 99 })];
  game.server.push(new m_hero_book_info_toc({ list }));
  game.stage.wait(100);
  expect(game.texts).toEqual(expect.arrayContaining(['典韦列传', '30/90']));
  expect(game.texts).not.toContain('典韦列传升级');
  expect(RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN)).toBe(books().groups.filter(({ isRed }) => isRed).length);
});

test('the red point comes with the level that opens the biographies', () => {
  const game = demo.enter();
  const expected = RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN);
  RedPointMgr.ins.SetRedData(id.CHEER, id.LIE_ZHUAN, 0);
  game.raise(ModuleCommand.LEVEL_UP);
  expect([expected > 0, RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN)]).toEqual([true, expected]);
});
