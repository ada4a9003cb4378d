/** Script time of a frame while twelve heroes fight. */
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { isShort, judge } from './compare.ts';
import { measureFrames, openSmallGame } from './frames.ts';

const limitMs = 4;
const [settleMs, seconds] = isShort ? [500, 1] : [5000, 10];

const site = await startSite();
const page = await openSmallGame(site.url, 'as=fighter');
await callInPage(page, '/demo/play/beginFight.ts', 'beginFight');
// The beginning of the fight stays out of the figure, since `measureFrames` takes the difference
// of two readings that both come after this wait.
await page.waitForTimeout(settleMs);
const { ms, perSecond } = await measureFrames(page, seconds);
// All figures are in hand by now, so page and site can go before anything is printed.
await closeBrowser();
await site.close();

console.info(`a frame takes ${ms.toFixed(2)} ms of script (${limitMs} at most), at ${perSecond} frames a second`);
judge(ms > limitMs);
