/** Great skills that only one hero has. */
import { brass, castIn, glow, radial, vertical } from '../paint.ts';
import { brush, circle, ellipse, group, line, mirrored, outline, type Point, shape, trace } from '../shapes.ts';
import { define, place, round, type Shapes, type Svg, times } from '../svg.ts';
import {
  arc,
  at,
  between,
  burst,
  drops,
  during,
  type EffectKind,
  faded,
  fastFirst,
  groundRing,
  ink,
  runningRing,
  slowFirst,
  spark,
  swell,
  tonesOf,
  turn,
  weaponStroke,
  white,
} from './tools.ts';

/** A tiger's head from the front, of fire and ink; its mouth opens from 0 to 1. */
function tigerHead(open: number, { main, light, dark }: ReturnType<typeof tonesOf>): Shapes {
  const jaw = 40 * open;
  // Half of the outline, from the forehead to the chin; the tufts of its mane are tongues of fire.
  const half: Point[] = [
    ...([
      [0, -76],
      [26, -82],
      [40, -104],
      [62, -98],
      [66, -70],
      [78, -50],
    ] as const),
    ...([
      [108, -58],
      [90, -28],
      [124, -22],
      [96, 0],
      [126, 18],
      [92, 24],
      [108, 52],
      [74, 44],
    ] as const),
    ...([
      [66, 70 + jaw * 0.5],
      [36, 66 + jaw],
      [0, 80 + jaw],
    ] as const),
  ];
  const head = `${trace([...half, ...half.map(([x, y]): Point => [-x, y]).reverse()])}Z`;
  const stripes = ['74 -44, 54 -46, 38 -60', '92 -12, 70 -16, 56 -8', '92 14, 72 12, 60 20', '78 38, 66 34, 56 40'];
  const face =
    shape('M40-90L56-88L56-66Z', dark) +
    stripes.map((points) => brush(points, 13, ink, [0.05, 0.8])).join('') +
    circle(36, -18, 30, glow('#fff0a0', 0.9)) +
    shape('M14-8L28-24L62-32Q52-8 30-5Z', '#fffbe0', outline(4)) +
    brush('8 -10, 26 -32, 70 -46', 15, ink, [0.25, 0.6]) +
    brush('12 6, 44 10, 56 28', 6, ink, [0.3, 0.6]);
  const fangs =
    shape(`M16 26L22 ${36 + 24 * open}L31 27Z`, white, outline(2)) +
    shape(`M12 ${50 + jaw}L18 ${47 + jaw - 18 * open}L25 ${45 + jaw}Z`, white, outline(2));
  const mouth = shape(`M-42 22Q0 12 42 22Q44 ${44 + jaw} 0 ${54 + jaw}Q-44 ${44 + jaw}-42 22Z`, '#5c0d10', outline(4));
  const king = [-64, -50, -36]
    .map((y) =>
      brush(
        [
          [-15, y + 2],
          [0, y - 1],
          [15, y + 2],
        ],
        8,
        ink,
        [0.2, 0.2],
      ),
    )
    .join('');
  return (
    shape(head, vertical(light, main, dark), outline(6)) +
    mirrored(face) +
    king +
    line('M0-64V-36', ink, 6) +
    mouth +
    ellipse(0, 46 + jaw * 0.9, 17, 3 + 7 * open, '#e2604e') +
    mirrored(fangs) +
    shape('M-38 24Q-26 2 0 10Q26 2 38 24Q18 32 0 20Q-18 32-38 24Z', light, outline(3.5)) +
    shape('M-15 0H15L0 15Z', '#a92f22', outline(3.5))
  );
}

/** A short halberd that points up. */
const shortHalberd = (color: string): Shapes =>
  line('M0 104V-70', ink, 15) +
  line('M0 104V-70', '#8a4a2c', 8) +
  line('M0 60V20', '#d9b26a', 8) +
  shape('M-8-66L0-122L8-66Z', vertical('#ffffff', '#9fb4c6'), outline(4)) +
  shape('M6-78Q46-92 48-44Q34-62 6-52Z', vertical('#ffffff', '#8aa2b8'), outline(4)) +
  shape('M-6-70L-26-62L-6-54Z', '#b9c8d6', outline(3.5)) +
  brush('0 -46, -12 -28, -8 -6', 15, color, [0.2, 0.6]);

export const legends: Record<string, EffectKind> = {
  /** The spirit of a tiger rises behind its man, and roars. */
  tiger: {
    size: [300, 300],
    frames: 14,
    frameTime: 62,
    color: '#f08a2a',
    draw(time, tones, dice) {
      const risen = fastFirst(between(time, 0, 0.22));
      const open = between(time, 0.2, 0.34) * (1 - between(time, 0.74, 0.9));
      const gone = between(time, 0.78, 1);
      const roar = [0.26, 0.4, 0.54].map((start) => {
        const part = between(time, start, start + 0.36);
        const reach = fastFirst(part);
        return faded(groundRing(40 + 104 * reach, 34 + 94 * reach, tones.light, 13 * (1 - part) + 2), part && 1 - part);
      });
      const size = round((0.5 + 0.5 * risen + 0.08 * open + 0.08 * gone) * 100) / 100;
      const shiver = open * 3 * Math.sin(time * 90);
      return (
        faded(circle(0, 0, 146, glow(tones.main, 0.9)), swell(time, 0, 0.25, 1) * 1.4) +
        faded(burst(dice, 18, -70, 146, 7, tones.light), swell(time, 0.22, 0.32, 0.8)) +
        roar.join('') +
        faded(
          at(shiver, 50 * (1 - risen), tigerHead(open, tones), `scale(${size})`),
          0.95 * Math.min(1, 2 * risen) * (1 - gone),
        )
      );
    },
  },
  /** Two short halberds clash and bar the way. */
  halberds: {
    size: [330, 330],
    reach: 48,
    frames: 14,
    frameTime: 62,
    color: '#d8402e',
    draw(time, tones, dice) {
      const come = slowFirst(between(time, 0, 0.18));
      const gone = between(time, 0.78, 1);
      const shake = 3 * Math.sin(time * 80) * swell(time, 0.17, 0.2, 0.45);
      const struck = between(time, 0.17, 0.6);
      const blade = (way: number) =>
        at(
          way * (60 * (1 - come) + 4) + shake,
          10,
          group(shortHalberd(tones.main), `scale(${-way} 1)`),
          `rotate(${round(-way * (38 - 74 * (1 - come)))})`,
        );
      return group(
        faded(circle(0, 0, 116, glow(tones.main, 0.8)), swell(time, 0.1, 0.2, 1)) +
          faded(blade(1) + blade(-1), Math.min(1, 0.3 + come) * (1 - gone)) +
          (struck
            ? faded(burst(dice, 16, 8, 120 * fastFirst(struck), 9, white), 1 - struck ** 0.5) +
              faded(
                groundRing(
                  20 + 96 * fastFirst(struck),
                  20 + 96 * fastFirst(struck),
                  tones.light,
                  12 * (1 - struck) + 1,
                ),
                1 - struck,
              ) +
              faded(spark(88), swell(time, 0.17, 0.2, 0.4)) +
              faded(drops(dice, 14, 50 + 90 * fastFirst(struck), 8, tones.light), 1 - struck)
            : ''),
        'scale(1.3)',
      );
    },
  },
  /** The eye that an arrow has taken opens before the enemy, and the spear goes through it. */
  eye: {
    size: [640, 420],
    reach: 80,
    frames: 13,
    frameTime: 60,
    color: '#d8281c',
    draw(time, tones, dice) {
      const open = fastFirst(between(time, 0, 0.2)) * (1 - between(time, 0.62, 0.8));
      const lid = 82 * open;
      const gone = between(time, 0.66, 0.95);
      const eye =
        shape(
          `M-176 ${-0.3 * lid}L-120 ${-1.0 * lid}Q20 ${-1.5 * lid} 176 ${0.5 * lid}Q20 ${1.7 * lid}-176 ${-0.3 * lid}Z`,
          ink,
        ) +
        (open > 0.3
          ? circle(0, 0, 1.2 * lid, glow(tones.main, 1)) +
            circle(0, 0, 0.8 * lid, vertical('#ffd35a', tones.main), outline(4)) +
            ellipse(0, 0, 9, 0.66 * lid, ink)
          : '') +
        brush(
          [
            [-206, -1.5 * lid],
            [-70, -1.55 * lid],
            [70, -0.8 * lid],
            [200, 0.4 * lid],
          ],
          40,
          ink,
          [0.5, 0.4],
        );
      const thrust = between(time, 0.3, 0.78);
      const [head, tail] = [-210 + 425 * fastFirst(between(thrust, 0, 0.4)), -205 + 380 * slowFirst(thrust)];
      const spear: Point[] = [
        [tail, 0],
        [(tail + head) / 2, -3],
        [head, 0],
      ];
      return group(
        faded(ellipse(0, 0, 220, 140, glow(tones.main, 0.9)), open) +
          faded(eye, 1 - gone) +
          (thrust > 0 && thrust < 1
            ? weaponStroke(spear, 44 * (1 - thrust ** 3) + 2, tonesOf('#ffb43c'), [0.7, 0.2]) +
              faded(burst(dice, 18, 8, 200 * fastFirst(thrust), 12, tones.main), swell(thrust, 0.1, 0.3, 0.9))
            : '') +
          faded(
            drops(dice, 24, 60 + 130 * fastFirst(thrust), 12 * (1 - thrust) + 1, tones.main),
            thrust && 1 - thrust ** 2,
          ),
        'scale(1.4)',
      );
    },
  },
  /** The edge of a sword, without the sword: it runs across a whole side. */
  bladeWave: {
    size: [620, 620],
    reach: 44,
    frames: 11,
    frameTime: 48,
    color: '#8fd0ff',
    draw: (time, tones) =>
      [0, 0.14, 0.28]
        .map((start, index) =>
          during(time, start, start + 0.68, (part) => {
            const [radius, x] = [250 - index * 50, -440 + 520 * part];
            const power = Math.min(1, 4 * part) * (1 - part ** 3);
            const streaks = [-0.62, -0.2, 0.24, 0.66].map((share) => {
              const y = share * radius;
              const edge = Math.sqrt(radius ** 2 - y ** 2);
              return brush(
                [
                  [edge - 170 * part, y],
                  [edge - 80 * part, y],
                  [edge, y],
                ],
                9,
                tones.light,
                [0.8, 0.2],
              );
            });
            return at(
              x,
              0,
              faded(streaks.join('') + weaponStroke(arc(radius, -62, 62), 58 * power + 2, tones, [0.5, 0.5]), power),
            );
          }),
        )
        .join(''),
  },
  /** The paw of a tiger comes down on somebody. */
  tigerClaws: {
    size: [460, 560],
    reach: 20,
    frames: 11,
    frameTime: 50,
    color: '#ff9a1f',
    draw(time, tones, dice) {
      const claws = [-126, -42, 42, 126].map((x, index) => {
        const start = 0.04 + Math.abs(index - 1.5) * 0.04;
        const part = between(time, start, start + 0.76);
        const [head, tail] = [fastFirst(between(part, 0, 0.4)), slowFirst(between(part, 0.2, 1))];
        const tear = [0, 0.34, 0.67, 1].map((share): Point => {
          const way = tail + (head - tail) * share;
          return [x + 95 - 230 * way + 46 * Math.sin(way * Math.PI), -250 + 500 * way];
        });
        const width = (index % 3 ? 50 : 38) * (1 - part ** 3);
        return part > 0 && part < 1 ? weaponStroke(tear, width, tones, [0.75, 0.12]) : '';
      });
      const torn = between(time, 0.2, 0.8);
      return (
        faded(burst(dice, 16, -60, 250 * fastFirst(torn), 12, tones.light), torn && 1 - torn) +
        claws.join('') +
        faded(drops(dice, 20, 70 + 170 * fastFirst(torn), 12, tones.main), torn && 1 - torn ** 2)
      );
    },
  },
  /** A single arrow, from a hundred paces: it goes through the leaf of a willow, and through whoever is behind it. */
  willowArrow: {
    size: [560, 300],
    frames: 12,
    frameTime: 50,
    color: '#ffc23a',
    draw(time, tones, dice) {
      const flight = slowFirst(between(time, 0.2, 0.4));
      const struck = between(time, 0.38, 0.85);
      const gone = between(time, 0.8, 1);
      const head = -270 + 300 * flight;
      const shaft =
        line('M-230 0H-20', ink, 19) +
        line('M-230 0H-20', '#a5683c', 10) +
        shape('M-30-26L46 0L-30 26L-18 0Z', vertical('#ffffff', '#9fb4c6'), outline(6)) +
        shape('M-262-30L-196-6V6L-262 30L-240 0Z', '#d8402e', outline(5));
      // One half of the leaf on each side of the arrow
      const leaf = (way: number) =>
        at(
          24 - 20 * struck,
          way * 70 * fastFirst(struck) + 80 * struck ** 2,
          group(
            shape('M-84 0Q-24-48 88 0Z', vertical('#c8f08a', '#5fae3c'), outline(5)) + line('M-66-4H66', '#3f7f2c', 5),
            `scale(1 ${-way})`,
          ),
          `rotate(${round(way * 130 * struck)})`,
        );
      const quiver = 5 * Math.sin(time * 60) * (1 - struck);
      return (
        faded(
          groundRing(112 - 40 * between(time, 0, 0.3), 112 - 40 * between(time, 0, 0.3), tones.light, 8),
          swell(time, 0, 0.12, 0.42),
        ) +
        faded(leaf(1) + leaf(-1), Math.min(1, 10 * time) * (1 - gone)) +
        (flight
          ? faded(
              brush(
                [
                  [-280, 0],
                  [(head - 280) / 2, 0],
                  [head, 0],
                ],
                40,
                tones.main,
                [0.9, 0.05],
              ),
              1 - struck,
            ) + at(head, 0, faded(shaft, 1 - gone), `rotate(${round(struck && quiver)})`)
          : '') +
        at(
          40,
          0,
          faded(burst(dice, 16, 8, 150 * fastFirst(struck), 12, white), struck && 1 - struck) +
            faded(spark(96), swell(time, 0.36, 0.42, 0.6)),
        )
      );
    },
  },
  /** Whoever hears the bells of the brocade sails is struck already: a large one swings at him. */
  nightBell: {
    size: [460, 420],
    reach: 20,
    frames: 12,
    frameTime: 50,
    color: '#ffb52e',
    draw(time, tones, dice) {
      const swung = slowFirst(between(time, 0, 0.34));
      const struck = between(time, 0.32, 0.9);
      // It hangs from above, and swings back after the blow.
      const lean = 78 * (1 - swung) + 26 * Math.sin(struck * Math.PI);
      const bell =
        brush('0 -270, -14 -190, 0 -104', 18, ink, [0.05, 0.05]) +
        brush('0 -270, -14 -190, 0 -104', 10, '#d8402e', [0.05, 0.05]) +
        circle(0, 74, 19, '#8a5a2c', outline(5)) +
        shape(
          'M-24-98Q0-120 24-98Q58-70 62 10Q66 40 88 62Q0 92-88 62Q-66 40-62 10Q-58-70-24-98Z',
          brass(),
          outline(7),
        ) +
        line('M-58-16Q0 2 58-16M-66 26Q0 46 66 26', '#80501a', 6) +
        brush('-34 -70, -42 -30, -40 8', 12, white, [0.4, 0.4], 'opacity=".8"') +
        shape('M-6-104Q-60-96-74-40Q-50-62-36-52Q-30-84 0-92Z', '#d8402e', outline(4));
      const rings = [0, 0.16, 0.32].map((start) =>
        during(struck, start, start + 0.66, (part) => runningRing(part, [50, 50], [205, 190], 15, tones)),
      );
      return (
        rings.join('') +
        faded(burst(dice, 16, -40, 190 * fastFirst(struck), 13, white), struck && 1 - struck) +
        at(-40, -190, faded(at(0, 200, bell), 1 - between(time, 0.78, 1)), `rotate(${round(lean)})`)
      );
    },
  },
  /** Seven times in and seven times out: each ride leaves its light, until they are a star. */
  sevenRides: {
    size: [470, 470],
    reach: 12,
    frames: 15,
    frameTime: 56,
    color: '#7fd0ff',
    draw(time, tones, dice) {
      const gone = between(time, 0.74, 1);
      const rides = Array.from({ length: 7 }, (_, index) => {
        const part = between(time, index * 0.075, index * 0.075 + 0.24);
        if (part === 0) return '';
        const [head, tail] = [-215 + 430 * fastFirst(part), -215 + 400 * slowFirst(part)];
        const ride =
          part < 1
            ? weaponStroke(
                [
                  [tail, 0],
                  [(tail + head) / 2, -6],
                  [head, 0],
                ],
                40 * (1 - part ** 2) + 4,
                tones,
                [0.6, 0.25],
              )
            : '';
        const light = brush(
          [
            [-205, 0],
            [0, 0],
            [205, 0],
          ],
          9 * (1 - gone),
          index % 2 ? white : tones.light,
          [0.5, 0.5],
        );
        return group(faded(light, 0.8 * part * (1 - gone)) + ride, `rotate(${round((index * 3 * 180) / 7 - 12)})`);
      });
      const burstOut = between(time, 0.62, 0.95);
      return (
        faded(circle(0, 0, 150, glow(tones.light, 0.9)), swell(time, 0.1, 0.62, 1)) +
        rides.join('') +
        faded(burst(dice, 14, 8, 200 * fastFirst(burstOut), 15, white), burstOut && 1 - burstOut) +
        faded(spark(150), swell(time, 0.58, 0.66, 0.86)) +
        faded(drops(dice, 16, 60 + 150 * fastFirst(burstOut), 8, tones.light), burstOut && 1 - burstOut)
      );
    },
  },
  /** An ox of wood that walks by itself, with medicine on its back. */
  woodenOx: {
    size: [380, 240],
    frames: 14,
    frameTime: 70,
    color: '#5fc96a',
    draw(time, tones) {
      const step = Math.sin(turn * time * 2.5);
      const wood = vertical('#e0ab6a', '#a56a36');
      const leg = (x: number, lean: number) =>
        at(
          x,
          22,
          shape('M-8-6H8L7 50H-7Z', wood, outline(4)) + line('M-5 50H6', '#5a3418', 7),
          `rotate(${round(22 * lean)})`,
        );
      const gourd = (x: number, y: number) =>
        at(
          x,
          y,
          circle(0, 8, 14, vertical('#a9e08a', '#3f8f4a'), outline(3.5)) +
            circle(0, -10, 9, vertical('#c9f0a8', '#57a85c'), outline(3.5)) +
            line('M0-18V-25', '#8f2f22', 5),
        );
      const ox =
        leg(-46, -step) +
        leg(38, step) +
        shape('M-74-40Q-78 30-66 34H58Q70 30 66-40Z', wood, outline(5)) +
        line('M-74-14H66M-72 10H64M-30-38V32M22-38V32', '#7d4a28', 3.5) +
        circle(-4, -2, 15, '#d9b26a', outline(4)) +
        times(6, (one) =>
          line('M0-5V-12', '#7d4a28', 4, `transform="translate(-4 -2) rotate(${one * 60 + 150 * time})"`),
        ) +
        gourd(-46, -54) +
        gourd(20, -54) +
        gourd(-13, -60) +
        leg(-62, step) +
        leg(54, -step) +
        at(
          92,
          -46 + 3 * step,
          shape('M-30 6L-22-26L16-22L44 6L38 24L-4 26Z', wood, outline(5)) +
            brush('-12 -24, -16 -48, 8 -58', 13, ink, [0.1, 0.6]) +
            brush('-12 -25, -15 -46, 6 -55', 6, '#fff0cf', [0.1, 0.6]) +
            circle(8, -6, 5, ink) +
            circle(9.5, -7.5, 1.8, white) +
            line('M22 14L40 12', ink, 3.5),
        ) +
        brush('-72 -30, -94 -14, -90 20', 8, ink, [0.1, 0.7]);
      const x = -90 + 150 * time;
      const leaves = times(8, (index) => {
        const part = between(time, index * 0.09, index * 0.09 + 0.4);
        return at(-120 + index * 32, 60 - 100 * part, faded(spark(14), swell(part, 0, 0.3, 1)));
      });
      return (
        faded(ellipse(x, 86, 130, 24, glow(tones.main, 1)), swell(time, 0, 0.2, 1) * 1.6) +
        at(x, 6 - 4 * Math.abs(step), faded(group(ox, 'scale(.9)'), Math.min(1, 5 * time, 5 * (1 - time)))) +
        leaves
      );
    },
  },
};

/** A weapon from heaven comes down on somebody, and stands in the ground before him. */
export const fallOf = (weapon: Svg): EffectKind => ({
  size: [240, 600],
  frames: 13,
  frameTime: 58,
  color: '#8fd0ff',
  draw(time, tones, dice) {
    const fall = slowFirst(between(time, 0, 0.18));
    const gone = between(time, 0.72, 1);
    const landed = between(time, 0.16, 0.6);
    const ground = 78;
    // The weapon is drawn aslant, pointing up: here it comes down.
    const blade = group(place(weapon, -115, -115, { width: 230 }), 'rotate(156)');
    const [top, bottom] = [-290, ground - 90 - 330 * (1 - fall)];
    const trail: Point[] = [
      [0, top + 200 * gone],
      [0, (top + bottom) / 2],
      [0, bottom],
    ];
    const waves = [0, 0.2].map((start) => {
      const part = fastFirst(between(landed, start, 1));
      return faded(groundRing(20 + 84 * part, 6 + 22 * part, white, 9 * (1 - part) + 1), part && 1 - part);
    });
    return (
      at(0, ground, faded(ellipse(0, 0, 108, 32, glow(tones.light, 1)), landed && 1 - gone)) +
      faded(
        brush(trail, 64, tones.main, [0.9, 0.1]) + brush(trail, 30, white, [0.9, 0.1]),
        0.75 * (1 - between(time, 0.16, 0.45)),
      ) +
      at(0, ground - 84 - 330 * (1 - fall), faded(blade, 1 - gone)) +
      at(
        0,
        ground,
        faded(burst(dice, 15, 6, 104 * fastFirst(landed), 10, white), landed && 1 - landed ** 0.6) + waves.join(''),
      ) +
      at(0, ground, faded(drops(dice, 12, 40 + 70 * landed, 7, tones.light), landed && 1 - landed))
    );
  },
});

/** Somebody's shade, made of light, stands behind his kin. Below it fades into the ground. */
export const shadeOf = (who: Svg): EffectKind => ({
  size: [270, 330],
  frames: 11,
  frameTime: 80,
  color: '#3fbf7a',
  draw(time, tones) {
    const come = fastFirst(between(time, 0, 0.3));
    const gone = between(time, 0.72, 1);
    const jade = castIn([ink, tones.dark, tones.main, tones.light, white]);
    const soft = radial(['#fff', 0.6], ['#fff', 0.75, 0.7], ['#fff', 1, 0]);
    const edges = define('mask', '', `<ellipse cx="0" cy="-20" rx="140" ry="178" fill="${soft}"/>`);
    const shade = place(who, -130, -156 + 40 * (1 - come) - 12 * gone, { width: 260 });
    return (
      faded(ellipse(0, 0, 134, 164, glow(tones.light, 0.9)), swell(time, 0, 0.3, 1) * 1.5) +
      faded(group(group(shade, '', `filter="${jade}"`), '', `mask="${edges}"`), 0.9 * come * (1 - gone))
    );
  },
});
