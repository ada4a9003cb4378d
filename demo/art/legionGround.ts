/** The fortified camp in which a legion lives: its buildings stand around a square, and members train between them. */
import { cityGround } from './city.ts';
import { palisade, tents } from './lands/landmarks.ts';
import { banner, watchtower, weaponRack } from './lands/sights.ts';
import { stand } from './lands/vista.ts';
import { vertical } from './paint.ts';
import { nations, palette } from './palette.ts';
import { random } from './random.ts';
import { circle, ellipse, group, line, outline, type Point, rect, shape } from './shapes.ts';
import { type Shapes, type Svg, times } from './svg.ts';
import { cityPicture } from './worldMap/cities.ts';
import { mountain } from './worldMap/mountains.ts';
import { wood } from './worldMap/scenery.ts';

const size = { width: 720, height: 1760 };
/** Where its back wall stands, and how far the trodden earth reaches from there. */
const [wall, earth] = [610, 690];
const square = { x: 360, y: 1010 };

/** A man of straw for the recruits. */
const dummy = (x: number, y: number): Shapes =>
  group(
    ellipse(0, 0, 20, 5, palette.ink, 'opacity=".25"') +
      line('M0 0V-62M-24-40H24', palette.ink, 8) +
      line('M0 0V-62M-24-40H24', '#8a5a34', 4) +
      shape('M-12-18Q-15-44 0-48Q15-44 12-18Z', vertical('#f0d690', '#b3863c'), outline(2)) +
      circle(0, -56, 9, '#ecd08a', outline(2)) +
      line('M-12-32H12', '#b83a2a', 3.4),
    `translate(${x} ${y})`,
  );

/** Slabs from the hall down to the bridge, and a round square before the altar. */
function slabs(): Shapes {
  const { x, y } = square;
  const stone = vertical('#efe6cd', '#d6c8a6');
  const avenue = (left: number, wide: number, color: string, more = '') => rect(left, 730, wide, 600, color, more);
  const ring = (reach: number, extra: string) => ellipse(x, y, 214 * reach, 112 * reach, 'none', extra);
  return (
    ellipse(x, y + 5, 222, 118, '#a98f62', 'opacity=".6"') +
    avenue(x - 42, 84, '#a98f62', 'opacity=".6"') +
    avenue(x - 36, 72, stone) +
    ellipse(x, y, 214, 112, stone) +
    ring(0.93, 'stroke="#b3a07a" stroke-width="3"') +
    ring(0.62, 'stroke="#b3a07a" stroke-width="2.4"') +
    times(16, (index) => {
      const [dx, dy] = [Math.cos((index * Math.PI) / 8), Math.sin((index * Math.PI) / 8)];
      return line(`M${x + dx * 134} ${y + dy * 70}L${x + dx * 198} ${y + dy * 104}`, '#b3a07a', 2);
    }) +
    times(11, (index) => {
      const at = 750 + index * 52;
      return Math.abs(at - y) < 112 ? '' : line(`M${x - 36} ${at}H${x + 36}`, '#b3a07a', 2);
    })
  );
}

/** What high phones show beyond the timber: mountains, the woods at their feet, and the tents of the guards. */
function beyond(): Shapes {
  const range = [40, 300, 520, 730].map((x, index) =>
    stand(mountain({ seed: index + 2 }), x, 452, [0.74, 0.6, 0.78, 0.66][index], index % 2 === 1),
  );
  const woods = times(7, (index) => stand(wood('mixed', index + 1), index * 120, 474 + (index % 2) * 14, 0.8));
  return range.join('') + woods + tents(nations[1], 0.5)({ ...size, top: 494 }, random('legion tents'));
}

export function legionGround(): Svg {
  const place = { ...size, top: wall - 62 };
  const isBuilt = ([x, y]: Point) => y > wall - 330 && y < wall + earth && x > -20 && x < 740;
  const along = (y: number, away: number, scale: number) =>
    [-1, 1].map((side) => stand(banner(nations[side < 0 ? 1 : 3], 92), square.x + side * away, y, scale)).join('');
  const yard =
    beyond() +
    shape(
      `M-10 ${wall - 4}H730V${wall + earth - 40}Q540 ${wall + earth + 16} 360 ${wall + earth}T-10 ${wall + earth - 30}Z`,
      vertical('#d9c797', ['#e3d3a6', 0.4], ['#d3c492', 0.85], ['#c3c08a', 1, 0.2]),
    ) +
    slabs() +
    palisade()(place, random('legion wall')) +
    stand(watchtower(true), 62, wall + 26, 0.92) +
    stand(watchtower(true), 660, wall + 26, 0.92) +
    stand(cityPicture({ kind: 'born', nation: 1 }), 74, wall + 112, 0.9) +
    stand(cityPicture({ kind: 'born', nation: 1 }), 650, wall + 104, 0.9) +
    along(872, 70, 1) +
    dummy(46, 1010) +
    dummy(104, 1030) +
    dummy(52, 1072) +
    stand(weaponRack(), 648, 1000, 0.86) +
    stand(weaponRack(), 84, 1196, 0.8) +
    along(1322, 70, 0.8);
  return cityGround({
    ...size,
    seed: 'legion',
    plan: {
      river: '-0.1 0.79, 0.2 0.772, 0.5 0.785, 0.78 0.77, 1.1 0.785',
      ways: [
        '0.5 0.74, 0.5 0.785, 0.5 0.83, 0.47 0.92, 0.5 1.05',
        '0.1 0.52, 0.22 0.535, 0.4 0.565',
        '0.88 0.52, 0.78 0.535, 0.6 0.565',
        '-0.1 0.9, 0.2 0.885, 0.48 0.9, 0.8 0.88, 1.1 0.9',
      ],
    },
    yard,
    isBuilt,
  });
}
