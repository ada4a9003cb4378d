import { ConfigManager } from '#core/config/ConfigManager';
import { GameSoundManager } from './GameSoundManager.ts';

/** Kinds of `cfg_musicUI` rows. */
const soundRow = 1;
const musicRow = 2;

const rowsOf = (dialog: string) => ConfigManager.cfg_musicUICache.get(dialog) ?? [];

/** The sounds of a dialog that opens, and its music unless that plays already. */
export function playOpeningMusic(dialog: string): void {
  for (const { music_type: type, music_name: name } of rowsOf(dialog)) {
    if (type === soundRow) GameSoundManager.instance.playEffect(name);
    else if (type === musicRow) playMusic(name);
  }
}

/** What plays after it, where it names something. */
export function playClosingMusic(dialog: string): void {
  for (const { music_type: type, close_music: name } of rowsOf(dialog)) {
    if (type === musicRow && name !== '') playMusic(name);
  }
}

function playMusic(name: string): void {
  if (name !== GameSoundManager.instance.bgMusicName) GameSoundManager.instance.playMusic(name);
}
