/** Helpers for scenes of the idle world that come from outside this repository: angles, curves and chances. */
import type { Place } from './places.ts';

const fullTurn = 360;
const degrees = 180 / Math.PI;

const from = (centre: Place, { x, y }: Place): Place => ({ x: x - centre.x, y: y - centre.y });

/** Where a vector points to, in degrees from the east, turning towards the south: 0 to below 360. */
export const calcDegreeBy2Pos2 = ({ x, y }: Place): number => (Math.atan2(y, x) * degrees + fullTurn) % fullTurn;

/** How far the second vector has turned on from the first. */
export const calcDegree2ByVec2 = (first: Place, second: Place): number =>
  (calcDegreeBy2Pos2(second) - calcDegreeBy2Pos2(first) + fullTurn) % fullTurn;

/** A point on the curve from the first place to the last, which is drawn towards the places between them. */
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

/** Draws one of several weights, and returns its index. */
export function randInWeight(weights: readonly number[], random: () => number = Math.random): number {
  let left = random() * weights.reduce((sum, weight) => sum + weight, 0);
  for (const [index, weight] of weights.entries()) {
    left -= weight;
    if (left < 0) return index;
  }
  return weights.length - 1;
}

/** How far attackers stand from the defender, and the angle between two of them. */
const fan = { radius: 100, angle: 45 };

/** The places of attackers around a defender: the first one where he comes from, the others on both sides of him. */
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
