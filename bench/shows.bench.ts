/** A 3D model and an effect: what they cost while they are in sight, and what shows leave behind. */
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { isShort, judge } from './compare.ts';
import { measureFrames, smallWindow } from './frames.ts';
import { judgeLeft } from './leftBehind.ts';

const limitMs = 2;
const openings = isShort ? 5 : 50;
const seconds = isShort ? 1 : 5;

const site = await startSite();
const page = await openPage(`${site.url}test/browser/blank.html`, smallWindow);
const call = <Result>(name: string, ...args: unknown[]) =>
  callInPage<Result>(page, '/bench/shows.page.ts', name, ...args);
const measure = async () => (await measureFrames(page, seconds)).ms;

await call('start');
const before = await measure();
await call('open');
const during = await measure();
await call('close');
const after = await measure();
const left = await call<Record<string, number>>('reopen', openings);
await closeBrowser();
await site.close();

const [first, shown, last] = [before, during, after].map((ms) => ms.toFixed(2));
console.info(`a frame with a model and an effect takes ${shown} ms of script (at most ${limitMs})`);
console.info(`without them ${first} ms before, and ${last} ms after`);
judge(during > limitMs);
judgeLeft(left, `after ${openings} shows`);
