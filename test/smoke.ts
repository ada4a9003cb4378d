/** Whether players get into the game, in a page and as a mini-game: builds the client, logs in and waits for the city. */
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from './browser/chromium.ts';
import { GamePage } from './browser/GamePage.ts';
import { startSite } from './browser/site.ts';

const [built, sources] = [await serveGame(0), await startSite()];
for (const game of [await GamePage.open(built.url), await GamePage.openMiniGame(sources.url)]) {
  await game.logIn('smoke');
  await game.see('#CityDialog');
  while (await game.sees('#LoadingDialog')) await game.page.waitForTimeout(100);
  if (game.errors.length > 0) throw new Error(`The client reports errors:\n${game.errors.join('\n')}`);
}
await closeBrowser();
built.close();
await sources.close();
console.log('The game starts, and players get in');
process.exit();
