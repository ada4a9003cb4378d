import { expect, onTestFinished, test, vi } from 'vitest';
import type { FightLine } from '#battle/view/FightWords';
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_chapter_dialog } from '#core/config/tables/guides';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { GlobalConfig } from '#core/GlobalConfig';
import { hooks } from '#core/hooks';
import type { Message } from '#core/net/codec';
import { doings } from '#core/net/Doings';
import { send } from '#core/net/send';
import { p_goods } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { personNamed } from '#demo/content/people';
import { Player } from '#demo/server/World';
import { winPasses } from '#demo/world/campaign/campaign';
import { rescue } from '#demo/world/campaign/chapterOne';
import { showLesson } from '#demo/world/campaign/lessons';
import { campaignOf } from '#demo/world/campaign/progress';
import { resistances } from '#demo/world/campaign/resistance';
import { sightings } from '#demo/world/campaign/scouts';
import { refund } from '#demo/world/costs';
import { smithyLevel } from '#demo/world/gear/forge';
import { lineUpOf, lineUpsOf, mainLineUp, recruit, rosterOf } from '#demo/world/heroes/heroes';
import { changed, grownTo } from '#demo/world/heroes/heroGrowth';
import { welcome } from '#demo/world/heroes/joining';
import { equipment } from '#demo/world/items/equipment';
import { learn } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { draggingOf, fightTalks, trainingBefore } from '#demo/world/start/chapterTalks';
import { newcomersGuides } from '#demo/world/start/guide';
import {
  catchingUpOf,
  earning,
  fillingUp,
  firstForging,
  guanPing,
  inheritance,
  leadOn,
  leadThrough,
  oldMan,
  placingOf,
  Room,
  rumourBefore,
  showInheritance,
  sightingOf,
  toCamps,
  trainingOf,
} from '#demo/world/start/helpingHands';
import { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { pictures } from '#engine/resource/pictures';
import { Button } from '#engine/ui/Button';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { m_fight_start_pass_tos, m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { PassRewardDialog } from '#modules/campaign/guaJi/dialog/PassRewardDialog';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { m_main_battle_fight_result_toc } from '#modules/campaign/guaJi/guaJiMessages';
import { EquipDataCenter } from '#modules/gear/equip/EquipDataCenter';
import { GoodsSelectBoxDialog } from '#modules/gear/itemTips/dialog/GoodsSelectBoxDialog';
import { HeroInfoDialog } from '#modules/heroes/hero/dialog/HeroInfoDialog';
import { HeroInheritDialog } from '#modules/heroes/hero/dialog/HeroInheritDialog';
import { m_hero_set_lineup_toc, p_hero_lineup } from '#modules/heroes/hero/heroMessages';
import { HeroStageView } from '#modules/heroes/hero/view/HeroStageView';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { LineUpFoe } from '#modules/heroes/lineUp/view/LineUpFoe';
import { LineUpHeroItem } from '#modules/heroes/lineUp/view/LineUpHeroItem';
import { DrawKinds } from '#modules/heroes/lottery/DrawKinds';
import { LotteryGainDialog } from '#modules/heroes/lottery/dialog/LotteryGainDialog';
import { LotteryDataCenter } from '#modules/heroes/lottery/LotteryDataCenter';
import { m_lottery_start_tos } from '#modules/heroes/lottery/lotteryMessages';
import { CityDialog } from '#modules/home/city/CityDialog';
import { BcMessageVO } from '#modules/people/broadcast/BcMessageVO';
import { MarqueeItemView } from '#modules/people/broadcast/MarqueeItemView';
import { MarqueeUtil } from '#modules/people/broadcast/MarqueeUtil';
import { ChatDataCenter } from '#modules/people/chat/ChatDataCenter';
import { TitleDataCenter } from '#modules/people/title/TitleDataCenter';
import { p_title } from '#modules/people/title/titleMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { openWhenFree } from '#ui/dialogs/comingUp/turns';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { NewTipsMgr } from '#ui/tips/NewTipsMgr';
import { CreatePlayerDialog } from '../createPlayer/CreatePlayerDialog.ts';
import { DataCenter } from '../login/DataCenter.ts';
import { ScriptDialog } from '../plot/ScriptDialog.ts';
import { GuidefightDialog } from './dialog/GuidefightDialog.ts';
import { GuideGirlDialog } from './dialog/GuideGirlDialog.ts';
import { GuideHeroInfoDialog } from './dialog/GuideHeroInfoDialog.ts';
import { PlotGameStartDialog, StoryPart } from './dialog/PlotGameStartDialog.ts';
import { GuideConst } from './GuideConst.ts';
import { GuideMgr } from './GuideMgr.ts';
import { GuideEnd } from './GuideTipIns.ts';
import { m_guide_finish_tos, m_guide_hint_toc, m_guide_mission_toc } from './guideMessages.ts';
import { adviceFor } from './standingAdvice.ts';

const demo = useDemoWorld();
const guides = Object.keys(newcomersGuides).map(Number);

/** A newcomer in the city, at the beginning of the first guide. */
function enter(): DemoGame {
  const newcomer = vi.spyOn(Player.prototype, 'isNewcomer', 'get').mockReturnValue(true);
  const game = demo.enter();
  game.openCity();
  onTestFinished(() => {
    newcomer.mockRestore();
    // The guide has shown these dialogs, and the city only puts them aside.
    game.raise(ModuleCommand.OPEN_BAG_DIALOG);
    game.raise(ModuleCommand.OPEN_ACT_LIST_DIALOG);
    // At this level nobody watches any more whether the player needs a hint.
    game.setRole({ level: 99 });
    // The next free draw comes tomorrow.
    engine.timer.clearAll(LotteryDataCenter.instance);
    game.stage.wait(2000);
  });
  GuideMgr.ins.isStartGuide = true;
  game.server.push(new m_guide_mission_toc({ guide_id: guides[0] }));
  return game;
}

/** Taps where the hand points, and on through what people say. */
function obey(game: DemoGame): void {
  const [target] = [...GuideMgr.ins.guideTipList].find(([, hand]) => hand.visible) ?? [];
  const [hero] = game.findAll(GuideHeroInfoDialog);
  const [gain] = game.findAll(LotteryGainDialog);
  const [chest] = game.findAll(GoodsSelectBoxDialog);
  const isTold = game.findAll(GuideGirlDialog).length > 0 || game.texts.includes('点击空白处关闭');
  if (target) game.tap(target);
  else if (chest) for (const text of ['许褚', '使 用']) game.tapOn(text);
  // Beside the card, which leads on as well.
  else if (hero) game.stage.tapAt(360, 1270);
  else if (isTold) game.stage.tapAt(360, 1220);
  else if (gain?.btnOk.visible) game.tap(gain.btnOk);
  else if (gain) game.stage.tapAt(360, 1270);
}

/** Promotes the hero who was just trained, instead of following the hand. */
function promoteInstead(game: DemoGame): void {
  game.stage.wait(1000);
  game.tapOn('进阶');
  game.stage.wait(1000);
  expect(game.findAll(HeroStageView)).toHaveLength(1);
}

test('whoever does what the guide asks for comes to its end', () => {
  const game = enter();
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.finishMissions.length < guides.length; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  expect(GuideMgr.ins.finishMissions).toEqual(expect.arrayContaining(guides));
  // The hero whom everybody has celebrated grows first.
  const grown = rosterOf(game.player).filter(({ level }) => level > 1);
  expect(grown.map(({ type_id }) => type_id)).toEqual([GuideConst.zhaoYunTypeId]);
  // The posters for the levels that he has reached wait in the city.
  game.openCity();
  game.stage.wait(2000);
});

test('whoever loses the line as he recruits his first hero is led to recruit him once more', () => {
  const game = enter();
  const handsAt = () => [...GuideMgr.ins.guideTipList].flatMap(([target, hand]) => (hand.visible ? target : []));
  const isAtTavern = () => handsAt().some((target) => target instanceof Button && target.label === '招募1次');
  for (let seconds = 0; seconds < 200 && !isAtTavern(); seconds++) {
    obey(game);
    game.stage.wait(1000);
  }
  game.stage.wait(1000);
  // The tavern lies in the city, not in the bag from which he has come.
  expect(hooks.menu.selectedTab()).toBe(MainIconConst.TAB_CITY);
  game.server.lost = [];
  obey(game);
  game.server.lost = null;
  game.cutLine(game.greetings);
  game.stage.wait(2000);
  expect(isAtTavern()).toBe(true);
  obey(game);
  game.stage.wait(2000);
  expect(rosterOf(game.player).some(({ type_id }) => type_id === GuideConst.zhaoYunTypeId)).toBe(true);
});

test('whoever would rather train on than follow the hand does so, and the guide is over', () => {
  const game = enter();
  const training = guides.at(-1)!;
  for (let seconds = 0; seconds < 200 && !GuideMgr.ins.getCurCfg()?.btn_name.endsWith('close'); seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  promoteInstead(game);
  expect(GuideMgr.ins.finishMissions).toContain(training);
  // The letter of welcome waits for him in the city: it would catch his next tap elsewhere.
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.stage.wait(5000);
  expect(game.texts).not.toContain('欢迎来到三国');
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
  game.stage.wait(2000);
  expect(game.texts).toContain('欢迎来到三国');
});

/** Enters as a newcomer whose first guides are over. */
function enterUnled(): DemoGame {
  const game = enter();
  for (const guide of guides) game.raise(ModuleCommand.GUIDE_SKIP, [guide]);
  GuideMgr.ins.clear();
  game.raise(ModuleCommand.CLOSE_GUIDE_GIRL_DIALOG);
  // The letter of welcome has waited for that.
  game.stage.wait(1000);
  game.closeDialogs();
  return game;
}

function follow(game: DemoGame, guide: number, hint: Message[]): void {
  game.closeDialogs();
  game.server.push(...hint);
  for (let seconds = 0; seconds < 30 && !GuideMgr.ins.finishMissions.includes(guide); seconds++) {
    game.stage.wait(1000);
    obey(game);
    // Whoever has trained goes back by himself: the next hand waits there.
    if (GuideMgr.ins.getCurCfg()?.ui_name === 'MainUIBottomLayer') game.findAll(HeroInfoDialog)[0]?.close();
  }
}

const yueYing = 260801;
const taiShiCi = 310801;
const zhangFei = 210201;
const xiahouDun = 120401;
const guoJia = 140801;
const huaXiong = 420601;
const [luXun, yuJi] = ['陆逊', '于吉'].map((name) => personNamed(name).id) as [number, number];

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
  const game = enterUnled();
  const { player, server } = game;
  const heroOf = (type: number) => rosterOf(player).find(({ type_id }) => type_id === type)!;
  for (const [type, level] of Object.entries(levels)) {
    server.push(...welcome(player, Number(type)), changed(grownTo(heroOf(Number(type)), { level })));
  }
  server.push(changed(grownTo(heroOf(guanPing), { star })), ...welcome(player, 220101));
  const places = (fielded ?? [guanPing]).map((type) => heroOf(type).hero_id);
  lineUpsOf(player).set(mainLineUp, places);
  follow(game, inheritance, showInheritance(player));
  if (game.texts.includes('继续继承')) game.tapOn('继续继承');
  game.stage.wait(500);
  expect([heroOf(220101).level, heroOf(guanPing).level]).toEqual([fielded ? 6 : 5, 1]);
  // Nobody else is offered in the same place.
  expect(game.findAll(HeroInheritDialog)).toEqual([]);
  if (!fielded) {
    // The father stands where his son has stood.
    expect(lineUpOf(player)).toContain(heroOf(220101).hero_id);
    return;
  }
  game.closeDialogs();
  follow(game, placingOf(0, Room.None), []);
  expect(game.texts).toEqual(expect.arrayContaining(['布 阵', '关羽']));
});

/** Chooses 许褚 out of the chest that the first passes bring. */
function chooseXuChu(game: DemoGame): void {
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
  for (const text of ['许褚', '使 用']) game.tapOn(text);
}

test.each([
  { others: [], fielded: 3, room: Room.ForAll, goal: 'into his line-up' },
  { others: [zhangFei, guoJia, xiahouDun], fielded: 5, room: Room.Free, goal: 'to a free place' },
  { others: [zhangFei, guoJia, xiahouDun], fielded: 6, room: Room.None, goal: 'to where others make room' },
])('the first chest opens by itself, and whom a newcomer chooses is led to training and $goal', (start) => {
  const { others, fielded, room } = start;
  const game = enterUnled();
  for (const type of others) recruit(game.player, type);
  const ids = rosterOf(game.player).map(({ hero_id }) => hero_id);
  lineUpsOf(game.player).set(mainLineUp, ids.slice(0, fielded));
  chooseXuChu(game);
  const xuChu = rosterOf(game.player).at(-1)!;
  const placing = placingOf(xuChu.type_id, room);
  follow(game, placing, []);
  expect(GuideMgr.ins.finishMissions).toContain(placing);
  expect(xuChu.level).toBeGreaterThan(1);
  expect(game.texts).toEqual(expect.arrayContaining(['布 阵', '黄月英', '许褚']));
  // The posters for the levels that he has reached wait in the city.
  game.openCity();
  game.stage.wait(2000);
});

test('whoever would rather promote the new hero than place him does so, and is led to his place afterwards', () => {
  const game = enterUnled();
  chooseXuChu(game);
  const xuChu = rosterOf(game.player).at(-1)!;
  for (let seconds = 0; seconds < 30 && xuChu.level === 1; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  promoteInstead(game);
  game.findAll(HeroInfoDialog)[0].close();
  game.stage.wait(1000);
  expect([...GuideMgr.ins.guideTipList].map(([{ name }, { visible }]) => [name, visible])).toEqual([['icon4', true]]);
  GuideMgr.ins.clear();
  game.openCity();
  game.stage.wait(2000);
});

test('nobody is led to train and place a hero whom he has chosen once more', () => {
  const game = enterUnled();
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

test('the hand waits until the player has closed the rewards that he has open', () => {
  const game = enterUnled();
  const hands = () => [...GuideMgr.ins.guideTipList].map(([{ name }, { visible }]) => [name, visible]);
  game.raise(ModuleCommand.OPEN_PASS_REWARD_DIALOG);
  game.server.push(new m_guide_mission_toc({ guide_id: guides.at(-1)! }));
  game.stage.wait(1000);
  expect(hands()).toEqual([]);
  game.findAll(PassRewardDialog)[0].close();
  game.stage.wait(1000);
  expect(hands()).toEqual([['icon2', true]]);
  // The hand hides when something comes over the screen, such as praise for a new level.
  game.raise(ModuleCommand.OPEN_PASS_REWARD_DIALOG);
  expect(hands()).toEqual([['icon2', false]]);
  GuideMgr.ins.clear();
});

test('announcements don’t run across the face of the guide who speaks there', () => {
  const game = enter();
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.getCurCfg()?.ui_name !== 'HeroActListDialog'; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  MarqueeUtil.addMarQuee(new BcMessageVO('国战开始', '国战开始', ChatDataCenter.SYSTEM));
  const isRunning = () => {
    game.stage.wait(1500);
    return game.findAll(MarqueeItemView).length > 0;
  };
  expect(isRunning()).toBe(false);
  // The next hand needs no words.
  obey(game);
  expect([GuideMgr.ins.isGuideing, isRunning()]).toEqual([true, true]);
  GuideMgr.ins.clear();
});

test('a system that opens by itself takes no newcomer the hand that leads him through a page', () => {
  const game = enter();
  for (let seconds = 0; seconds < 200 && GuideMgr.ins.getCurCfg()?.ui_name !== 'HeroInfoDialog'; seconds++) {
    game.stage.wait(1000);
    obey(game);
  }
  game.stage.wait(1000);
  NewTipsMgr.ins.init();
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins));
  game.setRole({ level: 60 });
  doings.hear(0, () => game.raise(ModuleCommand.LEVEL_UP));
  game.stage.wait(5000);
  expect(GuideMgr.ins.isGuideing).toBe(true);
  GuideMgr.ins.clear();
});

test('what a player opens for the first time is explained to him, though a new system waits to be announced', () => {
  const game = demo.enter();
  game.setRole({ level: 59 });
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  NewTipsMgr.ins.init();
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(NewTipsMgr.ins));
  game.raise(ModuleCommand.OPEN_GROW_DIALOG);
  game.stage.wait(5000);
  game.setRole({ level: 60 });
  doings.hear(0, () => game.raise(ModuleCommand.LEVEL_UP));
  game.stage.wait(3000);
  game.raise(ModuleCommand.OPEN_EQUIP_DIALOG);
  game.stage.wait(1000);
  expect([...GuideMgr.ins.guideTipList].map(([{ name }, { visible }]) => [name, visible])).toEqual([['check', true]]);
  GuideMgr.ins.clear();
});

test('after a defeat newcomers hear what their line-up lacked, and are sent to train if it lacked nothing', () => {
  const newcomer = new Player('new', 1);
  const [yueYing, guanPing, taiShiCi] = rosterOf(newcomer).map(({ hero_id }) => hero_id) as [number, number, number];
  recruit(newcomer, 420601);
  const riders = rosterOf(newcomer).at(-1)!;
  for (const name of ['赵云', '马超', '袁绍']) recruit(newcomer, personNamed(name).id);
  const others = rosterOf(newcomer).slice(-3);
  others.at(-1)!.power = 0;
  const hintFor = (pass: number, ...lineUp: number[]) => {
    // Three who are of no account here take the free places; the weakest of them rests first.
    const free = others.map(({ hero_id }) => hero_id);
    const places = Array.from({ length: 6 }, (_, place) => lineUp[place] || free.shift()!);
    lineUpsOf(newcomer).set(mainLineUp, places);
    return showLesson(newcomer, pass).map((hint) => (hint as m_guide_hint_toc).guide_id);
  };
  // 关平 is to go to the back from where he stands; experience is spent first.
  expect(hintFor(8, taiShiCi, guanPing, 0, yueYing)).toEqual([draggingOf(420_008, 1, true)]);
  expect(hintFor(8, taiShiCi, yueYing, 0, guanPing)).toEqual([trainingOf(310801)]);
  // Whoever has experience to spend takes nobody's levels away.
  expect(hintFor(10, guanPing, taiShiCi, 0, yueYing)).toEqual([trainingBefore(420_110)]);
  expect(hintFor(10, guanPing, riders.hero_id, taiShiCi, yueYing)).toEqual([trainingOf(215201)]);
  // Who has spent everything can't train, but quick fights are free from the sixth level on.
  learn(newcomer, 60_000);
  roleOf(newcomer).attr.hero_exp = 0;
  expect(hintFor(10, guanPing, riders.hero_id, taiShiCi, yueYing)).toEqual([earning]);
  expect(hintFor(10, guanPing, taiShiCi, 0, yueYing)).toEqual([420_010]);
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
  heroes.length = levels.length;
  for (const [index, level] of levels.entries()) grownTo(heroes[index], { level });
  lineUpsOf(newcomer).set(
    mainLineUp,
    heroes.slice(0, fielded).map(({ hero_id }) => hero_id),
  );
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
  for (const [index, hero] of [taiShiCi, guanPing, yueYing].entries()) hero.level = levels[index];
  lineUpsOf(newcomer).set(mainLineUp, [taiShiCi.hero_id, guanPing.hero_id, 0, yueYing.hero_id]);
  const first = showLesson(newcomer, 8, fallen);
  const next = leadOn(new m_guide_finish_tos({ guide_id: hints[0], op_type: GuideEnd.Done }), newcomer);
  expect([...first, ...next]).toEqual(hints.map((guide_id) => new m_guide_hint_toc({ guide_id })));
});

test('whoever has left his back row open is led to train, and back at the front a hand drags 关平 there', () => {
  const game = enterUnled();
  const [healer, guard, archer] = rosterOf(game.player).map(({ hero_id }) => hero_id);
  const lineUp = new p_hero_lineup({ type: mainLineUp, hero_id_list: [archer, guard, 0, healer, 0, 0] });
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
  const [card] = GuideMgr.ins.guideTipList.keys();
  const { x, y } = card.localToGlobal(new Point(card.width / 2, card.height / 2));
  game.stage.drag(x, y, x - 192, y);
  game.stage.wait(1000);
  const placeOf = (type: number) => game.findAll(LineUpHeroItem).find(({ hero }) => hero?.type_id === type)!.x;
  expect(placeOf(guanPing)).toBe(placeOf(yueYing));
  game.stage.wait(1000);
  expect(GuideMgr.ins.curGuideId).toBe(0);
});

test('after a defeat newcomers are led to the one in their line-up who is to be trained', () => {
  const game = enterUnled();
  const [first, second, third] = rosterOf(game.player);
  lineUpsOf(game.player).set(mainLineUp, [first.hero_id, second.hero_id, third.hero_id]);
  second.level = first.level - 1;
  follow(game, trainingOf(second.type_id), showLesson(game.player, 2));
  expect(second.level).toBe(first.level);
});

test('nobody can pay for a quick fight before the level that brings the second free one, which shows at once', () => {
  const game = enterUnled();
  const { instance: campaign } = GuaJiDataCenter;
  const left = () => [campaign.free_quick_times.key, campaign.quick_times.key];
  game.server.push(...refund(game.player, [[ItemConst.COST_GOLD, 50]]));
  const { gold } = roleOf(game.player).attr;
  for (let fight = 0; fight < 2; fight++) {
    campaign.m_hanging_quick_tos();
    game.stage.wait(500);
  }
  expect([...left(), roleOf(game.player).attr.gold]).toEqual([0, 0, gold]);
  game.server.push(...winPasses(game.player, 8));
  expect(left()).toEqual([1, 5]);
});

test('the fifteenth level brings the first VIP level, as the idle screen promises', () => {
  const newcomer = new Player('new', 1);
  learn(newcomer, 150_000);
  expect(roleOf(newcomer).attr).toMatchObject({ level: 15, vip_level: 1 });
});

test('a new piece calls for the smithy only when that is open', () => {
  const game = demo.enter();
  const piece = new p_goods({ type_id: equipment[0].type_id });
  const callsAt = (level: number) => {
    game.setRole({ level });
    return EquipDataCenter.instance.isEquipForgeRedPoint(piece) > 0;
  };
  expect([callsAt(smithyLevel - 1), callsAt(smithyLevel)]).toEqual([false, true]);
});

test('the ground of the fight in the story comes while the story is told', () => {
  const game = demo.enter();
  game.openCity();
  const loads = vi.spyOn(pictures, 'load');
  onTestFinished(() => loads.mockRestore());
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Opening, null]]);
  game.stage.wait(1000);
  expect(loads.mock.calls.map(([skin]) => skin)).toContainEqual(expect.stringContaining('fightmap/hulao.jpg'));
  game.findAll(PlotGameStartDialog)[0].close();
});

test.each([true, false])('after the story the role gets its name, whether guides may show or not (%s)', (mayShow) => {
  const game = demo.enter();
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  DataCenter.user!.base.role_type = 0;
  // New players on some platforms, and those who review the game, see nothing that could lead to a shop.
  GlobalConfig.showRecharge = mayShow;
  onTestFinished(() => {
    GlobalConfig.showRecharge = true;
  });
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Closing, null]]);
  for (let seconds = 0; seconds < 20 && game.findAll(CreatePlayerDialog).length === 0; seconds++) {
    game.stage.wait(1000);
    game.stage.tapAt(360, 1220);
  }
  expect(game.findAll(CreatePlayerDialog)).toHaveLength(1);
  game.stage.wait(100);
  expect(GuideMgr.ins.finishMissions).toContain(GuideConst.startPlotEndId);
});

test('a newcomer who taps beside the stage hears the story to its end, and is guided then', () => {
  const game = enter();
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Closing, null]]);
  for (let taps = 0; taps < 20 && !GuideMgr.ins.isHolding; taps++) {
    game.stage.wait(1500);
    dialogs.clickAround();
  }
  expect(GuideMgr.ins.finishMissions).toEqual([GuideConst.startPlotEndId, guides[0]]);
});

test('whoever goes on with the story on a dead line comes to its fight when he is back', () => {
  const game = demo.enter();
  game.server.answer(m_fight_start_tos, () => undefined);
  game.raise(ModuleCommand.PLOT_GAME_START_DIALOG, [[StoryPart.Opening, null]]);
  const { startBox } = game.findAll(PlotGameStartDialog)[0];
  game.stage.wait(1000);
  game.tap(startBox);
  game.stage.wait(1000);
  // The request goes out and gets lost before anybody notices.
  game.stage.tap(startBox);
  game.cutLine();
  expect(game.findAll(PlotGameStartDialog)).toEqual([]);
  expect(game.server.sent(m_fight_start_tos)).toHaveLength(2);
});

test('what is said after a victory is said where it was won, before a guide leads elsewhere', () => {
  const game = enterUnled();
  const { player, server } = game;
  const story = { script_id: 1004, condition_type: 2, condition_param: 5 } as cfg_chapter_dialog;
  vi.spyOn(ConfigManager.cfg_chapter_dialog_cache, 'values').mockImplementation(() => [story].values());
  server.push(...winPasses(player, 4));
  game.closeDialogs();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  for (const hero of rosterOf(player)) hero.fight.attack = 100_000;
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_MAIN_BATTLE }));
  const places = new Set<string>();
  for (let seconds = 0; seconds < 15; seconds++) {
    game.stage.wait(1000);
    const place = dialogs.topDialog((one) => one instanceof GuaJiDialog || one instanceof CityDialog)?.name;
    const isTold = game.findAll(ScriptDialog).length > 0;
    if (isTold) places.add(`words: ${place}`);
    if (GuideMgr.ins.isGuideing) places.add(`hand: ${place}`);
    if (isTold || game.texts.includes('点击空白处关闭')) game.stage.tapAt(360, 1220);
  }
  expect([...places]).toEqual(['words: GuaJiDialog', 'hand: CityDialog']);
});

test('whoever has tokens of the camps is led to draw with one', () => {
  const game = enterUnled();
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  follow(game, toCamps, leadThrough([toCamps], game.player));
  const draws = game.server.sent(m_lottery_start_tos).map(({ lottery_type }) => DrawKinds.nationOf(lottery_type));
  expect(draws).toEqual([expect.toSatisfy((nation) => nation > 0)]);
});

test('what is said in an ordinary fight doesn’t stop it, and ends with it', () => {
  const game = enterUnled();
  FightKeeper.isInFight = true;
  const [{ guide, lines }] = fightTalks.filter(({ isInPassing }) => isInPassing);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  onTestFinished(() => told.mockRestore());
  game.raise(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, guide);
  game.stage.wait(100);
  expect([game.findAll(GuidefightDialog), GuideMgr.ins.finishMissions.includes(guide)]).toEqual([[], true]);
  expect(told).toHaveBeenCalledWith(ModuleCommand.FIGHT_PAUSE, false);
  game.stage.wait(10_000);
  const spoken = () => told.mock.calls.filter(([event]) => event === ModuleCommand.FIGHT_SPEAK);
  expect(spoken().map(([, line]) => (line as FightLine).text)).toEqual(lines.map(([, words]) => words));

  // Whoever skips the guide hears no more.
  told.mockClear();
  GuideMgr.ins.finishMissions = [];
  game.raise(ModuleCommand.OPEN_GUIDE_FIGTH_DIALOG, guide);
  game.stage.wait(100);
  FightKeeper.isInFight = false;
  game.stage.wait(10_000);
  expect(spoken()).toHaveLength(1);
});

test('a letter that opens by itself waits until the guide has let go of the player', () => {
  const game = enterUnled();
  game.server.push(new m_guide_hint_toc({ guide_id: firstForging }));
  game.stage.wait(3000);
  const open = vi.fn();
  const letter = new Dialog();
  openWhenFree(letter, open, { kind: 'letter' });
  game.stage.wait(5000);
  expect([GuideMgr.ins.isHolding, open.mock.calls.length]).toEqual([true, 0]);
  GuideMgr.ins.removeAllHand();
  GuideMgr.ins.clear();
  game.stage.wait(3000);
  expect(open).toHaveBeenCalledOnce();
  letter.destroy();
});

test('a press that was meant for the next fight doesn’t skip the warning that has just come', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  GuideMgr.ins.isStartGuide = true;
  const { pass, rumour } = resistances[0];
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(pass) }));
  game.stage.wait(1000);
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  expect(game.texts).toContain(rumour);
});

test.each([
  { name: 'a scout', guide: rumourBefore(resistances[0].pass), words: resistances[0].rumour, isLeading: true },
  { name: 'the story', guide: oldMan.guide, words: '老道躲在盾后，突击的武将够得着！', isLeading: false },
])('what $name has said of the next fight stands where it is prepared, until it is won', (advice) => {
  const { guide, words, isLeading } = advice;
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.server.push(new m_guide_hint_toc({ guide_id: guide }));
  expect(GuideMgr.ins.curGuideId).toBe(isLeading ? guide : 0);
  const isRepeated = () => {
    game.tap(game.findAll(GuaJiDialog)[0].btnFight);
    const [lineUp] = game.findAll(LineUpDialog);
    const { listBox, adviceBox } = lineUp;
    // The advice lies beside the heroes to choose from.
    expect(!adviceBox.visible || listBox.y + listBox.height <= adviceBox.y).toBe(true);
    const isSaid = game.texts.some((text) => text.includes(words));
    lineUp.close();
    game.stage.wait(1000);
    return isSaid;
  };
  expect([isRepeated(), isRepeated()]).toEqual([true, true]);
  game.server.push(new m_main_battle_fight_result_toc({ is_success: true, is_fight_pass: true }));
  game.stage.wait(1000);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  expect(isRepeated()).toBe(false);
});

test('whoever comes back to the page still finds the advice on the next fight where he lines up', () => {
  const game = demo.enter();
  const advice = resistances[0];
  campaignOf(game.player).pass = advice.pass - 1;
  game.server.push(...leadThrough([rumourBefore(advice.pass)], game.player));
  game.reload();
  expect(adviceFor(GameConst.MATCH_TYPE_MAIN_BATTLE)).toContain(advice.rumour);
  expect(GuideMgr.ins.curGuideId).toBe(0);
});

test('who holds the next pass can be seen where the line-up for it is made', () => {
  const game = demo.enter();
  const { player } = game;
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  const isSighted = () => {
    const { foes, habit } = sightings.get(campaignOf(player).pass + 1)!;
    game.tap(game.findAll(GuaJiDialog)[0].btnFight);
    const faces = game.findAll(LineUpFoe).map(({ name, head }) => [name, head.headImg.skin]);
    const awaited = foes.flatMap((id, place) => (id ? [[`foe${place}`, UrlConfig.getHeroHead(id)]] : []));
    expect(faces).toEqual(awaited);
    const isRead = game.texts.some((text) => text.includes(habit));
    game.findAll(LineUpDialog)[0].close();
    game.stage.wait(1000);
    return isRead;
  };
  expect(isSighted()).toBe(true);
  const { pass } = campaignOf(player);
  for (const hero of rosterOf(player)) hero.fight.attack = 1_000_000;
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_MAIN_BATTLE }));
  game.stage.wait(2000);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  expect([isSighted(), campaignOf(player).pass]).toEqual([true, pass + 1]);
});

test.each([
  { name: 'the place for 关羽 free is not', type: GameConst.MATCH_TYPE_MAIN_BATTLE, count: 5, isAsked: false },
  { name: 'another one free is', type: GameConst.MATCH_TYPE_MAIN_BATTLE, count: 4, isAsked: true },
  { name: 'a place free where nobody comes is', type: GameConst.MATCH_TYPE_DAILY_FB, count: 5, isAsked: true },
])('whoever leaves $name asked whether he has forgotten somebody', ({ type, count, isAsked }) => {
  const game = demo.enter();
  game.setRole({ level: 8 });
  const hero_id_list = rosterOf(game.player).map(({ hero_id }, place) => (place < count ? hero_id : 0));
  game.server.push(
    new m_guide_hint_toc({ guide_id: sightingOf(rescue.pass) }),
    new m_hero_set_lineup_toc({ lineup_list: [new p_hero_lineup({ type, hero_id_list: hero_id_list.slice(0, 6) })] }),
  );
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [type, new Handler(null, () => {}), null, false]);
  const isTold = game.texts.some((text) => text.includes('请为援军空出一位'));
  expect(isTold).toBe(type === GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.tapOn('开始挑战');
  expect(game.texts.some((text) => text.includes('的武将，是否继续？'))).toBe(isAsked);
});

test.each([
  { choice: '再次征战', tab: MainIconConst.TAB_GUAJI, hand: 'icon2' },
  { choice: '升级武将', tab: MainIconConst.TAB_HEROES, hand: 'HeroListItem0' },
])('after a defeat $choice leads where it says, and from there a hand shows whom to train', ({ choice, tab, hand }) => {
  const game = enterUnled();
  const [hero] = rosterOf(game.player);
  game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_GUAJI);
  game.raise(ModuleCommand.OPEN_FIGHT_FAIL_DIALOG, GameConst.MATCH_TYPE_MAIN_BATTLE);
  game.server.push(new m_guide_hint_toc({ guide_id: trainingOf(hero.type_id) }));
  game.stage.wait(1000);
  game.tapOn(choice);
  game.stage.wait(2000);
  const hands = [...GuideMgr.ins.guideTipList].flatMap(([{ name }, { visible }]) => (visible ? name : []));
  expect([hooks.menu.selectedTab(), hands]).toEqual([tab, [hand]]);
  GuideMgr.ins.clear();
});

test('advice on the campaign waits for whoever looks after something else first', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  GuideMgr.ins.isStartGuide = true;
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(resistances[0].pass) }));
  game.stage.wait(1000);
  const isTold = () => game.findAll(GuideGirlDialog).length > 0;
  expect(isTold()).toBe(false);
  dialogs.topDialog()!.close();
  game.stage.wait(1000);
  expect(isTold()).toBe(true);
});

test('advice on the campaign waits until a new title has floated by', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  GuideMgr.ins.isStartGuide = true;
  TitleDataCenter.instance.updateTitle(TitleDataCenter.UPDATE_TYPE_ADD, new p_title({ id: 5, level: 1 }));
  game.server.push(new m_guide_hint_toc({ guide_id: rumourBefore(resistances[0].pass) }));
  const isTold = () => game.findAll(GuideGirlDialog).length > 0;
  const seen = new Set<string>();
  for (let tenths = 0; tenths < 50; tenths++) {
    game.stage.wait(100);
    if (game.findAll(FlyAttributeChangeDialog).length > 0) seen.add(isTold() ? 'both' : 'title');
    else if (isTold()) seen.add('words');
  }
  expect([...seen]).toEqual(['title', 'words']);
});

test('whoever has rested in the town finds the hint gone as he drags the map', () => {
  const game = demo.enter();
  game.setRole({ level: 20 });
  game.openCity();
  GuideMgr.ins.isStartGuide = true;
  game.stage.wait(16_000);
  expect(GuideMgr.ins.curGuideId).toBe(GuideConst.timingId);
  const { l1 } = game.findAll(CityDialog)[0];
  const before = l1.x;
  game.stage.drag(360, 500, 300, 500);
  game.stage.wait(300);
  expect([l1.x - before, GuideMgr.ins.curGuideId]).toEqual([-60, 0]);
  // At this level nobody watches any more whether the player needs a hint.
  game.setRole({ level: 99 });
  game.stage.wait(2000);
});

test('whoever has more heroes than can fight is told once what new ones can have from old ones', () => {
  const game = demo.enter();
  game.openCity();
  const { ins: guide } = GuideMgr;
  guide.isStartGuide = true;
  guide.finishMissions = [];
  const isTold = () => {
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_HEROES);
    game.stage.wait(1000);
    const words = game.texts.some((text) => text.includes('旧将的等级'));
    game.raise(ModuleCommand.REQUEST_CHANGER_MAIN_TAB, MainIconConst.TAB_CITY);
    game.stage.wait(5000);
    return words;
  };
  expect([isTold(), isTold()]).toEqual([true, false]);
});
