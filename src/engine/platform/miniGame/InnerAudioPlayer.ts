import type { MediaPlayer } from '../../sound/StreamedVoice.ts';
import type { InnerAudio } from './MiniGameApi.ts';

/** A mini-game host's player, used like a page's media element. */
export class InnerAudioPlayer implements MediaPlayer {
  onended: MediaPlayer['onended'] = null;
  onerror: MediaPlayer['onerror'] = null;
  private readonly audio: InnerAudio;

  constructor(audio: InnerAudio) {
    this.audio = audio;
    audio.onEnded(() => (this.onended as (() => void) | null)?.());
    audio.onError(() => (this.onerror as (() => void) | null)?.());
  }

  get src(): string {
    return this.audio.src;
  }

  /** An empty one means that it won't play again: hosts have few players to give. */
  set src(value: string) {
    if (value === '') this.audio.destroy();
    else this.audio.src = value;
  }

  get loop(): boolean {
    return this.audio.loop;
  }

  set loop(value: boolean) {
    this.audio.loop = value;
  }

  get volume(): number {
    return this.audio.volume;
  }

  set volume(value: number) {
    this.audio.volume = value;
  }

  get currentTime(): number {
    return this.audio.currentTime;
  }

  async play(): Promise<void> {
    this.audio.play();
  }

  pause(): void {
    this.audio.pause();
  }
}
