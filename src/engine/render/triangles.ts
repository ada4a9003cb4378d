import { buildLine, earcut } from 'pixi.js';
import type { SliceCommand, TextureCommand } from '../display/Graphics.ts';
import type { Texture } from '../resource/Texture.ts';

/** Corners x, y, x, y …, the place of each in its picture from 0 to 1, and three corners for each triangle. */
export interface Triangles {
  positions: number[] | Float32Array;
  uvs: number[] | Float32Array;
  indices: number[] | Uint16Array;
}

/** A stretch of a picture, in the picture's pixels, and where it is shown. */
interface Stretch {
  from: number;
  to: number;
  shownFrom: number;
  shownTo: number;
}

export function pictureTriangles(command: TextureCommand): Triangles {
  if (command.radius > 0) return discTriangles(command);
  const { texture, x, y, width, height } = command;
  const columns = [whole(texture.width, texture.offsetX, texture.partWidth, x, width)];
  const rows = [whole(texture.height, texture.offsetY, texture.partHeight, y, height)];
  return cellTriangles(texture, columns, rows);
}

/** Corners of the polygon that stands for a circle: at the size of a head nobody sees them. */
const discCorners = 40;

/** A circle of a picture. As a mask it would be drawn apart at each frame. */
function discTriangles({ texture, x, y, width, height, radius }: TextureCommand): Triangles {
  const { bitmap, offsetX, offsetY, partWidth, partHeight } = texture;
  const [scaleX, scaleY] = [width / texture.width, height / texture.height];
  const triangles: Triangles = { positions: [], uvs: [], indices: [] };
  for (let corner = 0; corner < discCorners; corner++) {
    const angle = (2 * Math.PI * corner) / discCorners;
    // Within the part that the atlas has kept of the picture.
    const partX = clamp((width / 2 + radius * Math.cos(angle)) / scaleX - offsetX, partWidth);
    const partY = clamp((height / 2 + radius * Math.sin(angle)) / scaleY - offsetY, partHeight);
    (triangles.positions as number[]).push(x + (offsetX + partX) * scaleX, y + (offsetY + partY) * scaleY);
    (triangles.uvs as number[]).push((texture.x + partX) / bitmap.width, (texture.y + partY) / bitmap.height);
    if (corner > 1) (triangles.indices as number[]).push(0, corner - 1, corner);
  }
  return triangles;
}

const clamp = (place: number, size: number) => Math.min(Math.max(place, 0), size);

/** One side of a picture, with what reaches beyond its size: the glow of an effect does. */
function whole(size: number, offset: number, part: number, shownFrom: number, shownSize: number): Stretch {
  const [from, to] = [Math.min(0, offset), Math.max(size, offset + part)];
  const scale = shownSize / size;
  return { from, to, shownFrom: shownFrom + from * scale, shownTo: shownFrom + to * scale };
}

export function sliceTriangles({ texture, grid, width, height }: SliceCommand): Triangles {
  const columns = slice(texture.width, grid.left, grid.right, width, grid.tile);
  const rows = slice(texture.height, grid.top, grid.bottom, height, grid.tile);
  return cellTriangles(texture, columns, rows);
}

/** One rectangle that shows the given part (0 to 1) of its picture. */
export function rectangle(
  [left, top, right, bottom]: readonly number[],
  [u0, v0, u1, v1]: readonly number[] = [0, 0, 1, 1],
): Triangles {
  const triangles: Triangles = { positions: [], uvs: [], indices: [] };
  addCell(triangles, left, top, right, bottom, u0, v0, u1, v1);
  return triangles;
}

export function polygonTriangles(points: readonly number[]): Triangles {
  const positions = [...points];
  return { positions, uvs: new Float32Array(points.length).fill(0.5), indices: earcut(positions) };
}

/** The closed line around a polygon. */
export function lineTriangles(points: readonly number[], width: number): Triangles {
  const [positions, indices]: [number[], number[]] = [[], []];
  const style = { width, alignment: 0.5, cap: 'butt', join: 'miter', miterLimit: 10 } as const;
  buildLine([...points], style, false, true, positions, indices);
  return { positions, uvs: new Float32Array(positions.length).fill(0.5), indices };
}

/** Cuts one side of a picture into a margin, a middle that is stretched or repeated, and a margin. */
function slice(size: number, start: number, end: number, shown: number, tile: boolean): Stretch[] {
  // Bars are often shorter than their margins: these shrink then, and nothing is left for the middle.
  const shrink = start + end > shown ? Math.max(0, shown) / (start + end) : 1;
  const [middleFrom, middleTo] = [start * shrink, shown - end * shrink];
  const middle = { from: start, to: size - end, shownFrom: middleFrom, shownTo: middleTo };
  return [
    { from: 0, to: start, shownFrom: 0, shownTo: middleFrom },
    ...(tile ? repeated(middle) : [middle]),
    { from: size - end, to: size, shownFrom: middleTo, shownTo: shown },
  ];
}

function repeated({ from, to, shownFrom, shownTo }: Stretch): Stretch[] {
  const length = to - from;
  const stretches: Stretch[] = [];
  if (length <= 0) return stretches;
  for (let start = shownFrom; start < shownTo; start += length) {
    const rest = Math.min(length, shownTo - start);
    stretches.push({ from, to: from + rest, shownFrom: start, shownTo: start + rest });
  }
  return stretches;
}

function cellTriangles(texture: Texture, columns: Stretch[], rows: Stretch[]): Triangles {
  const { bitmap, offsetX, offsetY, partWidth, partHeight } = texture;
  const triangles: Triangles = { positions: [], uvs: [], indices: [] };
  const shownColumns = columns.flatMap((column) => withoutMargin(column, offsetX, partWidth));
  for (const row of rows.flatMap((one) => withoutMargin(one, offsetY, partHeight))) {
    const [v0, v1] = [(texture.y + row.from) / bitmap.height, (texture.y + row.to) / bitmap.height];
    for (const column of shownColumns) {
      const [u0, u1] = [(texture.x + column.from) / bitmap.width, (texture.x + column.to) / bitmap.width];
      addCell(triangles, column.shownFrom, row.shownFrom, column.shownTo, row.shownTo, u0, v0, u1, v1);
    }
  }
  return triangles;
}

/** What is left of a stretch where the atlas has cut off the picture's empty margin, measured from the part's start. */
function withoutMargin({ from, to, shownFrom, shownTo }: Stretch, offset: number, part: number): Stretch[] {
  const [start, end] = [Math.max(from, offset), Math.min(to, offset + part)];
  if (end <= start || shownTo <= shownFrom) return [];
  const scale = (shownTo - shownFrom) / (to - from);
  return [
    {
      from: start - offset,
      to: end - offset,
      shownFrom: shownFrom + (start - from) * scale,
      shownTo: shownTo - (to - end) * scale,
    },
  ];
}

function addCell(
  { positions, uvs, indices }: Triangles,
  left: number,
  top: number,
  right: number,
  bottom: number,
  u0: number,
  v0: number,
  u1: number,
  v1: number,
): void {
  const first = positions.length / 2;
  (positions as number[]).push(left, top, right, top, right, bottom, left, bottom);
  (uvs as number[]).push(u0, v0, u1, v0, u1, v1, u0, v1);
  (indices as number[]).push(first, first + 1, first + 2, first, first + 2, first + 3);
}
