import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { callInPage, closeBrowser, inBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

type Place = { x: number; y: number };

let site: Awaited<ReturnType<typeof startSite>>;
let page: Page;

const placeOf = (text: string) => callInPage<Place | null>(page, '/demo/showcase/showcase.page.ts', 'placeOf', text);

/** Clicks until the page shows the effect. On a slow machine a list may still be moving, and a click only stops it. */
async function click(text: string, effect: string): Promise<void> {
  const clickOnce = async () => {
    const place = await placeOf(text);
    if (place) await page.mouse.click(place.x, place.y);
    await page.waitForTimeout(300);
    return placeOf(effect);
  };
  await expect.poll(clickOnce, { interval: 500 }).not.toBeNull();
}

beforeAll(async () => {
  site = await startSite();
});

beforeEach(async () => {
  page = await openPage(`${site.url}demo/showcase/lists.html`);
  // Pictures may have to be made first.
  await vi.waitFor(async () => expect(await placeOf('40')).not.toBeNull(), { timeout: 240_000, interval: 200 });
});

afterAll(async () => {
  await closeBrowser();
  await site.close();
});

test('a list is dragged and tapped, and tabs change their pages', inBrowser, async () => {
  const { x, y } = (await placeOf('40'))!;
  await page.mouse.move(x, y);
  await page.mouse.down();
  for (let way = 0; way <= 400; way += 50) await page.mouse.move(x, y - way);
  // After a pause, letting go doesn't throw the list.
  await page.waitForTimeout(300);
  await page.mouse.up();
  await expect.poll(() => placeOf('0')).toBeNull();
  expect(await placeOf('选中 0')).not.toBeNull();
  await click('60', '选中 60');

  await click('武将', '选中 关羽');
  await click('最后', '选中 徐庶');
  await click('聊天', '最新');
  await click('最新', '197 魏延：好！');
});
