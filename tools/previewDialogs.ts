/**
 * Draws the dialogs of the demo world side by side, as players see them:
 *
 *     npm run dialogs              all of them
 *     npm run dialogs HERO LINE_UP  those whose open events have one of these words
 *     HEIGHT=1560 npm run dialogs BAG
 *     WIDTH=1600 HEIGHT=900 npm run dialogs BAG
 */
import type { Page } from 'playwright-core';
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { openDemoPage, settle, shownWindow, takePicture } from './demoPage.ts';
import { startDemoSite } from './demoSite.ts';
import { type Shot, writeSheet } from './sheet.ts';

const openings = '/demo/play/openings.ts';
/** More would be too small to judge. */
const perSheet = 10;
const pagesSideBySide = 4;

const words = process.argv.slice(2);

const site = await startDemoSite();
const firstPage = await openGame(0);
const events = (await callInPage<string[]>(firstPage, openings, 'openEvents')).filter(
  (name) => words.length === 0 || words.some((word) => name.includes(word)),
);
const sheets = Array.from({ length: Math.ceil(events.length / perSheet) }, (_, sheet) => ({
  name: ['dialogs', ...words, sheet + 1].join('-'),
  events: events.slice(sheet * perSheet, (sheet + 1) * perSheet),
}));
const others = Array.from({ length: Math.min(pagesSideBySide, sheets.length) - 1 }, (_, other) => helpDraw(other + 1));
await Promise.all([drawSheets(firstPage), ...others]);
await closeBrowser();
site.close();

/** Each page is a player of its own: what one does must not show on another. */
function openGame(player: number): Promise<Page> {
  return openDemoPage(site.url, `as=sheets${player}`);
}

/** Where a further page doesn't come, the others draw its sheets. */
async function helpDraw(player: number): Promise<void> {
  const page = await openGame(player).catch((error) => console.log(`One page less: ${error}`));
  if (page) await drawSheets(page);
}

/** Takes one sheet after the other, until none is left for any page. */
async function drawSheets(page: Page): Promise<void> {
  for (let sheet = sheets.shift(); sheet; sheet = sheets.shift()) {
    const shots: Shot[] = [];
    for (const name of sheet.events) {
      if (await opens(page, name)) shots.push({ name, ...shownWindow, png: await takePicture(page) });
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
  await settle(page);
  return callInPage(page, openings, 'isAnyOpen');
}
