/*
 * Plays the comparison in the demo world, from the tap on 战力对比 to the details, and checks the
 * numbers that the demo server answers with. Tests that need those numbers pass a function to
 * demo.enter that notes the messages on their way and returns them unchanged. Requests are
 * answered after a delay, so such tests let the stage wait before they read what was noted. The
 * last two tests check the parts that no dialog is needed for.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { send } from '#core/net/send';
import { p_kv_64 } from '#core/net/sharedRecords';
import { Player } from '#demo/server/World';
import { wornBy } from '#demo/world/gear/equip';
import { others, strangers } from '#demo/world/others';
import { lookOf } from '#demo/world/people/profile';
import { m_equip_unload_tos } from '#modules/gear/equip/equipMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { useDemoWorld } from '#test/demoGame';
import type { ChangeMessage } from '#test/fakes/fakeServer';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { RoleOtherHeroInfoDialog } from '../role/dialog/RoleOtherHeroInfoDialog.ts';
import { m_role_compare_toc, m_role_look_profile_toc } from '../role/roleMessages.ts';
import { shownHeroOf } from '../role/shownHero.ts';
import { compareCharts } from './collections.ts';
import { PowerComapreDataCenter } from './PowerComapreDataCenter.ts';
import { comparisons, PowerCompareType } from './PowerCompareType.ts';
import { PowerCompareHeroItem } from './view/PowerCompareHeroItem.ts';
import { PowerCompareMasterWeaponItem } from './view/PowerCompareMasterWeaponItem.ts';
import { PowerCompareRdieTuJianItem } from './view/PowerCompareRdieTuJianItem.ts';

const demo = useDemoWorld();

/**
 * Opens the comparison as a player would: enters the world, looks at the rival and taps 战力对比. Only
 * the first of the given rivals is used, by default others[0]. The change function has to be
 * handed over on entering, so that it sees the profile and the powers.
 */
function compare(change?: ChangeMessage, matchType = 0, [rival] = others) {
  const game = demo.enter(change);
  TipsUtil.openRoleOtherInfo(rival.role_id, 0, matchType);
  game.raise(ModuleCommand.GUIDE_CHECK);
  game.tapOn('战力对比');
  return game;
}

test('another player is compared system by system, and each leads to its details', () => {
  const game = compare();
  for (const system of ['武将', '装备', '神兵', '坐骑', '战魂']) expect(game.texts).toContain(system);
  game.raise(ModuleCommand.REQUEST_POWER_COMPARE_SINGLE, PowerCompareType.HERO);
  expect(game.texts).toContain('武将对比');
  // One side has six places and so gives at most six levels; a seventh has to come from the other
  // line-up.
  expect(game.texts.filter((text) => /^\d+级$/.test(text)).length).toBeGreaterThan(6);
  game.tap(game.findAll(PowerCompareHeroItem)[0].rightHead);
  expect(game.findAll(RoleOtherHeroInfoDialog)).toHaveLength(1);
});

function comeAsNewcomer(): void {
  // The getter is replaced on the prototype, so this has to run before the world is entered, and
  // it is undone after the test because the other tests share the class.
  const newcomer = vi.spyOn(Player.prototype, 'isNewcomer', 'get').mockReturnValue(true);
  onTestFinished(() => newcomer.mockRestore());
}

test('a player who has nothing of a system has no power of it', () => {
  comeAsNewcomer();
  const game = compare();
  // All systems but one have to show 0. The texts of both sides are counted, so a 0 of the rival
  // would spoil the number too.
  expect(game.texts.filter((text) => text === '0')).toHaveLength(comparisons.length - 1);
});

test('without his armour a hero lacks what it brings, and nothing else', () => {
  let powers: readonly p_kv_64[] = [];
  const { player, stage } = demo.enter((message) => {
    if (message instanceof m_role_compare_toc) powers = message.my_powers;
    return message;
  });
  // Asks for the comparison and returns what the function above has noted by then. The wait of 400
  // lets the answer arrive; without it the powers of the request before would be returned.
  const compared = () => {
    PowerComapreDataCenter.instance.m_role_compare_tos(others[0].role_id, 0);
    stage.wait(400);
    return powers;
  };
  const before = compared();
  send(new m_equip_unload_tos({ hero_id: 1, goods_id: wornBy(player, 1)[0].id }));
  stage.wait(400);
  // The two answers are compared by index, so both have to list the kinds in the same order.
  // Differences of up to 10 don't count as a change.
  const changed = compared().filter(({ val }, index) => Math.abs(val - before[index].val) > 10);
  expect(changed.map(({ key }) => key)).toEqual([PowerCompareType.EQUIP]);
});

test('more learnt charts mean more power of charts, but most power comes from the heroes', () => {
  let answer = new m_role_compare_toc();
  const { stage } = demo.enter((message) => {
    if (message instanceof m_role_compare_toc) answer = message;
    return message;
  });
  const powerIn = (list: readonly p_kv_64[], type: number) => list.find(({ key }) => key === type)!.val;
  for (const rival of others) {
    PowerComapreDataCenter.instance.m_role_compare_tos(rival.role_id, 0);
    stage.wait(400);
    // The values are worked out from the rival's look itself, apart from the server's answer, so
    // that the two can be checked against each other. Only the first value is used.
    const [value] = compareCharts(lookOf(rival).zhentu_info).values;
    const [mine, other] = [answer.my_powers, answer.tar_powers].map((list) => powerIn(list, PowerCompareType.ZHENTU));
    // Only the direction is compared: with values of 300 for the player and 450 for the rival both
    // signs are 1, and with equal values the powers have to be equal as well.
    expect(Math.sign(other - mine)).toBe(Math.sign(Number(value.other) - Number(value.mine)));
    expect(powerIn(answer.tar_powers, PowerCompareType.HERO)).toBeGreaterThan(rival.power / 2);
  }
});

test('the opponent of a beginner is as strong in the comparison as in the arena', () => {
  comeAsNewcomer();
  let met = new m_role_look_profile_toc();
  let powers: readonly p_kv_64[] = [];
  // Notes the profile and the powers of the same visit, as the test is about the two agreeing.
  const note: ChangeMessage = (message) => {
    if (message instanceof m_role_look_profile_toc) met = message;
    if (message instanceof m_role_compare_toc) powers = message.tar_powers;
    return message;
  };
  compare(note, GameConst.MATCH_TYPE_ARENA, strangers);
  // The profile has to show less power than the stranger has in the world, and the kinds of the
  // comparison have to add up to exactly this lowered number.
  expect(met.profile.power).toBeLessThan(strangers[0].power);
  expect(powers.reduce((sum, { val }) => sum + val, 0)).toBe(met.profile.power);
  expect(Math.min(...powers.map(({ val }) => val))).toBeGreaterThan(0);
});

test('a weapon of the other player tells what it gives him', () => {
  const game = compare();
  game.raise(ModuleCommand.REQUEST_POWER_COMPARE_SINGLE, PowerCompareType.SWEAPON);
  // Only an owned weapon opens its tips on a tap, so the first row is taken whose right side isn't
  // 未拥有.
  const his = game.findAll(PowerCompareMasterWeaponItem).find(({ rightTxt }) => rightTxt.text !== '未拥有');
  game.tap(his!.rightItem);
  expect(game.texts.some((text) => text.includes('一阶天赋'))).toBe(true);
});

test('a late answer about another player doesn’t change the comparison', () => {
  const game = compare();
  const tar_powers = [1, 2, 3, 4, 5].map((key) => new p_kv_64({ key, val: 7777 }));
  // The open dialog compares others[0], so showPowers has to drop this answer by its role_id. The
  // wait after it gives the message time to be handled; otherwise the missing text would prove
  // little.
  game.server.push(new m_role_compare_toc({ role_id: others[1].role_id, tar_powers }));
  game.stage.wait(100);
  expect(game.texts).not.toContain('7777');
});

test('an own hero in the temple shows what his main hero wears', () => {
  demo.enter();
  const [main, sharer] = [1, 6].map((heroId) => HeroDataCenter.instance.getHero(heroId)!);
  // Ties the second hero to the first one, whose equipment and soul he then has to show while he
  // stays the hero himself.
  sharer.temple_hero_id = main.hero_id;
  const { equips, soul } = shownHeroOf(main);
  // With nothing worn, the comparison below would hold for two empty lists and prove nothing.
  expect(equips.length).toBeGreaterThan(0);
  expect(shownHeroOf(sharer)).toMatchObject({ hero: sharer, equips, soul });
});

test('a bond of mounts tells how far both have come, and a tap on it what its skill does', () => {
  const game = demo.enter();
  const [first, second] = ConfigManager.cfg_ride_tujian_levelCache.get(1)!;
  const row = game.stage.stage.addChild(new PowerCompareRdieTuJianItem());
  // Both sides get a real row, but the own one is marked as empty, so LV.0 has to appear whatever
  // level the first row has.
  const pair = { myinfo: first, otherInfo: second, isMyEmpty: true, isOtherEmpty: false };
  row.UpdateItem(new UIListItemData(0, pair));
  expect([row.myActiveNumTxt.text, row.otherActiveNumTxt.text]).toEqual(['LV.0', `LV.${second.level}`]);
  // The picture gets a size by hand, so that the tap has an area to hit.
  row.otherSkillNameImg.size(200, 56);
  game.tap(row.otherSkillNameImg);
  row.destroy();
  expect(game.texts).toContain('羁绊技能');
});
