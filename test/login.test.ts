/*
 * Logs in twice with a look around the screens in between, and expects the dots known by then
 * right after the second login.
 */
import { expect, test } from 'vitest';
import { VisitedWorld } from './players/VisitedWorld.ts';
import { allDialogs } from './screens/registeredDialogs.ts';

const screens = allDialogs();

test('whoever logs in sees everything that waits, before opening any screen', async () => {
  const world = await VisitedWorld.open(new Date(2026, 5, 10, 12));
  world.logIn();
  world.lookAround(screens);
  // Kept from before the second login, for comparison.
  const { dots } = world;
  world.logIn();
  const atOnce = new Set(world.dots);
  expect(dots.filter((dot) => !atOnce.has(dot))).toEqual([]);
});
