import { mixed } from '../effects/tools.ts';
import { castIn, glow, vertical } from '../paint.ts';
import { random } from '../random.ts';
import { circle, ellipse, group, rect, shape } from '../shapes.ts';
import { define, picture, place as put, round, type Shapes, type Size, type Svg, times } from '../svg.ts';
import { fieldOf } from './battleground.ts';

interface Sky {
  middle: string;
  edge: string;
  glow: string;
  rays: string;
  sparks: string;
}

const night = { middle: '#1d1a38', edge: '#0d1026', sparks: '#fff3d0' };

/** What stands behind fighters while one of them does something great: light that rushes through the night. */
export const fury = (color: string, place?: Partial<Size>): Svg => rush({ ...night, glow: color, rays: color }, place);

/** And behind the blow that ends the fight: ink on paper. */
export const inkFury = (place?: Partial<Size>): Svg =>
  rush({ middle: '#fbf3df', edge: '#e0cfa6', glow: '#ffffff', rays: '#2b2530', sparks: '#c8321f' }, place);

/**
 * Behind the most famous, the place for which they are remembered rises out of that night. It has the colour of the light,
 * and no ground: fighters who stood on another one for a moment would seem to have been carried off.
 */
export const legend = (ground: Svg, color: string, place?: Partial<Size>): Svg =>
  rush({ ...night, glow: color, rays: color }, place, sightOf(ground, color, place));

function sightOf(ground: Svg, color: string, place?: Partial<Size>): Shapes {
  const { width, top } = fieldOf(place);
  const foot = top + 210;
  const fade = define(
    'mask',
    `x="0" y="0" width="${width}" height="${foot}" maskUnits="userSpaceOnUse"`,
    rect(0, 0, width, foot, vertical('#000', ['#fff', 0.4], ['#fff', (top + 60) / foot], '#000')),
  );
  const { edge, sparks } = night;
  const tones = [edge, mixed(color, edge, 0.62), mixed(color, edge, 0.22), mixed(color, sparks, 0.4)];
  const sight = group(put(ground, 0, 0), '', `filter="${castIn(tones, [0, 0, width, foot])}"`);
  return group(sight, '', `mask="${fade}"`);
}

/** Rays that rush from all edges to the middle. `nearest` is how near they come to it, as a share of the way to the corners. */
function rays({ width, height }: Size, broad: string, sparks: string, nearest: number): Shapes {
  const dice = random(broad);
  const far = Math.hypot(width, height) / 2;
  const draw = (count: number, fill: string, widest: number, from: number) =>
    times(count, (index) => {
      const half = dice.between(0.3, 1) * widest;
      const begin = far * dice.between(from, from + 0.34);
      const ray = shape(`M${round(begin)} 0L${round(far * 1.1)} ${round(-half)}V${round(half)}Z`, fill);
      return group(ray, `rotate(${round((index * 360) / count + dice.between(-3, 3))})`);
    });
  const both = draw(72, broad, 30, nearest) + draw(40, sparks, 11, nearest + 0.1);
  return group(both, `translate(${width / 2} ${height / 2 + 40})`, 'opacity=".55"');
}

function rush({ middle, edge, glow: light, rays: broad, sparks }: Sky, place: Partial<Size> = {}, sight = ''): Svg {
  const { width, height } = fieldOf(place);
  const [x, y] = [width / 2, height / 2 + 40];
  return picture(
    width,
    height,
    rect(0, 0, width, height, vertical(edge, middle, edge)) +
      circle(x, y, (Math.hypot(width, height) / 2) * 0.95, glow(light, 0.85)) +
      sight +
      // What rises there is to be seen.
      rays({ width, height }, broad, sparks, sight ? 0.42 : 0.24) +
      ellipse(x, y, width * 0.5, 300, glow('#fff0c8', 0.35)),
  );
}
