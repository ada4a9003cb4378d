/*
 * Checks when music and effects reach the sound backend, and from which second, using a silent
 * backend that notes each play. The manager is one object for all tests while the backend is new
 * for each, so the list of plays starts empty but the manager isn't replaced.
 */
import { beforeEach, expect, test } from 'vitest';
import { SilentBackend } from '#engine/sound/SilentBackend';
import type { PlayOptions, Voice } from '#engine/sound/SoundBackend';
import { sounds } from '#engine/sound/sounds';
import { startStage, type TestStage } from '#test/testStage';
import { GameSoundManager } from './GameSoundManager.ts';

class NotingBackend extends SilentBackend {
  readonly played: string[] = [];
  /** The second at which the last one began. */
  from = 0;
  /** Nothing can be had. */
  isCut = false;

  override play(url: string, options: PlayOptions): Voice {
    this.played.push(url);
    this.from = options.from ?? 0;
    const voice = super.play(url, options);
    // The play is noted before the voice stops, so a sound that fails still counts as an attempt.
    if (this.isCut) voice.stop();
    return voice;
  }
}

const manager = GameSoundManager.instance;
let play: TestStage;
let backend: NotingBackend;

beforeEach(() => {
  play = startStage();
  backend = new NotingBackend();
  sounds.backend = backend;
});

test('music starts a little later, once, and not at all when it was stopped meanwhile', () => {
  manager.playMusic('city');
  play.wait(300);
  manager.playMusic('city');
  // Until the delay is over there is neither a name nor a play, even after asking twice.
  expect([manager.bgMusicName, backend.played]).toEqual(['', []]);
  play.wait(1600);
  manager.playMusic('city');
  play.wait(1600);
  expect([manager.bgMusicName, backend.played]).toEqual(['city', ['res/music/city.mp3']]);

  manager.playMusic('war');
  manager.stopMusic();
  play.wait(1600);
  // The length is still 1 from city: war was stopped before it reached the backend.
  expect([manager.bgMusicName, backend.played.length]).toEqual(['', 1]);
});

test('music goes on where it was left, and begins anew where that is wanted', () => {
  const begin = (name: string, isOnly?: boolean) => {
    manager.playMusic(name, isOnly);
    play.wait(1700);
    return backend.from;
  };
  begin('river');
  begin('war');
  expect(begin('river')).toBeGreaterThan(0);
  // River is the current music here, yet it must be played again: without a new play `from` would
  // keep the position above 0.
  expect(begin('river', false)).toBe(0);
});

test('music that got lost on its way is heard when the player comes by again', () => {
  backend.isCut = true;
  manager.playMusic('city');
  play.wait(1700);
  backend.isCut = false;
  manager.playMusic('city');
  play.wait(1700);
  // One lost attempt and one new one make 2; the same name alone doesn't count as music that is
  // playing.
  expect([manager.bgMusicName, backend.played.length]).toEqual(['city', 2]);
});

test('a sound is not begun again while it can be heard, unless that is wanted', () => {
  // No fight has it: theirs may sound on by the clock of this test.
  expect(manager.playEffect('bell')).not.toBeNull();
  expect([manager.playEffect('bell'), manager.playEffect('0'), manager.playEffect('')]).toEqual([null, null, null]);
  // A volley is one sound.
  expect(manager.playEffect('bell', false)).toBeNull();
  play.wait(20);
  expect(manager.playEffect('bell', false)).not.toBeNull();
  play.wait(600);
  expect(manager.playEffect('bell')).not.toBeNull();
  manager.mute = true;
  expect(manager.playEffect('drum')).toBeNull();
  // Eight requests led to three plays: the first, the one 20 later that allowed overlap, and the
  // one after 600 more. The muted drum never got to the backend.
  expect(backend.played).toEqual(Array(3).fill('res/sounds_mp3/bell.mp3'));
});
