/**
 * How long a crowded battle takes to pose: 48 figures of 40 bones, 30 pictures and 5 weighted meshes, each with a pose
 * of its own at every frame. Measured against the bare sums that move as many points, without any skeleton.
 */
import { Bitmap } from '#engine/resource/Bitmap';
import { Texture } from '#engine/resource/Texture';
import { Pose } from '#engine/skeleton/Pose';
import { PoseMeshes } from '#engine/skeleton/PoseMeshes';
import { readDocument } from '#engine/skeleton/readDocument';
import { Skeleton } from '#engine/skeleton/Skeleton';
import type { DocumentAttachment, SkeletonDocument } from '#engine/skeleton/SkeletonDocument';
import { makeSkinPieces } from '#engine/skeleton/skinPieces';
import { compare, judge } from './compare.ts';

const figureCount = 48;
const boneCount = 40;
const pictureCount = 30;
const meshCount = 5;
const [columns, rows] = [4, 6];
const budgetMs = 2;

const list = <T>(length: number, make: (index: number) => T): T[] => Array.from({ length }, (_, index) => make(index));

/** A net of points that follow two bones each. */
function net(mesh: number): DocumentAttachment {
  const corners = list(columns * rows, (index) => [index % columns, Math.floor(index / columns)] as const);
  const inner = corners.filter(([column, row]) => column < columns - 1 && row < rows - 1);
  return {
    type: 'mesh',
    path: 'cloth',
    uvs: corners.flatMap(([column, row]) => [column / (columns - 1), row / (rows - 1)]),
    triangles: inner.flatMap(([column, row]) => {
      const corner = row * columns + column;
      return [corner, corner + 1, corner + columns, corner + 1, corner + columns + 1, corner + columns];
    }),
    vertices: corners.flatMap(([column, row]) => {
      const bone = 2 + mesh * 5;
      return [2, bone, column * 10, row * 6, 0.6, bone + 1, column * 10 - 10, row * 6, 0.4];
    }),
  };
}

/** Limbs of five bones that swing to and fro on curves. */
function figure(): SkeletonDocument {
  const swing = (bone: number) => {
    const angles = [0, 9, 0, -9, 0].map((angle) => (bone % 2 ? angle : -angle));
    return { rotate: angles.map((angle, key) => ({ time: key / 4, angle, curve: [0.25, 0, 0.75, 1] })) };
  };
  const bones = list(boneCount, (bone) => {
    const parent = bone % 5 === 0 ? 0 : bone - 1;
    return {
      name: `${bone}`,
      x: 14,
      length: 14,
      ...(bone > 0 && { parent: `${parent}`, rotation: ((bone * 47) % 70) - 35 }),
    };
  });
  const pictures = list(pictureCount, (slot) => ({ name: `picture ${slot}`, bone: `${slot + 5}`, attachment: 'limb' }));
  const meshes = list(meshCount, (mesh) => ({ name: `mesh ${mesh}`, bone: '2', attachment: 'cloth' }));
  return {
    bones,
    slots: [...pictures, ...meshes],
    skins: {
      default: {
        ...Object.fromEntries(pictures.map(({ name }) => [name, { limb: { x: 6, width: 26, height: 16 } }])),
        ...Object.fromEntries(meshes.map(({ name }, mesh) => [name, { cloth: net(mesh) }])),
      },
    },
    animations: { walk: { bones: Object.fromEntries(bones.map(({ name }, bone) => [name, swing(bone)])) } },
  };
}

const region = {
  sheet: 0,
  x: 0,
  y: 0,
  width: 50,
  height: 50,
  rotated: false,
  fullWidth: 50,
  fullHeight: 50,
  left: 0,
  top: 0,
};
const atlas = {
  sheets: [{ picture: 'sheet.png', width: 100, height: 100 }],
  regions: [
    { ...region, name: 'limb' },
    { ...region, name: 'cloth' },
  ],
};
const data = readDocument(figure(), 'bench');
const skeleton = new Skeleton(data, makeSkinPieces(data, atlas, [new Texture(new Bitmap(null, 100, 100))], 'bench'));
const walk = skeleton.animationNamed('walk')!;
const figures = list(figureCount, () => ({ pose: new Pose(skeleton), meshes: new PoseMeshes() }));

let frame = 0;
function poseAll(): void {
  frame++;
  for (const [index, { pose, meshes }] of figures.entries()) {
    pose.take(walk, (frame * 16 + index * 37) % walk.duration);
    pose.place();
    meshes.update(pose);
  }
}

poseAll();
const pointsEach = figures[0].meshes.meshes.reduce((sum, { vertices }) => sum + vertices.length / 2, 0);
const points = new Float32Array(pointsEach * figureCount * 2).fill(1);
function movePoints(): void {
  const [cos, sin] = [Math.cos(frame), Math.sin(frame)];
  for (let i = 0; i < points.length; i += 2) {
    const [x, y] = [points[i], points[i + 1]];
    points[i] = cos * x - sin * y + 1;
    points[i + 1] = sin * x + cos * y + 1;
  }
}

const { ours, ratio } = compare(poseAll, movePoints, 300);
console.info(
  `${figureCount} figures of ${boneCount} bones and ${pointsEach} points: ${ours.toFixed(2)} ms (at most ${budgetMs})`,
);
console.info(`against moving the points alone: ${ratio.toFixed(1)} times as long`);
judge(ours > budgetMs);
