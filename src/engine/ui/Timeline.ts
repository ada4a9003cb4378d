import { EventType } from '../core/EventType.ts';
import { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';

const framesPerSecond = 24;

/** A value at each of some frames, in order; in between it goes evenly from one to the next. */
type Keys = readonly (readonly [frame: number, value: number])[];

/** Whose numbers move and how: by member of the parent ("" for the parent itself), then by property. */
export type Tracks = Readonly<Record<string, Readonly<Record<string, Keys>>>>;

/** An animation that a scene brings along for its own nodes. Raises COMPLETE at its natural end. */
export class Timeline extends Sprite {
  tracks: Tracks = {};
  /** The last frame of the tracks that play now. */
  protected lastFrame = 0;
  private beganAt = 0;
  private isLooping = false;
  private _isPlaying = false;

  get isPlaying(): boolean {
    return this._isPlaying;
  }

  /** Plays from a frame on. An animation that plays already starts over. */
  play(fromFrame = 0, loop = false): void {
    this.beganAt = engine.clock.frameTime - (fromFrame * 1000) / framesPerSecond;
    this.lastFrame = lastFrameOf(this.tracks);
    this.isLooping = loop;
    this._isPlaying = true;
    this.timer.frameLoop(1, this, this.step);
    this.show(fromFrame);
  }

  /** Everything stays as it is shown now. */
  stop(): void {
    this._isPlaying = false;
    this.clearTimer(this, this.step);
  }

  private step(): void {
    const { lastFrame } = this;
    const frame = ((engine.clock.frameTime - this.beganAt) * framesPerSecond) / 1000;
    if (frame < lastFrame || (this.isLooping && lastFrame > 0)) {
      this.show(frame % lastFrame);
      return;
    }
    this.stop();
    this.show(lastFrame);
    this.event(EventType.COMPLETE);
  }

  protected show(frame: number): void {
    for (const member in this.tracks) {
      const target = this.targetOf(member);
      if (!target || target.destroyed) continue;
      const track = this.tracks[member];
      for (const property in track)
        (target as unknown as Record<string, number>)[property] = at(track[property], frame);
    }
  }

  private targetOf(member: string): Sprite | null {
    const { parent } = this;
    return member === '' ? parent : ((parent as unknown as Record<string, Sprite>)?.[member] ?? null);
  }
}

function lastFrameOf(tracks: Tracks): number {
  const keys = Object.values(tracks).flatMap((track) => Object.values(track));
  return Math.max(0, ...keys.map((one) => one.at(-1)?.[0] ?? 0));
}

function at(keys: Keys, frame: number): number {
  const next = keys.findIndex(([at]) => at > frame);
  if (next < 0) return keys.at(-1)![1];
  if (next === 0) return keys[0][1];
  const [fromFrame, from] = keys[next - 1];
  const [toFrame, to] = keys[next];
  return from + ((to - from) * (frame - fromFrame)) / (toFrame - fromFrame);
}
