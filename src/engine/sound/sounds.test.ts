/*
 * Tests the rules of `sounds` on a silent backend that lists the addresses it was asked to play.
 * Before each test there is a new stage and a new backend; afterwards the shared `sounds` object
 * gets its switches back, as it outlives the tests. Time passes through `stage.wait`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { startStage, type TestStage } from '#test/testStage';
import { SilentBackend } from './SilentBackend.ts';
import type { PlayOptions, Voice } from './SoundBackend.ts';
import { sounds } from './sounds.ts';

/** Notes what it is asked to play. */
class NotingBackend extends SilentBackend {
  readonly played: string[] = [];

  override play(url: string, options: PlayOptions): Voice {
    this.played.push(url);
    return super.play(url, options);
  }
}

let stage: TestStage;
let backend: NotingBackend;

beforeEach(() => {
  stage = startStage();
  backend = new NotingBackend();
  sounds.backend = backend;
});

afterEach(() => {
  sounds.muted = false;
  sounds.soundMuted = false;
  sounds.musicMuted = false;
  sounds.inBackground = false;
  sounds.backend = null;
});

test('a channel tells where it is until its end, then that it has stopped at 0', () => {
  const once = sounds.playSound('hit.mp3');
  const endless = sounds.playSound('rain.mp3', 0);
  stage.wait(200);
  expect([once.isStopped, once.position]).toEqual([false, expect.closeTo(0.2, 1)]);
  // One loop lasts 500 ms in the silent backend, so `once` is over by now, while 0 loops have no
  // end.
  stage.wait(10_000);
  expect([once.isStopped, once.position, endless.isStopped]).toEqual([true, 0, false]);
  sounds.stopSound('rain.mp3');
  expect([endless.isStopped, endless.position]).toEqual([true, 0]);
});

test.each([
  ['muted', () => (sounds.muted = true)],
  ['sounds muted', () => (sounds.soundMuted = true)],
  ['in the background', () => (sounds.inBackground = true)],
  ['before the first touch', () => (backend.isUnlocked = false)],
])('what nobody would hear has ended at once: %s', (_, silence) => {
  silence();
  expect(sounds.playSound('hit.mp3').isStopped).toBe(true);
  // The backend isn't even asked; the channel is made without a voice.
  expect(backend.played).toEqual([]);
});

test('in the background short sounds end; music and endless sounds go on where they were', () => {
  const short = sounds.playSound('hit.mp3', 100);
  const endless = sounds.playSound('rain.mp3', 0);
  sounds.playMusic('city.mp3');
  stage.wait(100);
  sounds.inBackground = true;
  // Read after the pause, so it is the place at which the sound has to go on.
  const { position } = endless;
  stage.wait(60_210);
  sounds.inBackground = false;
  // The wait is no multiple of 500 ms: had the endless sound run on, it would stand at 0.31
  // instead of 0.1 seconds.
  expect([short.isStopped, endless.position]).toEqual([true, position]);
  expect(backend.played).toEqual(['hit.mp3', 'rain.mp3', 'city.mp3']);
});

test('there is one piece of music, and what is asked for while muted starts later', () => {
  sounds.musicMuted = true;
  sounds.playMusic('city.mp3');
  sounds.playMusic('war.mp3');
  sounds.playSound('hit.mp3');
  expect(backend.played).toEqual(['hit.mp3']);
  sounds.musicMuted = false;
  // Only the last wish is remembered, so `city.mp3` never starts.
  expect(backend.played).toEqual(['hit.mp3', 'war.mp3']);
  sounds.stopMusic();
  // Unmuting would start wanted music again, but `stopMusic` has cleared the wish.
  sounds.muted = true;
  sounds.muted = false;
  expect(backend.played).toHaveLength(2);
});

test('music whose file could not be had is tried again for whoever comes back', () => {
  // Only the first call gets a voice that is already over, and it bypasses the list in `played`.
  const lost = vi.spyOn(backend, 'play').mockImplementationOnce((url, options) => {
    const voice = new SilentBackend().play(url, options);
    voice.stop();
    return voice;
  });
  sounds.playMusic('city.mp3');
  // The first return finds the music lost and plays it again; the second finds it alive and just
  // resumes it.
  for (let visit = 0; visit < 2; visit++) {
    sounds.inBackground = true;
    sounds.inBackground = false;
  }
  expect(lost).toHaveBeenCalledTimes(2);
  expect(backend.played).toEqual(['city.mp3']);
});
