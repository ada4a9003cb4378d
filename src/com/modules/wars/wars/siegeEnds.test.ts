/*
 * Plays out how the end of a siege reaches the player: as a window on its battlefield, as a news
 * line elsewhere, and as the words that go with a later reward. The tests push server messages
 * into a demo world, let time pass with `stage.wait`, and then look at the dialogs and texts on
 * screen. Results, rewards, titles and news wait for one another, so the order of the pushes and
 * the length of the waits are part of what is tested. Answers to log requests have to be set
 * before the result that asks for them.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { leadByLink } from '#core/leading';
import { doings } from '#core/net/Doings';
import { p_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { rewardFor } from '#demo/world/costs';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { m_item_show_gains_toc } from '#modules/items/goods/goodsMessages';
import { BcConst } from '#modules/people/broadcast/BcConst';
import { m_broadcast_normal_toc } from '#modules/people/broadcast/broadcastMessages';
import { MarqueeItemView } from '#modules/people/broadcast/MarqueeItemView';
import { ChatDialog } from '#modules/people/chat/dialog/ChatDialog';
import { m_role_attr_change_toc, p_attr_kv } from '#modules/people/role/roleMessages';
import { TitleDataCenter } from '#modules/people/title/TitleDataCenter';
import { m_title_update_toc, p_title } from '#modules/people/title/titleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import { whenFree } from '#ui/dialogs/comingUp/whenFree';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarSceneDialog } from '../csgdWar/dialog/CsgdWarSceneDialog.ts';
import { KingWarSceneDialog } from '../kingWar/dialog/KingWarSceneDialog.ts';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { m_king_match_status_toc } from '../kingWar/kingWarMessages.ts';
import { WarEndDialog } from '../war/dialog/WarEndDialog.ts';
import { WarWorldSceneDialog } from '../war/dialog/WarWorldSceneDialog.ts';
import { city, watch } from './battlefield.fixture.ts';
import { WarFightDialog } from './dialog/WarFightDialog.ts';
import { LogType, SiegeResult, WarCodes } from './WarCodes.ts';
import { warCityRow } from './WarTypeVO.ts';
import {
  m_wars_camp_info_toc,
  m_wars_camp_update_toc,
  m_wars_city_fight_result_toc,
  m_wars_logs_toc,
  m_wars_logs_tos,
  m_wars_team_info_toc,
  m_wars_team_update_toc,
  m_wars_update_city_toc,
  p_war_city_sm,
  p_war_my_team,
  p_wars_txt_log,
} from './warsMessages.ts';

const { WAR_TEAM_STATUS_FIGHT, WAR_TEAM_STATUS_IDLE, WAR_TEAM_STATUS_REST, WAR_TEAM_STATUS_WALK } = WarCodes;
const inFight = { status: WAR_TEAM_STATUS_FIGHT, city_id: city.city_id };

const demo = useDemoWorld();

test('the end of a siege is read before what has become of single teams', () => {
  const game = demo.enter();
  game.openCity();
  // These three lines are queued first, so by order of arrival the siege would come last. It
  // overtakes them because `tellOfSiege` gives its message a priority of 8.
  for (const content of ['队伍一败了', '队伍二败了', '队伍三败了']) {
    game.server.push(new m_broadcast_normal_toc({ type: BcConst.BC_TYPE_MARQUEE, content }));
  }
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Lost }));
  game.stage.wait(9000);
  expect(game.findAll(MarqueeItemView)[0]?.text.innerHTML).toContain('我军守城失败');
  game.stage.wait(40_000);
});

test('whoever is somewhere else when a siege ends stays there, and reads of it', async () => {
  const game = demo.enter();
  game.openCity();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  const fallen = new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken });
  game.server.push(fallen);
  expect(game.findAll(WarEndDialog)).toEqual([]);
  // The name is read from the same table row that `tellOfSiege` and `repeatOutcome` use, so the
  // expected texts follow the configuration.
  const { name } = warCityRow(city.war_type, city.city_id)!;
  // The news line starts after a moment.
  game.stage.wait(1100);
  // Only a part is compared, because the news line puts the name of the war in brackets before the
  // city.
  expect(game.texts).toContainEqual(expect.stringContaining(`${name}之战结束，我军攻城成功`));
  // He may have missed it while he was reading.
  expect(game.texts).toContain(`${name}之战，我军攻城成功！`);

  // This has the form of the link that `tellOfSiege` writes into the news: the kind, then the war,
  // then the city. It ends in `goThere`.
  HtmlLinkHandler.linkHandler(`event:war_city:${city.war_type}:${city.city_id}`);
  await arrive(game.stage);
  expect(game.findAll(WarWorldSceneDialog)).toHaveLength(1);
  // If the player is writing in the chat, the result doesn't interrupt him: he reads it when he is back.
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  // The same result comes again, but now the player is on the map of the war with the chat open
  // above it. The window is held back until the chat closes, not dropped.
  game.server.push(fallen);
  expect(game.findAll(WarEndDialog)).toEqual([]);
  game.findAll(ChatDialog)[0].close();
  game.stage.wait(2000);
  expect(game.findAll(WarEndDialog)).toHaveLength(1);
  // The reward waits until the player has closed the result.
  TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, 5)]);
  expect(game.findAll(CommonRewardDialog)).toEqual([]);
  game.findAll(WarEndDialog)[0].close();
  game.stage.wait(500);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
  game.stage.wait(20_000);
});

test('whoever taps on after the end of a siege gets what he has won there at once, not on a later screen', () => {
  const game = demo.enter();
  watch(game);
  const my_teams = [new p_war_my_team({ team_id: 3, city_id: city.city_id })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }));
  // The result has to be on screen before the reward arrives, so that the reward is really held up
  // by it.
  game.stage.wait(2000);
  game.server.push(
    new m_item_show_gains_toc({
      show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN,
      get_type: rewardFor.victoryInWar,
      gains: [new p_item({ type_id: ItemConst.COST_GOLD, num: 5 })],
    }),
  );
  game.stage.wait(2000);
  game.tap(game.findAll(WarEndDialog)[0]);
  // This short wait is the point of the test: the reward has to follow the tap directly, with no
  // other screen opened in between.
  game.stage.wait(600);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});

test.each(['before', 'after'])(
  'a title that comes right %s the end of a siege is celebrated when that is read',
  (when) => {
    const game = demo.enter();
    watch(game);
    // With an end 60 seconds ahead and teams left on the left side, the siege still runs when the
    // title arrives in the "before" case.
    const fight_over_time = roleState.serverTimeSeconds + 60;
    game.server.push(
      new m_wars_camp_info_toc({ ...city, attack_family_name: '黄巾', lf_rest_num: 2, fight_over_time }),
    );
    const end = new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken });
    // The parameter only moves this push: the result comes either ahead of the two messages about
    // the title or behind them.
    if (when === 'after') game.server.push(end);
    const title = new p_title({ id: 5, level: 1 });
    game.server.push(new m_title_update_toc({ update_type: TitleDataCenter.UPDATE_TYPE_ADD, title }));
    const changes = [new p_attr_kv({ key: 6, val: DataCenter.myPower + 1000 })];
    game.server.push(new m_role_attr_change_toc({ changes }));
    if (when === 'before') game.server.push(end);
    const isCelebrated = () => game.texts.includes('获得新称号！');
    // The waits add up, so the looks are taken 100, 500, 1500 and 3500 ms after the messages. The
    // celebration must not show at any of them while the result is open.
    const during = [100, 400, 1000, 2000].map((ms) => {
      game.stage.wait(ms);
      return isCelebrated();
    });
    game.tap(game.findAll(WarEndDialog)[0]);
    game.stage.wait(1500);
    expect([during, isCelebrated()]).toEqual([[false, false, false, false], true]);
    expect(game.texts).toContain('所属军团占领都城期间获得');
  },
);

// The first row is the counterpart: a city that was held is a victory, so nothing is repeated on
// the map. Only the defeat leaves a message.
test.each([
  [SiegeResult.Held, ''],
  [SiegeResult.Lost, '，我军守城失败！'],
])('whoever taps a defeat away with something else in mind reads of it on the map: %s', async (result, words) => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result }));
  game.stage.wait(2500);
  game.tap(game.findAll(WarEndDialog)[0]);
  await arrive(game.stage);
  // The short message of `repeatOutcome` begins with the city's name, while the news line begins
  // with a bracket. Filtering by this start therefore leaves the news out.
  const battle = `${warCityRow(city.war_type, city.city_id)!.name}之战`;
  // Comparing the whole list also catches a message that is shown twice.
  expect(game.texts.filter((text) => text.startsWith(battle))).toEqual(words ? [battle + words] : []);
});

test('the end of a siege tells a player what his teams have done in it', () => {
  const game = demo.enter();
  watch(game);
  const log = { log_type: LogType.Kills, city_id: city.city_id, log_time: roleState.serverTimeSeconds };
  // Sets the log that the server will answer with, opens the end of a siege with it and returns
  // the words about the player's deeds. The dialogs are closed again, so that the next call finds
  // its own window at index 0.
  const deedsWith = (...txt_logs: p_wars_txt_log[]) => {
    game.server.answer(m_wars_logs_tos, () => new m_wars_logs_toc({ war_type: city.war_type, txt_logs }));
    game.raise(
      ModuleCommand.OPEN_WAR_END_DIALOG,
      new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Held }),
    );
    game.stage.wait(100);
    const { deedBox, deedTxt } = game.findAll(WarEndDialog)[0];
    // A hidden box counts as no words, whatever its text field may still hold.
    const deeds = deedBox.visible ? deedTxt.text : '';
    game.closeDialogs();
    return deeds;
  };
  // An entry from 600 seconds ago is far beyond the 30 seconds that `deedIn` accepts, so its three
  // kills belong to an earlier fight.
  const before = new p_wars_txt_log({ ...log, log_time: log.log_time - 600, params: [3] });
  // The first parameter is the number of armies beaten, the second the merits. With `now(3)` the
  // merits default to 0 and are left out of the sentence.
  const now = (...params: number[]) => new p_wars_txt_log({ ...log, params });
  // In the second case the old entry stands first in the log, so the search has to pass over it by
  // its age and go on to the fresh one.
  expect([deedsWith(before), deedsWith(before, now(3)), deedsWith(now(3, 24))]).toEqual([
    '',
    '斩敌3队',
    '斩敌3队，得功勋24',
  ]);
});

test('what his teams have done still stands there when a player reads the end of a siege much later', () => {
  const game = demo.enter();
  watch(game);
  const log = {
    log_type: LogType.Kills,
    city_id: city.city_id,
    log_time: roleState.serverTimeSeconds,
    params: [3, 24],
  };
  const txt_logs = [new p_wars_txt_log(log)];
  game.server.answer(m_wars_logs_tos, () => new m_wars_logs_toc({ war_type: city.war_type, txt_logs }));
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }));
  // A minute is longer than the 30 seconds for which a log entry counts as fresh. If the limit
  // were taken from the time of reading, it would lie 30 seconds after the entry and the deed
  // would vanish. Counted from the arrival of the result, it lies 30 seconds before the entry.
  game.stage.wait(60_000);
  const city_info = new p_war_city_sm({ city_id: city.city_id, status: WarCodes.CITY_STATUS_AVOID_WAR });
  // An update of the city arrives while the result is open, and the deeds have to survive that
  // too.
  game.server.push(new m_wars_update_city_toc({ war_type: city.war_type, city_info }));
  game.stage.wait(500);
  expect(game.findAll(WarEndDialog)[0].deedBox.visible).toBe(true);
});

// Each row lists the states that one team passes through, in order. The path matters: resting
// after a fight means that the team has fallen, but in the last row it is idle again and in no
// city, so nothing is said of it.
test.each([
  ['came too late', [{ status: WAR_TEAM_STATUS_WALK, to_city_id: city.city_id }], '部队尚在途中，胜负已分'],
  ['waited for its turn', [inFight, { status: WAR_TEAM_STATUS_IDLE, city_id: city.city_id }], '部队未及出战，胜负已分'],
  ['has fallen, and rests at home', [inFight, { status: WAR_TEAM_STATUS_REST }], '部队力战不敌，未能斩敌'],
  ['has fallen there before', [inFight, { status: WAR_TEAM_STATUS_REST }, { status: WAR_TEAM_STATUS_IDLE }], ''],
])('the end of a siege tells of a team that has beaten nobody and %s', (_, states, words) => {
  const game = demo.enter();
  // The log is empty, so no kills are found and the words can come only from the states of the
  // team.
  game.server.answer(m_wars_logs_tos, () => new m_wars_logs_toc({ war_type: city.war_type }));
  watch(game);
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type }));
  for (const state of states) {
    const my_team = new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3], ...state });
    game.server.push(new m_wars_team_update_toc({ war_type: city.war_type, my_team }));
  }
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Repelled }));
  game.stage.wait(500);
  const { deedBox, deedTxt } = game.findAll(WarEndDialog)[0];
  // Empty words stand for a hidden box, so both expectations come from the same column.
  expect([deedBox.visible, deedTxt.text]).toEqual([words !== '', words]);
});

test('what victories bring names the cities that were won, one after the other', () => {
  const game = demo.enter();
  game.openCity();
  const won = 2;
  const lost = 3;
  const held = 8;
  // Teams stand only in the cities that are won and held. `noteVictory` asks for a team in the
  // city, so the third one would bring nothing even if it had not been a defeat.
  const my_teams = [won, held].map((city_id, team_id) => new p_war_my_team({ team_id, city_id }));
  // Only the first city has an entry in the log. That is why the sentence about the second one
  // ends without a number of beaten armies.
  const deed = { log_type: LogType.Kills, city_id: won, log_time: roleState.serverTimeSeconds, params: [2] };
  const logs = new m_wars_logs_toc({ war_type: city.war_type, txt_logs: [new p_wars_txt_log(deed)] });
  // `noteVictory` requests the log as soon as it remembers a victory, so the answer has to be
  // ready before the results are pushed.
  game.server.answer(m_wars_logs_tos, () => logs);
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  for (const [city_id, result] of [
    [won, SiegeResult.Taken],
    [lost, SiegeResult.Repelled],
    [held, SiegeResult.Held],
  ]) {
    game.server.push(new m_wars_city_fight_result_toc({ ...city, city_id, result }));
  }
  game.stage.wait(500);
  // Each reward takes the oldest remembered victory, so the cities are named in the order in which
  // they were won. The rewards are pushed about 0.5 and 3.5 seconds after the results, both within
  // the 10 seconds in which a victory counts as unpaid.
  for (const [city_id, outcome] of [
    [won, '我军攻城成功！斩敌2队'],
    [held, '我军守城成功！'],
  ] as const) {
    // The reward may have to wait, but names the city that was won just before it.
    game.server.push(
      new m_item_show_gains_toc({
        show_type: GoodsDataCenter.SHOW_TYPE_POP_WIN,
        get_type: rewardFor.victoryInWar,
        gains: [new p_item({ type_id: ItemConst.COST_GOLD, num: 5 })],
      }),
    );
    game.stage.wait(2500);
    expect(game.texts).toContain(`${warCityRow(city.war_type, city_id)!.name}之战，${outcome}`);
    // The first reward is closed before the second is pushed, so that index 0 is the right window
    // in the next round.
    game.findAll(CommonRewardDialog)[0].close();
    game.stage.wait(500);
  }
});

test('whoever has followed the news from a battlefield to the map comes back there from a duel of the log', async () => {
  const game = demo.enter();
  game.openCity();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  leadByLink(() => HtmlLinkHandler.linkHandler(`event:war_city:${city.war_type}:2`));
  await arrive(game.stage);
  // The siege that he watched is still going on, so its battlefield would be open to him. That he
  // lands on the map is then due to the way he came, not to the end of the fight.
  const city_info = new p_war_city_sm({ city_id: city.city_id, status: WarCodes.CITY_STATUS_WAR });
  game.server.push(new m_wars_update_city_toc({ war_type: city.war_type, city_info }));
  // The event stands for the return from the duel; no duel is opened here.
  game.raise(ModuleCommand.WAR_RETURN_FIGHT, city.war_type);
  await arrive(game.stage);
  expect([game.findAll(WarWorldSceneDialog).length, game.findAll(WarFightDialog).length]).toEqual([1, 0]);
});

test('the news of a siege lead nobody into a war that is over', () => {
  const game = demo.enter();
  // Follows a news link and returns all texts on screen joined together, so that the refusal is
  // found wherever it is shown.
  const answerTo = (warType: number) => {
    HtmlLinkHandler.linkHandler(`event:war_city:${warType}:2`);
    game.stage.wait(500);
    return game.texts.join();
  };
  expect(answerTo(GameConst.MATCH_TYPE_CSGD_WAR)).toContain('官渡之战目前还未开始');
  // The two wars refuse on different paths: `goThere` sends this one through `enterKingWar`, the
  // other through the check of its data center. Here the end has to be announced first.
  game.server.push(new m_king_match_status_toc({ status: KingWarState.END }));
  expect(answerTo(GameConst.MATCH_TYPE_KING_WAR)).toContain('皇城战已结束');
  expect([...game.findAll(CsgdWarSceneDialog), ...game.findAll(KingWarSceneDialog)]).toEqual([]);
});

test('on a battlefield only its own siege ends with a window', () => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  const ends = (city_id: number) => {
    game.server.push(new m_wars_city_fight_result_toc({ ...city, city_id, result: SiegeResult.Taken }));
    game.stage.wait(500);
    return game.findAll(WarEndDialog).length;
  };
  // Another city's result opens no window, and the city's own opens one. When its result comes a
  // second time, the count stays at 1 instead of growing to 2.
  expect([city.city_id + 1, city.city_id, city.city_id].map(ends)).toEqual([0, 1, 1]);
});

test.each([true, false])('a city that is taken tells what it brings only to whom it belongs: %s', (isOurs) => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  const { city_id, war_type } = city;
  // The result is the same in both runs, so the owner alone decides whether the gains are shown.
  const owner_id = isOurs ? DataCenter.myFamilyId : 0;
  // The owner arrives only after the result, so the window can't rely on knowing him from the
  // start.
  game.server.push(
    new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }),
    new m_wars_update_city_toc({ war_type, city_info: new p_war_city_sm({ city_id, owner_id }) }),
  );
  game.stage.wait(500);
  expect(game.findAll(WarEndDialog)).toHaveLength(1);
  expect(game.texts.includes('占领收益')).toBe(isOurs);
});

test('whoever was about to tap something on the battlefield still reads how its siege has ended', () => {
  const game = demo.enter();
  watch(game);
  game.stage.wait(500);
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Lost }));
  game.stage.wait(1000);
  const [end] = game.findAll(WarEndDialog);
  // Taps without a pause don't close the result: the player can't have read it yet.
  for (let taps = 0; taps < 5; taps++) {
    // The taps come 1.0, 1.6, 2.2, 2.8 and 3.4 seconds after the result. The window is still there
    // at 4.0 seconds, so its age alone doesn't let a tap close it.
    end.tappedBeside();
    game.stage.wait(600);
  }
  expect(end.destroyed).toBe(false);
  game.stage.wait(1000);
  // This tap comes 1.6 seconds after the last one, and such a pause is enough.
  end.tappedBeside();
  expect(end.destroyed).toBe(true);
});

test('news wait until the fight for a city is over that the player watches', () => {
  const game = demo.enter();
  watch(game);
  const now = roleState.serverTimeSeconds;
  // Both sides still have teams in reserve, so the fight is not decided.
  game.server.push(new m_wars_camp_info_toc({ ...city, lf_rest_num: 2, rt_rest_num: 1 }));
  const tell = vi.fn();
  whenFree({}, tell);
  game.stage.wait(5000);
  expect(tell).not.toHaveBeenCalled();
  // One side has no teams left and the end lies in the past, which marks the fight as over even
  // though no result has come.
  game.server.push(new m_wars_camp_update_toc({ ...city, lf_rest_num: 0, fight_over_time: now - 1 }));
  game.stage.wait(1000);
  expect(tell).toHaveBeenCalled();
});

test('whoever writes over the battlefield sees how its siege has ended when he looks up', async () => {
  const game = demo.enter();
  const my_teams = [new p_war_my_team({ team_id: 3, hero_list: [1, 2, 3] })];
  game.server.push(new m_wars_team_info_toc({ war_type: city.war_type, my_teams }));
  watch(game);
  game.stage.wait(500);
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  game.stage.wait(500);
  game.server.push(new m_wars_city_fight_result_toc({ ...city, result: SiegeResult.Taken }));
  game.stage.wait(500);
  expect(game.findAll(WarEndDialog)).toEqual([]);
  // The reward waits behind the result as well.
  game.stage.wait(20_000);
  // The reward comes 20 seconds after the result, and neither has been shown yet. The order in
  // which they appear later is what counts.
  doings.hear(0, () => TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(ItemConst.COST_GOLD, 5)]));
  game.findAll(ChatDialog)[0].close();
  game.stage.wait(1000);
  // Closing the chat releases the result alone. The reward stays back until that window is closed
  // too.
  expect([game.findAll(WarEndDialog).length, game.findAll(CommonRewardDialog).length]).toEqual([1, 0]);
  game.findAll(WarEndDialog)[0].close();
  await arrive(game.stage);
  game.stage.wait(1000);
  expect(game.findAll(CommonRewardDialog)).toHaveLength(1);
});
