/**
 * Draws scenes with sample texts and pictures, so that layouts can be judged:
 *
 *     npm run scene base/EmptyTips        one scene, as a PNG
 *     npm run scene base                  a sheet of all scenes of a namespace
 *     npm run scene base/Alert 1560       on a screen of another height
 */
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { Resvg } from '@resvg/resvg-js';
import type { ScenePack } from '#engine/scene/description';
import { closeBrowser, openPage } from '#test/browser/chromium';
import { startSite } from '#test/browser/site';
import { buildScenes, packFile } from './scenes.ts';

const outputFolder = '.cache/previews';
const screenWidth = 720;

interface Shot {
  name: string;
  width: number;
  height: number;
  png: Buffer;
}

/**
 * Without arguments the empty name passes the filter for each scene, and the sheet becomes
 * all.png.
 */
const [wanted = '', height = '1280'] = process.argv.slice(2);
await buildScenes();
const pack = JSON.parse(readFileSync(packFile, 'utf8')) as ScenePack;
/**
 * The slash added to the wanted name keeps `base` from also matching a namespace such as
 * `baseline`.
 */
const names = Object.keys(pack)
  .map((scenePath) => scenePath.slice('res/'.length))
  .filter((name) => name === wanted || name.startsWith(`${wanted}/`) || wanted === '');
if (names.length === 0) throw new Error(`There is no scene or namespace "${wanted}"`);

const shots = await takeShots(names, Number(height));
mkdirSync(outputFolder, { recursive: true });
/**
 * The height is not part of the name: base/Alert at 1560 replaces the base-Alert.png taken at
 * 1280.
 */
const file = path.join(outputFolder, `${wanted.replaceAll('/', '-') || 'all'}.png`);
writeFileSync(file, shots.length === 1 ? shots[0]!.png : sheetOf(shots));
console.log(file);

/**
 * One page serves all scenes in turn, so each picture has to be taken before the next scene is
 * shown.
 */
async function takeShots(scenes: string[], screenHeight: number): Promise<Shot[]> {
  const site = await startSite();
  const page = await openPage(`${site.url}demo/scenes/`, { width: screenWidth, height: screenHeight });
  // The page's own script may set this after loading, and the calls below fail without it.
  await page.waitForFunction(() => 'showScene' in globalThis);
  const taken: Shot[] = [];
  for (const name of scenes) {
    const size = await page.evaluate((scene) => globalThis.showScene(scene), name);
    // Leaves 20 pixels on each side, but never exceeds the screen: a width of 300 gives 340, one
    // of 700 gives 720.
    const [width, shotHeight] = [Math.min(screenWidth, size.width + 40), Math.min(screenHeight, size.height + 40)];
    // Cuts around the middle of the screen, where the scene has to stand: a width of 340 starts at
    // x = 190.
    const clip = { x: (screenWidth - width) / 2, y: (screenHeight - shotHeight) / 2, width, height: shotHeight };
    taken.push({ name, width, height: shotHeight, png: await page.screenshot({ clip }) });
  }
  await closeBrowser();
  await site.close();
  return taken;
}

/** All shots side by side at half their size, in columns, each under its name. */
function sheetOf(all: Shot[]): Buffer {
  const columns = Array.from({ length: 5 }, () => ({ bottom: 0, pictures: '' }));
  const [columnWidth, gap, title] = [screenWidth / 2 + 16, 16, 22];
  for (const { name, width, height: shotHeight, png } of all) {
    // The shortest column comes next, the leftmost among equals, so the first five shots run from
    // left to right.
    const column = columns.reduce((lowest, one) => (one.bottom < lowest.bottom ? one : lowest));
    const x = columns.indexOf(column) * columnWidth + gap / 2;
    const y = column.bottom + title;
    column.pictures += `<text x="${x}" y="${y - 6}" font-size="14" fill="#ffffff">${name}</text>`;
    column.pictures += `<image x="${x}" y="${y}" width="${width / 2}" height="${shotHeight / 2}" href="data:image/png;base64,${png.toString('base64')}"/>`;
    // A first shot 400 high starts at 22 and ends at 222; with the gap, the next title's space
    // begins at 238.
    column.bottom = y + shotHeight / 2 + gap;
  }
  // Empty columns count too, so the sheet is always 5 × 376 = 1880 wide.
  const [sheetWidth, sheetHeight] = [columnWidth * columns.length, Math.max(...columns.map(({ bottom }) => bottom))];
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${sheetWidth}" height="${sheetHeight}"><rect width="100%" height="100%" fill="#333"/>${columns.map(({ pictures }) => pictures).join('')}</svg>`;
  return new Resvg(svg, { font: { loadSystemFonts: true } }).render().asPng();
}
