/*
 * Counts file requests to show that changing the music doesn't push out a short sound. Stubs
 * replace the browser's audio, and the size of a file becomes the duration of its buffer.
 */
import { expect, test, vi } from 'vitest';
import { WebAudioBackend } from './WebAudioBackend.ts';

/** Files say with their size how many seconds they last. */
class PageAudio {
  readonly state = 'running';
  createGain = () => ({ gain: {}, connect() {}, disconnect() {} });
  createBufferSource = () => ({ playbackRate: {}, connect() {}, start() {}, stop() {}, disconnect() {} });
  decodeAudioData = async ({ byteLength: duration }: ArrayBuffer) => ({ duration });
}

test('sounds stay ready when the music changes', async () => {
  const seconds: Record<string, number> = { click: 1, town: 70, battle: 80 };
  const loaded: string[] = [];
  let touch = () => {};
  vi.stubGlobal('AudioContext', PageAudio);
  vi.stubGlobal('addEventListener', (_type: string, heard: () => void) => {
    touch = heard;
  });
  const backend = new WebAudioBackend(async (url) => {
    loaded.push(url);
    return new ArrayBuffer(seconds[url]);
  });
  touch();
  // The second `click` and `battle` come from memory: only music replaces music.
  for (const url of ['click', 'town', 'battle', 'click', 'battle']) {
    backend.play(url, { loops: 1, volume: 1, streams: false });
    // Lets the pending promises finish, so that each sound is kept before the next is asked for.
    await new Promise((resolve) => setTimeout(resolve));
  }
  expect(loaded).toEqual(['click', 'town', 'battle']);
});
