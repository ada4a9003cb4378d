import { line } from '../shapes.ts';
import { round } from '../svg.ts';
import { at, type EffectKind, faded, puff, stream, swell, turn } from './tools.ts';

/** What moves in a landscape by itself, slowly and softly. */

/** Smoke over a chimney, whose mouth lies at the middle of the lower edge. */
export const chimneySmoke: EffectKind = {
  size: [90, 150],
  frames: 36,
  frameTime: 110,
  loop: true,
  colour: '#9a938a',
  draw: (time, { light, main }) =>
    stream(5, time, (part, index) =>
      at(
        16 * Math.sin(turn * (part * 0.6 + index * 0.3)) * part + 14 * part,
        70 - 128 * part,
        faded(puff(5 + 13 * part, light, main), 0.5 * swell(part, 0, 0.2, 1)),
      ),
    ),
};

const waves = [
  [-70, -16, 0],
  [-18, 6, 0.35],
  [34, -20, 0.6],
  [62, 14, 0.15],
  [-52, 20, 0.8],
] as const;

/** Light on a river that flows to the right. */
export const ripples: EffectKind = {
  size: [220, 70],
  frames: 40,
  frameTime: 100,
  loop: true,
  colour: '#ffffff',
  draw: (time) =>
    waves
      .map(([x, y, ahead]) => {
        const part = (time + ahead) % 1;
        const length = round(8 + 10 * swell(part, 0, 0.5, 1));
        const wave = line(`M${-length} 0q${length / 2}-5 ${length} 0t${length} 0`, '#ffffff', 2.2);
        return at(x + 34 * part, y + 2 * Math.sin(turn * part), faded(wave, 0.8 * swell(part, 0, 0.5, 1)));
      })
      .join(''),
};
