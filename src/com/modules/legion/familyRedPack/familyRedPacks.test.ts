/*
 * Plays the legion's red packets through the demo game, from a message of the server to the data
 * center, the red point and the drawn cards and dialogs. Packets come either from the demo's other
 * members or from messages built here, and the stage's clock is then moved on so that the game can
 * react. Some tests write to the data center directly to reach a state quickly; such writes raise
 * no event, so the test must raise one or call updateRed itself.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { MainIconConst } from '#core/constants/MainIconConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { m_system_heartbeat_toc } from '#core/net/connectionMessages';
import { p_kv3, p_role_profile } from '#core/net/sharedRecords';
import { familyRedPack } from '#demo/world/legion/familyRedPack';
import { serverOf } from '#demo/world/legion/legions';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Image } from '#engine/ui/Image';
import { MainUIManager } from '#modules/home/mainui/MainUIManager';
import { LetterDialog } from '#modules/people/letter/dialog/LetterDialog';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { whenAtRest } from '#ui/dialogs/comingUp/whenFree';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyRedPackOpenDialog } from './dialog/FamilyRedPackOpenDialog.ts';
import { FamilyRedPackDataCenter } from './FamilyRedPackDataCenter.ts';
import { FamilyRedPackFetchVo } from './FamilyRedPackFetchVo.ts';
import {
  m_family_hongbao_fetch_tos,
  m_family_hongbao_fetch_update_toc,
  m_family_hongbao_mission_update_toc,
  p_family_hongbao_fetch,
  p_family_hongbao_role,
} from './familyRedPackMessages.ts';
import { FamilyRedPackFetchItem } from './view/FamilyRedPackFetchItem.ts';
import { FamilyRedPackItem } from './view/FamilyRedPackItem.ts';
import { FamilyRedPackOpenListItem } from './view/FamilyRedPackOpenListItem.ts';

const demo = useDemoWorld();
/**
 * A function and not a constant, because the instance is asked of perRole and the game is entered
 * only inside the tests.
 */
const packets = () => FamilyRedPackDataCenter.instance;
const { SEND, GET } = FamilyRedPackDataCenter;
const { STATE_CAN_GET, STATE_IS_GET, STATE_COMPLETE } = FamilyRedPackFetchVo;
/**
 * Counts the packets that can be grabbed. If there are none, waiting bonuses give 1, however many
 * they are, so a 1 alone doesn't tell which of the two it stands for.
 */
const redPoint = () =>
  RedPointMgr.ins.getRedVo(PanelEventConstants.FAMILY, FamilyDataCenter.SUB_ID_FAMILY_REDPACK)?.redCount ?? 0;

const share = (role_id: number, reward_num = 1) =>
  new p_family_hongbao_role({
    role_id,
    reward_num,
    profile: new p_role_profile({ role_id, role_name: `某${role_id}` }),
  });

/** Other members send and grab, and the player is given something. */
function othersAct(game: DemoGame): void {
  game.hearOf(familyRedPack);
  game.stage.wait(400);
}

/** The server sends a new packet, or a change of a known one. */
function arrives(game: DemoGame, packet: Partial<p_family_hongbao_fetch>): void {
  // The given fields win over the usual ones. A change replaces the whole record of a known
  // packet, so a test that updates one must repeat the values it wants kept, such as reward_num.
  const usual = { type: 1, total_num: 3, end_time: DataCenter.serverTimeSeconds + 600, from_role: share(5001) };
  const update_fetch = new p_family_hongbao_fetch({ ...usual, ...packet });
  game.server.push(new m_family_hongbao_fetch_update_toc({ update_fetch }));
  game.stage.wait(100);
}

test('a packet that the player sends can be grabbed, by others while he looks', () => {
  const game = demo.enter();
  const { myGold } = DataCenter;
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: SEND, grandchildId: 1 });
  game.stage.wait(500);
  game.tapOn('恭喜发财，大吉大利');
  game.tapOn('兄弟齐心，其利断金');
  game.tapOn('6元发红包');
  game.stage.wait(2000);
  game.stage.tapAt(360, 1250);
  game.stage.wait(400);
  expect(game.texts.join()).toContain('(今日还可发4)');
  // A new packet goes to the end of the map, so the last one is the one just sent.
  const [sent] = [...packets().fetchList!.values()].slice(-1);
  expect([sent.bless, sent.nowState, packets().isShowRed]).toEqual(['兄弟齐心，其利断金', STATE_CAN_GET, 1]);

  game.tapOn('抢红包');
  expect(game.texts).toContain('兄弟齐心，其利断金');
  const before = DataCenter.myGold;
  // Sending has itself brought the player gold. The amount is therefore read again before the tap,
  // so that the difference below is the grabbed share alone.
  expect(before).toBeGreaterThan(myGold);
  game.tap(game.findAll(FamilyRedPackFetchItem)[0]);
  expect(DataCenter.myGold - before).toBe(sent.ownShare!.reward_num);
  expect(game.texts).toContain(`【${DataCenter.myRoleName}】的红包`);
  expect(game.findAll(FamilyRedPackOpenListItem)).toHaveLength(1);
  // The dialog with the shares is still open and holds the same packet object, so a second row
  // appears when another member grabs.
  othersAct(game);
  expect(game.findAll(FamilyRedPackOpenListItem)).toHaveLength(2);
});

test('the row of kinds begins with the wanted one, or with the last that counts double', () => {
  const game = demo.enter();
  const chosen = () => game.findAll(FamilyRedPackItem).find(({ isSelect }) => isSelect)!.nameTxt.text;
  const begin = (grandchildId: number) => {
    game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: SEND, grandchildId });
    game.stage.wait(500);
    const name = chosen();
    game.raise(ModuleCommand.CLOSE_FAMILY_REDPACK_DIALOG);
    return name;
  };
  // Kind 4 is in the list and gets chosen. Kind 99 is not, so the choice falls back to the last
  // kind marked as double.
  expect([begin(4), begin(99)]).toEqual(['富甲天下', '豪气干云']);
  for (const info of packets().infoList!.values()) info.mark = 0;
  // With 0 the dialog passes no wish on to its tab. As no kind is marked double any more either,
  // this shows the plain default, and below the case where a single kind is left.
  expect(begin(0)).toBe('兄弟同心');
  packets().infoList = new Map([[1, packets().infoList!.get(1)!]]);
  expect(begin(0)).toBe('小试身手');
});

test('a packet is open, taken by the player, or used up; then the largest share is the luckiest', () => {
  demo.enter();
  const me = DataCenter.myRoleID;
  const stateOf = (...role_list: p_family_hongbao_role[]) => {
    const { nowState, gooldLuckId } = new FamilyRedPackFetchVo(new p_family_hongbao_fetch({ total_num: 3, role_list }));
    return [nowState, gooldLuckId];
  };
  expect(stateOf(share(1))).toEqual([STATE_CAN_GET, 0]);
  expect(stateOf(share(1), share(me))).toEqual([STATE_IS_GET, 0]);
  // Sorting gives 5, 5, 2. The sort is stable, so role 7 stays ahead of role 8 and counts as the
  // luckiest. The player has a share too, but being used up takes precedence over being taken.
  expect(stateOf(share(me, 2), share(7, 5), share(8, 5))).toEqual([STATE_COMPLETE, 7]);
});

test('only packets that the player can still grab invite him', () => {
  const game = demo.enter();
  // The player's own bonuses wait to be sent.
  expect(redPoint()).toBe(1);
  // Already expired on arrival: its time left is 0, so it is stored but doesn't invite.
  arrives(game, { id: 20, end_time: DataCenter.serverTimeSeconds - 1 });
  expect([packets().isShowRed, packets().getOneRedToGet()]).toEqual([0, undefined]);
  arrives(game, { id: 21, type: 12 });
  arrives(game, { id: 22 });
  // Packets 21 and 22 count and the expired 20 doesn't; 21 is offered first because it came first.
  expect([redPoint(), packets().getOneRedToGet()?.data.id]).toEqual([2, 21]);
  packets().is_act_fetch = true;
  packets().updateRed();
  // The day's celebration packet now counts as taken, which rules out type 12, so 22 alone
  // remains.
  expect([redPoint(), packets().getOneRedToGet()?.data.id]).toEqual([1, 22]);
  packets().fetchTimes = packets().maxTimes;
  packets().updateRed();
  // At the limit nothing can be grabbed, yet the red point stays at 1 for the bonuses.
  expect([redPoint(), packets().getOneRedToGet()]).toEqual([1, undefined]);
  game.stage.wait(5000);
});

test('whoever comes into a legion can send there what he was given before', () => {
  const game = demo.enter();
  const legion = FamilyDataCenter.instance;
  legion.m_family_leave_tos();
  game.stage.wait(3000);
  // As if the player had logged in without a legion, when nothing was asked for.
  packets().mission_info_List = [];
  legion.m_family_request_tos(serverOf(game.player).legions.at(2)!.info.family_id);
  game.stage.wait(500);
  // The two bonuses have come again on joining, and together they give a red point of 1.
  expect([packets().mission_info_List.length, redPoint()]).toEqual([2, 1]);
});

test('each day the player has one packet of a celebration', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: GET });
  othersAct(game);
  expect(packets().is_act_fetch).toBe(false);
  game.tapOn('普天同庆');
  expect(packets().is_act_fetch).toBe(true);
  // The list's total for the day is the sum of the player's shares.
  const shares = [...packets().fetchList!.values()].flatMap(({ ownShare }) => ownShare?.reward_num ?? []);
  const sum = shares.reduce((gold, share) => gold + share, 0);
  expect([packets().fetchTimes, packets().daily_gold]).toEqual([shares.length, sum]);
});

test('a packet that expires disappears from the list, and its red point with it', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: GET });
  arrives(game, { id: 20, end_time: DataCenter.serverTimeSeconds + 3 });
  expect([game.findAll(FamilyRedPackFetchItem).length, redPoint()]).toEqual([3, 1]);
  // Moves the server's clock exactly to the end time, where the time left is 0 and the packet
  // counts as expired.
  DataCenter.serverTimeSeconds += 3;
  let told = 0;
  const count = () => told++;
  DispatchManager.addEventListener(ModuleCommand.FAMILY_REDPACK_FETCH_TIMEOUT, demo, count);
  onTestFinished(() => DispatchManager.removeEventListener(ModuleCommand.FAMILY_REDPACK_FETCH_TIMEOUT, demo, count));
  game.stage.wait(5000);
  // The red point is still 1 because the bonuses wait. The event must have come once in these five
  // seconds, not again at later checks.
  expect([game.findAll(FamilyRedPackFetchItem).length, redPoint(), told]).toEqual([2, 1, 1]);
});

test('a packet that expires calls no more, also while nobody looks at the list', () => {
  const game = demo.enter();
  // Without this the bonuses would hold the red point at 1 and hide whether the expired packet has
  // let go of it.
  packets().mission_info_List = [];
  const end_time = DataCenter.serverTimeSeconds + 60;
  arrives(game, { id: 20, end_time });
  expect(redPoint()).toBe(1);
  // The heartbeat puts the server's time two seconds past the end while no list is open, so the
  // red point must fall without the help of a view.
  game.server.push(new m_system_heartbeat_toc({ server_time: end_time + 2 }));
  game.stage.wait(100);
  expect([redPoint(), packets().isShowRed]).toEqual([0, 0]);
  game.stage.wait(5000);
});

test('who has no legion isn’t called to send packets', () => {
  const game = demo.enter();
  FamilyDataCenter.instance.m_family_leave_tos();
  game.stage.wait(1000);
  const info = new p_kv3({ key: 9, val: 1 });
  game.server.push(new m_family_hongbao_mission_update_toc({ info }));
  // The bonus has arrived, but updateRed counts 0 as long as the player's legion id is 0. Joining
  // below makes the same bonus count.
  expect(redPoint()).toBe(0);
  FamilyDataCenter.instance.m_family_request_tos(303);
  game.stage.wait(1000);
  expect(redPoint()).toBe(1);
  game.stage.wait(5000);
});

test('packets keep their places while the player looks, and are sorted anew when he comes back', () => {
  const game = demo.enter();
  packets().setFetchList([]);
  const end_time = DataCenter.serverTimeSeconds + 600;
  const shown = () => game.findAll(FamilyRedPackFetchItem).map(({ numTxt }) => numTxt.text);
  arrives(game, { id: 20, reward_num: 20, end_time });
  arrives(game, { id: 21, reward_num: 21, end_time });
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: GET });
  game.stage.wait(500);
  expect(shown()).toEqual(['20', '21']);

  // By a fresh sorting 22 would now come first, as it ends 100 seconds sooner, and 20 last, as all
  // three shares are gone. Under the player's eyes both must stay put, so that he doesn't tap on
  // the wrong card.
  arrives(game, { id: 22, reward_num: 22, end_time: end_time - 100 });
  arrives(game, { id: 20, reward_num: 20, end_time, role_list: [share(1), share(2), share(3)] });
  expect(shown()).toEqual(['20', '21', '22']);

  const placeOf = (amount: string) => {
    const { x, y } = game.findAll(FamilyRedPackFetchItem).find(({ numTxt }) => numTxt.text === amount)!;
    return [x, y];
  };
  const before = placeOf('22');
  // Packet 21 expires at once and its card goes, but 22 keeps its coordinates and doesn't move up
  // into the gap.
  arrives(game, { id: 21, reward_num: 21, end_time: DataCenter.serverTimeSeconds });
  game.stage.wait(2000);
  expect([shown(), placeOf('22')]).toEqual([['20', '22'], before]);
  arrives(game, { id: 21, reward_num: 21, end_time });

  // Leaving the tab and coming back sorts anew: 22 ends soonest, 21 follows, and the used-up 20 is
  // last.
  game.tapOn('发红包');
  game.tapOn('抢红包');
  game.stage.wait(500);
  expect(shown()).toEqual(['22', '21', '20']);
});

test('packets that have expired unseen leave no gap for whoever comes to look', () => {
  const game = demo.enter();
  packets().setFetchList([]);
  for (const id of [20, 21]) arrives(game, { id, end_time: DataCenter.serverTimeSeconds + 3 });
  arrives(game, { id: 22 });
  // Both packets with 3 seconds left are over before the dialog opens, so the remaining card must
  // stand in the very first place.
  DataCenter.serverTimeSeconds += 5;
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: GET });
  game.stage.wait(3000);
  expect(game.findAll(FamilyRedPackFetchItem).map(({ x, y }) => [x, y])).toEqual([[0, 0]]);
});

test('what the player has taken makes room for the others, and past the day’s limit no button invites him', () => {
  const game = demo.enter();
  packets().setFetchList([]);
  const end_time = DataCenter.serverTimeSeconds + 600;
  const cards = () => game.findAll(FamilyRedPackFetchItem);
  arrives(game, { id: 20, reward_num: 20, end_time });
  arrives(game, { id: 21, reward_num: 21, end_time });
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: GET });
  game.stage.wait(500);
  // The player's own grab does move a card while he looks, unlike shares taken by others: 20 goes
  // behind 21.
  arrives(game, { id: 20, reward_num: 20, end_time, role_list: [share(DataCenter.myRoleID)] });
  expect(cards().map(({ numTxt, btnGet }) => [numTxt.text, btnGet.gray])).toEqual([
    ['21', false],
    ['20', false],
  ]);
  packets().fetchTimes = packets().maxTimes;
  // The field was written directly, so the event is needed to make the cards look at the limit
  // again.
  game.raise(ModuleCommand.FAMILY_REDPACK_FETCH_UPDATE);
  expect(cards()[0].btnGet.gray).toBe(true);
});

test('whoever loses his legion sees no more of its packets, and those of the next one come', () => {
  const game = demo.enter();
  arrives(game, { id: 20 });
  game.raise(ModuleCommand.ON_QUIT_FAMILY);
  // The list is emptied and not set to null. That matters for the next packet: updateFetch adds
  // nothing while the list is null, so 21 would be lost. What the player can send, four kinds,
  // stays.
  expect([packets().fetchList!.size, packets().isShowRed, packets().infoList!.size]).toEqual([0, 0, 4]);
  arrives(game, { id: 21 });
  expect(packets().isShowRed).toBe(1);
  game.stage.wait(5000);
});

test('a packet shakes where it stands before it bursts, and is grabbed once', () => {
  const game = demo.enter();
  arrives(game, { id: 2, total_num: 8 });
  const asked = () => game.server.sent(m_family_hongbao_fetch_tos).length;
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_OPEN_DIALOG, 2);
  const [dialog] = game.findAll(FamilyRedPackOpenDialog);
  const { x } = dialog;
  const places = new Set<number>();
  game.stage.tap(dialog.btnOpen);
  // Samples the place every 8 ms for 320 ms and taps again each time; shake ignores these taps, as
  // the step is above 0.
  for (let frame = 0; frame < 40; frame++) {
    game.stage.wait(8);
    places.add(dialog.x - x);
    game.stage.tap(dialog.btnOpen);
  }
  // The first swing is the widest with 30 to both sides, and the last frame returns to the
  // starting place.
  expect([Math.min(...places), Math.max(...places), dialog.x]).toEqual([-30, 30, x]);
  // Leaves time for the 500 ms of the burst, after which the request goes out and the dialog
  // closes.
  game.stage.wait(1000);
  expect([asked(), dialog.destroyed]).toEqual([1, true]);
});

test('whoever is about to open a packet sees how many shares the others have left', () => {
  const game = demo.enter();
  arrives(game, { id: 22, role_list: [share(1)] });
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_OPEN_DIALOG, 22);
  expect(game.texts).toContain('剩余 2/3');
  // The open dialog must follow the change: 3 shares less 1 gave 2, less 2 gives 1.
  arrives(game, { id: 22, role_list: [share(1), share(2)] });
  expect(game.texts).toContain('剩余 1/3');
});

test('a packet floats over the city, but not over the shop for gold', () => {
  const game = demo.enter();
  const tab = vi.spyOn(MainUIManager.instance, 'getCurTabIndex').mockReturnValue(MainIconConst.TAB_CITY);
  onTestFinished(() => tab.mockRestore());
  // The floating packet is recognised by its picture, as it has no class of its own to search for
  // here.
  const floating = () => game.findAll(Image).filter(({ skin }) => skin?.endsWith('mainicon.png')).length;
  game.raise(ModuleCommand.OPEN_CITY_DIALOG);
  arrives(game, { id: 20 });
  expect(floating()).toBe(1);
  // The changed tab is noticed when the event is raised, not by the mock itself.
  tab.mockReturnValue(MainIconConst.TAB_RECHARGE);
  game.raise(ModuleCommand.CLOSE_LAST_OPEN_MAIN);
  expect(floating()).toBe(0);
});

test('a packet that comes while the player looks elsewhere waits for him in the city', () => {
  const game = demo.enter();
  const tab = vi.spyOn(MainUIManager.instance, 'getCurTabIndex').mockReturnValue(MainIconConst.TAB_CITY);
  onTestFinished(() => tab.mockRestore());
  game.raise(ModuleCommand.OPEN_CITY_DIALOG);
  arrives(game, { id: 20 });
  game.raise(ModuleCommand.OPEN_LETTER_DIALOG);
  game.stage.wait(20_000);
  // The picture can still be on the stage when it has faded out, so its alpha is checked as well.
  const isThere = () => game.findAll(Image).some(({ skin, alpha }) => skin?.endsWith('mainicon.png') && alpha > 0);
  expect(isThere()).toBe(true);
  game.findAll(LetterDialog)[0].close();
  // The packet outlasts 20 seconds behind the letters, is still there 4 seconds after they close,
  // and has gone 3 seconds later. Its time thus runs while the city is in view.
  game.stage.wait(4000);
  expect(isThere()).toBe(true);
  game.stage.wait(3000);
  expect(isThere()).toBe(false);
});

test.each([
  ['in its last moment', 5300],
  ['just after it has gone', 8500],
])('a floating packet that is pressed %s is grabbed all the same', (_, time) => {
  const game = demo.enter();
  const tab = vi.spyOn(MainUIManager.instance, 'getCurTabIndex').mockReturnValue(MainIconConst.TAB_CITY);
  onTestFinished(() => tab.mockRestore());
  game.raise(ModuleCommand.OPEN_CITY_DIALOG);
  arrives(game, { id: 20 });
  game.stage.wait(time);
  const packet = game.findAll(Image).find(({ skin }) => skin?.endsWith('mainicon.png'))!;
  // A point inside the picture, turned into stage coordinates before the press, so that the finger
  // stays there even if the packet goes on moving or fading.
  const { x, y } = packet.localToGlobal(new Point(60, 60));
  engine.pointer.down(x, y);
  // The finger rests for 300 ms, in which the packet's time may run out; the release must still
  // send the request.
  game.stage.wait(300);
  engine.pointer.up(x, y);
  expect(game.server.sent(m_family_hongbao_fetch_tos)).not.toEqual([]);
  game.stage.wait(5000);
});

test('who reaches for a packet that others have just emptied hears so, and no poster comes between', () => {
  const game = demo.enter();
  const tab = vi.spyOn(MainUIManager.instance, 'getCurTabIndex').mockReturnValue(MainIconConst.TAB_CITY);
  onTestFinished(() => tab.mockRestore());
  const poster = vi.fn();
  game.raise(ModuleCommand.OPEN_CITY_DIALOG);
  arrives(game, { id: 20 });
  whenAtRest({}, poster);
  game.stage.wait(4900);
  // All three shares go shortly before the tap, while the packet still floats, so the tap must end
  // in a message instead of a share.
  arrives(game, { id: 20, role_list: [share(1), share(2), share(3)] });
  game.stage.wait(100);
  game.tap(game.findAll(Image).find(({ skin }) => skin?.endsWith('mainicon.png')));
  expect(game.texts).toContain('红包已过期');
  // The poster waits for a moment of rest, and the floating packet and the tap on it don't count
  // as one. It comes within the 6 seconds that follow.
  expect(poster).not.toHaveBeenCalled();
  game.stage.wait(6000);
  expect(poster).toHaveBeenCalled();
});

test('who has just joined a legion can send packets', () => {
  const game = demo.enter();
  FamilyDataCenter.instance.m_family_leave_tos();
  // Puts the player in the state of someone whom the server has told nothing, so the kinds on
  // offer must be loaded after he joins.
  packets().infoList = null;
  game.stage.wait(3000);
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  game.tapOn('直接加入');
  game.raise(ModuleCommand.OPEN_FAMILY_REDPACK_DIALOG, { child_id: SEND });
  game.stage.wait(400);
  expect(game.texts).toContain('68元发红包');
});
