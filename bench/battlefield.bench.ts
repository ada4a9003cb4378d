/** Script time of a frame on a battlefield with 60 armies, and what 50 visits of the war's map leave behind. */
import type { LiveCounts } from '#engine/core/live';
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { isShort, judge } from './compare.ts';
import { measureFrames } from './frames.ts';

const limitMs = 4;
const armies = 60;
const city = 10;
const seconds = isShort ? 1 : 10;
const settleMs = isShort ? 500 : 8000;
const visits = isShort ? 1 : 50;
/** What goes on in the city meanwhile: its people come and go. */
const mostNodesLeft = 100;
const helpers = '/bench/battlefield.page.ts';

const site = await startSite();
// Small, as this machine may have to draw without a graphics card.
const page = await openPage(`${site.url}demo/play/?open=OPEN_WAR_FIGHT_DIALOG&as=leader1`, { width: 180, height: 320 });
await page.waitForFunction(() => 'isPlaying' in globalThis, null, { timeout: 120_000 });
await callInPage(page, helpers, 'fillField', city, armies);
await page.waitForTimeout(settleMs);
const { ms, perSecond } = await measureFrames(page, seconds);
console.info(
  `${armies} armies: a frame takes ${ms.toFixed(2)} ms of script (${limitMs} at most), ${perSecond} a second`,
);
judge(ms > limitMs);

const left = await callInPage<LiveCounts>(page, helpers, 'visitMap', visits, isShort ? 500 : 1500);
await closeBrowser();
await site.close();
const list = Object.entries(left).map(([name, count]) => `${name} ${count}`);
console.info(`left behind after ${visits} visits of the map: ${list.join(', ')} (about 0 each)`);
judge(left.nodes > mostNodesLeft || left.pictureReferences > mostNodesLeft);
