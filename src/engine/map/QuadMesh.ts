import type { Graphics, MeshCommand } from '../display/Graphics.ts';
import type { Texture } from '../resource/Texture.ts';

/** Room grows in steps: as long as it stays the same, the graphics card's lists do, too. */
const step = 256;
/** The corners are numbered in 16 bits. */
const mostRoom = 2 ** 14;

/** Many parts of one picture that are drawn at once. */
export class QuadMesh {
  private readonly command: MeshCommand;
  private readonly graphics: Graphics;
  private count = 0;
  private room = 0;

  constructor(graphics: Graphics, texture: Texture) {
    this.graphics = graphics;
    const arrays = { vertices: new Float32Array(0), uvs: new Float32Array(0), indices: new Uint16Array(0) };
    this.command = graphics.add({ kind: 'mesh', texture, ...arrays, color: 0xffffff, alpha: 1, blendMode: 'normal' });
  }

  clear(): void {
    this.count = 0;
  }

  /** Shows a part of the picture, from 0 to 1, at a place. */
  add(left: number, top: number, width: number, height: number, u: number, v: number, du: number, dv: number): void {
    if (this.count === mostRoom) return;
    if (this.count === this.room) this.resize(this.room * 2 || step);
    const at = this.count++ * 8;
    const { vertices, uvs } = this.command;
    vertices[at] = vertices[at + 6] = left;
    vertices[at + 2] = vertices[at + 4] = left + width;
    vertices[at + 1] = vertices[at + 3] = top;
    vertices[at + 5] = vertices[at + 7] = top + height;
    uvs[at] = uvs[at + 6] = u;
    uvs[at + 2] = uvs[at + 4] = u + du;
    uvs[at + 1] = uvs[at + 3] = v;
    uvs[at + 5] = uvs[at + 7] = v + dv;
  }

  /** To be called when all are added. */
  finish(): void {
    const needed = Math.ceil(this.count / step) * step;
    if (needed < this.room / 2) this.resize(needed);
    // What is left of the room has no extent. It lies in the first corner: elsewhere it would widen the whole.
    const { vertices } = this.command;
    for (let at = this.count * 8; at < vertices.length; at++) vertices[at] = vertices[at % 2];
    this.graphics.changed();
  }

  private resize(room: number): void {
    const { command } = this;
    const kept = Math.min(room, this.count) * 8;
    const vertices = new Float32Array(room * 8);
    const uvs = new Float32Array(room * 8);
    vertices.set(command.vertices.subarray(0, kept));
    uvs.set(command.uvs.subarray(0, kept));
    const indices = new Uint16Array(room * 6);
    for (let quad = 0; quad < room; quad++) {
      const first = quad * 4;
      indices.set([first, first + 1, first + 2, first, first + 2, first + 3], quad * 6);
    }
    Object.assign(command, { vertices, uvs, indices });
    this.room = room;
  }
}
