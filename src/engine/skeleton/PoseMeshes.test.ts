/*
 * Runs small skeleton documents through reading, cutting pieces from the atlas, posing and mesh
 * building, and compares the meshes with numbers worked out by hand. Most tests go through
 * `drawn`, which does these steps in order and returns copies of the meshes. They share one atlas
 * of two sheets, so the place of a mesh's texture in `sheets` tells which sheet it draws from.
 * Documents have y upwards while meshes have it downwards, so heights above the origin come out
 * negative. One test instead writes a skeleton file and reads it back, and the last also checks
 * the warnings.
 */
import { expect, test, vi } from 'vitest';
import { Bitmap } from '../resource/Bitmap.ts';
import { Texture } from '../resource/Texture.ts';
import { Pose } from './Pose.ts';
import type { Mesh } from './PoseMesh.ts';
import { PoseMeshes } from './PoseMeshes.ts';
import { readDocument } from './readDocument.ts';
import { Skeleton } from './Skeleton.ts';
import type { SkeletonDocument } from './SkeletonDocument.ts';
import { readSkeletonAtlas } from './skeletonAtlas.ts';
import { readSkFile, writeSkFile } from './skFile.ts';
import { makeSkinPieces } from './skinPieces.ts';

/**
 * `plain` takes 10 to 30 of 100 across and 20 to 60 of 200 down, so its u and v both run from 0.1
 * to 0.3. `turned` lies on its side, 40 wide and 20 high, so u runs from 0.5 to 0.9 and v from 0.5
 * to 0.6. Its full picture is 30 × 50: with 2 missing at the left and 4 below, 8 are missing at
 * the right and 6 at the top.
 */
const atlas = readSkeletonAtlas(`
sheet.png
size: 100,200
format: RGBA8888
filter: Linear,Linear
repeat: none
plain
  rotate: false
  xy: 10, 20
  size: 20, 40
  orig: 20, 40
  offset: 0, 0
  index: -1
turned
  rotate: true
  xy: 50, 100
  size: 20, 40
  orig: 30, 50
  offset: 2, 4
  index: -1

second.png
size: 50,50
other
  rotate: false
  xy: 0, 0
  size: 50, 50
`);
const sheets = atlas.sheets.map(({ width, height }) => new Texture(new Bitmap(null, width, height)));

/** What is drawn of a document, by its animation "move" if it has one. */
function drawn(document: SkeletonDocument, { seconds = 0, skin = 0 } = {}): Mesh[] {
  const data = readDocument(document, 'test');
  const skeleton = new Skeleton(data, makeSkinPieces(data, atlas, sheets, 'test'));
  const pose = new Pose(skeleton);
  pose.skin = skin;
  // Data times are milliseconds, hence the factor. A document without "move" passes null here.
  pose.take(skeleton.animationNamed('move'), seconds * 1000);
  pose.place();
  const meshes = new PoseMeshes();
  meshes.update(pose);
  // A mesh rewrites its vertices in place on each update, so only a copy can be kept. Entries from
  // `count` on don't belong to the frame.
  return meshes.meshes.slice(0, meshes.count).map((mesh) => mesh.snapshot());
}

/**
 * Adding 0 turns -0 into 0: flipping y makes -0 out of 0, and `toEqual` tells the two apart.
 */
const rounded = (numbers: Float32Array) => Array.from(numbers, (number) => Math.round(number * 100) / 100 + 0);

/** A skeleton of one bone and a slot for each picture; slots are called like what they show. */
function still(slots: SkeletonDocument['slots'], more: Partial<SkeletonDocument> = {}): SkeletonDocument {
  const names = slots!.map(({ name }) => name);
  const box = { width: 10, height: 10 };
  // Each slot can show any of the three pictures as a region of 10 × 10, so its `attachment` alone
  // decides which sheet it needs.
  const skin = Object.fromEntries(names.map((name) => [name, { plain: box, turned: box, other: box }]));
  return { bones: [{ name: 'root' }], slots, skins: { default: skin }, ...more };
}

test('a picture lies where the atlas says, turned and without its empty edges', () => {
  const region = { type: 'region', width: 30, height: 50, x: 100 } as const;
  const mesh = { type: 'mesh', uvs: [0, 0, 1, 1, 0, 1], triangles: [0, 1, 2], vertices: [0, 0, 9, 9, 0, 9] } as const;
  // Both slots share sheet and look, so a single mesh holds the region's four points followed by
  // the three of the mesh.
  const [picture] = drawn({
    bones: [{ name: 'root', y: 10 }],
    slots: [
      { name: 'region', bone: 'root', attachment: 'turned' },
      { name: 'mesh', bone: 'root', attachment: 'plain' },
    ],
    skins: { default: { region: { turned: region }, mesh: { plain: { ...mesh, uvs: [...mesh.uvs] } as never } } },
  });
  // 30 × 50 around (100, -10) with y downwards, less 2 at the left, 8 at the right, 6 at the top and 4 below.
  expect(rounded(picture.vertices)).toEqual([87, -29, 107, -29, 107, 11, 87, 11, 0, -10, 9, -19, 0, -19]);
  // The region's points start at its upper left corner. As the picture lies turned, going right
  // lowers v from 0.6 to 0.5 and going down raises u from 0.5 to 0.9.
  expect(rounded(picture.uvs)).toEqual([0.5, 0.6, 0.5, 0.5, 0.9, 0.5, 0.9, 0.6, 0.1, 0.1, 0.3, 0.3, 0.1, 0.3]);
  // The region takes points 0 to 3, so the triangle 0, 1, 2 of the mesh moves up by 4.
  expect([...picture!.indices]).toEqual([0, 1, 2, 0, 2, 3, 4, 5, 6]);
});

test('what shares sheet and look is drawn in one go, in drawing order', () => {
  // `clear` has no opacity and is skipped before looks are compared, so `c` and `d` still share a
  // mesh although it stands between them.
  const slots: SkeletonDocument['slots'] = [
    { name: 'a', bone: 'root', attachment: 'plain' },
    { name: 'b', bone: 'root', attachment: 'turned' },
    { name: 'light', bone: 'root', attachment: 'plain', blend: 'additive', color: 'ff800080' },
    { name: 'c', bone: 'root', attachment: 'other' },
    { name: 'clear', bone: 'root', attachment: 'plain', color: 'ffffff00' },
    { name: 'd', bone: 'root', attachment: 'other' },
    { name: 'empty', bone: 'root' },
  ];
  const summary = (seconds: number) => {
    // Moving `light` 4 places forward takes it from place 2 to 6, behind which nothing follows.
    // The key at 2 seconds has no offsets and brings back the order of rest.
    const animations = { move: { drawOrder: [{ time: 1, offsets: [{ slot: 'light', offset: 4 }] }, { time: 2 }] } };
    return drawn(still(slots, { animations }), { seconds }).map(({ texture, indices, color, alpha, blendMode }) => {
      // A region has two triangles, so six indices make one picture.
      return `${sheets.indexOf(texture)}: ${indices.length / 6} ${color.toString(16)} ${alpha.toFixed(1)} ${blendMode}`;
    });
  };
  const plain = '0: 2 ffffff 1.0 normal';
  // Opacity 80 of ff is 128 / 255, about 0.502, which prints as 0.5.
  const light = '0: 1 ff8000 0.5 add';
  const other = '1: 2 ffffff 1.0 normal';
  expect([summary(0), summary(1), summary(2)]).toEqual([
    [plain, light, other],
    [plain, other, light],
    [plain, light, other],
  ]);
});

/** A square of 10 with its lower left corner at (0, 0), as a mesh of four points. */
const square = {
  type: 'mesh',
  uvs: [0, 1, 1, 1, 1, 0, 0, 0],
  triangles: [0, 1, 2, 0, 2, 3],
  vertices: [0, 0, 10, 0, 10, 10, 0, 10],
} as const satisfies object;

test('a skin shows its own attachments and else those of the first; keys bend a mesh and what is linked to it', () => {
  // The offset skips the two numbers of the first point, so the second one moves by (8, 4) at 1
  // second and by half of that, (4, 2), at 0.5: from (10, 0) to (14, 2), drawn at (14, -2).
  const shift = [{ time: 0 }, { time: 1, offset: 2, vertices: [8, 4] }];
  const document = {
    bones: [{ name: 'root' }],
    slots: [
      { name: 'a', bone: 'root', attachment: 'plain' },
      { name: 'b', bone: 'root', attachment: 'plain' },
    ],
    skins: {
      default: { a: { plain: square }, b: { plain: { width: 2, height: 2 } } },
      festive: { a: { plain: { type: 'linkedmesh', parent: 'plain', path: 'other' } } },
    },
    animations: { move: { deform: { default: { a: { plain: shift } } } } },
  } as unknown as SkeletonDocument;
  const bent = [0, 0, 14, -2, 10, -10, 0, -10];
  expect(drawn(document, { seconds: 0.5 }).map(({ vertices }) => rounded(vertices))).toEqual([
    [...bent, -1, -1, 1, -1, 1, 1, -1, 1],
  ]);
  // The second skin has no entry for `b`, which falls back to the first skin. Its `a` draws from
  // the other sheet, so the two no longer fit in one mesh, yet it bends by the keys made for its
  // parent.
  expect(
    drawn(document, { seconds: 0.5, skin: 1 }).map(({ texture, vertices }) => [
      sheets.indexOf(texture),
      rounded(vertices),
    ]),
  ).toEqual([
    [1, bent],
    [0, [-1, -1, 1, -1, 1, 1, -1, 1]],
  ]);
});

/** Area of the drawn triangles, and the middle of the picture in them. */
function measure({ vertices, uvs, indices }: Mesh): number[] {
  let area = 0;
  let u = 0;
  let v = 0;
  for (let i = 0; i < indices.length; i += 3) {
    // Indices count points, while the arrays hold two numbers for each.
    const [a, b, c] = [indices[i] * 2, indices[i + 1] * 2, indices[i + 2] * 2];
    const [abX, abY] = [vertices[b] - vertices[a], vertices[b + 1] - vertices[a + 1]];
    const [acX, acY] = [vertices[c] - vertices[a], vertices[c + 1] - vertices[a + 1]];
    // Half the cross product of two sides; without `Math.abs` triangles of opposite winding would
    // cancel out.
    const size = Math.abs(abX * acY - abY * acX) / 2;
    area += size;
    // The mean of three corners is the middle of a triangle, and weighting by size makes the
    // result independent of how clipping splits the square.
    u += (size * (uvs[a] + uvs[b] + uvs[c])) / 3;
    v += (size * (uvs[a + 1] + uvs[b + 1] + uvs[c + 1])) / 3;
  }
  // Without any area the middle is NaN, so callers have to drop such meshes before comparing.
  return [area, u / area, v / area].map((value) => Math.round(value * 1000) / 1000);
}

test('a mesh is cut down to what the atlas has kept of its picture, and hangs on its bones as before', () => {
  // The right half is 15 higher. Of the width 2/30 are missing at the left and 8/30 at the right.
  const vertices = [1, 0, 0, 0, 1, 1, 1, 10, 0, 1, 1, 1, 10, 10, 1, 1, 0, 0, 10, 1];
  const [mesh] = drawn({
    bones: [{ name: 'low' }, { name: 'high', y: 15 }],
    slots: [{ name: 'a', bone: 'low', attachment: 'turned' }],
    skins: { default: { a: { turned: { ...square, vertices } } } },
  } as unknown as SkeletonDocument);
  const { vertices: corners, uvs } = mesh;
  const spanOf = (numbers: Float32Array, axis: number) => {
    const along = rounded(numbers).filter((_, index) => index % 2 === axis);
    return [Math.min(...along), Math.max(...along)];
  };
  // The cut mesh must reach exactly to the edges of what the sheet holds, on both axes.
  expect([spanOf(uvs, 0), spanOf(uvs, 1)]).toEqual([
    [0.5, 0.9],
    [0.5, 0.6],
  ]);
  // 10 × 2 / 30 is 0.67 and 10 × 22 / 30 is 7.33.
  expect(spanOf(corners, 0)).toEqual([0.67, 7.33]);
  // Each corner's height is checked against its place in the picture: 10 - 10v for the flat square
  // plus 1.5 for each unit of x, as the right side is 15 higher over a width of 10. At u = 0.5, v
  // is 6 / 50 = 0.12.
  const off = Array.from({ length: corners.length / 2 }, (_, i) => {
    const v = (uvs[i * 2] * 100 - 50 + 6) / 50; // how far down the picture it is, which lies turned on the sheet
    return Math.round((-corners[i * 2 + 1] - (10 - v * 10) - 1.5 * corners[i * 2]) * 1000) / 1000 + 0;
  });
  expect(new Set(off)).toEqual(new Set([0]));
});

// Each row has the clipping polygon and the expected area, u and v. The corner keeps 5 to 10 on
// both axes, with its middle at (7.5, 7.5), so u is 0.75 and v, which runs downwards, 0.25. The
// notch takes a triangle of 25 off the top, which lowers the middle to 3.89 and gives v = 0.611.
test.each([
  ['a corner', [5, 5, 15, 5, 15, 15, 5, 15], [25, 0.75, 0.25]],
  ['the other way round', [5, 15, 15, 15, 15, 5, 5, 5], [25, 0.75, 0.25]],
  ['a form with a notch', [0, 0, 10, 0, 10, 10, 5, 5, 0, 10], [75, 0.5, 0.611]],
  ['nothing', [20, 20, 30, 20, 30, 30], []],
])('clipping leaves %s, up to its last slot', (_, vertices, left) => {
  const clip = { type: 'clipping', end: 'inside', vertexCount: vertices.length / 2, vertices };
  const meshes = drawn({
    bones: [{ name: 'root' }],
    slots: ['clip', 'inside', 'outside'].map((name) => ({ name, bone: 'root', attachment: 'other' })),
    skins: { default: { clip: { other: clip }, inside: { other: square }, outside: { other: square } } },
  } as unknown as SkeletonDocument);
  // `inside` is the end slot and still clipped, while `outside` keeps its full 100. Where nothing
  // is left, the area filter drops the mesh.
  expect(meshes.map(measure).filter(([area]) => area > 0)).toEqual([...(left.length ? [left] : []), [100, 0.5, 0.5]]);
});

test('a skeleton file holds what the document says', () => {
  // The document has all three kinds of constraint, regions, meshes, a linked mesh, a path and a
  // clipping shape, besides names outside ASCII and a negative number, so each has to survive the
  // round trip.
  const data = readDocument(
    {
      bones: [
        { name: '根', length: 4 },
        { name: 'arm', parent: '根', x: -0.5, transform: 'noScale' },
      ],
      slots: [
        { name: 'a', bone: 'arm', attachment: 'plain', blend: 'screen' },
        { name: 'b', bone: 'arm' },
      ],
      ik: [{ name: 'ik', bones: ['arm'], target: '根' }],
      transform: [{ name: 'transform', bones: ['arm'], target: '根', scaleX: 2, order: -1 }],
      path: [{ name: 'path', bones: ['arm'], target: 'b', rotateMode: 'chain' }],
      skins: {
        default: {
          a: { plain: square, other: { width: 3, height: 4 }, link: { type: 'linkedmesh', parent: 'plain' } },
          b: {
            path: { type: 'path', vertexCount: 1, vertices: [1, 0, 3, 4, 1] },
            clip: { type: 'clipping', end: 'b' },
          },
        },
      },
      events: { hit: { int: -7, string: '命中' } },
      animations: {
        move: {
          bones: { arm: { rotate: [{ angle: 90, curve: [0.25, 0, 0.75, 1] }, { time: 0.5 }] } },
          slots: { a: { attachment: [{ name: null }] } },
          deform: { default: { a: { plain: [{ vertices: [1] }] } } },
          drawOrder: [{ offsets: [{ slot: 'a', offset: 1 }] }],
          events: [{ time: 0.25, name: 'hit' }],
        },
      },
    } as unknown as SkeletonDocument,
    'test',
  );
  expect(readSkFile(writeSkFile({ data, atlas }))).toEqual({ data, atlas });
});

test('what is missing or unknown is named in the log, and the rest is drawn', () => {
  const warnings: string[] = [];
  vi.spyOn(console, 'warn').mockImplementation((line) => warnings.push(line));
  const document = {
    ...still([
      { name: 'a', bone: 'root', attachment: 'plain' },
      { name: 'b', bone: 'root', attachment: 'gone' },
    ]),
    physics: [],
    ik: [{ name: 'reach', bones: ['root'], target: 'nobody' }],
    animations: { move: { bones: { tail: {}, root: { wobble: [] } } } },
  } as unknown as SkeletonDocument;
  // `still` only offers the three pictures of the atlas. With this entry the slot finds its
  // attachment, and what is missing is the picture.
  document.skins!.default!.b!.gone = { width: 1, height: 1 };
  document.skins!.default!.b!.odd = { type: 'cloud' } as never;
  // `b` has no piece to draw, so only the mesh of `a` is left.
  expect(drawn(document)).toHaveLength(1);
  // The whole list is compared in order, so an additional or repeated warning fails as well.
  expect(warnings).toEqual([
    'Skeleton test: unknown section "physics"',
    'Skeleton test: constraint "reach" is left out: it names an unknown bone or slot',
    'Skeleton test: attachment "odd" is of an unknown type "cloud"',
    'Skeleton test: animation "move" moves an unknown bone "tail"',
    'Skeleton test: animation "move" has unknown keys "wobble"',
    'Skeleton test: no picture for gone',
  ]);
});
