/*
 * Plays the seven-day goals in a demo world, from taps and pushed messages to the texts on the
 * screen and the requests sent. Each test enters its own game, and most open the dialog by its
 * event, as other parts of the program would. Situations that are hard to play out are made by
 * pushing a copy of the current info with a few fields changed. Expected titles and prices come
 * from the game's config and the demo role, so a change there can alter them.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { roleOf } from '#demo/world/role';
import { ForgeDataCenter } from '#modules/gear/forge/ForgeDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { useDemoWorld } from '#test/demoGame';
import { SevenGoalDataCenter } from './SevenGoalDataCenter.ts';
import { m_seven_goal_gift_tos, m_seven_goal_info_toc } from './sevenGoalMessages.ts';
import { SevenGoalDayItem } from './view/SevenGoalDayItem.ts';
import { SevenGoalLastDayItem } from './view/SevenGoalLastDayItem.ts';
import { SevenGoalMissionItem } from './view/SevenGoalMissionItem.ts';
import { SevenGoalTabItem } from './view/SevenGoalTabItem.ts';

const demo = useDemoWorld();

type Game = ReturnType<typeof demo.enter>;

/**
 * Titles in the order of the rows found, so the tests can check sorting as well as content.
 */
const titles = (game: Game) => game.findAll(SevenGoalMissionItem).map(({ tilteTxt }) => tilteTxt.text);

/** Closes the rewards that the player has got. */
function closeRewards(game: Game): void {
  game.stage.wait(2000);
  // Taps a fixed point of the stage, not a named control; the waits around it give the rewards
  // time to appear and to go.
  game.stage.tapAt(360, 1270);
  game.stage.wait(400);
}

test('a taken task stays where it is until the player comes back, and its score opens a gift', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  // The day has to be chosen first, since its themes are listed only then.
  for (const name of ['第一天', '求贤']) game.tapOn(name);
  expect(titles(game)).toEqual(['累计招募20次', '累计招募30次', '累计招募40次', '累计招募10次']);
  // A function, so that each call looks up the second theme's dot afresh.
  const hasDot = () => game.findAll(SevenGoalTabItem)[1].getChildByName('redPoint')?.visible;
  expect(hasDot()).toBe(true);
  game.tapOn('领取');
  closeRewards(game);
  expect(titles(game)).toEqual(['累计招募20次', '累计招募30次', '累计招募40次', '累计招募10次']);
  expect(hasDot()).toBe(false);
  // Taking the task brings the score to 5, which is just what the first gift needs.
  expect(SevenGoalDataCenter.instance.info?.finish_num).toBe(5);

  game.tap(game.findAll(SevenGoalDayItem)[0]?.goodsBox);
  expect(SevenGoalDataCenter.instance.IsCompleteReward(5)).toBe(true);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  for (const name of ['第一天', '求贤']) game.tapOn(name);
  // Reopening sorts anew: the task for 20, first before it was taken, now stands last.
  expect(titles(game)).toEqual(['累计招募30次', '累计招募40次', '累计招募10次', '累计招募20次']);
});

test('a tap on the last prize tells about it, until it can be taken', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  const tapPrize = () => game.tap(game.findAll(SevenGoalLastDayItem)[0].goodsBox);
  const hasAsked = () => game.server.sent(m_seven_goal_gift_tos).length > 0;
  tapPrize();
  // Below the score of the last gift, the tap opens the preview and sends no request.
  expect([game.texts.includes('满级预览'), hasAsked()]).toEqual([true, false]);
  game.closeDialogs();
  // A score of 35 is enough for the last gift. The other fields are copied, so nothing else
  // differs from the first half.
  game.server.push(new m_seven_goal_info_toc({ ...SevenGoalDataCenter.instance.info!, finish_num: 35 }));
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  tapPrize();
  expect(hasAsked()).toBe(true);
});

test('offers cost gold; a day that isn’t open says when it is', () => {
  const game = demo.enter();
  const { attr } = roleOf(game.player);
  // Copies the number before the purchase, while `attr` is read again afterwards for the
  // comparison.
  const { gold } = attr;
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  // Chooses the theme with the offers, taps the price and confirms the purchase.
  for (const name of ['特惠', '40', '确 认']) game.tapOn(name);
  closeRewards(game);
  expect(attr.gold).toBe(gold - 40);
  game.tapOn('第五天');
  expect(game.texts).toContain('第5天开启');
  // The refused tap on the fifth day leaves the list at the latest open day.
  expect(titles(game)[0]).toBe('累计挑战45场');
});

test('offers that cost more gold than the player has are grey', () => {
  const game = demo.enter();
  game.setRole({ gold: 50 });
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  game.tapOn('特惠');
  const offers = game.findAll(SevenGoalMissionItem).map(({ buyNumTxt, buyBtn }) => [buyNumTxt.text, buyBtn.gray]);
  // Keyed by price, so the order of the offers doesn't matter. With 50 gold, 0 and 40 can be paid
  // and 80 can't.
  expect(new Map(offers as [string, boolean][])).toEqual(
    new Map([
      ['0', false],
      ['40', false],
      ['80', true],
    ]),
  );
});

// Theme 22 belongs to an open day and is shown itself. Theme 52 belongs to a later day, so the
// dialog falls back to the latest open one, with the same first task as in the test of the fifth
// day.
test.each([
  ['of an open day', 22, '累计招募50次'],
  ['of a day to come', 52, '累计挑战45场'],
])('whoever asks for a theme %s gets it, or the latest day', (_, child_id, first) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG, { child_id });
  expect(titles(game)[0]).toBe(first);
});

test('after the end only rewards that wait can be taken', () => {
  const game = demo.enter();
  const { info } = SevenGoalDataCenter.instance;
  // Day 9 lies beyond the seven tabs, so this also checks that the dialog still opens with tasks.
  game.server.push(new m_seven_goal_info_toc({ ...info!, create_days: 9, is_finished: true }));
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  expect(titles(game).length).toBeGreaterThan(0);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG, { child_id: 12 });
  // The finished task keeps its button for the reward, while the unfinished ones read as ended.
  expect(game.findAll(SevenGoalMissionItem).map(({ getRewardBtn }) => getRewardBtn.label)).toEqual([
    '领取',
    '已结束',
    '已结束',
    '已结束',
  ]);
  expect(game.texts.join()).toContain('关闭时间');
});

test('whoever looks on as the goals end, and later close, reads it in the heading and at each task', () => {
  const game = demo.enter();
  const { info } = SevenGoalDataCenter.instance;
  // Ends after 3 seconds and closes after 8, so the waits of 5 seconds land between the two and
  // then behind both.
  const end_time = game.server.seconds + 3;
  const close_time = game.server.seconds + 8;
  game.server.push(new m_seven_goal_info_toc({ ...info!, end_time, close_time }));
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  // Pairs the heading with whether some task still offers the way to its place. The heading is
  // undefined once the dialog says that all is over.
  const told = () => [/剩余时间|关闭时间/.exec(game.texts.join())?.[0], game.texts.includes('前 往')];
  expect(told()).toEqual(['剩余时间', true]);
  game.stage.wait(5000);
  expect(told()).toEqual(['关闭时间', false]);
  game.stage.wait(5000);
  expect(told()).toEqual([undefined, false]);
});

test('what is done after the end reaches no goal', () => {
  const game = demo.enter();
  const { instance: goals } = SevenGoalDataCenter;
  game.stay(5);
  // Counted after the stay, when the goals have ended, so that it can be compared with the count
  // after the forging.
  const ready = goals.finishMissionList.length;
  // Gives plenty of silver, so that a lack of it can't be why the forging moves no goal.
  game.setRole({ silver: 10_000_000 });
  for (const { oid } of HeroEquipManager.instance.getEquips(1)) {
    ForgeDataCenter.instance.m_equip_reinforce_tos(1, ForgeDataCenter.TYPE_FORGE, oid);
    game.stage.wait(100);
  }
  expect([goals.info?.is_finished, goals.finishMissionList.length]).toEqual([true, ready]);
});

test('without the event nothing opens', () => {
  const game = demo.enter();
  SevenGoalDataCenter.instance.info = null;
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  // Compares all texts on the screen, so the tip must be the only one.
  expect(game.texts).toEqual(['活动暂未开始或已结束']);
});

test('news leave the player at the day and the theme that he has chosen', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_SEVEN_GOAL_DIALOG);
  for (const name of ['第一天', '求贤']) game.tapOn(name);
  const { info } = SevenGoalDataCenter.instance;
  // Sends a full info message, the kind that replaces everything, to show that even this keeps the
  // chosen day and theme.
  game.server.push(new m_seven_goal_info_toc({ ...info!, finish_num: 33 }));
  game.stage.wait(400);
  expect([game.texts.includes('33'), titles(game)[0]]).toEqual([true, '累计招募20次']);
});
