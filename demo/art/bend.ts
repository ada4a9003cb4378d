/** Bends what is drawn: bodies that turn and lean are drawn once, upright. */
import type { Point } from './shapes.ts';
import { redefine, round, type Shapes } from './svg.ts';

/** Where a point of the drawing comes to lie. */
export type Bend = (point: Point) => Point;

/** What a transform does: a, b, c, d, e, f as in SVG's own `matrix`. */
type Matrix = readonly [number, number, number, number, number, number];

const same: Matrix = [1, 0, 0, 1, 0, 0];

const product = ([a, b, c, d, e, f]: Matrix, [g, h, i, j, k, l]: Matrix): Matrix => [
  a * g + c * h,
  b * g + d * h,
  a * i + c * j,
  b * i + d * j,
  a * k + c * l + e,
  b * k + d * l + f,
];

const applied = ([a, b, c, d, e, f]: Matrix, [x, y]: Point): Point => [a * x + c * y + e, b * x + d * y + f];

function inverse([a, b, c, d, e, f]: Matrix): Matrix {
  const size = a * d - b * c;
  return [d / size, -b / size, -c / size, a / size, (c * f - d * e) / size, (b * e - a * f) / size];
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;

const steps: Record<string, (...values: number[]) => Matrix> = {
  translate: (x, y = 0) => [1, 0, 0, 1, x, y],
  scale: (x, y = x) => [x, 0, 0, y, 0, 0],
  rotate: (angle, x = 0, y = 0) => {
    const [cos, sin] = [Math.cos(radians(angle!)), Math.sin(radians(angle!))];
    return [cos, sin, -sin, cos, x - x * cos + y * sin, y - x * sin - y * cos];
  },
  skewY: (angle) => [1, Math.tan(radians(angle!)), 0, 1, 0, 0],
};

const numbers = (text: string) => (text.match(/-?(\d+\.?\d*|\.\d+)/g) ?? []).map(Number);

const matrixOf = (transform: string): Matrix =>
  [...transform.matchAll(/(\w+)\(([^)]*)\)/g)].reduce(
    (matrix, [, name, values]) => product(matrix, steps[name](...numbers(values))),
    same,
  );

/** The outline of a path with all its points moved; level and upright lines may lean afterwards. */
function bentPath(d: string, bend: Bend): string {
  let [x, y] = [0, 0];
  const moved = (px: number, py: number) => {
    [x, y] = [px, py];
    return bend([px, py]).map(round).join(' ');
  };
  return d.replace(/([A-Z])([^A-Z]*)/g, (_, command: string, text: string) => {
    const values = numbers(text);
    if (command === 'H') return values.map((px) => `L${moved(px, y)}`).join('');
    if (command === 'V') return values.map((py) => `L${moved(x, py)}`).join('');
    // Radii and flags of an arc stay.
    const kept = command === 'A' ? 5 : 0;
    let result = '';
    for (let at = 0; at < values.length; at += kept + 2)
      result += `${[...values.slice(at, at + kept), ''].join(' ')}${moved(values[at + kept], values[at + kept + 1])} `;
    return command + result.trim();
  });
}

const moveAttributes = (tag: string, [left, top]: readonly [string, string], bend: Bend, middle: Point = [0, 0]) => {
  const read = (name: string) => Number(tag.match(new RegExp(` ${name}="([^"]*)"`))?.[1] ?? 0);
  const [x, y] = bend([read(left) + middle[0], read(top) + middle[1]]);
  return tag
    .replace(new RegExp(` ${left}="[^"]*"`), ` ${left}="${round(x - middle[0])}"`)
    .replace(new RegExp(` ${top}="[^"]*"`), ` ${top}="${round(y - middle[1])}"`);
};

/** The same shapes with every point moved. Circles, such as gems, keep their form, and patterns stay in place. */
export function bent(content: Shapes, bend: Bend, outer: Matrix = same): Shapes {
  const groups: Matrix[] = [outer];
  return content.replace(/<[^>]+>/g, (tag) => {
    if (tag === '</g>') groups.pop();
    const here = groups.at(-1)!;
    if (tag.startsWith('<g')) {
      const inside = product(here, matrixOf(tag.match(/ transform="([^"]*)"/)?.[1] ?? ''));
      groups.push(inside);
      return tag.replace(/url\(#\w+\)/, (clip) => redefine(clip, (shapes) => bent(shapes, bend, inside)));
    }
    const back = inverse(here);
    const inGroup: Bend = (point) => applied(back, bend(applied(here, point)));
    if (tag.startsWith('<path')) return tag.replace(/ d="([^"]*)"/, (_, d: string) => ` d="${bentPath(d, inGroup)}"`);
    if (tag.startsWith('<circle') || tag.startsWith('<ellipse')) return moveAttributes(tag, ['cx', 'cy'], inGroup);
    return tag.startsWith('<rect') ? moveAttributes(tag, ['x', 'y'], inGroup) : tag;
  });
}
