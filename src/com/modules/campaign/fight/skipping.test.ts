/*
 * Checks when a fight may be skipped, what a player who may not is told, and what has to hold
 * after a skip. Each test enters the demo world and first shapes the player, either by changing
 * the world's own data or by replacing getters such as `myLevel` and `vipLevel`. It then goes
 * through the campaign and line-up dialogs like a player, or asks the fight classes directly. The
 * last two tests compare what the screen shows with the numbers behind it.
 */
import { expect, test, vi } from 'vitest';
import type { HurtItem } from '#battle/hurt/HurtItem';
import { FinishType } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { LayerManager } from '#core/LayerManager';
import { send } from '#core/net/send';
import { tellProgress } from '#demo/world/campaign/campaign';
import { campaignOf } from '#demo/world/campaign/progress';
import { lineUpOf, mainLineUp } from '#demo/world/heroes/heroes';
import { roleOf } from '#demo/world/role';
import { Clip } from '#engine/ui/Clip';
import { m_hero_set_lineup_tos } from '#modules/heroes/hero/heroMessages';
import { LineUpDialog } from '#modules/heroes/lineUp/LineUpDialog';
import { LineUpHeroSelectItem } from '#modules/heroes/lineUp/view/LineUpHeroSelectItem';
import { DataCenter } from '#modules/start/login/DataCenter';
import { useDemoWorld } from '#test/demoGame';
import { FlyFightingChangeDialog } from '#ui/flyText/FlyFightingChangeDialog';
import { GuaJiDialog } from '../guaJi/dialog/GuaJiDialog.ts';
import { FightDataCenter } from './FightDataCenter.ts';
import { FightKeeper } from './FightKeeper.ts';
import { result, showResult } from './fights.fixture.ts';
import { countsFreeSkips } from './privileges.ts';
import { FightCounters } from './view/FightCounters.ts';

const demo = useDemoWorld();

test.each([
  ['not before the player knows fights', 3, false],
  ['nor where the story is told', 7, false],
  ['but from the first defeat on', 8, true],
])('fights of the campaign can be skipped: %s', (_when, won, isOffered) => {
  const game = demo.enter();
  Object.assign(campaignOf(game.player), { pass: won, chapter: 1 });
  // The assignment above changes only the demo world's data; the client learns of it by this
  // message.
  game.server.push(tellProgress(game.player));
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  expect(game.findAll(LineUpDialog)[0].checkSkipFight.visible).toBe(isOffered);
});

test('who may not skip reads what he still has to pay for the VIP level that lets him', () => {
  const game = demo.enter();
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(MiscConst.free_finish_fight_lv - 1);
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  vi.spyOn(DataCenter, 'myPaymoney', 'get').mockReturnValue(30);
  // False means that the request was refused. The text then names what is still missing: the price
  // of VIP level 7 less the 30 already paid.
  expect(FightKeeper.instance.m_fight_finish_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, FinishType.Skipped)).toBe(false);
  const { rmb } = ConfigManager.cfg_pay_vipCache.get(7)!;
  expect(game.texts.join()).toContain(`终身跳过战斗特权需充值${rmb - 30}元`);
});

test('where nothing is sold everybody may skip, and nobody is told how often he still may', () => {
  demo.enter();
  vi.spyOn(DataCenter, 'myLevel', 'get').mockReturnValue(MiscConst.free_finish_fight_lv);
  vi.spyOn(DataCenter, 'vipLevel', 'get').mockReturnValue(0);
  expect(countsFreeSkips()).toBe(true);
  // Only this differs between the two expectations, so neither the level nor the VIP level can be
  // what ends the counting.
  vi.spyOn(GlobalConfig, 'showRecharge', 'get').mockReturnValue(false);
  expect(countsFreeSkips()).toBe(false);
});

test('what a new line-up is worth isn’t told once more after the fight that nobody has watched', () => {
  const game = demo.enter();
  Object.assign(campaignOf(game.player), { pass: 8, chapter: 1 });
  game.server.push(tellProgress(game.player));
  const [left, ...others] = lineUpOf(game.player);
  // Takes the first hero out, so that putting him back below raises the power. The wait lets the
  // news of this change pass before banners are counted.
  send(new m_hero_set_lineup_tos({ lineup_type: mainLineUp, hero_id_list: [0, ...others] }));
  game.stage.wait(5000);
  game.raise(ModuleCommand.OPEN_GUA_JI_DIALOG);
  game.tap(game.findAll(GuaJiDialog)[0].btnFight);
  const { checkSkipFight } = game.findAll(LineUpDialog)[0];
  // A tap toggles the box, so one that is already ticked is left alone.
  if (!checkSkipFight.selected) game.tap(checkSkipFight);
  game.tap(game.findAll(LineUpHeroSelectItem).find(({ heroItem }) => heroItem.hero?.hero_id === left));
  const { power } = roleOf(game.player).attr;
  game.tapOn('开始挑战');
  // A banner may be gone again by the end, so the count is taken every 1.5 seconds, ten times over
  // 15 seconds.
  const banners = Array.from({ length: 10 }, () => {
    game.stage.wait(1000);
    game.stage.tapAt(360, 1270);
    game.stage.wait(500);
    return game.findAll(FlyFightingChangeDialog).length;
  });
  // The power must really have risen, or the lack of a banner would prove nothing.
  expect(roleOf(game.player).attr.power).toBeGreaterThan(power);
  expect(Math.max(...banners)).toBe(0);
});

test('the damage to the world boss is the same on the stage and in the result, also for whoever skips the rest', () => {
  const game = demo.enter();
  game.openCity();
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_WORLD_BOSS, 1_120_001, showResult);
  game.stage.wait(8000);
  game.raise(ModuleCommand.FIGHT_JUMP);
  game.stage.wait(3000);
  const [, damage] = /本次造成伤害：(\d+)/.exec(game.texts.join())!;
  const [sum] = game.findAll(FightCounters)[0].children.filter(({ visible }) => visible) as HurtItem[];
  const shown = sum.children.find((child): child is Clip => child instanceof Clip)!.value;
  // The counter shows whole ten-thousands, rounded down: damage of 1234567 would read 123.
  expect(shown).toBe(String(Math.floor(Number(damage) / 10_000)));
  game.tapOn(result);
  LayerManager.destroyMap(0);
});
