import { word } from './lettering.ts';
import { brass, glow, vertical, wood } from './paint.ts';
import { palette, tintOf } from './palette.ts';
import { circle, edge, ellipse, group, line, mirroredAt, notched, outline, rect, shape } from './shapes.ts';
import { cell, picture, place, type Size, type Svg, times } from './svg.ts';

/** One side of a die. */
export function dieFace({ value = 1, gold = false, size = 96 } = {}): Svg {
  const spots = [
    [[48, 48]],
    [
      [32, 32],
      [64, 64],
    ],
    [
      [30, 30],
      [48, 48],
      [66, 66],
    ],
    [
      [32, 32],
      [64, 32],
      [32, 64],
      [64, 64],
    ],
    [
      [30, 30],
      [66, 30],
      [48, 48],
      [30, 66],
      [66, 66],
    ],
    [
      [32, 28],
      [64, 28],
      [32, 48],
      [64, 48],
      [32, 68],
      [64, 68],
    ],
  ];
  const body = gold ? vertical('#fff2b8', '#f0b93a', '#a8681a') : vertical('#fffdf6', '#e6dcc6', '#b3a68c');
  const dots = spots[value - 1]
    .map(([x, y]) => circle(x, y, value === 1 ? 13 : 7.5, value === 1 || value === 4 ? palette.cinnabar : palette.ink))
    .join('');
  return cell(shape('M10 26Q10 10 26 10H70Q86 10 86 26V70Q86 86 70 86H26Q10 86 10 70Z', body, edge) + dots, size);
}

/** A paper lantern, dark or lit. */
export const lanternBig = ({ on = true, text = '福', size = 110 } = {}): Svg =>
  cell(
    (on ? circle(48, 46, 46, glow('#ffb347', 0.9)) : '') +
      line('M48 2V14', palette.ink, 3) +
      rect(34, 12, 28, 7, brass(), edge) +
      ellipse(
        48,
        44,
        34,
        27,
        on ? vertical('#ff9a5a', '#d9301f', '#8f1a16') : vertical('#a08a80', '#6d5a54', '#453a38'),
        edge,
      ) +
      line('M30 22Q18 44 30 66M48 17V71M66 22Q78 44 66 66', on ? '#ffd27a' : '#8a7a74', 1.8, 'opacity=".7"') +
      word(text, 48, 54, 27, on ? '#ffe9a8' : '#c9bdb4') +
      rect(34, 69, 28, 7, brass(), edge) +
      line('M42 77V92M48 77V95M54 77V92', on ? '#e9b84a' : '#8a7a5a', 2.6),
    size,
  );

/** A jar of wine. */
export const wineJar = ({ text = '酒', quality = 2, size = 110 } = {}): Svg =>
  cell(
    shape('M26 34Q8 58 22 84Q48 94 74 84Q88 58 70 34Z', vertical(...tintOf(quality)), edge) +
      shape('M30 20H66L70 34H26Z', wood(), edge) +
      shape('M24 18Q48 4 72 18L66 26H30Z', '#c9382a', edge) +
      shape('M48 40L66 58L48 76L30 58Z', '#f6ecd4', edge) +
      word(text, 48, 66, 22, '#7a1d14'),
    size,
  );

/** A block of ice: solid, cracked, or broken with what lay in it. */
export function iceBlock({
  state = 'hard',
  text = '',
  size = 100,
}: {
  state?: 'hard' | 'fragile' | 'open';
  text?: string;
  size?: number;
} = {}): Svg {
  const block = shape('M14 30L34 12H78L86 34V76L68 86H20L10 64Z', vertical('#f0fbff', '#9fd8f2', '#4f98c4'), edge);
  const shine = shape('M20 34L36 18H52L28 56Z', '#fff', 'opacity=".6"');
  const cracks = line('M50 14L42 34L56 48L44 66L52 84M56 48L76 54M42 34L22 40', '#2f6f96', 2.6);
  const shards = times(7, (index) =>
    group(
      shape('M-9 8L0-14L10 6Z', '#bfe7f7', outline(2)),
      `translate(${14 + index * 11} ${70 + (index % 3) * 8}) rotate(${index * 47})`,
    ),
  );
  if (state !== 'open') return cell(block + shine + (state === 'fragile' ? cracks : ''), size);
  return cell(
    shards +
      (text
        ? word(text, 48, 62, 48, vertical('#fff6c0', '#e8a02a'), {
            face: 'plain',
            weight: 900,
            stroke: '#5b2a08',
            width: 7,
          })
        : ''),
    size,
  );
}

/** A letter, sealed or opened. */
export const letter = ({ open = false, size = 84 } = {}): Svg =>
  cell(
    (open ? shape('M20 30L48 6L76 30V60H20Z', '#fffaf0', edge) + line('M32 32H64M32 42H64', '#b3935c', 3) : '') +
      shape('M12 34H84V80H12Z', vertical('#f8ecd0', '#dcc08a'), edge) +
      (open
        ? shape('M12 34L48 62L84 34V80H12Z', '#ead6a8', edge)
        : shape('M12 34L48 62L84 34Z', '#ead6a8', edge) + circle(48, 58, 10, '#c9382a', edge)),
    size,
  );

/** A red packet, closed or with its gold showing. */
export const redPacket = ({ quality = 5, open = false, size = 200 } = {}): Svg => {
  const [light, main, dark] = quality === 5 ? (['#ee5a40', '#c42a1e', '#8f1a16'] as const) : tintOf(quality);
  return cell(
    (open
      ? circle(48, 24, 34, glow('#ffe08a', 1)) +
        rect(28, 2, 40, 34, '#fffaf0', edge) +
        word('福', 48, 28, 24, palette.cinnabar)
      : '') +
      rect(20, 14, 56, 78, vertical(light, main, dark), `rx="5" ${edge}`) +
      (open
        ? shape('M20 20L48 42L76 20V14H20Z', dark, edge)
        : shape('M20 16H76V34Q48 56 20 34Z', main, edge) +
          circle(48, 45, 12, brass(), edge) +
          word('开', 48, 50.5, 15, palette.cinnabarDark)) +
      word('恭喜发财', 48, 78, 11, '#ffe49a'),
    size,
  );
};

/** A gift with its ribbon, tied or opened. */
export const giftBox = ({ open = false, size = 84 } = {}): Svg =>
  cell(
    (open ? circle(48, 34, 30, glow('#ffe08a', 0.9)) : '') +
      rect(16, 42, 64, 42, open ? vertical('#b9a88f', '#7d6b55') : vertical('#ee5a40', '#a52a1e'), edge) +
      rect(42, 42, 12, 42, '#f0c45a', edge) +
      (open
        ? group(rect(12, 26, 72, 16, vertical('#c9b89f', '#8a7760'), edge), 'rotate(-24 12 42)')
        : rect(12, 30, 72, 16, vertical('#f4725a', '#c42a1e'), edge) +
          rect(42, 30, 12, 16, '#f0c45a', edge) +
          shape('M48 30Q26 6 22 20Q22 30 48 30Q74 30 74 20Q70 6 48 30Z', '#f0c45a', edge)),
    size,
  );

const fortunes = ['大吉', '中吉', '小吉', '吉', '末吉', '平安', '顺遂', '如意', '亨通'];

/** A slip that tells the day's luck. */
export const fortuneCard = ({ n = 1, width = 160, height = 260 }: { n?: number } & Partial<Size> = {}): Svg =>
  picture(
    width,
    height,
    shape(notched(2, 2, 156, 256, 12), palette.cinnabarDark) +
      shape(notched(6, 6, 148, 248, 11), vertical('#d6452f', '#9c261c')) +
      shape(notched(16, 16, 128, 228, 10), '#f8ecd0') +
      [...fortunes[(n - 1) % fortunes.length]]
        .map((character, index) => word(character, 80, 106 + index * 66, 58, palette.cinnabar))
        .join('') +
      line('M40 214H120', palette.paperEdge, 3),
    '0 0 160 260',
  );

/** Piece `index` of a picture that is cut into nine. */
export function puzzlePiece({ index = 0, size = 120, of }: { index?: number; size?: number; of: Svg }): Svg {
  const [column, row] = [index % 3, Math.floor(index / 3) % 3];
  const whole = place(of, -column * 96, -row * 96, { width: 288, height: 288 });
  return cell(whole + rect(1, 1, 94, 94, 'none', `stroke="${palette.ink}" stroke-width="2.5"`), size);
}

/** The bronze cauldron that makes gold out of gold. */
export const cauldron = ({ size = 260 } = {}): Svg =>
  cell(
    ellipse(48, 90, 34, 5, palette.ink, 'opacity=".3"') +
      times(7, (index) =>
        circle(24 + index * 8, 34 - Math.sin((index / 6) * Math.PI) * 9, 7, vertical('#fff2b8', '#e6a32e'), edge),
      ) +
      shape('M12 36H84L76 70Q48 84 20 70Z', brass(), edge) +
      rect(8, 32, 80, 9, brass(), edge) +
      mirroredAt(48, shape('M30-44Q42-44 42-34H35Q35-38 30-38Z', brass(), outline(2)), 66) +
      [26, 48, 70].map((x) => shape(`M${x - 5} 74H${x + 5}L${x + 3} 90H${x - 3}Z`, brass(), edge)).join('') +
      word('聚', 48, 66, 24, '#7a3b1c'),
    size,
  );
