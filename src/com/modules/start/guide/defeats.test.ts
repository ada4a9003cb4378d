/*
 * Checks the advice that newcomers get after a lost battle, from the choice of hint to the hand
 * that points on the screen. Some tests work on the demo server alone: they shape a roster and
 * line-up, then compare the guide ids that showLesson returns. The others enter a running game,
 * push or follow such a hint, and look at texts, tabs, hands and levels. State set on a player
 * must be in place before the lesson is asked for, and the in-game tests wait between steps so
 * that dialogs and hands can appear.
 */
import { expect, test } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { personNamed } from '#demo/content/people';
import { Player } from '#demo/server/World';
import { showLesson } from '#demo/world/campaign/lessons';
import { lineUpsOf, mainLineUp, recruit, rosterOf } from '#demo/world/heroes/heroes';
import { grownTo } from '#demo/world/heroes/heroGrowth';
import { learn } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { draggingOf, trainingBefore } from '#demo/world/start/chapterTalks';
import {
  catchingUpOf,
  earning,
  fillingUp,
  guanPing,
  guideToExchange,
  leadOn,
  trainingOf,
} from '#demo/world/start/helpingHands';
import { Point } from '#engine/geom/Point';
import { m_hero_set_lineup_toc, p_hero_lineup } from '#modules/heroes/hero/heroMessages';
import { LineUpHeroItem } from '#modules/heroes/lineUp/view/LineUpHeroItem';
import { useDemoWorld } from '#test/demoGame';
import { GuideMgr } from './GuideMgr.ts';
import { GuideEnd } from './GuideTipIns.ts';
import { m_guide_finish_tos, m_guide_hint_toc } from './guideMessages.ts';
import { enterUnled, follow, obey, yueYing } from './newcomer.fixture.ts';

const demo = useDemoWorld();

test('after a defeat newcomers hear what their line-up lacked, and are sent to train if it lacked nothing', () => {
  const newcomer = new Player('new', 1);
  // These are hero ids, as the line-up needs them; they shadow the imported names, which the
  // in-game tests use as type ids. Hints made with trainingOf take type ids.
  const [yueYing, guanPing, taiShiCi] = rosterOf(newcomer).map(({ hero_id }) => hero_id) as [number, number, number];
  recruit(newcomer, 420601);
  const riders = rosterOf(newcomer).at(-1)!;
  for (const name of ['赵云', '马超', '袁绍']) recruit(newcomer, personNamed(name).id);
  // Counts on recruits standing at the end of the roster in the order in which they came, as
  // riders does above.
  const others = rosterOf(newcomer).slice(-3);
  others.at(-1)!.power = 0;
  const hintFor = (pass: number, ...lineUp: number[]) => {
    // Three who are of no account here take the free places; the weakest of them rests first.
    const free = others.map(({ hero_id }) => hero_id);
    // A 0 counts as free just like a missing place. With taiShiCi, guanPing, 0, yueYing, the three
    // others take places 2, 4 and 5. With four heroes named, only places 4 and 5 are free, and the
    // one whose power is 0 stays in camp.
    const places = Array.from({ length: 6 }, (_, place) => lineUp[place] || free.shift()!);
    lineUpsOf(newcomer).set(mainLineUp, places);
    return showLesson(newcomer, pass).map((hint) => (hint as m_guide_hint_toc).guide_id);
  };
  // 关平 is to go to the back from where he stands; experience is spent first.
  expect(hintFor(8, taiShiCi, guanPing, 0, yueYing)).toEqual([draggingOf(420_008, 1, true)]);
  // The same heroes with guanPing at index 3 instead of 1: nothing is left to drag, so the advice
  // falls back to training.
  expect(hintFor(8, taiShiCi, yueYing, 0, guanPing)).toEqual([trainingOf(310801)]);
  // Whoever has experience to spend takes nobody's levels away.
  expect(hintFor(10, guanPing, taiShiCi, 0, yueYing)).toEqual([trainingBefore(420_110)]);
  expect(hintFor(10, guanPing, riders.hero_id, taiShiCi, yueYing)).toEqual([trainingOf(215201)]);
  // Who has spent everything can't train, but quick fights are free from the sixth level on.
  learn(newcomer, 60_000);
  // Set after learn, so that the cases below start without hero experience whatever the new levels
  // brought.
  roleOf(newcomer).attr.hero_exp = 0;
  expect(hintFor(10, guanPing, riders.hero_id, taiShiCi, yueYing)).toEqual([earning]);
  expect(hintFor(10, guanPing, taiShiCi, 0, yueYing)).toEqual([420_010]);
  // The line-up stays as it was. The riders' level alone turns the hint from 420010 into 420110,
  // the guide that trainingBefore wrapped while there was experience to spend.
  riders.level = 3;
  expect(hintFor(10, guanPing, taiShiCi, 0, yueYing)).toEqual([420_110]);
});

test.each([
  { name: 'has left places free', pass: 7, fielded: 2, levels: [1, 1, 1, 1, 1, 1, 1], isSent: true },
  { name: 'has far stronger heroes in camp', pass: 7, fielded: 6, levels: [1, 1, 1, 1, 1, 1, 12], isSent: true },
  { name: 'has only weak ones in camp', pass: 7, fielded: 6, levels: [7, 7, 7, 7, 7, 7, 1], isSent: false },
  { name: 'keeps a place for 关羽', pass: 12, fielded: 5, levels: [12, 12, 12, 12, 12, 1], isSent: false },
])('after a defeat, whoever $name is sent to line up anew first: $isSent', ({ pass, fielded, levels, isSent }) => {
  const newcomer = new Player('new', 1);
  for (const name of ['赵云', '马超', '黄忠', '张飞']) recruit(newcomer, personNamed(name).id);
  const heroes = rosterOf(newcomer);
  // Leaves one hero for each level. The roster must be at least that long, or the loop below would
  // hand undefined to grownTo.
  heroes.length = levels.length;
  for (const [index, level] of levels.entries()) grownTo(heroes[index], { level });
  // Whoever comes after the first fielded heroes stays in camp: in the second row that is the one
  // of level 12, in the third the one of level 1.
  lineUpsOf(newcomer).set(
    mainLineUp,
    heroes.slice(0, fielded).map(({ hero_id }) => hero_id),
  );
  // Only the first hint counts, since lining up has to come before other advice. There must be one
  // even where isSent is false.
  const [hint] = showLesson(newcomer, pass) as m_guide_hint_toc[];
  expect(hint.guide_id === fillingUp).toBe(isSent);
});

test.each([
  {
    name: 'whom they have left behind, then what the line-up lacked if half of it has kept up',
    levels: [12, 12, 1],
    fallen: 310801,
    hints: [catchingUpOf(260801), draggingOf(420_008, 1, false)],
  },
  {
    name: 'only whom they have left behind, and who has fallen first, if only one has kept up',
    levels: [1, 12, 2],
    fallen: 260801,
    hints: [catchingUpOf(260801)],
  },
])('after a defeat newcomers hear $name', ({ levels, fallen, hints }) => {
  const newcomer = new Player('new', 1);
  const [yueYing, guanPing, taiShiCi] = rosterOf(newcomer);
  // The levels are given in line-up order, not in roster order. In the first case yueYing has
  // level 1 and the other two have 12, so two of three have kept up; in the second only guanPing
  // has.
  for (const [index, hero] of [taiShiCi, guanPing, yueYing].entries()) hero.level = levels[index];
  lineUpsOf(newcomer).set(mainLineUp, [taiShiCi.hero_id, guanPing.hero_id, 0, yueYing.hero_id]);
  const first = showLesson(newcomer, 8, fallen);
  // Stands in for the training that the first hint asks for, so that leadOn finds it done.
  yueYing.level++;
  const next = leadOn(new m_guide_finish_tos({ guide_id: hints[0], op_type: GuideEnd.Done }), newcomer);
  expect([...first, ...next]).toEqual(hints.map((guide_id) => new m_guide_hint_toc({ guide_id })));
});

test('whoever has left his back row open is led to train, and back at the front a hand drags 关平 there', () => {
  const game = enterUnled(demo);
  const [healer, guard, archer] = rosterOf(game.player).map(({ hero_id }) => hero_id);
  const lineUp = new p_hero_lineup({ type: mainLineUp, hero_id_list: [archer, guard, 0, healer, 0, 0] });
  // The line-up has to arrive before the hint, which speaks of the hero at index 1, here the
  // guard.
  game.server.push(new m_hero_set_lineup_toc({ lineup_list: [lineUp] }));
  game.server.push(new m_guide_hint_toc({ guide_id: draggingOf(420_008, 1, true) }));
  for (let seconds = 0; seconds < 4; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  expect(game.texts).toContain('武将详情');
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(1000);
  obey(game);
  game.stage.wait(1000);
  // The tips are keyed by what they point at, so the first key is the card to drag.
  const [card] = GuideMgr.ins.guideTipList.keys();
  const { x, y } = card.localToGlobal(new Point(card.width / 2, card.height / 2));
  game.stage.drag(x, y, x - 192, y);
  game.stage.wait(1000);
  // Empty places have no hero, hence the optional access.
  const placeOf = (type: number) => game.findAll(LineUpHeroItem).find(({ hero }) => hero?.type_id === type)!.x;
  // Equal x means the same row: the drag went sideways only, to where yueYing stands.
  expect(placeOf(guanPing)).toBe(placeOf(yueYing));
  game.stage.wait(1000);
  expect(GuideMgr.ins.curGuideId).toBe(0);
});

test('after a defeat newcomers are led to the one in their line-up who is to be trained', () => {
  const game = enterUnled(demo);
  const [first, second, third] = rosterOf(game.player);
  lineUpsOf(game.player).set(mainLineUp, [first.hero_id, second.hero_id, third.hero_id]);
  // One level behind, so that a single training makes both equal again.
  second.level = first.level - 1;
  follow(game, trainingOf(second.type_id), showLesson(game.player, 2));
  expect(second.level).toBe(first.level);
});

test.each([
  { choice: '再次征战', tab: MainIconConst.TAB_GUAJI, hand: 'icon2' },
  { choice: '升级武将', tab: MainIconConst.TAB_HEROES, hand: 'HeroListItem0' },
])('after a defeat $choice leads where it says, and from there a hand shows whom to train', ({ choice, tab, hand }) => {
  const game = enterUnled(demo);
  const [hero] = rosterOf(game.player);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.raise(ModuleCommand.OPEN_FIGHT_FAIL_DIALOG, GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.server.push(new m_guide_hint_toc({ guide_id: trainingOf(hero.type_id) }));
  game.stage.wait(1000);
  game.tapOn(choice);
  game.stage.wait(2000);
  // Hidden hands yield an empty array, which flatMap drops; just the names of visible targets
  // remain.
  const hands = [...GuideMgr.ins.guideTipList].flatMap(([{ name }, { visible }]) => (visible ? name : []));
  expect([hooks.menu.selectedTab(), hands]).toEqual([tab, [hand]]);
  // The guide hasn't been followed to its end, so it is cleared rather than left to the next test.
  GuideMgr.ins.clear();
});

test.each([
  { minutes: 0.5, isTold: true },
  { minutes: 1.5, isTold: false },
])('whoever comes back to the march $minutes minutes after a defeat is told why he lost: $isTold', (start) => {
  const game = enterUnled(demo);
  game.raise(ModuleCommand.OPEN_FIGHT_FAIL_DIALOG, GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.server.push(new m_guide_hint_toc({ guide_id: guideToExchange(guanPing, yueYing, false) }));
  game.stage.wait(1000);
  game.tapOn('升级武将');
  // Half a minute is 30,000 ms and one and a half are 90,000, so the two cases only fix that the
  // advice lapses somewhere in between.
  game.stage.wait(start.minutes * 60_000);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(1000);
  expect(game.texts.some((text) => text.includes('换个位置'))).toBe(start.isTold);
  GuideMgr.ins.clear();
});
