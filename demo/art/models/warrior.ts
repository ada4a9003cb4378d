/** A general in armour, with glaive and cape. He is 100 high, and looks towards us. */
import { type BufferGeometry, Vector3 } from 'three';
import { nations, palette } from '../palette.ts';
import { Clay, type Hold, type Ring, type Tones } from './clay.ts';

/**
 * Measured from the origin of the whole figure at rest, not from the bone it hangs on.
 */
type Place = readonly [x: number, y: number, z: number];

/** Where each bone begins, and on which it hangs. */
export const bones: Readonly<Record<string, { at: Place; on?: string }>> = {
  root: { at: [0, 0, 0] },
  hips: { at: [0, 33, 0], on: 'root' },
  chest: { at: [0, 42, 0], on: 'hips' },
  head: { at: [0, 59, 0], on: 'chest' },
  plume: { at: [0, 101, -2], on: 'head' },
  plumeEnd: { at: [0, 106, -16], on: 'plume' },
  armLeft: { at: [14, 53, 0], on: 'chest' },
  handLeft: { at: [19.5, 42, 1.6], on: 'armLeft' },
  armRight: { at: [-14, 53, 0], on: 'chest' },
  handRight: { at: [-19.5, 42, 1.6], on: 'armRight' },
  glaive: { at: [-28, 32, 8], on: 'handRight' },
  legLeft: { at: [7, 29, 0], on: 'hips' },
  shinLeft: { at: [7.5, 15, 0], on: 'legLeft' },
  legRight: { at: [-7, 29, 0], on: 'hips' },
  shinRight: { at: [-7.5, 15, 0], on: 'legRight' },
  cape: { at: [0, 55, -9], on: 'chest' },
  capeEnd: { at: [0, 33, -13], on: 'cape' },
};

const [, , shu] = nations;
const cloth: Tones = ['#5fa57d', shu.cloth, shu.clothDark];
const gold: Tones = ['#ffe9a8', '#e0a63c', '#8a5a1e'];
const bronze: Tones = [palette.bronzeLight, palette.bronze, palette.bronzeDark];
const red: Tones = ['#e2604a', palette.cinnabar, palette.cinnabarDark];
const skin: Tones = ['#ffe3c6', '#fbd0a8', '#e9ad84'];
const black: Tones = ['#4a3b3a', '#2c2223', '#171213'];
const steel: Tones = ['#f4f7f7', '#b7c3c9', '#6f7f88'];
const white = '#fffaf0';

/** The head's middle and half its size. It tapers to the chin. */
const head = { y: 77, width: 18.4, height: 18.6, depth: 16.6 };

/**
 * Clay numbers the bones by their place in this list, and the skeleton is made in the same order.
 * Sorting or filtering the names here alone would tie the skin to the wrong bones. Side 1 is his
 * left, at positive x, because he looks along positive z.
 */
export function warriorBody(): BufferGeometry {
  const clay = new Clay(Object.keys(bones));
  legs(clay);
  robe(clay);
  armour(clay);
  for (const side of [1, -1]) arm(clay, side);
  face(clay);
  hair(clay);
  crown(clay);
  cape(clay);
  glaive(clay);
  return clay.build();
}

function legs(clay: Clay): void {
  for (const [side, name] of [
    [1, 'Left'],
    [-1, 'Right'],
  ] as const) {
    const [leg, shin] = [`leg${name}`, `shin${name}`];
    // The ring at the knee lies near the start of the shin bone and goes half with each bone, so
    // the leg bends there without a break.
    const knee: Hold = { [leg]: 0.5, [shin]: 0.5 };
    const x = 7.5 * side;
    clay.loft(
      [
        { x, y: 12, width: 6, hold: { [shin]: 1 } },
        { x, y: 16, width: 6.4, hold: knee },
        { x, y: 30, width: 7.5, hold: { [leg]: 1 } },
      ],
      { tones: black, bone: leg, corners: 10 },
    );
    // The boot has no holds of its own and goes wholly with the shin. Widths and depths count from
    // the middle: the sole, at z 3 with depth 9, reaches from -6 at the heel to 12 at the toes.
    clay.loft(
      [
        { x: x + side * 0.6, y: 0.2, z: 3, width: 6.4, depth: 9 },
        { x: x + side * 0.6, y: 4, z: 2.4, width: 6.4, depth: 8.4 },
        { x, y: 7.5, z: 0, width: 5.8, depth: 6 },
        { x, y: 13, z: 0, width: 7, depth: 7 },
        { x, y: 14.4, z: 0, width: 7, depth: 7 },
      ],
      { tones: bronze, bone: shin, corners: 12, square: 2.4 },
    );
  }
}

/** The skirt goes with the legs, the more the lower it is. */
function robe(clay: Clay): void {
  // The share of the leg grows from 0 at height 36 to its full 0.75 at height 18, and from the
  // middle out to 7 at the side. At x 3.5 and y 27 it is 0.5 * 0.75 * 0.5 = 0.1875, and the hips
  // carry the other 0.8125. At x 0 it is 0, so the change from one leg to the other makes no jump
  // in the cloth.
  const holdAt = ({ x, y }: Vector3): Hold => {
    const share = Math.max(0, Math.min(1, (36 - y) / 18)) * 0.75 * Math.min(1, Math.abs(x) / 7);
    return { hips: 1 - share, [x > 0 ? 'legLeft' : 'legRight']: share };
  };
  // The skirt, its hem and the plates share this hold. It depends on x and y only, so a plate
  // moves just as the cloth behind it at the same x and y does.
  const body = { bone: 'hips', holdAt, corners: 20 };
  const skirt: Ring[] = [
    { y: 15.5, width: 17.5, depth: 13.5 },
    { y: 17.5, width: 17.8, depth: 13.8 },
    { y: 27, width: 15.5, depth: 12 },
    { y: 40, width: 11.5, depth: 9 },
  ];
  clay.loft(skirt, { ...body, tones: cloth });
  // The two lowest rings of the skirt again, 0.5 wider, so that the gold lies outside the cloth.
  // Both rings must name their depth, for here it does not fall back to the width.
  const hem = skirt.slice(0, 2).map((ring) => ({ ...ring, width: ring.width + 0.5, depth: ring.depth! + 0.5 }));
  clay.loft(hem, { ...body, tones: gold, line: 0.5 });
  // Plates hang over it, at both sides and in front.
  for (const x of [-11.5, 0, 11.5]) {
    const z = x === 0 ? 11.4 : 4.6;
    const [width, depth] = x === 0 ? [5.6, 1.6] : [4.4, 7.4];
    // Rows stand at 33.4, 28 and 22.6. Each plate is 5.8 high but the rows are only 5.4 apart, so
    // they overlap by 0.4. The factor out grows from 1 to 1.13 and 1.26, which makes lower plates
    // wider and moves them outwards with the widening skirt.
    for (let row = 0; row < 3; row++) {
      const y = 33.4 - row * 5.4;
      const out = 1 + row * 0.13;
      clay.loft(
        [
          { x: x * out, y: y - 2.4, z: z * out, width: width * out, depth },
          { x: x * out, y: y + 3.4, z: z * out * 0.94, width: width * out * 0.92, depth },
        ],
        { ...body, tones: row % 2 ? red : gold, corners: 10, square: 4, line: 0.6 },
      );
    }
  }
}

function armour(clay: Clay): void {
  const body = { bone: 'chest', corners: 18, square: 2.3 };
  // Only the lowest ring is shared with the hips, which softens the bend at the waist. The rings
  // without a hold go wholly with the chest.
  clay.loft(
    [
      { y: 38, width: 12, depth: 9.2, hold: { hips: 0.6, chest: 0.4 } },
      { y: 43, width: 12.4, depth: 9.8 },
      { y: 50, width: 14.2, depth: 10.8 },
      { y: 55, width: 13, depth: 9.8 },
      { y: 59, width: 8, depth: 7.4 },
    ],
    { ...body, tones: gold },
  );
  // Scales, row over row, and a mirror that wards off evil
  for (const y of [42.6, 45.4, 48.2, 51]) {
    // The bands widen with the chest beneath: at 42.6 out is 0.47 and the width 12.47, at 51 it is
    // 2.15 and the width 14.15. A change to the rings of the chest needs a matching change here,
    // or the bands sink into it.
    const out = 0.35 + (y - 42) * 0.2;
    const ring = { width: 12 + out, depth: 9.3 + out * 0.6 };
    clay.loft(
      [
        { y: y - 0.5, ...ring },
        { y: y + 0.5, ...ring },
      ],
      { ...body, tones: bronze, line: 0 },
    );
  }
  const disc = { ...body, corners: 16, line: 0.6 };
  clay.ball({ y: 48.4, z: 10.2, width: 5.4, depth: 1.6 }, 5.2, { ...disc, tones: gold }, 6);
  // The mirror must stand before its gold rim: it reaches z 11.6 + 1.2 = 12.8, the rim only 10.2 +
  // 1.6 = 11.8.
  clay.ball({ y: 48.4, z: 11.6, width: 3.4, depth: 1.2 }, 3.3, { ...disc, tones: steel }, 6);
  // The belt covers the seam between chest and hips but goes with the hips alone. At 12.8 it is
  // wider than the chest at that height, and the buckle in front of it reaches z 11.8 against its
  // 10.2.
  clay.loft(
    [
      { y: 37.4, width: 12.8, depth: 10.2 },
      { y: 41.2, width: 12.8, depth: 10.2 },
    ],
    { ...body, bone: 'hips', tones: red, line: 0.7 },
  );
  clay.loft(
    [
      { y: 36.6, z: 10.2, width: 3.8, depth: 1.6 },
      { y: 42, z: 10.2, width: 3.8, depth: 1.6 },
    ],
    { ...body, bone: 'hips', tones: gold, square: 4, corners: 12, line: 0.7 },
  );
  // A scarf
  clay.loft(
    [
      { y: 54.6, z: 0.6, width: 10.5, depth: 9.6 },
      { y: 57, z: 0.6, width: 12, depth: 11 },
      { y: 60.4, z: 0.4, width: 10.5, depth: 9.8 },
    ],
    { ...body, tones: red },
  );
}

function arm(clay: Clay, side: number): void {
  const [upper, lower] = side > 0 ? ['armLeft', 'handLeft'] : ['armRight', 'handRight'];
  const elbow: Hold = { [upper]: 0.5, [lower]: 0.5 };
  // Mirrors only the middles of the rings. Their corners still go around the same way, so the
  // faces of both arms look outwards without being reversed.
  const at = (x: number) => x * side;
  // Rings go from the wrist up to the shoulder, as loft wants them from below to above. The one
  // shared by both bones lies beside the start of the hand bone, which serves as the elbow.
  clay.loft(
    [
      { x: at(22.4), y: 34.5, z: 6, width: 4.6, hold: { [lower]: 1 } },
      { x: at(21.6), y: 38, z: 4, width: 5, hold: { [lower]: 1 } },
      { x: at(19.6), y: 42.5, z: 1.6, width: 5.2, hold: elbow },
      { x: at(17.4), y: 48, z: 0, width: 5.4, hold: { [upper]: 1 } },
      { x: at(14), y: 54, z: 0, width: 5.4, hold: { [upper]: 1 } },
    ],
    { tones: cloth, bone: upper, corners: 10 },
  );
  clay.loft(
    [
      { x: at(22.8), y: 34, z: 6.2, width: 5.1 },
      { x: at(21.4), y: 39.5, z: 3.4, width: 5.5 },
    ],
    { tones: bronze, bone: lower, corners: 10, line: 0.7 },
  );
  // In the right fist the shaft of the glaive passes at x -28 and z 8, 3.6 from the middle of a
  // ball 4.4 wide. Moving the fist means moving the glaive bone as well.
  clay.ball({ x: at(24.4), y: 31.6, z: 7.4, width: 4.4 }, 4.1, { tones: skin, bone: lower, corners: 10 }, 5);
  // Shoulder plates, one over the other
  for (const [x, y, width, height] of [
    [18.4, 49.4, 6.6, 5.4],
    [16.6, 53.4, 7.8, 5.6],
  ] as const) {
    // The same hold for each corner: the plates follow the arm by 0.7 and stay with the chest by
    // 0.3, so a raised arm lifts them less than itself.
    const plate = { tones: gold, bone: upper, corners: 14, holdAt: () => ({ [upper]: 0.7, chest: 0.3 }) };
    clay.ball({ x: at(x), y, width, depth: width * 1.05 }, height, plate);
  }
}

/** Half the head's width and depth at a height. */
function headRing(y: number, above = 0): { y: number; width: number; depth: number } {
  // From -1 at the chin to 1 at the crown. Without the limits, a height beyond the head would
  // raise a negative number to a broken power below, which gives NaN.
  const part = Math.max(-1, Math.min(1, (y - head.y) / head.height));
  // The first factor rounds the head off towards both ends, the second narrows only the lower
  // half, by up to 24 percent. At y 67.7 part is -0.5, and the factors 0.916 and 0.909 give 0.833,
  // so half the width is about 15.3 instead of 18.4.
  const share = (1 - Math.abs(part) ** 2.5) ** 0.45 * (1 - 0.24 * Math.max(0, -part) ** 1.4);
  return { y, width: head.width * share + above, depth: head.depth * share + above };
}

/** A point of the face: degrees to the side, the height, and how far above the skin. */
function onFace(side: number, y: number, above: number): Vector3 {
  // The distance above the skin widens the ring at this height, but does not lift the point.
  const { width, depth } = headRing(y, above);
  // 0 degrees is straight ahead, and positive ones go towards positive x. At y 77, 90 degrees lie
  // at x 18.4, and 0 degrees at z 16.6.
  const way = (side * Math.PI) / 180;
  return new Vector3(Math.sin(way) * width, y, Math.cos(way) * depth);
}

/**
 * Points go against the clock as seen from the front, since patch builds its faces in that order.
 */
type Outline = readonly (readonly [side: number, y: number])[];

function face(clay: Clay): void {
  // The sine sets the rings closer together towards chin and crown, where the outline curves most.
  // 3.05 is a little less than pi, so the first and last ring keep about 7 percent of the size
  // instead of shrinking to a point.
  const rings = Array.from({ length: 15 }, (_, index) =>
    headRing(head.y + head.height * Math.sin((index / 14 - 0.5) * 3.05)),
  );
  clay.loft(rings, { tones: skin, bone: 'head', corners: 24 });
  /** Drawn for our right side, and for the other one as its mirror image. */
  const feature = (outline: Outline, color: string, above: number) => {
    for (const side of [1, -1]) {
      const points = outline.map(([x, y]) => onFace(x * side, y, above));
      // Mirroring turns the order of the points around, so the second side is reversed. Otherwise
      // it would face into the head and stay unseen.
      clay.patch(side > 0 ? points : points.reverse(), color, 'head');
    }
  };
  // The width is in degrees and the height in units of the figure: the cheek below spans 30 to 44
  // degrees, and 1.7 up and down.
  const oval = (x: number, y: number, width: number, height: number): Outline =>
    Array.from({ length: 14 }, (_, index) => {
      const way = (index / 14) * 2 * Math.PI;
      return [x + Math.cos(way) * width, y + Math.sin(way) * height];
    });
  feature(oval(37, 68.4, 7, 1.7), '#ee9f7d', 0.15);
  // Lid, white, iris, pupil and the light in it
  feature(
    [
      [10, 76.6],
      [13, 73],
      [20, 71.8],
      [28, 72.4],
      [33.6, 75],
      [36.6, 79],
      [30, 80.6],
      [20, 80.8],
      [13, 79.4],
    ],
    palette.ink,
    0.2,
  );
  // Each layer of the eye lies farther out than the one it covers: 0.2, 0.34, 0.46, 0.56 and 0.66.
  // Layers at the same distance would flicker through each other.
  feature(
    [
      [11.6, 76.4],
      [14, 73.8],
      [20, 72.8],
      [27, 73.2],
      [32, 75.4],
      [33, 77.6],
      [27, 78.6],
      [19, 78.8],
      [14, 78],
    ],
    white,
    0.34,
  );
  feature(oval(21, 75.9, 5.6, 3), '#6b3d1e', 0.46);
  feature(oval(21, 76, 3, 1.9), palette.ink, 0.56);
  feature(oval(23.4, 77.4, 1.5, 0.8), white, 0.66);
  // The lower edge goes outwards and the upper one comes back. The end near the nose is the lower
  // one, so the brow slants down towards the middle.
  feature(
    [
      [6.4, 82],
      [8, 80.8],
      [20, 82.8],
      [34, 84.6],
      [41, 83.8],
      [33, 87],
      [20, 85.8],
      [8, 83.8],
    ],
    black[2],
    0.4,
  );
  // For shapes that cross the middle and bring both of their sides along. Drawn as a feature, they
  // would lie there twice.
  const middle = (outline: Outline, color: string, above: number) =>
    clay.patch(
      outline.map(([x, y]) => onFace(x, y, above)),
      color,
      'head',
    );
  middle(
    [
      [-3, 70.8],
      [0, 70],
      [3, 70.8],
      [0, 71.2],
    ],
    '#b97350',
    0.3,
  );
  middle(
    [
      [-7.4, 66.5],
      [0, 65.4],
      [7.4, 66.5],
      [0, 66.3],
    ],
    '#8f3d30',
    0.3,
  );
  for (const side of [1, -1]) {
    const ear = { x: side * 18, y: 75, z: -1.4, width: 2.6, depth: 3.2 };
    clay.ball(ear, 4.2, { tones: skin, bone: 'head', corners: 10 }, 5);
  }
}

/**
 * All goes with the head except the tail. Its rings pass from plumeEnd over plume to the head, so
 * its root stays in the crown while the end swings. The tail climbs to 106.6 and comes down again
 * to 99, which is why it is bent: its rings have to stand across that way, not level.
 */
function hair(clay: Clay): void {
  // The cap keeps behind the face as long as its rings sit back: at y 84 its front is at z 12.6,
  // the head's at about 15.9. At 87.4 it reaches 17.2 against 14.7, and the hair comes out over
  // the forehead.
  const body = { tones: black, bone: 'head', corners: 20 };
  // The cap ends above the brow, and falls down to the neck behind.
  clay.loft(
    [
      { y: 60, z: -9, width: 9, depth: 6 },
      { y: 66, z: -7, width: 16, depth: 11 },
      { y: 75, z: -5.4, width: 18.8, depth: 13.4 },
      { y: 84, z: -3, width: 19.4, depth: 15.6 },
      { y: 87.4, z: -0.2, width: 18.6, depth: 17.4 },
      { y: 92, z: -0.4, width: 14.6, depth: 13.8 },
      { y: 95.6, z: -0.6, width: 8, depth: 7.8 },
      { y: 97, z: -0.6, width: 2.6, depth: 2.6 },
    ],
    body,
  );
  for (const side of [1, -1]) {
    // One ring of a strand, given for the side of positive x. The strands are listed from their
    // thin tip upwards.
    const lock = (x: number, y: number, z: number, width: number) => ({ x: x * side, y, z, width, depth: width * 1.3 });
    clay.loft([lock(16, 62, 7.6, 0.4), lock(17.4, 67, 7.4, 1.6), lock(18, 76, 6.4, 2.4), lock(17, 87, 6, 3)], {
      ...body,
      corners: 8,
    });
    // Strands over the brow, parted in the middle
    clay.loft([lock(15.6, 83.4, 11.4, 0.5), lock(11, 86.6, 13.4, 2.4), lock(3.4, 91.6, 12.4, 3.4)], {
      ...body,
      corners: 8,
      line: 0.6,
    });
  }
  // The tail of hair that is held by the crown
  clay.loft(
    [
      { y: 66, z: -27, width: 0.8, hold: { plumeEnd: 1 } },
      { y: 76, z: -27.4, width: 4, hold: { plumeEnd: 1 } },
      { y: 90, z: -24, width: 5.2, hold: { plumeEnd: 1 } },
      { y: 101, z: -16, width: 5, hold: { plume: 0.5, plumeEnd: 0.5 } },
      { y: 106, z: -7, width: 4.6, hold: { plume: 1 } },
      { y: 106.6, z: -1.6, width: 3.4, hold: { plume: 1 } },
      { y: 99, z: -0.6, width: 3.4, hold: { head: 1 } },
    ],
    { ...body, bone: 'plume', corners: 10, isBent: true },
  );
}

function crown(clay: Clay): void {
  const body = { tones: gold, bone: 'head', corners: 20 };
  clay.loft(
    [
      { y: 87.2, z: -0.4, width: 19.2, depth: 17.9 },
      { y: 90, z: -0.4, width: 17.8, depth: 16.7 },
    ],
    { ...body, line: 0.7 },
  );
  // Leans back with the head as it rises, from z 17.4 to 13.4, and runs out almost to a point.
  const crest: Ring[] = [
    { y: 86.6, z: 17.4, width: 6.8, depth: 1.5 },
    { y: 90.4, z: 16.8, width: 7.4, depth: 1.5 },
    { y: 94.4, z: 15, width: 3, depth: 1.3 },
    { y: 99, z: 13.4, width: 0.5, depth: 0.6 },
  ];
  clay.loft(crest, { ...body, corners: 12 });
  // Its front at z 19.9 stands clear of the crest behind it, which reaches 18.3 at this height.
  clay.ball({ y: 90, z: 18.6, width: 2.3, depth: 1.3 }, 2.5, { ...body, tones: red, corners: 12, line: 0.5 }, 6);
  // Holds the root of the tail, which ends inside it at y 99 with a width of 3.4. The upper rings
  // name no depth and are round.
  clay.loft(
    [
      { y: 95.6, z: -0.6, width: 6, depth: 6 },
      { y: 98, z: -0.6, width: 4.4 },
      { y: 101.6, z: -0.8, width: 5.4 },
    ],
    { ...body, corners: 12 },
  );
  // Long pheasant feathers
  for (const side of [1, -1]) {
    const feather = [
      [5, 97, 11, 0.9],
      [11, 109, 6, 1.3],
      [19, 117, -3, 1.4],
      [28, 118, -13, 1.4],
      [35, 112, -22, 1.2],
      [39, 103, -28, 0.4],
    ] as const;
    const rings = feather.map(([x, y, z, width], index): Ring => {
      // The root goes with the head and the tip with the plume. The third of the six points has 2
      // / 5 = 0.4, so the head carries 0.6 and the plume 0.4. Bending adds rings between them,
      // which take the hold of the nearer point unblended.
      const share = index / (feather.length - 1);
      return { x: x * side, y, z, width, hold: { head: 1 - share, plume: share } };
    });
    clay.loft(rings, { ...body, tones: ['#f3d58a', '#c98a3a', '#7a4520'], corners: 6, line: 0.6, isBent: true });
  }
}

/**
 * A thin closed body, so it can be seen from before and behind. The top is fixed to the chest, and
 * the ring at 33, where the lower bone begins, is shared by both bones of the cape to let it fold
 * softly.
 */
function cape(clay: Clay): void {
  clay.loft(
    [
      { y: 10, z: -20, width: 21, depth: 1.2, hold: { capeEnd: 1 } },
      { y: 22, z: -16.4, width: 19.6, depth: 1.2, hold: { capeEnd: 1 } },
      { y: 33, z: -13.4, width: 17.4, depth: 1.2, hold: { cape: 0.5, capeEnd: 0.5 } },
      { y: 45, z: -11.2, width: 14.6, depth: 1.4, hold: { cape: 1 } },
      { y: 57, z: -8.4, width: 11.6, depth: 1.6, hold: { chest: 1 } },
    ],
    { tones: red, bone: 'cape', corners: 16 },
  );
}

function glaive(clay: Clay): void {
  // The weapon is drawn around the place of its bone, so changing x or z in the table moves all
  // its parts along. The height is left out, as the shaft runs past the bone on both sides.
  const [x, , z] = bones.glaive!.at;
  const body = { bone: 'glaive', corners: 8 };
  clay.loft(
    [
      { x, y: 1, z, width: 1.3 },
      { x, y: 80, z, width: 1.3 },
    ],
    { ...body, tones: ['#8f5a3a', '#5f3523', '#341b13'] },
  );
  clay.loft(
    [
      { x, y: -1, z, width: 0.6 },
      { x, y: 3.4, z, width: 2 },
      { x, y: 5, z, width: 2 },
    ],
    { ...body, tones: gold },
  );
  clay.loft(
    [
      { x, y: 69, z, width: 1.6 },
      { x, y: 74.6, z, width: 3.8 },
      { x, y: 78, z, width: 1.8 },
    ],
    { ...body, tones: red },
  );
  // Hides the joint: the shaft ends at 80 and the blade begins at 82, both within this collar from
  // 77.4 to 82.4.
  clay.loft(
    [
      { x, y: 77.4, z, width: 2.6 },
      { x, y: 81, z, width: 3 },
      { x, y: 82.4, z, width: 2.2 },
    ],
    { ...body, tones: gold },
  );
  // The blade is flat, and bends away from whoever holds it.
  clay.loft(
    [
      { x, y: 82, z, width: 2.2, depth: 0.9 },
      { x: x - 1.6, y: 87, z, width: 5, depth: 1 },
      { x: x - 2.6, y: 95, z, width: 6.4, depth: 1 },
      { x: x - 1.4, y: 103, z, width: 5.6, depth: 0.9 },
      { x: x + 1.6, y: 110, z, width: 3, depth: 0.8 },
      { x: x + 4.6, y: 115, z, width: 0.4, depth: 0.3 },
    ],
    { ...body, tones: steel, corners: 12 },
  );
}
