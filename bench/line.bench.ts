/**
 * How long players wait on a phone's line, and for how many bytes: until the login dialog stands, and from the press of its
 * button until the city can be used. The second visit finds in the browser's cache what the first one has left.
 */
import { serveGame } from '#demo/server/serveGame';
import { closeBrowser } from '#test/browser/chromium';
import { GamePage } from '#test/browser/GamePage';
import { isShort, judge } from './compare.ts';

const bytesPerSecond = 10e6 / 8;
const phoneLine = {
  offline: false,
  latency: 40,
  downloadThroughput: bytesPerSecond,
  uploadThroughput: bytesPerSecond,
};
/** The best of so many first and second visits counts: what else the machine does only makes them slower. */
const rounds = isShort ? 1 : 3;

const stages = [
  { name: 'first visit, login', kB: 1200, seconds: 1.5 },
  { name: 'first visit, city', kB: 3000, seconds: 3.5 },
  { name: 'second visit, login', kB: 100, seconds: 1 },
  { name: 'second visit, city', kB: 100, seconds: 1.5 },
];

/** Counts what comes over the line. */
class Line {
  bytes = 0;

  static async of({ page }: GamePage): Promise<Line> {
    const line = new Line();
    const tools = await page.context().newCDPSession(page);
    await tools.send('Network.enable');
    await tools.send('Network.emulateNetworkConditions', phoneLine);
    const embedded = new Set<string>();
    tools.on('Network.requestWillBeSent', ({ requestId, request }) => {
      if (request.url.startsWith('data:')) embedded.add(requestId);
    });
    tools.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      if (!embedded.has(requestId)) line.bytes += encodedDataLength;
    });
    return line;
  }
}

type Figures = { kB: number; seconds: number };

async function visit(game: GamePage, line: Line, isFirst: boolean): Promise<Figures[]> {
  let bytes = line.bytes;
  let start = performance.now();
  const figures = () => ({ kB: (line.bytes - bytes) / 1000, seconds: (performance.now() - start) / 1000 });
  await game.page.goto(site.url, { waitUntil: 'commit' });
  await game.see('进入游戏');
  const login = figures();
  if (isShort) return [login];
  bytes = line.bytes;
  if (isFirst) await game.fillInLogin('line');
  start = performance.now();
  await game.tapOn('进入游戏');
  await game.see('#CityDialog');
  while (await game.sees('#LoadingDialog')) await game.page.waitForTimeout(20);
  const city = figures();
  // What follows by itself belongs to the first visit as well.
  await game.page.waitForTimeout(5000);
  return [login, city];
}

const site = await serveGame(0);
const all: Figures[][] = stages.map(() => []);
for (let round = 0; round < rounds; round++) {
  const game = await GamePage.open('about:blank', { width: 360, height: 640 });
  const line = await Line.of(game);
  for (const first of [0, 2]) {
    for (const [stage, figures] of (await visit(game, line, first === 0)).entries()) all[first + stage].push(figures);
    await game.page.goto('about:blank');
  }
  await game.close();
}
await closeBrowser();
site.close();

for (const [index, { name, ...limit }] of stages.entries()) {
  const figures = all[index];
  if (figures.length === 0) continue;
  const kB = Math.min(...figures.map((one) => one.kB));
  const seconds = Math.min(...figures.map((one) => one.seconds));
  const told = [`${kB.toFixed(0).padStart(5)} kB (${limit.kB} at most)`, `${seconds.toFixed(2)} s (${limit.seconds})`];
  console.info(`  ${name.padEnd(20)}${told.join(', ')}`);
  judge(seconds > limit.seconds);
  judge(kB > limit.kB, true);
}
