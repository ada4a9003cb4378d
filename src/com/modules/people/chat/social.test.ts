/*
 * Plays through chat, friends and letters in a demo world, from raised commands and taps to the
 * messages that the demo server receives and pushes. Each test enters its own game, acts, and then
 * looks at the dialogs' texts, the inputs or the data centres. Results that take time are awaited
 * with stage.wait, so the order of sending, cutting the line, waiting and reading is part of what
 * is tested. Much of the state lies in singletons such as ChatDataCenter.instance, which the
 * dialogs and the tests share.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import { everybody, others } from '#demo/world/others';
import { engine } from '#engine/Engine';
import { Dialog } from '#engine/ui/Dialog';
import { TextInput } from '#engine/ui/TextInput';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_common_error_toc } from '#modules/items/common/commonMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { FriendDialog } from '../friend/dialog/FriendDialog.ts';
import { FriendDataCenter } from '../friend/FriendDataCenter.ts';
import { FriendManager } from '../friend/FriendManager.ts';
import { FriendListItem } from '../friend/view/FriendListItem.ts';
import { LetterDataCenter } from '../letter/LetterDataCenter.ts';
import { m_letter_get_toc, m_letter_operate_toc, p_letter_simp } from '../letter/letterMessages.ts';
import { m_role_family_change_toc } from '../role/roleMessages.ts';
import { ChatDataCenter } from './ChatDataCenter.ts';
import { ChatMultiItemDataVO } from './ChatMultiItemDataVO.ts';
import { m_chat_channel_toc, m_chat_channel_tos } from './chatMessages.ts';
import { ChatDialog } from './dialog/ChatDialog.ts';
import { PrivateChatVO } from './PrivateChatVO.ts';
import { sendLine } from './sendLine.ts';
import { ChatPrivateItem } from './view/ChatPrivateItem.ts';

const demo = useDemoWorld();

test('only what still stands in the line is linked, in its order', () => {
  const game = demo.enter();
  // The bag must hold at least three items here, since the texts and ids of the first ones are
  // used below.
  const [a, b, c] = GoodsManager.GetGoodsList()!
    .GetAllItem()
    .map((goods) => new ChatMultiItemDataVO(goods));
  // The text names b and then a, while the items come as c, a, b. So c has to be dropped and the
  // other two have to change places.
  sendLine(`看${b.replaceText}和${a.replaceText}`, ChatDataCenter.WORLD, [c, a, b]);
  const sent = game.server.sent(m_chat_channel_tos)[0];
  // Both items become the same mark, so only the order of goods_ids tells which mark stands for
  // which item.
  expect(sent).toMatchObject({ msg: '看[goods]和[goods]', goods_ids: [b.goods!.oid, a.goods!.oid] });
  game.stage.wait(100);
  const [line] = ChatDataCenter.instance.getChatMsgArray(ChatDataCenter.WORLD).slice(-1);
  // A name that is missing gives -1. The first must be above 0, as 看 stands before it, and the
  // second must be greater still, so this proves that both names were put back in their order.
  const [first, second] = [b!, a!].map(({ goods }) => line!.msg.indexOf(goods!.name));
  expect([first > 0, first < second]).toEqual([true, true]);
});

test('what is written on a dead line stays in the input', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, ChatDataCenter.WORLD);
  const [input] = game.findAll(TextInput);
  input.typed('大家好');
  // The connection is closed before the tap, so sending fails at once and the input must keep its
  // text.
  Connection.instance.close();
  game.tapOn('发送');
  expect([input.text, game.texts]).toEqual(['大家好', expect.arrayContaining(['发送', '网络不给力，请重试'])]);
});

/** What happens to a line that has been sent, and what the input should hold afterwards. */
const fates = {
  'lost with the line': ({ server }: DemoGame) => {
    // The test sets this back to null before it cuts the line, so only what is sent in between is
    // affected.
    server.lost = [];
    return '大家好';
  },
  'heard, though the answer is lost': ({ server }: DemoGame) => {
    // A minute is far longer than the test lasts. The server has the line, but its answer can't
    // come before the connection is cut, so the input is expected to end up empty.
    server.delayMs = 60_000;
    return '';
  },
  // An error comes in place of the usual answer. The connection is fine in this case, yet the text
  // must come back.
  refused: ({ server }: DemoGame) => {
    server.answer(m_chat_channel_tos, () => new m_common_error_toc({ err_msg: '您已被禁言' }));
    return '大家好';
  },
};

/**
 * With leaves, the dialogs are closed right after sending, so the text has to outlive the input in
 * which it was written.
 */
const places = [
  { where: 'to the world', channel: ChatDataCenter.WORLD, leaves: false },
  { where: 'to a friend, before he has left the chat', channel: ChatDataCenter.PRIVATE, leaves: true },
];

// Three fates at two places make six cases. Each fate prepares the server and returns the text
// that the input should hold at the end.
test.each(Object.entries(fates).flatMap(([fate, meet]) => places.map((place) => ({ fate, meet, ...place }))))(
  'what the player has written $where stands in the input again unless it was said: $fate',
  ({ meet, channel, leaves }) => {
    const game = demo.enter();
    const { role_id, role_name } = others[0];
    // The case with a friend opens the chat twice, before the line is written and after its fate
    // is known, so both openings go the same way.
    const open = () => {
      if (channel === ChatDataCenter.WORLD) game.raise(ModuleCommand.OPEN_CHAT_DIALOG, channel);
      else game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, new PrivateChatVO(role_id, role_name, 1, 0, 0, 0));
    };
    open();
    game.findAll(TextInput)[0].typed('大家好');
    const { server } = game;
    // This has to come after entering the game and before the tap, as it changes how the server
    // treats the line that is about to be sent.
    const wanted = meet(game);
    // The server's clock stands still until somebody moves it.
    vi.setSystemTime(engine.clock.now());
    game.tapOn('发送');
    if (leaves) game.closeDialogs();
    // The server works normally again before the line is cut, so that the reconnection and the
    // request for the history aren't lost or delayed as well.
    Object.assign(server, { lost: null, delayMs: 0 });
    // The client asks for the history after each reconnection.
    const { instance: chat } = ChatDataCenter;
    // The listener is added before the cut, or it could miss the event. It is called with the chat
    // as its this.
    DispatchManager.addEventListenerOnce(ModuleCommand.RECONNECT_SUCCESS, chat, chat.m_chat_history_tos);
    game.cutLine();
    game.stage.wait(2000);
    // Whoever is told so when his line was heard says it twice.
    if (!wanted) expect(game.texts).not.toContain('网络不给力，请重试');
    // After closeDialogs there is no input left to look at, so the chat with the friend is opened
    // once more.
    if (leaves) open();
    expect(game.findAll(TextInput)[0].text).toBe(wanted);
  },
);

test('what was written to a friend and lost with the line never stands in the input to all the world', () => {
  const game = demo.enter();
  const { role_id, role_name } = others[0];
  game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, new PrivateChatVO(role_id, role_name, 1, 0, 0, 0));
  // The input is kept from before the change of tabs, and the same one is read at the end.
  const [input] = game.findAll(TextInput);
  input.typed('大家好');
  game.server.lost = [];
  game.tapOn('发送');
  // The tab changes while the fate of the line is still open, so the loss becomes known when the
  // world's channel is in view.
  game.tapOn('世 界');
  game.server.lost = null;
  game.cutLine();
  game.stage.wait(3000);
  expect(input.text).toBe('');
});

test('what was written to a friend and not sent waits for him, not for the next one or all the world', () => {
  const game = demo.enter();
  const talkTo = ({ role_id, role_name }: (typeof others)[number]) =>
    game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, new PrivateChatVO(role_id, role_name, 1, 0, 0, 0));
  const [friend, other] = others as [(typeof others)[number], (typeof others)[number]];
  const line = () => game.findAll(TextInput)[0];
  // Closes all dialogs, opens the chat in the given way and returns what its input then holds.
  const waits = (open: () => void) => {
    game.closeDialogs();
    open();
    return line().text;
  };
  talkTo(friend);
  line().typed('别告诉别人');
  // The entries run from top to bottom, and their order matters: the friend's line must survive a
  // visit to the world and one to another partner before it shows again.
  expect([
    waits(() => game.raise(ModuleCommand.OPEN_CHAT_DIALOG)),
    waits(() => talkTo(other)),
    waits(() => talkTo(friend)),
  ]).toEqual(['', '', '别告诉别人']);
  // The same amid the talk, as the player taps on their heads.
  const turnTo = (partner: typeof friend) => {
    game.tapOn(partner.role_name);
    return line().text;
  };
  // The friend comes last, because his line must be in the input when the next tab is tapped.
  expect([turnTo(other), turnTo(friend)]).toEqual(['', '别告诉别人']);
  // A line that was begun in the wrong tab goes along to the next one.
  game.tapOn('军 团');
  expect(line().text).toBe('别告诉别人');
});

test('an item in a line that waits is still shown to others when the player has written to a friend meanwhile', () => {
  const game = demo.enter();
  const pick = (item: ChatMultiItemDataVO) => game.raise(ModuleCommand.EVENT_SHOW_GOOD_OR_EMOJI, item);
  const [goods, gift] = GoodsManager.GetGoodsList()!.GetAllItem();
  const { role_id, role_name } = others[0];
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, ChatDataCenter.WORLD);
  // This item goes into a line to the world that isn't sent yet; the dialog closes over it.
  pick(new ChatMultiItemDataVO(goods));
  game.closeDialogs();
  game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, new PrivateChatVO(role_id, role_name, 1, 0, 0, 0));
  // A second item goes to the friend and is sent first, while the world's line still waits.
  pick(new ChatMultiItemDataVO(gift));
  game.tapOn('发送');
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, ChatDataCenter.WORLD);
  game.tapOn('发送');
  const sent = game.server.sent(m_chat_channel_tos);
  // The ids come in the order of sending. Each line must carry its own item only: if both shared
  // one list, the friend's line would take the other item along or the world's line would lose it.
  expect(sent.map(({ goods_ids }) => goods_ids)).toEqual([[gift.oid], [goods.oid]]);
});

test('lines of a legion go with the membership', () => {
  const game = demo.enter();
  const chat = ChatDataCenter.instance;
  game.server.push(new m_chat_channel_toc({ channel_type: ChatDataCenter.FAMILY, msg: '集合！' }));
  // Without this check the last one would also pass if the line had never arrived.
  expect(chat.getChatMsgArray(ChatDataCenter.FAMILY)).not.toEqual([]);
  DataCenter.family_info = null;
  // There is no wait in between, so the lines must be gone as soon as the membership is.
  expect(chat.getChatMsgArray(ChatDataCenter.FAMILY)).toEqual([]);
});

test('a player who is sent away from his legion no longer sees its channel', () => {
  const game = demo.enter();
  game.server.push(new m_chat_channel_toc({ channel_type: ChatDataCenter.FAMILY, msg: '集合！' }));
  game.raise(ModuleCommand.OPEN_CHAT_DIALOG, ChatDataCenter.FAMILY);
  game.stage.wait(100);
  // The line has to be seen first, or its absence at the end would prove nothing.
  expect(game.texts).toContain('集合！');
  game.server.push(new m_role_family_change_toc({ family_id: 0 }));
  game.stage.wait(100);
  expect(game.texts).not.toContain('集合！');
});

test('a chat that others cover opens with the friend whom the player wants to talk to', () => {
  const game = demo.enter();
  // A talk with somebody else is already open, and the friend dialog then covers it. The tap must
  // replace partner 77 instead of merely bringing the chat back.
  game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, new PrivateChatVO(77, '旧友', 1, 0, 0, 0));
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tap(game.findAll(FriendListItem)[0].btnChat);
  expect(ChatDataCenter.instance.partnerId).toBe(FriendDataCenter.instance.friendList[0].role_id);
});

test('whoever looks for other friends amid a talk comes back to the same partner', () => {
  const game = demo.enter();
  // The later of the two becomes the partner, so 78 is the one to come back to.
  for (const id of [77, 78]) game.raise(ModuleCommand.EVENT_PRIVATE_CHAT, new PrivateChatVO(id, '旧友', 1, 0, 0, 0));
  // The last entry of the partners has no partner but the picture that leads to the friends.
  game.tap(game.findAll(ChatPrivateItem).at(-1)?.imgAdd);
  BaseDialog.getTopShowDialog()!.close(Dialog.CLOSE);
  game.stage.wait(800);
  // One dialog, not two: the chat must not be opened a second time on the way back.
  expect([game.findAll(ChatDialog).length, ChatDataCenter.instance.partnerId]).toEqual([1, 78]);
});

test('whoever talks to a friend comes back to his friends, but doesn’t go to and fro between them and the chat', () => {
  const game = demo.enter();
  const talk = () => game.tap(game.findAll(FriendListItem)[0].btnChat);
  // Closes the top dialog, gives the next one time to open, and returns how many friend and chat
  // dialogs there are, in this order.
  const leave = () => {
    BaseDialog.getTopShowDialog()!.close(Dialog.CLOSE);
    game.stage.wait(800);
    return [FriendDialog, ChatDialog].map((type) => game.findAll<BaseDialog>(type).length);
  };
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  talk();
  // The talk began among the friends, so closing it leads back to them.
  expect(leave()).toEqual([1, 0]);
  talk();
  game.tap(game.findAll(ChatPrivateItem).at(-1)?.imgAdd);
  talk();
  // This time the player went from friends to chat, to friends and to chat again. One closing must
  // end it all, or the two dialogs would go on opening each other.
  expect(leave()).toEqual([0, 0]);
});

test('whoever has no room for another talk stays among his friends', () => {
  const game = demo.enter();
  const chat = ChatDataCenter.instance;
  // The loop includes the limit itself, so the list is full and the friend tapped below is one too
  // many.
  for (let id = 1; id <= ChatDataCenter.MAX_PRIVATE_CHAT_NUM; id++) {
    chat.onRequestPrivateChat(new PrivateChatVO(id, '旧友', 1, 0, 0, 0));
  }
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tap(game.findAll(FriendListItem)[0].btnChat);
  expect(game.texts).toContain('私聊人数已达到上限，请移除私聊对象！');
  expect(game.findAll(FriendDialog)).toHaveLength(1);
});

test('letters that were read all at once still have their goods', () => {
  const game = demo.enter();
  const { TAB_DEFAULT, STATE_UNREAD, STATE_OPENED, OP_TYPE_READ_ALL } = LetterDataCenter;
  const letter = new p_letter_simp({ id: 5, page: TAB_DEFAULT, state: STATE_UNREAD });
  game.server.push(new m_letter_get_toc({ letters: [letter] }));
  // This message names letters by their id alone, so letter 5 has to arrive before it.
  game.server.push(new m_letter_operate_toc({ op_type: OP_TYPE_READ_ALL, letters: [5] }));
  expect(LetterDataCenter.instance.allLettersMap.get(5)?.state).toBe(STATE_OPENED);
});

test('the black list ends a friendship and private talks, and can be left again at once', () => {
  const game = demo.enter();
  const friends = FriendDataCenter.instance;
  const [friend] = friends.friendList;
  // Returns whether the friend is on the friend list and whether he is on the black list, in this
  // order.
  const names = () =>
    [friends.friendList, friends.blackList].map((list) => list.some(({ role_id }) => role_id === friend.role_id));
  friends.doFriendOperate(FriendDataCenter.OP_TYPE_ADD_BLACK, friend.role_id);
  game.stage.wait(500);
  expect(names()).toEqual([false, true]);
  // This call goes past sendLine, which is tried separately below.
  ChatDataCenter.instance.chat_channel_tos(ChatDataCenter.PRIVATE, '在吗', false, friend.role_id);
  game.stage.wait(500);
  // The texts are joined because the refusal may be only a part of a longer one.
  expect(game.texts.join()).toContain('无法私聊');
  // A line to a player on the blacklist isn't sent, so it stays in the input.
  ChatDataCenter.instance.partnerId = friend.role_id;
  expect(sendLine('在吗', ChatDataCenter.PRIVATE, [])).toBe(false);
  friends.doFriendOperate(FriendDataCenter.OP_TYPE_DEL_BLACK, friend.role_id);
  game.stage.wait(500);
  expect(names()[1]).toBe(false);
  game.raise(ModuleCommand.CLOSE_FRIEND_DIALOG);
});

test('a player from a ranking list can be befriended, written to and put on the black list', () => {
  const game = demo.enter();
  // If everybody begins with the others, this is the first player beyond them.
  const { role_id } = everybody[others.length];
  const { instance: friends } = FriendManager;
  friends.requestAddFriend(role_id);
  game.liveOn();
  expect(friends.isMyFriend(role_id)).toBe(true);
  ChatDataCenter.instance.chat_channel_tos(ChatDataCenter.PRIVATE, '在吗', false, role_id);
  game.stage.wait(500);
  // Comparing the whole list also makes sure that the line doesn't appear twice.
  expect(ChatDataCenter.instance.getPrivateChatMsgByRoleId(role_id).map(({ msg }) => msg)).toEqual(['在吗']);
  FriendDataCenter.instance.do_friend_add_black(role_id);
  game.stage.wait(500);
  expect([friends.isMyFriend(role_id), FriendDataCenter.instance.checkBlack(role_id)]).toEqual([false, true]);
});
