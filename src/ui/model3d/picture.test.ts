/*
 * Runs the functions of the page module in a browser and expects them to find nothing wrong. All
 * tests share one site; they also share one page, until the last test opens another for a device
 * without 3D. Each function is called by its name and cleans the stage itself, so the next can go
 * on with the same page.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { callInPage, closeBrowser, inBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

let site: Awaited<ReturnType<typeof startSite>>;
let page: Page;
let warnings: string[];

const call = <Result>(name: string, ...args: unknown[]) =>
  callInPage<Result>(page, '/src/ui/model3d/picture.page.ts', name, ...args);

async function open(device = {}): Promise<void> {
  page = await openPage(`${site.url}test/browser/blank.html`);
  // Emptied and listened to before start is called, so that its warnings count too, but none of a
  // former page.
  warnings = [];
  page.on('console', (message) => {
    if (message.type() === 'warning') warnings.push(message.text());
  });
  await call('start', device);
}

beforeAll(async () => {
  site = await startSite();
  await open();
});

afterAll(async () => {
  await closeBrowser();
  await site.close();
});

test('a model stands among the nodes, and does what its parent does', inBrowser, async () => {
  // Only looks with wrong colours are kept, so a failure names them.
  const wrong = Object.entries(await call<Record<string, string[]>>('lookAround')).filter(([, found]) => found.length);
  expect(wrong).toEqual([]);
});

test('shows are empty while the graphics card has forgotten them, and come back', inBrowser, async () => {
  expect(await call('loseContext')).toEqual([[], []]);
});

test('shows leave neither pictures nor contexts behind', inBrowser, async () => {
  expect(await call('countLeft', 50)).toEqual({ textures: 0, contexts: 0 });
});

test('what is missing is told once, and everything else goes on', inBrowser, async () => {
  expect(await call('showNothing', 'missing.lh')).toEqual([]);
  expect(warnings.filter((text) => text.includes('missing.lh'))).toHaveLength(1);
  // A new page loads the modules anew. In the old one the canvas of the shows may already have its
  // renderer, and would never meet the failure.
  await open({ has3D: false });
  expect(await call('showNothing')).toEqual([]);
  expect(warnings.filter((text) => text.includes('3D'))).toHaveLength(1);
});
