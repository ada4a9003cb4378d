/** Script time of a frame of the main screen at rest, with everybody in the city on their feet. */
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from '#test/browser/chromium';
import { GamePage } from '#test/browser/GamePage';
import { isShort, judge } from './compare.ts';

const limitMs = 2;
const settleMs = isShort ? 0 : 15_000;
const seconds = isShort ? 1 : 10;

const site = await serveGame(0);
// Small, as this machine may have to draw without a graphics card.
const game = await GamePage.open(site.url, { width: 180, height: 320 });
await game.logIn('resting');
await game.page.waitForTimeout(settleMs);
const tools = await game.page.context().newCDPSession(game.page);
await tools.send('Performance.enable');

async function read(): Promise<{ scriptMs: number; frames: number }> {
  const { metrics } = await tools.send('Performance.getMetrics');
  const script = metrics.find(({ name }) => name === 'ScriptDuration')!;
  return { scriptMs: script.value * 1000, frames: await game.page.evaluate('vela.Engine.engine.clock.frame') };
}

const before = await read();
await game.page.waitForTimeout(seconds * 1000);
const after = await read();
await closeBrowser();
site.close();

const frames = after.frames - before.frames;
const ms = (after.scriptMs - before.scriptMs) / frames;
console.info(
  `a frame takes ${ms.toFixed(2)} ms of script (${limitMs} at most), at ${frames / seconds} frames a second`,
);
judge(ms > limitMs);
