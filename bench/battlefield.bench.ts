/** Script time of a frame on a battlefield with 60 armies, and what 50 visits of the war's map leave behind. */
import type { LiveCounts } from '#engine/core/live';
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { isShort, judge } from './compare.ts';
import { measureFrames, openSmallGame } from './frames.ts';
import { told } from './leftBehind.ts';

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
const page = await openSmallGame(site.url, 'open=OPEN_WAR_FIGHT_DIALOG&as=leader1');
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
console.info(`left behind after ${visits} visits of the map: ${told(left)} (about 0 each)`);
judge(left.nodes > mostNodesLeft || left.pictureReferences > mostNodesLeft);
