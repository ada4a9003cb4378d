/*
 * Runs whole fights against the demo server on a stage whose time the tests move on themselves,
 * and compares the messages sent with what the player sees. A test gets its game from startFight,
 * already in a fight, or from enter, without one. Order matters: server delays and answers are set
 * before stage time passes, since the fight reaches its end within that time.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { fightOf, round } from '#battle/playback/fight.fixture';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { campaignOf } from '#demo/world/campaign/progress';
import { lineUpsOf, mainLineUp, rosterOf } from '#demo/world/heroes/heroes';
import { FightDataCenter } from './FightDataCenter.ts';
import { FightKeeper } from './FightKeeper.ts';
import { m_fight_finish_toc, m_fight_finish_tos } from './fightMessages.ts';
import { minute, result, second, showResult, useFights } from './fights.fixture.ts';

const { enter, startFight } = useFights();

/** Collects the damage of the player's side in each round from now on. */
function roundDamages(): number[] {
  // A fresh object serves as the key of this registration, so that removing all its listeners at
  // the end of the test touches nobody else's.
  const listener = {};
  const damages: number[] = [];
  DispatchManager.addEventListener(ModuleCommand.UPDATE_ROUND_HURT, listener, (damage: number) => damages.push(damage));
  onTestFinished(() => DispatchManager.removeEventListenerAllCaller(listener));
  return damages;
}

test('a fight is played to its end; the server hears of it, and the result is shown', () => {
  const { game, ends, round } = startFight();
  expect([round(), ends()]).toEqual([1, []]);
  const damages = roundDamages();
  game.stage.wait(2 * minute);
  // If no damage was reported, the list is empty and Math.max gives -Infinity, so this also fails
  // when the event never comes.
  expect(Math.max(...damages)).toBeGreaterThan(0);
  // The lengths have to match too, so an end that is sent twice fails here.
  expect(ends()).toMatchObject([{ match_type: GameConst.MATCH_TYPE_CONTEST, finish_type: 1, operate_type: 0 }]);
  expect(game.texts).toContain(result);
});

test('an end that the server confirms late is not told once more, nor gone back to', () => {
  const { game, ends } = startFight();
  game.server.answer(m_fight_finish_tos, () => []);
  game.stage.waitUntil(() => ends().length > 0);
  game.stage.wait(2 * second);
  game.server.push(new m_fight_finish_toc({ match_type: GameConst.MATCH_TYPE_CONTEST, finish_type: 1 }));
  game.stage.wait(10 * second);
  // The fight is gone by now: a late jump must neither send a second end nor bring its data back.
  game.raise(ModuleCommand.FIGHT_JUMP);
  expect([ends().length, FightKeeper.FIGHT_DATA_MAP.size]).toEqual([1, 0]);
});

test('on a slow line the end that is told twice leaves the fight behind its result', () => {
  const { game, ends } = startFight();
  game.server.delayMs = 4 * second;
  // A confirmation that takes 4 seconds comes too late to keep the client from sending the end
  // again, hence two messages.
  game.stage.waitUntil(() => ends().length === 2);
  game.stage.wait(5 * second);
  expect(game.texts).toContain(result);
  expect(LayerManager.runningFight(GameConst.MATCH_TYPE_CONTEST)).toBe(true);
});

test('a fight that the server has ended long ago lets the player go', () => {
  const { game } = enter();
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  game.server.push(fightOf([round([])]));
  game.stage.wait(minute);
  expect([LayerManager.currentMap, FightKeeper.FIGHT_DATA_MAP.size]).toEqual([null, 0]);
  told.mockRestore();
});

test('who leaves his heroes at home loses the next pass, and is led to where he can grow', () => {
  const { game } = enter();
  // With just the last hero of the roster in the line-up the fight is lost, on which the checks
  // below depend.
  lineUpsOf(game.player).set(mainLineUp, [rosterOf(game.player).at(-1)!.hero_id]);
  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_MAIN_BATTLE, 0, showResult);
  game.stage.wait(10 * second);
  game.tapOn('跳 过');
  expect(game.texts).toContain('铁匠铺');
  expect(campaignOf(game.player).pass).toBe(136);
});
