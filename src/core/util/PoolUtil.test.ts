/*
 * Checks how PoolUtil fills its pools over several free frames and hands objects out. Frames are
 * played by calling the timer's handler directly, with a mocked login state.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { hooks } from '#core/hooks';
import { Pool } from '#engine/core/Pool';
import { PoolUtil } from './PoolUtil.ts';

class Cup {}
class Bowl {}

beforeEach(() => Pool.clear());

test('while the player is in the game, a few objects are made at a time, one class after the other', () => {
  const isLoginComplete = vi.spyOn(hooks.connection, 'isLoginComplete').mockReturnValue(false);
  // This one empty map serves every access, so registrations last through the test and no other
  // pools use up the limit.
  vi.spyOn(PoolUtil as unknown as { cacheObjMap: object }, 'cacheObjMap', 'get').mockReturnValue(new Map());
  PoolUtil.setPreloadObjNum('cups', Cup, 12);
  PoolUtil.setPreloadObjNum('bowls', Bowl, 3);
  const refill = () => {
    PoolUtil.onTimerFreeFrame();
    return ['cups', 'bowls'].map(PoolUtil.getPoolObjNum);
  };
  const before = refill();
  isLoginComplete.mockReturnValue(true);
  // The second round spends 2 of its 10 on cups, then makes 3 bowls.
  expect([before, refill(), refill(), refill()]).toEqual([
    [0, 0],
    [10, 0],
    [12, 3],
    [12, 3],
  ]);
  expect([PoolUtil.getItemByClass(Bowl), PoolUtil.getPoolObjNum('bowls')]).toEqual([expect.any(Bowl), 2]);
  expect(PoolUtil.getItemByClass(Date)).toBeInstanceOf(Date);
});
