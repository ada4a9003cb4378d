/*
 * Plays a demo game and checks when dialogs that nobody asked for may appear: they hold back while
 * another screen is open or the player keeps tapping, whereas what he raises himself opens at
 * once. Each test enters its own game, moves time on with `game.stage.wait`, and mostly judges by
 * the names of the open dialogs. News is imitated by acting inside `doings.hear` or
 * `doings.unasked`; the same event raised outside of them counts as the player's own wish.
 */
import { expect, test, vi } from 'vitest';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { doings } from '#core/net/Doings';
import { wayTo } from '#demo/world/items/ways';
import type { Handler } from '#engine/core/Handler';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { Label } from '#engine/ui/Label';
import { m_vip_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { followPath, pathsOf } from '#modules/gear/itemTips/obtainPaths';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { m_hero_skin_active_toc } from '#modules/heroes/heroSkin/heroSkinMessages';
import { CommonRewardDialog } from '#modules/items/common/CommonRewardDialog';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { askForHeroes } from '#modules/wars/wars/askForHeroes';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { openDialogs } from '#test/screens/openPages';
import { FlyFontVo } from '../flyText/FlyFontVo.ts';
import { FlyTexts } from '../flyText/FlyTexts.ts';
import { TipsUtil } from '../tips/TipsUtil.ts';
import { tipsHooks } from '../tips/tipsHooks.ts';
import { BaseDialog } from './BaseDialog.ts';
import { DialogLoadingProgress } from './DialogLoadingProgress.ts';
import { PopUpWindows } from './PopUpWindows.ts';

const demo = useDemoWorld();
/** The player has a new look for a hero. */
const newSkin = () => new m_hero_skin_active_toc({ skin_id: [...ConfigManager.cfg_hero_skinCache.keys()][0] });
/** The server tells of it, and its dialog opens by itself. */
const tellOfSkin = (game: DemoGame) =>
  doings.hear(0, () => game.raise(ModuleCommand.OPEN_HERO_SKIN_ACTIVITE_DIALOG, newSkin()));
/**
 * Keeps the order of `openDialogs`, whose last entry the tests take for the dialog in front.
 */
const names = () => openDialogs().map(({ name }) => name);

test('what the server tells by itself comes when the player is free, once; what he has asked for comes at once', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(1000);
  // Told twice with equal data while the bag is open. If both were kept, the second would show up
  // after the first is closed, and the check for an empty list would fail.
  for (let times = 0; times < 2; times++) tellOfSkin(game);
  game.stage.wait(1000);
  expect(names()).toEqual(['BagDialog']);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(names()).toEqual(['HeroSkinActiviteDialog']);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(names()).toEqual([]);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  // Handed in as an answer instead of inside `doings.hear`, the same message has to open its
  // dialog over the bag with no wait in between.
  game.answer(newSkin());
  expect(names()).toEqual(['BagDialog', 'HeroSkinActiviteDialog']);
});

test('what comes by itself meets no tap: it waits until the finger rests', () => {
  const game = demo.enter();
  game.openCity();
  // A round takes 700 ms, 100 pressed and 600 released. The news is told at the end of the first,
  // so four more rounds, or 2800 ms, pass without it. The pause of 600 ms between two taps must
  // therefore not count as rest, while the 2500 ms after the loop do.
  for (let taps = 0; taps < 5; taps++) {
    engine.pointer.down(20, 600, 0, true);
    game.stage.wait(100);
    engine.pointer.up(20, 600);
    game.stage.wait(600);
    if (taps === 0) tellOfSkin(game);
  }
  expect(names()).toEqual(['CityDialog']);
  game.stage.wait(2500);
  expect(names()).toEqual(['CityDialog', 'HeroSkinActiviteDialog']);
});

test('a tap that was aimed before news could be seen reaches what it was meant for, and leaves the news open', () => {
  const game = demo.enter();
  game.openCity();
  tellOfSkin(game);
  // Stops as soon as the dialog is there, not after a fixed time: the tap that follows has to fall
  // into the short while in which the player can't have noticed it yet.
  game.stage.waitUntil(() => names().includes('HeroSkinActiviteDialog'));
  game.stage.tap(game.findAll(Label).find(({ text }) => text === '铁匠铺')!);
  game.stage.wait(1000);
  // Sorted because only the set of open dialogs matters here, not which one lies in front.
  expect(names().sort()).toEqual(['CityDialog', 'HeroSkinActiviteDialog', 'SmithyDialog']);
});

test('news that have just come up are closed by no tap beside them, until the player has noticed them', () => {
  const game = demo.enter();
  game.openCity();
  tellOfSkin(game);
  game.stage.waitUntil(() => names().includes('HeroSkinActiviteDialog'));
  // The waits add up: the first tap beside the news comes 300 ms after it has appeared and leaves
  // it open, the second comes after 1000 ms and closes it, so that the city is in front.
  const left = [300, 700].map((ms) => {
    game.stage.wait(ms);
    game.stage.tapAt(5, 5);
    return names().at(-1);
  });
  expect(left).toEqual(['HeroSkinActiviteDialog', 'CityDialog']);
});

test('what the player wins on a page comes at once, though the page has covered news, which is there when he leaves', () => {
  const game = demo.enter();
  game.openCity();
  doings.unasked(() => PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_AD_DIALOG, null));
  game.stage.wait(1000);
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  // Two heroes in a row, so that the second is also shown not to queue behind the covered offer.
  for (const { type_id } of HeroDataCenter.instance.hero_list.slice(0, 2)) {
    TipsUtil.showHeroGainDialog(type_id);
    game.stage.wait(1000);
    expect(names().at(-1)).toBe('HeroShowDialog');
    game.raise(ModuleCommand.CLOSE_HERO_SHOW_DIALOG);
  }
  game.raise(ModuleCommand.CLOSE_LOTTERY_DIALOG);
  // The offer has outlived the page over it: its dialog is still open, and `PopUpWindows` still
  // counts it as showing.
  expect([names(), PopUpWindows.isShowing]).toEqual([['CityDialog', 'AdDialog'], true]);
});

test.each([
  ['a reward', () => TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(GameConst.ITEM_TYPE_GOLD)])],
  ['the result of a fight', (game: DemoGame) => game.answer(new m_vip_boss_fight_result_toc({ is_success: true }))],
])('whoever goes from %s to where there is more sees at once what he wins there', (_, open) => {
  const game = demo.enter();
  game.openCity();
  open(game);
  game.stage.wait(1000);
  // The first dialog has to go as the way is followed: the list expected at the end has neither
  // the reward nor the result in it.
  followPath(pathsOf(String(wayTo.tavern))[0], 0);
  game.stage.wait(1000);
  TipsUtil.showHeroGainDialog(HeroDataCenter.instance.hero_list[0].type_id);
  game.stage.wait(1000);
  expect(names()).toEqual(['CityDialog', 'LotteryDialog', 'HeroShowDialog']);
});

test('news that has waited for long comes in the city, not on the land that the player goes to by then', () => {
  const game = demo.enter();
  game.openCity();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  doings.unasked(() => TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(GameConst.ITEM_TYPE_GOLD)]));
  // Neither seventy seconds under the open bag nor five more on the next screen may let the reward
  // out. It has to come only once the dialogs are closed.
  game.stage.wait(70_000);
  game.raise(ModuleCommand.OPEN_FAMILY_TRIAL_WAR_SCENE_DIALOG);
  game.stage.wait(5000);
  expect(names()).not.toContain('CommonRewardDialog');
  game.closeDialogs();
  game.stage.wait(5000);
  expect(names()).toContain('CommonRewardDialog');
});

test('a hero steps forward in the tavern, though its page has opened over a reward', () => {
  const game = demo.enter();
  game.openCity();
  const goods = [GoodsVO.GetVoByTypeId(ItemConst.COST_SILVER, 1)];
  const showReward = () => {
    PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_COMMON_REWARD_TIP_DIALOG, { goods, get_type: 0 });
    game.stage.wait(1000);
  };
  showReward();
  game.raise(ModuleCommand.OPEN_LOTTERY_DIALOG);
  showReward();
  expect(names().at(-1)).toBe('CommonRewardDialog');
  // Takes the last reward found, the one that came up over the tavern. The test doesn't close the
  // one shown before the page opened, and the hero has to come all the same.
  game.findAll(CommonRewardDialog).at(-1)!.close();
  TipsUtil.showHeroGainDialog(HeroDataCenter.instance.hero_list[0].type_id);
  game.stage.wait(1000);
  expect(names().at(-1)).toBe('HeroShowDialog');
});

test('whoever opens by himself what waits for him sees it at once, and not again', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  game.stage.wait(1000);
  tellOfSkin(game);
  // Raised by the player himself while the same news still waits. It opens without a wait and must
  // use up the waiting one, or that would come after `closeDialogs`.
  game.raise(ModuleCommand.OPEN_HERO_SKIN_ACTIVITE_DIALOG, newSkin());
  expect(names()).toEqual(['BagDialog', 'HeroSkinActiviteDialog']);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(names()).toEqual([]);
});

test('a page that opens under floating attributes has the place that it always has', () => {
  const game = demo.enter();
  const change = new FlyFontVo();
  change.setAttrVO(1, 100);
  FlyTexts.showFlyAttr(change);
  game.stage.wait(400);
  game.raise(ModuleCommand.OPEN_TRIAL_DIALOG);
  expect(BaseDialog.getTopShowDialog()).not.toBeNull();
  const page = openDialogs().find(({ name }) => name === 'TrialDialog');
  // Lines of changed attributes lie at `DIALOG_ZORDE_99992`. A page that took its place from
  // whatever is topmost would land above this bound.
  expect(page!.zOrder).toBeLessThan(LayerManager.DIALOG_ZORDE_99990);
});

test('an open forge that others cover comes to the front when it is asked for', () => {
  const game = demo.enter();
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG);
  const [hero] = HeroDataCenter.instance.hero_list;
  TipsUtil.OpenHeroInfoDialog(hero, hero.type_id);
  game.stage.wait(500);
  expect(names().at(-1)).toBe('HeroInfoDialog');
  game.raise(ModuleCommand.OPEN_FORGE_DIALOG);
  // No wait comes before this check, so the order has to change while the event is being handled.
  expect(names().at(-1)).toBe('ForgeDialog');
});

test('a prompt that the player has switched off leads him nowhere', () => {
  const game = demo.enter();
  HeroDataCenter.instance.hero_list.length = 1;
  const isDue = vi.spyOn(tipsHooks.today, 'checkTodayTip').mockReturnValue(false);
  // Muting takes away only the prompt: the result is still true, and no dialog opens.
  expect(askForHeroes(GameConst.MATCH_TYPE_WAR, { canBeMuted: true })).toBe(true);
  game.stage.wait(500);
  expect(names()).toEqual([]);
  // The spy sits on an object that other tests share, so it has to come off again.
  isDue.mockRestore();
});

test('an offer loads while the player goes on, keeps no reward waiting, and comes when he is free', () => {
  const game = demo.enter();
  game.openCity();
  const loads: Handler[] = [];
  // Catches only the first load and keeps its callback, so the offer stays unloaded until the test
  // runs it. Later loads go the usual way.
  vi.spyOn(BaseDialog, 'toLoadRes').mockImplementationOnce((_files, callback) => loads.push(callback));
  doings.unasked(() => PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_AD_DIALOG, null));
  game.stage.wait(1000);
  // The load has begun, yet the dialogs still take taps and no progress display is up.
  expect([loads.length, dialogs.mouseEnabled, DialogLoadingProgress.instance.parent]).toEqual([1, true, null]);
  game.raise(ModuleCommand.OPEN_BAG_DIALOG);
  TipsUtil.showRewardDialog([GoodsVO.GetVoByTypeId(GameConst.ITEM_TYPE_GOLD)]);
  game.stage.wait(1000);
  // The load ends under the bag and the reward. Being ready isn't enough for the offer: it appears
  // only after `closeDialogs`, which here closes the city as well.
  loads[0].run();
  game.stage.wait(1000);
  expect(names()).toEqual(['CityDialog', 'BagDialog', 'CommonRewardDialog']);
  game.closeDialogs();
  game.stage.wait(1000);
  expect(names()).toEqual(['AdDialog']);
});
