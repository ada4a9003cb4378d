/** How long the client works until a dialog of the demo world is there: less than a frame, for each of them. */
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { openDemoPage } from '../tools/pictures/demoPage.ts';
import { isShort, judge } from './compare.ts';

const openings = '/demo/play/openings.ts';
const frameMs = 16;
const shown = 12;
const few = 5;

const site = await startSite();
const page = await openDemoPage(site.url, 'as=bench');
const all = await callInPage<string[]>(page, openings, 'openEvents');
const events = isShort ? all.slice(0, few) : all;
// All within the page: so many calls from outside would take longer than the openings.
const times = await callInPage<[event: string, ms: number][]>(page, openings, 'timeOpenings', events);
await closeBrowser();
await site.close();

times.sort(([, one], [, other]) => other - one);
const slow = times.filter(([, ms]) => ms > frameMs);
console.info(`${slow.length} of ${times.length} dialogs take more than ${frameMs} ms; the slowest:`);
for (const [event, ms] of times.slice(0, shown)) console.info(`  ${ms.toFixed(1).padStart(5)} ms  ${event}`);
judge(slow.length > 0);
