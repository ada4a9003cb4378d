import { Handler } from '../core/Handler.ts';
import { LoadType, loader } from '../io/Loader.ts';
import { host } from '../platform/host.ts';
import type { SoundBackend } from './SoundBackend.ts';
import { SoundChannel } from './SoundChannel.ts';

/** Music that breaks off sounds like a fault. */
const musicFadeSeconds = 0.8;

/**
 * One piece of music at a time and any number of sounds. Music that can't be heard now (muted, page in the
 * background) rests and goes on later; sounds that can't be heard are over.
 */
class Sounds {
  /** Music rests while the page is in the background. */
  autoStopMusic = true;
  /** Plays music while it loads, which saves memory, instead of decoding it as a whole like sounds. */
  streamsMusic = true;

  private _backend: SoundBackend | null = null;
  private music: SoundChannel | null = null;
  private wantedMusic: { url: string; loops: number; from: number } | null = null;
  private channels: SoundChannel[] = [];

  private _muted = false;
  private _musicMuted = false;
  private _soundMuted = false;
  private _musicVolume = 1;
  private _inBackground = false;

  /** What plays the files; may be replaced. */
  get backend(): SoundBackend {
    this.prepare();
    return this._backend!;
  }

  set backend(value: SoundBackend | null) {
    this.stopMusic();
    this.stopAllSound();
    this._backend = value;
  }

  /** To be called at the start: pages allow sounds from the player's first touch on, which must not be missed. */
  prepare(): void {
    this._backend ??= host.adapter.createSoundBackend(loadSound);
  }

  /** Replaces the music that plays. 0 loops: without end. It begins at second `from`. */
  playMusic(url: string, loops = 0, from = 0): void {
    this.stopMusic();
    this.wantedMusic = { url, loops, from };
    this.updateMusic();
  }

  /** Seconds into the music; 0 while none plays. */
  get musicPosition(): number {
    return this.music?.position ?? 0;
  }

  /** Without end, it ends by itself only if it can't be had. The next occasion is another try. */
  get isMusicLost(): boolean {
    return Boolean(this.music?.isEndless && this.music.isStopped);
  }

  stopMusic(): void {
    this.music?.stop(musicFadeSeconds);
    this.music = null;
    this.wantedMusic = null;
  }

  /** 0 loops: until it is stopped. It may sound a little higher or lower, louder or softer than its file. */
  playSound(url: string, loops = 1, { pitch = 1, strength = 1 } = {}): SoundChannel {
    this.channels = this.channels.filter((channel) => !channel.isStopped);
    const isEndless = loops === 0;
    const isHeard = isEndless || (this.soundsLevel > 0 && !this._inBackground && this.backend.isUnlocked);
    const options = { loops, volume: this.soundsLevel * strength, streams: false, pitch };
    const voice = isHeard ? this.backend.play(url, options) : null;
    const channel = new SoundChannel(url, isEndless, voice);
    if (this._inBackground) channel.pause();
    if (isHeard) this.channels.push(channel);
    return channel;
  }

  stopSound(url: string): void {
    for (const channel of this.channels) if (channel.url === url) channel.stop();
  }

  stopAllSound(): void {
    for (const channel of this.channels) channel.stop();
    this.channels = [];
  }

  /** Mutes music and sounds alike. */
  get muted(): boolean {
    return this._muted;
  }

  set muted(value: boolean) {
    this._muted = value;
    this.update();
  }

  get musicMuted(): boolean {
    return this._musicMuted;
  }

  set musicMuted(value: boolean) {
    this._musicMuted = value;
    this.update();
  }

  get soundMuted(): boolean {
    return this._soundMuted;
  }

  set soundMuted(value: boolean) {
    this._soundMuted = value;
    this.update();
  }

  get musicVolume(): number {
    return this._musicVolume;
  }

  set musicVolume(value: number) {
    this._musicVolume = value;
    this.update();
  }

  /** Told by the host. */
  set inBackground(value: boolean) {
    if (value === this._inBackground) return;
    this._inBackground = value;
    for (const channel of this.channels) {
      if (!value) channel.resume();
      else if (channel.isEndless) channel.pause();
      else channel.stop();
    }
    this.updateMusic();
  }

  private get soundsLevel(): number {
    return this._muted || this._soundMuted ? 0 : 1;
  }

  private update(): void {
    for (const channel of this.channels) channel.volume = this.soundsLevel;
    this.updateMusic();
  }

  private updateMusic(): void {
    if (!this.wantedMusic) return;
    const rests = this._muted || this._musicMuted || (this._inBackground && this.autoStopMusic);
    if (rests) {
      this.music?.pause();
      return;
    }
    if (this.music && !this.isMusicLost) {
      this.music.volume = this._musicVolume;
      this.music.resume();
      return;
    }
    const { url, loops, from } = this.wantedMusic;
    const voice = this.backend.play(url, { loops, volume: this._musicVolume, streams: this.streamsMusic, from });
    this.music = new SoundChannel(url, loops === 0, voice);
  }
}

export const sounds = new Sounds();

/** Not kept by the loader: what is kept is the decoded sound. */
function loadSound(url: string): Promise<ArrayBuffer | null> {
  return new Promise((resolve) => {
    loader.load(url, Handler.create(null, resolve), null, LoadType.SOUND, 1, false);
  });
}
