import { guardianHead } from './beasts.ts';
import { brass, type Tint, vertical } from './paint.ts';
import { palette } from './palette.ts';
import { circle, edge, group, line, mirrored, outline, rect, shape } from './shapes.ts';
import type { Shapes } from './svg.ts';

const ivory: Tint = ['#fffdf4', '#f6e6c0', '#d9b97c'];
const thin = outline(2.2);

/** A feather of the fan that wise men carry, with a dark tip. */
const quill = (turn: number) =>
  group(
    shape('M0 2Q-10-14-9-34Q-6-46 0-48Q6-46 9-34Q10-14 0 2Z', vertical(...ivory), thin) +
      shape('M-8-36Q-5-46 0-48Q5-46 8-36Q0-40-8-36Z', '#4c7a6c') +
      line('M0 0V-36', '#a98b5c', 1.8),
    `rotate(${turn})`,
  );

/** Somebody with a topknot, who stands for any hero. */
export const anyHero = (clothes: Tint): Shapes =>
  shape('M-25 28Q-24 8-8 5H8Q24 8 25 28Z', vertical(...clothes), edge) +
  line('M-8 6L0 17L8 6', '#b8301f', 4) +
  shape('M-12-10Q-13 9 0 10Q13 9 12-10Z', '#ffe3c0', edge) +
  shape('M-14-4Q-17-22 0-23Q17-22 14-4Q7-14 0-13Q-7-14-14-4Z', palette.ink) +
  line('M-5 0V2M5 0V2', palette.ink, 4) +
  circle(0, -27, 6, palette.ink) +
  line('M-9-23H9', '#f0c45a', 3.4);

const beast = (index: number) => () => group(guardianHead(index), 'scale(.66) translate(-48 -50)');

/** What tokens and stones bear, around the middle of a field of 60 × 60. */
export const tokenMarks: Readonly<Record<string, () => Shapes>> = {
  hero: () => anyHero(ivory),
  fan: () =>
    group([-46, 46, -23, 23, 0].map(quill).join(''), 'translate(0 14)') +
    line('M0 12V32', palette.ink, 9) +
    line('M0 12V31', '#b9793c', 4.6) +
    shape('M-11 8Q0-3 11 8L4 18H-4Z', vertical('#e2553c', '#9a281c'), thin),
  helmet: () =>
    shape('M-7-20Q-6-34 0-37Q6-34 7-20Z', vertical('#ee5a3c', '#a52a1e'), edge) +
    shape('M-24 10C-26-12-14-23 0-23C14-23 26-12 24 10L18 28L8 24V6H-8V24L-18 28Z', vertical(...ivory), edge) +
    line('M0-21V4', '#a98b5c', 2.4) +
    shape('M-26 2Q0-12 26 2V10Q0-4-26 10Z', brass(), thin) +
    circle(0, -2, 5, '#cf4030', thin),
  soul: () =>
    shape(
      'M2-36Q6-22 17-14Q28-2 24 12Q18 30 0 30Q-18 30-24 12Q-27-4-15-14Q-13-5-7-5Q-9-24 2-36Z',
      vertical('#f2fdff', '#8fdcf2', '#3f88bf'),
      edge,
    ) +
    shape('M-14 4L-4 9Q-7 15-12 12Z', palette.ink) +
    shape('M14 4L4 9Q7 15 12 12Z', palette.ink),
  coin: () =>
    circle(0, 0, 24, vertical('#ffffff', '#c2ced8', '#7d8c99'), edge) +
    circle(0, 0, 18, 'none', 'stroke="#6f7f8c" stroke-width="2"') +
    rect(-7, -7, 14, 14, '#3b4650', 'stroke="#ffffff" stroke-width="1.8"'),
  tiger: () =>
    mirrored(circle(20, -18, 8, '#f2a33c', edge)) +
    shape('M-27-2Q-26-24 0-24Q26-24 27-2Q25 25 0 27Q-25 25-27-2Z', vertical('#ffc86a', '#e2842a'), edge) +
    line('M-9-17H9M0-21V-5M-8-10H8', palette.ink, 3.6) +
    mirrored(shape('M7 0Q15-7 20 0Q14 6 7 0Z', '#fff6c0', thin) + line('M25 8L17 9M23 15L16 14', palette.ink, 3)) +
    shape('M-14 12Q0 4 14 12Q12 24 0 24Q-12 24-14 12Z', '#fff3dc', thin) +
    shape('M-6 9H6L0 15Z', palette.ink),
  swords: () => {
    const sword =
      shape('M-5 14V-26L0-34L5-26V14Z', vertical('#ffffff', '#b4c4d0'), thin) +
      rect(-11, 12, 22, 6, brass(), thin) +
      rect(-3, 18, 6, 12, '#7a3320', thin);
    return group(sword, 'rotate(45)') + group(sword, 'rotate(-45)');
  },
  shield: () =>
    shape('M0-32Q14-22 27-23Q28 14 0 32Q-28 14-27-23Q-14-22 0-32Z', brass(), edge) +
    shape('M0-22Q10-15 19-15Q18 10 0 22Q-18 10-19-15Q-10-15 0-22Z', vertical('#bfe4fb', '#3f88bf'), thin) +
    line('M0-20V19M-17-4H17', '#fff6df', 4),
  brush: () =>
    group(
      rect(-4, -36, 8, 38, vertical('#d9a25c', '#8d5528'), thin) +
        rect(-6, 0, 12, 7, brass(), thin) +
        shape('M-8 7H8Q10 20 0 34Q-10 20-8 7Z', vertical('#fffaf0', '#5b4a46', palette.ink), thin),
      'rotate(28)',
    ),
  star: () => shape('M0-31L8-10L30-9L13 5L19 27L0 14L-19 27L-13 5L-30-9L-8-10Z', vertical('#fff9d0', '#f3b02c'), edge),
  /** Troops in a wedge, seen from above. */
  wedge: () =>
    [0, 1, 2]
      .flatMap((row) => Array.from({ length: row + 1 }, (_, place) => [(place - row / 2) * 22, row * 19 - 20]))
      .map(([x, y], place) => circle(x, y, 8.5, place === 0 ? '#e2553c' : '#fff3cf', edge))
      .join(''),
  dragon: beast(0),
  whiteTiger: beast(1),
  phoenix: beast(2),
  tortoise: beast(3),
  unicorn: beast(4),
  target: () =>
    circle(0, 0, 27, '#fff6df', edge) +
    circle(0, 0, 19, '#cf4030', thin) +
    circle(0, 0, 11, '#fff6df', thin) +
    circle(0, 0, 4.4, '#cf4030') +
    line('M2-2L24-24M16-26L24-24L26-16', palette.ink, 5),
};
