/*
 * Checks what the end of a round or war leaves behind: rank lists, result messages, letters, red
 * points and the notice of the truce. Some tests let the demo world's contest run by moving the
 * clock, others push the server's messages directly. Contest state read through contestsOf is the
 * world's side, while game.texts and the red points are the player's side, and several tests
 * compare the two.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { p_war_family_info } from '#core/net/sharedRecords';
import { contestsOf } from '#demo/world/wars/Contest';
import { Dialog } from '#engine/ui/Dialog';
import type { Image } from '#engine/ui/Image';
import { MenuSystemTipsItem } from '#modules/home/menu/view/MenuSystemTipsItem';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { KingWarState } from '../kingWar/KingWarState.ts';
import { m_king_match_info_toc, m_king_match_status_toc } from '../kingWar/kingWarMessages.ts';
import { WarFightDialog } from '../wars/dialog/WarFightDialog.ts';
import { WarState } from '../wars/WarState.ts';
import { m_wars_family_city_toc, p_war_family_city } from '../wars/warsMessages.ts';
import { CsgdWarDataCenter } from './CsgdWarDataCenter.ts';
import { CsgdWarPhase } from './CsgdWarState.ts';
import { conquest, enterLobby, guandu, states, wars } from './csgdWar.fixture.ts';
import {
  m_csm_war_end_toc,
  m_csm_war_kill_info_toc,
  m_csm_war_score_info_toc,
  m_csm_war_status_toc,
} from './csgdWarMessages.ts';
import { CsgdWarSceneDialog } from './dialog/CsgdWarSceneDialog.ts';

const demo = useDemoWorld();

test('after a round, players find themselves in the list of the last time', () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(guandu);
  const contest = contestsOf(game.player).get(guandu)!;
  // Looks for the player in the list made from the scores of the last round, not from those now
  // being collected.
  const isListed = () => contest.roleRows(contest.last.scores).some(({ entity_id }) => entity_id === game.player.id);
  const legions = () => contest.legionRows(contest.last).map(({ sort_val }) => sort_val);
  // Taken before the round is played, to be compared with the legions' values after it.
  const before = legions();
  contest.front.war.kills.set(game.player.id, 50);
  contest.goOn();
  // Among players with equal points the player himself is listed first, as in his result.
  const [rival] = contest.front.war.armies.values();
  // The cast allows writing to a map that is otherwise only read. The rival gets exactly the
  // player's points, so that nothing but the rule for ties decides the order.
  (contest.scores as Map<number, number>).set(rival.leader.role_id, contest.scores.get(game.player.id)!);
  expect(contest.roleRows().map(({ entity_id }) => entity_id)).toEqual([game.player.id, rival.leader.role_id]);
  const { round } = contest.status;
  // Moves on a minute at a time until the round is over, which shows either as a truce or as a new
  // round number. The clock must be moved in the loop, or goOn would find the same moment again
  // and again.
  while (contest.status.state !== CsgdWarPhase.Truce && contest.status.round === round) {
    vi.setSystemTime(Date.now() + 60_000);
    contest.goOn();
  }
  expect([isListed(), legions()]).toEqual([true, before]);
});

test('whoever still reads about a war when it ends is no longer called to its daily gift', () => {
  const game = enterLobby(demo.enter());
  game.raise(ModuleCommand.OPEN_WAR_HELP_DIALOG, guandu);
  expect(game.texts).toContain('每日助战礼');
  // Only the war type is filled in, with no running state, and that is how the war ends for the
  // reader.
  game.server.push(new m_csm_war_status_toc({ war_type: guandu }));
  game.stage.wait(100);
  expect(game.texts).toContain('官渡之战助手');
  expect(game.texts).not.toContain('每日助战礼');
});

test('a round ends with the own place, the war with its winner, whose name is only a name', () => {
  const game = enterLobby(demo.enter());
  // A third war is made the current one, so that the last line can prove that news of other wars
  // doesn't switch it.
  wars().warType = conquest;
  const contest = contestsOf(game.player).get(guandu)!;
  const ranking_list = contest.legionRows(contest.last).slice(0, 3);
  ranking_list[0].entity_name = '<b>英</b>';
  const end = { war_type: guandu, owner_rank: 4, owner_family_rank: 2, ranking_list };
  // Both results arrive before either is read. They are shown one after the other in the order
  // sent, and each has to be confirmed before the next can be seen.
  for (const war_type of [guandu, states]) game.server.push(new m_csm_war_end_toc({ ...end, war_type, round: 1 }));
  for (const name of ['官渡之战', '六国争霸']) {
    expect(game.texts.join()).toContain(`你在${name}中，获得第4名的成绩`);
    game.tapOn('确 定');
  }
  // Differs from the first message for this war only in the round: 1 told the player his place, 2
  // names the winning legion.
  game.server.push(new m_csm_war_end_toc({ ...end, round: 2 }));
  // The codes 60 and 62 are the angle brackets, so the tag in the name is shown as plain
  // characters and doesn't turn the text bold.
  expect(game.texts.join()).toContain('恭喜【&#60;b&#62;英');
  expect(wars().warType).toBe(conquest);
});

test('what a war has left to claim comes by letter, and is no longer offered', () => {
  const game = demo.enter();
  // Both later times are set from this moment, 5 seconds and then 10 minutes after it; they don't
  // add up.
  const before = Date.now();
  const contest = contestsOf(game.player).get(guandu)!;
  contest.callUp();
  game.liveOn();
  // The scores are written straight into the contest, 100 for the player and 1000 for his legion,
  // and reach the screen with the next liveOn.
  (contest.scores as Map<number, number>).set(game.player.id, 100);
  (contest.familyScores as Map<number, number>).set(DataCenter.myFamilyId, 1000);
  vi.setSystemTime(before + 5000);
  game.liveOn();
  wars().warType = guandu;
  game.raise(ModuleCommand.OPEN_CSGD_WAR_SCORE_DIALOG, null);
  // Something must be open to claim first, or the change after the war would show nothing.
  expect(game.texts).toContain('领 取');
  // The dialog stays open while the war ends, so its buttons have to change from 领 取 to 已领取 under
  // the player's eyes.
  vi.setSystemTime(before + 600_000);
  game.liveOn();
  game.stage.wait(50);
  expect([game.texts.includes('领 取'), game.texts.includes('已领取')]).toEqual([false, true]);
});

test('the icon of a war calls for what its scores have brought, and one tap there takes all of it', () => {
  const game = demo.enter();
  const contest = contestsOf(game.player).get(guandu)!;
  contest.callUp();
  game.liveOn();
  // The points come from kills here, so the scores are worked out by the contest itself once the
  // clock has moved on.
  contest.front.war.kills.set(game.player.id, 50);
  vi.setSystemTime(Date.now() + 5000);
  game.liveOn();
  game.openCity();
  game.stage.wait(1000);
  // The icon is recognised by the panel's id within the name of its picture.
  const icon = game.findAll(MenuSystemTipsItem).find(({ btn }) => btn.skin.includes(String(id.CSGD_WAR)))!.btn;
  // An icon without a red point child counts as not calling.
  const isCalling = () => (icon.getChildByName('redPoint') as Image | null)?.visible ?? false;
  expect(isCalling()).toBe(true);
  game.tap(icon);
  game.tapOn('个人奖励');
  // Five goals are reached by the 50 kills. A single tap on one of them must clear all five
  // buttons, and the contest's own list of claims must hold five entries as well.
  expect(game.texts.filter((text) => text === '领 取')).toHaveLength(5);
  game.tapOn('领 取');
  expect(game.texts).not.toContain('领 取');
  expect(contest.claims.fetch_list).toHaveLength(5);
});

test('whoever watches the land when a round ends reads his result; only who has none is led to the ranks', () => {
  const game = enterLobby(demo.enter());
  wars().OpenCsgdWar(guandu, ModuleCommand.CLOSE_CROSSREALM_WAR_LOBBY_DIALOG);
  game.stage.wait(500);
  // This message and goesOn are made once and sent repeatedly. Sending goesOn first puts the war
  // back into its running state, so that each isOver is a real change to truce.
  const isOver = new m_csm_war_status_toc({ war_type: guandu, state: CsgdWarPhase.Truce });
  const contest = contestsOf(game.player).get(guandu)!;
  const ranking_list = contest.legionRows(contest.last);
  const ranks = { owner_rank: 4, owner_family_rank: 2, ranking_list };
  // Counts how often the notice of the truce stands on the screen, so that a second one would be
  // noticed too.
  const told = () => game.texts.filter((text) => text === '官渡之战休战中').length;
  const goesOn = new m_csm_war_status_toc({ war_type: guandu, is_start: true, state: CsgdWarPhase.Running });
  // The first pass has nothing in the way, the second has the chat open when the round ends. In
  // both the result must be readable once the chat is closed, and the notice must not follow it.
  for (const isWriting of [false, true]) {
    if (isWriting) game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
    // After this pause, news no longer counts as the answer to a tap.
    game.stage.wait(20_000);
    game.server.push(goesOn, isOver, new m_csm_war_end_toc({ war_type: guandu, round: 1, ...ranks }));
    game.stage.wait(1000);
    game.raise(ModuleCommand.CLOSE_CHAT_DIALOG);
    game.stage.wait(1000);
    expect(game.texts.join()).toContain('获得第4名的成绩');
    game.tapOn('确 定');
    game.stage.wait(1000);
    expect(told()).toBe(0);
  }
  // The truce isn't told again either when the player has seen his result on a battlefield.
  game.server.push(goesOn);
  // Here the result arrives over a battlefield instead of the land.
  game.raise(ModuleCommand.OPEN_WAR_FIGHT_DIALOG, { city_id: 7, war_type: guandu });
  game.server.push(isOver, new m_csm_war_end_toc({ war_type: guandu, round: 1, ...ranks }));
  game.stage.wait(1000);
  game.tapOn('确 定');
  game.findAll(WarFightDialog)[0].close(Dialog.CLOSE);
  game.stage.wait(1000);
  // Leaving the battlefield leads back to the one scene dialog, without the notice.
  expect([game.findAll(CsgdWarSceneDialog).length, told()]).toEqual([1, 0]);
  game.server.push(goesOn);
  // A player who writes in the chat is told of the truce when he leaves it.
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG);
  // The truce is reported twice while the chat is open. Nothing is shown meanwhile, and afterwards
  // there is one notice, not two.
  for (let times = 0; times < 2; times++) {
    game.server.push(isOver);
    game.stage.wait(1000);
  }
  expect(told()).toBe(0);
  game.raise(ModuleCommand.CLOSE_CHAT_DIALOG);
  game.stage.wait(1000);
  expect(told()).toBe(1);
});

test('whoever has left the emperor’s legion is only called to the gift that everybody gets', () => {
  const game = enterLobby(demo.enter());
  game.closeDialogs();
  // One city held by the legion, with hours gathered, is what makes the red point of the cities
  // light up.
  const city_list = [new p_war_family_city({ city_id: 9, capture_time: 1, acc_hour: 13 })];
  game.server.push(new m_wars_family_city_toc({ war_type: guandu, city_list }));
  game.server.push(new m_csm_war_score_info_toc({ war_type: guandu, family_score: 1e6, max_score: 1e6 }));
  game.server.push(new m_csm_war_kill_info_toc({ war_type: guandu }));
  // The player's own legion is made the emperor's, which the red point of KING_WAR needs.
  const king_family = new p_war_family_info({ family_id: DataCenter.myFamilyId });
  game.server.push(new m_king_match_status_toc({ status: KingWarState.NOT_START, king_family }));
  game.stage.wait(100);
  game.server.push(new m_king_match_info_toc({ family_score: 1e6 }));
  const { panelEvent, RED_SCORE_FAMILY, RED_DAILY_GIFT } = WarState.of(guandu).type;
  // Reads four red points in a fixed order: legion score, daily gift, cities, emperor's war. The
  // expected rows below follow it.
  const reds = () =>
    [
      [panelEvent, RED_SCORE_FAMILY],
      [panelEvent, RED_DAILY_GIFT],
      [panelEvent, CsgdWarDataCenter.RED_CITY],
      [id.KING_WAR, 1],
    ].map(([panel, redId]) => RedPointMgr.ins.getRedNum(panel, redId));
  game.stage.wait(100);
  expect(reds()).toEqual([1, 1, 1, 1]);
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(1000);
  // Leaving takes away the three calls that depend on a legion. Only the daily gift remains, and
  // claiming it below clears that one too.
  expect(reds()).toEqual([0, 1, 0, 0]);
  game.raise(ModuleCommand.OPEN_CSGD_WAR_HELP_DIALOG, WarState.of(guandu).type);
  game.tapOn('领 取');
  expect(reds()).toEqual([0, 0, 0, 0]);
});

test('chests that nobody has opened by the end of a war come by letter', () => {
  // The clock is set before the world is entered, so that the contest is laid out from this
  // moment.
  vi.setSystemTime(new Date('2026-12-28T12:00:00'));
  const game = demo.enter();
  const contest = contestsOf(game.player).get(conquest)!;
  const { war } = contest.front;
  game.liveOn();
  war.kills.set(game.player.id, 50);
  vi.setSystemTime(Date.now() + 1000);
  game.liveOn();
  const city = war.cities.get(1)!;
  city.hasChest = true;
  // The contest gives its end in seconds, while the clock takes milliseconds.
  vi.setSystemTime(1000 * contest.ends);
  game.liveOn();
  const letters = [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  // The chest is gone from the city and its content has come by letter, so it is neither lost nor
  // left to be claimed twice.
  expect([city.hasChest, letters.includes('飞将崛起城池未领奖励')]).toEqual([false, true]);
});
