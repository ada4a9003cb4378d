import type { PlayOptions, Voice } from './SoundBackend.ts';

/** A media element of the page, or what a mini-game host has in its place. */
export type MediaPlayer = Pick<
  HTMLAudioElement,
  'src' | 'loop' | 'volume' | 'currentTime' | 'onended' | 'onerror' | 'play' | 'pause'
>;

/** Plays a file while it loads. */
export class StreamedVoice implements Voice {
  isOver = false;
  private readonly player: MediaPlayer;
  private loopsLeft: number;
  private isPaused = false;
  private isAllowed = false;

  constructor(player: MediaPlayer, address: string, { loops, volume }: PlayOptions) {
    this.player = player;
    this.loopsLeft = loops;
    player.loop = loops === 0;
    player.volume = volume;
    player.onended = () => this.played();
    player.onerror = () => {
      if (!this.isOver) console.warn(`Sound: "${address}" can't be played`);
      this.stop();
    };
    player.src = address;
  }

  /** The host lets sounds be heard from now on. */
  begin(): void {
    this.isAllowed = true;
    if (!this.isPaused && !this.isOver) this.start();
  }

  get position(): number {
    return this.isOver ? 0 : this.player.currentTime;
  }

  get volume(): number {
    return this.player.volume;
  }

  set volume(value: number) {
    this.player.volume = value;
  }

  pause(): void {
    this.isPaused = true;
    this.player.pause();
  }

  resume(): void {
    if (!this.isPaused) return;
    this.isPaused = false;
    if (this.isAllowed && !this.isOver) this.start();
  }

  stop(): void {
    if (this.isOver) return;
    this.isOver = true;
    this.player.pause();
    this.player.onended = null;
    this.player.onerror = null;
    this.player.src = '';
  }

  private played(): void {
    this.loopsLeft--;
    if (this.loopsLeft > 0) this.start();
    else this.stop();
  }

  private start(): void {
    // It fails when the sound is stopped before it has begun.
    this.player.play().catch(() => {});
  }
}
