import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { UrlConfig } from '#core/UrlConfig';
import { TimerUtils } from '#core/util/TimerUtils';
import { engine } from '#engine/Engine';
import { host } from '#engine/platform/host';
import type { SoundChannel } from '#engine/sound/SoundChannel';
import { sounds } from '#engine/sound/sounds';
import { MusicUtil } from './MusicUtil.ts';

const musicVolume = 0.4;

/**
 * Varies pitch and strength a little, so that sounds which are repeated quickly, such as blows, don't all sound the
 * same.
 */
const anotherTouch = () => ({ pitch: 0.93 + 0.14 * Math.random(), strength: 0.7 + 0.3 * Math.random() });

/** Plays music and sounds by their names: one piece of music at a time, and sounds that don't pile up on themselves. */
export class GameSoundManager {
  static readonly instance = new GameSoundManager();

  /** Known at the first sound: apps tell where they run only at their start. */
  private soundBaseDirPath = '';
  private soundSuffix = '';
  private isMute = false;
  private currMusic = '';
  /** By piece, the second at which it was left: players come and go, and would hear its first bars only. */
  private readonly leftAt = new Map<string, number>();
  /** Sounds that may not be heard twice at once, by their addresses. */
  private readonly _SCDic = new Map<string, SoundChannel>();
  /** By address, the frame in which a sound last began. */
  private readonly begunIn = new Map<string, number>();
  /** By cell: which of its sounds was heard last, and in which frame. */
  private readonly turns = new Map<string, { place: number; frame: number }>();

  /** The music of the last main tab that has its own. Tabs without any leave it playing. */
  tabMusic: string = MusicUtil.BG_MUSIC;

  private constructor() {
    this.listen();
  }

  /** To those who ask for music and sounds by an event. */
  listen(): void {
    DispatchManager.addEventListener(ModuleCommand.START_GAME_MUSIC, this, this.playMusic);
    DispatchManager.addEventListener(ModuleCommand.STOP_GAME_MUSIC, this, this.stopMusic);
    DispatchManager.addEventListener(ModuleCommand.START_GAME_SOUND, this, this.playGameSound);
    DispatchManager.addEventListener(ModuleCommand.STOP_GAME_SOUND, this, this.stopGameSound);
  }

  /** Where sounds are taken from. */
  setSoundBaseDirAndSuffix(basePath = `${UrlConfig.BASE_RES_URL}sounds_mp3/`, suffix = '.mp3'): void {
    this.soundBaseDirPath = basePath;
    this.soundSuffix = suffix;
  }

  getMusicUrl(musicname: string): string {
    return `${UrlConfig.BASE_RES_URL}music/${musicname}`;
  }

  getSoundUrl(soundname: string): string {
    if (!this.soundBaseDirPath) {
      // Apps bring their sounds in the format that they decode fastest.
      if (host.native) this.setSoundBaseDirAndSuffix(`${UrlConfig.BASE_RES_URL}sounds_ogg/`, '.ogg');
      else this.setSoundBaseDirAndSuffix();
    }
    return this.soundBaseDirPath + soundname + this.soundSuffix;
  }

  // ---- music ----

  /** The music that plays; empty while it is still to begin, and where it couldn't be had. */
  get bgMusicName(): string {
    return sounds.isMusicLost ? '' : this.currMusic;
  }

  /**
   * Ends the present music and begins the new one as soon as a frame has time for it: a change of screens is busy
   * enough. With `isOnly` the music that plays already goes on undisturbed, and any other one where it was left.
   */
  playMusic(musicname: string, isOnly = true): void {
    if (this.isMute || (isOnly && this.bgMusicName === musicname)) return;
    this.stopMusic();
    const from = isOnly ? (this.leftAt.get(musicname) ?? 0) : 0;
    TimerUtils.callInFreeFrame(500, 1500, this, this.startMusic, [musicname, from]);
  }

  private startMusic(musicname: string, from: number): void {
    this.currMusic = musicname;
    sounds.musicVolume = musicVolume;
    sounds.streamsMusic = host.native !== null && !host.isPC;
    sounds.playMusic(this.getMusicUrl(`${musicname}.mp3`), 0, from);
  }

  stopMusic(): void {
    TimerUtils.clearLastTimer(this, this.startMusic);
    // Whoever leaves before it has come is no further than before.
    if (this.currMusic && sounds.musicPosition > 0) this.leftAt.set(this.currMusic, sounds.musicPosition);
    this.currMusic = '';
    sounds.stopMusic();
  }

  // ---- sounds ----

  /**
   * Plays a sound so many times, or without end for 0. With `isOnly` it isn't begun anew while it can still be heard;
   * then there is no channel to answer with. What happens to several at the same moment is heard once in any case.
   */
  playEffect(effname: string | null, isOnly = true, loops = 1): SoundChannel | null {
    if (this.isMute || !effname || effname === '0') return null;
    const url = this.getSoundUrl(effname);
    if (this.begunIn.get(url) === engine.clock.frame) return null;
    this.begunIn.set(url, engine.clock.frame);
    if (!isOnly) return sounds.playSound(url, loops, anotherTouch());
    this.clearSCDic();
    if (this._SCDic.has(url)) return null;
    const channel = sounds.playSound(url, loops);
    this._SCDic.set(url, channel);
    return channel;
  }

  private clearSCDic(): void {
    for (const [url, channel] of this._SCDic) if (channel.isStopped) this._SCDic.delete(url);
  }

  /** Plays the sound of a row of `cfg_music`. */
  musicIdPlay(id: number, isOnly = true): void {
    this.playInTurn(ConfigManager.cfg_musicCache.get(id)?.music_name ?? '', isOnly);
  }

  playInTurn(cell: string, isOnly = true): void {
    this.playEffect(this.nextOf(cell), isOnly);
  }

  /** A cell may name several sounds for the same thing. Each takes its turn; blows that fall together sound as one. */
  nextOf(cell: string): string {
    const names = cell.split('|');
    const { frame } = engine.clock;
    const last = this.turns.get(cell) ?? { place: -1, frame: -1 };
    const place = last.frame === frame ? last.place : (last.place + 1) % names.length;
    this.turns.set(cell, { place, frame });
    return names[place];
  }

  stopEffect(effname: string): void {
    sounds.stopSound(this.getSoundUrl(effname));
  }

  stopAllEffect(): void {
    sounds.stopAllSound();
    this.begunIn.clear();
  }

  // ---- what the player has switched off ----

  playGameSound(): void {
    this.soundMuted = false;
  }

  stopGameSound(): void {
    this.soundMuted = true;
  }

  /** Music and sounds alike; what is asked for meanwhile is dropped. */
  set mute(value: boolean) {
    this.isMute = value;
    sounds.muted = value;
  }

  set soundMuted(value: boolean) {
    sounds.soundMuted = value;
  }

  get bgMusicMuted(): boolean {
    return sounds.musicMuted;
  }

  set bgMusicMuted(value: boolean) {
    sounds.musicMuted = value;
  }
}
