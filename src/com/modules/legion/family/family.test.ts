/*
 * Plays the legion's screens and rules against a demo server, from joining and leaving to the hall
 * and the log. Most tests enter the demo world, open dialogs by raising commands, tap on labels
 * and then compare the texts on screen with the state in FamilyDataCenter. Others push messages
 * from the server or change its data behind the client's back. Time passes only as the tests let
 * it, through waits on the stage, so a delayed answer can be placed exactly between two taps.
 */
import { expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_family_info, p_family_member, p_kv, p_role_profile } from '#core/net/sharedRecords';
import { serverOf } from '#demo/world/legion/legions';
import { leave } from '#demo/world/people/presence';
import { EventType } from '#engine/core/EventType';
import { Point } from '#engine/geom/Point';
import { dialogs } from '#engine/ui/dialogs';
import { TextInput } from '#engine/ui/TextInput';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyAlertDialog } from './dialog/FamilyAlertDialog.ts';
import { FamilyDialog } from './dialog/FamilyDialog.ts';
import { FamilyHallDialog } from './dialog/FamilyHallDialog.ts';
import { FamilyMemberDialog } from './dialog/FamilyMemberDialog.ts';
import { LetterlSendPanel } from './dialog/LetterlSendPanel.ts';
import { FamilyDataCenter } from './FamilyDataCenter.ts';
import {
  m_family_create_tos,
  m_family_info_change_toc,
  m_family_logs_toc,
  m_family_members_toc,
  m_family_operate_toc,
  m_family_self_toc,
  m_family_self_tos,
  m_family_update_member_toc,
  m_family_update_notice_tos,
  p_family_log,
} from './familyMessages.ts';
import type { FamilyJoinSettings } from './view/FamilyJoinSettings.ts';
import { FamilyListItem } from './view/FamilyListItem.ts';
import { FamilyMemberItem } from './view/FamilyMemberItem.ts';

const demo = useDemoWorld();

const { FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER } = FamilyDataCenter;
const hour = 3600;

const legion = () => FamilyDataCenter.instance;
/**
 * Other children of the dialog layer are left out, so a test can name exactly the screens that
 * should be open.
 */
const screens = () => dialogs.children.filter((child) => child instanceof BaseDialog).map(({ name }) => name);

/**
 * The demo player starts as a member. For tests of outsiders he leaves first, and the wait lets
 * the answer arrive before the test goes on.
 */
function enter({ withoutLegion = false } = {}): DemoGame {
  const game = demo.enter();
  if (withoutLegion) {
    legion().m_family_leave_tos();
    game.stage.wait(3000);
  }
  return game;
}

/** Gives the player a title that the server doesn't know of. */
function be(title: number): void {
  legion().updateMemberTitle(DataCenter.myRoleID, title);
}

/**
 * The name is looked for as a part of the markup. Despite the exclamation mark the result is
 * undefined when no row matches, which the test about sending a member away relies on.
 */
const rowOf = (game: DemoGame, name: string) =>
  game.findAll(FamilyMemberItem).find(({ nameTxt }) => nameTxt.innerHTML.includes(name))!;

// ---- coming and going ----

test('who has no legion sees the others, joins one at once, and stands before its seat', () => {
  const game = enter({ withoutLegion: true });
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  const buttons = () => game.findAll(FamilyListItem).map(({ joinBtn }) => [joinBtn.label, joinBtn.disabled]);
  expect(buttons()).toEqual([
    ['申请加入', false],
    ['申请加入', false],
    ['直接加入', false],
    ['已满员', true],
    ['已满员', true],
  ]);
  game.tapOn('申请加入');
  // Two rows carry the tapped label, and the tap lands on the second of them, hence index 1.
  expect([buttons()[1], game.texts.includes('申请已发送')]).toEqual([['已申请', true], true]);
  game.tapOn('直接加入');
  expect([screens(), DataCenter.myFamilyName]).toEqual([['FamilyDialog'], '青梅煮酒']);
});

test('who isn’t strong enough for a legion reads what it asks for', () => {
  const game = enter({ withoutLegion: true });
  // This is the legion that takes players in at once. The limit is raised before the list is asked
  // for, so the row already shows it: 900,000,000 reads as 9亿, since one 亿 is 100,000,000.
  serverOf(game.player).legions[2].info.power_limit = 900_000_000;
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  expect(game.texts).toEqual(expect.arrayContaining(['条件不足', '需要达到9亿战力']));
});

test('a legion that has filled up meanwhile says so after the first try', () => {
  const game = enter({ withoutLegion: true });
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  // Changed on the server only after the list has come, so the client still offers to join. The
  // refusal must then take the offer away.
  serverOf(game.player).legions[2].info.cur_members = 99;
  game.tapOn('直接加入');
  expect([DataCenter.myFamilyId, game.texts.includes('直接加入')]).toEqual([0, false]);
});

test('leaders let in whom they have kept waiting', () => {
  const game = enter({ withoutLegion: true });
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  game.tapOn('申请加入');
  // An application alone changes nothing; the demo world has to go on for a while until the
  // leaders answer.
  game.liveOn();
  expect([screens(), DataCenter.myFamilyName]).toEqual([['FamilyDialog'], '天下盟']);
});

test('so do those of another legion, to which a member wants to change', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_DIALOG, RankKeys.RANK_KEY_FAMILY_POWER);
  for (const name of ['申请转团', '确 认']) game.tapOn(name);
  // While the application waits, the player still belongs to his old legion.
  expect([game.texts.includes('已申请'), DataCenter.myFamilyName]).toEqual([true, '听雨楼']);
  game.liveOn();
  expect([DataCenter.myFamilyName, legion().family_transfer_count]).toEqual(['天下盟', 1]);
});

test('a founder pays, leads his legion alone, and dissolves it when he leaves', () => {
  const game = enter({ withoutLegion: true });
  const { myGold } = DataCenter;
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  // The tab and the button that founds the legion bear the same label. This tap picks the tab; the
  // later one, with the form open, presses the button.
  game.tapOn('创建军团');
  const [name, flag, notice] = game.findAll(TextInput);
  name.typed('桃园');
  // A flag of two characters is refused, as the table of refused legions below shows. Founding can
  // succeed here only if the field has dropped the Latin letter by then.
  flag.typed('桃a');
  flag.event(EventType.BLUR);
  notice.typed(' 不求同年同月同日生 ');
  game.tapOn('创建军团');
  expect([screens(), DataCenter.myFamilyName, legion().myFamilyTitle]).toEqual([
    ['FamilyDialog'],
    '桃园',
    FAMILY_TITLE_OWNER,
  ]);
  // The blanks around the notice are gone, and founding has cost 500 gold.
  expect([legion().familyInfo!.public_notice, DataCenter.myGold]).toEqual(['不求同年同月同日生', myGold - 500]);
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  game.tap(game.findAll(FamilyHallDialog)[0].btnQuit);
  expect(game.texts.join()).toContain('【桃园】将就此解散');
  game.tapOn('确 认');
  game.stage.wait(500);
  // An outsider sees five legions in the first test too, so the one just founded has been
  // dissolved.
  expect(game.findAll(FamilyListItem)).toHaveLength(5);
});

test('who is sent away loses his rights with his legion, and finds the others', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  game.raise(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
  expect(legion().isSecOwner).toBe(true);
  const target_id = DataCenter.myRoleID;
  // The first message tells the player that he himself was sent away, the second takes his legion
  // from him. All three open dialogs have to give way to the one for players without a legion.
  game.server.push(
    new m_family_operate_toc({ op_type: FamilyDataCenter.OP_TYPE_FIRE, target_id }),
    new m_role_family_change_toc({ family_id: 0 }),
  );
  game.stage.wait(500);
  expect(game.texts).toContain('您已被请出军团！');
  expect([screens(), DataCenter.myFamilyId, legion().isSecOwner]).toEqual([['FamilyNotJoinDialog'], 0, false]);
  // Applicants of the old legion must not raise a red point in the next one.
  expect(legion().getApplyList()).toEqual([]);
});

test('a member goes straight to another legion, a few times a day; its leader can’t', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_DIALOG, RankKeys.RANK_KEY_FAMILY_POWER);
  be(FAMILY_TITLE_OWNER);
  game.tapOn('直接转团');
  expect(game.texts).toContain('军团长无法转团');
  game.tapOn('确 认');
  // The title changes only on the client, which is enough here because the client refuses a leader
  // before asking the server.
  be(FAMILY_TITLE_CHEN_YUAN);
  game.tapOn('直接转团');
  game.tapOn('确 认');
  expect([DataCenter.myFamilyName, legion().family_transfer_count]).toEqual(['青梅煮酒', 1]);
  // Set by hand to the point where the day's chances are used up, which saves going through
  // further changes.
  legion().family_transfer_count = 3;
  game.tapOn('申请转团');
  expect(game.texts.join()).toContain('今日次数已用完');
});

test('who asks to go to another legion again before the answer uses up one chance', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_DIALOG, RankKeys.RANK_KEY_FAMILY_POWER);
  be(FAMILY_TITLE_CHEN_YUAN);
  // The slow answer leaves time to open a second question while the first change is still under
  // way. Its confirmation comes only after the player has arrived, so it must neither move him
  // again nor raise the count to 2.
  game.server.delayMs = 3000;
  for (const text of ['直接转团', '确 认', '直接转团']) game.tapOn(text);
  game.stage.wait(3000);
  game.server.delayMs = 0;
  game.tapOn('确 认');
  expect([DataCenter.myFamilyName, legion().family_transfer_count]).toEqual(['青梅煮酒', 1]);
});

test('whoever comes back to a legion knows how often he has changed it today', () => {
  const game = enter();
  be(FAMILY_TITLE_CHEN_YUAN);
  legion().m_family_transfer_join_tos(303);
  game.stage.wait(500);
  legion().m_family_leave_tos();
  game.stage.wait(3000);
  // He returns by an ordinary request, not by a transfer. The count must survive the time without
  // a legion and stay at 1: neither forgotten nor raised.
  legion().m_family_request_tos(303);
  game.stage.wait(500);
  expect([DataCenter.myFamilyName, legion().family_transfer_count]).toEqual(['青梅煮酒', 1]);
});

test('who walks in the grounds is of the legion, and there; whoever moves from the list sees his new seat', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  // Each figure in the grounds is named after its member's role id, so the names can be compared
  // with ids.
  const walkers = () => game.findAll(FamilyDialog)[0].members.children.map(({ name }) => Number(name));
  const [first, second, ...others] = walkers();
  game.server.push(new m_family_operate_toc({ op_type: FamilyDataCenter.OP_TYPE_FIRE, target_id: second }));
  game.stage.wait(100);
  expect(walkers()).toEqual(expect.arrayContaining([first, ...others]));
  expect(walkers()).not.toContain(second);
  // The list is opened above the player's own seat, as for a member who looks at other legions.
  game.raise(ModuleCommand.OPEN_FAMILY_NOT_JOIN_DIALOG, { isCross: true });
  const members = [new p_family_member({ role_id: 5, role_name: '新友', is_online: true })];
  const next = new p_family_info({ family_id: 77, family_name: '青梅煮酒', members });
  // The change of legion makes the client ask for the overview. This answer holds a single member,
  // so a walker with any other id would be left over from the old legion.
  game.server.answer(m_family_self_tos, () => new m_family_self_toc({ family_info: next }));
  game.server.push(new m_role_family_change_toc({ family_id: 77, family_name: '青梅煮酒' }));
  game.stage.wait(500);
  expect([screens(), walkers()]).toEqual([['FamilyDialog'], [5]]);
});

test('nothing of the old legion holds in the next one until its overview comes', () => {
  const game = enter();
  be(FAMILY_TITLE_SEC_OWNER);
  legion().logsList = [new p_family_log()];
  // The server stays silent on the overview, which holds the client in the state between the two
  // legions.
  game.server.answer(m_family_self_tos, () => []);
  game.server.push(new m_role_family_change_toc({ family_id: 77, family_name: '青梅煮酒' }));
  game.stage.wait(100);
  expect(legion().familyInfo).toMatchObject({ family_id: 77, family_name: '青梅煮酒', level: 0 });
  expect([legion().isSecOwner, legion().memberList, legion().logsList]).toEqual([false, [], null]);
  expect(game.server.sent(m_family_self_tos)).not.toEqual([]);
});

test('a leader who is just gone can’t be impeached', () => {
  const game = enter();
  // The owner is offline, but no time of leaving is given. The full 48 hours from impeach_hour are
  // therefore still to wait.
  const owner = new p_family_member({ role_id: 9, family_title: FAMILY_TITLE_OWNER, is_online: false });
  game.raise(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
  game.server.push(new m_family_members_toc({ members: [owner], impeach_hour: 48 }));
  game.stage.wait(100);
  expect(game.texts).toContain('48小时后未上线可弹劾');
});

// ---- what may be written ----

test('a refused declaration stays in its form', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, { type: FamilyAlertDialog.TYPE_NOTICE });
  const shown = () => dialogs.topDialog((dialog) => dialog instanceof FamilyAlertDialog);
  const form = shown() as FamilyAlertDialog;
  // One hundred and one characters are too many. The comparison below is by identity: the same
  // form must still be on top, not a new one that has lost the text.
  form.noticeInput.text = '兴'.repeat(101);
  game.tap(form.btnOk);
  expect(shown()).toBe(form);
  form.noticeInput.text = '兴汉';
  game.tap(form.btnOk);
  expect(shown()).not.toBe(form);
});

test('whoever leaves the settings of his legion unsaved is asked about them', () => {
  const game = enter();
  // Opens the settings, makes the given change, taps outside and tells whether the question about
  // saving came up.
  const askedAfter = (change: (settings: FamilyJoinSettings) => void) => {
    game.raise(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, { type: FamilyAlertDialog.TYPE_SETTING });
    change(game.findAll(FamilyAlertDialog)[0].settings);
    // A tap beside the form, as if by mistake.
    game.stage.wait(1000);
    game.stage.tapAt(5, 5);
    game.stage.wait(500);
    return game.texts.includes('入团设置已发生改变，是否保存？');
  };
  // The elements are worked out in order: untouched settings close without a question, then the
  // form is opened anew and a typed level brings the question up.
  expect([askedAfter(() => {}), askedAfter(({ inputLevel }) => inputLevel.typed('60'))]).toEqual([false, true]);
  game.tapOn('保 存');
  // Saving from the question must both store the level and close the form.
  expect([legion().familyInfo?.level_limit, game.findAll(FamilyAlertDialog)]).toEqual([60, []]);
});

test('a letter to the whole legion goes out once, however slow the line is', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_LETTERL_SEND_PANEL);
  const [form] = game.findAll(LetterlSendPanel);
  form.titleInput.text = '军令';
  form.contentInput.text = '今夜城下集合';
  // The presses come at 0 and 3500 ms, both before the answer at 5000 ms. The second one must find
  // the panel still waiting; the loop ends at 7000 ms, after the answer.
  game.server.delayMs = 5000;
  for (let press = 0; press < 2; press++) {
    game.tap(form.btnSend);
    game.stage.wait(3500);
  }
  expect(game.server.sent(m_family_update_notice_tos)).toHaveLength(1);
});

// Each row breaks one rule and keeps the others: a name of one or eight characters, a flag that is
// too long, Latin or missing, and a notice that is blank or too long.
test.each([
  ['刘', '刘', '兴汉', '军团名称字符少于2个！'],
  ['八个字的军团名称', '刘', '兴汉', '军团名称超出字符限制！'],
  ['蜀汉', '刘备', '兴汉', '旗号只能输入一个汉字'],
  ['蜀汉', 'L', '兴汉', '旗号只能输入一个汉字'],
  ['蜀汉', '', '兴汉', '请输入军团旗号'],
  ['蜀汉', '刘', '   ', '请输入军团公告！'],
  ['蜀汉', '刘', '兴'.repeat(101), '军团宣言字数超出限制！'],
])('a legion "%s" with the flag "%s" can’t be founded: %#', (name, flag, notice, complaint) => {
  const game = enter({ withoutLegion: true });
  legion().m_family_create_tos(name, flag, notice, true, 0, 0);
  game.stage.wait(100);
  expect(game.texts).toEqual([complaint]);
  // The complaint comes from the client itself, and nothing reaches the server.
  expect(game.server.sent(m_family_create_tos)).toEqual([]);
});

// ---- members ----

test('members stand by title, then the weak, then who is there, then who left last', () => {
  const game = enter();
  // Members are strong and online unless a case says otherwise, so each entry shows just what sets
  // it apart.
  const member = (role_id: number, values: Partial<p_family_member>) =>
    new p_family_member({ role_id, role_level: 60, is_online: true, ...values });
  const members = [
    member(1, { login_time: 500 }),
    member(2, { is_online: false, last_offline_time: 100 }),
    member(3, { is_online: false, last_offline_time: 900 }),
    member(4, { login_time: 200 }),
    member(5, { role_level: 27, is_online: false }),
    member(6, { family_title: FAMILY_TITLE_ELITE, is_online: false }),
  ];
  game.server.push(new m_family_members_toc({ members }));
  game.stage.wait(100);
  // sortMember uses its object, so it has to be bound before it is handed to sort as a bare
  // function.
  const order = legion().memberList.sort(legion().sortMember.bind(legion()));
  // 6 leads by title though offline; 5 is weak with level 27; 4 and 1 are online, the earlier
  // login (200 before 500) first; 3 left at 900, later than 2 at 100.
  expect(order.map(({ role_id }) => role_id)).toEqual([6, 5, 4, 1, 3, 2]);
});

test('a second leader manages whoever stands below him, and the server watches the places', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
  const isManaged = (name: string) => !rowOf(game, name).btnManage.disabled;
  // The button is disabled for the player himself and for the one who isn't below him, and enabled
  // for the other two.
  expect(['赵青锋', DataCenter.myRoleName, '陆听澜', '程牧野'].map(isManaged)).toEqual([false, false, true, true]);

  game.tap(rowOf(game, '程牧野').btnManage);
  game.tapOn('精英');
  expect([game.texts.includes('军团职位设置成功！'), legion().getMemberTitleName(5005)]).toEqual([true, '精英']);
  game.tap(rowOf(game, '程牧野').btnManage);
  game.tapOn('请出军团');
  expect(game.texts).toContain('是否将程牧野请出军团？');
  game.tapOn('确 认');
  // The row is gone from the list, so the lookup finds nothing, and the head count has been
  // brought up to date as well.
  expect([rowOf(game, '程牧野'), legion().familyInfo!.cur_members]).toEqual([undefined, 6]);
});

test('the row of a member who is being managed stays where his menu points at it', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
  const top = () => rowOf(game, '苏照雪').localToGlobal(new Point(0, 0)).y;
  const { member } = legion().memberList.find(({ role_name }) => role_name === '苏照雪')!;
  // A copy of the member who is now online. Members who are there stand before those who aren't,
  // so this message would normally lift the row.
  const comes = new m_family_update_member_toc({ member: new p_family_member({ ...member!, is_online: true }) });
  const before = top();
  game.tap(rowOf(game, '苏照雪').btnManage);
  game.server.push(comes);
  game.stage.wait(100);
  expect([top(), game.texts.includes('请出军团')]).toEqual([before, true]);

  // The count lies outside the menu, so this press closes it. The same message is then expected to
  // move the row up, to a smaller y.
  game.tap(game.findAll(FamilyMemberDialog)[0].countTxt);
  game.server.push(comes);
  game.stage.wait(100);
  expect([top() < before, game.texts.includes('请出军团')]).toEqual([true, false]);
});

test('where nobody has to be asked strangers come by themselves, as far as the leaders let them', () => {
  const game = demo.enter();
  const count = () => {
    game.liveOn();
    return legion().familyInfo!.members.length;
  };
  // Nobody has to be asked in either case; only the second value differs. With 999 no stranger
  // gets in while the world goes on, with 0 exactly one does.
  legion().m_family_audit_limit_tos(false, 999, 0);
  const before = legion().familyInfo!.members.length;
  const shutOut = count();
  legion().m_family_audit_limit_tos(false, 0, 0);
  expect([shutOut, count()]).toEqual([before, before + 1]);
});

test('applicants come in or not, and call the leaders until they are answered', () => {
  const game = enter();
  const waiting = () => RedPointMgr.ins.getRedNum(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_HALL);
  const { length } = legion().getApplyList();
  // Both applicants show in the red point of the hall, since each of them still needs an answer.
  expect([length, waiting()]).toEqual([2, 2]);
  game.raise(ModuleCommand.OPEN_FAMILY_APPLY_LIST_DIALOG);
  game.tapOn('同 意');
  game.tapOn('全部拒绝');
  // One was accepted and the other refused, so the list and the red point are both at 0. Accepting
  // all after that only brings a message that the list is empty.
  expect([legion().getApplyList().length, waiting(), legion().familyInfo!.cur_members]).toEqual([0, 0, 8]);
  game.tapOn('全部同意');
  expect(game.texts).toContain('申请列表为空！');
});

test('an applicant whom another leader has answered is gone at the first try', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_APPLY_LIST_DIALOG);
  // Emptied on the server only, so the client still shows applicants whom nobody can accept any
  // more. The failed try has to clear them away.
  serverOf(game.player).legions[0].applicants = [];
  game.tapOn('同 意');
  expect(game.texts).toEqual(expect.arrayContaining(['该申请已失效', '主公，还没有申请玩家哦！']));
});

test.each([
  [47, false, '1小时后未上线可弹劾'],
  [48, true, '弹劾团长成功！'],
])('a leader who has been away for %i hours: %s', (hours, isOver, text) => {
  const game = enter();
  const [owner] = serverOf(game.player).legions[0].info.members as [p_family_member];
  // The time of leaving is counted back in seconds from the server's clock. After 47 of 48 hours
  // one is left to wait; at exactly 48 the leader can be impeached.
  leave(game.player, owner.role_id, DataCenter.serverTimeSeconds - hours * hour);
  game.raise(ModuleCommand.OPEN_FAMILY_MEMBER_DIALOG);
  const row = rowOf(game, owner.role_name);
  // The two buttons take turns: impeaching appears only when the time is over, and managing gives
  // way to it.
  expect([row.btnImpeach.visible, row.btnManage.visible]).toEqual([isOver, !isOver]);
  if (isOver) {
    game.tap(row.btnImpeach);
    game.tapOn('确 认');
  }
  expect(game.texts).toContain(text);
  // Whoever impeaches the leader successfully takes his place.
  expect(legion().isOwner).toBe(isOver);
});

// ---- the hall ----

test('only those who may change something see how, or are told', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  be(FAMILY_TITLE_CHEN_YUAN);
  // The hall was already open when the title changed, so the event has it take in the lost rights.
  game.raise(ModuleCommand.UPDATE_FAMILY_INFO);
  for (const name of ['雨', '军团升级']) game.tapOn(name);
  expect(game.texts).toEqual(expect.arrayContaining(['暂无权限修改！', '仅军团长或副团长有权限升级']));
});

test('a legion rises when it has done enough', () => {
  const game = enter();
  game.raise(ModuleCommand.OPEN_FAMILY_HALL_DIALOG);
  game.tapOn('军团升级');
  game.tapOn('升 级');
  expect(game.texts).toContain('军团经验不足');
  const { level, total_contrib } = legion().familyInfo!;
  // The refused upgrade has changed nothing: the level is still 5, and 6820 wasn't enough.
  expect([level, total_contrib]).toEqual([5, 6820]);

  game.server.push(
    new m_family_info_change_toc({ changes: [new p_kv({ key: 10, val: 12_000 }), new p_kv({ key: 11, val: 8000 })] }),
  );
  game.stage.wait(100);
  // The pushed values of 12,000 and 8000 make the upgrade possible, and the red point has to say
  // so.
  expect(legion().checkLevelUpRedPoint()).toBe(true);
});

test('what members have done today is counted anew each day', () => {
  const game = enter();
  // Asks the server for the overview again each time, so the numbers aren't those the client
  // happened to hold.
  const done = () => {
    legion().m_family_self_tos();
    game.stage.wait(300);
    return legion().familyInfo!.members.map(({ today_contrib }) => today_contrib);
  };
  // Numbers that kept adding up could never fall, so a smaller maximum on the next day shows that
  // counting has begun again.
  const before = Math.max(...done());
  game.nextDay();
  // On the new day some members have donated again, but less than the day before.
  expect(Math.max(...done())).toBeLessThan(before);
});

test('the log begins anew, or gets its news in front', () => {
  const game = enter();
  const log = (type: number, ...types: number[]) => {
    const logs = types.map((log_type) => new p_family_log({ log_type }));
    game.server.push(new m_family_logs_toc({ type, logs }));
    game.stage.wait(50);
    return legion().logsList!.map(({ log_type }) => log_type);
  };
  // Each call builds on the one before. Type 0 replaces the log and type 1 puts its entries in
  // front: 1, then 2 and 3 before 1, then 4 alone. A replacement without entries leaves an empty
  // list.
  expect([log(0, 1), log(1, 2, 3), log(0, 4), log(0)]).toEqual([[1], [2, 3, 1], [4], []]);
});

test('the log isn’t called empty before it has come', () => {
  const game = enter();
  game.server.delayMs = 900;
  game.raise(ModuleCommand.OPEN_FAMILY_LOG_DIALOG);
  const isCalledEmpty = () => game.texts.includes('主公，暂时还没日志记录哦~');
  // The request is still on its way for 900 ms, and until then the log is unknown rather than
  // empty.
  expect(isCalledEmpty()).toBe(false);
  game.stage.wait(900);
  // Replaces whatever the answer has brought with an empty log, so that the notice is now due.
  game.server.push(new m_family_logs_toc());
  game.stage.wait(100);
  expect(isCalledEmpty()).toBe(true);
});

test('applicants count for leaders only', () => {
  enter();
  const profile = new p_role_profile({ role_id: 9 });
  // Put straight into the client's state, with the type check turned off because the entry isn't a
  // complete one.
  legion().applyList = [{ role_id: 9, mtime: 0, profile }] as never;
  // The same applicant is counted under both titles, each set just before counting: 1 for the
  // second leader, 0 for the elite member, who can't answer him.
  const counts = [FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_ELITE].map((title) => {
    be(title);
    return legion().getApplyRedPointNum();
  });
  expect(counts).toEqual([1, 0]);
});
