/**
 * Draws the dialogs of the demo world side by side, as players see them:
 *
 *     npm run dialogs              all of them
 *     npm run dialogs HERO LINE_UP  those whose open events have one of these words
 *     HEIGHT=1560 npm run dialogs BAG
 */
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { type Shot, screenWidth, writeSheet } from './sheet.ts';

const openings = '/demo/play/openings.ts';
const helpers = '/demo/showcase/showcase.page.ts';
/** More would be too small to judge. */
const perSheet = 10;

const words = process.argv.slice(2);
const height = Number(process.env.HEIGHT ?? 1280);

const site = await startSite();
const page = await openPage(`${site.url}demo/play/`, { width: screenWidth, height });
await page.waitForFunction(() => 'isPlaying' in globalThis, null, { timeout: 120_000 });

const events = await callInPage<string[]>(page, openings, 'openEvents');
const shots: Shot[] = [];
for (const event of events.filter((name) => words.length === 0 || words.some((word) => name.includes(word)))) {
  if (await opens(event)) shots.push({ name: event, width: screenWidth, height, png: await page.screenshot() });
  await callInPage(page, openings, 'closeDialogs');
}
for (let first = 0; first < shots.length; first += perSheet) {
  writeSheet(['dialogs', ...words, first / perSheet + 1].join('-'), shots.slice(first, first + perSheet));
}
await closeBrowser();
await site.close();

async function opens(event: string): Promise<boolean> {
  try {
    await callInPage(page, openings, 'openDialog', event);
  } catch (error) {
    console.log(`${event} needs a sample: ${String(error).split('\n')[0]}`);
  }
  await quiet();
  return callInPage(page, openings, 'isAnyOpen');
}

/** Waits until the dialog has come in and nothing has been loading for a moment. */
async function quiet(): Promise<void> {
  for (let still = 0; still < 5; still++) {
    await page.waitForTimeout(150);
    if (!(await callInPage<boolean>(page, helpers, 'isQuiet'))) still = 0;
  }
}
