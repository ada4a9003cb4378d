/** The renderer's script time, in a browser, against the same done with the drawing library alone. */
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { type Comparison, judge } from './compare.ts';

const limit = 2.5;

const site = await startSite();
const page = await openPage(`${site.url}test/browser/blank.html`);
const { ours, ratio } = await callInPage<Comparison>(page, '/bench/nodes.page.ts', 'compareMovingNodes');
await closeBrowser();
await site.close();

console.info(`a frame of 10,000 nodes, 2,000 of them moving: ${ours.toFixed(1)} ms`);
console.info(`against bare containers: ${ratio.toFixed(2)} times as long (at most ${limit})`);
judge(ratio > limit);
