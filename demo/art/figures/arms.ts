import { type ArmPose, type Pose, poses } from '../heroes/pose.ts';
import type { Look } from '../people/look.ts';
import { placeInPicture } from '../people/portraits.ts';
import type { Point } from '../shapes.ts';
import { share, turned } from './bones.ts';

type Line = readonly [Point, Point];

interface Limb {
  line: Line;
  /** How far from its middle it still keeps its form. */
  width: number;
}

/** An arm of a portrait. It turns about the elbow, and takes along what it holds. */
export interface LivingArm {
  bone: 'armLeft' | 'armRight';
  elbow: Point;
  /** Forearm and weapon: whatever lies near them follows. */
  limbs: readonly Limb[];
  /** Less than 1 where something else would bend with it. */
  freedom: number;
  /** The head, which keeps its form. */
  head: Point;
}

/** The middle of somebody's face in his picture. */
export const headOf = (look: Look): Point => placeInPicture(look, [5, -66]);

/** Arms that hold something or are free; others rest at a hip or in their sleeves. `seen` tells how the portrait measures its picture. */
export function armsOf(look: Look, seen: (at: Point) => Point): LivingArm[] {
  const pose = poses[look.pose];
  const place = (at: Point) => seen(placeInPicture(look, at));
  const head = seen(headOf(look));
  const resting = ['knuckles', 'hidden'];
  return [pose.near, pose.far]
    .filter(({ grip }) => !resting.includes(grip))
    .map((arm) => {
      const [elbow, hand] = [place(arm.elbow), place(arm.hand)];
      const weapon = weaponIn(arm, pose)?.map(place) as Line | undefined;
      const room = weapon ? distance(head, weapon) : Number.POSITIVE_INFINITY;
      return {
        bone: elbow[0] < 0 ? 'armLeft' : 'armRight',
        elbow,
        limbs: [{ line: [elbow, hand], width: 30 }, ...(weapon && room > leastRoom ? limbsOf(weapon, hand) : [])],
        freedom: freedomOf(arm, room),
        head,
      };
    });
}

/** The head would break a weapon that is closer behind it: that one stays where it is. */
const leastRoom = 90;

/** What is above the hand may be as broad as an axe. */
const limbsOf = (weapon: Line, hand: Point): Limb[] => [
  { line: weapon, width: 30 },
  { line: [weapon[0], hand], width: 60 },
];

/** The body bends with an arm before it, and the head bends a weapon beside it. */
function freedomOf({ hand }: ArmPose, room: number): number {
  if (room <= leastRoom) return 0.3;
  const besideBody = Math.max(0.45, Math.min(1, Math.abs(hand[0]) / 100));
  return room < 130 ? 0.4 * besideBody : besideBody;
}

/** From end to end, as long as the longest. */
function weaponIn({ hand }: ArmPose, { weapon, second }: Pose): Line | undefined {
  const held = [weapon, second].find((one) => one && Math.hypot(one.at[0] - hand[0], one.at[1] - hand[1]) < 70);
  if (!held) return undefined;
  const [x, y] = turned([0, 250], held.turn);
  const [atX, atY] = held.at;
  return [
    [atX - x, atY - y],
    [atX + x, atY + y],
  ];
}

/** All of what is near an arm follows it, and less of what is farther away; the lower edge of the picture never does. */
export function pullOf({ limbs, freedom, head }: LivingArm, at: Point): number {
  const near = Math.max(...limbs.map(({ line, width }) => share(distance(at, line), width + 50, width)));
  const fromHead = Math.hypot(at[0] - head[0], at[1] - head[1]);
  return freedom * within(near) * within(share(fromHead, 60, 95)) * within(share(at[1], 0, -100));
}

const within = (value: number) => Math.max(0, Math.min(1, value));

function distance([x, y]: Point, [[ax, ay], [bx, by]]: Line): number {
  const [dx, dy] = [bx - ax, by - ay];
  const along = within(((x - ax) * dx + (y - ay) * dy) / (dx * dx + dy * dy));
  return Math.hypot(x - ax - dx * along, y - ay - dy * along);
}
