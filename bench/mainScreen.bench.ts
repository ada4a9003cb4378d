/** Script time of a frame of the main screen at rest, with everybody in the city on their feet. */
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from '#test/browser/chromium';
import { GamePage } from '#test/browser/GamePage';
import { isShort, judge } from './compare.ts';
import { measureFrames, smallWindow } from './frames.ts';

const limitMs = 2;
const settleMs = isShort ? 0 : 15_000;
const seconds = isShort ? 1 : 10;

const site = await serveGame(0);
const game = await GamePage.open(site.url, smallWindow);
await game.logIn('resting');
// A letter greets whoever has been away.
await game.see('领 取');
await game.page.keyboard.press('Escape');
await game.page.waitForTimeout(settleMs);
const { ms, perSecond } = await measureFrames(game.page, seconds, () =>
  game.page.evaluate<number>('vela.Engine.engine.clock.frame'),
);
await closeBrowser();
site.close();

console.info(`a frame takes ${ms.toFixed(2)} ms of script (${limitMs} at most), at ${perSecond} frames a second`);
judge(ms > limitMs);
