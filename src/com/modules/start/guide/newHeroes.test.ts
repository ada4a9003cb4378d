/*
 * Checks, in a game joined to the demo world, how newcomers are led to train, place and exchange
 * heroes and to draw new ones. The world's functions change the player's state and return
 * messages; pushing these through the server lets the client follow. Tests then walk the guides
 * with follow and obey, or leave them on purpose, and compare the hands, texts and line-up with
 * what is due. Several tests clear the running guide and open the city at the end, so that what
 * still waits there can play out.
 */
import { expect, test } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { personNamed } from '#demo/content/people';
import { winPasses } from '#demo/world/campaign/campaign';
import { warnOfNext } from '#demo/world/campaign/lessons';
import { campaignOf } from '#demo/world/campaign/progress';
import { lineUpOf, lineUpsOf, mainLineUp, recruit, rosterOf } from '#demo/world/heroes/heroes';
import { changed, grownTo } from '#demo/world/heroes/heroGrowth';
import { welcome } from '#demo/world/heroes/joining';
import {
  guanPing,
  guideToExchange,
  hasAhead,
  inheritance,
  introduce,
  leadThrough,
  placingOf,
  Room,
  showInheritance,
  showPlaceFor,
  spendingOf,
  toCamps,
} from '#demo/world/start/helpingHands';
import { HeroInfoDialog } from '#modules/heroes/hero/dialog/HeroInfoDialog';
import { HeroInheritDialog } from '#modules/heroes/hero/dialog/HeroInheritDialog';
import { LineUpDataCenter } from '#modules/heroes/lineUp/LineUpDataCenter';
import { DrawKinds } from '#modules/heroes/lottery/DrawKinds';
import { m_lottery_start_tos } from '#modules/heroes/lottery/lotteryMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { GuideConst } from './GuideConst.ts';
import { GuideMgr } from './GuideMgr.ts';
import { enterUnled, follow, obey, promoteInstead, taiShiCi, yueYing } from './newcomer.fixture.ts';

const demo = useDemoWorld();
const zhangFei = 210201;
const xiahouDun = 120401;
const guoJia = 140801;
const huaXiong = 420601;
const heroTab = 2;
/**
 * These two have no number written out here, so they are looked up by name. The cast is needed
 * because map yields a plain array.
 */
const [luXun, yuJi] = ['陆逊', '于吉'].map((name) => personNamed(name).id) as [number, number];

/** What hands point at now. */
const handsAt = () => [...GuideMgr.ins.guideTipList].flatMap(([{ name }, { visible }]) => (visible ? name : []));

/** Chooses 许褚 out of the chest that the first passes bring. */
function chooseXuChu(game: DemoGame): void {
  // Three passes bring the chest. The dialogs that they open are closed first, as they would take
  // the taps that follow.
  game.server.push(...winPasses(game.player, 3));
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(1000);
  // His new level is praised first.
  game.stage.tapAt(360, 1270);
  game.stage.wait(1000);
  game.tapOn('领 取');
  game.stage.wait(1000);
  game.stage.tapAt(360, 1270);
  game.stage.wait(1000);
  // The hero has to be chosen before the button that uses the chest can be pressed.
  for (const text of ['许褚', '使 用']) game.tapOn(text);
}

test.each([
  { name: 'nobody else', star: 1, levels: {} },
  { name: '张飞 untrained', star: 2, levels: { [zhangFei]: 1 } },
  { name: '张飞 trained', star: 2, levels: { [zhangFei]: 11 } },
  {
    name: 'more than a row shows',
    star: 2,
    levels: { [yueYing]: 6, [taiShiCi]: 6, [zhangFei]: 11, [xiahouDun]: 6, [guoJia]: 6, [huaXiong]: 6 },
  },
  {
    name: 'those who fight in his place',
    star: 2,
    levels: {
      [yueYing]: 6,
      [taiShiCi]: 6,
      [zhangFei]: 9,
      [xiahouDun]: 10,
      [guoJia]: 14,
      [huaXiong]: 8,
      [GuideConst.zhaoYunTypeId]: 11,
      [luXun]: 1,
      [yuJi]: 1,
    },
    fielded: [yueYing, zhangFei, xiahouDun, guoJia, huaXiong, GuideConst.zhaoYunTypeId],
  },
])('when 关羽 has come, newcomers are led to where 关平 can hand him his levels, beside $name', (start) => {
  const { star, levels, fielded } = start;
  const game = enterUnled(demo);
  const { player, server } = game;
  // Searches the roster at each call, so it also finds heroes who joined since the last one. The
  // type must be in the roster by then.
  const heroOf = (type: number) => rosterOf(player).find(({ type_id }) => type_id === type)!;
  // The keys of the object are type numbers turned into strings, hence Number. Each hero has to
  // join before he can be grown to his level.
  for (const [type, level] of Object.entries(levels)) {
    server.push(...welcome(player, Number(type)), changed(grownTo(heroOf(Number(type)), { level })));
  }
  // The son gets his stars before the father joins, so that the exchange is possible when the
  // guide is chosen.
  server.push(changed(grownTo(heroOf(guanPing), { star })), ...welcome(player, 220101));
  // Without a list of its own a case fields only the son. The last case fills all six places with
  // others, so that neither father nor son fights.
  const places = (fielded ?? [guanPing]).map((type) => heroOf(type).hero_id);
  lineUpsOf(player).set(mainLineUp, places);
  follow(game, inheritance, showInheritance(player));
  // The question whether to go on shows only in some of the cases, so it is answered only when it
  // is there.
  if (game.texts.includes('继续继承')) game.tapOn('继续继承');
  game.stage.wait(500);
  // The levels have changed hands: the father has 5, or 6 where others fight in the son's place,
  // and the son is back at 1.
  expect([heroOf(220101).level, heroOf(guanPing).level]).toEqual([fielded ? 6 : 5, 1]);
  // Nobody else is offered in the same place.
  expect(game.findAll(HeroInheritDialog)).toEqual([]);
  if (!fielded) {
    // The father stands where his son has stood.
    expect(lineUpOf(player)).toContain(heroOf(220101).hero_id);
    return;
  }
  // The father has no place in this case, since the son had none to hand on. So the guide for a
  // full line-up must lead on to where places are given.
  game.closeDialogs();
  follow(game, placingOf(Room.None), []);
  expect(game.texts).toEqual(expect.arrayContaining(['布 阵', '关羽']));
});

test.each([
  { others: [], fielded: 3, room: Room.ForAll, goal: 'into his line-up' },
  { others: [zhangFei, guoJia, xiahouDun], fielded: 5, room: Room.Free, goal: 'to a free place' },
  { others: [zhangFei, guoJia, xiahouDun], fielded: 6, room: Room.None, goal: 'to where others make room' },
])('the first chest opens by itself, and whom a newcomer chooses is led to training and $goal', (start) => {
  const { others, fielded, room } = start;
  const game = enterUnled(demo);
  for (const type of others) recruit(game.player, type);
  const ids = rosterOf(game.player).map(({ hero_id }) => hero_id);
  lineUpsOf(game.player).set(mainLineUp, ids.slice(0, fielded));
  chooseXuChu(game);
  // New heroes are added at the end of the roster, so the last one is the one just chosen.
  const xuChu = rosterOf(game.player).at(-1)!;
  const placing = placingOf(room);
  follow(game, placing, []);
  // The guide must have been finished and not merely left, and the hero trained on the way.
  expect(GuideMgr.ins.finishMissions).toContain(placing);
  expect(xuChu.level).toBeGreaterThan(1);
  expect(game.texts).toEqual(expect.arrayContaining(['布 阵', '黄月英', '许褚']));
  // The posters for the levels that he has reached wait in the city.
  game.openCity();
  game.stage.wait(2000);
});

test('whoever would rather promote the new hero than place him does so, and is led to his place afterwards', () => {
  const game = enterUnled(demo);
  chooseXuChu(game);
  const xuChu = rosterOf(game.player).at(-1)!;
  // Obeys once a second until the first training has worked. The limit of 30 keeps a guide that is
  // stuck from running the test forever.
  for (let seconds = 0; seconds < 30 && xuChu.level === 1; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  promoteInstead(game);
  game.findAll(HeroInfoDialog)[0].close();
  game.stage.wait(1000);
  // After the promotion one hand is left, which points the way to his place.
  expect([...GuideMgr.ins.guideTipList].map(([{ name }, { visible }]) => [name, visible])).toEqual([['icon4', true]]);
  GuideMgr.ins.clear();
  game.openCity();
  game.stage.wait(2000);
});

test('whoever is told to train a new hero and finds his own way there isn’t sent on to the march', () => {
  const game = enterUnled(demo);
  chooseXuChu(game);
  for (let seconds = 0; seconds < 10; seconds++) {
    game.stage.wait(1000);
    // Goes on only while no hand shows, so it gets past the words and stops at the first hand
    // without following it.
    if (handsAt().length === 0) obey(game);
  }
  expect(handsAt()).toEqual(['icon2']);
  // A tap beside the hand, after which the player opens the heroes by himself.
  game.stage.tapAt(360, 900);
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, heroTab);
  game.stage.wait(2000);
  // No hand may call him away while he is at his heroes. Only when he returns to the march below
  // does one point at the fight button.
  expect(handsAt()).toEqual([]);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(2000);
  expect(handsAt()).toEqual(['btnFight']);
  GuideMgr.ins.clear();
  game.openCity();
  game.stage.wait(2000);
});

test('whoever gives the new hero a place by himself isn’t led to do so any more', () => {
  const game = enterUnled(demo);
  const { player, server } = game;
  server.push(...welcome(player, xiahouDun));
  // Reversed, the newest hero comes first and all the others follow.
  const [joined, ...others] = rosterOf(player).toReversed();
  server.push(...showPlaceFor(joined, player));
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(1000);
  const before = handsAt();
  const lineUpWith = (heroes: readonly p_hero[]) => {
    // The zeros stand for places without a hero.
    LineUpDataCenter.instance.m_hero_set_lineup_tos(mainLineUp, [...heroes.map(({ hero_id }) => hero_id), 0, 0, 0]);
    game.stage.wait(1000);
    return handsAt();
  };
  // The calls run from left to right. A line-up without the new hero leaves the hand where it is;
  // one that has him takes it away.
  expect([before, lineUpWith(others), lineUpWith([joined])]).toEqual([['btnFight'], ['btnFight'], []]);
});

test('whoever looks at his heroes as one joins is led to that one, may train others, and places him on the march', () => {
  const game = enterUnled(demo);
  const { player, server } = game;
  server.push(...welcome(player, xiahouDun));
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, heroTab);
  game.stage.wait(1000);
  const joined = rosterOf(player).at(-1)!;
  server.push(...introduce(joined, player));
  // Waits for the first training, for 20 seconds at most.
  for (let seconds = 0; seconds < 20 && joined.level === 1; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  expect(joined.level).toBeGreaterThan(1);
  game.findAll(HeroInfoDialog)[0].close();
  game.stage.wait(3000);
  expect(handsAt()).toEqual(['icon4']);
  // Opening another hero must work in spite of the hand, and no hand may lie over his page.
  game.tapOn('关平');
  game.stage.wait(1000);
  expect([game.findAll(HeroInfoDialog).length, handsAt()]).toEqual([1, []]);
  game.findAll(HeroInfoDialog)[0].close();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(1000);
  // The place is still owed, so the way to it is shown again on the march.
  expect(handsAt()).toEqual(['btnFight']);
  GuideMgr.ins.clear();
  game.openCity();
  game.stage.wait(2000);
});

test('nobody is led to train and place a hero whom he has chosen once more', () => {
  const game = enterUnled(demo);
  // He is in the roster and the line-up before the chest is opened, so choosing him again brings
  // nobody new to train or place.
  recruit(game.player, 110601);
  lineUpsOf(game.player).set(
    mainLineUp,
    rosterOf(game.player).map(({ hero_id }) => hero_id),
  );
  chooseXuChu(game);
  game.stage.wait(1000);
  expect(GuideMgr.ins.curGuideId).toBe(0);
  game.openCity();
  game.stage.wait(2000);
});

test('whoever has tokens of the camps is led to draw with one', () => {
  const game = enterUnled(demo);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  follow(game, toCamps, leadThrough([toCamps], game.player));
  const draws = game.server.sent(m_lottery_start_tos).map(({ lottery_type }) => DrawKinds.nationOf(lottery_type));
  // Exactly one draw, and one whose kind belongs to a nation; an ordinary draw wouldn't pass.
  expect(draws).toEqual([expect.toSatisfy((nation) => nation > 0)]);
});

test('whoever takes something else before he trains is told to train once more, and then of other things', () => {
  const game = enterUnled(demo);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.server.push(...leadThrough([spendingOf(taiShiCi), toCamps], game.player));
  const guideAfterTap = () => {
    game.stage.wait(4000);
    GuideMgr.ins.leaveHints();
    game.stage.wait(1000);
    return GuideMgr.ins.curGuideId;
  };
  // Leaving the hint the first time brings the same guide once more. Leaving it again gives way to
  // the next in the list.
  expect([guideAfterTap(), guideAfterTap()]).toEqual([spendingOf(taiShiCi), toCamps]);
  GuideMgr.ins.clear();
});

test('whoever has tapped past the way to the camps is led there again, some passes later', () => {
  const { player } = enterUnled(demo);
  const isLedAfter = (pass: number) => {
    // Wins just the passes that are lacking, so the numbers in the list must rise. The messages
    // aren't pushed, as only the state of the world is asked.
    winPasses(player, pass - campaignOf(player).pass);
    warnOfNext(player);
    return hasAhead(toCamps, player);
  };
  // The way is offered at pass 6, rests at pass 7 and is offered again by pass 10.
  expect([6, 7, 10].map(isLedAfter)).toEqual([true, false, true]);
});

test('whoever has more heroes than can fight is told once what new ones can have from old ones', () => {
  const game = demo.enter();
  game.openCity();
  const { ins: guide } = GuideMgr;
  guide.isStartGuide = true;
  // Forgets what this player has been told before, so that the words are due on the first visit.
  guide.finishMissions = [];
  const isTold = () => {
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_HEROES);
    game.stage.wait(1000);
    const words = game.texts.some((text) => text.includes('旧将的等级'));
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
    game.stage.wait(5000);
    return words;
  };
  // The second visit is the same as the first, so only the memory of having told it can make the
  // difference.
  expect([isTold(), isTold()]).toEqual([true, false]);
});

test('words about the march wait while the player looks at something else', () => {
  const game = enterUnled(demo);
  const hears = () => game.texts.some((text) => text.includes('换个位置'));
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, heroTab);
  game.stage.wait(1000);
  game.server.push(...leadThrough([guideToExchange(guanPing, yueYing, false)], game.player));
  game.stage.wait(3000);
  // The guide has been handed over, but the heroes are open, and its words are about the march.
  // They must be kept, not dropped, until that page shows.
  expect(hears()).toBe(false);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(3000);
  expect(hears()).toBe(true);
});
