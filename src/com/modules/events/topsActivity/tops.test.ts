/*
 * Plays the races for the top in a demo world, from the server's messages to the red points and
 * the texts on the stage. Each test enters the game afresh, and most open the dialog and then let
 * stage time pass before they look. Some push messages of their own to bring races into a chosen
 * state; others move the system clock so that races end.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_simp_mission } from '#core/net/sharedRecords';
import { forget } from '#core/perRole';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_activity_info_tos } from '../activity/activityMessages.ts';
import { TopsActDataCenter } from './TopsActDataCenter.ts';
import {
  m_tops_activity_info_toc,
  m_tops_activity_update_toc,
  p_tops_activity,
  p_tops_activity_item,
} from './topsActivityMessages.ts';
import { TopsActivityRoleItem } from './view/TopsActivityRoleItem.ts';
import { TopsActivityTaskItem } from './view/TopsActivityTaskItem.ts';

const demo = useDemoWorld();
const { TOPS_ACT } = PanelEventConstants;
/**
 * Counts races and not missions, as isAwardRed sets it; a red point that was never set reads as 0.
 */
const awardDots = () => RedPointMgr.ins.getRedVo(TOPS_ACT, TopsActDataCenter.AWARD_RED_ID)?.redCount ?? 0;

/**
 * Mission ids come from the race and the position: the second mission of race 4 is 4 * 10 + 1 + 1
 * = 42. Status 1 is a reward that waits, 2 one that is taken.
 */
const race = (act_type: number, act_status: number, ...statuses: number[]) =>
  new p_tops_activity({
    act_type,
    act_status,
    mission: statuses.map((status, index) => new p_simp_mission({ id: act_type * 10 + index + 1, status })),
  });

test('a mission of the running race brings its reward once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
  game.stage.wait(400);
  const titles = () => game.findAll(TopsActivityTaskItem).map(({ txtTitle }) => txtTitle.text);
  // The waiting reward comes first because showTasks puts ready missions above the places and the
  // rest.
  expect(titles()[0]).toBe('快速战斗1次');
  expect(awardDots()).toBe(1);
  game.tapOn('领 取');
  game.stage.wait(400);
  expect(awardDots()).toBe(0);
  expect(TopsActDataCenter.ins.getInfo(3)!.mission[0].status).toBe(2);
});

test('the races beside the middle one tell who has won, and what is yet to come', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
  const cards = game.findAll(TopsActivityRoleItem);
  const before = cards.find(({ imgFetched }) => imgFetched.visible);
  // 虚位以待 stands for a place that nobody holds, so a finished race must show another name.
  expect(before!.roleNameTxt.text).not.toBe('虚位以待');
  expect(cards.filter(({ lock }) => lock.visible)).toHaveLength(1);
});

test('whoever opens the races before the server has told of any is led to the one that runs', () => {
  const game = demo.enter();
  // Drops the stored races, so the dialog opens with cur_act_type 0 and has to turn to the running
  // race once the server answers.
  forget(TopsActDataCenter);
  game.raise(ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
  // The card in the middle is the one at full scale.
  const inMiddle = game.findAll(TopsActivityRoleItem).find(({ scaleX }) => scaleX === 1)!;
  expect(inMiddle.huoicon.visible).toBe(true);
});

test('races with rewards count, those that are over do not', () => {
  const game = demo.enter();
  const dotsAfter = (...news: Message[]) => {
    game.server.push(...news);
    game.stage.wait(100);
    return awardDots();
  };
  // Race 3 has two waiting rewards and race 4 has one, which makes two races. Race 5 has none, and
  // race 2 is over, so its waiting reward doesn't count.
  const races = [race(3, 1, 1, 1), race(4, 1, 0, 1), race(5, 0, 0), race(2, 2, 1)];
  expect(dotsAfter(...races.map((info) => new m_tops_activity_info_toc({ info, cur_act_type: 4 })))).toBe(2);
  // Mission 42 was the one reward waiting in race 4, so race 3 alone remains. Race 9 was never
  // told of, and its update must leave the count as it is.
  const taken = new m_tops_activity_update_toc({ act_type: 4, mission: new p_simp_mission({ id: 42, status: 2 }) });
  const unknown = new m_tops_activity_update_toc({ act_type: 9, mission: new p_simp_mission({ id: 91, status: 1 }) });
  expect(dotsAfter(taken, unknown)).toBe(1);
});

test('the rewards of a race that has ended while the line was cut call nobody any more', () => {
  const game = demo.enter();
  expect(awardDots()).toBe(1);
  const today = Date.now();
  // Two days on, the race that was running at login has ended, which the client learns by asking
  // again after the cut.
  vi.setSystemTime(today + 2 * 86_400_000);
  game.cutLine();
  game.stage.wait(1000);
  expect(awardDots()).toBe(0);
});

test('a late answer about another race leaves the missions of the one in the middle', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
  game.stage.wait(400);
  // Race 5 isn't the one in the middle, so showRace stores that it was told of but leaves the task
  // list alone.
  game.server.push(new m_tops_activity_info_toc({ info: race(5, 0, 0), cur_act_type: 3 }));
  game.stage.wait(100);
  expect(game.texts).toContain('快速战斗1次');
});

test('nobody buys the offer of the next race at the price of the former one', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
  game.stage.wait(400);
  expect(game.texts).toContain('98元');
  // Answers for whichever race is asked about, and adds the offer by hand because race() builds
  // none.
  game.server.answer(m_activity_info_tos, ({ type }) => {
    const shop_items = [new p_tops_activity_item({ item_id: 40030001, price: 98 })];
    const info = Object.assign(race(type, 1), { shop_items });
    return new m_tops_activity_info_toc({ info, cur_act_type: 4 });
  });
  // Race 3 is over and race 4 runs, but this message carries no offer for race 4. The dialog hides
  // the former offer and asks, and the answer above brings the new one.
  game.server.push(new m_tops_activity_info_toc({ info: race(3, 2), cur_act_type: 4 }));
  game.stage.wait(400);
  expect(game.texts).toContain('98元');
});

test('when the last race ends, nothing is for sale any more, and places are rewarded by mail, once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_TOPS_ACTIVITY_DIALOG);
  game.stage.wait(400);
  expect(game.texts).toContain('98元');
  vi.setSystemTime(Date.now() + 10 * 86_400_000);
  game.liveOn();
  // A second round after the series has ended gives a repeated mail the chance to show up.
  game.liveOn();
  expect(game.texts).not.toContain('98元');
  expect(game.texts).toContain('活动已结束，排行奖励将由邮件发放');
  const letters = LetterDataCenter.instance.getLettersByPage(LetterDataCenter.TAB_DEFAULT);
  const prizes = letters.filter(({ title }) => title.startsWith('登峰造极')).map(({ title }) => title);
  // Without this check the next one would pass with no mail at all, as 0 equals 0.
  expect(prizes.length).toBeGreaterThan(0);
  // A set drops equal titles, so a prize mailed twice would make it smaller than the list.
  expect(new Set(prizes).size).toBe(prizes.length);
  // The heralds that came in between finish their rounds.
  game.stage.wait(40_000);
});
