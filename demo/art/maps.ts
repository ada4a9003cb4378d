/** What lies and stands on maps. */
import { building } from './buildings.ts';
import { cityGround } from './city.ts';
import { word } from './lettering.ts';
import { brass, glow, vertical, wood } from './paint.ts';
import { palette } from './palette.ts';
import { random } from './random.ts';
import { circle, edge, ellipse, line, outline, rect, shape } from './shapes.ts';
import { cell, picture, place, round, type Shapes, type Size, type Svg, times } from './svg.ts';

/** The city of a map: its size by type, its banner by who holds it. */
export function cityMark({ type = 1, side = 0, size = 96 } = {}): Svg {
  const kinds = ['tent', 'gate', 'tower', 'temple', 'palace'];
  const cloth = ['#e6dcc6', '#b83a2a', '#3f9470', '#34587f', '#8a5fa8', '#e0a338'][side % 6];
  const flag =
    line('M78 12V60', palette.ink, 5) +
    line('M78 12V60', '#a9683c', 2.6) +
    shape('M78 12L56 20L78 32Z', cloth, outline(2));
  return cell(place(building({ kind: kinds[(type - 1) % kinds.length] }), 2, 14, { width: 88 }) + flag, size);
}

/** A legion's flag. */
export const warFlag = ({ color = '#b83a2a', text = '', size = 72 } = {}): Svg =>
  cell(
    line('M22 6V92', palette.ink, 8) +
      line('M22 6V92', '#a9683c', 4) +
      shape('M24 10Q50 2 84 12Q74 30 84 50Q52 40 24 52Z', color, outline(2.6)) +
      shape('M24 28Q44 22 60 28T82 36L84 50Q52 40 24 52Z', palette.ink, 'opacity=".22"') +
      (text ? word(text, 50, 38, 25, '#fff3d0') : line('M32 18Q52 12 74 18', '#f0d9a0', 2.4)) +
      circle(22, 6, 5, '#e8b650', outline(2)),
    size,
  );

/** A drifting cloud for maps. */
export function mapCloud({ seed = 1, width = 256, height = 128 }: { seed?: number } & Partial<Size> = {}): Svg {
  const dice = random(`cloud ${seed}`);
  const puffs = (color: string, lift: number) =>
    times(7, (index) =>
      ellipse(
        44 + index * 28,
        74 - Math.sin((index / 6) * Math.PI) * 24 - lift,
        dice.between(28, 42),
        dice.between(18, 30),
        color,
      ),
    );
  return picture(width, height, puffs('#c9c2b0', -5) + puffs('#fffaf0', 3), '0 0 256 128');
}

const areaColors: Record<string, string> = { ally: '#5fa37e', enemy: '#c9604e', normal: '#c9b98a', select: '#e8b94a' };

/** A piece of land on a siege map, in the colour of who holds it. */
export function mapArea({
  seed = 1,
  side = 'normal',
  size = 220,
}: {
  seed?: number | string;
  side?: string;
  size?: number;
} = {}): Svg {
  const dice = random(`area ${seed}`);
  const corners = Array.from({ length: 11 }, (_, index) => {
    const angle = (index / 11) * 2 * Math.PI;
    const far = dice.between(34, 46);
    return `${round(48 + Math.cos(angle) * far)} ${round(48 + Math.sin(angle) * far)}`;
  });
  const d = `M${corners.join('L')}Z`;
  return cell(
    shape(d, areaColors[side], outline(2.6)) + line(d, '#fff6e3', 1.6, 'stroke-dasharray="5 4" opacity=".8"'),
    size,
  );
}

/** The capital from above, with its four gates. */
export const capitalMap = ({ width = 720, height = 1280 }: Partial<Size> = {}): Svg =>
  picture(
    width,
    height,
    place(cityGround({ seed: 'capital', width, height }), 0, 0) +
      rect(110, 330, 500, 620, '#d9cda6', `stroke="${palette.bronzeDark}" stroke-width="22"`) +
      rect(110, 330, 500, 620, 'none', 'stroke="#a39a83" stroke-width="13"') +
      line('M360 330V950M110 640H610', '#efe3c2', 40) +
      place(building({ kind: 'palace', width: 280 }), 220, 470) +
      (
        [
          [360, 350],
          [360, 970],
          [120, 660],
          [600, 660],
        ] as const
      )
        .map(([x, y]) => place(building({ kind: 'gate', width: 170 }), x - 85, y - 130))
        .join(''),
  );

/** A cart full of taxes. */
export const cart = ({ load = '粮', size = 120 } = {}): Svg =>
  cell(
    shape('M14 40Q16 18 32 24Q40 8 54 18Q70 10 80 40Z', vertical('#f0dcae', '#b98a45'), edge) +
      word(load, 48, 40, 20, '#7a3b1c') +
      shape('M8 40H88L80 64H16Z', wood(), edge) +
      line('M84 50L95 44', palette.ink, 6) +
      [30, 68]
        .map(
          (x) =>
            circle(x, 72, 15, wood(), edge) +
            circle(x, 72, 5, '#e8b650', edge) +
            line(`M${x} 59V85M${x - 13} 72H${x + 13}`, palette.ink, 2),
        )
        .join(''),
    size,
  );

/** Who meets whom: sixteen places that lead to one. */
export function tournamentTree({ width = 720, height = 1100 }: Partial<Size> = {}): Svg {
  const middle = height / 2;
  const round = (level: number, side: number): Shapes =>
    times(2 ** (3 - level) / 2 || 1, (index) => {
      const count = 2 ** (2 - level);
      const gap = height / count;
      const x = side < 0 ? 90 + level * 88 : width - 90 - level * 88;
      const y = gap * (index + 0.5);
      const reach = gap / 4;
      const d = `M${x} ${y - reach}h${side * -44}v${2 * reach}h${side * 44}M${x + side * -44} ${y}h${side * -44}`;
      return line(d, palette.bronzeDark, 8) + line(d, palette.gold, 3.4);
    });
  return picture(
    width,
    height,
    [0, 1, 2].map((level) => round(level, -1) + round(level, 1)).join('') +
      circle(width / 2, middle, 76, glow('#ffd27a', 1)) +
      circle(width / 2, middle, 48, palette.ink) +
      circle(width / 2, middle, 45, brass()) +
      circle(width / 2, middle, 36, palette.cinnabarDark) +
      word('冠', width / 2, middle + 17, 48, '#ffe9a8'),
  );
}

/** A road that goes on and on: its right edge continues its left one. */
export function paradeFloor({
  seed = 1,
  width = 1080,
  height = 420,
}: { seed?: number | string } & Partial<Size> = {}): Svg {
  const dice = random(`floor ${seed}`);
  const wrapped = (draw: (x: number) => Shapes) => {
    const x = dice.between(0, width);
    return draw(x) + draw(x - width) + draw(x + width);
  };
  return picture(
    width,
    height,
    rect(0, 0, width, height, vertical('#a9b57c', ['#c9b98a', 0.16], '#b39a68', '#7d6243')) +
      times(26, () => {
        const [y, rx] = [dice.between(height * 0.2, height), dice.between(30, 120)];
        const color = dice.pick(['#d9c99a', '#8a7048']);
        return wrapped((x) => ellipse(x, y, rx, rx * 0.14, color, 'opacity=".4"'));
      }) +
      times(34, () => {
        const [y, size] = [dice.between(8, height * 0.2), dice.between(10, 22)];
        return wrapped((x) =>
          line(
            `M${round(x - size / 3)} ${round(y - size)}L${round(x)} ${round(y)}L${round(x + size / 3)} ${round(y - size * 1.1)}`,
            '#5f7a48',
            3,
          ),
        );
      }),
  );
}
