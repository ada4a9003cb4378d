/*
 * Plays the chat through in a demo world, from the input to the request and from a server message
 * to the lines on the screen. A test enters the game, then taps and types or pushes messages, and
 * looks at the texts shown, the requests sent or the lists in `ChatDataCenter`. That data outlives
 * a closed dialog, so tests can also fill it first and open the chat afterwards. Messages pushed
 * to an open chat are mostly followed by a short wait on the stage before the texts are read.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { DataOf } from '#core/EventData';
import { p_goods } from '#core/net/sharedRecords';
import { bagOf } from '#demo/world/items/items';
import { others } from '#demo/world/others';
import { chat } from '#demo/world/people/chat';
import { TextInput } from '#engine/ui/TextInput';
import { GoodsController } from '#modules/gear/itemTips/GoodsController';
import { BagController } from '#modules/items/bag/BagController';
import { m_bag_goods_list_toc, m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { CommonController } from '#modules/items/common/CommonController';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { DataCenter } from '#modules/start/login/DataCenter';
import { LoginController } from '#modules/start/login/LoginController';
import { m_login_scene_toc } from '#modules/start/login/loginMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BcMessageVO } from '../broadcast/BcMessageVO.ts';
import { ChatController } from './ChatController.ts';
import { ChatDataCenter } from './ChatDataCenter.ts';
import { ChatItemDataVO } from './ChatItemDataVO.ts';
import { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';
import { ChatRoleInfoData } from './ChatRoleInfoData.ts';
import {
  m_chat_channel_toc,
  m_chat_channel_tos,
  m_chat_del_private_tos,
  m_chat_private_history_toc,
  p_chat_msg,
  p_chat_private,
  p_chat_role,
} from './chatMessages.ts';
import { ChatDialog } from './dialog/ChatDialog.ts';
import { PrivateChatVO } from './PrivateChatVO.ts';
import { ChatEmoteItem } from './view/ChatEmoteItem.ts';
import { ChatGoodsItem } from './view/ChatGoodsItem.ts';
import { ChatItem } from './view/ChatItem.ts';
import { ChatPrivateItem } from './view/ChatPrivateItem.ts';

const { WORLD, FAMILY, PRIVATE, SYSTEM, MAX_CHANNEL_MSG_LENGTH, MAX_PRIVATE_CHAT_NUM } = ChatDataCenter;

const demo = useDemoWorld({
  controllers: [ChatController, BagController, GoodsController, CommonController, LoginController],
});

/**
 * The name carries the id, so a test can tell from the texts alone who is shown: `writer(7)` is
 * 路人7.
 */
const writer = (role_id: number) => new p_chat_role({ role_id, role_name: `路人${role_id}` });
/**
 * `values` comes last and overrides the defaults. The default stamp lies in 2033, and a line of
 * somebody else is unread if its stamp is later than `last_offline_time`. Two calls with the same
 * text and writer give lines that `ChatItemDataVO.says` takes for one, so tests that push several
 * lines vary the text or the stamp.
 */
const said = (msg: string, values: Partial<m_chat_channel_toc> = {}) =>
  new m_chat_channel_toc({ channel_type: WORLD, msg, from_role: writer(7), tstamp: 2_000_000_000, ...values });

function openChat(channel: DataOf<'OPEN_CHAT_DIALOG'> = WORLD): DemoGame {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, channel);
  return game;
}

/**
 * Goes through the input and the button rather than the data, so that the checks before sending
 * take part as well.
 */
function write(game: DemoGame, text: string): void {
  game.findAll(TextInput)[0].typed(text);
  game.tapOn('发送');
}

const sent = ({ server }: DemoGame) => server.sent(m_chat_channel_tos);
const unread = (channel: number) => ChatDataCenter.instance.getRedPointNumByChannel(channel);

// ---- writing ----

test('what the player writes comes back as his own line, and then he has to wait', () => {
  const game = openChat();
  write(game, '大家好');
  expect(game.texts).toEqual(expect.arrayContaining(['大家好', DataCenter.myRoleName, '发送10']));
  // The wait belongs to the world's channel: in the legion's, the button carries no countdown.
  game.tapOn('军 团');
  expect(game.texts).toContain('发送');
  game.tapOn('世 界');
  // The countdown began at 10 and follows the server's time, so 11 seconds are past its end; the
  // second on the stage lets the button catch up.
  DataCenter.serverTimeSeconds += 11;
  game.stage.wait(1000);
  expect(game.texts).toContain('发送');
});

test('an item from the bag travels by its id, an emote as its mark', () => {
  const game = openChat();
  game.server.push(new m_bag_goods_list_toc({ goods: bagOf(game.player).goods }));
  const press = () => game.tap(game.findAll(ChatDialog)[0].btnMulti);
  press();
  game.tap(game.findAll(ChatEmoteItem)[1]);
  game.tapOn('道具');
  const first = game.findAll(ChatGoodsItem)[0];
  game.tap(first);
  const { oid, name } = first.goodsVo!;
  // The input holds the `replaceText` of both picks. On sending, the item turns into its
  // `replaceValue`, `[goods]`, and its id goes into `goods_ids`, while the emote's mark stays as
  // it is.
  expect(game.findAll(TextInput)[0].text).toBe(`[@002][${name}]`);
  // After a look elsewhere, the unsent line still stands in the input.
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, WORLD);
  game.tapOn('发送');
  expect(sent(game)).toEqual([expect.objectContaining({ msg: '[@002][goods]', goods_ids: [oid] })]);
  // The name is back because `parseChatChannelMsg` puts it in the place of `[goods]` when the line
  // returns.
  expect(game.texts).toContain(`[${name}]`);

  press();
  game.tapOn('道具');
  // A count of 0 means that the item is gone. The list of items is open at this moment and has to
  // drop it without being opened anew.
  game.server.push(new m_goods_update_toc({ goods: [new p_goods({ id: oid, num: 0 })] }));
  game.stage.wait(100);
  expect(game.findAll(ChatGoodsItem).map(({ goodsVo }) => goodsVo?.oid)).not.toContain(oid);
});

test('of two items with the same name, the one that the player has picked last is shown', () => {
  const game = openChat();
  const [{ type_id }] = bagOf(game.player).goods as [p_goods];
  const twins = [901, 902];
  // Both have the same `type_id` and so the same name: in the input they read alike, and the text
  // can't tell 901 from 902.
  game.server.push(new m_goods_update_toc({ goods: twins.map((id) => new p_goods({ id, num: 1, type_id })) }));
  for (const id of twins) {
    // Emptied before each pick, so that the name stands there once in the end although two items
    // were picked. A single id may go out for it.
    game.findAll(TextInput)[0].typed('');
    const item = new ChatMultiItemDataVO(GoodsManager.instance.getGoodsById(id)!);
    game.raise(ModuleCommand.EVENT_SHOW_GOOD_OR_EMOJI, item);
  }
  game.tapOn('发送');
  expect(sent(game)).toEqual([expect.objectContaining({ goods_ids: [902] })]);
});

test.each([
  ['', '请输入聊天内容！'],
  ['family', '输入内容敏感字符！'],
  ['   ', '输入内容敏感字符！'],
  ['很'.repeat(61), '发送内容过长'],
])('"%s" doesn’t go out', (text, reason) => {
  const game = openChat();
  write(game, text);
  // A refused text stays in the input, where the player can still change it.
  expect([sent(game), game.findAll(TextInput)[0].text]).toEqual([[], text]);
  expect(game.texts).toContain(reason);
});

test.each([
  { fate: 'lost', lost: [], wanted: '大家好' },
  { fate: 'said', lost: null, wanted: '' },
])('after a reload, a line that wasn’t back yet stands in the input, unless it was said: $fate', (one) => {
  const game = openChat();
  // The answer takes 500 ms and the reload comes sooner, so in both rows the line is still on its
  // way when the page goes.
  Object.assign(game.server, { lost: one.lost, delayMs: 500 });
  write(game, '大家好');
  Object.assign(game.server, { lost: null, delayMs: 0 });
  // `LastLine` keeps the text in the device's storage, which is how it gets over the reload. It
  // hands the text back if the line is marked as lost and none of the player's lines with a stamp
  // from `sentAt` on has come in.
  game.reload();
  game.raise(ModuleCommand.FIRST_MAP_ENTER);
  game.stage.wait(2000);
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, WORLD);
  expect(game.findAll(TextInput)[0].text).toBe(one.wanted);
});

test('the same goes out twice, however slow the line is', () => {
  // Not the world's channel, whose countdown would hold up the second line.
  const game = openChat(FAMILY);
  // With 900 ms of delay, the first line is still unanswered when the second goes out: the same
  // text must not be taken for a repeated tap.
  game.server.delayMs = 900;
  for (const text of ['到', '到']) write(game, text);
  expect(sent(game)).toHaveLength(2);
});

test('wide marks go out as narrow ones, and none that would mean something in templates', () => {
  const game = openChat();
  write(game, '好！（｜真的，＜br＞）');
  // The exclamation mark and the parentheses become narrow, the comma stays wide, and the bar and
  // the angle brackets vanish. A bar that got through would make `parseChatChannelMsg` read the
  // line as a template.
  expect(sent(game)).toEqual([expect.objectContaining({ msg: '好!(真的，br)' })]);
});

// ---- reading ----

test.each<[string, Partial<m_chat_channel_toc>, string]>([
  ["<font size='99'>大</font>", {}, '&#60;font size=&#39;99&#39;&#62;大&#60;/font&#62;'],
  ['link_点我_1057', {}, 'link_点我_1057'],
  ['role', {}, 'role'],
  ['[@001][@099]', {}, "<img src='chatFace/001.png' width='40' height='40'></img>[@099]"],
  [
    '欢迎|string_color|',
    { params: ["<img src='x'/><font color='#ff0000'>红</font>"] },
    "欢迎&#60;img src=&#39;x&#39;/&#62;<font color='#ff0000'>红</font>",
  ],
  [
    '|string|来了',
    { params: ["<a href='event:item:1'>"] },
    "<font color='#358c38'>&#60;a href=&#39;event:item:1&#39;&#62;</font>来了",
  ],
])('what players write is no markup: %s', (msg, values, markup) => {
  // The message is escaped before emotes and templates are filled in, so typed tags stay text.
  // `role` and `link_点我_1057` have neither bars nor parameters and are left alone, though both
  // mean something within a template. Parameters are escaped by the pieces that take them:
  // `string` lets no tag through, `string_color` just the colours.
  expect(ChatItemDataVO.parseChatChannelMsg(said(msg, values))).toBe(markup);
});

test('shared items stand in the places of their marks, as long as there are places', () => {
  demo.enter();
  // Three items for two marks. Each item takes the first `[goods]` that is left, so items 0 and 1
  // get their places in order, and the third finds none and changes nothing.
  const goods_list = [12000101, 12000102, 999].map((type_id) => new p_goods({ type_id }));
  const markup = ChatItemDataVO.parseChatChannelMsg(said('[goods]和[goods]', { goods_list }));
  expect(markup.match(/index=\d/g)).toEqual(['index=0', 'index=1']);
  expect(markup).toMatch(/\[杜康酒\].*和.*\[陈年杜康\]/);
});

test('only what came while the player was away, and from others, waits to be read', () => {
  const game = demo.enter();
  // Splits the lines below: 900 is before it and counts as read, 1100 is after it and unread, and
  // 1200 would be unread, too, if it weren't the player's own. That leaves one.
  DataCenter.user!.login.last_offline_time = 1000;
  const mine = new p_chat_role({ role_id: DataCenter.myRoleID });
  game.server.push(
    said('旧', { tstamp: 900 }),
    said('新', { tstamp: 1100 }),
    said('我', { tstamp: 1200, from_role: mine }),
  );
  game.stage.wait(300);
  expect(unread(WORLD)).toBe(1);
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, WORLD);
  expect(unread(WORLD)).toBe(0);
});

test('a channel forgets its oldest lines, and new ones don’t scroll away what the player reads further up', () => {
  const game = openChat();
  // As many lines as the channel holds, so whatever the demo world had put there is pushed out,
  // and the next line costs exactly 第0句.
  const lines = Array.from({ length: MAX_CHANNEL_MSG_LENGTH }, (_, index) => said(`第${index}句`));
  game.server.push(...lines);
  game.stage.wait(500);
  expect(game.texts).toContain(`第${MAX_CHANNEL_MSG_LENGTH - 1}句`);
  game.server.push(said('最新'));
  game.stage.wait(500);
  expect(game.texts).toContain('最新');
  expect(ChatDataCenter.instance.getChatMsgArray(WORLD)[0].msg).toBe('第1句');

  // Pulling down by 500 brings older lines into view. The wait after it lets the list come to rest
  // before the next line arrives.
  game.stage.drag(360, 500, 360, 1000);
  game.stage.wait(2000);
  game.server.push(said('更新'));
  game.stage.wait(500);
  expect(game.texts).not.toContain('更新');
});

test('the legion has its channel, with the posts of its members', () => {
  const game = openChat(FAMILY);
  // The message itself carries no post: 军团长 has to be found among the legion's members by the
  // writer's id.
  game.server.push(said('集合！', { channel_type: FAMILY, from_role: writer(others[0].role_id) }));
  game.stage.wait(300);
  expect(game.texts).toContain(`【军团长】路人${others[0].role_id}`);
  FamilyDataCenter.instance.familyInfo = null;
  // Leaving the channel and coming back draws it anew, now for a player without a legion. The line
  // that came before must be gone from view as well.
  for (const name of ['世 界', '军 团']) game.tapOn(name);
  expect(game.texts).toContain('需加入军团');
  expect(game.texts).not.toContain('集合！');
});

test('announcements stand among the lines of their channel', () => {
  const game = openChat(SYSTEM);
  game.raise(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, new BcMessageVO('服务器即将维护', '', SYSTEM));
  // The server can also speak through an ordinary chat message with a blank writer, which has to
  // be shown like an announcement.
  game.server.push(said('无人之言', { channel_type: SYSTEM, from_role: new p_chat_role() }));
  game.stage.wait(300);
  expect(game.texts).toEqual(expect.arrayContaining(['系统', '服务器即将维护', '无人之言']));
  // The player can't write in this channel, so there is no input. The next test tells the channels
  // apart by this.
  expect(game.findAll(TextInput)).toEqual([]);
});

test('a link leads to the channel that it names, also while the chat is open', () => {
  const game = openChat({ child_id: SYSTEM });
  expect(game.findAll(TextInput)).toEqual([]);
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, { child_id: WORLD });
  expect(game.findAll(TextInput)).toHaveLength(1);
});

// ---- private talks ----

const partner = (id: number) => new PrivateChatVO(id, `知己${id}`, 1, 0, 0, 0);

test('the player talks to one partner; others who write are marked, and can be forgotten', () => {
  const game = demo.enter();
  const [friend, stranger] = others;
  game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, partner(friend.role_id));
  write(game, '在吗');
  expect(sent(game)).toEqual([expect.objectContaining({ channel_type: PRIVATE, to_role_id: friend.role_id })]);
  const me = ChatRoleInfoData.ins.getMyChatRoleNewInfo();
  // Private lines name their readers in `to_roles`; with the player in it, the line is one for
  // him.
  const lines = { channel_type: PRIVATE, to_roles: [me] };
  // The friend of the demo world answers after some seconds.
  vi.setSystemTime(Date.now() + 8000);
  game.liveOn();
  game.server.push(said('你是谁', { ...lines, from_role: writer(stranger.role_id) }));
  game.stage.wait(500);
  // The partner was opened under the name 知己 and his id; his real name is on the screen once he
  // has answered.
  expect(game.texts).toEqual(expect.arrayContaining(['在吗', friend.role_name, `路人${stranger.role_id}`]));
  expect(game.texts).not.toContain('你是谁');
  // The stranger's line is held back from the open talk and shows as one unread line.
  expect(ChatDataCenter.instance.getPrivateRedPointNum()).toBe(1);

  const [chosen] = game.findAll(ChatPrivateItem);
  game.tap(chosen.btnClose);
  game.tapOn('确 认');
  // With the friend gone, the stranger moves up as the partner, and his line can be read without
  // another tap.
  expect(game.texts).toContain('你是谁');
  expect(game.server.requests.at(-1)).toEqual(new m_chat_del_private_tos({ to_role_id: friend.role_id }));
});

test('lines of a stranger don’t scroll away the old lines that the player reads', () => {
  const game = demo.enter();
  const [friend, stranger] = others;
  const lines = { channel_type: PRIVATE, to_roles: [ChatRoleInfoData.ins.getMyChatRoleNewInfo()] };
  const from = (role_id: number, msg: string) => said(msg, { ...lines, from_role: writer(role_id) });
  // Enough lines to overflow the screen, so that there is something to scroll.
  game.server.push(...Array.from({ length: 20 }, (_, index) => from(friend.role_id, `旧话${index}`)));
  game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, partner(friend.role_id));
  game.stage.drag(360, 600, 360, 1100);
  game.stage.wait(2000);
  // Makes sure that the drag has moved the list; otherwise the same check at the end would prove
  // nothing.
  expect(game.texts).not.toContain('旧话18');
  game.server.push(from(stranger.role_id, '你好'));
  game.stage.wait(500);
  // The stranger's name shows that his line has been dealt with, and that the list of partners was
  // drawn anew around the open talk.
  expect(game.texts).toContain(`路人${stranger.role_id}`);
  expect(game.texts).not.toContain('旧话18');
});

test('private lines stay unread while the player looks at the world’s channel', () => {
  const game = openChat(WORLD);
  const to_roles = [ChatRoleInfoData.ins.getMyChatRoleNewInfo()];
  game.server.push(said('有空吗', { channel_type: PRIVATE, to_roles }));
  game.stage.wait(500);
  expect(ChatDataCenter.instance.getPrivateRedPointNum()).toBe(1);
  game.tapOn('私 聊');
  expect([game.texts.includes('有空吗'), ChatDataCenter.instance.getPrivateRedPointNum()]).toEqual([true, 0]);
});

test('what others wrote while the line was cut comes afterwards, and nothing comes twice', () => {
  const game = demo.enter();
  game.server.isSilent = true;
  game.server.push(new m_login_scene_toc());
  game.stage.wait(300);
  const data = ChatDataCenter.instance;
  const [, friend] = others;
  const inPrivate = () => data.getPrivateChatMsgByRoleId(friend.role_id).map(({ msg }) => msg);
  const inWorld = () => data.getChatMsgArray(ChatDataCenter.WORLD).map(({ msg }) => msg);
  data.chat_channel_tos(ChatDataCenter.PRIVATE, '我在，走，打首领去', false, friend.role_id);
  game.stage.wait(300);
  // Taken before the line is cut, so that a line told twice would stand out as an extra entry.
  const before = { friend: inPrivate(), world: inWorld() };
  vi.setSystemTime(Date.now() + 4000);
  for (const { push } of chat.happenings) push(game.player);
  game.cutLine();
  // Exactly one more line, after the known ones; its words are left to the demo world.
  expect(inPrivate()).toEqual([...before.friend, expect.any(String)]);
  expect(inWorld()).toEqual(before.world);
});

test('unread lines are still unread after a lost connection', () => {
  const game = demo.enter();
  // Takes the default stamp and writer from `said`, so that the live line and the one in the
  // history below agree in all that `says` compares.
  const { tstamp, from_role: target_role, msg } = said('有空吗');
  const to_roles = [ChatRoleInfoData.ins.getMyChatRoleNewInfo()];
  game.server.push(said(msg, { channel_type: PRIVATE, to_roles }));
  game.stage.wait(300);
  // Now later than the line's stamp: judged afresh, the line would count as read. It stays unread
  // only if the history leaves the entry that is already there as it is.
  DataCenter.user!.login.last_offline_time = tstamp + 60;
  const msg_list = [new p_chat_msg({ from_role_id: target_role.role_id, msg, tstamp })];
  game.server.push(new m_chat_private_history_toc({ chat_list: [new p_chat_private({ target_role, msg_list })] }));
  game.stage.wait(300);
  expect(ChatDataCenter.instance.getPrivateRedPointNumByRoleId(target_role.role_id)).toBe(1);
});

test('what others write before the past is told stands below it', () => {
  const game = openChat();
  const [first, second, late] = ['早安', '午安', '晚安'].map((msg, index) =>
    said(msg, { tstamp: 2_000_000_000 + index }),
  );
  // The latest line comes first, as it does when somebody writes before the server has told the
  // past.
  game.server.push(late);
  // Announcements have the time 0. Sorted by time alone, this one would jump to the top instead of
  // staying behind 晚安.
  game.raise(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, new BcMessageVO('曹操攻下许昌', '', WORLD));
  game.server.push(first, second);
  game.stage.wait(300);
  const told = ['早安', '午安', '晚安', '曹操攻下许昌'];
  expect(
    ChatDataCenter.instance
      .getChatMsgArray(WORLD)
      .map(({ msg }) => msg)
      .slice(-4),
  ).toEqual(told);
  // Sorted by height, since the order in which the rows are found need not be the one on the
  // screen. The last three hold the players' lines; the announcement isn't among these rows.
  const rows = game.findAll(ChatItem).sort((a, b) => a.y - b.y);
  expect(rows.slice(-3).map(({ txtMsg }) => txtMsg.innerHTML)).toEqual(told.slice(0, 3));
});

test('what a full channel has forgotten doesn’t come back when the server tells the past anew', () => {
  const game = demo.enter();
  const lines = Array.from({ length: MAX_CHANNEL_MSG_LENGTH }, (_, index) =>
    said(`第${index}句`, { tstamp: 2_000_000_000 + index }),
  );
  game.server.push(...lines);
  // One entry more than the channel holds, which pushes out 第0句.
  game.raise(ModuleCommand.EVENT_ADD_BROADCAST_TO_CHAT, new BcMessageVO('曹操攻下许昌', '', WORLD));
  const inWorld = () => ChatDataCenter.instance.getChatMsgArray(WORLD).map(({ msg }) => msg);
  const before = inWorld();
  expect(before).not.toContain('第0句');
  // 第0句 is told again although the channel no longer has it, so comparing with the lines at hand
  // isn't enough to keep it out. 新话 has a later stamp than the others and is really new.
  game.server.push(...lines, said('新话', { tstamp: 2_100_000_000 }));
  // One new line costs one old one: the first entry goes, and 新话 stands at the end, even below the
  // announcement.
  expect(inWorld()).toEqual([...before.slice(1), '新话']);
});

test('the partner whom the player writes to is in view, behind however many others', () => {
  const game = demo.enter();
  for (let id = 1; id <= 9; id++) game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, partner(id));
  expect(game.texts).toContain('知己9');
  // The chosen partner is the one with the visible mark; tapping him needs his entry to be on the
  // screen.
  game.tap(game.findAll(ChatPrivateItem).find(({ imgSelect }) => imgSelect.visible));
  expect(ChatDataCenter.instance.partnerId).toBe(9);
});

test('whoever comes for a private line finds its writer, behind however many others', () => {
  const game = demo.enter();
  // Told to the data directly, without the event that would open the chat: the dialog is to open
  // later, after the line has come.
  for (let id = 1; id <= 9; id++) ChatDataCenter.instance.onRequestPrivateChat(partner(id));
  const to_roles = [ChatRoleInfoData.ins.getMyChatRoleNewInfo()];
  game.server.push(said('有空吗', { channel_type: PRIVATE, to_roles, from_role: writer(10) }));
  // Names the channel but no partner, so the chat itself has to pick the one who has written, here
  // the tenth.
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, PRIVATE);
  expect(game.texts).toEqual(expect.arrayContaining(['路人10', '有空吗']));
});

test('the player chooses so many partners; those who write to him come on top', () => {
  const game = demo.enter();
  const chatData = ChatDataCenter.instance;
  for (let id = 1; id <= MAX_PRIVATE_CHAT_NUM; id++) expect(chatData.onRequestPrivateChat(partner(id))).toBe(true);
  // One more than the limit: the call returns false and the player is told why.
  expect(chatData.onRequestPrivateChat(partner(99))).toBe(false);
  expect(game.texts).toContain('私聊人数已达到上限，请移除私聊对象！');
  // The limit holds for partners whom the player chooses. A writer from outside is added all the
  // same, or his line would have no place to stand.
  chatData.addChatMsg(said('你好', { channel_type: PRIVATE, from_role: writer(77) }));
  expect(chatData.getPrivateChatList()).toHaveLength(MAX_PRIVATE_CHAT_NUM + 1);
});
