import type { MeshCommand } from '../display/Graphics.ts';
import type { Texture } from '../resource/Texture.ts';
import { Clipper, type Net } from './Clipper.ts';
import type { Pose } from './Pose.ts';
import { placePoints, pointCount } from './points.ts';
import type { SlotData } from './SkeletonData.ts';

/** What the graphics of a figure draw in one go. */
export type Mesh = Omit<MeshCommand, 'kind'>;

export interface MeshLook {
  sheet: Texture | null;
  /** 0xrrggbb */
  color: number;
  alpha: number;
  blendMode: SlotData['blendMode'];
  /** The slot whose shape hides what reaches out of it; -1 for none. */
  clip: number;
}

const clipper = new Clipper();
const emptyNet = (): Net => ({ vertices: new Float32Array(), uvs: new Float32Array(), indices: new Uint16Array() });

/**
 * Attachments that follow each other in the drawing order and share sheet and look. While they stay the same, only
 * the places of their points are written anew.
 */
export class PoseMesh implements Mesh {
  texture!: Texture;
  vertices!: Float32Array;
  uvs!: Float32Array;
  indices!: Uint16Array;
  color = 0xffffff;
  alpha = 1;
  blendMode: SlotData['blendMode'] = 'normal';
  private clip = -1;

  private readonly slots: number[] = [];
  private readonly attachments: number[] = [];
  private count = 0;
  /** Other attachments than in the last frame. */
  private changed = true;
  private whole = emptyNet();
  private clipped: Net | null = null;

  begin({ sheet, color, alpha, blendMode, clip }: MeshLook): void {
    this.texture = sheet!;
    this.color = color;
    this.alpha = alpha;
    this.blendMode = blendMode;
    this.clip = clip;
    this.count = 0;
  }

  has({ sheet, color, alpha, blendMode, clip }: MeshLook): boolean {
    const sameLook = color === this.color && alpha === this.alpha && blendMode === this.blendMode;
    return sameLook && sheet === this.texture && clip === this.clip;
  }

  add(slot: number, attachment: number): void {
    const { slots, attachments, count } = this;
    if (slots[count] !== slot || attachments[count] !== attachment) {
      slots[count] = slot;
      attachments[count] = attachment;
      this.changed = true;
    }
    this.count++;
  }

  /** Writes the points of everything that was added. */
  finish(pose: Pose): void {
    if (this.slots.length > this.count) {
      this.slots.length = this.count;
      this.changed = true;
    }
    if (this.changed) this.whole = this.layNet(pose);
    this.changed = false;
    const { pieces } = pose.skeleton;
    let at = 0;
    for (let i = 0; i < this.count; i++) {
      const piece = pieces[this.attachments[i]!]!;
      placePoints(pose, this.slots[i]!, piece.points, this.whole.vertices, at, -1);
      at += piece.uvs.length;
    }
    this.show(this.clip < 0 ? this.whole : this.cut(pose));
  }

  /** A copy that lasts. */
  snapshot(): Mesh {
    const { texture, color, alpha, blendMode } = this;
    const look = { texture, color, alpha, blendMode };
    // An uncut net is made anew whenever it changes, so all its frames can share it.
    const [uvs, indices] = this.clip < 0 ? [this.uvs, this.indices] : [this.uvs.slice(), this.indices.slice()];
    return { ...look, vertices: this.vertices.slice(), uvs, indices };
  }

  private show({ vertices, uvs, indices }: Net): void {
    this.vertices = vertices;
    this.uvs = uvs;
    this.indices = indices;
  }

  private layNet({ skeleton }: Pose): Net {
    const pieces = this.attachments.slice(0, this.count).map((attachment) => skeleton.pieces[attachment]!);
    const size = pieces.reduce((sum, { uvs }) => sum + uvs.length, 0);
    const indexCount = pieces.reduce((sum, { triangles }) => sum + triangles.length, 0);
    const net = { vertices: new Float32Array(size), uvs: new Float32Array(size), indices: new Uint16Array(indexCount) };
    let corner = 0;
    let index = 0;
    for (const { uvs, triangles } of pieces) {
      net.uvs.set(uvs, corner * 2);
      for (const one of triangles) net.indices[index++] = one + corner;
      corner += uvs.length / 2;
    }
    return net;
  }

  private cut(pose: Pose): Net {
    const shape = pose.skeleton.data.attachments[pose.attachments[this.clip]];
    if (shape.kind !== 'clipping') return this.whole;
    const polygon = new Float32Array(pointCount(shape.points) * 2);
    placePoints(pose, this.clip, shape.points, polygon, 0, -1);
    this.clipped ??= emptyNet();
    clipper.setShape(Array.from(polygon));
    clipper.cut(this.whole, this.clipped);
    return this.clipped;
  }
}
