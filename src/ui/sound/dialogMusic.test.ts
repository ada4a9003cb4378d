/*
 * Checks which background music the sound manager reports while dialogs of a demo game open and
 * close. Each step raises an opening event or closes a dialog and waits 2000, longer than the 1500
 * that bounds the delayed start of music. The manager is one instance for all tests, so each test
 * ends by stopping its music.
 */
import { afterEach, expect, test } from 'vitest';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { dialogs } from '#engine/ui/dialogs';
import { useDemoWorld } from '#test/demoGame';
import { GameSoundManager } from './GameSoundManager.ts';
import { MusicUtil } from './MusicUtil.ts';

const demo = useDemoWorld();
const { instance: sounds } = GameSoundManager;

afterEach(() => sounds.stopMusic());

test('a place has its music, which ends with it however it is left', () => {
  const game = demo.enter();
  const heard = () => {
    game.stage.wait(2000);
    return sounds.bgMusicName;
  };
  for (const leave of [() => dialogs.topDialog()!.destroy(), () => game.closeDialogs()]) {
    game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
    expect(heard()).toBe('bg_arena');
    leave();
    expect(heard()).toBe(MusicUtil.BG_MUSIC);
  }
  // Closed without a wait, the arena's music has not begun and the reported name is empty. The
  // closing must bring back the music of the place nevertheless.
  game.raise(ModuleCommand.OPEN_ARENA_DIALOG);
  game.closeDialogs();
  expect(heard()).toBe(MusicUtil.BG_MUSIC);
});

test('tabs without music of their own keep what plays, and have it again after a visit elsewhere', () => {
  const game = demo.enter();
  const heardIn = (place: ModuleCommand) => {
    game.raise(place);
    game.stage.wait(2000);
    return sounds.bgMusicName;
  };
  const leave = () => dialogs.topDialog()!.destroy();
  expect(heardIn(ModuleCommand.OPEN_GUA_JI_DIALOG)).toBe('bg_campaign');
  leave();
  expect(heardIn(ModuleCommand.OPEN_BAG_DIALOG)).toBe('bg_campaign');
  expect(heardIn(ModuleCommand.OPEN_ARENA_DIALOG)).toBe('bg_arena');
  leave();
  game.stage.wait(2000);
  expect(sounds.bgMusicName).toBe('bg_campaign');
});
