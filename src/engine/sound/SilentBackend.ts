/*
 * Imitates playback by arithmetic on the engine's clock, with no timers. A voice holds when it
 * started and when it was paused; position and end are worked out from these when somebody asks.
 */
import { engine } from '../Engine.ts';
import type { PlayOptions, SoundBackend, Voice } from './SoundBackend.ts';

/** Length given to every file, as none is read. */
const soundMs = 500;

/** Plays nothing, but takes its time: by the engine's clock, which tests move. */
export class SilentBackend implements SoundBackend {
  isUnlocked = true;

  play(_url: string, options: PlayOptions): Voice {
    return new SilentVoice(options);
  }
}

class SilentVoice implements Voice {
  volume: number;
  private readonly length: number;
  private startedAt = engine.clock.now();
  private pausedAt: number | null = null;

  constructor({ loops, volume }: PlayOptions) {
    this.volume = volume;
    this.length = loops === 0 ? Number.POSITIVE_INFINITY : loops * soundMs;
  }

  get position(): number {
    return this.isOver ? 0 : (this.played % soundMs) / 1000;
  }

  get isOver(): boolean {
    return this.played >= this.length;
  }

  pause(): void {
    this.pausedAt ??= engine.clock.now();
  }

  resume(): void {
    if (this.pausedAt === null) return;
    // Leaves the rest out: started at 0 and paused from 200 to 700, it has still played 200 ms.
    this.startedAt += engine.clock.now() - this.pausedAt;
    this.pausedAt = null;
  }

  stop(): void {
    // Makes the played time infinite, which reaches even the length of an endless voice.
    this.startedAt = Number.NEGATIVE_INFINITY;
  }

  private get played(): number {
    return (this.pausedAt ?? engine.clock.now()) - this.startedAt;
  }
}
