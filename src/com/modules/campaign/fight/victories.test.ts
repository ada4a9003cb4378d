/*
 * Checks what surrounds the result of a won fight: what is loaded for it, what it shows, how the
 * fight can be watched again from it, and what has to wait until it is closed. Most tests start a
 * fight through `startFight`, let it run or skip it, and then read the texts and dialogs on the
 * stage. Stories, pop-ups, new heroes and the guide compete with the result for the player's
 * attention, so several tests spy on `dispatchEvent` or listen for an event to see when each gets
 * its turn.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { fightOf, round } from '#battle/playback/fight.fixture';
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_chapter_dialog } from '#core/config/tables/guides';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { p_item } from '#core/net/sharedRecords';
import { UrlConfig } from '#core/UrlConfig';
import { campaignOf } from '#demo/world/campaign/progress';
import { rosterOf } from '#demo/world/heroes/heroes';
import type { Handler } from '#engine/core/Handler';
import { loader } from '#engine/io/Loader';
import { CommonRewardItem } from '#modules/items/common/CommonRewardItem';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { GuideConst } from '#modules/start/guide/GuideConst';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DataCenter } from '#modules/start/login/DataCenter';
import { arrive } from '#test/fakes/fakeContent';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { tipsHooks } from '#ui/tips/tipsHooks';
import { GuaJiDataCenter } from '../guaJi/GuaJiDataCenter.ts';
import { FightDialog } from './dialog/FightDialog.ts';
import { FightStatisticsDialog } from './dialog/FightStatisticsDialog.ts';
import { FightSuccCommon } from './dialog/FightSuccCommon.ts';
import { m_vip_boss_fight_result_toc } from './fightMessages.ts';
import { guideTellsOf, letFightsEnd, minute, result, second, useFights } from './fights.fixture.ts';
import { bestFighterOf } from './statistics.ts';

const { enter, startFight } = useFights();

test('what a victory or a defeat shows has been loaded before the fight ends', async () => {
  for (const channel of ['warn', 'error'] as const) vi.spyOn(console, channel).mockImplementation(() => {});
  // Set before the fight starts, or loads at its beginning would be missed.
  const load = vi.spyOn(loader, 'load');
  const { game, ends } = startFight();
  await arrive(game.stage);
  game.stage.wait(second);
  expect(ends()).toEqual([]);
  // The best fighter is known while the fight still runs, since `bestFighterOf` reads the
  // statistics of the cached record. The files for both outcomes and for this hero must be asked
  // for in a single call.
  const best = filesOfHero(bestFighterOf(GameConst.MATCH_TYPE_CONTEST)!.heroType);
  expect(load.mock.calls.map(([files]) => files)).toContainEqual([
    UrlConfig.FIGHT_SUCC_RES,
    UrlConfig.FIGHT_FAIL_RES,
    ...best,
  ]);
});

test('a pass that was won while the player was elsewhere can be watched after its result, and what came with it waits', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  letFightsEnd(game);
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', '统 计', '回 放']));
  const onLevel = vi.fn();
  // `onLevel` serves as both caller and listener, so that the clean-up can remove it by its
  // caller.
  DispatchManager.addEventListener(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, onLevel, onLevel);
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(onLevel));
  // Queues a level-up dialog, which has to wait through the review as well, until the result is
  // closed.
  PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_LEVEL_UP_REWARD_DIALOG, null as never);
  // The review can be skipped, even though the next pass can't.
  vi.spyOn(GuaJiDataCenter.instance, 'canSkipPass').mockReturnValue(false);
  game.tapOn('回 放');
  game.stage.wait(4 * second);
  expect([game.findAll(FightDialog)[0]?.lock.visible, game.texts.includes('统 计')]).toEqual([false, false]);
  game.tapOn('跳 过');
  expect(game.texts).toContain('统 计');
  expect(onLevel).not.toHaveBeenCalled();
  game.tapOn(result);
  expect(onLevel).toHaveBeenCalledOnce();
});

test('a story waits until the fight is over that has taken the place of its victory', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  // An iterator can be walked only once, so each call gets a new one. `curPass` is also read anew
  // each time.
  vi.spyOn(ConfigManager.cfg_chapter_dialog_cache, 'values').mockImplementation(() => {
    const story = { script_id: 5, condition_type: 2, condition_param: GuaJiDataCenter.instance.curPass };
    return [story as cfg_chapter_dialog].values();
  });
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  const isTold = () => told.mock.calls.some(([event]) => event === ModuleCommand.OPEN_SCRIPT_DIALOG);
  // The story is due by now, but this new fight must hold it back until `TO_AUTO_FIGHT` is raised.
  game.server.push(fightOf([round([])]));
  game.stage.wait(3 * second);
  expect(isTold()).toBe(false);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.stage.wait(2 * second);
  expect(isTold()).toBe(true);
});

test('whoever joins with a victory speaks before he is celebrated', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  const condition_param = GuaJiDataCenter.instance.curPass;
  const story = { script_id: 5, condition_type: 2, condition_param } as cfg_chapter_dialog;
  vi.spyOn(ConfigManager.cfg_chapter_dialog_cache, 'values').mockImplementation(() => [story].values());
  const raised = vi.spyOn(DispatchManager, 'dispatchEvent');
  // Asked for before the result is tapped away, so the order found below isn't just that of the
  // requests.
  TipsUtil.showHeroGainDialog(rosterOf(game.player)[0].type_id);
  game.tapOn(result);
  game.stage.wait(3 * second);
  const shown = [ModuleCommand.OPEN_SCRIPT_DIALOG, ModuleCommand.OPEN_HERO_SHOW_DIALOG] as const;
  // Drops other events but keeps order and repetitions, so each of the two must come exactly once,
  // the story first.
  const order = raised.mock.calls.map(([event]) => event).filter((event) => shown.some((one) => one === event));
  expect(order).toEqual(shown);
});

test('power that a line-up has brought is no news any more after its fight, but what the fight itself brings is', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  game.stage.wait(5 * second);
  const { power } = tipsHooks;
  // Looks like a gain of 100 that hasn't been told yet. During the fight `showFlyPower` must bring
  // `_oldPower` level with the current power, which uses the news up.
  power._oldPower = power.current - 100;
  FlyTexts.showFlyPower();
  expect(power._oldPower).toBe(power.current);
  game.tapOn('跳 过');
  // A gain of 50 after the end must keep its difference, so that it can still be told later.
  power._oldPower = power.current - 50;
  FlyTexts.showFlyPower();
  expect(power._oldPower).toBe(power.current - 50);
});

test('a won pass shows its rewards and statistics, and can be watched once more', () => {
  const { game, ends, round } = startFight(GameConst.MATCH_TYPE_MAIN_BATTLE, 7);
  guideTellsOf(campaignOf(game.player).pass + 2, GuideConst.GUA_YU);
  game.stage.wait(5 * second);
  game.tapOn('跳 过');
  expect(game.texts).toEqual(expect.arrayContaining(['获得奖励', '银币']));
  // The experience comes after the result, which then shows it.
  DataCenter.setMyLevel(DataCenter.myLevel, 77, 100);
  game.raise(ModuleCommand.ROLE_ATTR_CHANGE);
  expect(game.texts).toContain('77/100');

  game.tapOn('统 计');
  expect(game.texts).toEqual(expect.arrayContaining([expect.stringMatching(/^战斗回合数：[1-9]/), '曹操', '神兵']));
  game.findAll(FightStatisticsDialog)[0].close();

  vi.spyOn(PaymentDataCenter, 'getFightSpeed').mockReturnValue(99);
  game.tapOn('回 放');
  game.stage.wait(4 * second);
  // The review begins again with round 1, not where the skip broke off.
  expect([round(), game.texts.includes('获得奖励')]).toEqual([1, false]);
  // The bubble about VIP speeds shows only in the fight itself, not in the review.
  expect(game.findAll(FightDialog)[0].imgRateTips.visible).toBe(false);
  game.stage.wait(2 * minute);
  expect(game.texts).toContain('获得奖励');
  // The review has run to its end by now, yet the only report is still that of the fight itself.
  expect(ends()).toHaveLength(1);
});

test('a victory in a fight that the guide shows tells who has done most', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_FIGHT_SHOW, 1);
  game.stage.wait(2 * minute);
  // Comparing with a list of one also makes sure that exactly one victory dialog is open.
  expect(game.findAll(FightSuccCommon).map(({ fightSuccTopIns }) => fightSuccTopIns.boxMvpHero.visible)).toEqual([
    true,
  ]);
  game.tapOn('统 计');
  expect(game.texts).toContainEqual(expect.stringMatching(/^战斗回合数：[1-9]/));
});

test('a victory leaves out what the client doesn’t know', () => {
  const { game } = enter();
  const [silver, unknown] = [ItemConst.COST_SILVER, 999].map((type_id) => new p_item({ type_id, num: 5 }));
  // The unknown item stands first, so leaving it out must not cost the silver behind it.
  game.answer(new m_vip_boss_fight_result_toc({ is_success: true, rewards: [unknown, silver] }));
  game.stage.wait(1000);
  expect(game.findAll(CommonRewardItem)).toHaveLength(1);
});

test('the guide goes on only after the result, also while that loads', () => {
  const { game } = startFight(GameConst.MATCH_TYPE_FIGHT_SHOW, 1);
  GuideMgr.ins.isStartGuide = true;
  const onLoaded: Handler[] = [];
  // Keeps the handlers instead of running them, which holds the result in its loading state until
  // the loop below.
  vi.mocked(BaseDialog.toLoadRes).mockImplementation((_files, handler) => onLoaded.push(handler));
  game.stage.wait(2 * minute);
  // The fight's dialog is gone and the result isn't open yet: in this gap the guide must stay
  // hidden.
  expect([game.findAll(FightDialog), GuideMgr.ins.isHideGuide]).toEqual([[], true]);
  for (const handler of onLoaded) handler.run();
  game.findAll(FightSuccCommon)[0].close();
  expect(GuideMgr.ins.isHideGuide).toBe(false);
});
