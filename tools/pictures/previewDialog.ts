/** Shows a screen as players see it, in the demo world, and taps its way through it: see `usage`. */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { closeBrowser } from '#test/browser/chromium';
import { fail, failUnknown } from '../fail.ts';
import { namesShown, openDemoPage, placeOf, settle, shownWindow, takePicture } from './demoPage.ts';
import { startDemoSite } from './demoSite.ts';
import { writeSheet } from './writeSheet.ts';

const usage = `
npm run dialog OPEN_BAG_DIALOG                          the bag, as a PNG
npm run dialog OPEN_BAG_DIALOG 道具 聚贤令                and one after each tap on a text, an item or a system's icon
npm run dialog 'OPEN_BAG_DIALOG={"child_id":2}'         opened with data
AS=tester1 npm run dialog '' 福利 256,1240                the main screen, and taps on an icon and on a place
AS=maker1 npm run dialog OPEN_CMD_DIALOG                as somebody else: makers have their tools
HOST=guaji_index=1 npm run dialog REQUEST_CHANGER_MAIN_TAB=4    on a page with a global of the host
HOST=platform=qqzonegame npm run dialog OPEN_CHAT_DIALOG    in the build for a platform
WIDTH=1600 HEIGHT=900 npm run dialog OPEN_BAG_DIALOG    in another window: high ones are phones, wide ones desktops

The same, alive: npm run dev, and /demo/play/?open=OPEN_BAG_DIALOG behind the address that it prints.
`;

/**
 * Without arguments the wish is empty: no event is opened, and the pictures are named after MAIN.
 */
const [wish = '', ...taps] = process.argv.slice(2);
if (wish === '--help') {
  console.log(usage);
  process.exit();
}
/**
 * Splits at the first `=` only. The group keeps all that follows, further `=` and line breaks
 * included: `OPEN_BAG_DIALOG={"child_id":2}` gives the event and `{"child_id":2}`.
 */
const [event = '', data = ''] = wish.split(/=(.*)/s);
const account = process.env.AS ?? 'player';
const host = process.env.HOST ?? '';
/**
 * The data is encoded to stay one parameter. The host's part goes in as it is, so that it can
 * bring several, joined by `&`.
 */
const query = `open=${event}&with=${encodeURIComponent(data)}&as=${account}&calm=1&${host}`;

// Checked before the bundling, so that a mistyped event shows at once.
if (event && !(event in ModuleCommand)) failUnknown('event', event, Object.keys(ModuleCommand));

console.log('Starting the client from its sources');
const site = await startDemoSite();
console.log('Drawing what it shows: the first time, that takes a while');
const page = await openDemoPage(site.url, query);
await savePicture(event || 'MAIN');
for (const [index, text] of taps.entries()) {
  // The first look at a picture may have to fetch something.
  await settle(page);
  // `256,1240` is a place. A text gives NaN and no `y`, and is looked up on the screen instead; so
  // is a pair whose `y` is 0.
  const [x, y] = text.split(',').map(Number);
  const place = y ? { x: x, y } : await placeOf(page, text);
  if (!place) fail(`Nothing on the screen says "${text}". There are: ${(await namesShown(page)).join(' · ')}`);
  await page.mouse.click(place.x, place.y);
  // The opening picture has no number, so the first tap's is `OPEN_BAG_DIALOG-1`.
  await savePicture(`${event || 'MAIN'}-${index + 1}`);
}
await closeBrowser();
site.close();

/**
 * Uses the `page` from above, so it can only be called once that is open. A sheet of a single shot
 * is written unscaled, in the window's full size.
 */
async function savePicture(name: string): Promise<void> {
  await settle(page);
  writeSheet(name, [{ name, ...shownWindow, png: await takePicture(page) }]);
}
