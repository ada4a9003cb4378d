import { onTestFinished, vi } from 'vitest';
import type { MainBattleLayer } from '#battle/MainBattleLayer';
import { ConfigManager } from '#core/config/ConfigManager';
import type { cfg_main_battle } from '#core/config/tables/campaign';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { forgetRole } from '#core/perRole';
import { blows } from '#demo/world/blows';
import { fights } from '#demo/world/campaign/fights';
import { fighters } from '#demo/world/fighters';
import { heroes } from '#demo/world/heroes/heroes';
import { items } from '#demo/world/items/catalogue';
import { others } from '#demo/world/others';
import { friend } from '#demo/world/people/friend';
import { dialogs } from '#engine/ui/dialogs';
import { MainUIManager } from '#modules/home/mainui/MainUIManager';
import { FriendController } from '#modules/people/friend/FriendController';
import { m_role_setting_tos } from '#modules/start/setting/settingMessages';
import { type DemoGame, useDemoWorld } from '#test/demoGame';
import { arrive } from '#test/fakes/fakeContent';
import { stageLayers } from '#ui/stageLayers';
import { GuaJiController } from '../guaJi/GuaJiController.ts';
import { FightController } from './FightController.ts';
import { FightDataCenter } from './FightDataCenter.ts';
import { FightResultController } from './FightResultController.ts';
import { m_fight_finish_times_toc, m_fight_finish_tos } from './fightMessages.ts';

export const second = 1000;
export const minute = 60_000;

/** What closes the result of a fight. */
export const result = '点击空白处关闭';

/** For a fight that begins without the choice of a line-up, and shows its result in the end. */
export const showResult = { isLineUp: false, finishevent: ModuleCommand.OPEN_FIGHT_RESULT_DIALOG };

/**
 * Fights on the stage, as players watch them. Call it at the head of a test file. Its tests begin with `startFight`, or
 * with `enter` where they choose the fight themselves, such as one recorded in `fightOf`.
 */
export function useFights() {
  const demo = useDemoWorld({
    features: [items, heroes, blows, fighters, fights, friend],
    controllers: [MainUIManager, FightController, FightResultController, GuaJiController, FriendController],
  });

  /** The game with the place for its fights, below all screens, and the fighters there. */
  function enter() {
    const game = demo.enter();
    game.server.answer(m_role_setting_tos, () => []);
    const stage = dialogs.addChild(stageLayers.battle!()) as MainBattleLayer;
    stage.zOrder = -4;
    onTestFinished(async () => {
      LayerManager.destroyMap(0);
      forgetRole();
      stage.destroy();
      // The content server of the tests has no models, about which the client logs warnings.
      const logs = [vi.spyOn(console, 'warn'), vi.spyOn(console, 'error')].map((log) =>
        log.mockImplementation(() => {}),
      );
      await arrive(game.stage);
      // Moves away from the second of the heartbeat, whose answer would count as left behind.
      game.stage.wait(100);
      for (const log of logs) log.mockRestore();
    });
    return { game, stage, scene: stage.scene };
  }

  /** A fight on the stage that has just begun. */
  function startFight(matchType: number = GameConst.MATCH_TYPE_CONTEST, target = others[0].role_id, freeSkipsUsed = 0) {
    const { game, scene } = enter();
    game.server.push(new m_fight_finish_times_toc({ finish_times: freeSkipsUsed }));
    const go = () => FightDataCenter.instance.m_fight_start_tos(matchType, target, showResult);
    go();
    game.stage.wait(5 * second);
    return {
      game,
      scene,
      go,
      /** How each end was told to the server. */
      ends: () => game.server.sent(m_fight_finish_tos),
      round: () => Number.parseInt(game.texts.find((text) => text.endsWith('/15')) ?? '', 10),
    };
  }

  return { enter, startFight };
}

/** Lets a guide speak in the fight for a pass; by default before it begins. */
export function guideTellsOf(pass: number, guide: number, actor = 0, round = 0): void {
  const { cfg_main_battleCache: passes } = ConfigManager;
  passes.set(pass, { id: pass, guide: [[guide, actor, round]] } as unknown as cfg_main_battle);
  onTestFinished(() => void passes.delete(pass));
}

/** Plays fights in the background to their end, which the client checks every second. */
export function letFightsEnd({ stage }: DemoGame): void {
  for (let passed = 0; passed < 2 * minute; passed += second) {
    stage.wait(second);
    hooks.fights.checkMultiFight();
  }
}
