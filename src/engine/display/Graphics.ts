import type { Texture } from '../resource/Texture.ts';
import type { TextLayout } from '../text/TextLayout.ts';
import { Change } from './changes.ts';
import type { BlendMode, Sprite } from './Sprite.ts';

/** Margins that keep their size when a picture is stretched: top, right, bottom, left; repeated instead if `tile`. */
export interface SizeGrid {
  top: number;
  right: number;
  bottom: number;
  left: number;
  tile: boolean;
}

export interface TextureCommand {
  kind: 'texture';
  texture: Texture;
  x: number;
  y: number;
  width: number;
  height: number;
  /** Only what lies within it around the middle is shown; 0 for all. */
  radius: number;
}

export interface SliceCommand {
  kind: 'slice';
  texture: Texture;
  grid: SizeGrid;
  width: number;
  height: number;
}

export interface ShapeCommand {
  kind: 'shape';
  /** Corner points x, y, x, y … */
  points: readonly number[];
  color: string;
  alpha: number;
  lineColor?: string;
  lineWidth?: number;
}

export interface CircleCommand {
  kind: 'circle';
  x: number;
  y: number;
  radius: number;
  color: string;
  alpha: number;
}

export interface TextCommand {
  kind: 'text';
  layout: TextLayout;
  x: number;
  y: number;
}

/**
 * Textured triangles: pieces of a skeleton that share their picture and look. The arrays are exactly as long as
 * what they hold and are read anew at each `changed`; any of them may be another object then.
 */
export interface MeshCommand {
  kind: 'mesh';
  texture: Texture;
  /** Corners x, y, x, y … */
  vertices: Float32Array;
  /** For each corner the place in the texture, from 0 to 1. */
  uvs: Float32Array;
  /** Three corners for each triangle. */
  indices: Uint16Array;
  /** Tint as 0xrrggbb, white for none. */
  color: number;
  alpha: number;
  blendMode: BlendMode;
}

export type DrawCommand = TextureCommand | SliceCommand | ShapeCommand | CircleCommand | TextCommand | MeshCommand;

/**
 * What a node itself shows, below its children. Holds the one reference that counts for each picture that it
 * draws: pictures held anywhere else would be missed by the sweep of unused ones.
 */
export class Graphics {
  readonly commands: DrawCommand[] = [];
  private readonly node: Sprite;

  constructor(node: Sprite) {
    this.node = node;
  }

  /** A node that has ended draws nothing more: late answers would hold pictures that nobody gives back. */
  add<C extends DrawCommand>(command: C): C {
    if (this.node.destroyed) return command;
    if ('texture' in command) command.texture.addReference();
    this.commands.push(command);
    this.changed();
    return command;
  }

  drawTexture(texture: Texture, x = 0, y = 0, width = texture.width, height = texture.height): TextureCommand {
    return this.add({ kind: 'texture', texture, x, y, width, height, radius: 0 });
  }

  drawSlice(texture: Texture, grid: SizeGrid, width: number, height: number): SliceCommand {
    return this.add({ kind: 'slice', texture, grid, width, height });
  }

  drawRect(x: number, y: number, width: number, height: number, color: string, alpha = 1): ShapeCommand {
    const [right, bottom] = [x + width, y + height];
    return this.add({ kind: 'shape', points: [x, y, right, y, right, bottom, x, bottom], color, alpha });
  }

  drawPolygon(
    points: readonly number[],
    color: string,
    alpha = 1,
    lineColor?: string,
    lineWidth?: number,
  ): ShapeCommand {
    return this.add({ kind: 'shape', points, color, alpha, lineColor, lineWidth });
  }

  drawCircle(x: number, y: number, radius: number, color: string, alpha = 1): CircleCommand {
    return this.add({ kind: 'circle', x, y, radius, color, alpha });
  }

  /** Shows another picture in the place of a drawn one, without garbage: frame effects do it at every frame. */
  setTexture(command: TextureCommand | SliceCommand | MeshCommand, texture: Texture): void {
    if (command.texture === texture || this.node.destroyed) return;
    texture.addReference();
    command.texture.removeReference();
    command.texture = texture;
    this.changed();
  }

  /** To be called after a command's numbers were changed in place. */
  changed(): void {
    this.node.$change(Change.Content);
  }

  clear(): void {
    this.truncate(0);
  }

  /** Keeps the first commands only. */
  truncate(count: number): void {
    const { commands } = this;
    if (commands.length <= count) return;
    for (let i = count; i < commands.length; i++) {
      const command = commands[i];
      if ('texture' in command) command.texture.removeReference();
    }
    commands.length = count;
    this.changed();
  }
}
