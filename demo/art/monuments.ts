/** What legions and nations build. */
import { beastFace } from './beasts.ts';
import { building, roof, storey } from './buildings.ts';
import { castIn, glow, vertical } from './paint.ts';
import { nations, palette, tintOf } from './palette.ts';
import { figure } from './people/battleFigure.ts';
import { random } from './random.ts';
import { brush, edge, ellipse, group, line, outline, rect, shape } from './shapes.ts';
import { cell, picture, place, type Size, type Svg } from './svg.ts';

type StatuePart = 'head' | 'body' | 'base';

/**
 * View boxes, as x, y, width and height, cut from the one drawing of 260 by 420. They overlap: the
 * head ends at 164 while the body begins at 156, and the base begins at 330 while the body ends at
 * 368.
 */
const statueBoxes: Record<StatuePart, string> = {
  head: '36 20 196 144',
  body: '22 156 216 212',
  base: '0 330 260 120',
};

/** A general cast in the metal of a quality, as a whole or in one of the parts that are cast one by one. */
export function statue({
  quality = 1,
  part,
  width = 260,
  height = 420,
}: { quality?: number; part?: StatuePart } & Partial<Size> = {}): Svg {
  const [light, main, dark] = tintOf(quality);
  // The seed hangs on the quality, so parts of one quality are cut from the same figure and fit
  // together.
  const general = place(figure({ seed: quality * 7, nation: 1, career: 1, width: 300 }), -14, 0);
  const base =
    shape('M46 340H214L226 366H34Z', vertical(light, main, dark), edge) +
    shape('M28 366H232L246 416H14Z', vertical('#d9cfb8', '#8f856e'), edge) +
    line('M26 390H234', '#6f6a5d', 3);
  // Colours go from the darkest to the lightest. Only the general is in this group, so the filter
  // leaves the stone of the base as it is.
  const metal = group(general, '', `filter="${castIn([palette.ink, dark, main, light, '#ffffff'])}"`);
  // Head and body leave the base out, even where their boxes reach it. In the whole statue it
  // comes first, so that the general is painted over it.
  const content = part === 'base' ? base : part ? metal : base + metal;
  return picture(width, height, content, part ? statueBoxes[part] : '0 0 260 420');
}

const paints = ['#c9402e', '#e0a338', '#4d9a83', '#5f7fb0', '#9050c4'];

/** A post of carved and painted beasts that guard whoever sets it up. */
export function totem({ seed = 1, size = 220 }: { seed?: number | string; size?: number } = {}): Svg {
  // The seed becomes part of a text, so the number 1 and the string "1" carve the same totem.
  const dice = random(`totem ${seed}`);
  // From the lowest beast to the highest, so each is painted over the one below it. Every colour
  // is picked on its own and may come up twice.
  const beasts = [66, 40, 14].map((y, index) => group(beastFace(dice.pick(paints), index), `translate(48 ${y})`));
  return cell(
    ellipse(48, 92, 30, 4, palette.ink, 'opacity=".3"') +
      shape('M26 84H70L76 93H20Z', vertical('#d9cfb8', '#8f856e'), outline(1.4)) +
      rect(33, 6, 30, 80, vertical('#8a5a34', '#4d2a17'), outline(1.4)) +
      beasts.join(''),
    size,
  );
}

/** The altar on which heroes and weapons are made new. */
export const altar = ({ width = 640, height = 560 }: Partial<Size> = {}): Svg =>
  picture(
    width,
    height,
    ellipse(160, 70, 150, 66, glow('#ffd27a', 0.8)) + place(building({ kind: 'altar' }), 0, -10, { width: 320 }),
    '0 0 320 280',
  );

/** A standing stone whose carved sign glows. */
export function altarStone({ quality = 1, size = 120 } = {}): Svg {
  const [light, main] = tintOf(quality);
  const sign = 'M48 24V70M37 36Q48 46 59 36M35 56Q48 44 61 56';
  // Later shapes cover earlier ones. The sign is drawn twice, first broad and half transparent,
  // then narrow and light on top, which makes it glow. The grass comes last and hides the foot of
  // the stone.
  return cell(
    ellipse(48, 84, 40, 9, glow(main, 1)) +
      shape('M27 86L25 46Q26 12 50 9Q70 14 71 44L70 86Z', vertical('#b9b4a8', '#8a857a', '#57534d'), edge) +
      line('M34 30Q30 40 32 54M64 62L62 78', '#fff', 2, 'opacity=".35"') +
      line(sign, main, 9, 'opacity=".5"') +
      line(sign, light, 4) +
      shape('M16 88Q26 78 34 86Q48 78 60 86Q72 78 80 88Z', '#5f7a48', outline(2)),
    size,
  );
}

/** One storey of a tower, or its roof. */
export const towerStorey = ({ nation = 1, top = false, width = 220, height = 110 } = {}): Svg =>
  picture(
    width,
    height,
    top
      ? roof(110, 100, 214, 84, nation === 1 ? 'slate' : 'red')
      : rect(8, 0, 204, 110, nations[nation].clothDark) + storey(110, 108, 196, 96, { bays: 5 }),
    '0 0 220 110',
  );

/** A gate after the storm: burnt, open, still smoking. */
export function brokenGate({ flip = false, width = 220 } = {}): Svg {
  const burnt = castIn(['#16100f', '#4a3a33', '#8d7a68', '#cbb89a']);
  // Painted from back to front: smoke, gate, the dark opening, the embers in it, fallen beams,
  // rubble. The filter lies on the gate alone, so the fire keeps its colour.
  const content =
    brush('70 50, 52 34, 74 16, 60 2', 22, '#6f6a66', [0.2, 0.7], 'opacity=".55"') +
    group(place(building({ kind: 'gate' }), 40, 8, { height: 134 }), '', `filter="${burnt}"`) +
    shape('M92 138V108Q110 88 128 108V138Z', '#120c0b') +
    ellipse(110, 132, 20, 24, glow('#ff7a2a', 1)) +
    line('M88 138L104 112M134 138L118 116', '#5b3220', 6) +
    shape('M14 140L36 124L52 134L66 122L82 140ZM138 140L154 126L170 134L188 120L208 140Z', '#8a857a', outline(2.6));
  // The height follows from the width at 220 to 140, so a width of 110 gives 70. Flipping turns x
  // into 220 - x, which keeps the picture within its box: the rubble that began at 14 then begins
  // at 206.
  return picture(width, (width * 140) / 220, group(content, flip ? 'translate(220 0) scale(-1 1)' : ''), '0 0 220 140');
}
