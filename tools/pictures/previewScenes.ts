/**
 * Draws scenes with sample texts and pictures, so that layouts can be judged:
 *
 *     npm run scene base/EmptyTips        one scene, as a PNG
 *     npm run scene base                  a sheet of all scenes of a namespace
 *     npm run scene bag/Bag 1560          on a screen of another height
 */
import { readFileSync } from 'node:fs';
import type { ScenePack } from '#engine/scene/description';
import { closeBrowser, openPage } from '#test/browser/chromium';
import { failUnknown } from '../fail.ts';
import { packFile } from '../generate/scenes.ts';
import { startDemoSite } from './demoSite.ts';
import { type Shot, screenWidth, writeSheet } from './writeSheet.ts';

const [wanted = '', height = '1280'] = process.argv.slice(2);
const pack = JSON.parse(readFileSync(packFile, 'utf8')) as ScenePack;
const all = Object.keys(pack).map((scenePath) => scenePath.slice('res/'.length));
const names = all.filter((name) => name === wanted || name.startsWith(`${wanted}/`) || wanted === '');
if (names.length === 0) failUnknown('scene or folder', wanted, all);

const shots = await drawScenes(names, Number(height));
writeSheet(wanted.replaceAll('/', '-') || 'all', shots);

async function drawScenes(scenes: string[], screenHeight: number): Promise<Shot[]> {
  const site = await startDemoSite();
  const page = await openPage(`${site.url}demo/scenes/`, { width: screenWidth, height: screenHeight, isStill: true });
  await page.waitForFunction(() => 'showScene' in globalThis);
  const taken: Shot[] = [];
  for (const name of scenes) {
    const size = await page.evaluate((scene) => globalThis.showScene(scene), name);
    const [width, shotHeight] = [Math.min(screenWidth, size.width + 40), Math.min(screenHeight, size.height + 40)];
    const clip = { x: (screenWidth - width) / 2, y: (screenHeight - shotHeight) / 2, width, height: shotHeight };
    taken.push({ name, width, height: shotHeight, png: await page.screenshot({ clip }) });
  }
  await closeBrowser();
  site.close();
  return taken;
}
