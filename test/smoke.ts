/** Whether players get into the game: builds the client, logs in and waits for the main screen. */
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from './browser/chromium.ts';
import { GamePage } from './browser/GamePage.ts';

const site = await serveGame(0);
const game = await GamePage.open(site.url);
await game.logIn('smoke');
await game.see('#CityDialog');
await game.page.waitForFunction("!placeOf('#LoadingDialog')");
await closeBrowser();
site.close();

if (game.errors.length > 0) throw new Error(`The page reports errors:\n${game.errors.join('\n')}`);
console.log('The game starts, and players get in');
process.exit();
