/*
 * Plays through the line-up screen in a demo world with its own server, and compares what stands
 * on the six places with what is requested and stored. `openLineUp` enters the game, opens a
 * line-up and returns helpers that tap, drag and read hero ids, where 0 is an empty place. Tests
 * move time themselves by frames and waits, and raise the server's `delayMs` to look at the time
 * between a save and its answer. The later ones turn to reinforcements, recommended line-ups, the
 * temple, guides, messages and loading.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { Career } from '#core/constants/Career';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { p_hero } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { careerOf } from '#demo/world/fighters';
import { roleOf } from '#demo/world/role';
import { lessons, trainingBefore } from '#demo/world/start/chapterTalks';
import { fillingUp, sightingOf } from '#demo/world/start/helpingHands';
import { Handler } from '#engine/core/Handler';
import { middleOf } from '#engine/display/middleOf';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { m_maze_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { GuaJiDialog } from '#modules/campaign/guaJi/dialog/GuaJiDialog';
import { MasterHaloHuanDialog } from '#modules/gear/masterHalo/dialog/MasterHaloHuanDialog';
import { LineUpGains } from '#modules/gear/masterHalo/view/LineUpGains';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { HeroInfoMaxLvDialog } from '../hero/dialog/HeroInfoMaxLvDialog.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import {
  m_hero_set_lineup_toc,
  m_hero_set_lineup_tos,
  m_hero_update_list_toc,
  p_hero_lineup,
} from '../hero/heroMessages.ts';
import { EHeroTempleOperateType, HeroTemple2DataCenter } from '../heroTemple2/HeroTemple2DataCenter.ts';
import { LineUpDialog } from './LineUpDialog.ts';
import { LineUpFoe } from './view/LineUpFoe.ts';
import { LineUpHeroItem } from './view/LineUpHeroItem.ts';
import { LineUpHeroListItem } from './view/LineUpHeroListItem.ts';
import { LineUpHeroSelectItem } from './view/LineUpHeroSelectItem.ts';
import { LineUpInfoDescIns } from './view/LineUpInfoDescIns.ts';
import { YuanjunListItem } from './view/YuanjunListItem.ts';

const demo = useDemoWorld();
const { LINE_UP_FIGHT, LINE_UP_AREAN, LINE_UP_RANDOM_PVP } = HeroDataCenter;
/**
 * Looked up outside the tests, because the table of a `test.each` below needs it while the file is
 * being loaded.
 */
const healing = lessons.find(({ career }) => career === Career.Healer)!;

/** Opens a line-up, and gives the test what the player does and sees there. */
function openLineUp(type: number = LINE_UP_FIGHT, callback: Handler | null = null) {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [type, callback, null, false]);
  // The three places in front come first, each column from above.
  const cards = () => game.findAll(LineUpHeroItem).sort((a, b) => b.x - a.x || a.y - b.y);
  // Cards are sorted by where they are at this moment, so a number means a place and not a card. A
  // card in the hand counts where it hangs, so positions are read before a press.
  const at = (place: number) => middleOf(cards()[place]);
  // Gives undefined for a hero who has no card in the list, such as one who stands by as a
  // reinforcement.
  const cardOf = (heroId: number) =>
    game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === heroId);
  return {
    game,
    at,
    cards,
    // Empty places read as 0, just as the lists sent to the server write them, so both can be
    // compared directly.
    standing: () => cards().map(({ hero }) => hero?.hero_id ?? 0),
    cardOf,
    tapHero: (heroId: number) => game.tap(cardOf(heroId)),
    drag(place: number, target: { x: number; y: number }) {
      const { x, y } = at(place);
      game.stage.drag(x, y, target.x, target.y);
      game.stage.frame();
    },
  };
}

test('heroes come from the list and go back to it, change places, and are saved', () => {
  const { game, standing, tapHero, drag, at } = openLineUp();
  expect(standing()).toEqual([1, 2, 3, 4, 5, 6]);
  // All six places are taken and none is chosen, so the tap changes nothing and only a message
  // appears.
  tapHero(7);
  expect([game.texts, standing()]).toEqual([expect.arrayContaining(['已上满武将！']), [1, 2, 3, 4, 5, 6]]);

  // A tap on a fielded hero takes him out. That leaves a 0 at place 1, which hero 7 then fills:
  // [1, 0, 3, 4, 5, 6] becomes [1, 7, 3, 4, 5, 6].
  tapHero(2);
  tapHero(7);
  // The hero lacks equipment, so the game asks first.
  game.tapOn('继续上阵');
  expect(standing()).toEqual([1, 7, 3, 4, 5, 6]);
  // A drop on a taken place swaps the two: hero 1 goes to place 4, and hero 5 comes to place 0.
  drag(0, at(4));
  expect(standing()).toEqual([5, 7, 3, 4, 1, 6]);
  // A little too far down is still the lowest place.
  drag(2, { x: at(2).x, y: 620 });
  expect(standing()).toEqual([5, 7, 3, 4, 1, 6]);
  // This point lies over the list, where a dropped hero leaves the line-up. The others don't move
  // up; his place stays as a 0.
  drag(5, { x: 360, y: 900 });
  expect(standing()).toEqual([5, 7, 3, 4, 1, 0]);

  game.tapOn('保 存');
  expect(game.server.requests).toContainEqual(
    new m_hero_set_lineup_tos({ lineup_type: LINE_UP_FIGHT, hero_id_list: [5, 7, 3, 4, 1, 0] }),
  );
  expect(game.findAll(LineUpDialog)).toEqual([]);
  expect(HeroDataCenter.instance.getLineUpListByType(LINE_UP_FIGHT)).toEqual([5, 7, 3, 4, 1, 0]);
});

test('in a full line-up, a new hero takes the place of the one whom the player has chosen, or onto whom he drags him', () => {
  const { game, cards, standing, tapHero, cardOf, at } = openLineUp();
  const tapPlace = (place: number) => game.tap(cards()[place]);
  const dragCard = (heroId: number, { x, y }: { x: number; y: number }) => {
    const from = middleOf(cardOf(heroId)!);
    game.stage.drag(from.x, from.y, x, y);
    // `CardLift` slides the list back within 200 ms after a drop. The wait outlasts that, so the
    // next card is not looked for while it still moves.
    game.stage.wait(400);
  };
  // With a place chosen, the same tap that failed in a full line-up replaces whoever stands there:
  // hero 2 leaves for hero 7.
  tapPlace(1);
  tapHero(7);
  // The hero lacks equipment, so the game asks first.
  game.tapOn('继续上阵');
  expect(standing()).toEqual([1, 7, 3, 4, 5, 6]);

  // Who is tapped twice is chosen no longer.
  tapPlace(1);
  tapPlace(1);
  tapHero(8);
  expect([game.texts, standing()]).toEqual([expect.arrayContaining(['已上满武将！']), [1, 7, 3, 4, 5, 6]]);

  dragCard(8, at(4));
  game.tapOn('继续上阵');
  expect(standing()).toEqual([1, 7, 3, 4, 8, 6]);
  // Hero 1 stands at place 0 already, so dragging his card from the list onto place 2 fields him
  // no second time but swaps him with hero 3.
  dragCard(1, at(2));
  expect(standing()).toEqual([3, 7, 1, 4, 8, 6]);
  // Let go between the places and the list, nobody comes.
  dragCard(2, { x: 700, y: 600 });
  expect(standing()).toEqual([3, 7, 1, 4, 8, 6]);
});

test('the player sees what each change makes of the line-up’s power', () => {
  const { game, tapHero } = openLineUp();
  const [editor] = game.findAll(LineUpDialog);
  const shown = () => [editor.powerTxt.text, editor.powerChangeTxt.text];
  // The six add up to 105,000, shown as 10.5万. Without hero 2 and his 5000, 100,000 remain.
  const powers = [90_000, 5000, 4000, 3000, 2000, 1000];
  for (const [index, power] of powers.entries()) HeroDataCenter.instance.getHero(index + 1)!.power = power;
  // The powers were written straight into the heroes, so the screen has to be told by an event.
  game.raise(ModuleCommand.REFRESH_HERO_INFO);
  game.stage.frame();
  expect(shown()).toEqual(['10.5万', '']);
  tapHero(2);
  expect(shown()).toEqual(['10.0万', '-5000']);
  tapHero(2);
  game.tapOn('继续上阵');
  // The change is measured against the line-up before the player touched it. Measured against the
  // last step, it would now read 5000 more.
  expect(shown()).toEqual(['10.5万', '']);
});

test.each([
  { whom: 'the last shield', career: Career.Guard, advice: null },
  { whom: 'the last healer', career: Career.Healer, advice: null },
  { whom: 'the healer whom he was told to field', career: Career.Healer, advice: trainingBefore(healing.guide) },
])('whoever lines up the strongest by one button keeps $whom', ({ career, advice }) => {
  // Opened as the main line-up first, only to note who stands there before the powers change.
  const { game, standing } = openLineUp();
  const isNeeded = ({ type_id: id }: p_hero) => careerOf({ id }) === career;
  const standingOnes = () => standing().map((heroId) => HeroDataCenter.instance.getHero(heroId)!);
  const before = standingOnes().filter(isNeeded);
  // Judged by power alone, nobody of the needed career would be picked: hero 3, for example, gets
  // 97 against the 10,000 of the others.
  for (const hero of HeroDataCenter.instance.hero_list) hero.power = isNeeded(hero) ? 100 - hero.hero_id : 10_000;
  if (advice) game.server.push(new m_guide_hint_toc({ guide_id: advice }));
  // The screen is opened anew as that of the campaign, after powers and advice have been set.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [GameConst.MATCH_TYPE_MAIN_BATTLE, null, null, false]);
  game.tapOn('一键上阵');
  // The question about missing equipment depends on who gets picked, so it is answered only if it
  // comes.
  if (game.texts.includes('继续上阵')) game.tapOn('继续上阵');
  // One of the needed career is enough: only the first of those who stood there before stays,
  // however many there were.
  expect(standingOnes().filter(isNeeded)).toEqual(before.slice(0, 1));
});

test.each([
  { power: 95, stays: true },
  { power: 50, stays: false },
])(
  'of $power to 100, the only one whom the enemies fear stays at the press of that button: $stays',
  ({ power, stays }) => {
    const { game, standing } = openLineUp();
    const heroes = HeroDataCenter.instance.hero_list;
    const careers: readonly number[] = [Career.Strategist, Career.Healer];
    const careerOfHero = ({ type_id: id }: p_hero) => careerOf({ id });
    // The strategist is the one whom the enemies fear here, the healer the one who is needed
    // anyway. Each is the first of his career among the player's heroes.
    const [feared, healer] = careers.map((career) => heroes.find((one) => careerOfHero(one) === career)!);
    const others = heroes.filter((one) => !careers.includes(careerOfHero(one)));
    const strong = others.slice(0, 5);
    // Five heroes have 100 and the rest 1, so power alone would pick these five. The feared one
    // then gets the 95 or 50 of the case.
    for (const hero of heroes) hero.power = strong.includes(hero) ? 100 : 1;
    feared.power = power;
    // The only healer stays in any case: somebody has to leave when the fifth of the strong ones comes.
    const hero_id_list = [feared, healer, ...strong.slice(1)].map((one) => one.hero_id);
    const lineUp = new p_hero_lineup({ type: LINE_UP_FIGHT, hero_id_list });
    // Three shields stand in front on this pass.
    game.server.push(
      new m_hero_set_lineup_toc({ lineup_list: [lineUp] }),
      new m_guide_hint_toc({ guide_id: sightingOf(9) }),
    );
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [GameConst.MATCH_TYPE_MAIN_BATTLE, null, null, false]);
    game.tapOn('一键上阵');
    if (game.texts.includes('继续上阵')) game.tapOn('继续上阵');
    // The message says that an enemy is no longer countered, and that going back undoes it. It
    // must appear exactly when the feared hero has left.
    const isMissed = game.texts.some((text) => /不再克敌，.*点返回可撤销/.test(text));
    expect([standing().includes(feared.hero_id), isMissed]).toEqual([stays, !stays]);
  },
);

test('a hero stays in the hand that holds him, whatever another finger does', () => {
  const { game, standing, at } = openLineUp();
  // Both points are read before the press, as the order of the cards follows their positions.
  const [from, to] = [at(0), at(1)];
  const { pointer } = engine;
  pointer.down(from.x, from.y, 0, true);
  // `CardSwap` turns a press into a drag after 50 ms, so by now the hero is held.
  game.stage.wait(100);
  // A second finger taps where the heroes to choose from are: released there, a dragged hero would leave the line-up.
  pointer.down(360, 900, 1, true);
  pointer.up(360, 900, 1);
  expect(standing()).toEqual([1, 2, 3, 4, 5, 6]);
  // The first finger goes on as if nothing had happened, and its release swaps places 0 and 1.
  pointer.move(to.x, to.y);
  pointer.up(to.x, to.y);
  expect(standing()).toEqual([2, 1, 3, 4, 5, 6]);
});

test('a hero follows a hand that has moved before he was held', () => {
  const { game, standing, at } = openLineUp();
  const [from, to] = [at(0), at(1)];
  engine.pointer.down(from.x, from.y, 0, true);
  // This move comes before the 50 ms are over, when `CardSwap` ignores moves. The release has to
  // catch up on it, or the hero would fall back to place 0.
  engine.pointer.move(to.x, to.y);
  game.stage.wait(100);
  engine.pointer.up(to.x, to.y);
  expect(standing()).toEqual([2, 1, 3, 4, 5, 6]);
});

test('heroes that change meanwhile stay where they are, and those who leave free their places', () => {
  const { game, standing, tapHero } = openLineUp();
  // An unsaved change, which must outlive both changes that follow.
  tapHero(1);
  HeroDataCenter.instance.delHero(6);
  // A power far above the others would bring hero 7 to the front if the list were sorted again.
  const trained = new p_hero({ ...HeroDataCenter.instance.getHero(7)!, level: 90, power: 1e9 });
  game.server.push(new m_hero_update_list_toc({ update_type: 2, hero_list: [trained] }));
  game.stage.frame();
  const listed = game.findAll(LineUpHeroSelectItem).map(({ heroItem }) => heroItem.hero!);
  expect(listed.slice(0, 7).map(({ hero_id }) => hero_id)).toEqual([1, 2, 3, 4, 5, 7, 8]);
  // Hero 7 is still sixth in the list, now with his new level. Place 0 is free by the player's
  // tap, and place 5 because hero 6 is gone.
  expect([listed[5].level, standing()]).toEqual([90, [0, 2, 3, 4, 5, 0]]);
});

test('a mode begins with the main line-up; its fight gets the heroes until the server knows them', () => {
  const fights: unknown[][] = [];
  // Bound values come before those given at the call, so each recorded fight begins with 'bound'.
  const start = new Handler(null, (...values) => fights.push(values), ['bound']);
  const { game } = openLineUp(LINE_UP_RANDOM_PVP, start);
  game.tapOn('开始挑战');
  game.server.push(
    new m_hero_set_lineup_toc({
      lineup_list: [new p_hero_lineup({ type: LINE_UP_RANDOM_PVP, hero_id_list: [1, 2, 3, 4, 5, 6] })],
    }),
  );
  expect(game.findAll(LineUpDialog)).toEqual([]);
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [LINE_UP_RANDOM_PVP, start, null, false]);
  game.tapOn('开始挑战');
  // The first fight has to carry the heroes, as the server had no line-up of this type. After its
  // message the second one carries an empty list.
  expect(fights).toEqual([
    ['bound', LINE_UP_RANDOM_PVP, [1, 2, 3, 4, 5, 6]],
    ['bound', LINE_UP_RANDOM_PVP, []],
  ]);
});

test('going from one line-up to the next keeps what is not saved yet; all close together', () => {
  const { game, standing, tapHero } = openLineUp();
  game.raise(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW);
  // Takes hero 2 out without saving; the line-up of the arena, shown next, must not be touched by
  // that.
  tapHero(2);
  game.tapOn('个人竞技');
  expect([standing(), game.findAll(LineUpDialog).length]).toEqual([[1, 2, 3, 4, 5, 6], 1]);
  // This command is for a line-up opened alone. Among several it must neither close the screen nor
  // drop the unsaved change.
  game.raise(ModuleCommand.CLOSE_LINE_UP_DIALOG);
  game.tapOn('征战');
  expect(standing()).toEqual([1, 0, 3, 4, 5, 6]);

  // Saving one of several line-ups closes none of them.
  game.tapOn('保 存');
  expect([HeroDataCenter.instance.getLineUpListByType(LINE_UP_FIGHT), standing()]).toEqual([
    [1, 0, 3, 4, 5, 6],
    [1, 0, 3, 4, 5, 6],
  ]);
  game.tap(game.findAll(LineUpDialog)[0].topIns.closeBtn);
  // Asks the layer for its children instead of searching the screen, so that a line-up which is
  // open but not in front would be noticed, too.
  expect(dialogs.children.filter((one) => one instanceof LineUpDialog)).toEqual([]);
});

test('where the screen stays open, its button is yellow only while something is to be saved', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW);
  // The colour is read from the name of the button's picture.
  const calls = () => game.findAll(LineUpDialog)[0].btnOk.skin.includes('Yellow');
  const seen = [calls()];
  game.tap(game.findAll(LineUpHeroSelectItem)[0]);
  seen.push(calls());
  game.tapOn('保 存');
  // The earlier two values were noted before and after the change; the last is read here, after
  // saving.
  expect([...seen, calls()]).toEqual([false, true, false]);
});

test('going back without saving asks whether to save', () => {
  const { game, standing, tapHero } = openLineUp();
  const saved = () => [LINE_UP_FIGHT, LINE_UP_AREAN].map((type) => HeroDataCenter.instance.getLineUpListByType(type));
  const goBack = () => game.tap(game.findAll(LineUpDialog)[0].topIns.closeBtn);
  // Nothing has been changed yet, so the screen closes without a question.
  goBack();
  expect(game.texts).not.toContain('不保存');

  game.raise(ModuleCommand.OPEN_LINE_UP_MULTI_TYPE_VIEW);
  tapHero(2);
  game.tapOn('个人竞技');
  expect(standing()).toEqual([1, 2, 3, 4, 5, 6]);
  // The player leaves from the arena, whose line-up is unchanged. The question has to come for the
  // main one, which is not in front.
  goBack();
  // The question is still there when a fight begins and closes all other dialogs.
  LayerManager.closeAllDialog();
  game.stage.wait(1000);
  game.tapOn('保 存');
  // The answer saves the main line-up without hero 2, while that of the arena keeps its six.
  expect(saved()).toEqual([
    [1, 0, 3, 4, 5, 6],
    [1, 2, 3, 4, 5, 6],
  ]);

  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [LINE_UP_FIGHT, new Handler(null, () => {}), null, false]);
  tapHero(3);
  goBack();
  game.stage.wait(1000);
  game.tapOn('不保存');
  // Hero 3 was taken out only on the screen, so what was saved before still counts, and the dialog
  // is gone.
  expect([saved()[0], game.findAll(LineUpDialog)]).toEqual([[1, 0, 3, 4, 5, 6], []]);
});

test('the end of a fight elsewhere leaves the line-up as the player arranges it', () => {
  const { game, standing, tapHero } = openLineUp();
  // A result of the maze has nothing to do with the main line-up, which stays open.
  game.server.push(new m_maze_fight_result_toc({ is_success: true }));
  expect(standing()).toEqual([1, 2, 3, 4, 5, 6]);
  // When the fight for this very line-up ends, the dialog only closes once the player has no unsaved change left.
  tapHero(2);
  game.raise(ModuleCommand.CLOSE_LINE_UP_DIALOG, LINE_UP_FIGHT);
  game.stage.wait(1000);
  expect(standing()).toEqual([1, 0, 3, 4, 5, 6]);
  // With hero 2 back at his place, the line-up equals the saved one again. The close that was held
  // back can now happen, without another command.
  tapHero(2);
  // The hero lacks equipment, so the game asks first.
  game.tapOn('继续上阵');
  game.stage.wait(1000);
  expect(game.findAll(LineUpDialog)).toEqual([]);
});

test('a change that is made while the server still saves is not lost', () => {
  const { game, standing, tapHero } = openLineUp();
  tapHero(2);
  // The answer takes 700 ms, so hero 3 is taken out while the first save is still on its way. The
  // wait of 1000 lets the answer in.
  game.server.delayMs = 700;
  game.tapOn('保 存');
  tapHero(3);
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // The answer says [1, 0, 3, 4, 5, 6]. Taken over as it is, it would bring hero 3 back.
  expect(standing()).toEqual([1, 0, 0, 4, 5, 6]);
  game.tapOn('保 存');
  expect(HeroDataCenter.instance.getLineUpListByType(LINE_UP_FIGHT)).toEqual([1, 0, 0, 4, 5, 6]);
  expect(game.findAll(LineUpDialog)).toEqual([]);
});

test('the line-up that is opened again before the answer shows what was saved', () => {
  const { game, standing, drag, at } = openLineUp();
  drag(0, at(1));
  // The dialog is closed and opened again within this second, so it first shows itself before the
  // server has confirmed the swap.
  game.server.delayMs = 1000;
  game.tapOn('保 存');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [LINE_UP_FIGHT, null, null, false]);
  game.stage.wait(1200);
  expect(standing()).toEqual([2, 1, 3, 4, 5, 6]);
  // The dialog closes without a question: nothing is left to save.
  game.closeDialogs();
  expect(game.findAll(LineUpDialog)).toEqual([]);
});

test('what is saved on the way back from a fight of the campaign is the main line-up, and stands there the next time', () => {
  const fight = new Handler(null, () => {}, null, false);
  const { game, standing, drag, at } = openLineUp(GameConst.MATCH_TYPE_MAIN_BATTLE, fight);
  drag(0, at(1));
  // Going back with heroes 1 and 2 swapped raises the question, which the tap on 保 存 below
  // answers.
  game.tap(game.findAll(LineUpDialog)[0].topIns.closeBtn);
  game.server.delayMs = 700;
  game.tapOn('保 存');
  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [GameConst.MATCH_TYPE_MAIN_BATTLE, fight, null, false]);
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // Edited for the campaign, but stored under the type of the main line-up.
  const main = HeroDataCenter.instance.getLineUpListByType(LINE_UP_FIGHT);
  expect([standing(), main]).toEqual([
    [2, 1, 3, 4, 5, 6],
    [2, 1, 3, 4, 5, 6],
  ]);
});

test('reinforcements take places that have opened, strengthen the others, and are no choice for the line-up any more', () => {
  const game = demo.enter();
  const standingBy = () => game.findAll(YuanjunListItem).map(({ card }) => card.hero?.hero_id ?? 0);
  // The server's own record of the role. Its power shows whether the reinforcements really count,
  // beyond what the screen says.
  const { attr } = roleOf(game.player);
  const powerAlone = attr.power;
  game.raise(ModuleCommand.OPEN_YUAN_JUN_DIALOG);
  // The sixth place is still locked; a tap only tells the level that opens it.
  game.tap(game.findAll(YuanjunListItem)[5]);
  expect(game.texts).toContain('80级开启');

  game.tap(game.findAll(YuanjunListItem)[1]);
  const firstListed = game.findAll(LineUpHeroListItem)[0];
  // The very object is kept, as the list of the line-up is searched for it below.
  const chosen = firstListed.head.heroInfo as p_hero;
  const name = firstListed.txtName.text;
  game.tap(firstListed.btn);
  expect(standingBy()).toEqual([0, chosen.hero_id, 0, 0, 0, 0]);
  expect(attr.power).toBeGreaterThan(powerAlone);

  game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [LINE_UP_FIGHT, null, null, false]);
  expect(game.findAll(LineUpHeroSelectItem).map(({ heroItem }) => heroItem.hero)).not.toContain(chosen);
  game.raise(ModuleCommand.CLOSE_LINE_UP_DIALOG);

  // On a taken place the list also offers to take its hero down.
  game.tap(game.findAll(YuanjunListItem)[1]);
  game.tapOn('卸 下');
  expect(game.texts).toContain(`${name}已卸下`);
  expect(standingBy()).toEqual([0, 0, 0, 0, 0, 0]);
  // The same number as before, so no part of the gain remains.
  expect(attr.power).toBe(powerAlone);
});

test('heroes for reinforcements are chosen one after the other, however slow the line is', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_YUAN_JUN_DIALOG);
  game.tap(game.findAll(YuanjunListItem)[0]);
  game.server.delayMs = 900;
  game.tap(game.findAll(LineUpHeroListItem)[0].btn);
  // The list stays open until the server has answered; it may not close on the tap alone.
  expect(game.findAll(LineUpHeroListItem).length).toBeGreaterThan(0);
  game.stage.wait(1000);
  game.server.delayMs = 0;
  // After 1000 ms the answer, due after 900, has closed the list and filled the place.
  expect(game.findAll(LineUpHeroListItem)).toEqual([]);
  expect(game.findAll(YuanjunListItem)[0].card.hero).not.toBeNull();
});

test('a place that a recommended line-up leaves free leads nowhere', () => {
  const game = demo.enter();
  const rows = ConfigManager.cfg_tui_jian_lineupCache.get(1)!;
  // The 0 in the middle is the free place, between two taken ones.
  ConfigManager.cfg_tui_jian_lineupCache.set(1, [{ ...rows[0], heroIds: '150101|0|130301' }]);
  // The configuration is shared by the tests of this file, so the original rows are put back even
  // if this test fails.
  onTestFinished(() => void ConfigManager.cfg_tui_jian_lineupCache.set(1, rows));
  game.raise(ModuleCommand.OPEN_LINE_UP_TUI_JIAN);
  // Cards are told apart by the number at the end of their names. The first is not needed and
  // skipped.
  const [, free, taken] = [1, 2, 3].map((place) =>
    game.findAll(LineUpHeroItem).find(({ name }) => name === `LineUpHeroItem${place}`),
  );
  game.tap(free);
  expect(game.findAll(HeroInfoMaxLvDialog)).toEqual([]);
  // The taken place shows that taps do arrive here, so the silence of the free one means
  // something.
  game.tap(taken);
  expect(game.findAll(HeroInfoMaxLvDialog)).toHaveLength(1);
});

test('recommended line-ups show their heroes at their best, and whom to ask about them', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LINE_UP_TUI_JIAN);
  expect(game.texts).toEqual(expect.arrayContaining(['曹操 +5', '司马懿 +5', '一统天下']));
  game.tapOn('魏·两军会盟');
  expect(game.texts).toEqual(expect.arrayContaining(['郭嘉 +5', '关羽 +5', '两军会盟']));

  game.raise(ModuleCommand.OPEN_LINEUP_HERO_INFO_DIALOG, 150101);
  // This hero belongs to two recommended line-ups, and each gets its own description.
  expect(game.findAll(LineUpInfoDescIns).map(({ titleNameTxt }) => titleNameTxt.text)).toEqual([
    '魏·一统天下',
    '群·两军会盟',
  ]);
});

test('what stands beside the halos leads to them, too', () => {
  const { game } = openLineUp();
  game.tap(game.findAll(LineUpGains)[0].huan2num);
  expect(game.findAll(MasterHaloHuanDialog)).toHaveLength(1);
});

test('a hero in the same row of the temple as a fielded one can’t take another place', () => {
  const game = demo.enter();
  const [first, guest] = [1, 7];
  const { instance: temple } = HeroTemple2DataCenter;
  // Builds row 1 of the temple: its main hero, then an unlocked place, then the guest on that
  // place. From then on the two bar each other from one line-up.
  temple.m_temple_operate_tos(EHeroTempleOperateType.LOAD_MAIN_HERO, 1, 0, first);
  temple.m_temple_operate_tos(EHeroTempleOperateType.UNLOCK_GRID, 1, 1, 0);
  temple.m_temple_operate_tos(EHeroTempleOperateType.LOAD_SHARE_HERO, 1, 1, guest);
  game.stage.wait(400);
  game.closeDialogs();
  const barred = HeroDataCenter.instance.getHero(guest)!;
  const standing = () => HeroDataCenter.instance.getLineUpListByType(LINE_UP_FIGHT);
  // Rows of the list are found by the name they show, so the hero's name is taken from the
  // configuration.
  const buttonOf = ({ type_id }: p_hero) => {
    const name = ConfigManager.cfg_hero_baseCache.get(type_id)!.name;
    return game.findAll(LineUpHeroListItem).find(({ txtName }) => txtName.text === name)!.btn;
  };
  const choose = (position: number) => {
    game.raise(ModuleCommand.OPEN_LINE_UP_HERO_LIST_DIALOG, { type: LINE_UP_FIGHT, position });
    const button = buttonOf(barred);
    // Read before the tap, as the dialog is closed before the function returns.
    const isGrey = button.gray;
    game.tap(button);
    game.closeDialogs();
    return isGrey;
  };
  // Place 1 belongs to somebody else, so hero 1 would stay and stand beside his guest.
  expect(choose(1)).toBe(true);
  expect(game.texts.some((text) => text.startsWith('不能上阵与占星台'))).toBe(true);
  expect(standing()).not.toContain(guest);
  // The barred hero may take the place of the very hero who bars him.
  expect(choose(standing().indexOf(first))).toBe(false);
  expect(standing()).toContain(guest);
});

test('a guide to the campaign points into no line-up for another fight', () => {
  const game = demo.enter();
  const { ins: guide } = GuideMgr;
  guide.isStartGuide = true;
  guide.curGuideId = fillingUp;
  // Starts the guide right at its step in this dialog, instead of playing through the steps before
  // it.
  guide.curStep = guide.curGuideHelper.findIndex(({ ui_name }) => ui_name === 'LineUpDialog');
  const isShownIn = (type: number) => {
    game.raise(ModuleCommand.OPEN_LINE_UP_DIALOG, [type, null, null, false]);
    game.stage.wait(1000);
    const isPointing = guide.pointsAt(game.findAll(LineUpDialog)[0].btnAutoSelect);
    game.closeDialogs();
    return isPointing;
  };
  // One guide serves both calls, the arena first. The second value thus also shows that the wrong
  // line-up has not used up the step.
  expect([isShownIn(LINE_UP_AREAN), isShownIn(GameConst.MATCH_TYPE_MAIN_BATTLE)]).toEqual([false, true]);
});

test('messages hide neither heroes nor buttons of the line-up', () => {
  const { game, at, tapHero } = openLineUp();
  // All places are taken: a message says so.
  tapHero(7);
  game.stage.wait(400);
  // The newest message is the last child. Its bounds are taken after 400 ms, when it has had time
  // to come in.
  const message = (dialogs.getChildByName('toasts') as Sprite).children.at(-1)!.getBounds();
  // Place 2 is the lowest of the front column; the message has to begin more than 100 below its
  // middle and end above the buttons.
  expect(message.y).toBeGreaterThan(at(2).y + 100);
  expect(message.bottom).toBeLessThanOrEqual(game.findAll(LineUpDialog)[0].actionBox.y);
});

test('the faces of the enemies come together with the window', () => {
  const game = demo.enter();
  // The spy only listens; the real loading still runs.
  const load = vi.spyOn(BaseDialog, 'toLoadRes');
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  const faces = game.findAll(LineUpFoe).map(({ head }) => head.headImg.skin);
  // Picks the one call that asks for the first face. Were the faces loaded apart from the window,
  // this call would lack the window's own files and the check would fail.
  const files = load.mock.calls.map(([wanted]) => wanted).find((wanted) => wanted.includes(faces[0]));
  expect(files).toEqual(expect.arrayContaining([UrlConfig.LINE_UP_RES, ...faces].flat()));
});
