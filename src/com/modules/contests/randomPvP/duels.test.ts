/*
 * Plays the duels in a demo world and reads what the screens then say. Most tests enter the game,
 * open the main screen of the duels and drive it by taps, pushed messages and waits of the stage.
 * Some replace the server's answers or slow them down, and a few go straight to
 * RandomPvPDataCenter or to the demo's own fights. Expected values such as the score 1482 come
 * from the state of the demo world, so a change there shifts the results here.
 */
import { expect, test, vi } from 'vitest';
import { FinishType } from '#battle/SceneBaseMap';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_role_profile } from '#core/net/sharedRecords';
import { forgetRole } from '#core/perRole';
import { messagesIn } from '#demo/server/World';
import { Battle } from '#demo/world/campaign/battle';
import { rivalOf } from '#demo/world/contests/arenaLadder';
import { weightOfPower } from '#demo/world/contests/arenaSides';
import { duelScoreFor } from '#demo/world/contests/duelSeason';
import { duelFights } from '#demo/world/contests/duels';
import { randomPvP } from '#demo/world/contests/randomPvP';
import { everybody, strangers } from '#demo/world/others';
import { ownSide, sumOf } from '#demo/world/sides';
import { dialogs } from '#engine/ui/dialogs';
import { FightResultController } from '#modules/campaign/fight/FightResultController';
import { m_fight_start_tos, m_random_pvp_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { HeroController } from '#modules/heroes/hero/HeroController';
import { BagController } from '#modules/items/bag/BagController';
import { CommonController } from '#modules/items/common/CommonController';
import { TipsController } from '#modules/items/common/TipsController';
import { RankController } from '#modules/people/rank/RankController';
import { m_ranking_list_toc } from '#modules/people/rank/rankMessages';
import { MissionController } from '#modules/start/mission/MissionController';
import { MissionStatus } from '#modules/start/mission/missions';
import { useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { RandomPvPDialog } from './dialog/RandomPvPDialog.ts';
import { RandomPvPLogsDialog } from './dialog/RandomPvPLogsDialog.ts';
import { RandomPvPPalaceDialog } from './dialog/RandomPvPPalaceDialog.ts';
import { RandomPvPRandomDialog } from './dialog/RandomPvPRandomDialog.ts';
import { RandomPvPScoreChangeDialog } from './dialog/RandomPvPScoreChangeDialog.ts';
import { RandomPvPScoreFightChangeDialog } from './dialog/RandomPvPScoreFightChangeDialog.ts';
import { RandomPvPController } from './RandomPvPController.ts';
import { RandomPvPDataCenter } from './RandomPvPDataCenter.ts';
import {
  m_random_pvp_info_toc,
  m_random_pvp_match_toc,
  m_random_pvp_new_season_toc,
  m_random_pvp_op_tos,
  type m_random_pvp_palace_toc,
} from './randomPvPMessages.ts';
import { RandomPvPGradeRewardItem } from './view/RandomPvPGradeRewardItem.ts';
import { RandomPvPLogsItem } from './view/RandomPvPLogsItem.ts';
import { RandomPvPPalaceItem } from './view/RandomPvPPalaceItem.ts';
import { RandomPvPRankItem } from './view/RandomPvPRankItem.ts';

/** All controllers except those that would play the fights. */
const demo = useDemoWorld({
  controllers: [
    RandomPvPController,
    FightResultController,
    MissionController,
    RankController,
    HeroController,
    CommonController,
    TipsController,
    BagController,
    GoodsController,
  ],
});
type Game = ReturnType<typeof demo.enter>;

const { MATCH_TYPE_CS_RANDOM_PVP } = GameConst;
const { OP_TYPE_GRADE_REWARD, OP_TYPE_INFO, OP_TYPE_MATCH, OP_TYPE_PALACE } = RandomPvPDataCenter;

/**
 * For tests that start on the main screen. Whatever has to be in place before that screen opens
 * needs demo.enter() alone, and the command later.
 */
function open(): Game {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  return game;
}

/**
 * Information, matches, palace and rewards are all asked for with the same message, so only
 * op_type tells them apart. The list covers everything sent so far, which lets a test prove that
 * something was asked once.
 */
const asked = (game: Game, op: number) => game.server.sent(m_random_pvp_op_tos).filter(({ op_type }) => op_type === op);
const searches = (game: Game) => game.findAll(RandomPvPRandomDialog);

/**
 * The opponent's name contains markup, so that a test can see it arrive escaped. The given fields
 * are spread last and may replace the opponent too.
 */
function show(game: Game, result: Partial<m_random_pvp_fight_result_toc>): void {
  const target_role = new p_role_profile({ role_name: '<b>甲' });
  game.server.push(new m_random_pvp_fight_result_toc({ target_role, ...result }));
  game.stage.wait(400);
}

/**
 * Reads the instance anew at each call, so that no test holds on to one from before demo.enter()
 * or forgetRole().
 */
const duel = () => RandomPvPDataCenter.instance;

test('the new season is told of before what has happened in it', () => {
  const game = demo.enter();
  game.server.push(new m_random_pvp_new_season_toc({ reset_score: 1482, last_rank: 18 }));
  // Both pieces of news are waiting before the screen opens. The season is told first, and the
  // changed score follows only when that has been confirmed.
  game.hearOf(randomPvP);
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(game.texts).toContain('上赛季排名');
  expect(game.findAll(RandomPvPScoreChangeDialog)).toEqual([]);
  game.tapOn('确 定');
  expect(game.findAll(RandomPvPScoreChangeDialog)).toHaveLength(1);
});

test('whoever has fought in a season isn’t told that it begins, but hears of the next one', () => {
  const game = open();
  expect(game.texts).not.toContain('上赛季排名');
  game.closeDialogs();
  // From Wednesday to Monday, when a new season begins.
  for (let day = 0; day < 5; day++) game.nextDay();
  // Closes whatever the passing days have opened, so that the texts below belong to the screen as
  // it is opened again.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['上赛季排名', '本赛季初始积分', '1000']));
});

test('a duel: somebody is found, the fight begins by itself, and the player comes back with another score', () => {
  const game = open();
  // Chance is fixed only while the opponent is sought, and given back before the fight begins.
  const chance = vi.spyOn(Math, 'random').mockReturnValue(0.5);
  game.tapOn('开始匹配');
  game.stage.wait(2000);
  chance.mockRestore();
  expect(searches(game)[0].infoBox.visible).toBe(true);
  // No tap follows the first one: 4600 ms after it, the start of the fight must have been sent,
  // aimed at the opponent that was found.
  game.stage.wait(2600);
  const opponent = duel().pk_role_toc!.pk_role.role_id;
  const [fight] = game.server.sent(m_fight_start_tos);
  expect(fight).toMatchObject({ match_type: MATCH_TYPE_CS_RANDOM_PVP, target_id: opponent });
  game.closeDialogs();
  // The controllers that would play the fight aren't set up, so it is ended here by hand, as a
  // skipped one.
  GuaJiDataCenter.instance.m_fight_finish_tos(MATCH_TYPE_CS_RANDOM_PVP, FinishType.Skipped);
  game.stage.wait(400);
  const { my_old_score, my_new_score } = duel().fight_res!;
  expect(my_old_score).toBe(1482);
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(game.texts.join(' ')).toContain(`积分：${my_new_score}`);
  // Opening the main screen uses up the result, which was still there a moment ago.
  expect(duel().fight_res).toBeNull();
});

test('a result names the opponent, then what the score has become; a promotion is celebrated', () => {
  const game = demo.enter();
  // Closes the uppermost dialog and gives the next one time to appear. The opponent's name comes
  // first, the change of score second.
  const closeTop = () => {
    dialogs.topDialog()!.close();
    game.stage.wait(400);
  };
  // The score 1490 still belongs to a lower grade than 41, so this victory is a promotion and gets
  // the picture 1116. The total reads 1515/1600 because grade 41 ends at 1599.
  show(game, { is_success: true, my_old_score: 1490, my_new_score: 1515, new_pvp_grade: 41 });
  expect(game.texts).toContain('您成功击溃了 &#60;b&#62;甲');
  closeTop();
  expect(game.texts).toEqual(expect.arrayContaining(['战斗胜利：', '+25积分', '1515/1600']));
  expect(game.findAll(RandomPvPScoreFightChangeDialog)[0].topIns.titleName.skin).toContain('1116');
  game.closeDialogs();
  // Grade 61 is the highest one, so the total is the bare score without a next goal.
  show(game, { is_success: false, my_old_score: 2120, my_new_score: 2102, new_pvp_grade: 61 });
  closeTop();
  expect(game.texts).toEqual(expect.arrayContaining(['战斗失败：', '-18积分', '2102']));
});

test('whoever has reloaded the page during a duel sees his season after it', () => {
  const game = demo.enter();
  forgetRole();
  // Only the result of the duel is known now, not the season. It must not pass for the whole
  // state, or the main screen wouldn't ask for the rest.
  duel().fight_res = new m_random_pvp_fight_result_toc({ my_old_score: 1400, my_new_score: 1420 });
  expect(duel().isKnown).toBe(false);
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(duel().isKnown).toBe(true);
});

test('whoever comes from his first duel reads how often he has won, and nothing that its result has told', () => {
  const game = demo.enter();
  // One duel without a victory makes 0%. The step from 1000 to 982 is the same one that the result
  // tells, so it must not be told again as the work of others.
  const season = { op_type: OP_TYPE_INFO, last_score: 1000, cur_score: 982, season_pvp_times: 1, cur_rank: 40 };
  duel().updateInfo(new m_random_pvp_info_toc({ cur_score: 1000 }));
  game.server.answer(m_random_pvp_op_tos, () => new m_random_pvp_info_toc(season));
  show(game, { is_success: false, my_old_score: 1000, my_new_score: 982, new_pvp_grade: 21 });
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  game.stage.wait(100);
  expect(game.texts).toEqual(expect.arrayContaining(['积分：982 （胜率：0%）', '我的排名：40']));
  expect(game.texts).not.toContain('您不在时，其他主公向您发起了对决');
});

test('a new season begins also on an open screen', () => {
  const game = open();
  // Has to be in place before the season is announced, because the announcement makes the screen
  // ask again. The demo world is in its fourth season, so a 9 can only come from this answer.
  game.server.answer(m_random_pvp_op_tos, () => new m_random_pvp_info_toc({ cur_season: 9 }));
  game.server.push(new m_random_pvp_new_season_toc({ reset_score: 1000 }));
  game.stage.wait(100);
  expect(game.texts).toContain('第9赛季');
});

test('whoever presses twice while the line is slow looks for one opponent', () => {
  const game = open();
  // No answer ever comes, so the second press surely falls into the wait for the first.
  game.server.answer(m_random_pvp_op_tos, () => undefined);
  for (let press = 0; press < 2; press++) game.tapOn('开始匹配');
  expect(asked(game, OP_TYPE_MATCH)).toHaveLength(1);
});

test('whoever has left while the line is slow isn’t led into a duel', () => {
  const game = open();
  game.server.delayMs = 3000;
  game.tapOn('开始匹配');
  game.stage.wait(500);
  game.closeDialogs();
  game.stage.wait(3000);
  // The opponent did arrive after the player had left: pk_role_toc is filled, and still no search
  // has opened.
  expect([searches(game).length, duel().pk_role_toc !== null]).toEqual([0, true]);
});

test('reports that come after a long wait show to whoever still waits, and don’t follow who has gone', () => {
  const game = open();
  game.server.delayMs = 8000;
  // Asks for the reports and counts the dialogs that come, closing them so that the next call
  // starts from none. The waits add up to 10.5 seconds, well beyond the delay of 8.
  const reportsFor = (isLeaving: boolean) => {
    const [page] = game.findAll(RandomPvPDialog);
    game.tap(page.btnLogs);
    game.stage.wait(500);
    if (isLeaving) game.tap(page.topIns.closeBtn);
    game.stage.wait(10_000);
    return game.findAll(RandomPvPLogsDialog).map((reports) => reports.close()).length;
  };
  // The order matters: the second call closes the main screen, which the first one still needs.
  expect([reportsFor(false), reportsFor(true)]).toEqual([1, 0]);
});

test('a search waits 15 seconds for an opponent, but only so long for his picture', () => {
  const game = open();
  // Each search is answered with result_state 2 first. An opponent follows only if the test passes
  // a message with result_state 3, so search() alone runs into the time limit.
  const search = (...answers: m_random_pvp_match_toc[]) => {
    game.server.answer(m_random_pvp_op_tos, () => [new m_random_pvp_match_toc({ result_state: 2 }), ...answers]);
    game.tapOn('开始匹配');
  };
  // The answer to a search that was given up comes too late.
  game.server.push(new m_random_pvp_match_toc({ result_state: 3, pk_role: new p_role_profile({ role_id: 5001 }) }));
  search();
  // 14 seconds and then one more make the full 15: the search is still open before the last second
  // and gone after it.
  game.stage.wait(14_000);
  expect(searches(game)).toHaveLength(1);
  game.stage.wait(1000);
  expect(game.texts).toContain('匹配超时，请稍后再试！');
  expect(searches(game)).toHaveLength(0);
  // The server doesn't answer the start of the fight: the screen has to close by itself.
  const pictures = vi.spyOn(BaseDialog, 'toLoadRes').mockImplementation((files, onLoaded) => {
    // Lists of files count as loaded at once, while a single file never reports back. That keeps
    // the opponent's picture out for good.
    if (Array.isArray(files)) onLoaded.run();
  });
  game.server.answer(m_fight_start_tos, () => []);
  const pk_role = new p_role_profile({ role_id: 5001, role_name: '甲', appearance: 220101 });
  search(new m_random_pvp_match_toc({ result_state: 3, pk_role }));
  game.stage.wait(14_000);
  expect(game.texts).not.toContain('甲[S0]');
  // After 14 seconds the name is still held back for the picture; after 15.5 it shows without one.
  // Eight seconds later the screen has gone, though no fight has started.
  game.stage.wait(1500);
  expect(game.texts).toContain('甲[S0]');
  game.stage.wait(8000);
  expect(searches(game)).toHaveLength(0);
  pictures.mockRestore();
});

test('the reset of a new season isn’t told of as lost duels', () => {
  const game = open();
  // Taken alone, this looks like a loss of 482 points. The reset to 1000, announced with the new
  // season, explains it.
  const reset = { op_type: OP_TYPE_INFO, last_score: 1482, cur_score: 1000 };
  game.server.answer(m_random_pvp_op_tos, () => new m_random_pvp_info_toc(reset));
  game.server.push(new m_random_pvp_new_season_toc({ reset_score: 1000 }));
  game.stage.wait(100);
  // The news of the season must be confirmed first, since a change of score would only show after
  // it.
  game.tapOn('确 定');
  game.stage.wait(300);
  expect(game.texts).not.toContain('您不在时，其他主公向您发起了对决');
});

test('a score that others have changed is told of once', () => {
  const game = open();
  game.closeDialogs();
  // The messages that push returns are dropped here. The world has changed, but the game learns of
  // it only when it asks.
  for (const { push } of randomPvP.happenings) push(game.player);
  // On a new day the state is asked for again, and the player may be in the city: he is told only among the duels.
  game.raise(ModuleCommand.ASK_FOR_STATE);
  game.stage.wait(100);
  expect(game.texts).not.toContain('您不在时，其他主公向您发起了对决');
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(game.texts).toContain('您不在时，其他主公向您发起了对决');
  game.closeDialogs();
  // The first opening has told the change and used it up, so a second one has nothing left to say.
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(game.texts).not.toContain('您不在时，其他主公向您发起了对决');
  game.tap(game.findAll(RandomPvPDialog)[0].btnLogs);
  expect(game.findAll(RandomPvPLogsItem)).toHaveLength(1);
});

test('whoever looks at his season while others fight with him reads the score that the ranking has', () => {
  const game = open();
  const [screen] = game.findAll(RandomPvPDialog);
  const before = screen.txtScore.text;
  // Here the messages do reach the game, unlike a change that is only found by asking. A happening
  // may return nothing, hence the empty list.
  game.server.push(...randomPvP.happenings.flatMap(({ push }) => push(game.player) ?? []));
  game.stage.wait(100);
  expect(screen.txtScore.text).not.toBe(before);
  // The space at the end makes the whole number count: without it, 148 would also be found in
  // 1482.
  expect(screen.txtScore.text).toContain(`积分：${duelScoreFor(game.player)} `);
});

test('two victories in a row count on the day after a longer series, too', () => {
  const game = demo.enter();
  const [own] = ownSide(game.player, MATCH_TYPE_CS_RANDOM_PVP);
  // With hp and attack of 1 this side loses to the full one, so the order of the two sides settles
  // who wins.
  const weak = { ...own!, hp: 1, attack: 1 };
  const fight = (...results: boolean[]) => {
    for (const isWon of results) {
      const battle = isWon ? new Battle([own], [weak], 'easy') : new Battle([weak], [own], 'hard');
      game.server.push(...messagesIn(duelFights.end(game.player, everybody[0].role_id, battle, [], true)));
    }
    game.stage.wait(100);
  };
  fight(true, true, true, true);
  game.nextDay();
  // The day before ended with four victories in a row. Today the longest series is two, after a
  // defeat, and the mission must be ready by today's series, not be measured against yesterday's.
  fight(true, false, true, true);
  expect(duel().getDailyMissionInfo(4)?.status).toBe(MissionStatus.Ready);
});

test('a score that is back where it was is no news', () => {
  const game = open();
  game.closeDialogs();
  // Two steps, 1482 to 1464 and back, add up to no change. They have to be joined before anything
  // is told.
  for (const [last_score, cur_score] of [
    [1482, 1464],
    [1464, 1482],
  ]) {
    game.server.push(new m_random_pvp_info_toc({ op_type: OP_TYPE_INFO, last_score, cur_score }));
  }
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_DIALOG);
  expect(game.texts).not.toContain('您不在时，其他主公向您发起了对决');
});

test('others may bring the score back to what the player’s last duel has made of it', () => {
  demo.enter();
  const hear = (last_score: number, cur_score: number) => {
    // Cleared before each message, so that every step is judged by itself and not added to the one
    // before.
    duel().untoldChange = null;
    duel().updateInfo(new m_random_pvp_info_toc({ op_type: OP_TYPE_INFO, last_score, cur_score }));
    return duel().untoldChange;
  };
  // The first message repeats the player's own duel and is no news. The last one ends at 982 again
  // but starts from 1007, so the new score alone doesn't show whose duel it was.
  duel().setFightResult(new m_random_pvp_fight_result_toc({ my_old_score: 1000, my_new_score: 982 }));
  expect(hear(1000, 982)).toBeNull();
  expect(hear(982, 1007)).toEqual({ old_score: 982, new_score: 1007 });
  expect(hear(1007, 982)).toEqual({ old_score: 1007, new_score: 982 });
});

test('rewards of grades are taken once, and the dot goes with the last of them', () => {
  const game = open();
  const dot = () => RedPointMgr.ins.getRedNum(PanelEventConstants.RANDOM_PVP, RandomPvPDataCenter.SUB_ID_REWARDS);
  // Its dot leads to the page that has them.
  game.tap(game.findAll(RandomPvPDialog)[0].btnReward);
  const states = () => game.findAll(RandomPvPGradeRewardItem).map(({ btn }) => btn.label);
  // Two rewards are ready and the dot still says 1, so it doesn't count them.
  expect([states().slice(0, 3), dot()]).toEqual([['领奖', '领奖', '未达成'], 1]);
  game.tap(game.findAll(RandomPvPGradeRewardItem)[0].btn);
  // It stays where it is until the player comes back.
  expect(game.findAll(RandomPvPGradeRewardItem)[0].imgFetched.visible).toBe(true);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_REWARD_DIALOG);
  game.tapOn('段位奖励');
  game.tapOn('领奖');
  // With both rewards taken, the first row is one that hasn't been reached: on coming back, the
  // taken ones no longer lead the list.
  expect([states()[0], dot()]).toEqual(['未达成', 0]);
});

test('a new season has the rewards of all its grades, and a place only for whoever fights', () => {
  const game = open();
  game.closeDialogs();
  // From Wednesday to Monday, when a new season begins.
  for (let day = 0; day < 5; day++) game.nextDay();
  game.closeDialogs();
  const { grade_rewards, cur_rank } = duel().getInfoVo();
  // No reward of the new season may count as taken. A rank of 0 stands for no place, which the
  // ranking then puts into words.
  expect([grade_rewards.filter(({ val }) => val === MissionStatus.Taken), cur_rank]).toEqual([[], 0]);
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_RANK_DIALOG);
  expect(game.texts).toContain('未上榜');
});

test('whoever taps on at a reward has asked for it once, also over a slow line', () => {
  const game = open();
  game.tap(game.findAll(RandomPvPDialog)[0].btnReward);
  game.tapOn('段位奖励');
  const [first] = game.findAll(RandomPvPGradeRewardItem);
  game.server.delayMs = 700;
  game.stage.wait(1000);
  // The taps fall at 0, 400 and 800 ms, with the answer due after 700. Two come during the wait
  // and one just after it, and that last one must neither ask again nor complain that the grade
  // isn't reached.
  for (let taps = 0; taps < 3; taps++) {
    game.stage.tap(first.btn);
    game.stage.wait(400);
  }
  expect([asked(game, OP_TYPE_GRADE_REWARD).length, game.texts.includes('段位尚未达成')]).toEqual([1, false]);
});

test('the palace shows the best of any season, and keeps to it when the player only looks at the others', () => {
  const game = open();
  game.tap(game.findAll(RandomPvPDialog)[0].btnPalace);
  const [palace] = game.findAll(RandomPvPPalaceDialog);
  // The first four characters leave out what follows the season. This holds as long as its number
  // has one digit.
  const season = () => palace.txtSeason.text.slice(0, 4);
  expect([season(), game.findAll(RandomPvPPalaceItem).length]).toEqual(['第3赛季', 3]);
  game.tap(palace.btnSelectSeason);
  // Closing without a choice still sends a season, namely the one that was shown. The palace must
  // therefore stay on the third.
  dialogs.topDialog()!.close();
  game.stage.wait(100);
  expect(season()).toBe('第3赛季');
  // The present season has no winners yet. The server is asked for them once.
  game.tap(palace.btnRight);
  expect([season(), palace.emptyUI.visible, palace.btnRight.disabled]).toEqual(['第4赛季', true, true]);
  game.tap(palace.btnLeft);
  game.tap(palace.btnRight);
  game.tapOn('战区');
  // The third season, the fourth and the other tab make three requests. Going back and forth adds
  // none, even though the fourth season's answer was empty.
  expect(asked(game, OP_TYPE_PALACE)).toHaveLength(3);
});

test('whoever has led a season stands first in its palace', () => {
  const { player, stage } = demo.enter();
  const [own] = ownSide(player, MATCH_TYPE_CS_RANDOM_PVP);
  // One sure victory is enough, as the same battle can be reported fifty times.
  const victory = new Battle([own], [{ ...own!, hp: 1, attack: 1 }], 'easy');
  const [rival] = everybody;
  for (let won = 0; won < 50; won++) duelFights.end(player, rival.role_id, victory, [], true);
  const ask = (request: Partial<m_random_pvp_op_tos>) => {
    // Calls the demo's handler directly, without the line. The cast joins two kinds of answer into
    // one type, because the requests below read fields of both.
    const answer = randomPvP.answers.get(m_random_pvp_op_tos) as unknown as (
      request: m_random_pvp_op_tos,
      by: typeof player,
    ) => m_random_pvp_info_toc & m_random_pvp_palace_toc;
    return answer(new m_random_pvp_op_tos(request), player);
  };
  // The last entry is the first day of the present season. It has to be read before the clock
  // moves on by seven days, which makes that season a past one.
  const target_id = ask({ op_type: OP_TYPE_INFO }).season_list.at(-1)!;
  vi.setSystemTime(Date.now() + 7 * 86_400_000);
  const { list } = ask({ op_type: OP_TYPE_PALACE, server_type: RandomPvPDataCenter.SCOPE_SERVER, target_id });
  expect([victory.isWon, list.length, list[0].profile.role_id]).toEqual([true, 3, player.id]);
  stage.wait(100);
});

test('nobody reads that places are vacant before the server has said so', () => {
  const game = open();
  // Slowed down only after the main screen is there, so that just the palace and the ranking have
  // to wait.
  game.server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_PALACE_DIALOG);
  expect(game.texts).not.toContain('暂无排行');
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_RANK_DIALOG);
  expect(game.texts).not.toContain('未上榜');
  game.stage.wait(1500);
  // By now the answers are in, so the texts were missing because of the wait and not because
  // nothing would ever come.
  expect(game.findAll(RandomPvPRankItem)).not.toEqual([]);
});

test('whoever has a mission yet to do is led back to the duels', () => {
  const game = open();
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_REWARD_DIALOG);
  game.tapOn('每日奖励');
  game.tapOn('前 往');
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(RandomPvPDialog);
});

test('a ranking that comes for the other tab doesn’t show on this one', () => {
  const game = open();
  game.raise(ModuleCommand.OPEN_RANDOM_PVP_RANK_DIALOG);
  const names = () => game.findAll(RandomPvPRankItem).map(({ txtName }) => txtName.text);
  const places = names();
  // The mark [S stands in names on the zone's tab and not on the server's, so it shows which list
  // is on the screen.
  expect(places.some((name) => name.includes('[S'))).toBe(false);
  game.server.push(new m_ranking_list_toc({ rank_key: RankKeys.RANK_KEY_RANDOM_PVP_1, server_type: 2 }));
  // The ranking of another key must be ignored as well; its place 987 would give it away.
  game.server.push(new m_ranking_list_toc({ rank_key: RankKeys.RANK_KEY_POWER, self_ranking: 987 }));
  game.stage.wait(100);
  expect([names(), game.texts.includes('987')]).toEqual([places, false]);
  game.tapOn('战区');
  expect(names()[0]).toContain('[S');
});

test('scores and dates', () => {
  demo.enter();
  const gradeAt = (score: number) => duel().getCfgRandomPvPByScore(score)?.id;
  // The scores lie on both sides of a border: 299 and 300 part grade 11 from 12, 2099 and 2100
  // part 53 from 61. The highest grade still holds at 99,999, and below 0 there is none.
  expect([0, 299, 300, 2099, 2100, 99_999, -1].map(gradeAt)).toEqual([11, 11, 12, 53, 61, 61, undefined]);
  const { formatSeasonDate } = RandomPvPDataCenter;
  // A season lasts seven days with both ends counted, here across the end of the year. A number
  // with only seven digits gives an empty text.
  expect([20261231, 2026123].map(formatSeasonDate)).toEqual(['2026.12.31~2027.01.06', '']);
});

test('opponents are as strong as their power says', () => {
  const game = demo.enter();
  // Sorted from weak to strong, so that index 0 is the weakest. At least six strangers are needed
  // for index 5.
  const rivals = strangers.map(({ role_id }) => rivalOf(game.player, role_id)!).sort((a, b) => a.power - b.power);
  const weaker = rivals[0];
  const stronger = rivals[5];
  const attackOf = ({ role_id }: { role_id: number }) => sumOf(duelFights.foes(game.player, role_id, []), 'attack');
  // The attacks must differ like the powers raised to weightOfPower. The precision of 1 lets the
  // two ratios lie less than 0.05 apart.
  expect(attackOf(weaker) / attackOf(stronger)).toBeCloseTo((weaker.power / stronger.power) ** weightOfPower, 1);
});
