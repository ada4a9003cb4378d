/*
 * Checks where bones end up after keys, parent modes and constraints have had their say. Each case
 * writes a tiny skeleton document, which `posed` reads, poses and places. `pointOf` then turns
 * points of a bone into skeleton coordinates, rounded to hundredths, for comparison with numbers
 * in the tables. The cases build their own skeleton and pose, so none depends on what ran before
 * it.
 */
import { expect, test } from 'vitest';
import { worldSize } from './bones.ts';
import { Pose } from './Pose.ts';
import { readDocument } from './readDocument.ts';
import { Skeleton } from './Skeleton.ts';
import type {
  DocumentAttachment,
  DocumentBone,
  DocumentBoneTimelines,
  DocumentIk,
  DocumentPath,
  DocumentTransform,
  SkeletonDocument,
} from './SkeletonDocument.ts';

/** Poses a document, by its animation "move" if it has one. */
function posed(document: SkeletonDocument, seconds = 0): Pose {
  const skeleton = new Skeleton(readDocument(document, 'test'));
  const pose = new Pose(skeleton);
  // Times in documents are in seconds, those of a pose in ms. `take` only writes the bones' own
  // numbers, so `world` holds nothing of use until `place` has run.
  pose.take(skeleton.animationNamed('move'), seconds * 1000);
  pose.place();
  return pose;
}

/**
 * Adding 0 turns -0 into 0, which `toEqual` tells apart: -0.001 would otherwise come out as -0.
 */
const round = (value: number) => Math.round(value * 100) / 100 + 0;

/** Where a point of a bone lies in the skeleton. */
function pointOf({ skeleton, world }: Pose, bone: string, x = 0, y = 0): number[] {
  // An unknown name gives index -1 and so an empty slice: the result is NaN, not the place of some
  // other bone.
  const at = skeleton.data.bones.findIndex(({ name }) => name === bone) * worldSize;
  const [xx, yx, xy, yy, left, top] = [...world.slice(at, at + worldSize)] as [
    number,
    number,
    number,
    number,
    number,
    number,
  ];
  // The bone's x axis is (xx, xy) and its y axis (yx, yy), counted from its origin (left, top).
  return [round(xx * x + yx * y + left), round(xy * x + yy * y + top)];
}

// The child's origin is the same in all modes: 10 along the parent's doubled x axis, so 20 up from
// (10, 0). Only its axes differ: 5 along x ends at (10, 30) in full, but at (10, 25) without the
// scale.
test.each<[DocumentBone['transform'], number[], number[]]>([
  ['normal', [10, 30], [12, 20]],
  ['onlyTranslation', [15, 20], [10, 22]],
  ['noRotationOrReflection', [15, 20], [10, 24]],
  ['noScale', [10, 25], [12, 20]],
  ['noScaleOrReflection', [10, 25], [8, 20]],
])('a bone takes over from its parent what its mode says: %s', (transform, alongX, alongY) => {
  // The parent's x points up and is twice as long, its y points right: it is turned by a quarter and mirrored.
  const parent = { name: 'parent', x: 10, rotation: 90, scaleX: 2, scaleY: -1 };
  const pose = posed({ bones: [parent, { name: 'child', parent: 'parent', x: 10, transform }] });
  expect(pointOf(pose, 'child')).toEqual([10, 20]);
  expect([pointOf(pose, 'child', 5), pointOf(pose, 'child', 0, 2)]).toEqual([alongX, alongY]);
});

// The tip starts at (10, 0), so one point shows shifts, turns and stretching alike. `Pose` mixes
// neighbouring keys plainly, which would take 170 and -170 through 0; the turn through 180 has to
// be in the timeline's values before `take` sees them.
test.each<[string, DocumentBoneTimelines, seconds: number, tip: number[]]>([
  ['rest before the first key', { translate: [{ time: 1, x: 5 }] }, 0.9, [10, 0]],
  ['evenly', { translate: [{ x: 0 }, { time: 2, x: 8, y: 4 }] }, 0.5, [12, 1]],
  ['the last key stays', { scale: [{ x: 1 }, { time: 1, x: 3 }] }, 7, [30, 0]],
  [
    'in jumps',
    {
      translate: [
        { x: 1, curve: 'stepped' },
        { time: 1, x: 8 },
      ],
    },
    0.99,
    [11, 0],
  ],
  // This curve is at 0.15625 of the way after 0.2265625 of the time.
  ['on a curve', { translate: [{ curve: [0.25, 0, 0.75, 1] }, { time: 1, x: 16 }] }, 0.2265625, [12.5, 0]],
  ['the shorter way round', { rotate: [{ angle: 170 }, { time: 1, angle: -170 }] }, 0.5, [-10, 0]],
  ['askew', { shear: [{ x: 90 }] }, 0, [0, 10]],
])('keys move a bone: %s', (_, timelines, seconds, tip) => {
  const pose = posed({ bones: [{ name: 'bone' }], animations: { move: { bones: { bone: timelines } } } }, seconds);
  expect(pointOf(pose, 'bone', 10)).toEqual(tip);
});

const limb = (upper: Partial<DocumentBone> = {}): DocumentBone[] => [
  { name: 'root' },
  { name: 'upper', parent: 'root', length: 10, ...upper },
  { name: 'lower', parent: 'upper', x: 10, length: 10 },
  { name: 'target', parent: 'root', x: 10, y: 10 },
];

// The target is 14.14 from the root and the limb 20 long, so it has to bend. At half scale it is
// only 10 long and ends at (7.07, 7.07), unless it may stretch. With half the mix, the upper bone
// stops at 45 degrees, between its own 90 and the solution's 0.
test.each<[string, Partial<DocumentIk>, Partial<DocumentBone>, joint: number[], tip: number[]]>([
  ['bends to one side', {}, {}, [10, 0], [10, 10]],
  ['or to the other', { bendPositive: false }, {}, [0, 10], [10, 10]],
  ['is straight when the target is too far', {}, { scaleX: 0.5, scaleY: 0.5 }, [3.54, 3.54], [7.07, 7.07]],
  ['stretches if it may', { stretch: true, uniform: true }, { scaleX: 0.5, scaleY: 0.5 }, [5, 5], [10, 10]],
  ['goes half the way', { mix: 0.5 }, { rotation: 90 }, [7.07, 7.07], [7.07, 17.07]],
])('a limb reaches for its target: it %s', (_, ik, upper, joint, tip) => {
  const constraint = { name: 'reach', bones: ['upper', 'lower'], target: 'target', ...ik };
  const pose = posed({ bones: limb(upper), ik: [constraint] });
  expect([pointOf(pose, 'lower'), pointOf(pose, 'lower', 10)]).toEqual([joint, tip]);
});

test('a squeezed limb and one whose joint lies aside still reach', () => {
  for (const [upper, lower] of [
    [{ scaleX: 1.5, scaleY: 0.8 }, {}],
    [{}, { y: 4 }],
  ]) {
    const [root, first, second, target] = limb(upper) as [DocumentBone, DocumentBone, DocumentBone, DocumentBone];
    const bones = [root, first, { ...second, ...lower }, target];
    const pose = posed({ bones, ik: [{ name: 'reach', bones: ['upper', 'lower'], target: 'target' }] });
    // Only the tip is compared, since the joint is no longer 10 from the root: it is 15 away in
    // the first case and about 10.77 in the second.
    expect(pointOf(pose, 'lower', 10)).toEqual([10, 10]);
  }
});

// The offset counts along the leader's axes, its scale included: 2 along x is 6 up and 1 along y
// is 1 to the left, hence (9, 6). The scale offset is added, 3 - 1 = 2, so the tip lies 20 further
// on.
test.each<[string, Partial<DocumentTransform>, place: number[], tip: number[]]>([
  ['all of it', {}, [10, 0], [10, 30]],
  ['half of its turn and place', { rotateMix: 0.5, translateMix: 0.5, scaleMix: 0 }, [5, 2.5], [12.07, 9.57]],
  ['with an offset', { rotation: -90, x: 2, y: 1, scaleX: -1 }, [9, 6], [29, 6]],
  ['on top of its own', { relative: true, scaleMix: 0 }, [10, 5], [10, 15]],
  ['what the target does within its parent', { local: true, scaleMix: 0 }, [10, 0], [10, 10]],
])('a bone follows another one: %s', (_, constraint, place, tip) => {
  const bones: DocumentBone[] = [
    { name: 'root' },
    { name: 'leader', parent: 'root', x: 10, rotation: 90, scaleX: 3 },
    { name: 'follower', parent: 'root', y: 5 },
  ];
  const pose = posed({ bones, transform: [{ name: 'follow', bones: ['follower'], target: 'leader', ...constraint }] });
  expect([pointOf(pose, 'follower'), pointOf(pose, 'follower', 10)]).toEqual([place, tip]);
});

/** A path over three points, each with a handle before and after it: 10 to the right, then 10 up. */
const one = 10 / 3;
const two = 20 / 3;
/**
 * Handles at thirds make each curve a straight line walked evenly. The first and last handles
 * matter only when the path is closed: they then lead straight from (10, 10) back to (0, 0), which
 * adds 14.14 to the length of 20.
 */
const corner = [one, one, 0, 0, one, 0, two, 0, 10, 0, 10, one, 10, two, 10, 10, two, two];

// A position of 0.75 is 15 of 20, at (10, 5); the second bone then starts at 21, 1 beyond the open
// end. In the chain the first bone points from (6, 0) to the path's place at 6 + 6 + 1 = 13, which
// is (10, 3), and the second starts at the first one's tip, off the path.
test.each<[string, Partial<DocumentPath>, Partial<DocumentAttachment>, first: number[][], second: number[][]]>([
  [
    'their lengths apart',
    {},
    {},
    [
      [0, 0],
      [6, 0],
    ],
    [
      [6, 0],
      [12, 0],
    ],
  ],
  [
    'from a part of it on',
    { position: 0.75 },
    {},
    [
      [10, 5],
      [10, 11],
    ],
    [
      [10, 11],
      [10, 17],
    ],
  ],
  [
    'a fixed distance apart',
    { spacingMode: 'fixed', spacing: 15 },
    {},
    [
      [0, 0],
      [6, 0],
    ],
    [
      [10, 5],
      [10, 11],
    ],
  ],
  [
    'round a closed one',
    { position: 0.5, spacing: -6 },
    { closed: true },
    [
      [10, 7.07],
      [10, 13.07],
    ],
    [
      [10, 7.07],
      [10, 13.07],
    ],
  ],
  [
    'like a chain',
    { rotateMode: 'chain', positionMode: 'fixed', position: 6, spacing: 1 },
    {},
    [
      [6, 0],
      [10.8, 3.6],
    ],
    [
      [10.8, 3.6],
      [10.06, 9.55],
    ],
  ],
])('bones lie along a path: %s', (_, constraint, path, first, second) => {
  const pose = posed({
    bones: [
      { name: 'root' },
      { name: 'a', parent: 'root', length: 6, y: 50 },
      { name: 'b', parent: 'root', length: 6 },
    ],
    slots: [{ name: 'path', bone: 'root', attachment: 'path' }],
    skins: { default: { path: { path: { type: 'path', vertexCount: 9, vertices: corner, ...path } } } },
    path: [{ name: 'lay', bones: ['a', 'b'], target: 'path', ...constraint }],
  });
  expect([pointOf(pose, 'a'), pointOf(pose, 'a', 6)]).toEqual(first);
  expect([pointOf(pose, 'b'), pointOf(pose, 'b', 6)]).toEqual(second);
});
