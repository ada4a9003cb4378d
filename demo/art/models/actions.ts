/** How the general moves: for each action the poses that he goes through, and between them what follows by itself. */
import { AnimationClip, Euler, MathUtils, Quaternion, QuaternionKeyframeTrack, VectorKeyframeTrack } from 'three';
import { bones } from './warrior.ts';

/** Degrees about the axes to the side, up and to the front; for `move` the way from where the root stands. The glaive's first is the one from upright. */
type Turn = readonly [x: number, y: number, z: number];
type Pose = Readonly<Partial<Record<string, Turn>>>;

interface Action {
  readonly seconds: number;
  /** Where in the action, from 0 to 1, each pose is reached. */
  readonly poses: readonly (readonly [at: number, pose: Pose])[];
  /** Cape, hair and feathers wave so often, by so many degrees. */
  readonly waves?: readonly [count: number, angle: number];
  /** Held back, as by a wind from the front. */
  readonly wind?: number;
}

const framesPerSecond = 20;

const rest: Pose = { armRight: [-6, 0, -4], armLeft: [4, 0, 8], handLeft: [-14, 0, 0], glaive: [3, 0, 0] };

const stride = (leg: number, height: number): Pose => ({
  move: [0, height, 0],
  legLeft: [-leg, 0, 0],
  shinLeft: [leg > 0 ? 14 : 52, 0, 0],
  legRight: [leg, 0, 0],
  shinRight: [leg > 0 ? 52 : 14, 0, 0],
  hips: [10, leg * 0.3, 0],
  chest: [4, -leg * 0.5, 0],
  head: [-10, leg * 0.2, 0],
  armLeft: [leg * 1.1, 0, 12],
  handLeft: [-58, 0, 0],
  armRight: [-22 - leg * 0.3, 0, -14],
  handRight: [-30, 0, 0],
  glaive: [58, 0, 0],
});
const passing = (side: number): Pose => ({
  ...stride(0, 3.4),
  legLeft: [side > 0 ? -18 : 4, 0, 0],
  shinLeft: [side > 0 ? 64 : 4, 0, 0],
  legRight: [side > 0 ? 4 : -18, 0, 0],
  shinRight: [side > 0 ? 4 : 64, 0, 0],
});

/** Feet apart, one before the other. */
const stance: Pose = {
  legLeft: [-20, 0, 6],
  shinLeft: [16, 0, 0],
  legRight: [18, 0, -8],
  shinRight: [10, 0, 0],
  move: [0, -1.6, 0],
};

/** Down from a leap. */
const landed: Pose = {
  ...stance,
  root: [0, 360, 0],
  move: [0, -7, 0],
  hips: [24, 10, 0],
  chest: [28, 10, 0],
  head: [-30, -10, 0],
  legLeft: [-62, 0, 8],
  shinLeft: [66, 0, 0],
  legRight: [24, 0, -8],
  shinRight: [44, 0, 0],
  armRight: [-60, 8, 0],
  handRight: [-8, 0, 0],
  glaive: [108, 0, 0],
  armLeft: [20, 0, 46],
};

const fallen: Pose = {
  root: [-86, 0, 0],
  move: [0, 12, 30],
  head: [-8, 24, 0],
  armLeft: [-8, 0, 62],
  armRight: [-10, 0, -56],
  handLeft: [-12, 0, 0],
  legLeft: [-10, 0, 10],
  shinLeft: [18, 0, 0],
  legRight: [4, 0, -8],
  glaive: [0, 0, -20],
  cape: [0, 0, 0],
};

const actions: Readonly<Record<string, Action>> = {
  idle: {
    seconds: 2.4,
    waves: [1, 5],
    poses: [
      [0, rest],
      [
        0.5,
        {
          ...rest,
          move: [0, -0.7, 0],
          chest: [2.4, 0, 0],
          head: [-1.6, 3, 0],
          armLeft: [6, 0, 11],
          armRight: [-4, 0, -6],
          glaive: [1, 0, 2],
        },
      ],
      [1, rest],
    ],
  },
  idle1: {
    seconds: 3.2,
    waves: [2, 5],
    poses: [
      [0, rest],
      [0.2, { ...rest, head: [0, 34, 0], chest: [0, 10, 0] }],
      [0.4, { ...rest, head: [2, 30, 0], chest: [0, 12, 0] }],
      [0.6, { ...rest, head: [0, -34, 0], chest: [0, -10, 0], armLeft: [-64, 0, 26], handLeft: [-86, 0, 0] }],
      [0.8, { ...rest, head: [0, -28, 0], chest: [0, -8, 0], armLeft: [-70, 0, 24], handLeft: [-92, 0, 0] }],
      [1, rest],
    ],
  },
  run: {
    seconds: 0.64,
    waves: [2, 9],
    wind: 34,
    poses: [
      [0, stride(44, 0)],
      [0.25, passing(-1)],
      [0.5, stride(-44, 0)],
      [0.75, passing(1)],
      [1, stride(44, 0)],
    ],
  },
  stun: {
    seconds: 1.6,
    waves: [1, 7],
    poses: [0, 0.25, 0.5, 0.75, 1].map((at) => {
      const [sin, cos] = [Math.sin(at * 2 * Math.PI), Math.cos(at * 2 * Math.PI)];
      const pose: Pose = {
        move: [0, -2.4, 0],
        legLeft: [-14, 0, 8],
        shinLeft: [24, 0, 0],
        legRight: [-10, 0, -8],
        shinRight: [24, 0, 0],
        hips: [8 + cos * 4, 0, sin * 6],
        chest: [8, 0, sin * 5],
        head: [12 + cos * 12, 0, sin * 16],
        armLeft: [-12, 0, 10],
        armRight: [-18, 0, -10],
        glaive: [12, 0, -sin * 10],
      };
      return [at, pose] as const;
    }),
  },
  freeze: {
    seconds: 0.5,
    poses: [0, 0.25, 0.5, 0.75, 1].map((at, index) => {
      const shiver = index % 2 ? 1.4 : -1.4;
      const pose: Pose = {
        move: [shiver * 0.3, -1.6, 0],
        hips: [6, shiver, 0],
        chest: [10, 0, shiver],
        head: [12, shiver * 1.5, 0],
        armLeft: [-44, -30, 8],
        handLeft: [-84, 0, 0],
        armRight: [-34, 26, -4],
        handRight: [-40, 0, 0],
        glaive: [4, 0, 0],
        legLeft: [-8, 0, -3],
        shinLeft: [16, 0, 0],
        legRight: [-8, 0, 3],
        shinRight: [16, 0, 0],
      };
      return [at, pose] as const;
    }),
  },
  // A cut from above
  attack1: {
    seconds: 0.9,
    waves: [1, 10],
    poses: [
      [0, rest],
      [
        0.3,
        {
          ...stance,
          hips: [-8, -20, 0],
          chest: [-10, -24, 0],
          head: [8, 30, 0],
          armRight: [-176, 0, -14],
          handRight: [-22, 0, 0],
          glaive: [-50, 0, 0],
          armLeft: [-120, 0, 10],
          handLeft: [-50, 0, 0],
        },
      ],
      [
        0.45,
        {
          ...stance,
          hips: [18, 14, 0],
          chest: [24, 18, 0],
          head: [-24, -20, 0],
          armRight: [-62, 10, 0],
          handRight: [-8, 0, 0],
          glaive: [104, 0, 0],
          armLeft: [-50, -20, 0],
          handLeft: [-30, 0, 0],
        },
      ],
      [
        0.65,
        {
          ...stance,
          hips: [16, 16, 0],
          chest: [22, 20, 0],
          head: [-22, -22, 0],
          armRight: [-54, 10, 0],
          handRight: [-8, 0, 0],
          glaive: [110, 0, 0],
          armLeft: [-44, -20, 0],
          handLeft: [-30, 0, 0],
        },
      ],
      [1, rest],
    ],
  },
  // A sweep from the side
  attack2: {
    seconds: 0.95,
    waves: [1, 12],
    poses: [
      [0, rest],
      [
        0.3,
        {
          ...stance,
          hips: [4, -46, 0],
          chest: [0, -36, 0],
          head: [0, 62, 0],
          armRight: [-66, -40, -30],
          handRight: [-10, 0, 0],
          glaive: [80, 0, 0],
          armLeft: [-60, 0, 0],
          handLeft: [-60, 0, 0],
        },
      ],
      [
        0.5,
        {
          ...stance,
          hips: [8, 50, 0],
          chest: [6, 44, 0],
          head: [-4, -58, 0],
          armRight: [-80, 40, 0],
          handRight: [-6, 0, 0],
          glaive: [92, 0, 0],
          armLeft: [10, 0, 40],
          handLeft: [-30, 0, 0],
        },
      ],
      [
        0.68,
        {
          ...stance,
          hips: [8, 58, 0],
          chest: [6, 48, 0],
          head: [-4, -62, 0],
          armRight: [-76, 44, 0],
          handRight: [-6, 0, 0],
          glaive: [92, 0, 0],
          armLeft: [12, 0, 44],
          handLeft: [-30, 0, 0],
        },
      ],
      [1, rest],
    ],
  },
  // All around in a leap, and down
  attack3: {
    seconds: 1.3,
    waves: [2, 14],
    poses: [
      [0, rest],
      [
        0.18,
        {
          ...stance,
          move: [0, -6, 0],
          hips: [20, -30, 0],
          chest: [10, -20, 0],
          legLeft: [-50, 0, 6],
          shinLeft: [70, 0, 0],
          legRight: [-30, 0, -6],
          shinRight: [70, 0, 0],
          armRight: [-40, 0, -30],
          glaive: [50, 0, 0],
        },
      ],
      [
        0.34,
        {
          root: [0, 130, 0],
          move: [0, 26, 0],
          chest: [-12, 0, 0],
          legLeft: [-40, 0, 0],
          shinLeft: [70, 0, 0],
          legRight: [10, 0, 0],
          shinRight: [60, 0, 0],
          armRight: [-130, 0, -20],
          handRight: [-10, 0, 0],
          glaive: [20, 0, 0],
          armLeft: [-90, 0, 20],
        },
      ],
      [
        0.48,
        {
          root: [0, 300, 0],
          move: [0, 24, 0],
          chest: [-14, 0, 0],
          legLeft: [-50, 0, 0],
          shinLeft: [60, 0, 0],
          legRight: [0, 0, 0],
          shinRight: [60, 0, 0],
          armRight: [-176, 0, -10],
          handRight: [-10, 0, 0],
          glaive: [-50, 0, 0],
          armLeft: [-130, 0, 10],
        },
      ],
      [0.6, landed],
      [0.78, { ...landed, armRight: [-58, 8, 0], glaive: [112, 0, 0] }],
      [1, { ...rest, root: [0, 360, 0] }],
    ],
  },
  hit: {
    seconds: 0.55,
    waves: [1, 12],
    poses: [
      [0, rest],
      [
        0.25,
        {
          move: [0, -2, -5],
          hips: [-16, 10, 0],
          chest: [-16, 12, 0],
          head: [14, -8, 0],
          legLeft: [-16, 0, 0],
          shinLeft: [22, 0, 0],
          legRight: [22, 0, 0],
          shinRight: [14, 0, 0],
          armLeft: [-40, 0, 44],
          handLeft: [-40, 0, 0],
          armRight: [-20, 0, -34],
          glaive: [-14, 0, 14],
        },
      ],
      [1, rest],
    ],
  },
  win: {
    seconds: 2,
    waves: [2, 8],
    poses: [
      [0, rest],
      [
        0.14,
        {
          ...rest,
          move: [0, -4, 0],
          legLeft: [-34, 0, 0],
          shinLeft: [54, 0, 0],
          legRight: [-34, 0, 0],
          shinRight: [54, 0, 0],
          chest: [12, 0, 0],
        },
      ],
      [
        0.28,
        {
          move: [0, 14, 0],
          chest: [-8, 0, 0],
          head: [-12, 0, 0],
          legLeft: [-20, 0, 8],
          shinLeft: [40, 0, 0],
          legRight: [6, 0, -8],
          shinRight: [30, 0, 0],
          armRight: [-168, 0, -16],
          glaive: [6, 0, 0],
          armLeft: [-150, 0, 30],
        },
      ],
      [
        0.42,
        {
          move: [0, -2, 0],
          chest: [-6, 0, 0],
          head: [-10, 0, 0],
          legLeft: [-14, 0, 10],
          shinLeft: [20, 0, 0],
          legRight: [-10, 0, -10],
          shinRight: [20, 0, 0],
          armRight: [-170, 0, -14],
          glaive: [2, 0, 0],
          armLeft: [6, 0, 40],
          handLeft: [-96, 0, 0],
        },
      ],
      [
        0.86,
        {
          chest: [-8, 0, 0],
          head: [-12, 0, 0],
          legLeft: [-4, 0, 10],
          legRight: [0, 0, -10],
          armRight: [-174, 0, -14],
          glaive: [0, 0, 0],
          armLeft: [6, 0, 42],
          handLeft: [-98, 0, 0],
        },
      ],
      [1, rest],
    ],
  },
  dead: {
    seconds: 1.1,
    poses: [
      [0, rest],
      [
        0.25,
        {
          move: [0, -3, -3],
          hips: [-10, 0, 0],
          chest: [-18, 8, 0],
          head: [-20, 0, 0],
          armLeft: [-50, 0, 50],
          armRight: [-40, 0, -50],
          legLeft: [-18, 0, 0],
          shinLeft: [34, 0, 0],
          legRight: [-8, 0, 0],
          shinRight: [40, 0, 0],
          glaive: [-10, 0, 0],
        },
      ],
      [0.62, fallen],
      [0.74, { ...fallen, root: [-80, 0, 0], head: [6, 24, 0] }],
      [0.86, fallen],
      [1, fallen],
    ],
  },
};

/** Whatever they do, the glaive keeps its own angle. */
const holdGlaive = ['hips', 'chest', 'armRight', 'handRight'];
const waving = ['cape', 'capeEnd', 'plume', 'plumeEnd'];
const still: Turn = [0, 0, 0];

export const warriorActions = (): AnimationClip[] =>
  Object.entries(actions).map(([name, action]) => {
    const count = Math.round(action.seconds * framesPerSecond);
    const times = Array.from({ length: count + 1 }, (_, frame) => (frame / count) * action.seconds);
    const parts = times.map((time) => time / action.seconds);
    const tracks = Object.keys(bones).map((bone) => {
      const turns = parts.flatMap((part) => quaternionOf(turnOf(action, bone, part)).toArray());
      return new QuaternionKeyframeTrack(`${bone}.quaternion`, times, turns);
    });
    const places = parts.flatMap((part) => poseAt(action, 'move', part));
    return new AnimationClip(name, action.seconds, [
      ...tracks,
      new VectorKeyframeTrack('root.position', times, places),
    ]);
  });

function turnOf(action: Action, bone: string, part: number): Turn {
  let [x, y, z] = poseAt(action, bone, part);
  if (bone === 'glaive') for (const holder of holdGlaive) x -= poseAt(action, holder, part)[0];
  const place = waving.indexOf(bone);
  if (place < 0) return [x, y, z];
  const [count, angle] = action.waves ?? [0, 0];
  const wave = angle * Math.sin(2 * Math.PI * (part * count - place * 0.16));
  return [x + (action.wind ?? 0) * (place < 2 ? 1 : -0.3) + wave + (place === 0 ? angle : 0), y, z];
}

/** Between two poses it goes slowly, then fast, then slowly. */
function poseAt({ poses }: Action, bone: string, part: number): Turn {
  const next = Math.max(
    1,
    poses.findIndex(([at]) => at >= part),
  );
  const [[from, one], [to, other]] = [poses[next - 1], poses[next]];
  const share = MathUtils.smootherstep(part, from, to);
  const [start, end] = [one[bone] ?? still, other[bone] ?? still];
  return [0, 1, 2].map((axis) => MathUtils.lerp(start[axis], end[axis], share)) as unknown as Turn;
}

const quaternionOf = (turn: Turn) =>
  new Quaternion().setFromEuler(new Euler(...(turn.map(MathUtils.degToRad) as [number, number, number]), 'YXZ'));
