/*
 * Plays the preparation from end to end in a demo world: tests enter a game, raise the commands
 * that open its dialogs, tap on texts and then read the data center or the screen. Waiting moves
 * the stage's time on, which the running light and delayed answers depend on. The expected numbers
 * rest on the demo world's starting state, so a change there can break tests here although the
 * views are unchanged.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ActSubType } from '#core/constants/ActSubType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import { p_goods } from '#core/net/sharedRecords';
import { duelRecordOf } from '#demo/world/contests/duelSeason';
import { bagOf } from '#demo/world/items/items';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { m_fight_start_pass_tos } from '#modules/campaign/fight/fightMessages';
import { RandomPvPDataCenter } from '#modules/contests/randomPvP/RandomPvPDataCenter';
import { m_random_pvp_op_tos } from '#modules/contests/randomPvP/randomPvPMessages';
import { m_goods_update_toc } from '#modules/items/bag/bagMessages';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { m_family_ranking_list_tos } from '#modules/legion/family/familyMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { leaveHub } from '../timeActivity/leaveHub.ts';
import { PrepareSignView } from './activityPage/PrepareSignView.ts';
import { MissionPage, PrepareDataCenter } from './PrepareDataCenter.ts';
import { PrepareSelfRewardItem } from './view/PrepareSelfRewardItem.ts';

const demo = useDemoWorld();
const prepare = () => PrepareDataCenter.instance;

test('the light stops at the drawn virtue, whose gift comes once a day', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  game.tapOn('抽取签到');
  // The second tap falls while the light runs, and spin ignores it.
  game.tapOn('抽取签到');
  // The fast light takes 1500 ms. The slow one then needs five to eight steps of 200 ms to reach
  // the drawn card twice, so it stops after about 3100 ms at the latest.
  game.stage.wait(3500);
  expect(prepare().is_sign).toBe(true);
  const { txt } = PrepareDataCenter.virtues[prepare().random_id - 1];
  // The first five characters of each verse stand before its line break, so no tag gets into the
  // comparison.
  expect(game.texts.join('')).toContain(txt.slice(0, 5));
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  expect(game.texts).toContain('已签到');
});

test('whoever turns the page while the light runs has signed in, and reads on', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  game.tapOn('抽取签到');
  // Hiding the view stands for turning the page: the light runs on, but the sign-in counts as not
  // watched.
  game.findAll(PrepareSignView)[0].visible = false;
  game.stage.wait(4000);
  // The one open dialog is the hub itself, so no card has popped up over what the player reads.
  expect([prepare().is_sign, openDialogs().length]).toEqual([true, 1]);
});

test('whoever leaves while the light runs has signed in, too', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  game.tapOn('抽取签到');
  // Closing runs the view's onClose, which signs in at once instead of waiting for the light.
  game.closeDialogs();
  game.stage.wait(4000);
  expect([prepare().is_sign, openDialogs().length]).toEqual([true, 0]);
});

test('whoever draws again before the answer keeps the card at which the light has stopped', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG);
  // A random value of 0 draws card 1, as 1 + floor(0 * 4) is 1. The later 0.9 would draw card 4,
  // as floor(3.6) is 3.
  const random = vi.spyOn(Math, 'random').mockReturnValue(0);
  onTestFinished(() => random.mockRestore());
  game.tapOn('抽取签到');
  // The slow answer keeps is_sign false for a while after the light has stopped, which is what
  // lets a player spin again.
  game.server.delayMs = 800;
  game.stage.wait(2650);
  random.mockReturnValue(0.9);
  game.tapOn('抽取签到');
  game.stage.wait(900);
  // The first virtue belongs to card 1. The second spin may change drawn, but random_id changes
  // only when a light stops.
  expect(game.texts).toContain(PrepareDataCenter.virtues[0].txt.replace('<br/>', ''));
});

test('free sacrifices come first, then all the wine; what the scores have earned is taken', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  expect(game.texts).toEqual(expect.arrayContaining(['免费祭祀：2次', '我的贡献 8', '祭祀排行']));
  game.tapOn('普通祭祀');
  const ranksAsked = () => game.server.sent(m_family_ranking_list_tos).length;
  // Counted after the page has opened, since opening asks for the ranks by itself.
  const before = ranksAsked();
  game.tapOn('祭 祀');
  // The two free cups bring the score from 8 to 10, and the changed score causes exactly one more
  // request.
  expect([prepare().altar!.self_score, ranksAsked()]).toEqual([10, before + 1]);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  game.tapOn('高级祭祀');
  expect(game.texts.join()).toContain('每杯青梅酒可获得5点祭祀贡献');
  // The dialog was opened for its text alone; cancelling closes it without an offering.
  game.tapOn('取 消');
  game.tapOn('个人奖励');
  game.tap(game.findAll(PrepareSelfRewardItem)[0].btn);
  expect(prepare().altar!.self_status[0].val).toBe(MissionStatus.Taken);
  game.closeDialogs();
  game.raise(ModuleCommand.OPEN_PREPARE_FETE_GLOBAL_DIALOG);
  game.tapOn('领 取');
  expect(prepare().altar!.global_status.map(({ val }) => val)).toContain(MissionStatus.Taken);
});

test('whoever has no wine left is led to where it comes from', () => {
  const game = demo.enter();
  const wines = bagOf(game.player).goods.filter(({ type_id }) => type_id === ItemConst.PREPARE_SENIOR_SACRIFICE);
  // The same goods are pushed with a number of 0, so the bag holds no such wine while the rest of
  // it is untouched.
  game.server.push(new m_goods_update_toc({ goods: wines.map((wine) => new p_goods({ ...wine, num: 0 })) }));
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  game.tapOn('高级祭祀');
  // The button is grey now, so the tap lists the sources of the wine instead of opening the
  // offering.
  expect(game.texts).toEqual(expect.arrayContaining(['群雄逐鹿', '军备任务', '军备礼包']));
  game.tapOn('前 往');
  expect(game.texts).toContain('粮草礼包');
});

test('the altar works for the first stage that is not reached, and stays at the last', () => {
  demo.enter().raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  const stageAt = (global_score: number) => {
    // The score is written straight into the altar; the getter works the stage out anew at each
    // call, so no refresh is needed.
    prepare().altar!.global_score = global_score;
    return prepare().current_global_status?.id;
  };
  // A stage counts as reached once the score equals its need: 1000 already leads to stage 2, and
  // 4999 is still short of the next. A score beyond all needs stays at stage 6.
  expect([0, 1000, 4999, 1e9].map(stageAt)).toEqual([1, 2, 2, 6]);
});

test('missions stand on two pages, each with its red point', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_TASK });
  const waiting = (page: number) => RedPointMgr.ins.getRedNum(PanelEventConstants.PREPARE, page);
  // Pages 1 and 2 are those of MissionPage, and the numbers count their rewards that wait.
  expect([1, 2].map(waiting)).toEqual([2, 1]);
  game.tapOn('群雄逐鹿');
  expect(game.texts).toContain('群雄逐鹿获胜5次');
  game.tapOn('领 奖');
  // Taking the one reward of the second page puts out its point and leaves the first page's 2
  // alone.
  expect([1, 2].map(waiting)).toEqual([2, 0]);
});

test('what players do in the wars and duels brings the missions further', () => {
  const game = demo.enter();
  const { OP_TYPE_MATCH, instance: duels } = RandomPvPDataCenter;
  const progress = () => prepare().mission_list.map(({ cur_progress }) => cur_progress);
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_TASK });
  expect(progress()).toEqual([3, 4, 1, 3, 3, 1]);
  send(new m_random_pvp_op_tos({ op_type: OP_TYPE_MATCH }));
  game.stage.wait(100);
  // The opponent comes from the answer to the match request, so the wait before this is needed.
  const { role_id: target_id } = duels.pk_role_toc!.pk_role;
  send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_CS_RANDOM_PVP, target_id }));
  game.stage.wait(100);
  // Of the first five missions just the fifth moves, from 3 to 4. The sixth is left out of the
  // comparison.
  expect(progress().slice(0, 5)).toEqual([3, 4, 1, 3, 4]);
});

test('duels bring wine to the altar when they are won, and a new season takes back nothing that was done', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  const wine = () => GoodsManager.instance.GetGoodsNumByTypeId(ItemConst.PREPARE_LOW_SACRIFICE);
  const told = () => prepare().altar!.drop_list[0].val;
  const done = () => prepare().mission_list.map(({ cur_progress }) => cur_progress);
  // Cups, the day's sum and the wins are noted before any duel, so that the checks can look at
  // differences.
  const cups = wine();
  const sum = told();
  const duels = duelRecordOf(game.player).wins;
  const fight = () => {
    send(new m_random_pvp_op_tos({ op_type: RandomPvPDataCenter.OP_TYPE_MATCH }));
    game.stage.wait(500);
    const target_id = RandomPvPDataCenter.instance.pk_role_toc?.pk_role.role_id ?? 0;
    send(new m_fight_start_pass_tos({ match_type: GameConst.MATCH_TYPE_CS_RANDOM_PVP, target_id }));
    game.stage.wait(500);
    game.closeDialogs();
  };
  // A duel can be lost, so fights go on until one more win is recorded, eight at the most.
  for (let duel = 0; duel < 8 && duelRecordOf(game.player).wins === duels; duel++) fight();
  // The win shows in both places by the same 5: in the bag and in the altar's count of wine found.
  expect([wine() - cups, told() - sum]).toEqual([5, 5]);
  const before = done();
  // From Wednesday to Monday.
  for (let day = 0; day < 5; day++) game.nextDay();
  fight();
  // Missions are compared by their place in the list, and none may have fallen behind what it had
  // reached before the days passed.
  expect(done().every((progress, index) => progress >= before[index])).toBe(true);
});

test('players choose the rare reward that their draws lead to', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_LOTTERY });
  game.tapOn('更 换');
  game.tapOn('陈年杜康');
  game.tapOn('确 认');
  // The choice is read back from the data center, which shows that the server has answered with
  // it.
  expect(prepare().lottery!.chose_id).toBe(3);
  game.tapOn('抽 5 次');
  expect(prepare().lottery!.remind_times).toBe(15);
});

test('missions open at the page that calls; whoever comes back from one is at its page again', () => {
  const game = demo.enter();
  for (const { id } of prepare().getTaskList(MissionPage.NationalWar)) {
    // Takes what waits on the first page, so that the second is the one that calls when the dialog
    // opens.
    prepare().m_armament_activity_fetch_tos(ActSubType.PREPARE_TASK, id);
    game.stage.wait(100);
    game.closeDialogs();
  }
  // This mission stands on the second page, so its text tells which page is shown.
  const isAtDuels = () => game.texts.includes('群雄逐鹿获胜5次');
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_TASK });
  const seen = [isAtDuels()];
  // Turning back by hand stores the first page, although the second still has a reward waiting.
  game.tapOn('国战争霸');
  seen.push(isAtDuels());
  leaveHub(`${PanelEventConstants.LOTTERY_NORMAL}|0`);
  game.stage.wait(500);
  dialogs.topDialog()!.close(Dialog.CLOSE);
  game.stage.wait(500);
  // Opened anew, the dialog shows the duels; after the tap and again after the return it shows the
  // wars. Without the check of isReturn the second page would have been picked again.
  expect([...seen, isAtDuels(), game.texts.includes('国战行军10次')]).toEqual([true, false, false, true]);
});

test('whoever follows the red point of the altar finds the stage whose reward waits', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_PREPARE_DIALOG, { child_id: ActSubType.PREPARE_SACRIFICE });
  const { Running, Ready, Taken } = MissionStatus;
  for (const [index, stage] of prepare().altar!.global_status.entries()) {
    // The first four stages are taken, the fifth waits, and later ones fall back to Running.
    stage.val = [Taken, Taken, Taken, Taken, Ready][index] ?? Running;
  }
  game.tapOn('点击查看奖励');
  // The dialog scrolls to the first stage that isn't taken, here index 4, which is the fifth.
  expect(game.texts).toContain('第5阶段');
});
