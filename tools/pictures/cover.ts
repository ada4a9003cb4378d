/** Takes the picture at the head of the README anew: three screens of the demo world side by side. */
import type { Page } from 'playwright-core';
import { callInPage, closeBrowser, openPage } from '#test/browser/chromium';
import { openDemoPage, placeOf, settle, shownWindow, takePicture } from './demoPage.ts';
import { startDemoSite } from './demoSite.ts';

const file = 'README.jpg';
/**
 * In unscaled pixels, like the window's size: everything on the sheet is multiplied by `scale`
 * when it is laid out.
 */
const gap = 24;
const scale = 0.5;
/** Armies walk in first, and the finest blows come later. */
const fightMs = 19_500;

/** The city is there already. */
const screens: ((page: Page) => Promise<void>)[] = [
  settle,
  async (page) => {
    await callInPage(page, '/demo/play/openings.ts', 'openDialog', 'OPEN_HERO_IFNO_DIALOG');
    await settle(page);
    // The lookup gives null when nothing shows this text, so the dialog has to be settled before
    // it.
    const stages = (await placeOf(page, '进阶'))!;
    await page.mouse.click(stages.x, stages.y);
    await settle(page);
  },
  async (page) => {
    await callInPage(page, '/demo/play/beginFight.ts', 'beginFight');
    await page.waitForTimeout(fightMs);
  },
];

const site = await startDemoSite();
const pictures: string[] = [];
// One after the other, since the order of `screens` is the order from left to right.
for (const screen of screens) pictures.push((await pictureAfter(screen)).toString('base64'));

const { width, height } = shownWindow;
/**
 * Each picture brings one gap, and one more closes the row. With a window of 720 by 1280 that is
 * 372 * 3 + 12 = 1128 wide and 1328 * 0.5 = 664 high.
 */
const sheet = await openPage('about:blank', {
  width: (width + gap) * scale * screens.length + gap * scale,
  height: (height + 2 * gap) * scale,
});
const images = pictures.map((png) => `<img src="data:image/png;base64,${png}">`).join('');
await sheet.setContent(
  `<style>body { margin: ${gap * scale}px; display: flex; gap: ${gap * scale}px; background: #1a2330 }
   img { width: ${width * scale}px; border-radius: 12px }</style>${images}`,
);
// Playwright takes the format from the file's ending, and accepts a quality for JPEG but not for
// PNG.
await sheet.screenshot({ path: file, quality: 85 });
await closeBrowser();
site.close();
console.log(file);

/**
 * Each screen starts on a page of its own, so an open dialog or a running fight doesn't reach the
 * next picture.
 */
async function pictureAfter(open: (page: Page) => Promise<void>): Promise<Buffer> {
  const page = await openDemoPage(site.url, 'as=player&calm=1');
  await open(page);
  const picture = await takePicture(page);
  await page.close();
  return picture;
}
