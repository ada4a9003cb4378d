/*
 * Turns drawing commands into pieces: a picture, the triangles that show it and, where needed, a
 * look with tint, alpha or blend mode. The pieces go to the caller's `put` in the order they are
 * made, and nothing is kept here between calls. Texts come in by `paintText`, since they need
 * spots on a text page first; every other kind goes through `paint`.
 */
import { type BLEND_MODES, Color, Texture } from 'pixi.js';
import type { CircleCommand, DrawCommand, MeshCommand, ShapeCommand, TextCommand } from '../display/Graphics.ts';
import type { BlendMode } from '../display/Sprite.ts';
import type { Texture as TexturePart } from '../resource/Texture.ts';
import type { PutPiece } from './PieceView.ts';
import { discPicture, pictureOf } from './pictures.ts';
import type { TextSpot } from './TextPage.ts';
import { lineTriangles, pictureTriangles, polygonTriangles, rectangle, sliceTriangles } from './triangles.ts';

/** The library's names; whoever sets none inherits its parent's. */
export const blendModes: Record<BlendMode, BLEND_MODES | null> = {
  normal: null,
  add: 'add',
  multiply: 'multiply',
  screen: 'screen',
  'destination-out': 'erase',
};

type PictureCommand = Exclude<DrawCommand, TextCommand>;

/** Turns a command into the pieces that show it. */
export function paint(command: PictureCommand, put: PutPiece): void {
  switch (command.kind) {
    case 'texture':
      put(pictureOf(command.texture.bitmap), pictureTriangles(command));
      break;
    case 'slice':
      put(pictureOf(command.texture.bitmap), sliceTriangles(command));
      break;
    case 'shape':
      paintShape(command, put);
      break;
    case 'circle':
      paintCircle(command, put);
      break;
    case 'mesh':
      paintMesh(command, put);
      break;
  }
}

/** Shows drawn texts where their command wants them. */
export function paintText({ x, y }: TextCommand, spots: readonly TextSpot[], put: PutPiece): void {
  for (const { page, resolution, ...spot } of spots) {
    // Spots are measured in pixels of the screen, commands in units of the stage. At resolution 2,
    // a text at x 10 whose spot has left -4 and width 100 reaches from 8 to 58.
    const [left, top] = [x + spot.left / resolution, y + spot.top / resolution];
    const [right, bottom] = [left + spot.width / resolution, top + spot.height / resolution];
    const [width, height] = [page.pixelWidth, page.pixelHeight];
    const part = [spot.x / width, spot.y / height, (spot.x + spot.width) / width, (spot.y + spot.height) / height];
    put(page.texture, rectangle([left, top, right, bottom], part), { sharp: true });
  }
}

function paintShape({ points, color, alpha, lineColor, lineWidth }: ShapeCommand, put: PutPiece): void {
  put(Texture.WHITE, polygonTriangles(points), { tint: tintOf(color), alpha });
  // Put after the fill, and with the same alpha. An empty colour or a width of 0 gives no line.
  if (lineColor && lineWidth) put(Texture.WHITE, lineTriangles(points, lineWidth), { tint: tintOf(lineColor), alpha });
}

function paintCircle({ x, y, radius, color, alpha }: CircleCommand, put: PutPiece): void {
  const square = rectangle([x - radius, y - radius, x + radius, y + radius]);
  put(discPicture(), square, { tint: tintOf(color), alpha });
}

function paintMesh({ texture, vertices, uvs, indices, color, alpha, blendMode }: MeshCommand, put: PutPiece): void {
  const look = { tint: tintOf(color), alpha, blendMode: blendModes[blendMode], renumbered: true };
  // The flag for small copies counts only if this call makes the bitmap's picture; one that exists
  // is returned as it is.
  put(pictureOf(texture.bitmap, true), { positions: vertices, uvs: onBitmap(uvs, texture), indices }, look);
}

/** Places within a texture, as places on the bitmap that it is a part of. */
function onBitmap(uvs: Float32Array, texture: TexturePart): Float32Array {
  const { bitmap, x, y, width, height, offsetX, offsetY } = texture;
  // A texture as large as its bitmap needs no change, and the caller's own array is passed on, not
  // a copy.
  if (width === bitmap.width && height === bitmap.height) return uvs;
  // Places count over the full size, cut margins included, so the offset is taken off. With x 50,
  // offsetX 10 and width 100 on a bitmap 200 wide, 0.5 becomes (50 - 10 + 50) / 200 = 0.45.
  return uvs.map((place, index) =>
    index % 2 === 0 ? (x - offsetX + place * width) / bitmap.width : (y - offsetY + place * height) / bitmap.height,
  );
}

/**
 * Blue comes first in the result: '#ff8000' gives 0x0080ff. The shared colour is overwritten by
 * its next user, so the number is read at once.
 */
function tintOf(color: string | number): number {
  return Color.shared.setValue(color).toBgrNumber();
}
