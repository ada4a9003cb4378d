/**
 * The lands at the foot of sheets of paper, where lists leave room. They are nearly as light as the paper, for what is
 * written there counts more. Nothing stands in their skies nor at their lower edges, where it would be a stain beside the
 * lines, and nothing is round, for every sheet stretches them in its own way.
 */
import { building } from './buildings.ts';
import { reeds, willow } from './lands/plants.ts';
import { banner, watchtower } from './lands/sights.ts';
import { stand } from './lands/vista.ts';
import { mistBand, mountains, paperHill, pine } from './landscapes.ts';
import { vertical } from './paint.ts';
import { nations, palette } from './palette.ts';
import { type Dice, random } from './random.ts';
import { group, line, outline, rect, shape } from './shapes.ts';
import { picture, type Shapes, type Svg, times } from './svg.ts';

const [width, height] = [640, 340];
const water = '#b2d2ce';

/** Mountains in the mist, and before them a ground that fades away downwards, with what stands there. */
function paperLand(name: string, ground: string, faintness: number, sights: (dice: Dice) => Shapes): Svg {
  const dice = random(name);
  const behind =
    mountains(dice, width, height * 0.66, height * 0.62, 3, paperHill, 0.55) +
    mistBand(dice, width, height * 0.5, palette.paper, 0.9) +
    mountains(dice, width, height * 0.72, height * 0.3, 4, '#86ab96', 0.6) +
    mistBand(dice, width, height * 0.66, palette.paper, 0.7) +
    rect(0, height * 0.68, width, height * 0.3, vertical([ground, 0, 0], [ground, 0.3, 0.7], [ground, 1, 0]));
  return picture(width, height, group(behind, '', 'opacity=".55"') + group(sights(dice), '', `opacity="${faintness}"`));
}

/** A tower of five roofs, as seen from afar. */
const farTower = (x: number, y: number, ink: string) =>
  times(5, (level) => {
    const [roof, top] = [26 - level * 4, y - 14 - level * 17];
    const body = rect(x - roof * 0.5, top, roof, 14, ink, 'opacity=".55"');
    return (
      body +
      shape(
        `M${x - roof} ${top + 3}Q${x - roof * 0.5} ${top} ${x} ${top - 8}Q${x + roof * 0.5} ${top} ${x + roof} ${top + 3}Z`,
        ink,
      )
    );
  }) + line(`M${x} ${y - 88}V${y - 108}`, ink, 2.5);

/** A house of farmers, as seen from afar. */
const farHouse = (x: number, y: number) =>
  rect(x - 13, y - 14, 26, 14, '#d9c39a') +
  shape(`M${x - 20} ${y - 12}Q${x - 9} ${y - 16} ${x} ${y - 28}Q${x + 9} ${y - 16} ${x + 20} ${y - 12}Z`, '#a8694f');

/** Crane that looks for fish, standing in the water. */
const wader = (x: number, y: number, scale: number, ink: string) =>
  group(
    shape('M-16-16Q-4-32 12-26L16-22Q4-12-16-16Z', '#fff') +
      line('M10-24Q20-30 17-38T23-48M23-48l9 4M-2-15V3M4-16V3', ink, 2.4) +
      line('M-22 4h50M-6 10h26', ink, 1.6, 'opacity=".5"') +
      shape('M-16-16L-22-12L-6-18Z', ink),
    `translate(${x} ${y}) scale(${scale} ${Math.abs(scale)})`,
  );

/** A river with its cranes. */
export const paperHills = (): Svg =>
  paperLand('hills', water, 0.55, (dice) => {
    const leaf = '#97b5a1';
    const ink = '#a08a68';
    return (
      farTower(128, 218, ink) +
      wader(346, 275, 1, ink) +
      wader(448, 265, -0.75, ink) +
      times(3, (index) => pine(dice, 22 + index * 38, 265 + index * 5, 74 - index * 14, leaf)) +
      farHouse(550, 252) +
      farHouse(582, 258) +
      times(2, (index) => pine(dice, width - 16 - index * 124, 258, 58 - index * 12, leaf))
    );
  });

/** The street of a town on market day. */
export const paperTown = (): Svg =>
  paperLand(
    'town',
    '#e0cfa4',
    0.3,
    () =>
      stand(building({ kind: 'tower', width: 124 }), 322, 248) +
      stand(building({ kind: 'tavern', width: 166 }), 88, 266) +
      stand(building({ kind: 'shop', width: 116 }), 236, 254) +
      stand(building({ kind: 'shop', width: 128 }), 430, 256) +
      stand(building({ kind: 'shop', width: 160 }), 562, 268) +
      stand(willow(3), 172, 272, 0.5) +
      stand(willow(5), 384, 270, 0.44),
  );

/** Tents and banners of an army. */
export const paperCamp = (): Svg =>
  paperLand(
    'camp',
    '#b9cf9f',
    0.3,
    (dice) =>
      stand(watchtower(), 60, 262, 0.62) +
      stand(building({ kind: 'tent', width: 130 }), 262, 250) +
      stand(building({ kind: 'tent', width: 180 }), 166, 268) +
      stand(banner(nations[1]), 336, 262, 0.6) +
      stand(building({ kind: 'tent', width: 130 }), 414, 250) +
      stand(building({ kind: 'tent', width: 190 }), 514, 270) +
      pine(dice, 604, 262, 76, '#5d8068'),
  );

/** Over a pond, seen from its bank. */
const archedBridge: Shapes =
  shape('M-120 0Q-60-62 0-62T120 0H74Q52-34 0-34T-74 0Z', vertical('#efe5ca', '#bbae92'), outline(2.4)) +
  line('M-112-22Q-56-84 0-84T112-22', '#a8382b', 5) +
  times(7, (index) => {
    const x = (index - 3) * 32;
    return line(`M${x} ${-84 + (x / 112) ** 2 * 54}v24`, '#a8382b', 5);
  });

/** A garden with its pond. */
export const paperGarden = (): Svg =>
  paperLand(
    'garden',
    water,
    0.3,
    () =>
      stand(willow(7), 36, 256, 0.56) +
      stand(building({ kind: 'temple', width: 150 }), 132, 256) +
      group(archedBridge, 'translate(318 272) scale(.86)') +
      stand(willow(2), 476, 258, 0.56) +
      stand(willow(5), 556, 272, 0.74) +
      stand(reeds(3), 226, 282, 0.36),
  );

/**
 * Far ranges, one behind the other, that rise out of the mist above any of these lands where a sheet is high. They are
 * fainter still, as rows and words often end before them.
 */
export function paperPeaks(): Svg {
  const dice = random('peaks 3');
  const height = 330;
  const far = mountains(dice, width, height * 0.62, height * 0.5, 3, paperHill, 0.38);
  const near = mountains(dice, width, height * 0.86, height * 0.42, 4, '#86ab96', 0.55);
  const mist = (y: number, opacity: number) => mistBand(dice, width, y, palette.paper, opacity);
  return picture(
    width,
    height,
    group(far + mist(height * 0.6, 0.8) + near + mist(height * 0.86, 0.9), '', 'opacity=".5"'),
  );
}
