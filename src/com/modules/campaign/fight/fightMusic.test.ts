/*
 * Follows the background music and the muting of a fight's sounds as fights end, turns change and
 * other screens open or close. The sound manager is shared by all tests, so those that leave music
 * playing stop it at their end. Waits of a second or more give the game time to react before the
 * music's name is read.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { fightOf, round } from '#battle/playback/fight.fixture';
import { SceneBaseMap } from '#battle/SceneBaseMap';
import { ConfigManager } from '#core/config/ConfigManager';
import { fillTable } from '#core/config/table';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { LayerManager } from '#core/LayerManager';
import { others } from '#demo/world/others';
import { dialogs } from '#engine/ui/dialogs';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { FightDataCenter } from './FightDataCenter.ts';
import { second, useFights } from './fights.fixture.ts';

const { enter, startFight } = useFights();

test('after a fight the main music comes back; where the player has gone meanwhile, the music goes on', () => {
  const { game } = startFight();
  const { instance: sounds } = GameSoundManager;
  const heard = () => sounds.bgMusicName;
  expect(heard()).toBe('fight');
  // Ends the fight by removing its map.
  LayerManager.destroyMap(0);
  game.stage.wait(2 * second);
  expect(heard()).toBe(MusicUtil.BG_MUSIC);

  FightDataCenter.instance.m_fight_start_tos(GameConst.MATCH_TYPE_CONTEST, others[1].role_id);
  game.stage.wait(5 * second);
  // Stands for a place the player has gone to during the second fight. Its music is no longer the
  // fight's, so the fight's end must leave it alone.
  sounds.playMusic('bg_campaign');
  game.stage.wait(2 * second);
  LayerManager.destroyMap(0);
  expect(heard()).toBe('bg_campaign');
  sounds.stopMusic();
});

test('under another screen a fight stays silent, also in its next turn', () => {
  const { game, scene } = enter();
  // Two turns with nothing in them, so that the second begins within the 6 seconds. The muting is
  // asked for during the first and must outlast it.
  game.raise(ModuleCommand.MULTI_ENTER_FIGHT, [fightOf([round([])], [round([])])]);
  game.raise(ModuleCommand.FIGHT_MUTE, true);
  game.stage.wait(6 * second);
  expect([SceneBaseMap.current?.turnIndex, scene.mapLayer.isMute]).toEqual([1, true]);
});

test('a fight goes on in silence while a page covers it, and is heard again after that', () => {
  const { game, scene } = startFight();
  const heard = () => [GameSoundManager.instance.bgMusicName, scene.mapLayer.isMute];
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.stage.wait(second);
  // The page's own music replaces the fight's; the muting concerns the sounds of the fight's map.
  GameSoundManager.instance.playMusic(MusicUtil.BG_MUSIC);
  game.stage.wait(2 * second);
  expect(heard()).toEqual([MusicUtil.BG_MUSIC, true]);
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(2 * second);
  expect(heard()).toEqual(['fight', false]);
  GameSoundManager.instance.stopMusic();
});

test('the music of a place ends with it, also where a fight goes on unseen', () => {
  // Gives the dialog music of its own. The table is shared, so it is emptied again when the test
  // ends, even if it fails.
  fillTable(ConfigManager.cfg_musicUI, [{ dialog_name: 'FriendDialog', music_type: 2, music_name: 'bg_tavern' }]);
  onTestFinished(() => fillTable(ConfigManager.cfg_musicUI, []));
  const { game } = startFight();
  game.raise(ModuleCommand.OPEN_FRIEND_DIALOG);
  game.stage.wait(2 * second);
  expect(GameSoundManager.instance.bgMusicName).toBe('bg_tavern');
  // As if another main tab covered the fight.
  const covered = vi.spyOn(LayerManager, 'isFightCovered', 'get').mockReturnValue(true);
  dialogs.getChildByName('FriendDialog')!.destroy();
  game.stage.wait(2 * second);
  // Restored before the last check, so that a failure there can't leave the getter replaced for
  // other tests.
  covered.mockRestore();
  // The tavern's music has ended with its dialog, but the fight is covered, so the main music
  // follows and not the fight's.
  expect(GameSoundManager.instance.bgMusicName).toBe(MusicUtil.BG_MUSIC);
  GameSoundManager.instance.stopMusic();
});
