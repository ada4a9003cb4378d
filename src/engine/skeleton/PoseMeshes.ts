/*
 * Walks the slots of a pose in drawing order and gathers neighbours with the same sheet, colour,
 * opacity, blend mode and clipping into one mesh. `update` runs once the pose is placed; meshes
 * are kept between frames, so unchanged ones need only new vertices.
 */
import type { Pose } from './Pose.ts';
import { type MeshLook, PoseMesh } from './PoseMesh.ts';
import { boneSize, colorSize } from './SkeletonData.ts';
import type { SkinPiece } from './skinPieces.ts';

/** Puts what a pose shows together into as few meshes as sheets and looks allow. */
export class PoseMeshes {
  /** From back to front; those beyond `count` wait for a frame that needs more. */
  readonly meshes: PoseMesh[] = [];
  count = 0;
  /**
   * Rewritten for each piece; `begin` copies its fields, so meshes don't hold on to it.
   */
  private readonly look: MeshLook = { sheet: null, color: 0, alpha: 1, blendMode: 'normal', clip: -1 };

  update(pose: Pose): void {
    const { order, attachments, skeleton } = pose;
    this.count = 0;
    this.look.clip = -1;
    let clipEnd = -1;
    for (const slot of order) {
      const attachment = attachments[slot];
      if (attachment >= 0) {
        const piece = skeleton.pieces[attachment];
        const shape = skeleton.data.attachments[attachment];
        if (piece) this.add(pose, slot, attachment, piece);
        if (shape.kind === 'clipping') {
          this.look.clip = slot;
          clipEnd = shape.endSlot;
        }
      }
      // Comes after drawing, so the end slot is still clipped, and applies even if that slot shows
      // nothing.
      if (slot === clipEnd) this.look.clip = -1;
    }
    for (let i = 0; i < this.count; i++) this.meshes[i].finish(pose);
  }

  private add(pose: Pose, slot: number, attachment: number, piece: SkinPiece): void {
    this.takeLook(pose, slot, piece);
    if (this.look.alpha <= 0) return;
    // Only the last mesh may take more: joining an earlier one would change what covers what.
    let mesh = this.count > 0 ? this.meshes[this.count - 1] : null;
    if (!mesh?.has(this.look)) {
      mesh = this.meshes[this.count] ?? new PoseMesh();
      this.meshes[this.count++] = mesh;
      mesh.begin(this.look);
    }
    mesh.add(slot, attachment);
  }

  private takeLook({ values, skeleton }: Pose, slot: number, { sheet, color }: SkinPiece): void {
    const { look } = this;
    // With 3 bones, slot 2 starts at 3 × 7 + 2 × 4 = 29.
    const at = skeleton.data.bones.length * boneSize + slot * colorSize;
    look.sheet = sheet;
    look.color =
      (byte(values[at] * color[0]) << 16) | (byte(values[at + 1] * color[1]) << 8) | byte(values[at + 2] * color[2]);
    look.alpha = Math.min(1, values[at + 3] * color[3]);
    look.blendMode = skeleton.data.slots[slot].blendMode;
  }
}

/**
 * Clamping keeps a channel from spilling into its neighbour; 0.5 gives 128.
 */
const byte = (share: number) => Math.round(Math.max(0, Math.min(1, share)) * 255);
