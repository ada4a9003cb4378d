/*
 * Plays the legion's tasks in the demo world: donating, taking boxes, sending and collecting
 * gifts, and the red points for all of these. Most tests enter the game, open a dialog by its
 * command and tap as a player would, then compare the data centers and the visible texts with what
 * the demo server should have done. Some slow the server down to check quick taps, and the last
 * one pushes made-up messages instead of playing.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { bagOf } from '#demo/world/items/items';
import { middleOf } from '#engine/display/middleOf';
import { PreviewRewardDialog } from '#modules/items/common/PreviewRewardDialog';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyAttrTipsDialog } from '../family/dialog/FamilyAttrTipsDialog.ts';
import { FamilyMemberDialog } from '../family/dialog/FamilyMemberDialog.ts';
import { FamilyRewardTipsDialog } from '../family/dialog/FamilyRewardTipsDialog.ts';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyTaskDataCenter } from './FamilyTaskDataCenter.ts';
import { m_family_task_info_toc, m_family_task_update_toc, p_family_task } from './familyTaskMessages.ts';
import { FamilySendGiftItem } from './view/FamilySendGiftItem.ts';
import { FamilyTaskBoxItem } from './view/FamilyTaskBoxItem.ts';

const demo = useDemoWorld();

const { TASK_TYPE_FAMILY_DONATE, TASK_TYPE_FAMILY_MEMBER_PRESENT } = FamilyTaskDataCenter;
const { SUB_ID_FAMILY_MISSION, SUB_ID_SEND_GIFT } = FamilyDataCenter;
/**
 * A function, since the instance belongs to the role and has to be looked up after the test has
 * entered the game.
 */
const tasks = () => FamilyTaskDataCenter.instance;

/** Rewards are shown in a dialog that goes with a tap beside it. */
function passRewards(game: DemoGame): void {
  game.stage.wait(2000);
  game.stage.tapAt(360, 1200);
  game.stage.wait(400);
}

test('the first donation is free, the next ones cost gold, and all bring the legion forward', () => {
  const game = demo.enter();
  // Taken before the first tap, as the later checks compare against these values.
  const { myGold } = DataCenter;
  const { exp, total_contrib } = FamilyDataCenter.instance.familyInfo!;
  game.raise(ModuleCommand.OPEN_FAMILY_TASK_DIALOG);
  game.tapOn('免费');
  passRewards(game);
  // The gold is unchanged, which shows that the first donation was free.
  expect([DataCenter.myGold, tasks().getSumScore()]).toEqual([myGold, 140]);
  // A higher price of the donation after the next one is announced.
  expect(game.texts.join()).toMatch(/下次50元宝/);
  game.tapOn('20');
  // The legion's gain floats by at once, and not only after the next reward.
  game.stage.wait(2500);
  expect(game.findAll(FamilyAttrTipsDialog)).toHaveLength(1);
  passRewards(game);
  // The second donation costs the 20 gold on its button and lifts the sum from 140 to 150.
  expect([DataCenter.myGold, tasks().getSumScore()]).toEqual([myGold - 20, 150]);
  const legion = FamilyDataCenter.instance.familyInfo!;
  // Both donations together, the free one included, bring these gains.
  expect([legion.exp - exp, legion.total_contrib - total_contrib]).toEqual([120, 80]);
});

test('whoever taps on as he takes a box isn’t told what he could have', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_TASK_DIALOG);
  // The boxes stand in the order of the gift table, so this is the second one, whose score has
  // been reached.
  const [, ready] = game.findAll(FamilyTaskBoxItem);
  // Eight taps 400 ms apart go on while the box is being taken and its reward is shown; none of
  // them may open the preview of a box.
  for (let taps = 0; taps < 8; taps++) {
    game.stage.tap(ready);
    game.stage.wait(400);
  }
  // The score stays reached, so `false` means here that the box has been taken.
  expect([game.findAll(PreviewRewardDialog).length, tasks().isBoxReady(Number(ready.scoreTxt.text))]).toEqual([
    0,
    false,
  ]);
});

test('a box is taken once when the members have reached it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_TASK_DIALOG);
  // The second box needs 120 and is ready; the third needs 180 and is still closed.
  const [, ready, closed] = game.findAll(FamilyTaskBoxItem);
  const countOfWine = () => bagOf(game.player).goods.find(({ name }) => name === '杜康酒')?.num ?? 0;
  const before = countOfWine();
  // Looks the dot up on each call, because it's checked before and after the box is taken.
  const hasDot = () => ready.getChildByName('redPoint')?.visible;
  expect(hasDot()).toBe(true);
  game.tap(ready);
  passRewards(game);
  expect([countOfWine() - before, tasks().isFetchGift(120), hasDot()]).toEqual([10, true, false]);
  // Tapping a box that isn't reached takes nothing and shows a preview of its contents instead.
  game.tap(closed);
  expect([tasks().isFetchGift(180), game.findAll(PreviewRewardDialog).length]).toEqual([false, 1]);
});

test('the others work, too, until the last box is open', () => {
  const game = demo.enter();
  const { total_contrib } = FamilyDataCenter.instance.familyInfo!;
  // The player himself does nothing here; the sum grows by what the other members do as the world
  // lives on.
  for (let donations = 0; donations < 20; donations++) game.liveOn();
  expect(tasks().getSumScore()).toBe(300);
  // The sum is exactly the score of the last box, which is enough for it to open.
  expect(tasks().isBoxReady(300)).toBe(true);
  expect(FamilyDataCenter.instance.familyInfo!.total_contrib).toBeGreaterThan(total_contrib);
});

test('each member gets one gift; when all are sent the player is rewarded', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_TASK_DIALOG);
  game.tapOn('前 往');
  // Searched anew on each call, as sending a gift refreshes the list.
  const rows = () => game.findAll(FamilySendGiftItem);
  const [first] = rows();
  const name = first.nameTxt.text;
  const send = ({ btnSend, nameTxt: { text: receiver } }: FamilySendGiftItem) => {
    game.tap(btnSend);
    expect(game.texts.join()).toContain(`你赠送 ${receiver} 一份礼物，对方回赠你一份礼物`);
    game.tapOn('点击空白处关闭');
  };
  send(first);
  expect(game.texts).toContain('赠送次数：1 / 4');
  // The receiver keeps the first place with a disabled button, although the sorting alone would
  // move him to the end.
  expect([rows()[0].nameTxt.text, rows()[0].btnSend.disabled]).toEqual([name, true]);
  // Starts at 1 because the first gift is sent already. The index fits the next member since the
  // rows keep their places.
  for (let sent = 1; sent < 4; sent++) send(rows()[sent]);
  // The fourth gift reaches the maximum of 4, which hides the whole list.
  expect(rows()).toEqual([]);

  // Closing the gifts leads back to the tasks.
  game.raise(ModuleCommand.CLOSE_FAMILY_SEND_GIFT_DIALOG);
  // Sending all gifts merely earns the reward; the status becomes done once it's claimed in the
  // dialog of the tasks.
  game.tapOn('领取奖励');
  expect(tasks().gifts!.status).toBe(FamilyTaskDataCenter.STATUS_DONE);
});

test('four quick taps down the list send four gifts, though each brings a window over it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_SEND_GIFT_DIALOG);
  game.stage.wait(1000);
  game.server.delayMs = 50;
  // The places are measured before the first tap, because afterwards a window lies over the rows.
  // The taps go to points on the stage, as a finger's would.
  const places = game.findAll(FamilySendGiftItem).map(({ btnSend }) => middleOf(btnSend));
  for (const { x, y } of places.slice(0, 4)) {
    game.stage.tapAt(x, y);
    game.stage.wait(300);
  }
  game.server.delayMs = 0;
  // All four taps must have reached their buttons, and none may have been spent on closing a
  // window.
  expect(tasks().gifts!.progress).toBe(4);
  // Only the answer to the last one is still there to read.
  expect(game.findAll(FamilyRewardTipsDialog)).toHaveLength(1);
});

test('what each member sends back is told, also when the gifts go out quickly on a slow line', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_SEND_GIFT_DIALOG);
  game.stage.wait(1000);
  // The answer takes at least 700 ms but the next tap follows after 450, so the second gift goes
  // out before the first is answered.
  game.server.delayMs = 700;
  for (const { btnSend } of game.findAll(FamilySendGiftItem).slice(0, 2)) {
    game.stage.tap(btnSend);
    game.stage.wait(450);
  }
  // Gives the second answer time to arrive: it was asked for at 450 ms, and the loop ends at 900.
  game.stage.wait(1000);
  game.server.delayMs = 0;
  expect(game.findAll(FamilyRewardTipsDialog)).toHaveLength(2);
});

test('a founder who is alone reads why there is nobody to send gifts to', () => {
  const game = demo.enter();
  const legion = FamilyDataCenter.instance;
  // Leaves the player as the sole member, so comrades() is empty while gifts could still be sent,
  // which is when the hint shows.
  legion.updateMemberList(legion.familyInfo!.members.filter(({ role_id }) => role_id === DataCenter.myRoleID));
  game.raise(ModuleCommand.OPEN_FAMILY_SEND_GIFT_DIALOG);
  game.tapOn('前往招募');
  expect(game.findAll(FamilyMemberDialog)).toHaveLength(1);
});

test('gifts of others are collected all at once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_SEND_GIFT_DIALOG);
  game.tapOn('一键领取');
  passRewards(game);
  // One tap brings the number left to 0, however many gifts were waiting.
  expect(tasks().gifts!.remain_fetch_times).toBe(0);
  // Collecting doesn't empty the log: the gift can still be read there afterwards.
  game.tapOn('获赠记录');
  expect(game.texts.join()).toContain('军团的【陆听澜】给您赠送了一份礼物');
});

// Each row gives the fields of the donation, those of the gifts, the boxes already taken and the
// two red points expected. The sum is always 130, so with 60 and 120 taken no box is ready, while
// with just 60 taken the one for 120 is. A progress of 4 means that all gifts are sent, which
// silences that task unless its reward waits.
test.each<[string, Partial<p_family_task>, Partial<p_family_task>, number[], [missions: number, gifts: number]]>([
  ['a free donation', { free_type: 1 }, { status: 2, progress: 4 }, [60, 120], [1, 0]],
  ['gifts to send', {}, { progress: 1 }, [60, 120], [1, 1]],
  ['a box, while no task does', {}, { status: 2, progress: 4 }, [60], [1, 0]],
  ['the reward of all gifts sent', {}, { status: 1, progress: 4 }, [60, 120], [1, 0]],
  ['a gift to collect', {}, { status: 2, progress: 4, remain_fetch_times: 1 }, [60, 120], [0, 1]],
  ['nothing', {}, { status: 2, progress: 4 }, [60, 120], [0, 0]],
])('%s calls the player', (_, donation, gifts, fetch_gift_list, expected) => {
  const game = demo.enter();
  const task_list = [
    new p_family_task({ type_id: TASK_TYPE_FAMILY_DONATE, ...donation }),
    new p_family_task({ type_id: TASK_TYPE_FAMILY_MEMBER_PRESENT, ...gifts }),
  ];
  game.server.push(new m_family_task_info_toc({ sum_score: 130, fetch_gift_list, task_list }));
  game.stage.wait(100);
  const waiting = [SUB_ID_FAMILY_MISSION, SUB_ID_SEND_GIFT].map((place) =>
    RedPointMgr.ins.getRedNum(PanelEventConstants.FAMILY, place),
  );
  expect(waiting).toEqual(expected);
  // In a legion with a single member there is nobody to send gifts to, but a reward can still wait.
  FamilyDataCenter.instance.familyInfo!.cur_members = 1;
  // With one member there are 0 comrades, and 0 > 1 is false, so the row with gifts to send loses
  // its red point. Status 1 is looked at before the members are counted and keeps its own.
  game.server.push(new m_family_task_update_toc({ update: task_list[1] }));
  game.stage.wait(100);
  expect(tasks().isHasRedPoint(TASK_TYPE_FAMILY_MEMBER_PRESENT)).toBe(gifts.status === 1);
});
