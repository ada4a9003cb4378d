/** Great skills of lords who give others courage, each by what is told of him. */
import { held } from '../heroes/arsenal.ts';
import { brass, vertical } from '../paint.ts';
import { heroLook } from '../people/look.ts';
import { brush, circle, group, line, outline, type Point, shape } from '../shapes.ts';
import { round, type Shapes, times } from '../svg.ts';
import {
  at,
  beforeSide,
  between,
  burst,
  drops,
  during,
  type EffectKind,
  faded,
  fastFirst,
  feet,
  ink,
  kickedDust,
  runningRing,
  side,
  sized,
  slowFirst,
  spark,
  swell,
  turn,
  weaponStroke,
  white,
} from './tools.ts';

/** What courage leaves on somebody: it takes as long for all. */
const onBody = { size: [240, 240], frames: 10, frameTime: 54 } as const;

/** Comes out of nothing, a little too large at first. */
const pop = (part: number) => fastFirst(part) * (1 + 0.3 * Math.sin(part * Math.PI));

/** A bronze cup on three legs, its foot at (0, 60). */
const cup: Shapes =
  line('M-26 14L-44 62M26 14L44 62M0 20V66', ink, 17) +
  line('M-26 14L-44 62M26 14L44 62M0 20V66', '#8a6a2c', 9) +
  line('M42-26Q74-20 62 6Q56 18 36 14', ink, 15) +
  line('M42-26Q74-20 62 6Q56 18 36 14', '#c99a3e', 7) +
  shape(
    'M-100-72Q-62-50-44-52H40Q62-58 88-82Q72-34 46-22Q46 28 0 30Q-46 28-46-22Q-74-34-100-72Z',
    brass(),
    outline(6),
  ) +
  line('M-43-8H43M-42 6H42', '#6b4317', 4) +
  [-20, 0, 20].map((x) => circle(x, -1, 5, '#4fa58a', outline(2))).join('') +
  line('M-26-52V-78M22-52V-78', ink, 11) +
  line('M-26-54V-76M22-54V-76', '#d9a640', 5) +
  circle(-26, -84, 10, brass(), outline(4)) +
  circle(22, -84, 10, brass(), outline(4));

/** The head of a dragon that looks to the right, its neck at (0, 0). */
const dragonHead = (main: string, light: string): Shapes =>
  line('M2-26Q-26-62-58-56M14-30Q0-70-30-82', ink, 15) +
  line('M2-26Q-26-62-58-56M14-30Q0-70-30-82', '#fff0b8', 7) +
  shape('M-20 10Q-54 20-66 4Q-44 4-42-8Q-62-10-66-26Q-40-18-24-26Z', light, outline(5)) +
  shape(
    'M-26-20Q4-42 34-26L62-24Q82-22 80-6L58 0L30 4L62 12Q52 30 24 28Q-14 32-26 16Z',
    vertical(light, main),
    outline(6),
  ) +
  shape('M44-1L50 10L56-2ZM64-4L69 6L74-5Z', white) +
  shape('M10-20Q26-26 32-14Q20-8 10-20Z', '#fff6c0', outline(3)) +
  circle(24, -16, 3.4, ink) +
  line('M72-14Q98-26 112-6M66 12Q86 26 108 20', ink, 8) +
  line('M72-14Q98-26 112-6M66 12Q86 26 108 20', light, 4);

/** The weapons of three who are brothers by oath: how each leans, and how far its point is from the hand. */
const brothers = [
  ['glaive', -42, 250],
  ['serpent', 42, 240],
  ['sword', -9, 206],
  ['sword', 9, 206],
] as const;

const petal = (color: string) => shape('M0-13Q12-4 0 13Q-12-4 0-13Z', color, outline(2.6));

/** Half of a lacquered desk with half of a letter on it, to the right of where they are cut. */
const halfDesk: Shapes =
  shape('M78 16H104L108 82H88Z', vertical('#a52c24', '#571210'), outline(5)) +
  shape('M2 12H118V26Q92 26 82 44Q64 28-4 30Z', '#8a211b', outline(5)) +
  shape('M6-42H100L128-4H-6L8-16L-4-28Z', vertical('#f0745a', '#cf4232'), outline(6)) +
  shape('M-6-4H128V14H-2L4 6Z', '#a52c24', outline(5)) +
  line('M14 5H120', '#ffd257', 4) +
  shape('M8-35H56L66-12H4L10-24Z', '#fff6dc', outline(3.5)) +
  line('M22-30L25-17M34-30L38-17M46-30L51-17', ink, 3.5);

/** A wave that rolls over to the left. */
const wave: Shapes =
  shape(
    'M44 14Q52-44 12-66Q-24-80-42-48Q-46-32-34-24Q-34-44-16-44Q4-40-2-10Q-8 8-34 14Z',
    vertical('#8fd8ff', '#2f7fd0'),
    outline(5),
  ) +
  brush('-38 -38, -24 -62, 8 -58, 28 -30', 12, white, [0.3, 0.7]) +
  circle(-50, -34, 6, white, outline(2.6)) +
  circle(-40, -16, 5, white, outline(2.6));

/** A banner in the wind, the foot of its pole at (0, 0). */
function banner(color: string, time: number): Shapes {
  const sway = 9 * Math.sin(time * 12);
  const [high, low] = [round(172 + sway), round(110 - sway)];
  // Its hem is cut into flames.
  const cloth = `M4-182Q40-${high + 16} 74-${high}L116-${high + 4}L94-${high - 16}L122-${high - 26}L92-${high - 38}L108-${high - 58}Q60-${low - 14} 4-${low - 6}Z`;
  return (
    line('M0 0V-188', ink, 13) +
    line('M0 0V-188', '#b5763e', 6) +
    shape(cloth, color, outline(5)) +
    line(`M16-168Q44-${high + 2} 72-${high - 13}M16-${low + 8}Q48-${low + 2} 78-${low + 6}`, '#ffe9a8', 5) +
    shape('M-9-186L0-214L9-186Z', '#ffd257', outline(4))
  );
}

/** The lords who have joined the alliance: where each plants his banner, and its colour. The last is their leader's. */
const lords: readonly (readonly [x: number, y: number, color: string])[] = [
  [-130, -60, '#3f7fd0'],
  [70, -76, '#3fa566'],
  [110, 40, '#e8762e'],
  [-140, 130, '#2fa5a0'],
  [60, 176, '#c8407f'],
  [-20, 244, '#d8402e'],
];

export const rallies: Record<string, EffectKind> = {
  /** Over warm wine one speaks of heroes: out of its steam rises a dragon. */
  plumWine: {
    size: side,
    reach: 30,
    frames: 11,
    frameTime: 82,
    color: '#f08a1f',
    draw(time, tones, dice) {
      const way = (part: number): Point => {
        const bend = part * turn * 1.05;
        return [-8 + 122 * Math.sin(bend) * Math.min(1, 3 * part), 70 - 290 * part + 30 * Math.sin(2 * bend)];
      };
      const [head, tail] = [fastFirst(between(time, 0.18, 0.74)), slowFirst(between(time, 0.4, 1))];
      const body = Array.from({ length: 18 }, (_, index) => way(tail + ((head - tail) * index) / 17));
      const towards = ([x, y]: Point, [nextX, nextY]: Point) => round((Math.atan2(nextY - y, nextX - x) / turn) * 360);
      const fins = body
        .slice(2, -2)
        .map((point, index) =>
          at(
            ...point,
            shape('M-13-8L-16-40L12-8Z', '#fff0b8', outline(4)),
            `rotate(${towards(point, body[index + 3])})`,
          ),
        );
      const gone = between(time, 0.78, 1);
      const [neck, end] = [way(head - 0.03), way(head)];
      // It never flies on its back.
      const upright = end[0] < neck[0] ? 'scale(1 -1)' : '';
      const taper = [0.7, 0.08] as const;
      const dragon =
        fins.join('') +
        brush(body, 56, ink, taper) +
        brush(body, 45, tones.main, taper) +
        brush(body, 19, tones.light, taper) +
        at(...end, dragonHead(tones.main, tones.light), `rotate(${towards(neck, end)}) ${upright}`);
      const landed = between(time, 0.06, 0.4);
      return at(
        -beforeSide,
        0,
        (head > 0 ? faded(dragon, 1 - gone) : '') +
          at(0, 130, faded(cup, 1 - gone), sized(pop(between(time, 0, 0.14)))) +
          at(0, 70, faded(drops(dice, 12, 30 + 90 * landed, 9, tones.light), landed && 1 - landed)),
      );
    },
  },
  /** Somebody is handed a cup, which he raises. */
  toast: {
    ...onBody,
    color: '#f08a1f',
    draw(time, tones, dice) {
      const raised = fastFirst(between(time, 0, 0.4));
      const spilt = between(time, 0.3, 0.9);
      return (
        at(0, feet, runningRing(time, [24, 7], [94, 24], 10, tones)) +
        at(60, -62, faded(drops(dice, 10, 20 + 44 * spilt, 8, tones.light), spilt && 1 - spilt)) +
        at(
          68,
          40 - 74 * raised,
          faded(cup, 1 - between(time, 0.75, 1)),
          `rotate(${round(-20 * swell(time, 0.3, 0.5, 0.8))}) scale(.5)`,
        )
      );
    },
  },
  /** Three brothers lay their weapons together for an oath, below the peach trees. */
  peachOath: {
    size: side,
    reach: 30,
    frames: 11,
    frameTime: 82,
    color: '#3fbf6a',
    draw(time, tones, dice) {
      const met = between(time, 0.26, 0.8);
      const gone = between(time, 0.8, 1);
      const weapons = brothers.map(([holds, lean, length], index) => {
        const come = slowFirst(between(time, index * 0.03, 0.2 + index * 0.03));
        const far = 150 * (1 - come) - 12 * swell(time, 0.26, 0.32, 0.5);
        const upright = group(held(heroLook({ nation: 2, look: { holds } })), `translate(0 ${round(length + far)})`);
        return come ? faded(group(upright, `rotate(${lean}) scale(.95)`), come * (1 - gone)) : '';
      });
      const rings = [0, 0.2].map((start) =>
        during(met, start, 1, (part) => runningRing(part, [30, 24], [180, 214], 14, tones)),
      );
      const petals = times(14, (index) => {
        const [x, y] = [((index * 67) % 340) - 170, ((index * 41) % 300) - 250];
        return at(
          x + 40 * met,
          y + 190 * met,
          petal(index % 3 ? '#ffa8c8' : white),
          `rotate(${round(index * 40 + 200 * met)})`,
        );
      });
      return at(
        -beforeSide,
        0,
        rings.join('') +
          at(0, -130, weapons.join('') + faded(burst(dice, 16, -10, 130 * fastFirst(met), 10, white), met && 1 - met)) +
          at(0, -130, faded(spark(84), swell(time, 0.24, 0.3, 0.46))) +
          faded(petals, met && 1 - gone),
      );
    },
  },
  /** Petals of the peach rise around somebody who belongs to them now. */
  sworn: {
    ...onBody,
    color: '#3fbf6a',
    draw(time, tones) {
      const petals = times(9, (index) => {
        const angle = turn * (index / 9 + 0.5 * time);
        const [x, y] = [
          Math.cos(angle) * (50 + 40 * time),
          feet - 150 * time * (0.5 + ((index * 0.37) % 0.5)) + 16 * Math.sin(angle),
        ];
        return at(x, y, petal(index % 3 ? '#ffa8c8' : white), `rotate(${round(index * 50 + 240 * time)}) scale(1.3)`);
      });
      return at(0, feet, runningRing(time, [24, 7], [94, 24], 10, tones)) + faded(petals, 1 - time ** 3);
    },
  },
  /** A lord cuts his desk in two: whoever speaks of surrender will fare like it. */
  desk: {
    size: side,
    reach: 30,
    frames: 11,
    frameTime: 82,
    color: '#e8452e',
    draw(time, tones, dice) {
      const come = between(time, 0, 0.12);
      const cut = between(time, 0.24, 0.5);
      const apart = between(time, 0.32, 0.85);
      const gone = between(time, 0.82, 1);
      const half = (way: number) =>
        at(
          way * 74 * fastFirst(apart),
          70 * slowFirst(apart) - 40 * Math.sin(apart * Math.PI),
          group(halfDesk, `scale(${way} 1)`),
          `rotate(${round(way * 38 * apart)})`,
        );
      const [head, tail] = [fastFirst(between(cut, 0, 0.5)), slowFirst(cut)];
      const stroke = [tail, (tail + head) / 2, head].map((part): Point => [60 - 110 * part, -250 + 430 * part]);
      const splinters = times(9, (index) => {
        const angle = turn * (index / 9);
        const far = 150 * fastFirst(apart);
        const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far * 0.7 - 40 + 120 * apart ** 2];
        return at(
          x,
          y,
          shape('M-14-3L12-6L16 3L-10 6Z', '#d8503a', outline(3)),
          `rotate(${round(index * 70 + 300 * apart)})`,
        );
      });
      return at(
        -beforeSide,
        0,
        at(0, 20, faded(half(1) + half(-1), 1 - gone), sized(1.12 * pop(come))) +
          faded(splinters, apart && 1 - apart ** 2) +
          (cut > 0 && cut < 1 ? weaponStroke(stroke, 46 * (1 - cut ** 2) + 2, tones, [0.5, 0.2]) : '') +
          at(0, 20, faded(burst(dice, 16, -14, 150 * fastFirst(cut), 12, white), cut && 1 - cut)),
      );
    },
  },
  /** The river rises at both sides of somebody. */
  surge: {
    ...onBody,
    color: '#2f8fe0',
    draw(time) {
      const rise = swell(time, 0, 0.35, 1);
      const roll = (way: number) =>
        at(way * (46 + 26 * time), feet + 8, group(wave, `scale(${way} ${round(120 * Math.sqrt(rise)) / 100})`));
      const foam = times(8, (index) => {
        const part = between(time, 0.15, 0.9);
        const x = (index - 3.5) * 24 * (0.7 + 0.5 * part);
        return circle(
          x,
          feet - 110 * Math.sin(part * Math.PI) * (0.5 + ((index * 0.31) % 0.5)),
          6,
          white,
          outline(2.4),
        );
      });
      return faded(foam, 1 - time ** 2) + (rise ? roll(-1) + roll(1) : '');
    },
  },
  /** One lord after the other plants his banner, and the leader of them all the last and largest. */
  alliance: {
    size: side,
    reach: 30,
    frames: 11,
    frameTime: 82,
    color: '#f0b020',
    draw(time) {
      const gone = between(time, 0.84, 1);
      const planted = lords.map(([x, y, color], index) => {
        const start = index * 0.06;
        const come = between(time, start, start + 0.12);
        const isLeader = index === lords.length - 1;
        const size = isLeader ? 1.45 : 0.76;
        const dust = during(time, start + 0.06, start + 0.4, (part) => kickedDust(part, 0));
        return come
          ? at(x, y, at(0, -120 * (1 - slowFirst(come)), group(banner(color, time + index), sized(size))) + dust)
          : '';
      });
      return at(-beforeSide, 0, faded(planted.join(''), 1 - gone));
    },
  },
  /** A pennant of the alliance is planted beside somebody. */
  pennant: {
    ...onBody,
    color: '#f0b020',
    draw(time) {
      const come = slowFirst(between(time, 0, 0.2));
      const flag = group(banner('#d8402e', time), 'scale(-.66 .72)');
      return (
        at(-50, feet + 4 - 70 * (1 - come), faded(flag, Math.min(1, 0.3 + come) * (1 - between(time, 0.78, 1)))) +
        kickedDust(between(time, 0.16, 1), feet)
      );
    },
  },
};
