/*
 * Checks that replays, marked by a replay_type of 1, stay apart from real fights and from what the
 * player does next. Records come from a fixture, from a copy of a fight just played, or from the
 * server on request. The tests then leave the replay, turn to another screen or let a delayed
 * message arrive, and look at LayerManager to see whether a fight has the stage.
 */
import { expect, test, vi } from 'vitest';
import { fightOf, round } from '#battle/playback/fight.fixture';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { send } from '#core/net/send';
import { engine } from '#engine/Engine';
import { copyOf } from '#test/fakes/changedMessages';
import { FightPlayBackDialog } from './dialog/FightPlayBackDialog.ts';
import { FightKeeper } from './FightKeeper.ts';
import { m_fight_replay_tos } from './fightMessages.ts';
import { minute, result, second, useFights } from './fights.fixture.ts';

const { enter, startFight } = useFights();

test('a replay that the player has left calls him back neither with its end nor when he asks for another', () => {
  const { game } = enter();
  // A single round without any actions makes a replay that is over quickly, so its end falls into
  // the minute of waiting below.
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
  // Asking happens within a click, as does opening the dialog below, so that the client can tell
  // whether the player has done something else since.
  const ask = () =>
    engine.pointer.replaceClick(() => {
      send(new m_fight_replay_tos({ match_type: GameConst.MATCH_TYPE_ARENA_MATCH, target_id: 2 }));
    });
  ask();
  // No stage time passes after asking, so this click comes before the answer, which takes 800 ms.
  engine.pointer.replaceClick(() => game.raise(ModuleCommand.OPEN_FRIEND_DIALOG));
  game.stage.wait(2 * second);
  expect(LayerManager.currentMap).toBeNull();
  // The same request without a later click has to start the replay, which shows that the first one
  // failed because of that click alone.
  ask();
  game.stage.wait(2 * second);
  expect(LayerManager.runningFight(GameConst.MATCH_TYPE_ARENA_MATCH)).toBe(true);
});

test('the end of a fight that is told late doesn’t stop the replay of its kind that the player watches by now', () => {
  const matchType = GameConst.MATCH_TYPE_MAIN_BATTLE;
  const { game, ends } = startFight(matchType, 7);
  const replay = Object.assign(copyOf(FightKeeper.FIGHT_DATA_CACHE.get(matchType)!), { replay_type: 1 });
  game.server.delayMs = 700;
  // Stops at most 100 ms after the end was sent, while its confirmation still needs 700 ms; the
  // replay can thus begin before that.
  for (let passed = 0; passed < 2 * minute && ends().length === 0; passed += 100) game.stage.wait(100);
  game.raise(ModuleCommand.TO_AUTO_FIGHT);
  game.server.delayMs = 0;
  game.answer(replay);
  game.stage.wait(3 * minute);
  expect(LayerManager.currentMap).toBeNull();
  expect(game.texts).toContain(result);
});

test('a duel of a war that was watched once more leads nowhere', () => {
  const { game } = enter();
  const record = fightOf([round([])]);
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [
    Object.assign(record, { replay_type: 1, match_type: GameConst.MATCH_TYPE_WAR }),
  ]);
  game.stage.wait(second);
  // Spying starts only now, so the recorded calls hold nothing from the start of the replay, only
  // what the jump sets off.
  const told = vi.spyOn(DispatchManager, 'dispatchEvent');
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect(LayerManager.currentMap).toBeNull();
  expect(told.mock.calls.map(([event]) => event)).not.toContain(ModuleCommand.WAR_RETURN_FIGHT);
});
