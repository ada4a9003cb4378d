/*
 * Plays the hero roll call in a demo game and checks the data center or the screen afterwards.
 * Tests act as a player would, by taps and requests, or push server messages to bring about a
 * state directly. For the later stages, doEverything drives the player's deeds past what is
 * demanded, and finish builds on it to collect the rewards stage by stage. Many steps are followed
 * by a wait on the demo stage, because answers and dialogs don't arrive within the same call.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { send } from '#core/net/send';
import { p_hero, p_payment_shop_item } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { Player } from '#demo/server/World';
import { heroRollCall } from '#demo/world/adventures/heroRollCall';
import { rosterOf } from '#demo/world/heroes/heroes';
import { giveSkin, skinForSale, skinGold } from '#demo/world/heroes/heroSkin';
import { roleOf } from '#demo/world/role';
import { forgedAtOnce, trainedAtOnce } from '#demo/world/tasks';
import { Dialog } from '#engine/ui/Dialog';
import { EquipRideDialog } from '#modules/gear/equip/dialog/EquipRideDialog';
import { HeroInfoDialog } from '#modules/heroes/hero/dialog/HeroInfoDialog';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { m_hero_inherit_tos } from '#modules/heroes/hero/heroMessages';
import { HeroSkinDataCenter } from '#modules/heroes/heroSkin/HeroSkinDataCenter';
import { fetchMission } from '#modules/start/mission/missions';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroRollCallTaskDialog } from './dialog/HeroRollCallTaskDialog.ts';
import { HeroRollCallDataCenter } from './HeroRollCallDataCenter.ts';
import {
  m_hero_rollcall_gift_list_toc,
  m_hero_rollcall_info_toc,
  p_hero_rollcall_gift,
} from './heroRollCallMessages.ts';
import { HeroRollCallTaskItem } from './view/HeroRollCallTaskItem.ts';

const demo = useDemoWorld();
/**
 * A function, so that the instance is fetched when a test asks and not while the module loads.
 */
const rollCall = () => HeroRollCallDataCenter.instance;

test('a reward that waits is taken, and counts towards the stage of the hero', () => {
  const game = demo.enter();
  const plan = rollCall().getShowPlanId();
  // The demo player starts with one reward ready but not taken: progress 0, one red point. Taking
  // it turns the pair into 1 and 0, so progress counts rewards taken, not missions done.
  expect([rollCall().getStageProgress(plan, 1), rollCall().getRedPointNum(plan)]).toEqual([0, 1]);
  game.raise(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
  game.tapOn('领 取');
  expect([rollCall().getStageProgress(plan, 1), rollCall().getRedPointNum(plan)]).toEqual([1, 0]);
});

test('news of a single plan shows at once', () => {
  const game = demo.enter();
  const plan_id = rollCall().getShowPlanId();
  game.raise(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
  // The message changes the stage alone; 二阶 is the text that showMissions makes of stage 2.
  game.server.push(new m_hero_rollcall_info_toc({ plan_id, stage: 2 }));
  game.stage.wait(100);
  expect(game.texts).toContain('二阶');
});

test('a hero to come tells his day, and the former one stays', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
  const toast = vi.spyOn(TipsUtil, 'showTips');
  const shown = game.texts.includes('典韦');
  game.tapOn('孙尚香');
  game.stage.wait(500);
  // Exactly one tip: putting the former tab back must not set off a second.
  expect(toast).toHaveBeenCalledTimes(1);
  // The day in the tip is days left plus server day, so it equals the plan's open_days on whatever
  // day the demo server stands.
  expect(toast.mock.calls[0][0]).toMatch('开服第60天解锁');
  expect(shown).toBe(true);
});

test('whoever comes back from a mission finds the hero whom he has left', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
  // Gives undefined while the dialog is closed, which the test uses to see that it has really
  // gone.
  const shown = () => game.findAll(HeroRollCallTaskDialog)[0]?.txtName.text;
  const first = shown();
  // The second plan is taken because a dialog that forgot its plan might well come back on the
  // first and pass unnoticed.
  game.tapOn(ConfigManager.cfg_hero_baseCache.get(rollCall().plans[1].hero_id)!.name);
  const left = shown();
  expect(left).not.toBe(first);
  // The last argument closes the task dialog on the way to the other panel, as a mission's link
  // does when skip_close is set.
  SystemAccess.gotoSystemPanelById(PanelEventConstants.FRIEND, 0, ModuleCommand.CLOSE_HERO_ROLLCALL_TASK_DIALOG);
  game.stage.wait(800);
  expect(shown()).toBeUndefined();
  // Closing the dialog on top has to bring the task dialog back, with the plan that pageParam
  // gave.
  openDialogs().at(-1)!.close(Dialog.CLOSE);
  game.stage.wait(800);
  expect(shown()).toBe(left);
});

test('the pack to offer is the cheapest alone, or the one with stars', () => {
  const game = demo.enter();
  // Replaces the packs of plan 1 by the given ones and returns the id of the pack on offer, or
  // undefined if there is none.
  const offer = (...prices: [item_id: number, price: number][]) => {
    const list = prices.map(([item_id, price]) => new p_payment_shop_item({ item_id, price }));
    game.server.push(new m_hero_rollcall_gift_list_toc({ list: [new p_hero_rollcall_gift({ plan_id: 1, list })] }));
    return rollCall().fastBuyOf(1)?.item_id;
  };
  const cheap = 122_011;
  const other = 122_012;
  const stars = 122_013;
  // At 6 against 68 one pack is the single cheapest and wins. At 68 each there is no such pack, so
  // the one with stars is offered, though it stands second in the list.
  expect(offer([cheap, 6], [stars, 68])).toBe(cheap);
  expect(offer([cheap, 68], [stars, 68])).toBe(stars);
  expect(offer([other, 30])).toBe(other);
  expect(offer()).toBeUndefined();
});

/** Lets the player do more than any stage demands. */
function doEverything({ player }: DemoGame): void {
  // Both counters are set outright, as no request below has to raise them.
  forgedAtOnce(player).pieces = trainedAtOnce(player).levels = 99;
  for (const [request, count] of heroRollCall.consequences) {
    // All requests get the same three fields whatever their type, so that one loop serves every
    // handler.
    const deed = Object.assign(new (request as new () => Message)(), { level: 99, times_type: 2, up_type: 1 });
    // The handlers are called directly with an empty third argument; no request passes through the
    // server, and the client isn't told here.
    for (let times = 0; times < 9; times++) count(deed as never, player, {} as never);
  }
}

test('with a reward come all others of its stage that wait', () => {
  const game = demo.enter();
  const plan = rollCall().getShowPlanId();
  doEverything(game);
  // Only the first mission's reward is asked for, yet the progress becomes 4 and the stage moves
  // on to 2: the server hands out the others that wait along with it.
  fetchMission(MissionConst.MISSION_TYPE_HERO_ROLLCALL, ConfigManager.getHeroRollcallTaskArray(plan, 1)[0].id);
  game.stage.wait(50);
  expect([rollCall().getStageProgress(plan, 1), rollCall().getCurStage(plan)]).toEqual([4, 2]);
});

/** Takes the rewards of a plan's first stages, and returns how much gold they have brought. */
function finish(game: DemoGame, plan: number, stages = 3): number {
  // The result is a difference, so the gold that the player owns beforehand doesn't matter.
  const { gold } = roleOf(game.player).attr;
  for (let stage = 1; stage <= stages; stage++) {
    doEverything(game);
    for (const { id } of ConfigManager.getHeroRollcallTaskArray(plan, stage)) {
      // As one fetch can bring a whole stage, later ids may ask for rewards already taken; the
      // gold counted at the end shows that they bring nothing twice.
      fetchMission(MissionConst.MISSION_TYPE_HERO_ROLLCALL, id);
      game.stage.wait(50);
      // Dialogs that a reward has raised are closed before the next is fetched.
      game.closeDialogs();
    }
  }
  return roleOf(game.player).attr.gold - gold;
}

test('the levels that a hero has inherited count for his missions as well', () => {
  // The getter is replaced on the prototype before the demo is entered, so it holds for the player
  // from the start. It is put back afterwards, since other tests share the prototype.
  const newcomer = vi.spyOn(Player.prototype, 'isNewcomer', 'get').mockReturnValue(true);
  onTestFinished(() => newcomer.mockRestore());
  const game = demo.enter();
  const { plan_id, hero_id: type_id } = rollCall().plans.at(-1)!;
  const heir = new p_hero({ hero_id: 998, type_id, level: 1 });
  const giver = new p_hero({ hero_id: 999, type_id, level: 40 });
  rosterOf(game.player).push(heir);
  // Only the first stage is finished, because the mission about this hero's level belongs to the
  // second.
  finish(game, plan_id, 1);
  const row = ConfigManager.getHeroRollcallTaskArray(plan_id, 2).find(({ ext_type }) => ext_type === type_id)!;
  const progress = () => rollCall().getTaskInfoById(row.id).cur_progress;
  // Read before the giver joins the roster, so it shows the heir's level 1; after the inheritance
  // the mission must stand at 40.
  const before = progress();
  rosterOf(game.player).push(giver);
  send(new m_hero_inherit_tos({ dest_hero_id: heir.hero_id, src_hero_id: giver.hero_id }));
  game.stage.wait(400);
  expect([before, progress()]).toEqual([1, 40]);
});

test('whoever has done all stages of a hero wins his skin', () => {
  const game = demo.enter();
  const plan = rollCall().getShowPlanId();
  expect(rollCall().getCurSkinStage(plan)).toBe(1);
  // A skin that the player didn't have brings no gold; the next test has the opposite case.
  // Afterwards the skin stage is 0, as no skin is left to win.
  expect(finish(game, plan)).toBe(0);
  expect(rollCall().getCurSkinStage(plan)).toBe(0);
  const { hero_id } = ConfigManager.cfg_hero_rollcall_planCache.get(plan)!;
  expect(HeroSkinDataCenter.instance.skin_activite_heroId).toBe(hero_id);
});

test('whoever has bought the skin before gets gold for it', () => {
  const game = demo.enter();
  const plan = rollCall().getShowPlanId();
  const { hero_id } = ConfigManager.cfg_hero_rollcall_planCache.get(plan)!;
  // The skin is given before any stage is finished, and the resulting messages are pushed so that
  // the client learns of it too.
  game.server.push(...giveSkin(game.player, skinForSale(hero_id)));
  expect(finish(game, plan)).toBe(skinGold);
});

test('the hero of a plan is known by his type, and his skin can be taken once it is earned', () => {
  demo.enter();
  const plan_id = rollCall().getShowPlanId();
  const { hero_id } = ConfigManager.cfg_hero_rollcall_planCache.get(plan_id)!;
  expect([rollCall().getPlanIdByHeroId(hero_id), rollCall().isRollCallHero(hero_id)]).toEqual([plan_id, true]);
  // Type 1 belongs to no plan, which is told by plan id 0 and not by undefined.
  expect([rollCall().getPlanIdByHeroId(1), rollCall().isRollCallHero(1)]).toEqual([0, false]);

  const [skin] = ConfigManager.getHeroRollcallSkinTask(plan_id);
  expect([skin.skin_id, 1].map((type) => rollCall().isRollCallHeroSkin(type))).toEqual([true, false]);
  const canTake = (stage: number, skin_gift: number[] = []) => {
    // Sets the state in the data center itself, so the server's progress plays no part.
    rollCall().setStageInfo([{ plan_id, stage, skin_gift }]);
    return rollCall().isRollCallCanFetchSkin(plan_id, skin.stage);
  };
  const { limit } = skin;
  // Reaching the limit isn't enough, the stage must be past it. With a limit of 3, stage 3 gives
  // false and stage 4 true, but stage 4 gives false again once skin_gift names the skin's stage as
  // taken.
  expect([canTake(limit), canTake(limit + 1), canTake(limit + 1, [skin.stage])]).toEqual([false, true, false]);
});

/**
 * Takes a table row as well as a text from the screen wrapped in an object, since both begin
 * alike.
 */
const isAboutTraining = ({ desc }: { readonly desc: string }) => desc.startsWith('升级武将');

test('a mission for any hero leads to one who can be trained, and counts each of his levels', () => {
  const game = demo.enter();
  const { instance: heroes } = HeroDataCenter;
  const [first, second] = heroes.hero_list;
  // Only the first hero is refused, so the link has to pass over him and pick the second.
  const canTrain = vi.spyOn(heroes, 'IsCanLevelUpdate').mockImplementation((hero) => hero !== first);
  onTestFinished(() => canTrain.mockRestore());
  game.raise(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
  const training = game.findAll(HeroRollCallTaskItem).find(({ txtDesc }) => isAboutTraining({ desc: txtDesc.text }))!;
  game.tap(training.btnGet);
  game.stage.wait(500);
  expect(game.findAll(HeroInfoDialog)).toHaveLength(1);
  expect(heroes.select_hero_id).toBe(second.hero_id);

  const { id } = ConfigManager.getHeroRollcallTaskArray(rollCall().getShowPlanId(), 1).find(isAboutTraining)!;
  const progress = () => rollCall().getTaskInfoById(id).cur_progress;
  const before = progress();
  // The last hero is trained, not the one the link chose, to show that the mission counts levels
  // of any hero: 5 levels give 5 steps.
  const { level, hero_id } = heroes.hero_list.at(-1)!;
  heroes.m_hero_upgrade_tos(hero_id, HeroDataCenter.LEVEL_UPDATE, 5);
  game.stage.wait(100);
  expect([heroes.getHero(hero_id)!.level - level, progress() - before]).toEqual([5, 5]);
});

test('a mission for a mount that the player lacks leads to the list of mounts', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG);
  const item = game.findAll(HeroRollCallTaskItem)[0];
  const task = ConfigManager.cfg_hero_rollcall_taskCache.values().next().value!;
  const skip_link = `${PanelEventConstants.RIDE_FORGE}|1`;
  // A real row is changed into a mission for a mount of type 1, which the player lacks. Its link
  // names the forge, so ending up in EquipRideDialog proves the detour; skip_close 0 leaves the
  // task dialog open.
  item.UpdateItem(new UIListItemData(0, { ...task, id: 0, skip_link, ext_type: 1, skip_close: 0 }));
  game.tap(item.btnGet);
  expect(game.findAll(EquipRideDialog)).toHaveLength(1);
});
