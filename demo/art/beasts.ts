import { brass, vertical } from './paint.ts';
import { palette, tintOf } from './palette.ts';
import { random } from './random.ts';
import { circle, edge, ellipse, group, line, mirrored, mirroredAt, outline, shape } from './shapes.ts';
import { cell, picture, type Shapes, type Size, type Svg, times } from './svg.ts';

/** The soul of a weapon: a beast's face in its flame. */
export function soul({ seed = 1, size = 96 }: { seed?: number | string; size?: number } = {}): Svg {
  const dice = random(`soul ${seed}`);
  const tint = tintOf(dice.pick([2, 3, 4, 5, 6]));
  return cell(
    shape(
      'M48 2Q60 20 58 30Q74 22 76 10Q92 44 78 70Q68 92 48 92Q28 92 18 70Q4 44 20 10Q22 22 38 30Q36 20 48 2Z',
      vertical(...tint),
      edge,
    ) +
      mirroredAt(48, shape('M6 0L22-7L19 5Z', '#fff6c8', outline(1.6)), 52) +
      shape('M34 66Q48 78 62 66L58 74L53 70L48 77L43 70L38 74Z', '#fff6e0', outline(1.6)),
    size,
  );
}

/** A beast's face, 26 high: horns, ears or a crest, brows over bright eyes, fangs. */
export function beastFace(color: string, kind: number): Shapes {
  const crest = [
    'M10-9Q26-14 24-2Q20-7 12-3Z', // ears
    'M8-10Q16-22 28-14Q20-14 16-5Z', // horns
    'M0-12Q6-20 2-26Q14-20 12-9Z', // a flame
  ][kind];
  return (
    mirrored(shape(crest, brass(), outline(1.2))) +
    shape(
      'M-20-9Q0-16 20-9L22 6Q14 15 0 15Q-14 15-22 6Z',
      vertical('#fff2c2', color, color, palette.ink),
      outline(1.4),
    ) +
    mirrored(
      shape('M3-3Q12-10 19-4Q14 3 5 1Z', '#fffaf0', outline(1.1)) +
        circle(11, -2.6, 2, palette.ink) +
        line('M2-6Q11-12 20-7', palette.ink, 2) +
        shape('M7 7L12 6L10 12Z', '#fffaf0', outline(0.8)) +
        line('M14 3Q20 3 18 8Q15 9 15 6', brass(), 1.6),
    ) +
    shape('M-3.5 3Q0-3 3.5 3Q0 6-3.5 3Z', palette.ink) +
    line('M-11 7Q0 11 11 7', palette.ink, 1.8)
  );
}

/** The beast that comes with the new year: red fur, a golden mane, and not as fierce as it looks. */
export function nian({ width = 228, height = 192 }: Partial<Size> = {}): Svg {
  const fur = vertical('#f0644a', '#c42a1e', '#7c1a16');
  const mane = times(13, (index) =>
    group(
      shape('M0-30Q15-52 4-74Q-15-56-9-30Z', index % 2 ? '#f0b93a' : '#ffe08a', outline(1.8)),
      `rotate(${-132 + index * 22})`,
    ),
  );
  const leg = (x: number, front: boolean) =>
    shape(
      `M${x - 15} 124Q${x - 16} 158 ${x - 13} 176H${x + 17}Q${x + 20} 162 ${x + 11} 160L${x + 15} 124Z`,
      fur,
      outline(2.6),
    ) +
    shape(`M${x - 12} 156L${x - 19} 149L${x - 11} 146Z`, '#f0b93a', outline(1.6)) +
    (front ? line(`M${x - 4} 175V168M${x + 5} 175V168`, palette.ink, 2.2) : '');
  const tail = [-24, -8, 8].map((turn) =>
    group(shape('M0 0Q-34-26-26-70Q-4-50 8-4Z', '#f0b93a', outline(2.2)), `translate(44 118) rotate(${turn})`),
  );
  return picture(
    width,
    height,
    ellipse(108, 178, 82, 9, palette.ink, 'opacity=".3"') +
      tail.join('') +
      leg(66, false) +
      leg(132, false) +
      shape('M40 112Q44 84 96 86Q152 86 160 112Q164 146 140 152H62Q38 146 40 112Z', fur, outline(3)) +
      line('M66 94Q72 104 66 114M88 90Q94 102 88 112', '#f0b93a', 4) +
      leg(54, true) +
      leg(120, true) +
      group(mane + group(beastFace('#d9402c', 1), 'scale(1.9)'), 'translate(142 92)'),
    '0 0 228 192',
  );
}
