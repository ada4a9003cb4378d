import '@fontsource-variable/noto-sans-sc';
import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { host } from '../platform/host.ts';
import { measureOn, type TextContext } from './drawText.ts';
import { boldWeight, textDefaults } from './fonts.ts';
import { textMeasurer } from './measure.ts';
import { TextControl } from './TextControl.ts';

/** Characters of the font's parts that nearly every screen needs. The other parts come when a text needs them. */
const everyday = '0Aa，。：（！一的是战';

/** Parts come by the dozen, and each changes texts all over the stage. */
const gatherMs = 50;

let ready: Promise<void> | null = null;

/**
 * Loads the client's font and measures with it from now on. To be awaited before the first text is made: later
 * parts of the font only change single letters, which are then drawn anew.
 */
export function useBrowserFonts(): Promise<void> {
  ready ??= loadFonts();
  return ready;
}

async function loadFonts(): Promise<void> {
  const measure = measureOn(host.adapter.createCanvas(1, 1)!.getContext('2d') as TextContext);
  const font = `${boldWeight} ${textDefaults.size}px ${textDefaults.font}`;
  await document.fonts.load(font, everyday).catch((error) => {
    console.warn(`Fonts: ${textDefaults.font} can't be loaded, the system's own is used: ${error}`);
  });
  textMeasurer.use(measure);
  const measureAnew = () => {
    textMeasurer.use(measure);
    if (engine.stage) refreshTexts(engine.stage);
  };
  for (const face of document.fonts) {
    // Each part is asked: Safari doesn't tell when they have come ("loadingdone").
    face.loaded.then(
      () => engine.timer.once(gatherMs, null, measureAnew),
      () => {},
    );
    if (face.display === 'block') void face.load();
  }
}

/** Texts that are not on the stage notice by themselves when they come. */
function refreshTexts(node: Sprite): void {
  if (node instanceof TextControl) node.refreshFont();
  for (const child of node.children) refreshTexts(child);
}
