/*
 * Drives the browser stage in a real Chromium and checks what reaches it: input, a changed window,
 * pictures, sounds and the way back. One site and one page serve all the tests; the page's
 * functions are called by name, and it keeps a list of what it heard, which a test empties before
 * relying on it. The order matters, because the last test ends by leaving the page.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { callInPage, closeBrowser, inBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

let site: Awaited<ReturnType<typeof startSite>>;
let page: Page;

const call = <Result>(name: string, ...args: unknown[]) =>
  callInPage<Result>(page, '/src/engine/platform/browserStage.page.ts', name, ...args);

beforeAll(async () => {
  site = await startSite();
  page = await openPage(`${site.url}test/browser/blank.html`, { width: 1000, height: 640 });
  await call('start');
});

afterAll(async () => {
  await closeBrowser();
  await site.close();
});

test('mouse, wheel and keys reach the letterboxed stage, also after the window changed', inBrowser, async () => {
  const shown = () => page.locator('#stage').boundingBox();
  await page.setViewportSize({ width: 1000, height: 640 });
  // The stage of 720 by 1280 is limited by the height: 640 / 1280 is 0.5, so it takes 360 by 640,
  // and (1000 - 360) / 2 leaves 320 on the left.
  await expect.poll(shown).toEqual({ x: 320, y: 0, width: 360, height: 640 });
  await call('forget');
  // Half size.
  await page.mouse.click(320 + 350, 630);
  // Off the canvas, which starts at 320, so the button is left; the event still tells the last
  // place on the stage. The next move goes back over the canvas, which has to be under the mouse
  // to hear the wheel.
  await page.mouse.move(100, 100);
  await page.mouse.move(500, 100);
  await page.mouse.wheel(0, 200);
  await page.keyboard.press('a');
  // The click at 350,630 within the canvas is doubled to 700,1260, inside the button. 200 pixels
  // of wheel are two notches, negative because they turn towards the player.
  const heardFirst = ['click 700,1260', 'mouseout 700,1260', 'wheel -2', 'key 65'];
  await expect.poll(() => call('allHeard')).toEqual(heardFirst);

  // The canvas moves with the next frame; what is pressed before that still means its old place.
  await page.setViewportSize({ width: 360, height: 1000 });
  // Now the width is the limit: 360 / 720 is 0.5 again, and (1000 - 640) / 2 puts the top at 180.
  await expect.poll(shown).toEqual({ x: 0, y: 180, width: 360, height: 640 });
  await page.mouse.click(350, 180 + 630);
  await expect.poll(() => call('allHeard')).toEqual([...heardFirst, 'resize', 'click 700,1260']);
});

test('pictures and sounds arrive; what is missing or broken is told and over', inBrowser, async () => {
  // The broken files arrive with status 200 but hold the other kind of content, so they fail in
  // decoding; names that are not listed here get a 404.
  const files: Record<string, Buffer> = { 'dot.png': dot, 'beep.wav': beep, 'broken.png': beep, 'broken.wav': dot };
  await page.route('**/files/*', (route) => {
    const body = files[route.request().url().split('/').at(-1)!];
    return body ? route.fulfill({ body }) : route.fulfill({ status: 404 });
  });
  // Its complaints are what this is about.
  page.removeAllListeners('console');
  const warnings: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'warning') warnings.push(message.text());
  });
  expect(await call('loadPictures', ['files/dot.png', 'files/gone.png', 'files/broken.png'])).toEqual([1, 0, 0]);
  expect(await call('playSound', 'files/beep.wav')).toEqual([false, true, 0]);
  // Whether the channel has already stopped when loading ends is left open; it must have stopped
  // in the end.
  expect(await call('playSound', 'files/broken.wav')).toEqual([expect.any(Boolean), true, 0]);
  expect(await call('playSound', 'files/gone.wav')).toEqual([expect.any(Boolean), true, 0]);
  const named = ['files/gone.png', 'files/broken.png', 'files/broken.wav', 'files/gone.wav'];
  for (const url of named) expect(warnings.join('\n')).toContain(url);
});

test('the way back does what Escape does; taken twice, it leads out of the page', inBrowser, async () => {
  // The release of this click adds the history entry that the first way back uses up; without it
  // that step would already leave the page.
  await page.mouse.click(10, 10);
  await call('forget');
  const address = page.url();
  await page.goBack();
  await expect.poll(() => call('allHeard')).toEqual(['key 27']);
  expect(page.url()).toBe(address);
  await page.goBack();
  expect(page.url()).not.toBe(address);
});

const dot = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
);

/** A third of a second of nothing, 8 bits at 8000 Hz. */
const beep = (() => {
  const samples = 2667;
  const header = Buffer.alloc(44);
  header.write('RIFF');
  // Counts what follows the first 8 bytes: the other 36 of the header and the samples.
  header.writeUInt32LE(36 + samples, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(8000, 24);
  header.writeUInt32LE(8000, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write('data', 36);
  header.writeUInt32LE(samples, 40);
  // Samples of 8 bits are unsigned, so silence is 128 and not 0.
  return Buffer.concat([header, Buffer.alloc(samples, 128)]);
})();
