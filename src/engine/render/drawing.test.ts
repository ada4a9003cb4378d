/*
 * Calls functions of a page script by name in a browser and compares what they return with plain
 * values. One site and one page serve every test here, so the page script's state carries over
 * from one test to the next. The page needs the site's address, and the tests need what `start`
 * sets up, hence the order in `beforeAll`.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { callInPage, closeBrowser, inBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

let site: Awaited<ReturnType<typeof startSite>>;
let page: Page;

const call = <Result>(name: string) => callInPage<Result>(page, '/src/engine/render/drawing.page.ts', name);

beforeAll(async () => {
  site = await startSite();
  page = await openPage(`${site.url}test/browser/blank.html`);
  await call('start');
});

afterAll(async () => {
  await closeBrowser();
  await site.close();
});

test('the browser shows what the nodes say', inBrowser, async () => {
  expect(await call('drawScenes')).toEqual([]);
});

test('a frame in which nothing that is seen has changed is not drawn', inBrowser, async () => {
  expect(await call('countDrawing')).toEqual([1, 0, 1, 0]);
});

test('pictures and texts come back after the graphics card has forgotten them', inBrowser, async () => {
  const colors = ['#00ff00', '#ffffff'];
  expect(await call('loseContext')).toEqual([colors, colors]);
});

test('pictures and texts that are gone leave nothing on the graphics card', inBrowser, async () => {
  // The first count is the measure for the others: [2, 2, 2] would pass and [2, 2, 3] would not.
  const [first, ...later] = await call<number[]>('countTexturesLeft');
  expect(later).toEqual([first, first]);
});
