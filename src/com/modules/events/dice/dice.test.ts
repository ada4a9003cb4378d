/*
 * Plays the dice board through a demo game whose server and clock the tests control. Most tests
 * open the board, bring about a throw by a tap, a direct call or a pushed server message, let
 * stage time pass, and then check the walker's place, the open dialogs, the shown texts or the
 * messages sent. The waits are tied to the pace of a walk, 1000 ms a step or 180 ms when hurried,
 * so a change of pace means new waits here. The later tests arrange spoils in the line-up dialog
 * instead of walking.
 */
import { expect, test } from 'vitest';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { p_item, p_kv } from '#core/net/sharedRecords';
import type { Sprite } from '#engine/display/Sprite';
import { Point } from '#engine/geom/Point';
import { HeroInfoMaxLvDialog } from '#modules/heroes/hero/dialog/HeroInfoMaxLvDialog';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { Purse } from '#modules/home/mainui/Purse';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { ImageTabItem } from '#ui/tabs/ImageTabItem';
import { m_activity_list_toc } from '../activity/activityMessages.ts';
import { hubTabs } from '../timeActivity/hubTabs.ts';
import {
  m_dice_info_toc,
  m_dice_spoil_op_tos,
  m_dice_walk_toc,
  m_dice_walk_tos,
  p_dice_grid,
} from '../timeActivity/timeActivityMessages.ts';
import { LimitTimeDiceView } from './activityPage/LimitTimeDiceView.ts';
import { DiceDataCenter, DiceKind, GridStatus } from './DiceDataCenter.ts';
import { LimitTimeDiceNPCListDialog } from './dialog/LimitTimeDiceNPCListDialog.ts';
import { LimitTimeDiceTipDialog } from './dialog/LimitTimeDiceTipDialog.ts';
import { LimitTimeDragonDiceTipDialog } from './dialog/LimitTimeDragonDiceTipDialog.ts';
import { LimitTimeLineUpDiceDialog } from './dialog/LimitTimeLineUpDiceDialog.ts';
import { LimitTimeDiceItem } from './view/LimitTimeDiceItem.ts';
import { LimitTimeLineUpItem } from './view/LimitTimeLineUpItem.ts';
import { heroOn } from './view/spoils.ts';
import { feetOn } from './walkCells.ts';

const demo = useDemoWorld();

/**
 * Opens the hub at the dice page and hands back the first board found. If none opened, the result
 * is undefined and the test breaks at its first use of the board.
 */
const openBoard = (game: DemoGame) => {
  const page = { bigType: ActBigType.LIMIT_TIME, subType: ActSubType.DICE };
  game.raise(ModuleCommand.OPEN_TIME_ACT_DIALOG, page);
  return game.findAll(LimitTimeDiceView)[0];
};
/** Another page of the hub by its distance from the board. */
const turnTo = (game: DemoGame, distance: number) => {
  // The place is looked up in hubTabs, so the tests hold wherever the board stands among the tabs:
  // distance 0 is its own tab, 1 the one after it.
  const place = hubTabs(ActBigType.LIMIT_TIME).findIndex(({ childId }) => childId === ActSubType.DICE);
  game.tap(game.findAll(ImageTabItem)[place + distance]);
};

test('a dragon die leads as many cells on as the player wants, to a guard who stands there', () => {
  const game = demo.enter();
  const board = openBoard(game);
  const { instance: dice } = DiceDataCenter;
  // With this kind chosen, a tap on the die opens the dialog where the player picks the number of
  // points himself.
  dice.kind = DiceKind.Dragon;
  game.tap(board.btnDice1);
  game.tap(game.findAll(LimitTimeDragonDiceTipDialog)[0].imgDice5);
  game.tapOn('确 认');
  expect(game.server.sent(m_dice_walk_tos).at(-1)).toMatchObject({ type: DiceKind.Dragon, point: 5 });
  // Five steps at 1000 ms take 5000 ms, which the second wait covers; the first one leaves time
  // for the throw that comes before the walk.
  game.stage.wait(3000);
  game.stage.wait(5500);
  expect(dice.info!.cur_pos).toBe(5);
  // The figure is found as the first child of the box. Another child put beneath it would make
  // this check, and the others like it, look at the wrong thing.
  const walker = board.boxItem.children[0];
  expect([walker.x, walker.y]).toEqual([feetOn(5).x, feetOn(5).y]);
  expect(game.findAll(LimitTimeDiceNPCListDialog)).toHaveLength(1);
});

test('gold on the way is counted only when the walker has reached it', () => {
  const game = demo.enter();
  game.openCity();
  openBoard(game);
  // A function, because the label has to be read anew after each wait.
  const gold = () => game.findAll(Purse)[0].item2Txt.text;
  const before = gold();
  // Calls the data centre directly, so no button or choice of points is involved: pass 1, a dragon
  // die, two points.
  DiceDataCenter.instance.m_dice_walk_tos(1, DiceKind.Dragon, 2);
  // The waits add up, so the readings fall at 3500 and 6000 ms, and both are compared with the
  // gold before the throw. The first comes before the end of the two steps and must show 0, the
  // second after it and must show 30.
  const shown = [3500, 2500].map((ms) => {
    game.stage.wait(ms);
    return Number(gold()) - Number(before);
  });
  expect(shown).toEqual([0, 30]);
});

test('a guard fights only whoever stands before him', () => {
  const game = demo.enter();
  openBoard(game);
  const { instance: dice } = DiceDataCenter;
  // Throws, gives the answer 100 ms to arrive, and lists the statuses of the guarded cells alone.
  // The calls build on each other: the second throw leads on from where the first has ended, so
  // the guard who was Open is Locked again.
  const statusAfter = (points: number) => {
    dice.m_dice_walk_tos(1, DiceKind.Dragon, points);
    game.stage.wait(100);
    return dice.info!.list.filter(({ npc_id }) => npc_id > 0).map(({ status }) => status);
  };
  const { Open, Locked } = GridStatus;
  expect(statusAfter(5)).toEqual([Open, Locked, Locked, Locked]);
  expect(statusAfter(6)).toEqual([Locked, Open, Locked, Locked]);
  game.stage.wait(9000);
});

test('a tap on the way makes the walker run', () => {
  const game = demo.enter();
  const board = openBoard(game);
  // The position comes first because the walker counts his way back from cur_pos: with cur_pos 6
  // and 6 steps he begins at cell 1. As both messages are pushed, the client has sent no throw of
  // its own, which the last check relies on.
  game.server.push(
    new m_dice_info_toc({ ...DiceDataCenter.instance.info!, cur_pos: 6 }),
    new m_dice_walk_toc({ cur_pass: 1, type: DiceKind.Normal, point: 6 }),
  );
  game.stage.wait(3500);
  const walker = board.boxItem.children[0];
  game.tap(board.btnDice1);
  // At the usual pace six steps take 6000 ms, more than the 4500 ms waited in all. He can be on
  // cell 6 by now only if the tap has hurried him.
  game.stage.wait(1000);
  expect([walker.x, walker.y]).toEqual([feetOn(6).x, feetOn(6).y]);
  // The board heard nothing of the tap.
  expect(game.server.sent(m_dice_walk_tos)).toHaveLength(0);
});

test('a walk that ends while the player looks at another page shows its guard when he is back', () => {
  const game = demo.enter();
  const board = openBoard(game);
  DiceDataCenter.instance.kind = DiceKind.Dragon;
  game.tap(board.btnDice1);
  game.tap(game.findAll(LimitTimeDragonDiceTipDialog)[0].imgDice5);
  game.tapOn('确 认');
  game.stage.wait(3000);
  turnTo(game, 1);
  // Long enough for all five steps, so the walk ends while the board is hidden. The guard's dialog
  // must wait until the board's tab is tapped again.
  game.stage.wait(5500);
  const guards = () => game.findAll(LimitTimeDiceNPCListDialog).length;
  expect([board.visible, guards()]).toEqual([false, 0]);
  turnTo(game, 0);
  expect(guards()).toBe(1);
});

test('a throw that is answered while the player looks at a guard is shown when he is back', () => {
  const game = demo.enter();
  const board = openBoard(game);
  // The answer takes 700 ms, and the guard is tapped after 400 ms, so it arrives while his dialog
  // is open.
  game.server.delayMs = 700;
  game.stage.tap(board.btnDice1);
  game.stage.wait(400);
  game.stage.tap(game.findAll(LimitTimeDiceItem)[4].hitBox);
  game.stage.wait(1500);
  const falling = () => game.findAll(LimitTimeDiceTipDialog).length;
  // By now the answer has been there for a good while, yet the falling die is held back until the
  // guard's dialog closes.
  expect(falling()).toBe(0);
  game.findAll(LimitTimeDiceNPCListDialog)[0].close();
  game.stage.wait(1000);
  expect(falling()).toBe(1);
});

test('nobody throws again while his last throw is on its way', () => {
  const game = demo.enter();
  const board = openBoard(game);
  DiceDataCenter.instance.kind = DiceKind.Dragon;
  game.tap(board.btnDice1);
  // Slows the server only now, with the choice of points already open, so that the next tap on the
  // die falls between the throw and its answer.
  game.server.delayMs = 700;
  game.tapOn('确 认');
  game.tap(board.btnDice1);
  game.stage.wait(1000);
  // The second tap must open no new choice of points, and the one throw that was made must be
  // shown once.
  expect([game.findAll(LimitTimeDragonDiceTipDialog), game.findAll(LimitTimeDiceTipDialog).length]).toEqual([[], 1]);
});

test('whoever turns to another pass after his throw sees what it has won, and nobody walks there', () => {
  const game = demo.enter();
  const board = openBoard(game);
  const { info } = DiceDataCenter.instance;
  const gains = [new p_item({ type_id: ItemConst.ITEM_HERO_EXP_CARD, num: 77 })];
  // The answer to the throw comes first and the change to pass 2 right after it, before the throw
  // has been shown. The walk belongs to pass 1, so the figure must simply stand where cur_pos 0
  // puts it.
  game.server.push(
    new m_dice_walk_toc({ cur_pass: 1, type: DiceKind.Normal, point: 6, gains }),
    new m_dice_info_toc({ ...info!, cur_pos: 6 }),
    new m_dice_info_toc({ ...info!, cur_pass: 2, cur_pos: 0 }),
  );
  game.stage.wait(3500);
  const walker = board.boxItem.children[0];
  expect([walker.x, walker.y]).toEqual([feetOn(0).x, feetOn(0).y]);
  // The gain is recognised by its number among all texts on the screen, so no other label may read
  // 77.
  expect(game.texts).toContain('77');
});

test.each([
  ['while the walker is on his way', 3500],
  ['before his throw is answered', 0],
])('whoever leaves the board %s sees what he has won', (_, afterMs) => {
  const game = demo.enter();
  openBoard(game);
  const gains = [new p_item({ type_id: ItemConst.ITEM_HERO_EXP_CARD, num: 77 })];
  const answer = () => game.server.push(new m_dice_walk_toc({ cur_pass: 1, type: DiceKind.Normal, point: 6, gains }));
  // Just one of the two calls to answer runs: with 3500 the board closes during the walk, with 0
  // it is closed before the answer comes.
  if (afterMs > 0) answer();
  game.stage.wait(afterMs);
  game.raise(ModuleCommand.CLOSE_TIME_ACT_DIALOG);
  if (afterMs === 0) answer();
  game.stage.wait(500);
  // Comparing the whole filtered list proves that the gain is shown exactly once, neither lost nor
  // repeated by both the board and whatever takes over from it.
  expect([game.findAll(LimitTimeDiceView), game.texts.filter((text) => text === '77')]).toEqual([[], ['77']]);
});

test('a walk to a cell with nothing to find says so', () => {
  const game = demo.enter();
  openBoard(game);
  // The answer carries no gains and the player ends on cell 1, where no guard stands, so the
  // message about an empty cell is all there is to show.
  game.server.push(
    new m_dice_info_toc({ ...DiceDataCenter.instance.info!, cur_pos: 1 }),
    new m_dice_walk_toc({ cur_pass: 1, type: DiceKind.Normal, point: 1 }),
  );
  game.stage.wait(3000);
  game.stage.wait(1500);
  expect(game.texts).toContain('此处空空如也，继续前行吧');
});

test('who is won for the board only is announced as such', () => {
  const game = demo.enter();
  openBoard(game);
  DiceDataCenter.instance.m_dice_walk_tos(1, DiceKind.Dragon, 1);
  game.stage.wait(3000);
  game.stage.wait(1500);
  expect(game.texts).toContain('战利品只在本活动的【布阵】中出战，不进背包');
  // The prize must be named once, so a second announcement of the same gain would fail here.
  expect(game.texts.filter((text) => text.startsWith('游城'))).toHaveLength(1);
});

test('when the answer to a throw is lost, the board still shows where it has led', () => {
  const game = demo.enter();
  const board = openBoard(game);
  // Only the new position arrives, without the answer that would start a walk. Three steps would
  // take 3000 ms, so after 1000 ms the figure can be on cell 3 only by being put there.
  game.server.push(new m_dice_info_toc({ ...DiceDataCenter.instance.info!, cur_pos: 3 }));
  game.stage.wait(1000);
  const walker = board.boxItem.children[0];
  expect([walker.x, walker.y]).toEqual([feetOn(3).x, feetOn(3).y]);
});

test('whoever throws a dragon die as the line breaks isn’t led to throw the next one', () => {
  const game = demo.enter();
  const board = openBoard(game);
  DiceDataCenter.instance.kind = DiceKind.Dragon;
  game.tap(board.btnDice1);
  game.tap(game.findAll(LimitTimeDragonDiceTipDialog)[0].imgDice5);
  game.cutLineDuring(() => game.tapOn('确 认'));
  // Position 5 shows that the throw has counted in spite of the broken line. An open choice of
  // points would invite the player to spend another die.
  expect([DiceDataCenter.instance.info!.cur_pos, game.findAll(LimitTimeDragonDiceTipDialog)]).toEqual([5, []]);
});

test('who passes a guard by is asked first; without dice the player is offered some', () => {
  const game = demo.enter();
  const board = openBoard(game);
  const { instance: dice } = DiceDataCenter;
  // The state is written straight into the data centre: the player stands on cell 5, and its guard
  // can be fought but isn't beaten.
  dice.info!.cur_pos = 5;
  dice.currentCell!.status = GridStatus.Open;
  game.tap(board.btnDice1);
  expect(game.texts.join()).toContain('当前守将尚未挑战');
  expect(game.server.sent(m_dice_walk_tos)).toHaveLength(0);
  game.closeDialogs();
  const again = openBoard(game);
  // Away from the guard, so that his question doesn't come before the one about buying dice.
  dice.info!.cur_pos = 1;
  dice.info!.normal_num = 0;
  game.tap(again.btnDice1);
  expect(game.texts).toContain('是否花费20元宝购买一次骰子');
});

test('the boss waits behind all guards, and the next pass behind the boss', () => {
  const game = demo.enter();
  openBoard(game);
  game.tapOn('第二关');
  expect(game.texts).toContain('请先通关上一关');
  game.tapOn('挑 战');
  expect(game.texts).toContain('击败全部守卫后解锁');
  const guard = new p_dice_grid({ pos: 1, npc_id: 105, status: 1 });
  // The pushed state names pass 1 in pass_list, and that is what lets the second tab open where it
  // was refused before.
  game.server.push(new m_dice_info_toc({ cur_pass: 1, list: [guard], pass_list: [1] }));
  game.stage.wait(400);
  game.tapOn('第二关');
  expect(DiceDataCenter.instance.info!.cur_pass).toBe(2);
});

test('a place that is dragged onto another one changes with it, and nothing on it opens', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG);
  game.stage.wait(500);
  const cards = game.findAll(LimitTimeLineUpItem);
  const from = cards.find(({ data }) => data && heroOn(data) > 0)!;
  const to = cards.find((card) => card !== from && card.data)!;
  const middleOf = ({ width, height }: Sprite) => new Point(width / 2, height / 2);
  // The drag starts on the hero's head because a tap there opens his dialog; the test would prove
  // little from any other spot.
  const head = from.heroHead.localToGlobal(middleOf(from.heroHead));
  const [start, end] = [from, to].map((card) => card.localToGlobal(middleOf(card))) as [Point, Point];
  // The pointer moves by the distance between the middles of the two cards, so it ends on the same
  // spot of the other card. If they are 200 apart, it moves 200.
  game.stage.drag(head.x, head.y, head.x + end.x - start.x, head.y + end.y - start.y);
  game.stage.wait(500);
  expect(game.server.sent(m_dice_spoil_op_tos)).toHaveLength(1);
  expect(game.findAll(HeroInfoMaxLvDialog)).toEqual([]);
});

test('spoils go onto a place by a tap and a yes; places change when the server says so', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG);
  const { instance: dice } = DiceDataCenter;
  const bag = () => dice.spoils!.bag_info.length;
  const before = bag();
  game.tapOn('游城的卢');
  expect(game.texts).toContain('请选择阵容位置');
  const place = game.findAll(LimitTimeLineUpItem).find(({ data }) => data && heroOn(data) > 0)!;
  // A tap on the head both chooses the place and opens the hero's dialog, which has to be closed
  // before going on.
  game.tap(place.heroHead);
  expect(game.findAll(HeroInfoMaxLvDialog)).toHaveLength(1);
  game.findAll(HeroInfoMaxLvDialog)[0].close();
  game.stage.wait(500);
  // A skill needs a mount.
  game.tapOn('游城追风');
  expect(game.texts).toContain('请先装备坐骑');
  game.tapOn('游城的卢');
  expect(game.texts).toContain('是否确定使用？');
  game.tapOn('确 认');
  // The lengths of the lists must match too, so exactly one request has been sent by now, and none
  // by the refused taps before it.
  expect(game.server.sent(m_dice_spoil_op_tos)).toMatchObject([{ to_sn_id: place.data!.sn }]);
  expect(bag()).toBe(before - 1);
  game.tapOn('游城追风');
  game.tapOn('确 认');
  expect(bag()).toBe(before - 2);
  // Another one like it would only take its place.
  const mount = place.data!.equips.at(-2)!;
  // The mount and then the skill were put on last, so the second entry from the end of equips is
  // the mount. A copy of it goes into the bag.
  dice.spoils!.bag_info.push(new p_kv({ key: mount, val: 1 }));
  // The bag was changed by hand, so the dialog has to be told to draw it again.
  game.raise(ModuleCommand.DICE_SPOIL_INFO_TOC);
  game.tapOn('游城的卢');
  expect(game.texts).toContain('该位置已有相同道具');
  expect(game.texts).not.toContain('是否确定使用？');
  const [first, second] = [1, 4].map((sn) => dice.spoils!.hero_equips.find((place) => place.sn === sn)!.equips);
  dice.swap(1, 4);
  game.stage.wait(400);
  // Read in the opposite order, 4 before 1, so equal lists mean that the two places have exchanged
  // what they hold.
  const after = [4, 1].map((sn) => dice.spoils!.hero_equips.find((place) => place.sn === sn)!.equips);
  expect(after).toEqual([first, second]);
});

test('a mount without a rider learns nothing, and the player hears that a hero is missing', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_LIMIT_TIME_LINEUP_DICE_DIALOG);
  // This place has data but no hero. The mount can be put on it all the same; only the skill is
  // refused.
  game.tap(game.findAll(LimitTimeLineUpItem).find(({ data }) => data && heroOn(data) === 0));
  game.tapOn('游城的卢');
  game.tapOn('确 认');
  game.tapOn('游城追风');
  expect(game.texts).toContain('请先上阵武将');
  // The missing hero must be reported before any check of whether the skill suits the mount.
  expect(game.texts.join()).not.toContain('此坐骑技能只能');
});

test('nobody goes on arranging his spoils when the board is over', () => {
  const game = demo.enter();
  openBoard(game);
  game.tapOn('布 阵');
  expect(game.findAll(LimitTimeLineUpDiceDialog)).toHaveLength(1);
  // An activity list without entries tells the client that the dice event has ended.
  game.server.push(new m_activity_list_toc());
  game.stage.wait(500);
  expect([game.findAll(LimitTimeLineUpDiceDialog), game.texts.includes('活动已结束')]).toEqual([[], true]);
});

test('what is won for the board belongs neither to suits that heroes wear nor to their mounts', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RIDE_ONE_DIALOG);
  game.raise(ModuleCommand.OPEN_GOOD_TIPS, { goods: HeroEquipManager.instance.getEquips(1)[0] });
  // Makes sure that both dialogs have really drawn their contents; otherwise the next check would
  // pass on an empty screen.
  expect(game.texts).toEqual(expect.arrayContaining(['坐骑预览', '套装属性', '赤兔']));
  expect(game.texts.filter((text) => text.startsWith('游城'))).toEqual([]);
});
