import { expect, test } from 'vitest';
import { differences, VisitedWorld } from './players/VisitedWorld.ts';

const hour = 3_600_000;

/** Whoever was there has heard more, strangers come and go, and others score in the war for the throne. */
const othersAtWork = ['ChatDialog', 'CrossTeamCreateTeamDialog', 'CrossTeamJoinTeamDialog', 'KingWarJiFenRankDialog'];

test('whoever has stayed over midnight reads what somebody reads who has just come', async () => {
  const world = await VisitedWorld.open(new Date(2026, 5, 10, 17));
  world.logIn();
  world.lookAround();
  world.stayUntil(Date.now() + 10 * hour);
  // Opening a screen may change something for all that come later, but only once.
  const tours = [world.lookAround(), world.lookAround()];
  world.logIn();
  const found: string[] = [];
  for (const [name, texts] of world.lookAround()) {
    const [first, second] = tours.map((tour) => differences(tour.get(name)!, texts));
    if (!othersAtWork.includes(name) && first.length > 0 && second.length > 0)
      found.push(`${name}: ${second.join(', ').slice(0, 500)}`);
  }
  expect(found).toEqual([]);
});
