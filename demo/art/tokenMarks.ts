import { brass, type Tint, vertical } from './paint.ts';
import { palette } from './palette.ts';
import { circle, edge, group, line, outline, rect, shape } from './shapes.ts';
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

/** What tokens bear that players get in their first days, around the middle of a field of 60 × 60. */
export const tokenMarks: Readonly<Record<string, () => Shapes>> = {
  /** Somebody with a topknot, whom the tavern may bring. */
  hero: () =>
    shape('M-25 28Q-24 8-8 5H8Q24 8 25 28Z', vertical(...ivory), edge) +
    line('M-8 6L0 17L8 6', '#b8301f', 4) +
    shape('M-12-10Q-13 9 0 10Q13 9 12-10Z', '#ffe3c0', edge) +
    shape('M-14-4Q-17-22 0-23Q17-22 14-4Q7-14 0-13Q-7-14-14-4Z', palette.ink) +
    circle(0, -27, 6, palette.ink) +
    line('M-9-23H9', '#f0c45a', 3.4),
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
};
