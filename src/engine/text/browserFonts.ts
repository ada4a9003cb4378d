import '@fontsource-variable/noto-sans-sc';
import type { Sprite } from '../display/Sprite.ts';
import { engine } from '../Engine.ts';
import { prepare, type TextContext } from './drawText.ts';
import { boldWeight, cssFont, textDefaults } from './fonts.ts';
import { type MeasureLetter, textMeasurer } from './measure.ts';
import { TextControl } from './TextControl.ts';

/** Characters of the font's parts that nearly every screen needs. The other parts come when a text needs them. */
const everyday = '0Aa，。：（！一的是战';

/** Measures as the canvas draws. */
export function measureOn(context: TextContext): MeasureLetter {
  prepare(context);
  return (letter, style) => {
    context.font = cssFont(style);
    return context.measureText(letter).width;
  };
}

/**
 * Loads the client's font and measures with it from now on. To be awaited before the first text is made: later
 * parts of the font only change single letters, which are then drawn anew.
 */
export async function useBrowserFonts(context: TextContext): Promise<void> {
  const measure = measureOn(context);
  const font = `${boldWeight} ${textDefaults.size}px ${textDefaults.font}`;
  await document.fonts.load(font, everyday).catch((error) => {
    console.warn(`Fonts: ${textDefaults.font} can't be loaded, the system's own is used: ${error}`);
  });
  textMeasurer.use(measure);
  document.fonts.addEventListener('loadingdone', () => {
    textMeasurer.use(measure);
    refreshTexts(engine.stage);
  });
}

/** Texts that are not on the stage notice by themselves when they come. */
function refreshTexts(node: Sprite): void {
  if (node instanceof TextControl) node.refreshFont();
  for (const child of node.children) refreshTexts(child);
}
