/** Lines as a brush sets them: strong and uneven around things, fine and of a darker tone of what they are on inside. */
import { channelsOf, palette } from '../palette.ts';
import { group } from '../shapes.ts';
import { contentOf, round, type Shapes } from '../svg.ts';

const inkTone = channelsOf(palette.ink);
const lines = new Map<string, string>();

/** The line around a colour, gradient or pattern: its own tone in deep shade. */
function lineOn(paint: string): string {
  const known = lines.get(paint);
  if (known) return known;
  const colors = (paint.startsWith('#') ? paint : contentOf(paint)).match(/#[\da-f]{3,6}\b/g) ?? [palette.ink];
  const tone = inkTone.map((ink, channel) => {
    const main = colors.reduce((sum, color) => sum + channelsOf(color)[channel], 0) / colors.length;
    return Math.round(ink * 0.45 + (main ** 2 / 255) * 0.38);
  });
  const line = `#${tone.map((channel) => channel.toString(16).padStart(2, '0')).join('')}`;
  lines.set(paint, line);
  return line;
}

const inkLine = new RegExp(` stroke="${palette.ink}" stroke-width="([\\d.]+)"`);
const outlined = new RegExp(` fill="([^"]+)"${inkLine.source}`, 'g');
/** Cords and borders lie on a wider line of ink. */
const cord = new RegExp(
  `(<path d="([^"]+)" fill="none" stroke=")${palette.ink}("[^>]*/>)(?=<path d="\\2" fill="none" stroke="(#\\w+)")`,
  'g',
);

/** The same shapes with fine lines only, for what lies behind somebody. */
export const fineLines = (content: Shapes): Shapes =>
  content
    .replace(outlined, (whole, paint: string, width: string) =>
      paint === 'none'
        ? whole
        : ` fill="${paint}" stroke="${lineOn(paint)}" stroke-width="${round(Number(width) * 0.86)}"`,
    )
    .replace(cord, (_, before: string, _d, after: string, color: string) => before + lineOn(color) + after);

/** All that has an outline, as one mass of ink. It shows on the side away from the light, where a brush is pressed down. */
function contour(content: Shapes): Shapes {
  const mass = content.replace(/<[^>]+>/g, (tag) => {
    if (/^<\/?g/.test(tag)) return tag;
    const [, width] = tag.match(inkLine) ?? [];
    if (!width) return '';
    return tag
      .replace(/ fill="[^n][^"]*"/, ` fill="${palette.ink}"`)
      .replace(inkLine, ` stroke="${palette.ink}" stroke-width="${round(Number(width) + 1.8)}"`);
  });
  return group(mass.replace(/<g[^>]*><\/g>/g, ''), 'translate(.7 .9)');
}

/** The same shapes as a brush would ink them. */
export const inked = (content: Shapes): Shapes => contour(content) + fineLines(content);
