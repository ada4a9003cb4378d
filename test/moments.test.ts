import { expect, test } from 'vitest';
import { differences, VisitedWorld } from './players/VisitedWorld.ts';

const minute = 60_000;
const hoursOfYear = 365 * 24;

/** Another day and hour each time. To repeat one: BEGIN=2026-06-14T08:00 npm test test/moments */
const { BEGIN = new Date(2026, 0, 1, Math.floor(hoursOfYear * Math.random())).toString() } = process.env;

test('whoever stays has the icons and red points of somebody who has just come, whenever something begins or ends', async () => {
  const world = await VisitedWorld.open(new Date(BEGIN));
  world.logIn();
  world.lookAround();
  const found: string[] = [];
  for (const moment of world.comingMoments) {
    // The server needs a moment to close what is over.
    world.stayUntil(moment + minute);
    const { dots, icons } = world;
    world.logIn();
    const others = [...differences(dots, world.dots), ...differences(icons, world.icons)];
    if (others.length > 0) found.push(`${new Date(moment)}: ${others.join(', ')}`);
  }
  expect(found, `begun on ${BEGIN}`).toEqual([]);
});
