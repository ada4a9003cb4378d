/*
 * Plays a member's life in a legion against a demo server: leaving, founding, joining, leading and
 * being sent away. A test acts through `FamilyDataCenter`, raised commands, taps or messages
 * pushed by the server, lets time pass so that answers arrive, and then compares the requests
 * sent, the texts and the open dialogs. Some tests change the records of the demo world directly,
 * which the client learns only when it asks again or is told. One test needs no screens and puts
 * its requests to a bare `World`.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_family_info } from '#core/net/sharedRecords';
import { World } from '#demo/server/World';
import { family } from '#demo/world/legion/family';
import { familyActivity } from '#demo/world/legion/familyActivity';
import { statueOf } from '#demo/world/legion/familyCast';
import { familyTask } from '#demo/world/legion/familyTask';
import { legionFor, newMember, serverOf } from '#demo/world/legion/legions';
import { roleOf } from '#demo/world/role';
import { Point } from '#engine/geom/Point';
import type { Image } from '#engine/ui/Image';
import { CityDialog } from '#modules/home/city/CityDialog';
import { BagDialog } from '#modules/items/bag/dialog/BagDialog';
import { MarqueeUtil } from '#modules/people/broadcast/MarqueeUtil';
import { LetterDataCenter } from '#modules/people/letter/LetterDataCenter';
import { RoleOtherInfoDialog } from '#modules/people/role/dialog/RoleOtherInfoDialog';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { HtmlLinkHandler } from '#ui/controls/HtmlLinkHandler';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FamilyActivityDataCenter } from '../familyActivity/FamilyActivityDataCenter.ts';
import { m_family_activity_info_tos } from '../familyActivity/familyActivityMessages.ts';
import { FamilyRedPackDataCenter } from '../familyRedPack/FamilyRedPackDataCenter.ts';
import { FamilyTaskDataCenter } from '../familyTask/FamilyTaskDataCenter.ts';
import { m_family_task_info_tos } from '../familyTask/familyTaskMessages.ts';
import { FamilyAlertDialog } from './dialog/FamilyAlertDialog.ts';
import { FamilyDialog } from './dialog/FamilyDialog.ts';
import { FamilyHallDialog } from './dialog/FamilyHallDialog.ts';
import { FamilyMemberDialog } from './dialog/FamilyMemberDialog.ts';
import { FamilyNotJoinDialog } from './dialog/FamilyNotJoinDialog.ts';
import { FamilyDataCenter } from './FamilyDataCenter.ts';
import {
  m_family_apply_list_tos,
  m_family_join_tos,
  m_family_operate_toc,
  m_family_reply_join_tos,
  m_family_self_toc,
  m_war_family_view_toc,
  m_war_family_view_tos,
} from './familyMessages.ts';
import { FamilyLogItem } from './view/FamilyLogItem.ts';

const demo = useDemoWorld();
const youngLegion = 303;

/** The player leaves his legion for one of his own. */
function foundOwnLegion(game: DemoGame): void {
  FamilyDataCenter.instance.m_family_leave_tos();
  // The answer must have arrived before the founding is asked for, since a player who still has a
  // legion can't found one.
  game.stage.wait(500);
  // The last three values are the conditions for joining: with consent, from level 0 and power 0
  // on.
  FamilyDataCenter.instance.m_family_create_tos('桃园', '桃', '兴汉', true, 0, 0);
  game.stage.wait(500);
}

test('after a cut line and on a new day only members are asked about their legion, and only leaders about applicants', () => {
  const game = demo.enter();
  const legion = () => FamilyDataCenter.instance;
  const comeBack = () => {
    // Emptied first, so that the count covers only what this return and this new day have caused.
    game.server.requests.length = 0;
    game.cutLine();
    game.raise(ModuleCommand.CHANGE_DAY);
    return game.server.sent(m_family_task_info_tos).length;
  };
  legion().m_family_leave_tos();
  game.stage.wait(3000);
  // Without a legion nothing may be asked, and the empty texts show that no message came up on the
  // screen either.
  expect([comeBack(), game.texts]).toEqual([0, []]);
  legion().m_family_request_tos(youngLegion);
  game.stage.wait(3000);
  // As a member he asks twice: once for the new line and once for the new day.
  expect([comeBack(), game.texts]).toEqual([2, []]);
});

test('a founder hears at once what there is to do in his legion', () => {
  const game = demo.enter();
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(500);
  // Forgets the requests made so far, so that the last check can be met only by one that the
  // founding itself brings about.
  game.server.requests.length = 0;
  FamilyDataCenter.instance.m_family_create_tos('桃园', '桃', '兴汉', true, 0, 0);
  game.stage.wait(500);
  expect(DataCenter.myFamilyName).toBe('桃园');
  expect(game.server.sent(m_family_task_info_tos)).not.toEqual([]);
});

test('a leader who has paid for a flag is done with its form, also when only the answer was lost with the line', () => {
  const game = demo.enter();
  foundOwnLegion(game);
  game.raise(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, { type: FamilyAlertDialog.TYPE_RE_NAME_FLAG });
  const [form] = game.findAll(FamilyAlertDialog);
  form.flagInput.text = '汉';
  // Keeps the answer on its way for a second, so that it can be lost after the request has been
  // sent. The delay goes back to 0 before the line is cut, and the new line is answered at once.
  game.server.delayMs = 1000;
  game.tap(form.btnOk);
  game.server.loseAnswers();
  game.server.delayMs = 0;
  game.cutLine(game.greetings);
  // The form never hears the answer to its own request. It has to close because the legion's
  // record, fetched over the new line, already bears the new flag.
  expect([FamilyDataCenter.instance.familyInfo?.flag_name, form.destroyed]).toEqual(['汉', true]);
});

test('who leaves his legion is sent what he has earned there, and founds his own from nothing', () => {
  const game = demo.enter();
  const reached = () => [
    FamilyTaskDataCenter.instance.getSumScore(),
    FamilyActivityDataCenter.instance.activity_info!.scores,
  ];
  // Both scores must be above 0 at the start, else the zeros after the founding would prove
  // nothing.
  expect(reached()).toEqual([130, 250]);
  foundOwnLegion(game);
  expect(reached()).toEqual([0, 0]);
  game.liveOn();
  const letters = [...LetterDataCenter.instance.allLettersMap.values()].map(({ title }) => title);
  // Builds the four titles from their common ending, for example 军团任务未领奖励.
  const owed = ['军团任务', '军团活动', '军团争锋', '军团铸像'].map((name) => `${name}未领奖励`);
  // Other letters may lie in the box as well, and the order doesn't matter.
  expect(letters).toEqual(expect.arrayContaining(owed));
  game.stage.waitUntil(() => !MarqueeUtil.isPlaying);
});

test('who comes to his first legion finds nothing taken there', () => {
  const world = new World([family, familyTask, familyActivity]);
  const player = world.playerOf('start');
  const ask = (request: Message) => world.ask(request, player);
  // Set before he asks to join, since a legion can demand a level through `level_limit`.
  roleOf(player).attr.level = 20;
  ask(new m_family_join_tos({ family_id: youngLegion }));
  // Exactly one answer must come back, but only the fields named here are compared.
  expect(ask(new m_family_task_info_tos())).toMatchObject([{ fetch_gift_list: [] }]);
  expect(ask(new m_family_activity_info_tos())).toMatchObject([{ fetched_gift_scores: [], my_score: 0 }]);
});

test('a leader who takes another name leads under that one', () => {
  const game = demo.enter();
  legionFor(game.player)!.lead(legionFor(game.player)!.member(DataCenter.myRoleID)!);
  // Only the role gets the new name, and only after he has become leader. The hall must therefore
  // take the name from the role and not from what was noted when he took the lead.
  roleOf(game.player).base.role_name = '刘玄德';
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  expect(game.texts).toContain('团长：刘玄德');
});

test('the hall tells how the war stands whenever the player comes back to it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  game.raise(ModuleCommand.OPEN_FAMILY_XUAN_ZHAN_DIALOG);
  // The answer is exchanged only after the hall has been opened and covered. The numbers 2 and 9
  // can thus reach the screen only through a second request, made when the upper dialog closes.
  game.server.answer(m_war_family_view_tos, () => new m_war_family_view_toc({ cur_city_num: 2, max_city_num: 9 }));
  expect(game.texts).not.toContain('2/9');
  game.raise(ModuleCommand.CLOSE_FAMILY_XUAN_ZHAN_DIALOG);
  game.stage.wait(400);
  expect(game.texts).toContain('2/9');
});

test('a founder is alone: his statue begins anew, nobody else casts it or sends him red packets', () => {
  const game = demo.enter();
  const statue = () => statueOf(game.player, legionFor(game.player)!).points;
  const before = statue();
  const packets = () => FamilyRedPackDataCenter.instance.fetchList?.size;
  // Makes sure that there are packets to lose; a missing list would fail here too.
  expect(packets()).toBeGreaterThan(0);
  foundOwnLegion(game);
  expect(packets()).toBe(0);
  expect(statue()).toBeLessThan(before);
  // Gives the others four turns in which they could send something, for a single look right after
  // the founding would miss late packets.
  for (let turn = 0; turn < 4; turn++) game.liveOn();
  expect(packets()).toBe(0);
  // Waits until the news lines of other players have run through.
  game.stage.waitUntil(() => !MarqueeUtil.isPlaying);
});

test('who is sent away while the line is cut finds himself among the others, and who is let in his legion', () => {
  const game = demo.enter();
  const { legions } = serverOf(game.player);
  const home = legionFor(game.player)!;
  // Counts the open screens as a pair: first the one for members, then the one for players without
  // a legion. `[1, 0]` means that he is shown his own legion.
  const screens = () => [FamilyDialog, FamilyNotJoinDialog].map((screen) => game.findAll<BaseDialog>(screen).length);
  const comeBack = () => {
    game.cutLine();
    game.stage.wait(1000);
    return screens();
  };
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  expect(comeBack()).toEqual([1, 0]);
  // Takes him off the list on the server without telling the client, which can notice it only when
  // the line comes back.
  home.info.members = home.info.members.filter(({ role_id }) => role_id !== game.player.id);
  expect(comeBack()).toEqual([0, 1]);
  legions[1].info.members.push(newMember(roleOf(game.player)));
  expect(comeBack()).toEqual([1, 0]);
});

test('a leader knows that he leads, also when the record of his legion comes without its members', () => {
  const game = demo.enter();
  const home = legionFor(game.player)!;
  home.lead(home.member(game.player.id)!);
  // Forgets the old record, so that the leadership can't be known from before.
  FamilyDataCenter.instance.familyInfo = null;
  game.server.requests.length = 0;
  // With an empty member list he can't be found by his own entry there; the owner named in the
  // record has to be enough.
  game.server.push(new m_family_self_toc({ family_info: new p_family_info({ ...home.info, members: [] }) }));
  game.stage.wait(300);
  expect(FamilyDataCenter.instance.isOwner).toBe(true);
  // Knowing that he leads is what makes the client ask for the applicants, and it must do so only
  // once.
  expect(game.server.sent(m_family_apply_list_tos)).toHaveLength(1);
});

test('weak members call a leader once a day, until he has seen who they are', () => {
  const game = demo.enter();
  const { instance: legion } = FamilyDataCenter;
  // Makes one member weak before the hall opens, to give the leader a reason to be called.
  serverOf(game.player).legions[0].info.members[3].role_level = 20;
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  const { btnMember } = game.findAll(FamilyHallDialog)[0];
  // A button that has no red point counts as not calling.
  const isCalled = () => (btnMember.getChildByName('redPoint') as Image | null)?.visible ?? false;
  // Without applicants, who would also raise the red point.
  legion.applyList = null;
  game.stage.wait(100);
  expect(isCalled()).toBe(true);
  // Opening the list and closing it again is what counts as having seen the weak members.
  game.tap(btnMember);
  game.findAll(FamilyMemberDialog)[0].close();
  game.stage.wait(300);
  expect(isCalled()).toBe(false);
});

test('the names in the legion’s log lead to its members', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_LOG_DIALOG);
  // Looks for an entry with a link to a real member: `role:12` matches, while an id that begins
  // with 0 is passed over.
  const { htmlDesc } = game.findAll(FamilyLogItem).find(({ htmlDesc }) => /role:(?!0)/.test(htmlDesc.innerHTML))!;
  const start = htmlDesc.localToGlobal(new Point(0, 14));
  // Where the name stands depends on the text before it, so the taps move along the line in steps
  // of 20, from 60 to 380 at most. The wait after each tap gives the dialog time to open before
  // the next one.
  for (let x = 60; x < 400 && game.findAll(RoleOtherInfoDialog).length === 0; x += 20) {
    game.stage.tapAt(start.x + x, start.y);
    game.stage.wait(600);
  }
  expect(game.findAll(RoleOtherInfoDialog)).toHaveLength(1);
});

/**
 * The two messages that tell of the same departure. They are pushed in both orders, because
 * neither may rely on the other having come first.
 */
const left = new m_family_operate_toc({ return_self: true, op_type: FamilyDataCenter.OP_TYPE_LEAVE });
const change = new m_role_family_change_toc();

test.each<{ first: string; messages: Message[] }>([
  { first: 'left', messages: [left, change] },
  { first: 'no legion any more', messages: [change, left] },
])('who hears first that he has $first is among the others at once, and stays there', ({ messages }) => {
  const game = demo.enter();
  const screens = () => [FamilyDialog, FamilyNotJoinDialog].map((screen) => game.findAll<BaseDialog>(screen).length);
  const hear = (message: Message) => {
    game.server.push(message);
    game.stage.wait(500);
    return screens();
  };
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  // The second message must change nothing: a screen opened twice would count as 2.
  expect(messages.map(hear)).toEqual([
    [0, 1],
    [0, 1],
  ]);
});

test('who is sent away while he looks into his bag stays with it', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // Sent without an open legion screen, so the legion's id must fall to 0 while the bag stays
  // open.
  game.server.push(change);
  game.stage.wait(1000);
  expect([DataCenter.myFamilyId, game.findAll(BagDialog).length]).toEqual([0, 1]);
});

test('who taps twice before the answer joins a legion once, and lets others in once', () => {
  const game = demo.enter();
  const { instance: legion } = FamilyDataCenter;
  // Lets three turns pass, so that somebody has applied before the list is opened.
  for (let arrival = 0; arrival < 3; arrival++) game.liveOn();
  game.raise(ModuleCommand.OPEN_FAMILY_APPLY_LIST_DIALOG);
  // Longer than the time between two presses, so the second press falls while the first request is
  // still unanswered.
  game.server.delayMs = 900;
  for (let press = 0; press < 2; press++) game.tapOn('同 意');
  game.stage.wait(1000);
  game.closeDialogs();

  legion.m_family_leave_tos();
  game.stage.wait(3000);
  // The presses come at 0 and 400 ms, both before the answer at 900 ms.
  for (let press = 0; press < 2; press++) {
    HtmlLinkHandler.linkHandler(`event:join_family:${youngLegion}`);
    game.stage.wait(400);
  }
  const count = (type: new () => Message) => game.server.sent(type).length;
  expect([count(m_family_reply_join_tos), count(m_family_join_tos)]).toEqual([1, 1]);
  game.server.delayMs = 0;
});

test('whoever has looked for a legion over the city finds the city as it was', () => {
  const game = demo.enter();
  game.openCity();
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(3000);
  game.raise(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG, null);
  // The city has to give way while he looks for a legion; otherwise finding it again below would
  // say nothing.
  expect(game.findAll(CityDialog)).toEqual([]);
  game.raise(ModuleCommand.CLOSE_FAMILY_NOT_JOIN_DIALOG);
  expect(game.findAll(CityDialog)).toHaveLength(1);
});

test('who has been away for a day has done nothing for the legion today', () => {
  const game = demo.enter();
  // Twenty turns give the members ample occasion to contribute, yet one who is offline must still
  // stand at 0.
  for (let deeds = 0; deeds < 20; deeds++) game.liveOn();
  game.raise(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
  game.stage.wait(1000);
  const away = FamilyDataCenter.instance.familyInfo!.members.find(({ role_name }) => role_name === '韩惊鸿')!;
  expect([away.is_online, away.today_contrib]).toEqual([false, 0]);
});
