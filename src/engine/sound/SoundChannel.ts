import type { Voice } from './SoundBackend.ts';

/** One sound that was asked for. It can still be asked how far it is when it has ended. */
export class SoundChannel {
  readonly url: string;
  readonly isEndless: boolean;
  /** Null for a sound that nobody would have heard. */
  private voice: Voice | null;

  constructor(url: string, isEndless: boolean, voice: Voice | null) {
    this.url = url;
    this.isEndless = isEndless;
    this.voice = voice;
  }

  /** Seconds into the sound; 0 while it loads and once it has stopped. */
  get position(): number {
    return this.isStopped ? 0 : this.voice!.position;
  }

  get isStopped(): boolean {
    return this.voice?.isOver ?? true;
  }

  set volume(value: number) {
    if (this.voice) this.voice.volume = value;
  }

  pause(): void {
    this.voice?.pause();
  }

  resume(): void {
    this.voice?.resume();
  }

  stop(fadeSeconds = 0): void {
    this.voice?.stop(fadeSeconds);
    this.voice = null;
  }
}
