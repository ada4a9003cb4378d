/**
 * Draws the dialogs of the demo world side by side, as players see them, with the pages of their tab bars:
 *
 *     npm run dialogs              all of them
 *     npm run dialogs HERO LINE_UP  those whose open events have one of these words
 *     FULL=1 npm run dialogs BAG   three pictures a sheet, in full size
 *     AS=tester npm run dialogs BAG  with a full bag and rewards waiting
 *     HEIGHT=1560 npm run dialogs BAG
 *     WIDTH=1600 HEIGHT=900 npm run dialogs BAG
 *     HOST=platform=qqzonegame npm run dialogs BAG  in the build for a platform
 */
import type { Page } from 'playwright-core';
import { callInPage, closeBrowser } from '#test/browser/chromium';
import { openDemoPage, settle, shownWindow, takePicture } from './demoPage.ts';
import { startDemoSite } from './demoSite.ts';
import { type Shot, writeSheet } from './writeSheet.ts';

const openings = '/demo/play/openings.ts';
const tabPages = '/demo/play/tabPages.ts';
const isFull = Boolean(process.env.FULL);
/** More would be too small to judge. */
const perSheet = isFull ? 3 : 10;
const scale = isFull ? 1 : 0.5;
const pagesSideBySide = 4;

const account = process.env.AS ?? 'sheets';
const host = process.env.HOST ?? '';
const words = process.argv.slice(2);

const site = await startDemoSite();
const firstPage = await openGame(0);
const events = (await callInPage<string[]>(firstPage, openings, 'openEvents')).filter(
  (name) => words.length === 0 || words.some((word) => name.includes(word)),
);
const groups = chunksOf(events, 10).map((group, index) => ({
  // File names have an end.
  name: [['dialogs', ...words].join('-').slice(0, 100), index + 1].join('-'),
  group,
}));
const others = Array.from({ length: Math.min(pagesSideBySide, groups.length) - 1 }, (_, other) => helpDraw(other + 1));
await Promise.all([drawGroups(firstPage), ...others]);
await closeBrowser();
site.close();

/** Each page is a player of its own: what one does must not show on another. */
async function openGame(player: number): Promise<Page> {
  const page = await openDemoPage(site.url, `as=${account}${player}&${host}`);
  // What greets the player would lie behind the first dialog.
  await settle(page);
  await closeAll(page);
  return page;
}

/** Where a further page doesn't come, the others draw its sheets. */
async function helpDraw(player: number): Promise<void> {
  const page = await openGame(player).catch((error) => console.log(`One page less: ${error}`));
  if (page) await drawGroups(page);
}

/** Takes one group of dialogs after the other, until none is left for any page. */
async function drawGroups(page: Page): Promise<void> {
  for (let next = groups.shift(); next; next = groups.shift()) {
    const shots: Shot[] = [];
    for (const event of next.group) shots.push(...(await drawPages(page, event)));
    chunksOf(shots, perSheet).forEach((sheet, index) => {
      writeSheet(`${next.name}-${index + 1}`, sheet, scale);
    });
  }
}

/** The dialog as it opens, and each further page of its tab bars. */
async function drawPages(page: Page, event: string): Promise<Shot[]> {
  const shots: Shot[] = [];
  let isOpen = await opens(page, event);
  while (isOpen) {
    const tabs = await callInPage<string[]>(page, tabPages, 'chosenTabs');
    const name = [event, ...tabs].join(' ');
    // A locked page lets the player stay where he is.
    if (shots.at(-1)?.name !== name) shots.push({ name, ...shownWindow, png: await takePicture(page) });
    isOpen = await callInPage<boolean>(page, tabPages, 'turnPage');
    if (isOpen) await settle(page);
  }
  await closeAll(page);
  return shots;
}

/** Whoever closes some dialogs finds himself in another one, from which they are opened. */
async function closeAll(page: Page): Promise<void> {
  for (let way = 0; way < 3; way++) {
    await callInPage(page, openings, 'closeDialogs');
    await page.waitForTimeout(100);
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

function chunksOf<Item>(items: Item[], size: number): Item[][] {
  return Array.from({ length: Math.ceil(items.length / size) }, (_, index) =>
    items.slice(index * size, (index + 1) * size),
  );
}
