/*
 * Raises one player to level 60 within a single session and reads four red points before and
 * after. Nobody logs in between the two readings, so whatever lights them must come with the
 * messages of the rising levels.
 */
import { expect, test, vi } from 'vitest';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { World } from '#demo/server/World';
import { learn } from '#demo/world/levels';
import { roleOf } from '#demo/world/role';
import { ArenaDataCenter } from '#modules/contests/arena/ArenaDataCenter';
import { RedPointMgr } from '#ui/RedPointMgr';
import { useDemoWorld } from './demoGame.ts';

const demo = useDemoWorld();
const { TRAVEL, CHEER, XING_TU, ZhEN_TU, ARENA_TYPE } = PanelEventConstants;

test('what waits in a system that a new level opens calls at once, not after the next login', () => {
  // Taken before the spy replaces it, so that the mock can call the real method without calling
  // itself. Whatever account is asked for, the world then answers with the player of 'start1'.
  const { playerOf } = World.prototype;
  vi.spyOn(World.prototype, 'playerOf').mockImplementation(function (this: World) {
    return playerOf.call(this, 'start1');
  });
  const game = demo.enter();
  const { attr } = roleOf(game.player);
  const waiting = () =>
    [
      [TRAVEL, 0],
      [CHEER, XING_TU],
      [ZhEN_TU, ZhEN_TU],
      [ARENA_TYPE, ArenaDataCenter.TYPE_MATCH],
    ].map(([panel, part]) => RedPointMgr.ins.IsCheckRedPoint(panel!, part));
  expect(waiting()).toEqual([false, false, false, false]);
  // The condition reads the level anew each round, so this ends only because learning changes the
  // same `attr` object.
  while (attr.level < 60) game.server.push(...learn(game.player, attr.next_level_exp));
  game.stage.wait(1000);
  expect(waiting()).toEqual([true, true, true, true]);
});
