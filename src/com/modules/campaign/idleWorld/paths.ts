/** For those who make further scenes of the idle world: angles, curves and chances. */
import type { Place } from './places.ts';

const fullTurn = 360;
const degrees = 180 / Math.PI;

const from = (centre: Place, { x, y }: Place): Place => ({ x: x - centre.x, y: y - centre.y });

/** Where a vector points to, in degrees from the east, turning towards the south: 0 to below 360. */
export const calcDegreeBy2Pos2 = ({ x, y }: Place): number => (Math.atan2(y, x) * degrees + fullTurn) % fullTurn;

/** How far the second vector has turned on from the first. */
export const calcDegree2ByVec2 = (first: Place, second: Place): number =>
  (calcDegreeBy2Pos2(second) - calcDegreeBy2Pos2(first) + fullTurn) % fullTurn;

/** A point of the curve that begins at the first place and ends at the last, drawn to those between them. */
function curveAt(places: readonly Place[], share: number): Place {
  if (places.length === 1) return places[0];
  const nearer = places.slice(1).map(({ x, y }, index) => {
    const before = places[index];
    return { x: before.x + (x - before.x) * share, y: before.y + (y - before.y) * share };
  });
  return curveAt(nearer, share);
}

export const bezierat2 = (start: Place, pull: Place, end: Place, share: number) => curveAt([start, pull, end], share);

export const bezierat3 = (start: Place, pull: Place, pullBack: Place, end: Place, share: number) =>
  curveAt([start, pull, pullBack, end], share);

/** Draws one of some weights; answers its place. */
export function randInWeight(weights: readonly number[], random: () => number = Math.random): number {
  let left = random() * weights.reduce((sum, weight) => sum + weight, 0);
  for (const [index, weight] of weights.entries()) {
    left -= weight;
    if (left < 0) return index;
  }
  return weights.length - 1;
}

/** Attackers stand so far around whom they attack, and so far apart. */
const fan = { radius: 100, angle: 45 };

/**
 * Where each of some attackers stands: the first where he comes from, the others around the defender in the order in
 * which they come.
 */
export function calcAtkFanPos(attacker: Place, defender: Place, sources: readonly Place[]): Place[] {
  const middle = Math.floor(sources.length / 2);
  const start = calcDegreeBy2Pos2(from(defender, attacker)) - fan.angle * middle;
  const turnOf = (source: Place) => (calcDegreeBy2Pos2(from(defender, source)) - start + 2 * fullTurn) % fullTurn;
  const order = sources.map((_, index) => index).sort((one, other) => turnOf(sources[one]) - turnOf(sources[other]));
  const first = order.indexOf(0);
  [order[first], order[middle]] = [order[middle], 0];
  return sources.map((_, index) => {
    const angle = (start + fan.angle * order.indexOf(index)) / degrees;
    return { x: defender.x + fan.radius * Math.cos(angle), y: defender.y + fan.radius * Math.sin(angle) };
  });
}
