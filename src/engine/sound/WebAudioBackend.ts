import { entryOf } from '../core/entryOf.ts';
import { reasonOf } from '../core/faults.ts';
import { urls } from '../io/urls.ts';
import { DecodedVoice } from './DecodedVoice.ts';
import type { PlayOptions, SoundBackend, SoundFiles, Voice } from './SoundBackend.ts';
import { StreamedVoice } from './StreamedVoice.ts';

/** Decoded sounds are large: half a minute takes 10 MB. */
const keptSeconds = 60;
/**
 * Files longer than this are music. Only the last of them is kept, apart from the sounds, as it would take their whole
 * room.
 */
const longestSound = 15;

/** A sound that comes later than this, and than it lasts, belongs to nothing any more: to the next screen at best. */
const latestSeconds = 0.5;

const touches = ['pointerup', 'touchend', 'keydown'];

/** Sound in a browser page, which stays silent until the player's first touch. */
export class WebAudioBackend implements SoundBackend {
  /** Null until the first touch: pages that make one earlier get it locked. */
  private context: AudioContext | null = null;
  /**
   * The context is starting. Sounds that are asked for meanwhile, such as that of the first tap, are played when it
   * runs.
   */
  private isWaking = false;
  private readonly unlocked: Promise<AudioContext>;
  /** The last played at the end. */
  private readonly decoded = new Map<string, AudioBuffer>();
  private music: { url: string; buffer: AudioBuffer } | null = null;
  private readonly decoding = new Map<string, Promise<AudioBuffer | null>>();

  private readonly files: SoundFiles;

  constructor(files: SoundFiles) {
    this.files = files;
    this.unlocked = new Promise((resolve) => {
      const touched = () => {
        this.context ??= new AudioContext();
        // Phones lock it again after a call.
        if (this.context.state !== 'running') this.wake(this.context);
        resolve(this.context);
      };
      for (const touch of touches) addEventListener(touch, touched, { capture: true, passive: true });
    });
  }

  private async wake(context: AudioContext): Promise<void> {
    this.isWaking = true;
    await context.resume().catch(() => {});
    this.isWaking = false;
  }

  get isUnlocked(): boolean {
    return this.isWaking || this.context?.state === 'running';
  }

  play(url: string, options: PlayOptions): Voice {
    if (options.streams) {
      const voice = new StreamedVoice(new Audio(), urls.format(url), options);
      this.unlocked.then(() => voice.begin());
      return voice;
    }
    const voice = new DecodedVoice(options);
    const askedAt = performance.now();
    this.unlocked.then(async (context) => {
      const buffer = await this.decode(url);
      const late = (performance.now() - askedAt) / 1000;
      const isMissed = options.loops !== 0 && late > Math.max(latestSeconds, buffer?.duration ?? 0);
      voice.begin(context, isMissed ? null : buffer);
    });
    return voice;
  }

  private async decode(url: string): Promise<AudioBuffer | null> {
    const known = this.music?.url === url ? this.music.buffer : this.decoded.get(url);
    if (known) {
      this.keep(url, known);
      return known;
    }
    const underWay = entryOf(this.decoding, url, () => this.loadAndDecode(url));
    const buffer = await underWay;
    this.decoding.delete(url);
    if (buffer) this.keep(url, buffer);
    return buffer;
  }

  private async loadAndDecode(url: string): Promise<AudioBuffer | null> {
    const context = await this.unlocked;
    const bytes = await this.files(url);
    if (!bytes) return null;
    try {
      return await context.decodeAudioData(bytes);
    } catch (error) {
      console.warn(`Sound: "${url}" can't be decoded: ${reasonOf(error)}`);
      return null;
    }
  }

  private keep(url: string, buffer: AudioBuffer): void {
    if (buffer.duration > longestSound) {
      this.music = { url, buffer };
      return;
    }
    this.decoded.delete(url);
    this.decoded.set(url, buffer);
    let seconds = 0;
    for (const one of this.decoded.values()) seconds += one.duration;
    for (const [oldest, one] of this.decoded) {
      if (seconds <= keptSeconds) break;
      this.decoded.delete(oldest);
      seconds -= one.duration;
    }
  }
}
