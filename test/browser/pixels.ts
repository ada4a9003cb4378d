import { Sprite } from '#engine/display/Sprite';

/** Colours that must be seen at points x,y of a canvas; those that begin with "^" are patterns. */
export type Seen = Readonly<Record<string, string>>;

/** What isn't as it should be, as "point: colour instead of colour". */
export function differences(canvas: HTMLCanvasElement, seen: Seen): string[] {
  const colorAt = pixelsOf(canvas);
  return Object.entries(seen).flatMap(([point, wanted]) => {
    const [x, y] = point.split(',').map(Number);
    const color = colorAt(x, y);
    return isClose(color, wanted) ? [] : [`${point}: ${color} instead of ${wanted}`];
  });
}

export function pixelsOf(canvas: HTMLCanvasElement): (x: number, y: number) => string {
  const context = newCanvas(canvas.width, canvas.height).getContext('2d')!;
  context.drawImage(canvas, 0, 0);
  const { data, width } = context.getImageData(0, 0, canvas.width, canvas.height);
  return (x, y) => {
    const start = (y * width + x) * 4;
    return `#${[...data.subarray(start, start + 3)].map((part) => part.toString(16).padStart(2, '0')).join('')}`;
  };
}

/** The last digits may differ: graphics cards round differently. */
function isClose(color: string, wanted: string): boolean {
  if (wanted.startsWith('^')) return new RegExp(wanted).test(color);
  return [1, 3, 5].every((at) => {
    const [one, other] = [color, wanted].map((text) => Number.parseInt(text.slice(at, at + 2), 16));
    return Math.abs(one - other) <= 3;
  });
}

export function box(parent: Sprite | null, x: number, y: number, width: number, height: number, color: string): Sprite {
  const node = new Sprite();
  node.graphics.drawRect(x, y, width, height, color);
  parent?.addChild(node);
  return node;
}

export function newCanvas(width: number, height: number): HTMLCanvasElement {
  return Object.assign(document.createElement('canvas'), { width, height });
}

/** Tells of each call that goes to the graphics card. */
export function countCalls(
  gl: WebGL2RenderingContext,
  name: 'drawElements' | 'createTexture' | 'deleteTexture',
  note: () => void,
) {
  const call = gl[name] as (...values: unknown[]) => unknown;
  Object.assign(gl, {
    [name](...values: unknown[]) {
      note();
      return call.apply(gl, values);
    },
  });
}
