/**
 * Whether players get into the game, in a page and as a mini-game: builds the client, logs in, waits for the city, looks at
 * the idle world until its 3D dust rises, and opens a dialog. The scripts of both come late.
 */
import type { Page } from 'playwright-core';
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from './browser/chromium.ts';
import { GamePage } from './browser/GamePage.ts';
import { startSite } from './browser/site.ts';

const cityTab = 'mainui/tab_1.png';
const idleTab = 'mainui/tab_4.png';
const treasureIcon = 'res/ui/mainui/icon_1137.png';
const failure = '网络不给力，请重试';
const treasureScript = /treasure\.ss\.js/;

async function enter(game: GamePage): Promise<void> {
  await game.logIn('smoke');
  await game.see('#CityDialog');
  while (await game.sees('#LoadingDialog')) await game.page.waitForTimeout(100);
  await game.see('#LetterDetailDialog');
}

async function watchIdleWorld(game: GamePage): Promise<void> {
  await game.tapUntil(idleTab, '#GuaJiDialog');
  await game.see('#Show3D');
  await game.tapUntil(cityTab, '#CityDialog');
}

async function openTreasure(game: GamePage): Promise<void> {
  await game.tapUntil(treasureIcon, '#TreasureDialog');
  if (game.errors.length > 0) throw new Error(`The client reports errors:\n${game.errors.join('\n')}`);
}

const built = await serveGame(0);
const sources = await startSite();

const withoutLine = (page: Page) => page.route(treasureScript, (route) => route.abort());
const game = await GamePage.open(`${built.url}?guaji_index=1`, undefined, withoutLine);
await enter(game);
await watchIdleWorld(game);
await game.tapUntil(treasureIcon, failure);
await game.page.unroute(treasureScript);
// A second tap right after the first would count as a slip.
while (await game.sees(failure)) await game.page.waitForTimeout(100);
await openTreasure(game);

// The package of a mini-game has that script already.
const miniGame = await GamePage.openMiniGame(sources.url, { guaji_index: 1 });
await enter(miniGame);
await watchIdleWorld(miniGame);
await openTreasure(miniGame);

await closeBrowser();
built.close();
await sources.close();
console.log('The game starts, and players get in');
process.exit();
