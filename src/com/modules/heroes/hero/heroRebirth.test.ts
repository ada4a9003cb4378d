/*
 * Plays inheritance, rebirth and sacrifice of heroes the way a player does: a command opens the
 * dialog, taps go to buttons by their text or as nodes, and the checks read the texts on the
 * screen, the client's records and the demo world's bag. Many tests are about timing. They set
 * `server.delayMs` to hold answers back, press more buttons meanwhile, and then check that the
 * late answer changes only the hero it is about. The order of taps, waits and changes of the delay
 * is therefore part of what is tested.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { personWith } from '#demo/content/people';
import { lineUpsOf, mainLineUp, rosterOf } from '#demo/world/heroes/heroes';
import { bagOf } from '#demo/world/items/items';
import { EquipReturnGoodsVo } from '#modules/items/goods/EquipReturnGoodsVo';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { LineUpDialog } from '../lineUp/LineUpDialog.ts';
import { HeroImmolateDialog } from './dialog/HeroImmolateDialog.ts';
import { HeroInheritDialog } from './dialog/HeroInheritDialog.ts';
import { HeroShowDialog } from './dialog/HeroShowDialog.ts';
import { HeroDataCenter } from './HeroDataCenter.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { HeroPickerView } from './HeroPickerView.ts';
import { m_hero_inherit_tos, m_hero_update_list_toc } from './heroMessages.ts';
import { closeCelebration, countOf, reads } from './heroScreens.fixture.ts';

const demo = useDemoWorld();

test('a fresh hero inherits level, stage and the place in the line-up', () => {
  const game = demo.enter();
  // Looks the hero up in the demo world's roster by the name of his type; a name that is missing
  // there throws here at once.
  const idOf = (name: string) =>
    rosterOf(game.player).find(({ type_id }) => personWith(type_id).name === name)!.hero_id;
  const reinforcements = HeroDataCenter.LINE_UP_YUAN_JUN;
  // 关平 stands in two line-ups and 陆逊 in the third, so the exchange is seen from both sides. The 0
  // is an empty first place: at the end 关平 has to stand in the second place, where 陆逊 was, and not
  // move up.
  lineUpsOf(game.player)
    .set(mainLineUp, [idOf('关平')])
    .set(HeroDataCenter.LINE_UP_AREAN, [idOf('关平')])
    .set(reinforcements, [0, idOf('陆逊')]);
  HeroDataCenter.instance.m_equip_auto_load_tos(idOf('关平'));
  game.stage.wait(1000);
  closeCelebration(game);
  // A function, since the same count is taken twice: above 0 before the inheritance, which gives
  // the 0 after it a meaning.
  const worn = () => HeroEquipManager.instance.getAllEquips(idOf('关平')).length;
  expect(worn()).toBeGreaterThan(0);
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  reads(game, '陆逊', '关平+1');
  game.tapOn('继 承');
  // 陆逊 stands in line-ups himself, so the game asks once more.
  game.tapOn('继续继承');
  game.stage.wait(4000);
  // The heir's page now has the values that came from 关平, while the waiting time before has let
  // the celebration run.
  reads(game, '32', '1阶+4');
  const types = [mainLineUp, HeroDataCenter.LINE_UP_AREAN, reinforcements];
  const heroIds = types.map((type) => HeroDataCenter.instance.getLineUpListByType(type));
  // 关平 has become too weak for his gear: it lies in the bag, where 陆逊 finds it.
  expect(worn()).toBe(0);
  // Main line-up and reinforcements share no hero, so 关平 takes the place that 陆逊 has left.
  expect(heroIds).toEqual([[idOf('陆逊')], [idOf('陆逊')], [0, idOf('关平')]]);
  game.stage.tapAt(360, 60);
  game.stage.wait(400);
  // The dialog now offers 关平 as the next fresh hero.
  reads(game, '关平', '刘备+2');
});

test.each([
  ['the least rare hero', 37, '关平'],
  ['another one if he has hardly anything to give', 5, '刘备'],
])('the hero who is offered first as the giver is %s', (_, level, giver) => {
  const game = demo.enter();
  // Set before the dialog opens, so the first choice of a giver already finds this level: with 37
  // 关平 is offered, with 5 he is passed over for 刘备.
  HeroDataCenter.instance.hero_list.find(({ type_id }) => personWith(type_id).name === '关平')!.level = level;
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  game.tapOn('继 承');
  // The question names the giver, so its text tells whom the dialog had chosen. If no question is
  // open, `find` gives undefined and the check fails.
  expect(game.texts.find((text) => text.includes('继承操作'))).toContain(giver);
});

// Both cases run the same taps. They differ only in the pause between the heir's arrow and the
// giver's arrow, 100 ms against 1000 ms, and this decides from which giver the second arrow
// starts.
test.each([
  ['at once turns to the giver who stood there before', 100, '关平'],
  ['later turns to the one who has come there', 1000, '赵云'],
])('another heir may have other givers: a tap on their arrow %s', (_, wait, giver) => {
  const game = demo.enter();
  const heroes = HeroDataCenter.instance.hero_list;
  // With four stars, 太史慈 becomes a possible heir, who can't inherit from heroes with five.
  heroes.find(({ type_id }) => personWith(type_id).name === '太史慈')!.star = 4;
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  const [{ btnDestLeft, btnDestRight, btnSrcLeft, btnSrcRight, btbInherit }] = game.findAll(HeroInheritDialog);
  game.tap(btnDestRight);
  game.stage.wait(1000);
  // Shows the first hero from whom this heir can inherit.
  game.tap(btnSrcRight);
  game.stage.wait(1000);
  // Goes back to the first heir, for whom the choice of givers is a different one again.
  game.stage.tap(btnDestLeft);
  game.stage.wait(wait);
  game.stage.tap(btnSrcLeft);
  game.stage.wait(1000);
  game.tap(btbInherit);
  expect(game.texts.find((text) => text.includes('继承操作'))).toContain(giver);
});

test('taps that hurry the celebration of an heir don’t start another inheritance', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_INHERIT_DIALOG);
  const { btbInherit } = game.findAll(HeroInheritDialog)[0];
  game.tap(btbInherit);
  game.tapOn('继续继承');
  // Twenty taps with 700 ms after each cover 14 seconds, enough to tap through the celebration and
  // to go on tapping where the button lies.
  for (let taps = 0; taps < 20; taps++) {
    game.stage.tap(btbInherit);
    game.stage.wait(700);
  }
  expect(game.findAll(HeroShowDialog)).toEqual([]);
  expect(game.server.sent(m_hero_inherit_tos)).toHaveLength(1);
  // The button must not stay dead after the hurried taps: a further press, made after a pause,
  // leads to a new inheritance with its own celebration.
  game.stage.wait(1000);
  game.tap(btbInherit);
  game.tapOn('继续继承');
  expect(game.findAll(HeroShowDialog)).toHaveLength(1);
});

test('the rebirth of a hero in line-ups asks twice, and gives back what he has cost and worn', () => {
  const game = demo.enter();
  // Hero 20 is 陆逊. With this he shares the level of hero 1, so the question has to name him in
  // addition to the line-ups.
  HeroDataCenter.instance.getHero(20)!.temple_hero_id = 1;
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  // Counts stacks, not single items. It is taken before the rebirth, so the gear taken off and the
  // goods given back must show as more stacks.
  const pieces = bagOf(game.player).goods.length;
  game.tapOn('免费重生');
  expect(game.texts.join()).toContain('曹操在征战,竞技场,军团试炼,擂台争霸玩法中已上阵，陆逊在占星台共享其等级');
  game.tapOn('继续重生');
  game.tapOn('确 定');
  // Level and stage go back to their beginnings, but the four stars are kept.
  expect(HeroDataCenter.instance.getHero(1)).toMatchObject({ level: 1, stage: 0, star: 4 });
  expect(HeroEquipManager.instance.getAllEquips(1)).toEqual([]);
  expect(bagOf(game.player).goods.length).toBeGreaterThan(pieces);
  reads(game, '典韦+4');
});

test('a second request for a rebirth before the line breaks isn’t paid for', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.server.delayMs = 2000;
  // The first three taps send a rebirth. The last two open the question again while the answer is
  // still out, and 确 定 is not tapped a second time.
  for (const text of ['免费重生', '继续重生', '确 定', '免费重生', '继续重生']) game.tapOn(text);
  reads(game, '重生确认');
  // The delay ends before the line is cut, so what the server sends after that is not held back as
  // well.
  game.server.delayMs = 0;
  game.cutLine(game.greetings);
  expect(HeroDataCenter.instance.getHero(1)!.level).toBe(1);
  expect(game.texts).not.toContain('重生确认');
});

test('a late answer about a rebirth leaves the question about the next hero open', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.server.delayMs = 3000;
  for (const text of ['免费重生', '继续重生', '确 定']) game.tapOn(text);
  const type = EquipReturnGoodsVo.HERO_REBIRTH;
  // Opens the question about hero 20 directly, while the answer about hero 1 is still on its way.
  // When that arrives, hero 1 is at level 1, but the dialog on the screen belongs to another hero
  // and has to stay.
  game.raise(ModuleCommand.OPEN_EQUIP_RETURN_DIALOG, new EquipReturnGoodsVo({ type, heroId: 20, goodsList: [] }));
  game.stage.wait(3000);
  expect(HeroDataCenter.instance.getHero(1)!.level).toBe(1);
  reads(game, '重生确认');
});

test('heroes are reborn for nothing while their activity runs, and for gold afterwards', () => {
  const game = demo.enter();
  // Runs a whole rebirth by way of the given button and returns the gold it took: 0 while it is
  // free, 100 afterwards. Closing the dialogs lets the next call start from an empty screen.
  const priceAt = (button: string) => {
    const before = DataCenter.myGold;
    game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
    for (const text of [button, '继续重生', '确 定']) game.tapOn(text);
    game.closeDialogs();
    return before - DataCenter.myGold;
  };
  expect(priceAt('免费重生')).toBe(0);
  // Stops one tap short of 确 定, so that the end of the activity comes while the question is open.
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  for (const text of ['免费重生', '继续重生']) game.tapOn(text);
  reads(game, '重生确认');
  game.stay(3);
  // The activity has ended, and the player has only agreed to a free rebirth: the question goes.
  expect(game.texts).not.toContain('重生确认');
  game.closeDialogs();
  expect(priceAt('100元宝 重生')).toBe(100);
  // The activity comes back on the next Wednesday.
  game.stay(4);
  game.closeDialogs();
  expect(priceAt('免费重生')).toBe(0);
});

test.each([
  ['reborn', ModuleCommand.OPEN_HERO_RECYCLE_DIALOG, '免费重生', ['继续重生', '确 定']],
  ['robbed by an heir', ModuleCommand.OPEN_HERO_INHERIT_DIALOG, '继 承', ['继续继承']],
] as const)('a second press before a late answer leaves no other hero %s', (_, opening, button, confirmations) => {
  const game = demo.enter();
  const { instance } = HeroDataCenter;
  // Both actions leave a hero at level 1, so one more hero reset by mistake would raise this
  // number.
  const beginners = () => instance.hero_list.filter(({ level }) => level === 1).length;
  game.raise(opening);
  game.server.delayMs = 4000;
  game.tapOn(button);
  for (const confirmation of confirmations) game.tapOn(confirmation);
  // The pause is shorter than the delay of 4000 ms, so the second press comes while the client
  // still shows the hero as he was.
  game.stage.wait(1500);
  game.tapOn(button);
  // The confirmation still speaks of the hero that the first tap has reset meanwhile: it must not reset another.
  game.stage.wait(4000);
  // Counted only after the first answer has come, so the reset that was wanted is already
  // included.
  const before = beginners();
  game.server.delayMs = 0;
  // The question may have closed by itself or may still be open. Both are allowed; if it is open,
  // agreeing to it must not reset anybody.
  for (const confirmation of confirmations) if (game.texts.includes(confirmation)) game.tapOn(confirmation);
  game.stage.wait(4000);
  expect(beginners()).toBe(before);
});

test('the question before a rebirth names those who share the hero’s level, also if he stands in no line-up', () => {
  const game = demo.enter();
  const { instance } = HeroDataCenter;
  const placesOf = ({ hero_id }: p_hero) => instance.getHeroLineUpTypeList(hero_id);
  // `flatMap` gathers the line-ups of all heroes before the first one is emptied, so the loop
  // doesn't work on a list that shrinks. A line-up that holds several heroes is merely emptied
  // more than once.
  for (const type of instance.hero_list.flatMap(placesOf)) instance.setLineUpListByType([], type);
  const idle = instance.hero_list.find((hero) => hero.level > 1 && placesOf(hero).length === 0)!;
  // Hero 1, 曹操, now takes his level from the idle hero; the question must give this as its only
  // reason to warn.
  instance.getHero(1)!.temple_hero_id = idle.hero_id;
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  // Leaves the picker with this one hero, so the button below can only mean him.
  game.findAll(HeroPickerView)[0].show([idle]);
  game.tapOn('免费重生');
  const name = personWith(idle.type_id).name;
  expect(game.texts.join()).toContain(`曹操在占星台共享${name}的等级，重生将初始化武将所有养成，是否继续重生？`);
  game.tapOn('继续重生');
  reads(game, '重生确认');
});

test('the question before a rebirth leads to the line-up in which the hero stands', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_RECYCLE_DIALOG);
  game.tapOn('免费重生');
  game.tapOn('前往布阵');
  // The hero stands in several line-ups, but exactly one dialog opens, and it is the one for the
  // fighting line-up.
  expect(game.findAll(LineUpDialog).map(({ lineUpType }) => lineUpType)).toEqual([HeroDataCenter.LINE_UP_FIGHT]);
});

test('chips of a hero become rarer ones; the hero stays', () => {
  const game = demo.enter();
  // `Object.assign` changes the record in the demo world itself and returns it. The push then
  // tells the client, with type 2 because the hero isn't new.
  const hero = Object.assign(rosterOf(game.player)[2], { star: 10 });
  game.server.push(new m_hero_update_list_toc({ update_type: 2, hero_list: [hero] }));
  game.raise(ModuleCommand.OPEN_HERO_IMMOLATE_DIALOG);
  game.tap(game.findAll(HeroImmolateDialog)[0].emptyCard);
  game.tapOn('张辽+3');
  reads(game, '当前拥有155个碎片');
  game.tapOn('献 祭');
  game.tapOn('确 认');
  // Of the 155 chips shown before, 5 are left, so 150 have been used.
  expect(countOf(game, '张辽碎片')).toBe(5);
  expect(HeroDataCenter.instance.getHero(3)).not.toBeNull();
});

test('a late answer about one sacrifice leaves the next hero chosen', () => {
  const game = demo.enter();
  // All heroes get ten stars, so that after the first one another can be chosen as well.
  const heroes = rosterOf(game.player).map((hero) => Object.assign(hero, { star: 10 }));
  game.server.push(new m_hero_update_list_toc({ update_type: 2, hero_list: heroes }));
  game.raise(ModuleCommand.OPEN_HERO_IMMOLATE_DIALOG);
  const [dialog] = game.findAll(HeroImmolateDialog);
  game.tap(dialog.emptyCard);
  game.tapOn('张辽+3');
  game.tapOn('献 祭');
  // Set between the two taps, so it is the answer to the confirmed sacrifice that is held back.
  game.server.delayMs = 60_000;
  game.tapOn('确 认');
  game.tap(dialog.heroSpr);
  game.tapOn('甄姬+3');
  // Lets the held answer arrive now, after 甄姬 has taken the place of 张辽 in the dialog.
  game.server.finish();
  game.stage.wait(500);
  reads(game, '甄姬+3');
});
