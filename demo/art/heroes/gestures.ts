/** How heroes move in their portraits: they breathe, look around, greet, and do what is their habit. */
import { eased, type Key, type Tracks, turnAt, turns } from '../figures/poses.ts';
import type { Feeling } from '../people/face.ts';
import type { Look } from '../people/look.ts';
import { poses } from './pose.ts';

/** All of it repeats itself after so many seconds. */
export const roundSeconds = 12.8;

/** A value over time. */
type Course = (time: number) => number;

const course = (text: string): Course => {
  const keys = turns(text);
  return (time) => turnAt(keys, time);
};

/** Waves that fit into the round as often as they are told to. */
const wave =
  (times: number, size: number, start = 0): Course =>
  (time) =>
    size * Math.sin(2 * Math.PI * ((time * times) / roundSeconds + start));

const sum =
  (...courses: readonly Course[]): Course =>
  (time) =>
    courses.reduce((total, one) => total + one(time), 0);
const times =
  (one: Course, size: number): Course =>
  (time) =>
    one(time) * size;
const later =
  (one: Course, start: number): Course =>
  (time) =>
    one(time - start);

/** Each breath comes in faster than it goes out. */
const breaths = 4;
const breath: Course = (time) => {
  const part = ((time * breaths) / roundSeconds) % 1;
  return part < 0.42 ? eased('soft', part / 0.42) : 1 - eased('soft', (part - 0.42) / 0.58);
};

/** When eyes are shut, when they look elsewhere, and when a feeling shows: they blink as the face changes. */
export const facesAt = {
  shut: [
    [0.32, 0.44],
    [2.5, 2.62],
    [4.1, 4.22],
    [5.5, 5.62],
    [7.6, 7.72],
    [9.9, 10.02],
    [11.5, 11.62],
  ],
  aside: [
    [4.22, 5.5],
    [10.02, 11.5],
  ],
  moved: [[0.44, 2.5]],
} as const;

/** From 0 to 1: how far somebody has turned to where his eyes go. */
const lookingAside = sum(course('0 0, 4.1 0, 4.6 1 snap, 5.4 1, 6 0'), course('0 0, 9.9 0, 10.4 1 snap, 11.4 1, 12 0'));

/** What a head does: how it leans, how far its face turns down, and how much the shoulders go along. */
interface Greeting {
  lean: Course;
  bow: Course;
  shoulders: Course;
}

const greetings = {
  nod: {
    lean: course('0 0, 0.3 1.5, 0.65 -3, 1 0.8, 1.35 -2, 1.9 0'),
    bow: course('0 0, 0.3 -0.4, 0.65 1 snap, 1 0, 1.35 0.7, 1.9 0'),
    shoulders: course('0 0, 0.7 -1, 1.9 0'),
  },
  laugh: {
    lean: course('0 0, 0.3 -2, 0.7 6, 1.6 5, 2.4 -1, 3 0'),
    bow: course('0 0, 0.3 0.3, 0.6 -0.9, 0.76 -0.3, 0.92 -0.9, 1.08 -0.3, 1.24 -0.8, 1.5 -0.2, 2.1 0'),
    shoulders: course('0 0, 0.6 1.6, 0.76 0.4, 0.92 1.6, 1.08 0.4, 1.24 1.4, 1.6 0.6, 2.4 0'),
  },
  toss: {
    lean: course('0 0, 0.2 -5, 0.65 7 snap, 1.7 5, 2.5 -1, 3.2 0'),
    bow: course('0 0, 0.2 0.7, 0.65 -1 snap, 1.7 -0.7, 2.5 0'),
    shoulders: course('0 0, 0.2 -1, 0.7 2, 1.7 1.6, 2.6 0'),
  },
  // Without haste: she bows to one side, and her sleeves float after her.
  sway: {
    lean: course('0 0, 0.4 -2, 1.3 8, 2.4 4, 3.4 -1, 4 0'),
    bow: course('0 0, 0.4 -0.2, 1.3 0.9, 2.4 0.3, 3.2 0'),
    shoulders: course('0 0, 0.5 -1, 1.5 3, 2.6 1, 3.6 0'),
  },
} satisfies Record<string, Greeting>;

/** What shows on somebody's face meanwhile. */
export const answers: Record<Feeling, readonly [Feeling, keyof typeof greetings]> = {
  stern: ['proud', 'nod'],
  proud: ['merry', 'toss'],
  sly: ['merry', 'laugh'],
  kind: ['merry', 'nod'],
  serene: ['kind', 'nod'],
  wild: ['bold', 'toss'],
  bold: ['merry', 'laugh'],
  merry: ['kind', 'nod'],
  daring: ['merry', 'laugh'],
  haughty: ['sly', 'toss'],
  sad: ['kind', 'sway'],
  grave: ['worried', 'nod'],
  worried: ['kind', 'nod'],
  grim: ['proud', 'nod'],
  furious: ['wild', 'toss'],
};

/** What arms can do, in degrees about the elbow: more raises the hand. */
interface ArmMotion {
  arm: Course;
  /** How much more the hand turns than the arm; below 0 it keeps upright what it holds. */
  wrist: number;
  /** How far a forearm that points at us stretches meanwhile, in pixels for each degree. */
  reach?: number;
}

const motions = {
  raise: { arm: course('0 0, 0.2 -4, 0.65 19 snap, 1.6 15, 2.4 -2, 3 0'), wrist: -0.45 },
  shake: { arm: course('0 0, 0.15 -6, 0.32 13, 0.48 -1, 0.64 13, 0.8 -1, 0.96 11, 1.3 2, 1.8 0'), wrist: 0.1 },
  wave: { arm: course('0 0, 0.3 10, 0.7 -4, 1.1 10, 1.5 -4, 1.9 8, 2.3 -2, 2.8 0'), wrist: 1.4 },
  fan: {
    arm: course('0 0, 0.25 5, 0.6 -6, 0.95 5, 1.3 -6, 1.65 5, 2 -6, 2.35 5, 2.7 -3, 3.2 0'),
    wrist: 2.2,
  },
  stroke: { arm: course('0 0, 0.3 5, 1.2 -18, 1.6 5, 2.5 -18, 3.1 0'), wrist: -0.3 },
  tap: { arm: course('0 0, 0.14 7, 0.28 0, 0.42 7, 0.56 0, 1.3 0, 1.44 7, 1.6 0'), wrist: 0.2 },
  float: { arm: course('0 0, 0.7 14, 1.6 -11, 2.5 12, 3.3 -4, 4 0'), wrist: 0.9 },
  // The fan comes up before the face, and goes down again.
  veil: { arm: course('0 0, 0.25 -5, 0.85 46, 2.2 42, 3.1 -3, 3.7 0'), wrist: -1.2, reach: 0.9 },
  still: { arm: () => 0, wrist: 0 },
} satisfies Record<string, ArmMotion>;
type Motion = keyof typeof motions;

/** What somebody does with each arm, by his pose. */
const habits: Record<string, Partial<Record<'near' | 'far', Motion>>> = {
  fan: { near: 'fan' },
  conjure: { near: 'fan', far: 'wave' },
  veil: { near: 'veil' },
  beard: { near: 'stroke', far: 'still' },
  musing: { near: 'tap' },
  roar: { near: 'shake', far: 'raise' },
  boast: { near: 'tap', far: 'shake' },
  shoulder: { near: 'tap' },
  // The foot of a shaft stays behind the panel: held aslant, it would bend if the hands went far.
  thrust: { near: 'tap', far: 'tap' },
  lance: { near: 'tap', far: 'tap' },
  sweep: { near: 'tap', far: 'tap' },
  cleave: { near: 'tap', far: 'tap' },
  // What both hands hold follows them only in part: if they went far, they would let go of it.
  draw: { near: 'still', far: 'still' },
  flute: { near: 'still', far: 'tap' },
  reading: { near: 'tap', far: 'tap' },
  welcome: { near: 'wave' },
  cast: { near: 'wave', far: 'raise' },
  flourish: { near: 'raise', far: 'wave' },
  charge: { near: 'raise', far: 'wave' },
  dance: { near: 'float', far: 'float' },
  drift: { near: 'float', far: 'float' },
  seal: { near: 'tap', far: 'raise' },
  twin: { near: 'shake', far: 'shake' },
  salute: { near: 'tap', far: 'tap' },
  crossed: { near: 'still', far: 'still' },
  rest: { near: 'still' },
  present: { near: 'raise', far: 'still' },
  rally: { near: 'still' },
  dare: { near: 'still', far: 'shake' },
  feast: { near: 'raise', far: 'still' },
  champion: { near: 'still', far: 'shake' },
  summon: { near: 'float', far: 'raise' },
  dispatch: { near: 'wave', far: 'still' },
  reach: { near: 'still', far: 'still' },
  notch: { near: 'tap', far: 'raise' },
  curse: { near: 'wave', far: 'shake' },
};

/** How an arm moves in a round: in the pose at the beginning and, once more, in the middle. */
function armCourse({ pose }: Look, side: 'near' | 'far'): ArmMotion {
  const { arm: motion, ...hand }: ArmMotion = motions[habits[pose]?.[side] ?? 'raise'];
  const start = side === 'near' ? 0 : 0.12;
  return { arm: sum(later(motion, start), times(later(motion, start + 6.5), 0.85), times(breath, 2.2)), ...hand };
}

/** How something follows what moves it: its swings per second, and how soon they calm. */
interface Spring {
  pace: number;
  calm: number;
}

const step = 1 / 60;

/** Begins later than its leader, goes a little too far and settles. */
function following(leader: Course, { pace, calm }: Spring): Course {
  const force = (2 * Math.PI * pace) ** 2;
  const friction = 4 * Math.PI * pace * calm;
  const count = Math.round(roundSeconds / step);
  const led = Array.from({ length: count }, (_, index) => leader(index * step));
  const angles: number[] = [];
  let [angle, speed] = [led[0], 0];
  // The second round begins as the first one has ended.
  for (let index = 0; index < 2 * count; index++) {
    speed += (force * (led[index % count] - angle) - friction * speed) * step;
    angle += speed * step;
    angles[index % count] = angle;
  }
  return (time) => angles[(Math.round(time / step) + count) % count];
}

/** One light wind blows through the whole picture. What it reaches later moves later: waves run from root to tip. */
const wind = (size: number, delay: number): Course =>
  times(later(sum(wave(3, 0.5), wave(5, 0.6), wave(8, 0.22, 0.3)), delay), size);

/** Whatever hangs or flies lags behind what carries it, and swings on. `size` is how much of the lag is seen. */
function trailing(leader: Course, { size, blown, ...spring }: Spring & { size: number; blown: Course }): Course {
  return sum(times(sum(following(leader, spring), times(leader, -1)), size), blown);
}

/** Root and tip of something loose; the tip trails behind the root. What is heavy `hangs` down, however it is carried. */
function flowing(
  name: string,
  leader: Course,
  { gust, delay = 0, hangs = 0, ...spring }: Spring & { gust: number; delay?: number; hangs?: number },
): Tracks {
  const blown = sum(wind(gust, delay), times(leader, -hangs));
  const root = trailing(leader, { ...spring, size: 1.2 - hangs, blown });
  const tip = trailing(sum(leader, root), { ...spring, size: 0.9, blown: wind(gust * 1.3, delay + 0.5) });
  return { [name]: { rotate: turning(root) }, [`${name}End`]: { rotate: turning(tip) } };
}

const sampleSeconds = 0.1;

/** Keys at the moments of a round, without those that lie on the line between their neighbours. */
function sampled<Value>(valueAt: (time: number) => Value, differ: (a: Value, b: Value, c: Value) => boolean) {
  const count = Math.round(roundSeconds / sampleSeconds);
  const all = Array.from(
    { length: count + 1 },
    (_, index): Key<Value> => ({
      time: index * sampleSeconds,
      value: valueAt((index % count) * sampleSeconds),
      pace: 'even',
    }),
  );
  return all.filter(
    (key, index) => index % count === 0 || differ(all[index - 1].value, key.value, all[index + 1].value),
  );
}

const bends = (before: number, value: number, after: number, least: number) =>
  Math.abs((before + after) / 2 - value) > least;

const turning = (one: Course) => sampled(one, (a, b, c) => bends(a, b, c, 0.04));
const moving = (x: Course, y: Course, least = 0.04) =>
  sampled(
    (time) => [x(time), y(time)] as const,
    (a, b, c) => bends(a[0], b[0], c[0], least) || bends(a[1], b[1], c[1], least),
  );

/** All bones of a portrait. Those who look left do all of it the other way round. */
export function movementOf(look: Look): Tracks {
  const side = look.mirrored ? -1 : 1;
  const greeting = greetings[answers[look.feeling][1]];
  const aside = (poses[look.pose].glance ?? 0) > 0 ? -1 : 1;
  // The chest begins, and the head comes after it.
  const shoulders = sum(greeting.shoulders, wave(2, 0.9), times(lookingAside, -0.8 * aside), times(breath, 0.5));
  const chest = times(following(shoulders, { pace: 2.6, calm: 0.8 }), side);
  const lean = sum(greeting.lean, wave(2, 1.3, 0.2), times(lookingAside, -3 * aside));
  const balance = times(later(chest, 0.15), -0.6);
  const head = sum(times(following(later(lean, 0.06), { pace: 2.2, calm: 0.55 }), side), balance);
  const bow = following(greeting.bow, { pace: 3, calm: 0.6 });
  const led = sum(chest, head);
  const [near, far] = [armCourse(look, 'near'), armCourse(look, 'far')];
  const cloth = { pace: 0.8, calm: 0.26 };
  return {
    chest: {
      translate: moving(wave(2, 2 * side), times(breath, 6)),
      rotate: turning(chest),
      scale: moving(
        (time) => 1 + 0.022 * breath(time),
        (time) => 1 + 0.02 * breath(time),
        0.0003,
      ),
    },
    // The head rises less than the chest, and later.
    head: {
      translate: moving(() => 0, sum(times(bow, -5), times(later(breath, 0.25), -2.5))),
      rotate: turning(head),
    },
    // The features move within the head, as if it turned: eyes go first.
    face: {
      translate: moving(times(lookingAside, 5 * aside * side), sum(times(greeting.bow, -5), times(lookingAside, 0.6))),
    },
    ...flowing('beard', led, { pace: 1.1, calm: 0.24, gust: 3.2, delay: 0.1 }),
    ...flowing('hair', led, { ...cloth, gust: 5.4, delay: 0.2 }),
    ...flowing('crest', led, { pace: 1.3, calm: 0.2, gust: 3.8 }),
    ...flowing('windLeft', led, { ...cloth, gust: 5, delay: 0.3 }),
    ...flowing('windRight', led, { ...cloth, gust: 5, delay: 0.7 }),
    ...armTracks('near', near, side),
    ...armTracks('far', far, -side),
    // Held in both hands
    held: {
      rotate: turning(times(following(near.arm, { pace: 2.4, calm: 0.6 }), 0.35 * side)),
      translate: moving(() => 0, times(later(breath, 0.2), 2)),
    },
    mount: {
      translate: moving(() => 0, wave(4, 3)),
      rotate: turning(
        times(sum(course('0 0, 0.5 -3, 1 2.5, 1.6 0'), course('0 0, 7 0, 7.4 -3, 8 3, 8.7 0'), wave(4, 1)), side),
      ),
    },
    stage: {
      translate: moving(() => 0, wave(2, 5)),
      scale: moving(
        (time) => 1.008 + wave(2, 0.008)(time),
        (time) => 1.012 + wave(2, 0.01)(time),
        0.0003,
      ),
    },
  };
}

/**
 * The shoulder begins, elbow and hand come after it and settle later, and the sleeve follows them all. `side` is 1 for
 * arms at the left, and -1 for others.
 */
function armTracks(name: 'near' | 'far', { arm, wrist, reach = 0 }: ArmMotion, side: number): Tracks {
  const joint = (part: number, delay: number, spring: Spring) =>
    times(following(later(arm, delay), spring), part * side);
  const shoulder = joint(0.32, 0.04, { pace: 3, calm: 0.8 });
  const elbow = joint(0.66, 0.12, { pace: 2.8, calm: 0.6 });
  const hand = joint(wrist, 0.22, { pace: 2.4, calm: 0.45 });
  return {
    // Shoulders rise with each breath.
    [`${name}Shoulder`]: {
      rotate: turning(shoulder),
      translate: moving(times(breath, -1.5 * side), times(later(breath, 0.12), 3.5)),
    },
    [`${name}Elbow`]: { rotate: turning(elbow) },
    [`${name}Hand`]: { rotate: turning(hand), translate: moving(times(elbow, reach), () => 0) },
    ...flowing(`${name}Sleeve`, sum(shoulder, elbow), {
      pace: 0.9,
      calm: 0.26,
      gust: 4,
      delay: name === 'near' ? 0.4 : 0,
      hangs: 0.7,
    }),
  };
}
