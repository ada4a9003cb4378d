import type { Page } from 'playwright-core';
import { callInPage, openPage } from '#test/browser/chromium';
import { fail } from '../fail.ts';
import { screenWidth } from './writeSheet.ts';

const posing = '/demo/play/posing.ts';
const helpers = '/demo/showcase/showcase.page.ts';
/** Where much else is going on, pictures that nobody has asked for before take minutes. */
const longestStartMs = 300_000;

/** The window that the pictures show. Wide ones are those of desktops. */
export const shownWindow = {
  width: Number(process.env.WIDTH ?? screenWidth),
  height: Number(process.env.HEIGHT ?? 1280),
};

/** The client in the demo world, for pictures. `query` tells who plays, and what is open. */
export async function openDemoPage(site: string, query: string): Promise<Page> {
  const page = await openPage(`${site}demo/play/?${query}`, shownWindow);
  await untilPlaying(page);
  await callInPage(page, posing, 'rest');
  return page;
}

/** After an error nothing more would come. */
async function untilPlaying(page: Page): Promise<void> {
  const end = Date.now() + longestStartMs;
  while (!(await page.evaluate(() => 'isPlaying' in globalThis))) {
    if ((await page.pageErrors()).length > 0) fail('The client has not started');
    if (Date.now() > end) throw new Error('The client takes too long to start');
    await page.waitForTimeout(100);
  }
}

/** Waits until the screen has come in and nothing has been on its way for a moment. */
export async function settle(page: Page): Promise<void> {
  for (let still = 0; still < 5; still++) {
    await page.waitForTimeout(150);
    if (!(await callInPage<boolean>(page, helpers, 'isQuiet'))) still = 0;
  }
}

export async function takePicture(page: Page): Promise<Buffer> {
  await callInPage(page, posing, 'pose');
  return page.screenshot({ timeout: longestStartMs });
}

/** Where in the window the control is that shows this text, or stands for this item or system. */
export const placeOf = (page: Page, text: string) =>
  callInPage<{ x: number; y: number } | null>(page, helpers, 'placeOf', text);

/** All names that can be tapped on. */
export const namesShown = (page: Page) => callInPage<string[]>(page, helpers, 'namesShown');
