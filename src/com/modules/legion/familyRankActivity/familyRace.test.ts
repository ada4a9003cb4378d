/*
 * Plays the race of the legions in a demo world, from the first reward to the loss of the legion.
 * The tests act as a player through events and taps, or as the server by pushing messages, and
 * then compare the shown texts, the red points and the data center. Waiting lets answers, delayed
 * work and dialogs come through before the next check. Some tests change shared things such as
 * table rows or the server's delay, and put them back before they end.
 */
import { expect, test } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { send } from '#core/net/send';
import { p_simp_mission } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { bagOf } from '#demo/world/items/items';
import { raceOf } from '#demo/world/legion/familyRankActivity';
import { legionFor } from '#demo/world/legion/legions';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { m_item_use_tos } from '#modules/items/goods/goodsMessages';
import { RaceRow } from '#modules/people/rank/RaceRow';
import { rewardsOfPlace } from '#modules/people/rank/raceRewards';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { DataCenter } from '#modules/start/login/DataCenter';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { FamilyDialog } from '../family/dialog/FamilyDialog.ts';
import { FamilyDataCenter } from '../family/FamilyDataCenter.ts';
import { FamilyActivityDialog } from '../familyActivity/dialog/FamilyActivityDialog.ts';
import { FamilyActivityDataCenter } from '../familyActivity/FamilyActivityDataCenter.ts';
import { FamilyRedPackDataCenter } from '../familyRedPack/FamilyRedPackDataCenter.ts';
import { FamilyRankActivityDialog } from './dialog/FamilyRankActivityDialog.ts';
import { FamilyRankActivityDataCenter } from './FamilyRankActivityDataCenter.ts';
import { m_family_buildup_info_toc, m_family_buildup_update_toc } from './familyRankActivityMessages.ts';
import { FamilyRankActivityMissionItem } from './view/FamilyRankActivityMissionItem.ts';

const demo = useDemoWorld();
/**
 * Looked up at each call, since quitting a legion forgets the instance and a stored one would show
 * the former race.
 */
const race = () => FamilyRankActivityDataCenter.instance;
/**
 * A panel that has no red point entry yet counts as not red.
 */
const isRed = () => RedPointMgr.ins.getRedVo(PanelEventConstants.FAMILY_RANK_ACTIVITY)?.isRedState ?? false;
const mission = (id: number, status: number) => new p_simp_mission({ id, status });
/**
 * The names come in the order in which the rows are found, which lets the tests check the sorting
 * too.
 */
const names = (game: DemoGame) => game.findAll(FamilyRankActivityMissionItem).map(({ nameTxt }) => nameTxt.text);

test('a mission that is done brings its reward once, and donations bring another one further', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG);
  game.stage.wait(400);
  expect(names(game)).toEqual(['登录游戏', '军团捐献3次', '军团捐献5次']);
  const { myGold } = DataCenter;
  game.tapOn('领取');
  game.stage.wait(2000);
  game.stage.tapAt(360, 1250);
  game.stage.wait(400);
  // Only the difference counts, so the test doesn't depend on how much gold the demo player starts
  // with.
  expect(DataCenter.myGold - myGold).toBe(10);
  expect(game.texts).toContain('已领取');
  // It stays where it is until the player comes back.
  expect(names(game)[0]).toBe('登录游戏');
  game.raise(ModuleCommand.CLOSE_FAMILY_RANK_ACTIVITY_DIALOG);
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG);
  game.stage.wait(400);
  // With the login reward taken, the dialog may open at another kind whose reward waits, so the
  // test chooses this one itself.
  game.tapOn('军团建设');
  // Reopening sorts afresh, and the mission whose reward was taken moves from the first place to
  // the last.
  expect(names(game)).toEqual(['军团捐献3次', '军团捐献5次', '登录游戏']);
  game.raise(ModuleCommand.CLOSE_FAMILY_RANK_ACTIVITY_DIALOG);

  game.raise(ModuleCommand.OPEN_FAMILY_TASK_DIALOG);
  game.tapOn('免费');
  // missionList keeps the order of the server's records, unlike the sorted lists of the tabs, so
  // this index doesn't depend on which rewards were taken.
  expect(race().missionList[0].cur_progress).toBe(2);
});

test('missions open at the kind that calls; whoever comes back from one is at its kind again', () => {
  const game = demo.enter();
  const login = 2;
  // Taking the login reward beforehand leaves its kind without a call, so the dialog has to go on
  // to the next kind where a reward waits.
  race().m_family_buildup_fetch_tos(login);
  game.stage.wait(100);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG);
  game.stage.wait(400);
  expect(names(game)).toContain('招募武将5次');
  game.tapOn('军团建设');
  game.tapOn('前 往');
  game.stage.wait(500);
  // The way to the other system has closed the race dialog, so none of its rows are found.
  expect(names(game)).toEqual([]);
  dialogs.topDialog()!.close(Dialog.CLOSE);
  game.stage.wait(500);
  // Without the remembered kind, the dialog would be at the recruiting missions again, as their
  // reward still waits.
  expect(names(game)).toContain('军团捐献3次');
});

test('a reward of the race alone calls from the main tab that leads there', () => {
  const game = demo.enter();
  const { FAMILY, MENU_TAB_6 } = PanelEventConstants;
  // Clears the legion's own marks place by place, so that only the mark of the race can turn the
  // main tab red.
  for (const place of RedPointMgr.ins.redPoingDic.get(FAMILY)!.keys()) RedPointMgr.ins.SetRedData(FAMILY, place, 0);
  game.stage.wait(1500);
  expect([isRed(), RedPointMgr.ins.IsCheckRedPoint(MENU_TAB_6)]).toEqual([true, true]);
});

test('what the race counts brings the legion points when it is used', () => {
  const game = demo.enter();
  const points = () => raceOf(game.player, legionFor(game.player)!).points;
  const before = points();
  const books = bagOf(game.player).add(ItemConst.ITEM_HERO_EXP_CARD, 5);
  send(new m_item_use_tos({ goods_id: books.id, usenum: 5 }));
  game.stage.wait(100);
  // Each of the five items used brings one point.
  expect(points()).toBe(before + 5);
});

test('after the end the legion leads there as long as a reward waits', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_DIALOG);
  const isShown = () => game.findAll(FamilyDialog)[0].familyActivity.visible;
  const tell = (status: number) => {
    // Closed and a second past its end, the race isn't running by either condition; only the state
    // of the mission can keep the entry visible.
    const over = { is_open: 0, end_time: roleState.serverTimeSeconds - 1 };
    game.server.push(new m_family_buildup_info_toc({ ...over, mission_list: [mission(1, status)] }));
    game.stage.wait(1500);
    return isShown();
  };
  const { STATE_REWARD, STATE_COMPLETE } = FamilyRankActivityDataCenter;
  // The elements are evaluated from left to right, so the entry is seen during the race, then with
  // a reward waiting, then with it taken.
  expect([isShown(), tell(STATE_REWARD), tell(STATE_COMPLETE)]).toEqual([true, true, false]);
});

test('the icons hear when a race begins and when it is over, and of nothing else in between', () => {
  const game = demo.enter();
  let times = 0;
  // The demo object serves as the caller, by which the listener is removed again at the end of the
  // test.
  DispatchManager.addEventListener(ModuleCommand.SET_ICON_LIST, demo, () => times++);
  // The end lies far enough ahead not to come during the test, so is_open alone decides whether
  // the race runs.
  const end_time = roleState.serverTimeSeconds + 9000;
  const tell = (is_open: number) => {
    game.server.push(new m_family_buildup_info_toc({ is_open, end_time }));
    game.stage.wait(100);
    return times;
  };
  // The first 0 ends the running race and counts 1, the second changes nothing; the first 1 begins
  // a race and counts 2, and the last again changes nothing.
  expect([0, 0, 1, 1].map(tell)).toEqual([1, 1, 2, 2]);
  DispatchManager.removeEventListenerAllCaller(demo);
});

test('tabs follow the texts of their ids, and missions their state', () => {
  demo.enter();
  const { cfg_family_buildup_act_missionsCache: rows } = ConfigManager;
  // Keeps the kinds as they were, since the rows belong to the shared tables and have to be
  // restored for other tests.
  const types = new Map([...rows].map(([id, { type }]) => [id, type]));
  for (const [id, type] of [
    [1, 10],
    [2, 2],
  ] as const) {
    // Mission 1 goes to kind 10 and mission 2 to kind 2, while mission 3 stays in kind 1.
    rows.get(id)!.type = type;
  }
  race().setTrialInfo(
    new m_family_buildup_info_toc({ mission_list: [2, 1, 3].map((id) => mission(id, 0)).concat(mission(99, 1)) }),
  );
  // As texts, "1" comes before "10" and "10" before "2"; as numbers the order would be 1, 2, 10.
  expect(race().GetMissionTab()).toEqual([1, 10, 2]);
  // A mission that no table knows has no tab, but its reward waits.
  expect(isRed()).toBe(true);
  // With a single kind for all rows, one list shows the whole order by state.
  for (const [id] of types) rows.get(id)!.type = 1;
  // Records replace those of the same id, and the new mission 5 joins. Its reward waits, so it
  // leads; 2 and 3 are still to do and go by id; 1 is taken and comes last. Mission 99 has no
  // table row and drops out of the list.
  race().UpdateMissionList([mission(1, 2), mission(3, 0), mission(5, 1), mission(2, 0), mission(99, 2)]);
  expect(
    race()
      .GetMissionListByType(1)
      .map(({ cfg }) => cfg!.id),
  ).toEqual([5, 2, 3, 1]);
  for (const [id, type] of types) rows.get(id)!.type = type;
});

test('the race is over for whoever loses his legion, and news of it wait for the next one', () => {
  const game = demo.enter();
  expect([race().info !== null, isRed()]).toEqual([true, true]);
  game.raise(ModuleCommand.ON_QUIT_FAMILY);
  expect([race().info, isRed()]).toEqual([null, false]);
  // The update tells of a waiting reward, but without the full state of a race there is nothing to
  // merge it into, so neither list nor red point changes.
  game.server.push(new m_family_buildup_update_toc({ mission_list: [mission(1, 1)] }));
  game.stage.wait(100);
  expect([race().missionList, isRed()]).toEqual([[], false]);
});

test('who goes straight to another legion finds what it does together, and nothing of the former one', () => {
  const game = demo.enter();
  const known = () => [
    FamilyActivityDataCenter.instance.activity_info !== null,
    race().info !== null,
    FamilyRedPackDataCenter.instance.fetchList!.size > 0,
  ];
  expect(known()).toEqual([true, true, true]);
  // Holds back the answers for the new legion, so that the check after 100 ms sees only what was
  // forgotten.
  game.server.delayMs = 200;
  game.server.push(new m_role_family_change_toc({ family_id: 303, family_name: '青梅煮酒' }));
  game.stage.wait(100);
  expect(known()).toEqual([false, false, false]);
  game.server.delayMs = 0;
  game.stage.wait(1000);
  // The activity and the race are known again, while no red packet of the former legion has come
  // along.
  expect(known()).toEqual([true, true, false]);
});

test.each([
  ['race', ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG, FamilyRankActivityDialog, ['招贤纳士', '前 往']],
  ['activity', ModuleCommand.OPEN_FAMILY_ACTIVITY_DIALOG, FamilyActivityDialog, ['前往获取积分']],
] as const)('who loses his legion on a way from its %s isn’t led back to an empty page', (_, event, page, way) => {
  const game = demo.enter();
  game.raise(event);
  game.stage.wait(400);
  for (const name of way) game.tapOn(name);
  game.stage.wait(500);
  FamilyDataCenter.instance.m_family_leave_tos();
  // Gives the server time to confirm the departure while the dialog that the player was led to is
  // still open.
  game.stage.wait(1000);
  dialogs.topDialog()!.close(Dialog.CLOSE);
  game.stage.wait(100);
  // Closing that dialog would normally lead back to the page; instead the page stays away and a
  // text says that the activity is over.
  expect([game.findAll<BaseDialog>(page), game.texts]).toEqual([[], expect.arrayContaining(['活动已结束'])]);
});

test('ten places are shown, also those that no legion holds', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FAMILY_RANK_ACTIVITY_DIALOG);
  game.tapOn('排行奖励');
  game.stage.wait(400);
  const [first] = game.findAll(RaceRow);
  expect(first.emptyTxt.visible).toBe(false);
  expect(game.texts.join()).toMatch(/我的排名：\d/);
  const bands = ConfigManager.cfg_family_buildup_act_rewardsCache.get(10601)!;
  // Place 5 lies in a band with five rewards, while place 11 lies outside the bands and brings
  // none.
  expect([5, 11].map((rank) => rewardsOfPlace(bands, rank).length)).toEqual([5, 0]);
});
