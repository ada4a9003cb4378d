/*
 * Runs the biographies inside a demo game: a test enters it, raises commands, taps labels or
 * pushes server messages, and then reads the texts on the stage, the data centres and the red
 * points. Nothing is drawn or computed by hand, so a test covers the whole path from message to
 * data to screen. Groups and roles are mostly looked up at the moment of use, because a message
 * about all groups replaces their objects.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_goods, p_hero, p_hero_book_info, p_kv } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { m_hero_update_list_toc } from '../hero/heroMessages.ts';
import { LieZhuanUpdateDialog } from './dialog/LieZhuanUpdateDialog.ts';
import { LieZhuanDataCenter } from './LieZhuanDataCenter.ts';
import { m_hero_book_info_toc } from './lieZhuanMessages.ts';
import { LieZhuanItem } from './view/LieZhuanItem.ts';

const demo = useDemoWorld();
/**
 * A function, so that the data centre is looked up at each use and not while the module loads.
 */
const books = () => LieZhuanDataCenter.instance;
const group = (number: number) => books().showList.get(number)!;
const dianWei = 110201;
/**
 * The gain goes to all heroes, so the first one in the list can stand for them.
 */
const attackOfFirst = () => HeroDataCenter.instance.hero_list[0].fight.attack;

/** Opens the group of 典韦, whose chips the player has. */
function openGuards() {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG, group(5));
  return game;
}

test("a hero's chips raise his biography, which makes all heroes stronger", () => {
  const game = openGuards();
  const attack = attackOfFirst();
  // Takes the number itself, which stays as it was while the taps below use up chips.
  const { getItemNumber: chips } = group(5).getRole(dianWei)!;
  // The row shows the price beforehand, as the player may want the chips for the hero's stars.
  const price = group(5).getRole(dianWei)!.cfg!.cost_num;
  expect(game.texts).toContain(`碎片${chips}/${price}`);
  game.tapOn('典韦');
  game.tapOn('升 级');
  game.tapOn('升 级');
  const role = group(5).getRole(dianWei)!;
  // The first two steps cost the same.
  expect([role.lv, role.getItemNumber]).toEqual([2, chips - 2 * price]);
  // 48 is the attack that the first two levels give together.
  expect(attackOfFirst()).toBe(attack + 48);
});

test('a group rises as far as its chips go, and its skills with that', () => {
  const game = openGuards();
  const skill = group(5).skillList[0];
  const raiseSkill = () => {
    game.raise(ModuleCommand.OPEN_LIE_ZHUAN_SKILL_UPDATE_DIALOG, skill);
    game.tapOn('升 星');
  };
  raiseSkill();
  expect(game.texts).toContain('列传进度不足');
  // The refused attempt leaves its dialog open, so it is closed before the group is opened.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_LIE_ZHUAN_UPDATE_DIALOG, group(5));
  const chips = () => group(5).roleList.reduce((sum, { getItemNumber }) => sum + getItemNumber, 0);
  const before = chips();
  // Read before the raise, since the levels gained change what the next raise would cost.
  const { chipsForAll } = group(5);
  game.tapOn('一键升级');
  expect(game.texts.join()).toContain(String(chipsForAll));
  // The first tap only brings up the question with the price; chips go after the confirmation.
  expect(chips()).toBe(before);
  game.tapOn('确 认');
  expect(chips()).toBe(before - chipsForAll);
  // The same skill object turns red here, so raising a group updates the existing objects in
  // place.
  expect([group(5).isRoleRed, skill.isRed]).toEqual([false, true]);
  raiseSkill();
  expect(game.texts).toContain('技能解锁：全体武将攻击提升120。');
});

test('chips that would bring a hero are held back', () => {
  demo.enter();
  const missing = books().groups.flatMap(({ roleList }) => roleList);
  const role = missing.find(({ roleId }) => !HeroDataCenter.instance.getHeroByTypeId(roleId))!;
  // The true number drops below zero while chips are reserved for getting the hero; the number
  // shown stops at 0.
  expect([role.itemTrueNumber < 0, role.getItemNumber, role.canUp]).toEqual([true, 0, false]);
});

test('chips that can raise a star call to the hero, not to his biography', () => {
  openGuards();
  const role = group(5).getRole(dianWei)!;
  const hero = HeroDataCenter.instance.getHeroByTypeId(dianWei)!;
  // The star is set directly on the hero, without a message: canUp and isRed must follow from his
  // state when they are read.
  const marks = [hero.star, role.herobase!.max_star].map((star) => {
    hero.star = star;
    return [role.canUp, role.isRed];
  });
  expect(marks).toEqual([
    [true, false],
    [true, true],
  ]);
});

test('open screens show the new state when the server sends all groups again', () => {
  const game = openGuards();
  game.tapOn('典韦');
  const hero_list = [new p_kv({ key: dianWei, val: 30 }), new p_kv({ key: 1, val: 3 })];
  const list = [new p_hero_book_info({ group_id: 5, hero_list }), new p_hero_book_info({ group_id: 99 })];
  game.server.push(new m_hero_book_info_toc({ list }));
  game.stage.wait(100);
  // 30/90 is the group's total against its full level. The 3 levels sent under key 1 add nothing
  // to it.
  expect(game.texts).toEqual(expect.arrayContaining(['典韦列传', '30/90']));
  // At level 30 there is no next level, so the title loses its ending.
  expect(game.texts).not.toContain('典韦列传升级');
  expect(RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN)).toBe(books().groups.filter(({ isRed }) => isRed).length);
});

test('the red point comes with the level that opens the biographies', () => {
  const game = demo.enter();
  const expected = RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN);
  RedPointMgr.ins.SetRedData(id.CHEER, id.LIE_ZHUAN, 0);
  game.raise(ModuleCommand.LEVEL_UP);
  // The check for more than 0 keeps the test from passing on 0 equal to 0.
  expect([expected > 0, RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN)]).toEqual([true, expected]);
});

test('coming back from a group, the player finds the list of groups scrolled as before', () => {
  const game = demo.enter();
  const rows = ConfigManager.cfg_hero_bookCache;
  const more = numbersFrom(101, 130);
  // The config table outlives the test, so the added rows have to be removed even if an
  // expectation fails.
  onTestFinished(() => {
    for (const group_id of more) rows.delete(group_id);
  });
  for (const group_id of more) rows.set(group_id, { ...rows.get(1)!, group_id });
  // Sent after the rows are added, so that the groups are built again with them.
  game.server.push(new m_hero_book_info_toc());
  game.raise(ModuleCommand.OPEN_LIE_ZHUAN_DIALOG);
  const titles = () => game.findAll(LieZhuanItem).map(({ titleImg }) => titleImg.skin);
  game.stage.drag(360, 1100, 360, 300);
  game.stage.wait(3000);
  const before = titles();
  // Proves that the list has really scrolled; otherwise equal titles at the end would mean
  // nothing.
  expect(before).not.toContain(`${UrlConfig.LIE_ZHUAN_UI_URL}book_title_1.png`);
  game.tap(game.findAll(LieZhuanItem)[3]);
  game.tap(game.findAll(LieZhuanUpdateDialog)[0].topIns.closeBtn);
  game.stage.wait(100);
  expect([titles(), game.findAll(LieZhuanUpdateDialog)]).toEqual([before, []]);
});

test('chips that were kept back for a hero can be used when he joins without them', () => {
  const game = demo.enter();
  // The role comes from a group that is not red yet, so that his chips can add exactly one to the
  // count.
  const role = books()
    .groups.filter(({ isRed }) => !isRed)
    .flatMap(({ roleList }) => roleList)
    .find(({ roleId }) => !HeroDataCenter.instance.getHeroByTypeId(roleId))!;
  const chip = role.herobase!.hero_chip_id;
  const { cost_num: num } = role.cfg!;
  const red = () => RedPointMgr.ins.getRedNum(id.CHEER, id.LIE_ZHUAN);
  game.server.push(new m_goods_update_toc({ goods: [new p_goods({ id: 999_999, type_id: chip, num })] }));
  game.stage.wait(100);
  // Taken after the chips have arrived, so the one more that is expected can only come from the
  // hero joining.
  const before = red();
  const hero = new p_hero({ hero_id: 9999, type_id: role.roleId, level: 1 });
  game.server.push(new m_hero_update_list_toc({ update_type: 1, hero_list: [hero] }));
  game.stage.wait(100);
  expect([role.canUp, red()]).toEqual([true, before + 1]);
});
