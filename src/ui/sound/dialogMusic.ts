import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DispatchManager } from '#core/DispatchManager';
import { LayerManager } from '#core/LayerManager';
import { engine } from '#engine/Engine';
import { dialogs } from '#engine/ui/dialogs';
import { MenuEventVO } from '../tabs/MenuEventVO.ts';
import { GameSoundManager } from './GameSoundManager.ts';

/** Kinds of `cfg_musicUI` rows. */
const soundRow = 1;
const musicRow = 2;

const rowsOf = (dialog: string) => ConfigManager.cfg_musicUICache.get(dialog) ?? [];

/** The sounds of a dialog that opens, and its music unless that plays already. */
export function playOpeningMusic(dialog: string): void {
  for (const { music_type: type, music_name: name } of rowsOf(dialog)) {
    if (type === soundRow) GameSoundManager.instance.playEffect(name);
    else if (type === musicRow) {
      if (MenuEventVO.getMenuEventVoByClsName(dialog)) GameSoundManager.instance.tabMusic = name;
      playMusic(name);
    }
  }
}

/** What plays after it, where it names something. */
export function playClosingMusic(dialog: string): void {
  for (const { music_type: type, close_music: name } of rowsOf(dialog)) {
    if (type === musicRow && name !== '') playMusic(name);
  }
}

/** Ends the music of a dialog that closes, in whatever way, unless the place below has the same music. */
export function endMusicOf(dialog: string): void {
  const { bgMusicName: heard } = GameSoundManager.instance;
  // An empty name: the dialog closes before its music has begun.
  const isHeard = rowsOf(dialog).some(
    ({ music_type: type, music_name: name }) => type === musicRow && (heard === '' || name === heard),
  );
  if (isHeard) engine.later.add(GameSoundManager.instance, playMusicOfPlace);
}

/** Plays the music of the place, or the fight's own if no other screen covers it. */
function playMusicOfPlace(): void {
  const { currentMap, isFightCovered } = LayerManager;
  if (currentMap && !isFightCovered) currentMap.sound();
  else playMusic(musicOfPlace());
}

let wasFightCovered = false;

/** Screens have opened or closed: a fight that another covers goes on without its blows, and is heard again after that. */
export function soundFight(): void {
  const isCovered = LayerManager.isFightCovered;
  if (isCovered && !wasFightCovered) DispatchManager.dispatchEvent(ModuleCommand.FIGHT_MUTE, true);
  if (wasFightCovered && !isCovered) LayerManager.currentMap?.sound();
  wasFightCovered = isCovered;
}

/** What belongs to where the player is: the music of the topmost dialog that has some, or else that of the tabs. */
export function musicOfPlace(): string {
  const names = dialogs.children.flatMap(({ name }) =>
    rowsOf(name).flatMap(({ music_type: type, music_name: music }) => (type === musicRow ? music : [])),
  );
  return names.at(-1) ?? GameSoundManager.instance.tabMusic;
}

function playMusic(name: string): void {
  if (name !== GameSoundManager.instance.bgMusicName) GameSoundManager.instance.playMusic(name);
}
