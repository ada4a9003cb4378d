/*
 * Plays the quiz through its dialogs against a demo server, by tapping buttons and letting time
 * pass. The tests cover a whole round with its gifts, questions that run out of time, a sleeping
 * client, and results that are lost, late or refused. Expected totals follow from 15 seconds to
 * answer, and penalties of 5 seconds for a wrong answer and 10 for none.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_activity_exam } from '#core/net/sharedRecords';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_exam_list_toc, m_activity_fetch_tos } from '../activity/activityMessages.ts';
import { ExamActAnswerDialog } from './dialog/ExamActAnswerDialog.ts';
import { ExamActDialog } from './dialog/ExamActDialog.ts';
import { ExamActDataCenter } from './ExamActDataCenter.ts';

const demo = useDemoWorld();
const exam = () => ExamActDataCenter.instance;
/**
 * Looks the dialog up anew at each call, and gives undefined once it is closed.
 */
const quiz = (game: DemoGame) => game.findAll(ExamActAnswerDialog)[0];

function openQuiz(): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EXAM_ACT_DIALOG);
  game.tapOn('开始答题');
  return game;
}

/**
 * Takes the right answer from the config. Choices count from 1, so right_id 2 is index 1; a wrong
 * answer takes the button after it, and the remainder brings right_id 4 round to index 0.
 */
function answer(game: DemoGame, isRight = true): void {
  const { right_id } = ConfigManager.cfg_activity_examCache.get(exam().nextQuestion!.id)!;
  const { btnAnswer1, btnAnswer2, btnAnswer3, btnAnswer4 } = quiz(game)!;
  game.tap([btnAnswer1, btnAnswer2, btnAnswer3, btnAnswer4][(right_id - (isRight ? 1 : 0)) % 4]);
}

test('all questions in a row: right ones count, wrong ones cost time, gifts and a place wait at the end', () => {
  const game = openQuiz();
  answer(game, false);
  expect(game.texts).toContain('回答错误,罚时5秒');
  // Starts at 2, as the first question has been answered wrongly. The result of the tenth closes
  // the dialog, so there is no further button to tap.
  for (let question = 2; question <= 10; question++) {
    game.tapOn('下一题');
    answer(game);
  }
  expect(quiz(game)).toBeUndefined();
  // Nine of ten are right. No time passes between question and answer here, so the total is just
  // the penalty of 5.
  expect([exam().getAnswerCorrectNum(), exam().m_activity_exam_list_toc!.sum_time]).toEqual([9, 5]);
  expect(RankDataCenter.instance.getMyRankByID(RankKeys.RANK_KEY_EXAM_ACT)).toBe(1);
  game.tapOn('答题奖励');
  // One round for each gift, whose goals are 3, 5 and 8 right answers.
  for (const _ of [3, 5, 8]) {
    expect(exam().checkCanFetchRewards()).toBe(true);
    game.tapOn('领 取');
    game.stage.wait(400);
    // The last reward is a rare one.
    if (game.findAll(CommonRewardDialog).length > 0) game.tapOn('点击空白处关闭');
  }
  expect(exam().checkCanFetchRewards()).toBe(false);
  game.stage.wait(1000);
  expect(RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.EXAM_ACT)).toBe(false);
});

// An unfinished player is not in the ranking, and his time must not be shown as zero.
test('whoever hasn’t answered everything has no time yet', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_EXAM_ACT_DIALOG);
  expect(game.texts).toContain('未上榜');
  expect(game.texts).not.toContain('00:00');
});

test('who says nothing is passed over; the next question comes by itself', () => {
  const game = openQuiz();
  // Just past the 15 seconds. The miss is sent as 14, and with the penalty of 10 the total is 24.
  game.stage.wait(15_100);
  expect([exam().questions[0].select, exam().m_activity_exam_list_toc!.sum_time]).toEqual([0, 24]);
  // Long enough for the pause between two questions to run out without a tap.
  game.stage.wait(3500);
  expect(quiz(game)!.lbQuestion.text).toBe(ConfigManager.cfg_activity_examCache.get(2)!.question);
});

test('the time of a question goes on while the client sleeps', () => {
  const game = openQuiz();
  // Lets all the time pass in one frame, so the ticks in between are missed, as in a sleeping
  // client.
  const asleep = (seconds: number) => game.stage.frame(1000 * seconds);
  asleep(9);
  expect(game.texts).toContain('回答倒计时: 6');
  answer(game);
  // A right answer has no penalty, so the 9 seconds slept are the whole cost.
  expect(exam().m_activity_exam_list_toc!.sum_time).toBe(9);
  game.tapOn('下一题');
  asleep(60);
  expect(game.texts).toContain('未答题,罚时10秒');
});

test('whoever loses a result with the line goes on with the next question', () => {
  const game = openQuiz();
  // The delay keeps the result on its way until the line is cut. The server has counted the answer
  // all the same, which the last check shows.
  game.server.delayMs = 1000;
  answer(game);
  game.server.delayMs = 0;
  game.cutLine();
  game.tapOn('下一题');
  expect(quiz(game)!.lbQuestion.text).toBe(ConfigManager.cfg_activity_examCache.get(2)!.question);
  expect(game.texts).toContain('累计答对题数: 1');
});

test('a result that has taken so long that its question is asked once more leads on to the next one', () => {
  const game = openQuiz();
  // Longer than the 5 seconds the dialog waits. It closes, is opened again with the same question,
  // and after 3 more seconds the old result arrives while that question runs.
  game.server.delayMs = 8000;
  answer(game);
  game.stage.wait(5000);
  game.tapOn('开始答题');
  const shown = () => quiz(game)!.lbQuestion.text;
  const first = shown();
  game.stage.wait(3000);
  game.server.delayMs = 0;
  expect([first, shown()]).toEqual([1, 2].map((id) => ConfigManager.cfg_activity_examCache.get(id)!.question));
});

// In the first case the server takes the answer but sends nothing back, so the wait runs out. In
// the second, the config has no question 999, and the dialog closes as soon as it asks.
test.each([
  ['a refused answer', (game: DemoGame) => game.server.answer(m_activity_fetch_tos, () => []), 1],
  ['an unknown question', () => {}, 999],
])('%s ends the quiz, and the list is asked for anew', (_, prepare, id) => {
  const game = demo.enter();
  prepare(game);
  game.raise(ModuleCommand.OPEN_EXAM_ACT_DIALOG);
  const { end_time } = exam().m_activity_exam_list_toc!;
  // Replaces the list by a single question. The 10 questions at the end therefore prove that a new
  // list was requested and came.
  game.server.push(new m_activity_exam_list_toc({ exam_list: [new p_activity_exam({ id })], end_time }));
  game.tapOn('开始答题');
  // With the unknown question the dialog is gone by now, and there is nothing to answer.
  if (quiz(game)) answer(game);
  game.stage.wait(6000);
  expect([quiz(game), exam().questions.length]).toEqual([undefined, 10]);
  expect(game.findAll(ExamActDialog)).toHaveLength(1);
});
