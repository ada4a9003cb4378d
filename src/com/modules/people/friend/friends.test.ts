/*
 * Plays the friend features against the demo server: most tests enter the game, tap or push a
 * message, let time pass and then compare rows, texts, red points or the requests sent. Some call
 * FriendDataCenter directly where the screen doesn't matter. Delays of the server are set by the
 * tests that need an answer to come late.
 */
import { expect, test, vi } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { p_role_profile } from '#core/net/sharedRecords';
import { feature } from '#demo/server/World';
import { features } from '#demo/world/features';
import { Happening, serverOf } from '#demo/world/legion/legions';
import { everybody } from '#demo/world/others';
import { isOnline, leave } from '#demo/world/people/presence';
import { countDeeds } from '#demo/world/tasks';
import { Point } from '#engine/geom/Point';
import { TextInput } from '#engine/ui/TextInput';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FriendDataCenter } from './FriendDataCenter.ts';
import type { FriendItemVO } from './FriendItemVO.ts';
import { FriendManager } from './FriendManager.ts';
import {
  m_friend_give_toc,
  m_friend_list_toc,
  m_friend_online_toc,
  m_friend_operate_tos,
  p_friend_info,
} from './friendMessages.ts';
import { FriendListItem } from './view/FriendListItem.ts';

/** What missions hear of gifts. */
const counted: number[] = [];
/**
 * Takes note of gifts and returns undefined for every deed. `counted` is never emptied, and the
 * test of the one-tap gifts expects a single entry in it, so tests that give gifts belong after
 * that one.
 */
const missions = countDeeds(feature(), (_, deed, times) => {
  if (deed === 'give') counted.push(times);
  return undefined;
});

const demo = useDemoWorld({ features: [...features, missions] });
type Game = ReturnType<typeof demo.enter>;

/**
 * `state` is spread last: a `profile` in it replaces the default one as a whole, the name
 * included.
 */
const somebody = (role_id: number, state: Partial<p_friend_info> = {}) =>
  new p_friend_info({ role_id, profile: new p_role_profile({ role_name: `武将${role_id}` }), ...state });

/**
 * Reads the rows on the screen, not the lists behind them.
 */
const names = (game: Game) => game.findAll(FriendListItem).map(({ nameTxt }) => nameTxt.text);
const isRed = (subId: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.FRIEND, subId) > 0;

test('friends who are online stand first, then the one who left last', () => {
  demo.enter();
  const friends = FriendDataCenter.instance;
  friends.setFriendList([
    somebody(1, { last_offline_time: 500 }),
    somebody(2, { is_online: true, login_time: 900 }),
    somebody(3, { last_offline_time: 800 }),
    somebody(4, { is_online: true, login_time: 100 }),
    somebody(5, { last_offline_time: 500 }),
  ]);
  // Online are 4 (since 100) and 2 (since 900), then come the absent: 3 left at 800, 1 and 5 both
  // at 500. Equal times keep the order in which they came, as the sort is stable.
  expect(friends.friendList.map(({ role_id }) => role_id)).toEqual([4, 2, 3, 1, 5]);
});

test('a friend of whom the server tells twice stands there once, and is asked no longer', () => {
  demo.enter();
  const friends = FriendDataCenter.instance;
  friends.setSendList([77, 78]);
  const { friend_num } = friends;
  // The first round adds 77, the second replaces him: one friend more, with level 41. Only 77 is
  // struck from the players who were asked; 78 stays.
  for (const level of [40, 41]) friends.addFriend(somebody(77, { profile: new p_role_profile({ level }) }));
  expect(friends.friend_num).toBe(friend_num + 1);
  expect(friends.friendList.find(({ role_id }) => role_id === 77)!.level).toBe(41);
  expect([77, 78].map((roleId) => friends.isRequest(roleId))).toEqual([false, true]);
});

test('gifts are taken and given with one tap, once a day, and missions count each of them', () => {
  const game = demo.enter();
  expect(isRed(FriendDataCenter.RED_GIFTS)).toBe(true);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('一键领赠');
  // One entry with the number of all friends: the gifts went out together, not one by one.
  expect(counted).toEqual([FriendDataCenter.instance.friend_num]);
  expect([game.texts.includes('赠送成功'), isRed(FriendDataCenter.RED_GIFTS)]).toEqual([true, false]);
  // Two gifts bring 20 points, 10 for each.
  expect(game.texts).toEqual(expect.arrayContaining(['友情点：20', '收到2位好友的礼物，友情点+20']));
  // The second tap finds nothing to fetch and nobody left to give to, and says both.
  game.tapOn('一键领赠');
  expect(game.texts).toEqual(expect.arrayContaining(['没有可领取', '当前没有可赠送好友!']));
});

test('a friend who comes is there in the open list, too', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  const absent = FriendDataCenter.instance.friendList.find(({ is_online }) => !is_online)!;
  // The message has only the name; the state and the login time are filled in by `welcome`.
  game.server.push(new m_friend_online_toc({ role_name: absent.role_name }));
  game.stage.wait(100);
  // Looked up by name, because a friend who comes moves up among those who are online.
  const row = game.findAll(FriendListItem).find(({ nameTxt }) => nameTxt.text === absent.role_name)!;
  expect(row.descTxt.innerHTML).toContain('在线');
});

test('a gift brings the friend’s row up to date, and the next list his legion', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  const [{ role_id, role_name }] = FriendDataCenter.instance.friendList as [FriendItemVO];
  const legion = serverOf(game.player).legions.find((one) => one.member(role_id))!;
  // Legion and presence both change on the server before the gift, so its answer already knows of
  // both. `updateFriendInfoList` takes only level and power from the profile, though; the legion's
  // name waits for the whole list.
  legion.remove(legion.member(role_id)!, Happening.Fired);
  leave(game.player, role_id);
  FriendDataCenter.instance.m_friend_give_tos([role_id]);
  game.stage.wait(100);
  // Searches again on each call, since the list is sorted anew after every change.
  const row = () => game.findAll(FriendListItem).find(({ nameTxt }) => nameTxt.text === role_name)!.descTxt.innerHTML;
  expect(row()).toContain('刚离开');
  FriendDataCenter.instance.m_friend_list_tos();
  game.stage.wait(100);
  expect(row()).toContain('军团：无');
});

test('a friendship ends only after a question', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('删除好友');
  // Read after the tap on '删除好友', so that the name belongs to the row whose button is tapped next.
  const [first] = names(game);
  game.tap(game.findAll(FriendListItem)[0].btnDelete);
  // The tap has only raised the question; the friend must still be there.
  expect(names(game)).toContain(first);
  game.tapOn('确 认');
  expect(names(game)).not.toContain(first);
  expect(game.texts).toContain('删除好友成功！');
});

test('nobody becomes a friend who is on the black list', () => {
  const game = demo.enter();
  const friends = FriendDataCenter.instance;
  const [asker] = friends.requestList;
  const [stranger] = friends.recommendList;
  // Asked once before the black list and once after it: neither request may lead to a friendship.
  FriendManager.instance.requestAddFriend(stranger.role_id);
  for (const { role_id } of [asker, stranger]) friends.do_friend_add_black(role_id);
  FriendManager.instance.requestAddFriend(stranger.role_id);
  // Gives the demo world time to answer; without it the test would pass before anybody could
  // agree.
  game.liveOn();
  expect(friends.requestList.map(({ role_id }) => role_id)).not.toContain(asker.role_id);
  expect([friends.checkBlack(stranger.role_id), FriendManager.instance.isMyFriend(stranger.role_id)]).toEqual([
    true,
    false,
  ]);
});

test('strangers are found by name, can be asked once, and become friends when they agree', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('添加好友');
  const recommended = names(game);
  const [search] = game.findAll(TextInput);
  // An unknown name leaves the recommended players in place. The second name ends in a space,
  // which must not spoil the search.
  for (const [name, found] of [
    ['无名氏', recommended],
    ['不动如山 ', ['不动如山']],
  ] as const) {
    search.typed(name);
    game.tapOn('搜 索');
    expect(names(game)).toEqual(found);
  }
  // The client asks for the friends again, as it does after a lost connection: the search result stays.
  FriendDataCenter.instance.m_friend_list_tos();
  game.stage.wait(100);
  expect(names(game)).toEqual(['不动如山']);
  game.tapOn('一键申请');
  // Only the player who was found is asked, not the recommended ones who were shown before.
  expect(FriendDataCenter.instance.send_list).toHaveLength(1);
  const [row] = game.findAll(FriendListItem);
  expect(row.btnAdd.disabled).toBe(true);
  search.typed('');
  game.stage.wait(100);
  expect(names(game)).toEqual(recommended);

  // Read before time goes on: once he agrees, `addFriend` strikes him from `send_list`.
  const [asked] = FriendDataCenter.instance.send_list;
  game.liveOn();
  expect(FriendManager.instance.isMyFriend(asked)).toBe(true);
  // Friends are found, too, but needn't be asked.
  search.typed('不动如山');
  game.tapOn('搜 索');
  expect(game.findAll(FriendListItem).map(({ btnAdd }) => btnAdd.disabled)).toEqual([true]);
});

test('a player who was asked while he was away agrees when he comes', () => {
  const game = demo.enter();
  // Picks a player who is away now, as one who is online could agree at once.
  const { role_id } = everybody.findLast((one) => !isOnline(game.player, one.role_id))!;
  FriendManager.instance.requestAddFriend(role_id);
  game.liveOn();
  // He is still away during this turn, so the request must stay open.
  expect(FriendManager.instance.isMyFriend(role_id)).toBe(false);
  // Moves the clock on by a minute; two more turns must then be enough for the friendship.
  vi.setSystemTime(Date.now() + 60_000);
  for (let turn = 0; turn < 2; turn++) game.liveOn();
  expect(FriendManager.instance.isMyFriend(role_id)).toBe(true);
});

test('a late search result doesn’t show once the player has emptied the input', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('添加好友');
  const recommended = names(game);
  const [search] = game.findAll(TextInput);
  game.server.delayMs = 900;
  search.typed('不动如山');
  game.tapOn('搜 索');
  search.typed('');
  // 1000 ms are longer than the delay of 900, so the late result has arrived by the time the names
  // are compared.
  game.stage.wait(1000);
  expect(names(game)).toEqual(recommended);
});

test('all requests are refused one by one, from the last on', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('申请列表');
  // Noted before the tap, because the refusals empty the list.
  const asking = FriendDataCenter.instance.requestList.map(({ role_id }) => role_id);
  game.tapOn('全部拒绝');
  const refused = game.server.sent(m_friend_operate_tos).flatMap(({ target_id }) => target_id);
  // `reverse` turns the array round in place, which does no harm as it isn't read again.
  expect(refused).toEqual(asking.reverse());
  expect(game.texts).toContain('主公,暂无好友申请哦~');
  game.tapOn('全部拒绝');
  expect(game.texts).toContain('申请列表为空!');
});

// Taps come 350 ms apart. An answer after 80 ms arrives before the second tap, one after 700 ms
// only when further taps have been made.
test.each([80, 700])('quick taps refuse only the first request: answered after %i ms', (delayMs) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('申请列表');
  game.stage.wait(1000);
  const asking = FriendDataCenter.instance.requestList.map(({ role_id }) => role_id);
  const [{ btnRefuse }] = game.findAll(FriendListItem) as [FriendListItem];
  // The place on the stage is kept, not the button: once the first request is gone, the next one
  // may lie under the same finger.
  const { x, y } = btnRefuse.localToGlobal(new Point(40, 20));
  const refused = () => game.server.sent(m_friend_operate_tos).flatMap(({ target_id }) => target_id);
  game.server.delayMs = delayMs;
  for (let press = 0; press < 6; press++) {
    game.stage.tapAt(x, y);
    game.stage.wait(350);
  }
  // Six taps, one refusal: the five that follow so quickly must not hit the next request.
  expect(refused()).toEqual(asking.slice(0, 1));
  // After a pause of a second a tap counts as meant again, and the second request is refused.
  game.stage.wait(1000);
  game.stage.tapAt(x, y);
  expect(refused()).toEqual(asking.slice(0, 2));
  game.stage.wait(1000);
});

test('on a slow line nobody is refused twice', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('申请列表');
  // Counted beforehand, as the list shrinks with the answers.
  const { length } = FriendDataCenter.instance.requestList;
  game.server.delayMs = 900;
  // Both taps are made before the first answer, due after 900 ms, so `requestList` still holds
  // everybody at the second one.
  for (let press = 0; press < 2; press++) {
    game.tapOn('全部拒绝');
    game.stage.wait(300);
  }
  expect(game.server.sent(m_friend_operate_tos)).toHaveLength(length);
  game.stage.wait(1000);
});

test('without room for more friends requests still come, but have no red point until there is room', () => {
  const game = demo.enter();
  // Fills the list exactly to the limit. `friend_num < max_friend_num` is then false, and the
  // request gets no red point.
  const friend_list = Array.from({ length: FriendDataCenter.instance.max_friend_num }, (_, id) => somebody(id + 1));
  game.server.push(new m_friend_list_toc({ friend_list, request_list: [somebody(999)] }));
  game.stage.wait(100);
  expect([FriendDataCenter.instance.requestList.length, isRed(FriendDataCenter.RED_REQUESTS)]).toEqual([1, false]);
  // One friend less makes room, and the same request now counts.
  FriendDataCenter.instance.delFriend(1);
  game.stage.wait(100);
  expect(isRed(FriendDataCenter.RED_REQUESTS)).toBe(true);
});

test('the day’s last gift says only that it was the last', () => {
  const game = demo.enter();
  // Has no friends in it, so '赠送成功' stays away although `return_self` is set.
  game.server.push(new m_friend_give_toc({ is_max: true, return_self: true }));
  game.stage.wait(100);
  // Compares all texts, so any further message would fail the test.
  expect(game.texts).toEqual(['今天的赠送次数达到了上限']);
});

// Only full units count: 59 seconds are not yet a minute, 90 seconds make one minute, and 25 hours
// make one day.
test.each([
  [59, '刚离开'],
  [90, '离线1分钟'],
  [25 * 3600, '离线1天'],
])('who left %i seconds ago: "%s"', (seconds, text) => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.tapOn('申请列表');
  // Set after the tab is open, so the row has to follow the event. The player isn't marked as
  // online, hence the text is worked out from the time he left.
  FriendDataCenter.instance.setRequestList([
    somebody(1, { last_offline_time: DataCenter.serverTimeSeconds - seconds }),
  ]);
  game.stage.wait(100);
  expect(game.texts.join()).toContain(`状态：${text}`);
});
