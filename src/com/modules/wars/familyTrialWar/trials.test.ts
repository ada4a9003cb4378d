/*
 * Plays the trials through the real dialogs and data centers against a demo server, and checks
 * mostly what the player can read on the screen. push sets the progress of the legion by a
 * prepared message, while attack lets the demo world carry out a siege. Tests that need a certain
 * state use the former, and those about the course of a siege and its results the latter. Where a
 * test replaces an answer of the server, it does so before the step that sends the request. Time
 * passes by waiting on the stage and by setting the system clock, so a test has to wait before it
 * looks at what comes late.
 */
import { expect, test, vi } from 'vitest';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { type p_hero, p_rank_row, p_war_city } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { sampleFor } from '#demo/play/sampleFor';
import { newMember, serverOf } from '#demo/world/legion/legions';
import { roleOf } from '#demo/world/role';
import { familyTrials } from '#demo/world/wars/trials';
import { warMap } from '#demo/world/wars/warMap';
import { warriorOf } from '#demo/world/wars/warriors';
import { Button } from '#engine/ui/Button';
import { returnFromFight } from '#modules/campaign/fight/fightReturns';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_family_ranking_list_toc, m_family_ranking_list_tos } from '#modules/legion/family/familyMessages';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TiledMapVo } from '#world/TiledMapVo';
import { WarDataCenter } from '../war/WarDataCenter.ts';
import { WarAutoLineUpDialog } from '../warAuto/dialog/WarAutoLineUpDialog.ts';
import { CityOrders } from '../wars/CityOrders.ts';
import { addTeam } from '../wars/editTeam.ts';
import { hintAtHosting } from '../wars/hostingHint.ts';
import { WarCodes } from '../wars/WarCodes.ts';
import { WarState } from '../wars/WarState.ts';
import {
  m_wars_city_fight_result_toc,
  m_wars_city_info_toc,
  m_wars_city_info_tos,
  m_wars_role_auto_info_tos,
  m_wars_team_info_toc,
  m_wars_team_info_tos,
  m_wars_update_city_toc,
  p_war_city_sm,
  p_war_my_team,
} from '../wars/warsMessages.ts';
import { FamilyTrialWarEndDialog } from './dialog/FamilyTrialWarEndDialog.ts';
import { FamilyTrialWarSceneDialog } from './dialog/FamilyTrialWarSceneDialog.ts';
import { FamilyTrialWarTeamShowDialog } from './dialog/FamilyTrialWarTeamShowDialog.ts';
import { FamilyTrialWarDataCenter } from './FamilyTrialWarDataCenter.ts';
import {
  m_fmlwar_fb_fight_reward_toc,
  m_fmlwar_fb_info_toc,
  m_fmlwar_fb_info_tos,
  m_fmlwar_fb_op_tos,
} from './familyTrialWarMessages.ts';
import type { TrialCityItem } from './view/TrialCityItem.ts';

const demo = useDemoWorld();
const warType = GameConst.MATCH_TYPE_FAMILY_TRIAL_WAR;
const trial = () => FamilyTrialWarDataCenter.instance;
const { FAMILY } = PanelEventConstants;
const { SUB_ID_FAMILY_TRIAL } = FamilyDataCenter;

/**
 * Goes through the panel navigation instead of raising the event of the map. Content arrives
 * asynchronously, so the stage runs once before it, for the opening, and once after it, for the
 * drawing.
 */
async function openMap(game: DemoGame): Promise<void> {
  SystemAccess.gotoSystemPanelById(FAMILY, SUB_ID_FAMILY_TRIAL);
  game.stage.wait(200);
  await arrive(game.stage);
  game.stage.wait(1000);
}

/** Lets the server say that the legion has taken all cities up to this one. */
function push(game: DemoGame, cur_city_id: number, rest: Partial<m_fmlwar_fb_info_toc> = {}): void {
  const tar_city = new p_war_city({ city_id: cur_city_id + 1 });
  // The target is the city after the last one taken: push(game, 5) names city 6. The rest is
  // spread last, so a test can replace these values too.
  const info = new m_fmlwar_fb_info_toc({ cur_city_id, tar_city, ...rest });
  // Also set as the answer, so that a later request for the info repeats this state instead of
  // bringing back that of the demo world.
  game.server.answer(m_fmlwar_fb_info_tos, () => info);
  game.server.push(info);
  game.stage.wait(50);
}

/**
 * Sends the first team against the next city, and waits until it is taken. The player looks only every `secondsAway`: with
 * a long time he misses the fight. After each look he does `meanwhile`.
 */
function attack(game: DemoGame, secondsAway = 1, meanwhile = () => {}): void {
  const { teams } = WarState.of(warType);
  // Read once before the loop, because the target moves on as soon as the city falls, and a
  // condition with the new one would still be true.
  const { target } = trial();
  WarDataCenter.instance.WarsWalk(teams.list[0].team_id, target, warType);
  // The limit of 200 looks ends a siege that doesn't succeed. The test then fails at its
  // expectations instead of hanging.
  for (let looks = 0; looks < 200 && trial().myBornFbId < target; looks++) {
    // The clock moves first, so that the demo world, when it is heard next, has this time to
    // account for.
    vi.setSystemTime(Date.now() + 1000 * secondsAway);
    game.hearOf(warMap, familyTrials);
    meanwhile();
  }
}

test('a legion takes its first city, and its members are rewarded', async () => {
  const game = demo.enter();
  await openMap(game);
  expect(game.texts).toContain('第1章(0/5关)');
  expect(game.texts).toContain('进 攻');
  attack(game);
  // City 1 is the camp, so the first city to be taken is 2, and the first chapter reaches from 2
  // to 6. The progress is therefore 1 of 5 here.
  expect(trial().myBornFbId).toBe(2);
  expect(game.texts.join()).toContain('部队攻城结束');
  game.tapOn('确 定');
  expect(game.texts).toContain('第1章(1/5关)');
  const waiting = () => RedPointMgr.ins.getRedNum(FAMILY, SUB_ID_FAMILY_TRIAL);
  expect(waiting()).toBeGreaterThan(0);
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCORE_DIALOG);
  game.tapOn('一键领取');
  expect(trial().info!.can_fetch_list).toEqual([]);
});

test('whoever leads his teams through the trials is still shown on the same day that others can lead them in the wars', async () => {
  const game = demo.enter();
  WarState.of(warType).teams.hasFought = true;
  await openMap(game);
  game.stage.wait(5000);
  // Requests for other kinds of war don't matter here. One for the trials would show that their
  // map had asked about hosting.
  expect(game.server.sent(m_wars_role_auto_info_tos).filter(({ war_type }) => war_type === warType)).toEqual([]);
  game.closeDialogs();
  const national = GameConst.MATCH_TYPE_WAR;
  const button = new Button();
  // The national war gets the same mark as the trials above, and no teams. Here the hint is
  // expected, so the visit to the trials must not have used it up.
  Object.assign(WarState.of(national).teams, { hasFought: true, list: [] });
  hintAtHosting(button, national);
  expect(button.getChildByName('HandEff')).not.toBeNull();
  button.destroy();
});

test('what a siege has brought never covers the beginning of another fight, though the server tells of both at once', () => {
  const game = demo.enter();
  const event = ModuleCommand.OPEN_FIGHT_DIALOG;
  game.raise(event, ...(sampleFor(event, game.player) as [never]));
  // Comes while the fight dialog is open, with kills, since a kill_num of 0 means no reward. The
  // result has to be held back, not dropped: it is absent after one second, and shown once after
  // the fight has been closed.
  game.answer(new m_fmlwar_fb_fight_reward_toc({ city_id: 2, kill_num: 2 }));
  game.stage.wait(1000);
  expect(game.findAll(FamilyTrialWarEndDialog)).toEqual([]);
  game.raise(ModuleCommand.CLOSE_FIGHT_DIALOG);
  game.stage.wait(3000);
  expect(game.findAll(FamilyTrialWarEndDialog)).toHaveLength(1);
});

test('whoever has watched a city fall sees what it has brought, on the land of the trials', async () => {
  const game = demo.enter();
  await openMap(game);
  attack(game, 1, () => {
    // The text is checked first, because watching isn't offered at every look.
    if (game.texts.includes('观 战')) game.tapOn('观 战');
    game.stage.wait(1000);
  });
  // One entry that is true says two things: the map is visible again after the fights, and it
  // hasn't been opened a second time.
  expect(game.findAll(FamilyTrialWarSceneDialog).map(({ visible }) => visible)).toEqual([true]);
  expect(game.texts.join()).toContain('部队攻城结束');
});

test('the battles of the trials can be watched before those of the national war', async () => {
  const game = demo.enter();
  await openMap(game);
  // Every system but the national war counts as open, so watch() fails here if it asks for the
  // national war instead of the trials.
  vi.spyOn(SystemAccess, 'isSysOpen').mockImplementation((system) => system !== PanelEventConstants.WAR);
  expect(new CityOrders(WarState.of(warType).city(trial().target)!).watch()).toBe(true);
});

test('whoever fights in the trials has a place, which brings him by letter what is promised for it', async () => {
  const game = demo.enter();
  await openMap(game);
  attack(game);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_REWARD_DIALOG);
  // Neither the player's own page nor that of his legion may say that there is no place, so the
  // siege has to count in both.
  for (const page of ['个人奖励', '军团奖励']) {
    game.tapOn(page);
    expect(game.texts).not.toContain('未上榜');
  }
  game.closeDialogs();
  // The promised reward is sent at the change of day, so the letter can't be looked for before.
  game.nextDay();
  expect([...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title)).toContain('军团试炼奖励');
});

test('a city that falls while the player looks away brings him all the same', async () => {
  const game = demo.enter();
  await openMap(game);
  // Ten minutes pass between two looks, so the client learns of the outcome without having seen
  // the fight.
  attack(game, 600);
  expect(trial().info).toMatchObject({ cur_city_id: 2, can_fetch_list: [2], has_rank_fetch: 1 });
  expect(game.texts.join()).toContain('部队攻城结束');
});

test('a place that has been rewarded isn’t offered again, nor is one without reward, but others are', () => {
  const game = demo.enter();
  push(game, 5, { has_rank_fetch: 2 });
  // The answer below reads this variable at each request, so a later change applies to the
  // rankings that are asked for from then on.
  let self_ranking = 1;
  game.server.answer(m_family_ranking_list_tos, ({ rank_key, param }) => {
    return new m_family_ranking_list_toc({ rank_key, param, self_ranking });
  });
  game.server.answer(m_fmlwar_fb_op_tos, () => undefined);
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG);
  const { cur_city_id } = trial().info!;
  const claim = (has_rank_fetch: number) => {
    // The number tells how the claim went. It was 2 before, so another 2 means that the claim was
    // refused, and 1 that a reward has been taken.
    game.server.answer(m_fmlwar_fb_info_tos, () => new m_fmlwar_fb_info_toc({ cur_city_id, has_rank_fetch }));
    // The ranking opens at the last city, which most likely has a reward.
    game.tapOn('领 奖');
    game.closeDialogs();
    game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG);
    game.tapOn('下曲阳');
    return game.texts.includes('领 奖');
  };
  // The first claim is refused, and can be repeated.
  expect([claim(2), claim(1)]).toEqual([true, false]);
  game.tapOn('宛城');
  expect(game.texts).toContain('领 奖');
  // Places below the last band bring nothing.
  self_ranking = 11;
  game.tapOn('长社');
  expect(game.texts).not.toContain('领 奖');
  game.tapOn('奖励预览');
  expect(game.texts).toEqual(expect.arrayContaining(['个人奖励', '军团奖励']));
});

test('whoever is called to a reward finds it, though others have taken cities since, and then the next one', () => {
  const game = demo.enter();
  // Rewards wait at cities 3 and 2, while the legion is already at 5. The player has no place at 4
  // and 5, so the search has to go on past such cities until it reaches 3.
  const waiting = [3, 2];
  const info = () => new m_fmlwar_fb_info_toc({ cur_city_id: 5, has_rank_fetch: waiting.length });
  push(game, 5, info());
  game.server.answer(m_fmlwar_fb_info_tos, info);
  // Each claim removes the first waiting city, and the info then reports 1 and at last 0. The void
  // makes the result undefined, so the claim itself gets no answer.
  game.server.answer(m_fmlwar_fb_op_tos, () => void waiting.shift());
  game.server.answer(m_family_ranking_list_tos, ({ rank_key, param }) => {
    // The name carries the id of the city that was asked for, so the text on the screen proves
    // whose ranking is shown.
    const ranking_list = [new p_rank_row({ order_id: 1, entity_name: `甲${param}` })];
    return new m_family_ranking_list_toc({ rank_key, param, self_ranking: param <= 3 ? 1 : 0, ranking_list });
  });
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG);
  for (const city of ['甲3', '甲2']) {
    expect(game.texts).toContain(city);
    game.tapOn('领 奖');
  }
  // After the second claim nothing waits any more: the ranking of city 2 stays in view, but its
  // button is gone.
  expect([game.texts.includes('甲2'), game.texts.includes('领 奖')]).toEqual([true, false]);
});

test('what waits calls again once the player is back in his legion, and after a cut line', () => {
  const game = demo.enter();
  const { myFamilyId: family_id, myFamilyName: family_name } = DataCenter;
  const waiting = () => RedPointMgr.ins.getRedNum(FAMILY, SUB_ID_FAMILY_TRIAL);
  const comeTo = (legion: Partial<m_role_family_change_toc>) => {
    game.server.push(new m_role_family_change_toc(legion));
    game.stage.wait(1000);
    return waiting();
  };
  push(game, 3, { can_fetch_list: [2] });
  expect(comeTo({ family_id: 0 })).toBe(0);
  // The answer set by push still lists city 2, so the call comes back together with the legion.
  expect(comeTo({ family_id, family_name })).toBe(1);
  push(game, 3);
  expect(waiting()).toBe(0);
  // The legion takes another city while the line is cut.
  game.server.answer(m_fmlwar_fb_info_tos, () => new m_fmlwar_fb_info_toc({ cur_city_id: 4, can_fetch_list: [4] }));
  // Nothing is pushed after the cut, so the call can come back only if the client asks for the
  // info again by itself.
  game.cutLine();
  game.stage.wait(1000);
  expect(waiting()).toBe(1);
});

test('who was best before one city doesn’t stand under the name of another one', () => {
  const game = demo.enter();
  push(game, 5, { has_rank_fetch: 1 });
  game.server.answer(m_family_ranking_list_tos, ({ rank_key, param }) => {
    const ranking_list = [new p_rank_row({ order_id: 1, entity_name: `甲${param}` })];
    return new m_family_ranking_list_toc({ rank_key, param, self_ranking: 1, ranking_list });
  });
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['甲5', '领 奖']));
  // From here on answers take 900 ms, so right after the tap the client still holds the ranking of
  // city 5.
  game.server.delayMs = 900;
  game.tapOn('长社');
  // Both have to be gone until the answer comes: the name belongs to city 5, and so does the place
  // on which the offer of a reward would rest.
  expect(game.texts.filter((text) => ['甲5', '领 奖'].includes(text))).toEqual([]);
  game.stage.wait(2000);
  expect(game.texts).toEqual(expect.arrayContaining(['甲3', '领 奖']));
});

test('as the legion begins another chapter, its ranking can be chosen, and the player stays with the city that he reads', () => {
  const game = demo.enter();
  push(game, 5);
  game.server.answer(m_family_ranking_list_tos, ({ rank_key, param }) => {
    const ranking_list = [new p_rank_row({ order_id: 1, entity_name: `甲${param}` })];
    return new m_family_ranking_list_toc({ rank_key, param, self_ranking: 1, ranking_list });
  });
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_RANK_DIALOG);
  game.tapOn('长社');
  expect([game.texts.includes('甲3'), game.texts.includes('第二章')]).toEqual([true, false]);
  // City 6 is the last of the first chapter, so the second one begins and gets its tab, while the
  // ranking of city 3 stays in view.
  push(game, 6);
  game.stage.wait(500);
  expect([game.texts.includes('甲3'), game.texts.includes('第二章')]).toEqual([true, true]);
  game.tapOn('第二章');
  // City 3, which was in view, isn't in this chapter. The choice therefore falls back to the first
  // city of the chapter, which is 7.
  expect(game.texts).toContain('甲7');
});

test('a claim that the server only takes note of is done', () => {
  const game = demo.enter();
  push(game, 3, { can_fetch_list: [2] });
  game.server.answer(m_fmlwar_fb_info_tos, () => new m_fmlwar_fb_info_toc({ cur_city_id: 3 }));
  // The claim gets no answer of its own, so the dialog can't wait for one before it withdraws the
  // button.
  game.server.answer(m_fmlwar_fb_op_tos, () => undefined);
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCORE_DIALOG);
  game.tapOn('领 取');
  expect(game.texts).not.toContain('领 取');
});

test('rewards of chapters that can’t be chosen any more come by letter', async () => {
  const game = demo.enter();
  await openMap(game);
  attack(game);
  expect(trial().info!.has_rank_fetch).toBe(1);
  // The other members take further cities without the player.
  const { war } = warriorOf(game.player).trial!;
  const { legion } = warriorOf(game.player);
  const first = 3;
  const last = 11;
  // The cities are handed over directly in the demo world. Together with city 2, taken above, 3 to
  // 11 complete the first two chapters, 2 to 6 and 7 to 11.
  for (let id = first; id <= last; id++) war.cities.get(id)!.owner = legion;
  war.legions.set(legion, { ...war.legions.get(legion)!, home: last });
  Object.assign(war.rules.land, { chapter: 3 });
  // One team would lose against all guards of such a city.
  war.cities.get(last + 1)!.guards = 1;
  // The client hasn't heard of these changes. It has to ask before attack reads the target, which
  // must be 12 by then.
  trial().m_fmlwar_fb_info_tos();
  game.stage.wait(1000);
  attack(game);
  expect(trial().myBornFbId).toBe(last + 1);
  const letters = [...LetterDataCenter.instance.allLettersMap.values()].filter(
    ({ title }) => title === '军团试炼排名奖励',
  );
  // The ranking offers the present chapter and the one before, now 3 and 2. The place at city 2 in
  // chapter 1 is thus rewarded by letter, and the one at city 12 is left to be claimed.
  expect([letters.length, trial().info!.has_rank_fetch]).toEqual([1, 1]);
});

test('who leaves his legion is sent what he has helped it to', async () => {
  const game = demo.enter();
  await openMap(game);
  attack(game);
  game.closeDialogs();
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(2000);
  game.liveOn();
  game.liveOn();
  const letters = [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  expect(letters.filter((title) => title === '军团试炼未领奖励')).toHaveLength(1);
  // Back in his legion, the player finds its cities as before.
  const home = serverOf(game.player).legions[0];
  // He is added to the legion in the demo world before the client is told, so that requests
  // following the message find him there.
  home.add(newMember(roleOf(game.player)));
  game.server.push(new m_role_family_change_toc({ family_id: home.info.family_id }));
  game.stage.wait(2000);
  // The city still counts as taken, but its reward doesn't wait a second time, since it has gone
  // out by letter.
  expect([trial().taken, trial().info!.can_fetch_list]).toEqual([1, []]);
});

test('whoever loses his legion while he watches a duel doesn’t come back to the map of its trials', () => {
  const game = demo.enter();
  game.server.push(new m_role_family_change_toc({ family_id: 0 }));
  game.stage.wait(500);
  returnFromFight(warType);
  game.stage.wait(500);
  // Instead of the map, the player gets the hint that he needs a legion for the trials.
  expect([game.findAll(FamilyTrialWarSceneDialog), game.texts]).toEqual([
    [],
    expect.arrayContaining(['加入军团,才能参加军团试炼']),
  ]);
});

test('the next chapter begins at the camp, with other cities', async () => {
  const game = demo.enter();
  await openMap(game);
  push(game, 5);
  expect(game.texts).toContain('第1章(4/5关)');
  push(game, 6);
  await arrive(game.stage);
  game.stage.wait(1000);
  expect(game.texts).toContain('第2章(0/5关)');
  // The names prove that the land itself has changed, not just the title.
  expect(game.texts).toContain('酸枣');
  expect(game.texts).not.toContain('颍川');
  // Cities of the former chapter lie at the camp: members who stayed there set out from the camp.
  const { cityCfg } = WarState.of(warType).type;
  expect([2, 6].map((id) => cityCfg.get(id)!.tiledxy)).toEqual([cityCfg.get(1)!.tiledxy, cityCfg.get(1)!.tiledxy]);
});

test('the next chapter begins behind the result of the last siege', async () => {
  const game = demo.enter();
  await openMap(game);
  push(game, 5);
  // Sent before the info that ends the chapter, so the result is already due when the land
  // changes.
  game.server.push(new m_fmlwar_fb_fight_reward_toc({ city_id: 6, team_id: 1 }));
  push(game, 6);
  await arrive(game.stage);
  game.stage.wait(1000);
  expect(game.texts).toEqual(expect.arrayContaining(['第2章(0/5关)', '广宗']));
  // The new land is drawn underneath, and must not cover the result.
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(FamilyTrialWarEndDialog);
});

test('whoever arranges a team while his legion ends the chapter comes back to the land of the next one', async () => {
  const game = demo.enter();
  await openMap(game);
  push(game, 5);
  addTeam(warType, 1);
  game.stage.wait(100);
  push(game, 6);
  // Two changes come while the line-up is open: 6 ends the first chapter, and 7 is the first city
  // of the second. The map must not come to the front for either, and has to show the latest state
  // afterwards.
  push(game, 7);
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(WarAutoLineUpDialog);
  game.findAll(WarAutoLineUpDialog)[0].close();
  game.stage.wait(1000);
  await arrive(game.stage);
  game.stage.wait(1000);
  expect(game.texts).toEqual(expect.arrayContaining(['第2章(1/5关)', '荥阳', '进 攻']));
});

test('once a city has fallen, the next one is the goal, also when the server tells no more than that', async () => {
  const game = demo.enter();
  await openMap(game);
  game.server.answer(m_fmlwar_fb_info_tos, () => new m_fmlwar_fb_info_toc({ cur_city_id: 2 }));
  const city_info = new p_war_city_sm({ city_id: trial().target, owner_id: DataCenter.myFamilyId });
  // This message names just the new owner of the city. The progress can follow only if the client
  // then asks for the info, which is answered with city 2.
  game.server.push(new m_wars_update_city_toc({ war_type: warType, city_info }));
  game.stage.wait(1500);
  expect(game.texts).toContain('第1章(1/5关)');
});

test('cities for higher levels are locked, until the legion has begun with them', async () => {
  const game = demo.enter();
  // City 13 is the second of the third chapter, as 13 - 1 = 2 * 5 + 2, so the next goal is 14.
  push(game, 13);
  await openMap(game);
  expect(game.texts).toContain('第3章(2/5关)');
  expect(game.texts).not.toContain('进 攻');
  const sign = TiledMapVo.now!.getCity(14)!.showCityShow() as TrialCityItem;
  const isCalledThere = () => sign.children.some((signs) => signs.getChildByName('gongji') !== null);
  expect(isCalledThere()).toBe(false);
  // The progress is the same as before. What lifts the lock is that the last attacked city is now
  // 14 itself.
  push(game, 13, { last_atk_city_id: 14 });
  game.raise(ModuleCommand.MOVE_TO_FAMILY_TRIAL_WAR_CITY_EVENT, 14);
  game.stage.wait(500);
  expect([game.texts.includes('进 攻'), isCalledThere()]).toEqual([true, true]);
});

test('a truce that has run out is over, also when only those who ask learn of it', async () => {
  const game = demo.enter();
  await openMap(game);
  const { target } = trial();
  const { CITY_STATUS_AVOID_WAR, CITY_STATUS_NONE } = WarCodes;
  // Sets the answer without pushing anything, so the client learns of a new state only by asking.
  const tell = (status: number, time = 0) => {
    const city_info = new p_war_city({ city_id: target, status, time });
    game.server.answer(m_wars_city_info_tos, () => new m_wars_city_info_toc({ war_type: warType, city_info }));
  };
  tell(CITY_STATUS_AVOID_WAR, DataCenter.serverTimeSeconds + 5);
  game.raise(ModuleCommand.MOVE_TO_FAMILY_TRIAL_WAR_CITY_EVENT, target);
  game.stage.wait(500);
  game.tapOn('进 攻');
  expect(game.texts).toContain('免战中...');
  tell(CITY_STATUS_NONE);
  // The clock and the stage both move on by ten seconds, well past the five that the truce still
  // had to run.
  vi.setSystemTime(Date.now() + 10_000);
  game.stage.wait(10_000);
  game.tapOn('进 攻');
  expect(game.texts).toContain('派遣部队');
});

test('a team is shown as it stands on the field, with its empty places', () => {
  const game = demo.enter();
  const [first, second] = HeroDataCenter.instance.hero_list as [p_hero, p_hero];
  // Six places with heroes at 1 and 4, where 0 stands for an empty one. A list closed up to two
  // heroes would fail the comparison with the cards.
  const hero_list = [0, first.hero_id, 0, 0, second.hero_id, 0];
  const my_teams = [new p_war_my_team({ team_id: 1, hero_list })];
  game.server.answer(m_wars_team_info_tos, ({ war_type }) => new m_wars_team_info_toc({ war_type, my_teams }));
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_TEAM_SHOW_DIALOG);
  const [dialog] = game.findAll(FamilyTrialWarTeamShowDialog);
  const cards = [dialog.hero0, dialog.hero1, dialog.hero2, dialog.hero3, dialog.hero4, dialog.hero5];
  expect(cards.map(({ hero }) => hero?.hero_id ?? 0)).toEqual(hero_list);
});

test('what the server tells late doesn’t bring the map up over another screen', async () => {
  const game = demo.enter();
  trial().info = null;
  // With no info known and answers three seconds late, the map is still waiting for news when the
  // bag is opened over it.
  game.server.delayMs = 3000;
  await openMap(game);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  push(game, 8);
  expect(BaseDialog.getTopShowDialog()).toBeInstanceOf(BagDialog);
  game.closeDialogs();
  game.server.loseAnswers();
});

test('the end of a fight that the player doesn’t watch leaves him where he is', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // No fight has been opened before, so this result must not lead to the map as it does for
  // someone who watches.
  game.server.push(new m_wars_city_fight_result_toc({ war_type: warType, city_id: 2, result: 1 }));
  game.stage.wait(500);
  expect(game.findAll(FamilyTrialWarSceneDialog)).toEqual([]);
});

test('from a duel of the log the player comes back to the map', async () => {
  const game = demo.enter();
  // The map hasn't been open in this test, so the return has to open it by itself.
  returnFromFight(warType);
  game.stage.wait(200);
  await arrive(game.stage);
  game.stage.wait(1000);
  expect(game.texts).toContain('第1章(0/5关)');
});
