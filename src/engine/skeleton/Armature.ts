import { EventType } from '../core/EventType.ts';
import type { MeshCommand } from '../display/Graphics.ts';
import { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { type Frame, FrameCache } from './FrameCache.ts';
import { Pose } from './Pose.ts';
import type { Mesh } from './PoseMesh.ts';
import { PoseMeshes } from './PoseMeshes.ts';
import type { AnimationData } from './SkeletonData.ts';
import type { SkeletonTemplate } from './SkeletonTemplate.ts';

/** How an armature comes to its picture. */
export const ArmatureMode = {
  /** Shows ready frames that all armatures of the template share. */
  SharedFrames: 0,
  /** Works out its own pose at every frame of the screen. */
  OwnPose: 1,
} as const;

/**
 * A figure of a skeleton template that plays the template's animations. Raises `stopped` when an animation that isn't
 * repeated has come to its end, whose picture stays, and `label` with each event of the animation's data. It can be
 * taken off one node and put on another.
 */
export class Armature extends Sprite {
  readonly template: SkeletonTemplate;
  readonly mode: number;
  playbackRate = 1;
  /** Over how many ms a new animation takes over from the pose that is shown. */
  fadeMs = 0;

  private animation: AnimationData | null = null;
  private time = 0;
  private isLoop = true;
  private isPlaying = false;
  private skin = 0;
  /** The picture has to be brought up to date. */
  private isStale = false;
  private shown: Frame | null = null;
  private pose: Pose | null = null;
  private meshes: PoseMeshes | null = null;
  private before: Pose | null = null;
  /** How long the pose before still shows through. */
  private fadeLeft = 0;

  constructor(template: SkeletonTemplate, mode: number = ArmatureMode.SharedFrames) {
    super();
    this.template = template;
    this.mode = mode;
    template.addReference();
  }

  // ---- playing ----

  /**
   * Plays an animation by index or name; one that the template lacks is taken for the first. Without `force` the one
   * that is playing goes on where it is.
   */
  play(which: number | string, loop = true, force = true): void {
    const { animations } = this.template;
    const index = typeof which === 'string' ? this.template.indexOf(which) : which;
    const animation = animations[index] ?? animations[0] ?? null;
    this.isLoop = loop;
    if (!force && this.isPlaying && animation === this.animation) return;
    if (this.fadeMs > 0 && this.animation) this.keepPose();
    this.animation = animation;
    this.time = 0;
    this.isPlaying = animation !== null;
    this.refresh();
  }

  /** Stays where it is. */
  stop(): void {
    this.isPlaying = false;
  }

  resume(): void {
    this.isPlaying = this.animation !== null;
  }

  /** Ms since the animation's start. */
  get currentTime(): number {
    return this.time;
  }

  set currentTime(value: number) {
    this.time = Math.max(0, Math.min(this.duration, value));
    this.refresh();
  }

  /** Length of the current animation in ms. */
  get duration(): number {
    return this.animation?.duration ?? 0;
  }

  get animationName(): string {
    return this.animation?.name ?? '';
  }

  get skinName(): string {
    return this.template.skeleton?.data.skins[this.skin]?.name ?? '';
  }

  showSkinByIndex(index: number): void {
    this.skin = index;
    this.refresh();
  }

  showSkinByName(name: string): void {
    const index = this.template.skeleton?.data.skins.findIndex((skin) => skin.name === name) ?? -1;
    if (index >= 0) this.showSkinByIndex(index);
    else console.warn(`Skeleton ${this.template.url}: no skin "${name}"`);
  }

  // ---- time ----

  protected override onDisplay(): void {
    engine.timer.frameLoop(1, this, this.step);
    this.refresh();
  }

  protected override onUndisplay(): void {
    engine.timer.clear(this, this.step);
  }

  private step(): void {
    const hasEnded = this.isPlaying && this.advance(engine.clock.delta * this.playbackRate);
    this.drawStale();
    if (hasEnded) this.event(EventType.STOPPED);
  }

  /** Returns whether the animation has come to its end for good. */
  private advance(ms: number): boolean {
    const { duration, time: start } = this;
    const end = start + ms;
    const hasEnded = end >= duration && !this.isLoop;
    this.fadeLeft -= ms;
    this.isStale = true;
    if (end < duration) this.time = end;
    else this.time = this.isLoop && duration > 0 ? end % duration : duration;
    if (hasEnded) this.isPlaying = false;
    this.tellEvents(start, end < duration ? end : duration + 1);
    if (end >= duration && !hasEnded) this.tellEvents(0, this.time);
    return hasEnded;
  }

  /** Events from one time up to, but without, another. */
  private tellEvents(start: number, end: number): void {
    if (!this.animation || !this.hasListener(EventType.LABEL)) return;
    for (const event of this.animation.events) {
      if (event.time >= start && event.time < end) this.event(EventType.LABEL, event);
    }
  }

  // ---- picture ----

  /** The picture is brought up to date before the frame ends, so that a new animation never shows an old pose. */
  private refresh(): void {
    this.isStale = true;
    if (this.isOnStage) this.callLater(this.drawStale);
  }

  private drawStale(): void {
    if (this.isStale && !this.destroyed && this.isUnhidden) this.draw();
  }

  private draw(): void {
    this.isStale = false;
    const { animation, mode } = this;
    if (!animation) this.graphics.clear();
    else if (mode === ArmatureMode.OwnPose || this.fadeLeft > 0) this.drawOwnPose();
    else this.drawFrame(this.frameAt(animation, this.skin, FrameCache.indexAt(animation, this.time)));
  }

  /** The frame to show. A hook for those who show fewer of them. */
  protected frameAt(animation: AnimationData, skin: number, index: number): Frame {
    const { frames } = this.template;
    return frames.get(animation, skin, index) ?? frames.build(animation, skin, index);
  }

  private drawFrame(frame: Frame): void {
    if (frame === this.shown) return;
    this.shown = frame;
    this.drawMeshes(frame, frame.length);
  }

  private drawOwnPose(): void {
    this.shown = null;
    this.meshes ??= new PoseMeshes();
    const pose = this.takePose();
    pose.place();
    this.meshes.update(pose);
    this.drawMeshes(this.meshes.meshes, this.meshes.count);
  }

  private takePose(): Pose {
    this.pose ??= new Pose(this.template.skeleton!);
    if (this.pose.skin !== this.skin) this.pose.skin = this.skin;
    this.pose.take(this.animation, this.time);
    if (this.fadeLeft > 0) this.pose.comeFrom(this.before!, 1 - this.fadeLeft / this.fadeMs);
    return this.pose;
  }

  /** Remembers the pose that is shown, for the next animation to come out of it. */
  private keepPose(): void {
    const pose = this.takePose();
    this.before ??= new Pose(this.template.skeleton!);
    this.before.copy(pose);
    this.fadeLeft = this.fadeMs;
  }

  private drawMeshes(meshes: readonly Mesh[], count: number): void {
    const { graphics } = this;
    for (let i = 0; i < count; i++) {
      const { texture, vertices, uvs, indices, color, alpha, blendMode } = meshes[i];
      const command = graphics.commands[i] as MeshCommand | undefined;
      if (!command) {
        graphics.add({ kind: 'mesh', texture, vertices, uvs, indices, color, alpha, blendMode });
        continue;
      }
      graphics.setTexture(command, texture);
      command.vertices = vertices;
      command.uvs = uvs;
      command.indices = indices;
      command.color = color;
      command.alpha = alpha;
      command.blendMode = blendMode;
    }
    graphics.truncate(count);
    graphics.changed();
  }

  override destroy(destroyChild = true): void {
    if (this.destroyed) return;
    super.destroy(destroyChild);
    this.template.removeReference();
  }
}
