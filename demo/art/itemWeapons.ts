/** Weapons as items: short and broad, so that one knows them in a cell. They stand upright around (0, 0), 104 high. */
import { brass, horizontal, type Tint, vertical, wood } from './paint.ts';
import { palette } from './palette.ts';
import { brush, circle, edge, ellipse, group, line, mirrored, outline, rect, shape } from './shapes.ts';
import { type Shapes, times } from './svg.ts';

const steel = () => horizontal('#ffffff', ['#d3dee6', 0.48], ['#93a6b5', 0.52], '#6f8494');

const shaft = (from: number): Shapes =>
  rect(-4, from, 8, 54 - from, horizontal('#c2402f', '#6d1a18'), edge) +
  [0.34, 0.62].map((part) => rect(-5.2, from + (54 - from) * part, 10.4, 6, brass(), outline(1.8))).join('') +
  shape('M-5 52H5L0 62Z', brass(), edge);

const tassel = (y: number, color: string): Shapes =>
  brush(`-2 ${y}, -14 ${y + 8}, -12 ${y + 24}`, 9, palette.ink, [0.1, 0.5]) +
  brush(`2 ${y}, 13 ${y + 9}, 11 ${y + 23}`, 9, palette.ink, [0.1, 0.5]) +
  brush(`-2 ${y}, -13 ${y + 8}, -12 ${y + 22}`, 6, color, [0.1, 0.5]) +
  brush(`2 ${y}, 12 ${y + 9}, 11 ${y + 21}`, 6, color, [0.1, 0.5]);

const spear = (tasselColor: string): Shapes =>
  shaft(-14) +
  tassel(-6, tasselColor) +
  shape('M0-64Q12-42 7-14H-7Q-12-42 0-64Z', steel(), edge) +
  line('M0-54V-18', '#5d7180', 2);

/** Below the head of a spear. */
const collar = (): Shapes => shape('M-11-14H11L8-3H-8Z', brass(), edge);

const drawings = {
  sword: ([light, main]: Tint) =>
    shape('M-9 18V-40L0-58L9-40V18Z', steel(), edge) +
    line('M0-50V14', '#5d7180', 2) +
    line('M-5-36V10', '#ffffff', 2.6, 'opacity=".9"') +
    rect(-5.5, 24, 11, 24, wood(), edge) +
    line('M-5 30L5 34M-5 37L5 41', '#f0c45a', 2.2) +
    shape('M-22 12Q-26 4-17 6Q-8 10 0 10Q8 10 17 6Q26 4 22 12Q20 24 10 24L0 29L-10 24Q-20 24-22 12Z', brass(), edge) +
    circle(0, 17, 5.4, main, outline(1.8)) +
    ellipse(-1.6, 15.2, 1.8, 1.3, light) +
    circle(0, 52, 7, brass(), edge),
  glaive: () =>
    shaft(-8) +
    tassel(-8, '#c9382a') +
    shape('M-8-8Q-20-34-4-62Q0-50 12-46Q28-34 22-10Q18 0 8-2L6-8Z', steel(), edge) +
    shape('M12-46Q28-34 22-10Q18 0 8-2Q17-18 12-46Z', '#ffffff', 'opacity=".7"') +
    line('M-4-14Q-11-32-3-48', '#5d7180', 2) +
    shape('M-11-10H11L8 2H-8Z', brass(), edge),
  spear: () => spear('#c9382a') + collar(),
  /** A spear whose blade winds like a snake and ends in two tongues. */
  serpent: () =>
    shaft(-14) +
    tassel(-6, '#c9382a') +
    shape('M-7-14Q-15-25-6-33Q1-40-7-48L-12-66L0-57L12-66L9-48Q16-38 8-30Q2-23 8-14Z', steel(), edge) +
    line('M0-17Q-6-25 2-32Q9-40 1-48V-52', '#5d7180', 2) +
    collar(),
  halberd: () =>
    spear('#e0a338') +
    shape('M13-48Q36-40 33-14Q31-2 17 4Q25-12 20-24Q17-34 13-36Z', steel(), edge) +
    line('M6-36H15M6-14H20', palette.ink, 7) +
    line('M6-36H15M6-14H20', '#f0c45a', 3) +
    collar(),
  hammer: ([, main, dark]: Tint) =>
    shaft(-20) +
    rect(-28, -54, 56, 36, vertical('#dfe6ea', ['#93a2ad', 0.5], '#56656f'), edge) +
    mirrored(rect(22, -58, 13, 44, brass(), edge) + line('M26-50H31M26-22H31', '#6b4317', 2.2)) +
    circle(0, -36, 12, brass(), edge) +
    circle(0, -36, 7, vertical(main, dark), outline(1.8)) +
    line('M-20-47H-12M12-47H20', '#ffffff', 3, 'opacity=".8"'),
  bow: ([light, main, dark]: Tint) => {
    const limbs = 'M-16-58Q-24-44-8-36Q22-18 20 0Q22 18-8 36Q-24 44-16 58';
    return (
      line('M-16-56V56', palette.ink, 3.4) +
      line('M-16-56V56', '#f6ead0', 1.8) +
      line(limbs, palette.ink, 14) +
      line(limbs, main, 9) +
      line(limbs, light, 2.6, 'opacity=".8"') +
      rect(12, -13, 15, 26, vertical(dark, '#3a1d18'), edge) +
      [-27, 27]
        .map((y) => group(rect(-7, -4, 14, 8, brass(), outline(1.8)), `translate(9 ${y}) rotate(${y > 0 ? -50 : 50})`))
        .join('') +
      line('M-34 0H40', palette.ink, 6) +
      line('M-34 0H40', '#d9b98a', 3) +
      shape('M38-8L56 0L38 8L43 0Z', steel(), edge) +
      times(2, (index) =>
        shape(
          `M${-40 + index * 9}-8L${-30 + index * 9} 0L${-40 + index * 9} 8L${-34 + index * 9} 0Z`,
          '#c9382a',
          outline(1.6),
        ),
      )
    );
  },
} satisfies Record<string, (tint: Tint) => Shapes>;

/** Lies across its cell, from the lower left to the upper right. */
export const itemWeapon = (kind: keyof typeof drawings, tint: Tint): Shapes =>
  group(
    drawings[kind](tint),
    `translate(48 48) rotate(${kind === 'bow' ? -38 : 42}) scale(${kind === 'hammer' || kind === 'bow' ? 0.8 : 0.94})`,
  );
