/*
 * Plays one decoded buffer through a source node into a gain node. The voice exists before its
 * file does: volume, pause and stop are only noted until `begin` brings context and buffer, and a
 * voice stopped by then stays silent. A source node can be started only once, so going on after a
 * rest takes a new one, which picks up at `playedBefore`.
 */
import type { PlayOptions, Voice } from './SoundBackend.ts';

const resumeSeconds = 0.3;

/** Plays a file that was decoded as a whole. */
export class DecodedVoice implements Voice {
  isOver = false;
  private readonly loops: number;
  private readonly pitch: number;
  private level: number;
  private context: AudioContext | null = null;
  private buffer: AudioBuffer | null = null;
  private gain: GainNode | null = null;
  /** Null while it rests. */
  private source: AudioBufferSourceNode | null = null;
  private isPaused = false;
  /** Seconds played before the last start, and when that was. */
  private playedBefore: number;
  private startedAt = 0;

  constructor({ loops, volume, from = 0, pitch = 1 }: PlayOptions) {
    this.loops = loops;
    this.pitch = pitch;
    this.level = volume;
    this.playedBefore = from;
  }

  /** The file has come; null when it can't be had. */
  begin(context: AudioContext, buffer: AudioBuffer | null): void {
    if (this.isOver) return;
    if (!buffer) {
      this.isOver = true;
      return;
    }
    this.context = context;
    this.buffer = buffer;
    this.gain = context.createGain();
    this.gain.connect(context.destination);
    // Goes through the setter, so that the volume noted so far reaches the new gain node.
    this.volume = this.level;
    if (!this.isPaused) this.start();
  }

  get position(): number {
    // `played` counts on through the loops: 25 seconds of a 10-second file are second 5.
    return this.buffer && !this.isOver ? this.played % this.buffer.duration : 0;
  }

  get volume(): number {
    return this.level;
  }

  set volume(value: number) {
    this.level = value;
    if (this.gain) this.gain.gain.value = value;
  }

  pause(): void {
    this.isPaused = true;
    if (!this.source) return;
    this.playedBefore = this.played;
    this.silence();
  }

  resume(): void {
    if (!this.isPaused) return;
    this.isPaused = false;
    if (this.buffer && !this.isOver) this.start();
  }

  stop(fadeSeconds = 0): void {
    this.isOver = true;
    if (fadeSeconds > 0 && this.source) {
      this.fadeOut(fadeSeconds);
      return;
    }
    this.silence();
    this.gain?.disconnect();
  }

  private fadeOut(seconds: number): void {
    const source = this.source!;
    // Without a source, a later `pause` can't cut the fade short.
    this.source = null;
    source.onended = () => this.gain!.disconnect();
    source.stop(this.fade(this.level, 0, seconds));
  }

  /** Returns the time of the audio context at which the fade ends. */
  private fade(from: number, to: number, seconds: number): number {
    const { gain } = this.gain!;
    const now = this.context!.currentTime;
    gain.setValueAtTime(from, now);
    gain.linearRampToValueAtTime(to, now + seconds);
    return now + seconds;
  }

  private get played(): number {
    if (!this.source) return this.playedBefore;
    // Time of the context becomes time of the file: 3 seconds at pitch 2 have played 6.
    return this.playedBefore + (this.context!.currentTime - this.startedAt) * this.pitch;
  }

  private start(): void {
    const context = this.context!;
    const buffer = this.buffer!;
    const source = context.createBufferSource();
    source.buffer = buffer;
    source.loop = this.loops !== 1;
    source.playbackRate.value = this.pitch;
    source.connect(this.gain!);
    source.onended = () => this.stop();
    source.start(0, this.playedBefore % buffer.duration);
    this.startedAt = context.currentTime;
    // In the middle of a tone, it would begin with a click.
    if (this.playedBefore > 0) this.fade(0, this.level, resumeSeconds);
    // A looping source never ends by itself. Three loops of 4 seconds with 2 already played, at
    // pitch 2, end in (12 - 2) / 2 = 5 seconds.
    if (this.loops > 1) source.stop(this.startedAt + (buffer.duration * this.loops - this.playedBefore) / this.pitch);
    this.source = source;
  }

  private silence(): void {
    if (!this.source) return;
    // Stopping a source also fires `ended`, whose handler would turn a mere pause into the end of
    // the voice.
    this.source.onended = null;
    this.source.stop();
    this.source.disconnect();
    this.source = null;
  }
}
