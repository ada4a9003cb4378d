import { expect, test } from 'vitest';
import { differences, VisitedWorld } from './VisitedWorld.ts';

const minute = 60_000;

test('whoever stays has the icons and red points of somebody who has just come, whenever something begins or ends', async () => {
  const world = await VisitedWorld.open(new Date(2026, 5, 10, 17));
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
  expect(found).toEqual([]);
});
