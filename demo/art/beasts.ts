import { brass, type Tint, vertical } from './paint.ts';
import { palette } from './palette.ts';
import { circle, edge, ellipse, group, line, mirrored, mirroredAt, outline, shape } from './shapes.ts';
import { cell, picture, type Shapes, type Size, type Svg, times } from './svg.ts';

/** Both halves of something around the middle of a cell. */
const paired = (half: Shapes) => mirroredAt(48, half, 0);

const glare = (x: number, y: number) =>
  paired(
    shape(`M${x - 5} ${y + 2}L${x + 7} ${y - 5}Q${x + 7} ${y + 4} ${x} ${y + 4}Z`, '#ffe68a', outline(2)) +
      circle(x + 1.5, y + 0.6, 1.8, palette.ink),
  );

interface Guardian {
  readonly tint: Tint;
  readonly head: Shapes;
}

/** The guardians of the four winds, seen from the front. */
const guardians: readonly Guardian[] = [
  {
    tint: ['#c9fff0', '#2fa58c', '#0f4a4c'],
    head:
      paired(
        shape('M5 34Q10 20 8 8L14 17L22 10Q19 24 13 37Z', brass(), edge) +
          shape('M15 40L33 34L26 46L34 52L24 56L28 66L14 60Z', '#d8fff2', edge),
      ) +
      shape(
        'M48 30Q64 31 67 46Q67 56 59 62Q63 76 55 83Q48 87 41 83Q33 76 37 62Q29 56 29 46Q32 31 48 30Z',
        vertical('#7fe0c4', '#1f8a76'),
        edge,
      ) +
      paired(line('M10 74Q24 72 30 86', '#ffe68a', 3) + circle(4.6, 73, 2, palette.ink)) +
      line('M40 80Q48 76 56 80M48 34V56M43 40H53M42 47H54', '#0f4a4c', 2.4) +
      glare(10, 50),
  },
  {
    tint: ['#ffffff', '#b9c7dc', '#4a5a7a'],
    head:
      paired(
        shape('M10 32Q14 18 25 18Q31 28 24 42Z', '#f4f6fb', edge) + shape('M15 30Q18 24 23 24Q25 30 21 35Z', '#e3a0a0'),
      ) +
      shape(
        'M48 28Q72 28 75 52L80 62L71 66Q64 84 48 85Q32 84 25 66L16 62L21 52Q24 28 48 28Z',
        vertical('#ffffff', '#cfd8e8'),
        edge,
      ) +
      paired(
        line('M27 52L18 54M26 61L17 60M22 40L15 44', '#39445e', 3.4) +
          shape('M0 66Q13 62 15 71Q13 80 0 78Z', '#ffffff', outline(2)) +
          shape('M5 78L10 77L8 85Z', '#ffffff', outline(1.6)),
      ) +
      line('M41 34H55M42 40H54M40 46H56M48 34V46', '#39445e', 3) +
      shape('M42 61H54L48 68Z', '#c4574c', outline(2)) +
      glare(11, 54),
  },
  {
    tint: ['#ffe28a', '#ea5a2c', '#7d1a16'],
    head:
      shape('M48 34Q40 18 48 4Q56 18 48 34Z', '#ffe28a', edge) +
      paired(
        shape('M4 36Q8 18 22 10Q22 26 12 40Z', '#ffb84a', edge) +
          shape('M12 44Q20 28 36 26Q32 42 20 54Z', '#f27a34', edge),
      ) +
      shape('M48 32Q68 34 69 54Q66 72 48 78Q30 72 27 54Q28 34 48 32Z', vertical('#ff8a4a', '#c23222'), edge) +
      shape('M38 58Q48 50 58 58Q58 76 48 90Q38 76 38 58Z', brass(), edge) +
      line('M41 68Q48 64 55 68', palette.ink, 2.2) +
      glare(12, 50),
  },
  {
    tint: ['#b9d0ff', '#4a63b0', '#1b2450'],
    head:
      shape('M48 8Q82 12 82 44Q80 66 48 70Q16 66 14 44Q14 12 48 8Z', vertical('#7fa0e0', '#2c3c80'), edge) +
      line('M48 18L61 25V39L48 46L35 39V25ZM48 18V9M61 25L74 19M61 39L78 50M35 25L22 19M35 39L18 50', '#1b2450', 3) +
      shape('M48 44Q66 46 67 62Q64 82 48 86Q32 82 29 62Q30 46 48 44Z', vertical('#a8d0b8', '#4f8a78'), edge) +
      line('M37 75Q48 81 59 75', palette.ink, 2.6) +
      paired(circle(3.4, 69, 1.5, palette.ink)) +
      glare(10, 60),
  },
];
/** The beast of the middle, with one horn. */
const unicorn: Guardian = {
  tint: ['#fff6c4', '#e6ad3c', '#80501a'],
  head:
    shape('M41 34Q38 16 50 1Q57 18 55 34Z', '#fffaf0', edge) +
    paired(
      shape('M9 36Q14 20 29 17Q29 32 17 46Z', '#d4562c', edge) +
        shape('M17 44L34 38L28 50L36 56L26 60L30 71L15 66Z', '#f08a3c', edge),
    ) +
    shape(
      'M48 30Q65 31 68 47Q68 57 60 63Q63 76 55 82Q48 86 41 82Q33 76 36 63Q28 57 28 47Q31 31 48 30Z',
      vertical('#ffe9a6', '#cf8f2c'),
      edge,
    ) +
    paired(circle(4.6, 72, 2, palette.ink)) +
    line('M40 79Q48 75 56 79M42 11L53 15M41 20L55 24M41 42L48 47L55 42M43 50L48 54L53 50', '#80501a', 2.4) +
    glare(10, 51),
};

/** The head of one of them: dragon, tiger, phoenix, tortoise and unicorn. */
export const guardianHead = (index: number): Shapes => [...guardians, unicorn][index].head;

const inFlame = ({ tint, head }: Guardian, size: number): Svg =>
  cell(
    shape(
      'M48 1Q60 12 60 22Q70 18 72 8Q82 22 82 34Q90 32 92 24Q98 58 82 78Q68 95 48 95Q28 95 14 78Q-2 58 4 24Q6 32 14 34Q14 22 24 8Q26 18 36 22Q36 12 48 1Z',
      vertical(...tint),
      edge,
    ) + group(head, 'translate(48 52) scale(.8) translate(-48 -48)'),
    size,
  );

/** The soul of a weapon: one of the four guardians in its flame. */
export const soul = ({ seed = 1, size = 96 }: { seed?: number; size?: number } = {}): Svg =>
  inFlame(guardians[(seed + 3) % 4], size);

/** The same four by their places, and the beast of the middle as the fifth. */
export const soulOfFive = (place: number, size: number): Svg => inFlame([...guardians, unicorn][place - 1], size);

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
export function nian({ width = 264, height = 192 }: Partial<Size> = {}): Svg {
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
    '-36 0 264 192',
  );
}
