/**
 * Draws the dialogs of the demo world side by side, as players see them:
 *
 *     npm run dialogs              all of them
 *     npm run dialogs HERO LINE_UP  those whose open events have one of these words
 *     HEIGHT=1560 npm run dialogs BAG
 */
import type { Page } from 'playwright-core';
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { type Shot, screenWidth, writeSheet } from './sheet.ts';

const openings = '/demo/play/openings.ts';
const helpers = '/demo/showcase/showcase.page.ts';
/** More would be too small to judge. */
const perSheet = 10;
const pagesSideBySide = 4;

const words = process.argv.slice(2);
const height = Number(process.env.HEIGHT ?? 1280);

const site = await startSite();
const firstPage = await openGame(0);
const events = (await callInPage<string[]>(firstPage, openings, 'openEvents')).filter(
  (name) => words.length === 0 || words.some((word) => name.includes(word)),
);
const sheets = Array.from({ length: Math.ceil(events.length / perSheet) }, (_, sheet) => ({
  name: ['dialogs', ...words, sheet + 1].join('-'),
  events: events.slice(sheet * perSheet, (sheet + 1) * perSheet),
}));
const others = Array.from({ length: Math.min(pagesSideBySide, sheets.length) - 1 }, (_, other) => openGame(other + 1));
await Promise.all([firstPage, ...others].map(async (page) => drawSheets(await page)));
await closeBrowser();
await site.close();

/** Each page is a player of its own: what one does must not show on another. */
async function openGame(player: number): Promise<Page> {
  const page = await openPage(`${site.url}demo/play/?as=sheets${player}`, {
    width: screenWidth,
    height,
    isStill: true,
  });
  await page.waitForFunction(() => 'isPlaying' in globalThis, null, { timeout: 120_000 });
  return page;
}

/** Takes one sheet after the other, until none is left for any page. */
async function drawSheets(page: Page): Promise<void> {
  for (let sheet = sheets.shift(); sheet; sheet = sheets.shift()) {
    const shots: Shot[] = [];
    for (const name of sheet.events) {
      if (await opens(page, name)) shots.push({ name, width: screenWidth, height, png: await page.screenshot() });
      await callInPage(page, openings, 'closeDialogs');
    }
    if (shots.length > 0) writeSheet(sheet.name, shots);
  }
}

async function opens(page: Page, event: string): Promise<boolean> {
  try {
    await callInPage(page, openings, 'openDialog', event);
  } catch (error) {
    console.log(`${event} needs a sample: ${String(error).split('\n')[0]}`);
  }
  await quiet(page);
  return callInPage(page, openings, 'isAnyOpen');
}

/** Waits until the dialog has come in and nothing has been loading for a moment. */
async function quiet(page: Page): Promise<void> {
  for (let still = 0; still < 5; still++) {
    await page.waitForTimeout(150);
    if (!(await callInPage<boolean>(page, helpers, 'isQuiet'))) still = 0;
  }
}
