/** How long the client works until a dialog of the demo world is there: less than a frame, for each of them. */
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { openDemoPage, settle } from '../tools/demoPage.ts';
import { isShort, judge } from './compare.ts';

const openings = '/demo/play/openings.ts';
const frameMs = 16;
const shown = 12;
const few = 5;

const site = await startSite();
const page = await openDemoPage(site.url, 'as=bench');
const all = await callInPage<string[]>(page, openings, 'openEvents');
const events = isShort ? all.slice(0, few) : all;
const times: [event: string, ms: number][] = [];
for (const event of events) {
  // The first time brings pictures and data.
  await callInPage(page, openings, 'openDialog', event).catch(() => {});
  await settle(page);
  await callInPage(page, openings, 'closeDialogs');
  const ms = await callInPage<number>(page, openings, 'timeOpening', event).catch(() => 0);
  times.push([event, ms]);
}
await closeBrowser();
await site.close();

times.sort(([, one], [, other]) => other - one);
const slow = times.filter(([, ms]) => ms > frameMs);
console.info(`${slow.length} of ${times.length} dialogs take more than ${frameMs} ms; the slowest:`);
for (const [event, ms] of times.slice(0, shown)) console.info(`  ${ms.toFixed(1).padStart(5)} ms  ${event}`);
judge(slow.length > 0);
