import { expect, test, vi } from 'vitest';
import { fightOf, round } from '#battle/playback/fight.fixture';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { send } from '#core/net/send';
import { engine } from '#engine/Engine';
import { FightPlayBackDialog } from './dialog/FightPlayBackDialog.ts';
import { m_fight_replay_tos } from './fightMessages.ts';
import { minute, second, useFights } from './fights.fixture.ts';

const { enter } = useFights();

test('a replay that the player has left calls him back neither with its end nor when he asks for another', () => {
  const { game } = enter();
  const record = Object.assign(fightOf([round([])]), { replay_type: 1, match_type: GameConst.MATCH_TYPE_ARENA_MATCH });
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [record]);
  game.stage.wait(5 * second);
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  expect(LayerManager.rebackFight(GameConst.MATCH_TYPE_ARENA_MATCH)).toBe(false);
  game.stage.wait(minute);
  expect(LayerManager.currentMap).toBeNull();
  expect(game.findAll(FightPlayBackDialog)).toEqual([]);
});

test('a replay begins for whoever waits for it, not over what he has turned to since', () => {
  const { game } = enter();
  game.server.delayMs = 800;
  const ask = () =>
    engine.pointer.replaceClick(() => {
      send(new m_fight_replay_tos({ match_type: GameConst.MATCH_TYPE_ARENA_MATCH, target_id: 2 }));
    });
  ask();
  engine.pointer.replaceClick(() => game.raise(ModuleCommand.OPEN_FRIEND_DIALOG));
  game.stage.wait(2 * second);
  expect(LayerManager.currentMap).toBeNull();
  ask();
  game.stage.wait(2 * second);
  expect(LayerManager.runningFight(GameConst.MATCH_TYPE_ARENA_MATCH)).toBe(true);
});

test('a duel of a war that was watched once more leads nowhere', () => {
  const { game } = enter();
  const record = fightOf([round([])]);
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [
    Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_WAR }),
  ]);
  game.stage.wait(second);
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect(LayerManager.currentMap).toBeNull();
  expect(told.mock.calls.map(([event]) => event)).not.toContain(ModuleCommand.WAR_RETURN_FIGHT);
});
