/*
 * Plays the legion's activity in a demo world, through its dialog, its ranking and its red point.
 * Most tests enter the game, bring the activity into some state by a pushed server message, by
 * taps or by the clock, and then read the texts and buttons that a player would see. The expected
 * numbers rest on the demo legion, which starts with 250 points and rewards up to 200 of which one
 * is still to be fetched.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { SystemAccess } from '#core/SystemAccess';
import { legionFor } from '#demo/world/legion/legions';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyActivityDialog } from './dialog/FamilyActivityDialog.ts';
import { FamilyActivityDataCenter } from './FamilyActivityDataCenter.ts';
import { m_family_activity_info_toc, m_family_activity_info_tos } from './familyActivityMessages.ts';
import { FamilyActivityTaskItem } from './view/FamilyActivityTaskItem.ts';

const demo = useDemoWorld();
const familyActivity = () => FamilyActivityDataCenter.instance;
/**
 * A red point that has no entry yet counts as not red.
 */
const isRed = () =>
  RedPointMgr.ins.getRedVo(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_ACTIVITY)?.isRedState ?? false;

function open(game: DemoGame): FamilyActivityDialog {
  game.raise(ModuleCommand.OPEN_FAMILY_ACTIVITY_DIALOG);
  return game.findAll(FamilyActivityDialog)[0];
}

/** Lets the server send the activity's state with these changes. */
function tell(game: DemoGame, change: Partial<m_family_activity_info_toc>): void {
  // The change is laid over the state held now, so one call builds on the last: a score of 900
  // told once stays until another is told. It needs a state to be there already, so the player
  // must have entered.
  game.server.push(new m_family_activity_info_toc({ ...familyActivity().activity_info!, ...change }));
  game.stage.wait(100);
}

test('a gear that the legion has reached brings its reward once, and the next one follows', () => {
  const game = demo.enter();
  const dialog = open(game);
  expect([dialog.txtScore.text, isRed()]).toEqual(['250/200', true]);
  const shown = game.findAll(FamilyActivityTaskItem);
  // With 250 points the gears 100 and 200 are reached, so the star at index 2, for 300, is the
  // next one. The lines between the stars are lit up to 200 and end there.
  expect(shown.map(({ inProgressImg }) => inProgressImg.visible).indexOf(true)).toBe(2);
  expect([dialog.line0_1, dialog.line1_2, dialog.line2_3].map(({ visible }) => visible)).toEqual([true, true, false]);
  game.tap(dialog.btnFetch);
  game.stage.wait(2000);
  game.stage.tapAt(360, 1250);
  game.stage.wait(400);
  // Once 200 is fetched the dialog moves on to 300, which 250 points don't reach, so the button is
  // disabled and the red point goes out.
  expect([dialog.txtScore.text, dialog.btnFetch.disabled, isRed()]).toEqual(['250/300', true, false]);
  // The reward for 100 was fetched before the test began, so its star shows the mark in place of
  // the button.
  game.tap(shown[0]);
  expect([dialog.imgFetch.visible, dialog.btnFetch.visible]).toEqual([true, false]);
});

test('a late answer leaves on show what the player has turned to', () => {
  const game = demo.enter();
  const dialog = open(game);
  // The answer to the fetch takes 900 ms, which leaves time to choose the star at index 4, for
  // 500, before it comes. The wait of 1000 ms then lets it arrive.
  game.server.delayMs = 900;
  game.tap(dialog.btnFetch);
  game.tap(game.findAll(FamilyActivityTaskItem)[4]);
  game.server.delayMs = 0;
  game.stage.wait(1000);
  // Both must hold: the late answer is taken into the state, yet it doesn't move the choice on
  // from 500, as an answer to a fetch does when the player stays.
  expect([familyActivity().isFetched(200), dialog.txtScore.text]).toEqual([true, '250/500']);
});

test('what another member brings leaves the chosen gear on show', () => {
  const game = demo.enter();
  const dialog = open(game);
  game.tap(game.findAll(FamilyActivityTaskItem)[3]);
  // The text is read after the tap, so it already names the chosen gear, and only its 250 may turn
  // into 260.
  const { text } = dialog.txtScore;
  tell(game, { scores: 260 });
  expect(dialog.txtScore.text).toBe(text.replace('250', '260'));
});

test('the dialog says when nothing is left, and when the activity is over', () => {
  const game = demo.enter();
  const dialog = open(game);
  tell(game, { scores: 900, fetched_gift_scores: familyActivity().gears });
  expect([dialog.txtDesc.text, dialog.btnFetch.visible, dialog.imgFetch.visible]).toEqual([
    '所有阶段奖励已领取完',
    false,
    false,
  ]);
  // The score is still 900 and nothing counts as fetched now, so rewards would be waiting. That
  // the activity is closed must outweigh them.
  tell(game, { is_open: 0, fetched_gift_scores: [] });
  expect([dialog.txtDesc.text, dialog.btnFetch.visible, dialog.txtGoto.visible, isRed()]).toEqual([
    '本期已结束',
    false,
    false,
    false,
  ]);
});

test('at its end nothing calls to it any more', () => {
  const game = demo.enter();
  const dialog = open(game);
  tell(game, { end_time: DataCenter.serverTimeSeconds + 2 });
  const isOver = new m_family_activity_info_toc({ ...familyActivity().activity_info!, is_open: 0 });
  // This answer has to be in place before the clock passes the end, two seconds ahead, because the
  // client then asks for the state by itself. No message is pushed here after that moment.
  game.server.answer(m_family_activity_info_tos, () => isOver);
  expect(isRed()).toBe(true);
  game.stage.wait(5000);
  expect([isRed(), dialog.btnFetch.visible, dialog.txtDesc.text]).toEqual([false, false, '本期已结束']);
});

test('it calls nobody who has no button for it yet', () => {
  const game = demo.enter();
  expect(isRed()).toBe(true);
  const opening = vi.spyOn(SystemAccess, 'isOpen');
  // Registered before the stub is set, so the real check comes back even if an expectation fails,
  // and later tests aren't affected.
  onTestFinished(() => opening.mockRestore());
  opening.mockImplementation((_, page) => page !== FamilyDataCenter.SUB_ID_FAMILY_SKY_STAR);
  // An empty change sends the same state again, just to have the red point worked out anew with
  // the page closed.
  tell(game, {});
  expect(isRed()).toBe(false);
});

test('every reward has one more item, by the age of the server', () => {
  const game = demo.enter();
  const extra = () => GoodsVO.parseRewards(familyActivity().rewardsOfGear(100)).at(-1)!.num;
  const age = DataCenter.serverOpenedDay;
  // The start is set to the server's fifth day: if the server is 12 days old, the activity began
  // 12 - 5 = 7 days ago. The last reward then counts 5000, and 7000 for a start on the seventh
  // day.
  tell(game, { start_time: DataCenter.serverTimeSeconds - (age - 5) * DataCenter.secondsPerDay });
  expect(extra()).toBe(5000);
  tell(game, { start_time: DataCenter.serverTimeSeconds - (age - 7) * DataCenter.secondsPerDay });
  expect(extra()).toBe(7000);
});

test('places and what they bring', () => {
  const game = demo.enter();
  open(game);
  game.tapOn('排行榜');
  game.stage.wait(400);
  game.tapOn('奖 励');
  // A band of places is shown as a range, and the text for a player without a place must be
  // absent, as the demo player has one.
  expect(game.texts).toContain('4 ~ 10');
  expect(game.texts).not.toContain('未上榜');
});

test('what the members have gathered makes up the score of their legion, also in a new week', () => {
  const game = demo.enter();
  const today = Date.now();
  const key = RankKeys.RANK_KEY_FAMILY_ACTIVITY;
  for (const weeks of [0, 1]) {
    // Each round counts from the same starting time, so the second one lies exactly seven days
    // after the first. State and ranking are then both asked for again, as the old answers belong
    // to the old week.
    vi.setSystemTime(today + weeks * 7 * 86_400_000);
    familyActivity().m_family_activity_info_tos();
    RankDataCenter.instance.m_ranking_list_tos(key);
    game.stage.wait(200);
    // The ranking may also list players of other legions, so only members of the player's own are
    // added up.
    const members = RankDataCenter.instance
      .getRankVoByID(key)!
      .item_list.filter(({ role_id }) => legionFor(game.player)!.member(role_id));
    const sum = members.reduce((points, { sort_val }) => points + sort_val, 0);
    const { scores } = familyActivity().activity_info!;
    // Each member's points are rounded, so the sum may differ a little.
    expect(Math.abs(sum - scores)).toBeLessThanOrEqual(members.length);
  }
});
