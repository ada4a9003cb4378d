/*
 * Plays the treasure hunt through the demo game: the tests raise a command to open the board, tap
 * labels, let stage time pass, and then look at texts, dialogs, red points or the data center.
 * Only the test of how log lines are merged does without a game, on a data center of its own.
 * Where a case needs a certain answer, `server.answer` replaces the reply to a request, while
 * `server.push` sends a message that nobody asked for. Waits matter, as a reward is shown only
 * after the light has run.
 */
import { expect, onTestFinished, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_item } from '#core/net/sharedRecords';
import { bagOf } from '#demo/world/items/items';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/people/role/roleMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_list_toc } from '../activity/activityMessages.ts';
import { TreasureDialog } from './dialog/TreasureDialog.ts';
import { TreasureDataCenter } from './TreasureDataCenter.ts';
import {
  m_hunt_gift_toc,
  m_hunt_gift_tos,
  m_hunt_logs_toc,
  m_hunt_refresh_toc,
  m_hunt_run_toc,
  m_hunt_run_tos,
  p_hunt_log,
} from './treasureMessages.ts';
import { TreasureBarItem } from './view/TreasureBarItem.ts';

const demo = useDemoWorld();
const { TYPE_COMMON, TYPE_ADVANCED } = TreasureDataCenter;

/**
 * Reads the bag of the demo world. A bag without an entry for the ticket counts as 0.
 */
const ticketsOf = ({ player }: DemoGame) =>
  bagOf(player).goods.find(({ type_id }) => type_id === ItemConst.TREASURE_COMMON)?.num ?? 0;

/**
 * Gives undefined, against its type, when the command opens nothing; a test that expects no dialog
 * has to look for it itself.
 */
function openHunt(game: DemoGame): TreasureDialog {
  game.raise(ModuleCommand.OPEN_TREASURE_DIALOG);
  return game.findAll(TreasureDialog)[0];
}

/** The places of the board that are lit, from 1. */
const litPlaces = (hunt: TreasureDialog) =>
  [hunt.item1, hunt.item2, hunt.item3, hunt.item4, hunt.item5, hunt.item6, hunt.item7, hunt.item8].flatMap(
    ({ isSelect }, index) => (isSelect ? [index + 1] : []),
  );

// The tap on the other kind during the run must do nothing: the button still offers 15 draws. The
// same tap after the reward is closed switches it to 10.
test('a draw runs round the board, shows what it has won, and can be repeated', () => {
  const game = demo.enter();
  bagOf(game.player).goods.find(({ type_id }) => type_id === ItemConst.TREASURE_COMMON)!.num = 2;
  const hunt = openHunt(game);
  // True as well when no reward dialog is open, so the first check also looks for the label of the
  // repeat button.
  const canRepeat = () => game.findAll(CommonRewardDialog).every(({ continueBtn }) => !continueBtn.gray);
  game.tapOn('寻宝1次');
  game.tapOn('高级寻宝');
  expect([game.texts, hunt.tenBtn.label]).toEqual([expect.arrayContaining(['正在寻宝中...']), '寻宝15次']);
  game.stage.wait(8000);
  expect([ticketsOf(game), canRepeat(), game.texts]).toEqual([1, true, expect.arrayContaining(['再寻宝1次'])]);
  game.tapOn('再寻宝1次');
  // Of 2 tickets the first draw left 1 and the repeat leaves 0, so a further repeat is grayed. No
  // wait comes before this check: a repeat doesn't let the light run first.
  expect([ticketsOf(game), canRepeat()]).toEqual([0, false]);
  game.tapOn('确 认');
  game.tapOn('高级寻宝');
  expect(game.texts).toContain('寻宝10次');
});

// Both moments lie after the server's delay of 500 ms, but before the reward is shown.
test.each([700, 1800])('whoever leaves %i ms after his draw learns what he has won once he is free', (waitedMs) => {
  const game = demo.enter();
  game.server.delayMs = 500;
  const hunt = openHunt(game);
  // Outlasts the delay, so that answers to what the opening asked for don't mix with the draw.
  game.stage.wait(1000);
  game.tapOn('寻宝1次');
  game.stage.wait(waitedMs);
  const rewards = () => game.findAll(CommonRewardDialog).length;
  game.tap(hunt.topIns.closeBtn);
  game.stage.wait(1000);
  const atOnce = rewards();
  game.stage.wait(4000);
  // Fails if the reward is shown too early, twice or not at all.
  expect([atOnce, rewards()]).toEqual([0, 1]);
  // The player is no longer at the board.
  expect(game.texts).not.toContain('再寻宝1次');
});

// With 2 tickets the first draw and the repeat use up all of them, which leaves none for the third
// request; 99 are enough for all three.
test.each([
  ['is refused', 2],
  ['comes', 99],
])('a draw begun before the answer to a repeated one ends, also when it %s', (_, tickets) => {
  const game = demo.enter();
  const hunt = openHunt(game);
  bagOf(game.player).goods.find(({ type_id }) => type_id === ItemConst.TREASURE_COMMON)!.num = tickets;
  game.tapOn('寻宝1次');
  game.stage.wait(8000);
  // Set only after the first draw is over. The two taps that follow fall within these 900 ms, so
  // the new draw starts while the repeat is still unanswered.
  game.server.delayMs = 900;
  game.tapOn('再寻宝1次');
  game.tapOn('寻宝1次');
  // Each round gives a reward time to appear and closes at most one dialog above the hunt. The
  // hunt itself must stay open, as the last check reads its button.
  for (let look = 0; look < 3; look++) {
    game.stage.wait(6000);
    const top = BaseDialog.getTopShowDialog()!;
    if (top !== hunt) top.close();
  }
  // The kind can be switched only while no draw runs, so the new label proves that the board is
  // free.
  game.tapOn('高级寻宝');
  expect(hunt.tenBtn.label).toBe('寻宝10次');
});

// Slots count from 1 and the places of the light from 0: slot 8 is place 7, the last, and slot 1
// is place 0, reached when the count wraps round. Of 8, 3 and 5 the light takes 8, yet all three
// gains are shown.
test.each([[[1]], [[8, 3, 5]]])('the light stops on the first of the places hit: %j', (hit_slots) => {
  const game = demo.enter();
  game.server.answer(m_hunt_run_tos, ({ big_type, num_type }) => [
    new m_hunt_run_toc({
      big_type,
      num_type,
      hit_slots,
      gains: hit_slots.map((slot) => new p_item({ type_id: ItemConst.ITEM_HERO_EXP_CARD, num: slot })),
    }),
  ]);
  const hunt = openHunt(game);
  game.tapOn('寻宝15次');
  game.stage.wait(8000);
  // The places of the board are goods cells too, so only cells outside the hunt count as gains.
  const gains = game.findAll(GoodsItem).filter((cell) => !hunt.contains(cell));
  expect([litPlaces(hunt), gains.length]).toEqual([[hit_slots[0]], hit_slots.length]);
});

test('a draw that the server refuses gives the board free again', () => {
  const game = demo.enter();
  // An empty list stands for the refusal: the request gets no message back.
  game.server.answer(m_hunt_run_tos, () => []);
  openHunt(game);
  game.tapOn('寻宝1次');
  game.stage.wait(5000);
  game.tapOn('高级寻宝');
  expect(game.texts).toContain('寻宝10次');
});

test('without the VIP level, a multi draw says what it waits for, and is offered with the way to it', () => {
  const game = demo.enter();
  openHunt(game);
  expect(game.texts).not.toContain('VIP4解锁');
  game.setRole({ vip_level: 3 });
  // Tells the open board of the new level, which it then shows after a short wait.
  game.raise(ModuleCommand.ATTR_CHANGE_VIP_LEVEL);
  game.stage.wait(100);
  expect(game.texts).toContain('VIP4解锁');
  expect(TreasureDataCenter.instance.timeRedPoint(TYPE_COMMON)).toBe(0);
  game.tapOn('寻宝15次');
  // Joined, because the sentence may be only a part of one of the texts.
  expect(game.texts.join()).toContain('提升至VIP4级，开启寻宝15次');
});

test('an answer that comes during the next draw is told at once', () => {
  const game = demo.enter();
  openHunt(game);
  const gains = [new p_item({ type_id: ItemConst.ITEM_HERO_EXP_CARD, num: 7 })];
  const late = new m_hunt_run_toc({ big_type: TYPE_COMMON, num_type: 1, hit_slots: [1], gains });
  // The first draw stays unanswered until its answer is pushed during the second one.
  game.server.answer(m_hunt_run_tos, () => []);
  game.tapOn('寻宝1次');
  game.stage.wait(5000);
  // The second draw gains nothing, so a gain of 7 can come only from the late answer.
  game.server.answer(m_hunt_run_tos, () => new m_hunt_run_toc({ ...late, gains: [] }));
  game.tapOn('寻宝1次');
  game.server.push(late);
  game.stage.wait(1000);
  expect(game.texts).toEqual(expect.arrayContaining(['再寻宝1次', '7']));
});

test('luck brings gifts: a tap takes one that is reached, and else tells what it is', () => {
  const game = demo.enter();
  openHunt(game);
  game.tap(game.findAll(TreasureBarItem)[0]);
  expect(game.texts).toContain('兵书');
  game.raise(ModuleCommand.CLOSE_GOOD_TIPS);

  // Compared with an earlier reading further on, since other things may add to the same number.
  const waiting = () => RedPointMgr.ins.getRedNum(PanelEventConstants.TREASURE, 1);
  const before = waiting();
  // Luck of 50 reaches the first gift, which adds one to the number.
  game.server.push(new m_hunt_run_toc({ big_type: TYPE_COMMON, lucky_score: 50, hit_slots: [1] }));
  game.stage.wait(8000);
  game.closeDialogs();
  expect(waiting() - before).toBe(1);

  openHunt(game);
  game.server.answer(m_hunt_gift_tos, ({ big_type, gift_score }) => [
    new m_hunt_gift_toc({ big_type, lucky_score: 50, fetched_gift_scores: [gift_score] }),
  ]);
  // Now the same tap takes the gift: the number falls back and the box turns gray.
  game.tap(game.findAll(TreasureBarItem)[0]);
  expect([waiting() - before, game.findAll(TreasureBarItem)[0]?.box.gray]).toEqual([0, true]);
});

test('gifts for nearly the same luck stand side by side, and within the bar', () => {
  const game = demo.enter();
  const tiers = ConfigManager.getHuntTypeGift(TYPE_COMMON);
  // Empties the configured list itself and keeps its rows. The list has to be changed in place for
  // the game to see it, and put back for the tests that follow.
  const before = tiers.splice(0);
  onTestFinished(() => void tiers.splice(0, tiers.length, ...before));
  const marksOf = (scores: readonly number[]) => {
    tiers.splice(0, tiers.length, ...scores.map((lucky_score) => ({ ...before[0], lucky_score })));
    game.closeDialogs();
    openHunt(game);
    return game.findAll(TreasureBarItem).map(({ x }) => x);
  };
  // Here the low scores crowd at the start of the bar, in the next list the high ones at its end.
  const early = marksOf([50, 100, 200, 300, 500, 800]);
  const late = marksOf([100, 600, 700, 750, 800]);
  const width = game.findAll(TreasureBarItem)[0].width;
  for (const marks of [early, late]) {
    expect(marks.slice(1).every((x, index) => x >= marks[index] + width)).toBe(true);
  }
  // Both lists end at 800, so the last mark must stand at the same place, however far the others
  // are moved apart.
  expect(late.at(-1)).toBe(early.at(-1));
});

test('a refresh is free until it was used, then costs gold', () => {
  const game = demo.enter();
  openHunt(game);
  game.tapOn('免费刷新');
  expect(game.texts).toEqual(expect.arrayContaining(['刷新成功', '50刷新']));
  // Nothing about price, time and luck in an answer leaves them as they are.
  const info = TreasureDataCenter.instance.getHuntInfo(TYPE_COMMON)!;
  // A copy, as an object changed in place would still equal itself.
  const known = { ...info };
  game.server.push(new m_hunt_refresh_toc({ big_type: TYPE_COMMON }));
  expect(TreasureDataCenter.instance.getHuntInfo(TYPE_COMMON)).toEqual(known);
});

test('the log adds what is new, also to a kind that was never asked for', () => {
  const treasures = new TreasureDataCenter();
  const say = (type: number, role_name: string) =>
    treasures.setLog(new m_hunt_logs_toc({ type, big_type: TYPE_ADVANCED, logs: [new p_hunt_log({ role_name })] }));
  // Undefined until the first lines of the kind have come.
  const names = () => treasures.log_map.get(TYPE_ADVANCED)?.map(({ role_name }) => role_name);
  say(2, '甲');
  say(2, '乙');
  expect(names()).toEqual(['甲', '乙']);
  say(1, '丙');
  expect(names()).toEqual(['丙']);
});

test('the log keeps its letters, however long it is', () => {
  const { logHtml } = openHunt(demo.enter());
  const sizes = new Set(logHtml.drawnText.runs.map(({ style }) => style.size));
  // One size in all runs, equal to the set one, shows that long text isn't shrunk; the equal
  // heights show that it isn't cut off.
  expect([[...sizes], logHtml.height]).toEqual([[logHtml.fontSize], logHtml.textHeight]);
});

test('news of the other kind don’t take the place of what was won there before', () => {
  const game = demo.enter();
  openHunt(game);
  const logs = [new p_hunt_log({ role_name: '张三', item_id: ItemConst.TREASURE_COMMON })];
  // Comes before the advanced kind was looked at. More than one line afterwards shows that the
  // earlier ones were still fetched.
  game.server.push(new m_hunt_logs_toc({ type: 2, big_type: TYPE_ADVANCED, logs }));
  game.tapOn('高级寻宝');
  expect(TreasureDataCenter.instance.log_map.get(TYPE_ADVANCED)?.length).toBeGreaterThan(1);
});

function setVipLevel(game: DemoGame, val: number): void {
  // The key under which the change is sent, not a level.
  const vipLevel = 12;
  game.server.push(new m_role_attr_change_toc({ changes: [new p_attr_kv({ key: vipLevel, val })] }));
}

test('a VIP level that allows many draws at once points them out', () => {
  const game = demo.enter();
  setVipLevel(game, 0);
  const { tenBtn } = openHunt(game);
  // The mark may not exist yet, which counts as not marked.
  const isMarked = () => tenBtn.getChildByName('redPoint')?.visible === true;
  expect(isMarked()).toBe(false);
  setVipLevel(game, 15);
  game.stage.frame();
  expect(isMarked()).toBe(true);
});

test('the odds stand in plain numbers, the best things first', () => {
  const game = demo.enter();
  openHunt(game);
  game.tapOn('概率公示');
  const odds = game.texts.filter((text) => text.endsWith('%'));
  expect(odds.slice(0, 2)).toEqual(['2.5%', '4%']);
});

test('the hunt opens at the kind whose gift waits', () => {
  const game = demo.enter();
  // Without a VIP level the many draws aren't pointed out, so that only the gift can decide.
  setVipLevel(game, 0);
  TreasureDataCenter.instance.updateScores(TYPE_COMMON, [], 0);
  TreasureDataCenter.instance.updateScores(TYPE_ADVANCED, [], 1000);
  expect(openHunt(game).pageParam).toEqual({ child_id: TYPE_ADVANCED });
});

test('on other days nothing calls to the hunt, and the player is told when it is on', () => {
  const game = demo.enter();
  const isCalling = () => RedPointMgr.ins.getRedNum(PanelEventConstants.TREASURE, 1) > 0;
  expect(isCalling()).toBe(true);
  openHunt(game);
  // An empty list means that no activity is on, the hunt included.
  game.server.push(new m_activity_list_toc());
  game.stage.wait(100);
  expect([isCalling(), game.findAll(TreasureDialog), game.texts.includes('活动已结束')]).toEqual([false, [], true]);
  game.raise(ModuleCommand.OPEN_TREASURE_DIALOG);
  expect(game.findAll(TreasureDialog)).toEqual([]);
  expect(game.texts).toContain('周一、周二、周三、周四、周五、周六、周日开启');
});
