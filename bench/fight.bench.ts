/** Script time of a frame while twelve heroes fight. */
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { isShort, judge } from './compare.ts';
import { measureFrames } from './frames.ts';

const limitMs = 4;
const [settleMs, seconds] = isShort ? [500, 1] : [5000, 10];

const site = await startSite();
// Small, as this machine may have to draw without a graphics card.
const page = await openPage(`${site.url}demo/play/?as=fighter`, { width: 180, height: 320 });
await page.waitForFunction(() => 'isPlaying' in globalThis, null, { timeout: 120_000 });
await callInPage(page, '/demo/play/beginFight.ts', 'beginFight');
await page.waitForTimeout(settleMs);
const { ms, perSecond } = await measureFrames(page, seconds);
await closeBrowser();
await site.close();

console.info(`a frame takes ${ms.toFixed(2)} ms of script (${limitMs} at most), at ${perSecond} frames a second`);
judge(ms > limitMs);
