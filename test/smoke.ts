/**
 * Whether players get into the game, in a page and as a mini-game: builds the client, logs in, waits for the city, looks at
 * the idle world until its 3D dust rises, and opens a dialog. The scripts of both come late.
 */
import type { Page } from 'playwright-core';
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from './browser/chromium.ts';
import { GamePage } from './browser/GamePage.ts';
import { startSite } from './browser/site.ts';

const greetings = ['#LetterDetailDialog', '#HeroActTipsAdDialog', '#CsgdWarABDialog'];
const longestWaitMs = 60_000;
const [cityTab, idleTab] = ['mainui/tab_1.png', 'mainui/tab_4.png'];
const treasureIcon = 'res/ui/mainui/icon_1137.png';
const failure = '网络不给力，请重试';
const treasureScript = /treasure\.ss\.js/;

async function enter(game: GamePage): Promise<void> {
  await game.logIn('smoke');
  await game.see('#CityDialog');
  while (await game.sees('#LoadingDialog')) await game.page.waitForTimeout(100);
  await game.see(greetings[0]!);
}

/** A letter and the events of the day greet the player one after the other, the next ones perhaps late. He taps beside them. */
async function closeGreetings(game: GamePage): Promise<void> {
  for (const greeting of greetings) {
    while (await game.sees(greeting)) {
      await game.page.mouse.click(20, 600);
      await game.page.waitForTimeout(300);
    }
  }
}

/** Taps as a player does: again, when nothing has come of it and the control is still there. */
async function tapUntil(game: GamePage, control: string, goal: string): Promise<void> {
  const end = Date.now() + longestWaitMs;
  while (Date.now() < end) {
    await closeGreetings(game);
    await game.tryToTap(control);
    // Words fly past in half a second. A second tap right after the first would count as a slip.
    for (let look = 0; look < 20; look++) {
      if (await game.sees(goal)) return;
      await game.page.waitForTimeout(50);
    }
  }
  throw new Error(`Taps on "${control}" don't bring "${goal}"`);
}

async function watchIdleWorld(game: GamePage): Promise<void> {
  await tapUntil(game, idleTab, '#GuaJiDialog');
  await game.see('#Show3D');
  await tapUntil(game, cityTab, '#CityDialog');
}

async function openTreasure(game: GamePage): Promise<void> {
  await tapUntil(game, treasureIcon, '#TreasureDialog');
  if (game.errors.length > 0) throw new Error(`The client reports errors:\n${game.errors.join('\n')}`);
}

const [built, sources] = [await serveGame(0), await startSite()];

const withoutLine = (page: Page) => page.route(treasureScript, (route) => route.abort());
const game = await GamePage.open(`${built.url}?guaji_index=1`, undefined, withoutLine);
await enter(game);
await watchIdleWorld(game);
await tapUntil(game, treasureIcon, failure);
await game.page.unroute(treasureScript);
// A second tap right after the first would count as a slip.
while (await game.sees(failure)) await game.page.waitForTimeout(100);
await openTreasure(game);

// Its package has the script already.
const miniGame = await GamePage.openMiniGame(sources.url, { guaji_index: 1 });
await enter(miniGame);
await watchIdleWorld(miniGame);
await openTreasure(miniGame);

await closeBrowser();
built.close();
await sources.close();
console.log('The game starts, and players get in');
process.exit();
