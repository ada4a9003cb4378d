/*
 * Plays through a day of the match in a demo world: a test raises an event or taps a label, then
 * checks visible texts, red dots or sent messages. The times in `cfgMatch` decide the phase of the
 * day, so every test but that of the last finals begins with `open` and may then overwrite them to
 * reach a later phase. `server.answer` prepares the reply to a request and has to come before the
 * step that asks, while `server.push` delivers a message unasked.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_rank_row, p_role_profile } from '#core/net/sharedRecords';
import { m_fight_replay_tos } from '#modules/campaign/fight/fightMessages';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { m_hero_upgrade_toc } from '#modules/heroes/hero/heroMessages';
import { m_ranking_list_toc, m_ranking_list_tos } from '#modules/people/rank/rankMessages';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ArenaDataCenter } from '../arena/ArenaDataCenter.ts';
import { MatchFinalInfoDialog } from './dialog/MatchFinalInfoDialog.ts';
import { MatchTeamDialog } from './dialog/MatchTeamDialog.ts';
import { MatchDataCenter } from './MatchDataCenter.ts';
import {
  m_arena_match_fetch_toc,
  m_arena_match_fetch_tos,
  m_arena_match_finals_info_toc,
  m_arena_match_finals_info_tos,
  m_arena_match_finals_toc,
  m_arena_match_finals_tos,
  m_arena_match_guess_info_toc,
  m_arena_match_guess_info_tos,
  m_arena_match_info_toc,
  m_arena_match_info_tos,
  m_arena_match_sign_tos,
  m_arena_match_simple_info_toc,
  m_arena_match_simple_info_tos,
  p_arena_match_finals,
  p_arena_match_log,
  p_arena_match_role,
} from './matchMessages.ts';
import { MatchFinalView } from './view/MatchFinalView.ts';
import { MatchGambleItem } from './view/MatchGambleItem.ts';
import { MatchHeadItem } from './view/MatchHeadItem.ts';
import { MatchMyFightItem } from './view/MatchMyFightItem.ts';
import { MatchRankView } from './view/MatchRankView.ts';
import { MatchRewardView } from './view/MatchRewardView.ts';

const demo = useDemoWorld();
type Game = ReturnType<typeof demo.enter>;

/**
 * Both helpers are functions, so each assertion reads the present state instead of one captured
 * when the module was loaded.
 */
const match = () => MatchDataCenter.instance;
const dot = (id: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.MATCH, id);

/** Opens the match early in the day, when players can sign up. */
function open(): Game {
  // Only `Date` is faked, one second after midnight; the other timer functions stay real. A start
  // time of 00:00:00 is therefore already past, and one of 23:59:59 still lies ahead.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date().setHours(0, 0, 1, 0) });
  const game = demo.enter();
  const late = '23:59:59';
  // All three times must be set before the dialog is raised, or it would open in whatever phase
  // the demo configuration gives. Tests later set single ones to 00:00:00 to begin the match,
  // begin the finals or end everything.
  Object.assign(match().cfgMatch!, { start_time: late, final_start_time: late, end_time: late });
  game.raise(ModuleCommand.OPEN_MATCH_DIALOG);
  return game;
}

test('whoever saves his squad takes part; before that his fights can’t be seen', () => {
  const game = open();
  game.tapOn('我的赛程');
  expect(game.texts).toContain('你没有报名，不能查看');
  expect(dot(MatchDataCenter.MATCH_SIGN)).toBe(1);
  game.tapOn('报 名');
  // Saving is what signs the player up: the button before it only opened the squad dialog.
  game.tap(game.findAll(MatchTeamDialog)[0].saveBtn);
  expect(game.texts).toContain('报名成功');
  expect([match().info?.is_sign, dot(MatchDataCenter.MATCH_SIGN)]).toEqual([true, 0]);
  game.tapOn('我的赛程');
  expect(game.texts).toContain('我的战绩：0胜0负');
  // A new day brings a new match.
  game.nextDay();
  expect([match().info?.is_sign, dot(MatchDataCenter.MATCH_SIGN)]).toEqual([false, 1]);
  expect(game.texts).toContain('报 名');
});

test('whoever saves his squad when the match has begun learns that he comes too late', () => {
  const game = open();
  game.tapOn('报 名');
  // The match begins while the squad dialog is already open. `signUp` reads the times only at the
  // moment of saving, so it takes the branch that shows the notice and sends no request.
  Object.assign(match().cfgMatch!, { start_time: '00:00:00' });
  game.tap(game.findAll(MatchTeamDialog)[0].saveBtn);
  expect(game.texts).toContain('请在 00:00 前报名！');
  expect(match().info?.is_sign).toBe(false);
});

test('a hero whom nobody has trained is called to until somebody does', () => {
  const game = open();
  const { instance: heroes } = HeroDataCenter;
  // The first id of the flattened squad belongs to the troop of one hero, so the hero under test
  // is certain to be in the line-up.
  const hero = heroes.getHero(match().getSquadLineup(GameConst.MATCH_TYPE_ARENA_MATCH)!.flat()[0])!;
  // Pushes a stage upgrade as the server would, lets 100 ms pass for the red dot to be worked out,
  // and returns its number.
  const isCalledAt = (new_level: number) => {
    game.server.push(
      new m_hero_upgrade_toc({ hero_id: hero.hero_id, up_type: HeroDataCenter.STAGE_UPDATE, new_level }),
    );
    game.stage.wait(100);
    return RedPointMgr.ins.getRedNum(PanelEventConstants.ARENA_TYPE, ArenaDataCenter.MATCH_LINE_UP_RED_ID);
  };
  hero.level = 1;
  game.raise(ModuleCommand.OPEN_MATCH_DIALOG);
  // The array is evaluated from left to right, so the hero is first reported at stage 0, which
  // lights the dot, and then at stage 1, which puts it out.
  expect([isCalledAt(0), isCalledAt(1)]).toEqual([1, 0]);
});

test('who looks at the finals at midnight comes back to the sign-up', () => {
  const game = open();
  // `end_time` stays at 23:59:59, so the finals are running and not yet over.
  Object.assign(match().cfgMatch!, { start_time: '00:00:00', final_start_time: '00:00:00' });
  game.tapOn('决赛区');
  expect(game.findAll(MatchFinalView)).toHaveLength(1);
  // The times go back before the day changes, so that the new day finds itself in the sign-up
  // phase again. Left at 00:00:00, they would lead straight back to the finals.
  Object.assign(match().cfgMatch!, { start_time: '23:59:59', final_start_time: '23:59:59' });
  // Until the server has told the new state, the other pages stay closed as well.
  const telling = vi.spyOn(TipsUtil, 'showTips');
  game.tapOn('我的赛程');
  // Comparing the whole list of calls also proves that the tap gave no second notice.
  expect(telling.mock.calls).toEqual([['你没有报名，不能查看']]);
  telling.mockRestore();
  game.nextDay();
  expect(game.texts).toContain('报 名');
});

test('the next day’s finals show nobody of the day before, though the server tells only of games that are paired', () => {
  const game = open();
  const [left_role, right_role] = ['甲', '乙'].map((role_name, index) => {
    return new p_role_profile({ role_id: 5001 + index, role_name });
  });
  // The answer below reads this variable each time it is asked. Emptying the list later therefore
  // changes what the server tells from then on, without a new `answer` call.
  let game_log = [new p_arena_match_finals({ id: 1, left_role, right_role, win_role: left_role })];
  game.server.answer(m_arena_match_finals_tos, () => new m_arena_match_finals_toc({ game_log }));
  const finalsBegin = (time: string) => Object.assign(match().cfgMatch!, { start_time: time, final_start_time: time });
  finalsBegin('00:00:00');
  game.tapOn('决赛区');
  expect(game.texts).toContain('甲');
  finalsBegin('23:59:59');
  game.nextDay();
  // The second day's finals have no paired game yet. A view that kept the earlier games would
  // still show 甲, since nothing in this answer overwrites them.
  game_log = [];
  finalsBegin('00:00:00');
  game.tapOn('决赛区');
  expect(game.findAll(MatchFinalView)).toHaveLength(1);
  expect(game.texts).not.toContain('甲');
});

test('who looks on until the match is over learns who has won', () => {
  const game = open();
  Object.assign(match().cfgMatch!, { start_time: '00:00:00', final_start_time: '00:00:00', end_time: '00:00:00' });
  // Every answer built below refers to this one object. It starts without a role, which leaves the
  // game undecided, and is filled in later to give the game a winner.
  const win_role = new p_role_profile();
  game.server.answer(m_arena_match_finals_tos, () => {
    const sides = {
      left_role: new p_role_profile({ role_id: 5001 }),
      right_role: new p_role_profile({ role_id: 5002 }),
    };
    return new m_arena_match_finals_toc({ game_log: [new p_arena_match_finals({ id: 7, ...sides, win_role })] });
  });
  game.tapOn('决赛区');
  Object.assign(win_role, { role_id: 5001, role_name: '甲' });
  // 5.5 seconds leave time for one more request, which is the one that brings the winner. The
  // match has already ended by its times, so the asking must go on until the result is known and
  // not just until `end_time`.
  game.stage.wait(5500);
  expect(game.texts).toContain('甲');
  const asked = () => game.server.sent(m_arena_match_finals_tos).length;
  const before = asked();
  game.stage.wait(5500);
  // Once the winner is known, another wait of the same length must bring no further request.
  expect(asked()).toBe(before);
});

test('whoever has won his game stays in sight until the next one is paired', () => {
  const game = open();
  const [left_role, right_role] = ['甲', '乙'].map((role_name, index) => {
    return new p_role_profile({ role_id: 5001 + index, role_name });
  });
  const game_log = [new p_arena_match_finals({ id: 1, left_role, right_role, win_role: left_role })];
  game.server.answer(m_arena_match_finals_tos, ({ type }) => {
    // Game 5 has no players yet, and the answer repeats the type that was asked for.
    return new m_arena_match_finals_toc({ type, game_log: [...game_log, new p_arena_match_finals({ id: 5 })] });
  });
  game.raise(ModuleCommand.OPEN_MATCH_LAST_FINALS_DIALOG);
  // 甲 is found twice: in his own place in game 1, and as its winner in the place of the next game
  // that is still unpaired.
  expect(game.findAll(MatchHeadItem).filter(({ roleNzme }) => roleNzme.text === '甲')).toHaveLength(2);
});

test('a fight that is over can be seen again and brings a box, once', () => {
  const game = open();
  const troop = () => new p_arena_match_role({ role_id: 5001 });
  // Result 2 means that the left side has won, so the fight is over and its box can be opened.
  const fight = { id: 1, reward_id: 1, result: 2, left_troop: troop(), right_troop: troop() };
  game.server.answer(m_arena_match_fetch_tos, ({ reward_id }) => new m_arena_match_fetch_toc({ reward_id }));
  // The pushed state makes the player count as signed up, which the schedule page demands, without
  // going through the squad dialog.
  game.server.push(new m_arena_match_simple_info_toc({ is_sign: true }));
  game.tapOn('我的赛程');
  game.server.push(new m_arena_match_info_toc({ fight_log: [new p_arena_match_log(fight)] }));
  game.stage.wait(100);
  // Looks the item up anew on each call, so that a list redrawn after the claim is not judged by
  // an old item.
  const first = () => game.findAll(MatchMyFightItem)[0];
  // The width of its picture, which isn't loaded in tests.
  first().stateIcon.width = 72;
  game.tap(first().stateIcon);
  expect(first().stateIcon.skin).toBe('match/box_state_2.png');
  game.tap(first().stateIcon);
  expect(game.texts).toContain('奖励已经领取!');
  // The replay itself is left unanswered; only the request matters here, whose `target_id` has to
  // be the id of the fight.
  game.server.answer(m_fight_replay_tos, () => []);
  game.tap(first().huiFangBtn);
  const [replay] = game.server.sent(m_fight_replay_tos);
  expect(replay).toMatchObject({ match_type: GameConst.MATCH_TYPE_ARENA_MATCH, target_id: 1 });
});

test('while the match goes on, the player sees his next fight begin', () => {
  const game = open();
  const signed = new m_arena_match_simple_info_toc({ is_sign: true });
  // The same state is also the reply to any later request, so asking again can't turn the player
  // back into one who has not signed up.
  game.server.answer(m_arena_match_simple_info_tos, () => signed);
  game.server.push(signed);
  game.tapOn('我的赛程');
  Object.assign(match().cfgMatch!, { start_time: '00:00:00' });
  const [left_troop, right_troop] = [5001, 5002].map((role_id) => new p_arena_match_role({ role_id }));
  const fight = new p_arena_match_log({ id: 1, reward_id: 1, result: 1, left_troop, right_troop });
  game.server.answer(m_arena_match_info_tos, () => new m_arena_match_info_toc({ fight_log: [fight] }));
  // The page was opened before the match began and is not touched again. The running fight, result
  // 1, can only appear because the page asks by itself within this time.
  game.stage.wait(5500);
  expect(game.findAll(MatchMyFightItem)[0].swordsBox.numChildren).toBe(1);
});

test('a player guesses once a day who will win', () => {
  const game = open();
  game.raise(ModuleCommand.OPEN_GAMBLE_DIALOG);
  expect(dot(MatchDataCenter.MATCH_GUESS)).toBe(1);
  const candidates = () => game.findAll(MatchGambleItem);
  game.tap(candidates()[1].btn);
  expect(game.texts).toEqual(expect.arrayContaining(['竞猜成功!', '今日已竞猜，奖励由邮件发放']));
  // Only the second of the first three candidates carries the mark, as he is the one who was
  // tapped.
  expect(
    candidates()
      .map(({ guessTxt }) => guessTxt.visible)
      .slice(0, 3),
  ).toEqual([false, true, false]);
  expect([candidates().some(({ btn }) => btn.visible), dot(MatchDataCenter.MATCH_GUESS)]).toEqual([false, 0]);
});

test('a guess whose answer is lost with the line isn’t called doubtful when the list shows it', () => {
  const game = open();
  game.raise(ModuleCommand.OPEN_GAMBLE_DIALOG);
  const told = vi.spyOn(TipsUtil, 'showTips');
  // The line breaks while the guess is under way, so its own answer is lost. The list that arrives
  // after reconnecting names the guess, and the success notice must then be the only one.
  game.cutLineDuring(() => game.tap(game.findAll(MatchGambleItem)[1].btn));
  game.stage.wait(2000);
  expect(told.mock.calls).toEqual([['竞猜成功!']]);
  told.mockRestore();
});

test('before the first match nobody is called to guess', () => {
  const game = open();
  // An answer without values has an empty list of candidates, which brings up the text for the
  // time before the first match.
  game.server.answer(m_arena_match_guess_info_tos, () => new m_arena_match_guess_info_toc());
  game.raise(ModuleCommand.OPEN_GAMBLE_DIALOG);
  expect([game.texts.includes('首届比赛后方可竞猜'), dot(MatchDataCenter.MATCH_GUESS)]).toEqual([true, 0]);
});

test('whoever still chooses as the match begins is offered no guess any more', () => {
  const game = open();
  game.raise(ModuleCommand.OPEN_GAMBLE_DIALOG);
  const offers = () => game.findAll(MatchGambleItem).filter(({ btn }) => btn.visible);
  // Makes sure that buttons were on offer before; otherwise the empty list at the end would prove
  // nothing.
  expect(offers()).not.toEqual([]);
  Object.assign(match().cfgMatch!, { start_time: '00:00:00' });
  // The dialog checks the time in a loop of 1000 ms, so one such step is enough for the buttons to
  // go without a new answer.
  game.stage.wait(1000);
  expect(offers()).toEqual([]);
});

test('after the match nobody is offered a guess, nor signed up', () => {
  const game = open();
  Object.assign(match().cfgMatch!, { start_time: '00:00:00', final_start_time: '00:00:00', end_time: '00:00:00' });
  game.raise(ModuleCommand.OPEN_GAMBLE_DIALOG);
  expect(game.findAll(MatchGambleItem).filter(({ btn }) => btn.visible)).toEqual([]);
  expect(game.texts.join()).toContain('今日竞猜已截止');
  game.raise(ModuleCommand.OPEN_MATCH_LINEUP_DIALOG, GameConst.MATCH_TYPE_ARENA_MATCH);
  game.tap(game.findAll(MatchTeamDialog)[0].saveBtn);
  // The squad may still be saved for later, but with `canSignUp` false no sign-up request may
  // leave.
  expect(game.server.sent(m_arena_match_sign_tos)).toEqual([]);
});

test('the last finals show who has beaten whom; a running game is asked for until it is decided', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_MATCH_LAST_FINALS_DIALOG);
  const heads = game.findAll(MatchHeadItem);
  // Seven games in a bracket give 8 + 4 + 2 + 1 = 15 heads, and each game turns one loser gray.
  expect([heads.length, heads.filter(({ head }) => head.gray).length]).toEqual([15, 7]);
  const asked = () => game.server.sent(m_arena_match_finals_info_tos).length;
  let last = 1;
  game.server.answer(m_arena_match_finals_info_tos, ({ id, type }) => {
    // The first answer holds results 2, 3 and 1, so one fight is still running and the dialog asks
    // again after 5000 ms. By then `last` is 2, which makes the score 2 : 1 and stops the timers.
    const fight_log = [2, 3, last].map((result, index) => new p_arena_match_log({ reward_id: index + 1, result }));
    return new m_arena_match_finals_info_toc({ id, type, fight_log });
  });
  game.raise(ModuleCommand.OPEN_INFO_DIALOG, { id: 7, type: 1 });
  last = 2;
  game.stage.wait(5500);
  expect([asked(), game.findAll(MatchFinalInfoDialog)[0].nextTimeTxt.text]).toEqual([2, '2 : 1']);
  // Eleven seconds cover two more refresh intervals, so a timer left running would show up as
  // extra requests.
  game.stage.wait(11_000);
  expect(asked()).toBe(2);
});

test('below the ranking of the match stand the wins and the place that the list shows, not those of the way in', () => {
  const game = open();
  // The list puts the player in place 1, while the simple info below says 8. The expected "1" on
  // the reward page shows that the list is the source.
  const ranking_list = [new p_rank_row({ entity_id: game.player.id, order_id: 1, entity_exts: [8, 0, 24] })];
  game.server.answer(m_ranking_list_tos, ({ rank_key }) => new m_ranking_list_toc({ rank_key, ranking_list }));
  game.server.answer(
    m_arena_match_simple_info_tos,
    () => new m_arena_match_simple_info_toc({ is_sign: true, win_times: 8, score: 24, rank: 8 }),
  );
  game.raise(ModuleCommand.OPEN_MATCH_RANK_DIALOG);
  const [list] = game.findAll(MatchRankView);
  expect([list.posTxt.text, list.posTxt2.text]).toEqual(['8', '24']);
  game.tapOn('奖 励');
  const [rewards] = game.findAll(MatchRewardView);
  expect([rewards.labRank.text, rewards.labValue.text]).toEqual(['1', '我的积分：24']);
});

test('nobody is ranked before the first fight of the day', () => {
  const game = open();
  // The texts are taken before the dialogs close. Being ranked is judged by the absence of the
  // notice for an empty list.
  const ranked = () => {
    game.raise(ModuleCommand.OPEN_MATCH_RANK_DIALOG);
    const { texts } = game;
    game.closeDialogs();
    return !texts.includes('排行榜暂时没有数据哦~');
  };
  const atDawn = ranked();
  vi.setSystemTime(new Date().setHours(23, 59, 50, 0));
  expect([atDawn, ranked()]).toEqual([false, true]);
});
