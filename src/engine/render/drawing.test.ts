import { afterAll, expect, test } from 'vitest';
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

afterAll(closeBrowser);

test('the browser shows what the nodes say', async () => {
  const site = await startSite();
  const page = await openPage(`${site.url}test/browser/blank.html`);
  const differences = await callInPage(page, '/src/engine/render/drawing.scenes.ts', 'drawScenes');
  await site.close();
  expect(differences).toEqual([]);
}, 30_000);
