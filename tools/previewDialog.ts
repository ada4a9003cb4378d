/**
 * Shows a screen as players see it, in the demo world, and taps its way through it:
 *
 *     npm run dialog OPEN_BAG_DIALOG                          the bag, as a PNG
 *     npm run dialog OPEN_BAG_DIALOG 道具 新手礼包 立即使用     and one after each tap on a text or an item
 *     npm run dialog 'OPEN_BAG_DIALOG={"child_id":2}'          opened with data
 *     npm run dialog '' 256,1240                              nothing, and a tap on a place
 *     AS=maker1 npm run dialog OPEN_CMD_DIALOG                as somebody else: makers have their tools
 *     HOST=guaji_index=1 npm run dialog OPEN_GUA_JI_DIALOG    on a page with a global of the host
 */
import { mkdirSync } from 'node:fs';
import type { Page } from 'playwright-core';
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';

const outputFolder = '.cache/previews';
const helpers = '/demo/showcase/showcase.page.ts';

interface Place {
  x: number;
  y: number;
}

const [wish = '', ...taps] = process.argv.slice(2);
const [event = '', data = ''] = wish.split(/=(.*)/s);
const height = Number(process.env.HEIGHT ?? 1280);
const account = process.env.AS ?? 'player';
const host = process.env.HOST ?? '';

const site = await startSite();
const page = await openPage(
  `${site.url}demo/play/?open=${event}&with=${encodeURIComponent(data)}&as=${account}&${host}`,
  {
    height,
    isStill: true,
  },
);
// Pictures that nobody has asked for before have to be drawn.
await page.waitForFunction(() => 'isPlaying' in globalThis, null, { timeout: 120_000 });
mkdirSync(outputFolder, { recursive: true });
await shoot(page, event || 'MAIN');
for (const [index, text] of taps.entries()) {
  const [x, y] = text.split(',').map(Number);
  const place = y ? { x: x!, y } : await callInPage<Place | null>(page, helpers, 'placeOf', text);
  if (!place) throw new Error(`Nothing on the screen says "${text}"`);
  await page.mouse.click(place.x, place.y);
  await shoot(page, `${event || 'MAIN'}-${index + 1}`);
}
await closeBrowser();
await site.close();

async function shoot(screen: Page, name: string): Promise<void> {
  for (let still = 0; still < 4; still++) {
    await screen.waitForTimeout(200);
    if (!(await callInPage<boolean>(screen, helpers, 'isQuiet'))) still = 0;
  }
  const file = `${outputFolder}/${name}.png`;
  await screen.screenshot({ path: file, timeout: 120_000 });
  console.log(file);
}
