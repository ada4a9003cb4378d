/** A map of 200 × 200 tiles under the player's finger, the ways on it, and what stays behind when it is closed. */
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { isShort, judge } from './compare.ts';
import { openSmallGame } from './frames.ts';
import { judgeLeft } from './leftBehind.ts';
import type { MapFigures } from './map.page.ts';

const limits = { frameMs: 4, pathMs: 5 };
const openings = isShort ? 20 : 50;
const functions = '/bench/map.page.ts';

const site = await startSite();
const page = await openSmallGame(site.url, 'as=traveller');
const { frameMs, pathMs, tiles } = await callInPage<MapFigures>(page, functions, 'dragMap');
// People come and go in the city below. What the map itself leaves behind is there after each round.
const rounds: Record<string, number>[] = [];
for (let round = 0; round < 3; round++) rounds.push(await callInPage(page, functions, 'reopenMap', openings));
const least = (name: string) => Math.min(...rounds.map((left) => left[name]));
const left = Object.fromEntries(Object.keys(rounds[0]).map((name) => [name, least(name)]));
await closeBrowser();
await site.close();

console.info(
  `${tiles} tiles with 30 marching armies, dragged: ${frameMs.toFixed(2)} ms a frame (at most ${limits.frameMs})`,
);
console.info(`the longest way between two cities: ${pathMs.toFixed(2)} ms (at most ${limits.pathMs})`);
judge(frameMs > limits.frameMs || pathMs > limits.pathMs);
judgeLeft(left, `by each of ${openings} openings`);
