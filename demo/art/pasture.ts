/** The land of the horses: what lies on the meadow before their stable. */
import { tuft } from './city.ts';
import { fence, sheaves } from './lands/foregrounds.ts';
import { reeds, willow } from './lands/plants.ts';
import { stand } from './lands/vista.ts';
import { palette } from './palette.ts';
import { random } from './random.ts';
import { ellipse, group, line, type Point, pointList, shape, smooth, trace } from './shapes.ts';
import { famousCoats, steed } from './steeds.ts';
import { round, type Shapes, times } from './svg.ts';

/** A horse that waits to be ridden; (x, y) is the ground below it. The red one looks to the left. */
const waiting = (x: number, y: number, size: number, mount: number): Shapes =>
  ellipse(x, y - 3, size * 0.4, size * 0.05, palette.ink, 'opacity=".25"') +
  stand(steed(famousCoats[mount], size), x, y + size * 0.07, 1, mount === 0);

/** The way from the hills to the viewer, and the brook beside it. */
const way = smooth(pointList('400 596, 470 680, 330 800, 300 960, 430 1120, 440 1300, 300 1480, 330 1780'), 12);
const brook = smooth(pointList('740 700, 640 780, 610 900, 660 1040, 600 1200, 640 1380, 580 1560, 620 1780'), 12);

/** A band that grows wider towards the viewer. */
function band(points: readonly Point[], from: number, to: number, fill: string, extra = ''): Shapes {
  const side = (turn: number) =>
    points.map(([x, y], index): Point => [x + turn * (from + ((to - from) * index) / points.length), y]);
  return shape(`${trace(side(-1))}${trace(side(1).reverse()).replace('M', 'L')}Z`, fill, extra);
}

/** Lies on a meadow of 720 × 1760. */
export function pasture(): Shapes {
  const dice = random('pasture');
  const stones = way
    .filter((_, index) => index % 3 === 1)
    .map(([x, y]) => ellipse(x + dice.between(-30, 30), y, dice.between(5, 11), dice.between(2.5, 5), '#b9a06c'));
  const ripples = brook
    .filter((_, index) => index % 4 === 2)
    .map(([x, y]) => line(`M${round(x - 18)} ${round(y)}q9-5 18 0t18 0`, '#fff', 2.4));
  const grass = times(90, () => tuft([dice.between(10, 710), dice.between(640, 1740)]));
  return (
    band(way, 12, 62, '#8f9a55', 'opacity=".5"') +
    band(way, 8, 52, '#dccb94', 'opacity=".85"') +
    group(stones.join(''), '', 'opacity=".6"') +
    band(brook, 16, 62, '#6f8f52') +
    band(brook, 12, 52, '#8fc4c4') +
    band(brook, 5, 26, '#b9dfd8', 'opacity=".8"') +
    group(ripples.join(''), '', 'opacity=".7"') +
    grass +
    waiting(650, 660, 58, 1) +
    waiting(240, 1194, 100, 3) +
    stand(willow(1), 700, 1010, 1.1) +
    stand(reeds(2), 560, 1130, 0.7) +
    waiting(190, 1392, 164, 0) +
    [0, 1, 2].map((index) => stand(fence(), 20 + index * 122, 1430, 1)).join('') +
    stand(reeds(5), 690, 1500, 1) +
    stand(sheaves(), 250, 1560, 1.1)
  );
}
