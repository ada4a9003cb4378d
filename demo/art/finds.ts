/** What players find in their first hours. Each has an outline of its own, as small as it lies in a cell. */
import { closedChest, openChest } from './chests.ts';
import { itemWeapon } from './itemWeapons.ts';
import { word } from './lettering.ts';
import { brass, glow, radial, type Tint, vertical, wood } from './paint.ts';
import { palette, tintOf } from './palette.ts';
import { horseHead } from './people/horse.ts';
import {
  brush,
  circle,
  edge,
  ellipse,
  group,
  line,
  mirroredAt,
  notched,
  outline,
  rect,
  shape,
  streamer,
} from './shapes.ts';
import { type Shapes, times } from './svg.ts';
import { anyHero, tokenMarks } from './tokenMarks.ts';

const thin = outline(2);
const ironBound: Tint = ['#dfe7ee', '#8495a4', '#45525f'];
const lacquer: Tint = ['#5d4a62', '#35283d', '#191320'];

const crossed = (content: Shapes): Shapes => content + group(content, 'translate(96 0) scale(-1 1)');
const crossedSwords = (): Shapes => crossed(itemWeapon('sword', tintOf(5)));

/** More of something: two green arrows, one above the other. */
const rising = (x: number, y: number): Shapes =>
  group(
    shape('M0-16L15 0H7V8H-7V0H-15Z', vertical('#d8ffb0', '#4fb04a'), edge) + shape('M-7 12H7V18H-7Z', '#4fb04a', edge),
    `translate(${x} ${y})`,
  );

/** A pill on a leaf, with its sign. */
const pill = ([light, main, dark]: Tint, sign: Shapes): Shapes =>
  shape('M4 66Q26 54 48 66Q70 54 92 66Q84 90 48 90Q12 90 4 66Z', vertical('#b9e59a', '#3f8a4a', '#235a30'), edge) +
  line('M48 68V86M20 68Q34 72 44 84M76 68Q62 72 52 84', '#235a30', 2) +
  circle(48, 42, 33, radial(light, [main, 0.6], dark), edge) +
  ellipse(35, 24, 9, 5.4, '#fff', 'opacity=".85" transform="rotate(-32 35 24)"') +
  group(sign, 'translate(48 44)');

const cover = ([light, main, dark]: Tint, sign: Shapes): Shapes =>
  group(
    shape('M18 8H74Q82 8 82 16V86H26Q18 86 18 78Z', vertical(light, main, dark), edge) +
      rect(25, 79, 56, 8, '#f3e7cd', edge) +
      line('M28 10V78M28 22H19M28 38H19M28 54H19M28 70H19', '#ffe9b0', 3) +
      circle(55, 43, 22, '#fff6df', edge) +
      group(sign, 'translate(55 43)'),
    'rotate(-6 48 48)',
  );

/** A stone with a picture that shines on it. */
const stone = ([light, main, dark]: Tint, sign: Shapes): Shapes =>
  shape('M8 54L22 20L56 8L86 30L90 62L66 88L26 86Z', vertical(light, main, dark), edge) +
  line('M22 20L36 32L56 8M36 32L8 54M72 34L86 30M72 34L56 8M66 88L74 70L90 62', light, 2.4, 'opacity=".75"') +
  group(sign, 'translate(50 54)');
/** A sign made of one line, drawn around (0, 0). */
const engraved = (d: string, color = '#fffbe6'): Shapes => line(d, palette.ink, 12) + line(d, color, 6.4);

export const finds = {
  /** Supplies for an army: a bundle with arrows. */
  parcel: () =>
    [-16, 0, 16]
      .map((turn) =>
        group(
          line('M0 0V-46', palette.ink, 7) +
            line('M0 0V-46', '#d9b07a', 3.4) +
            shape('M0-60L9-50V-34L0-42L-9-34V-50Z', turn ? '#fff6df' : '#ee5a3c', thin),
          `translate(48 58) rotate(${turn})`,
        ),
      )
      .join('') +
    shape('M8 66Q10 40 48 40Q86 40 88 66Q90 90 48 90Q6 90 8 66Z', vertical('#a9dfae', '#4c9a62', '#245538'), edge) +
    line('M20 58Q34 70 40 86M76 58Q62 70 56 86', '#245538', 2.4) +
    mirroredAt(48, shape('M2 0Q14-20 30-14Q28 2 4 8Z', vertical('#c9f0c4', '#5fae72'), edge)) +
    circle(48, 51, 8, '#5fae72', edge),
  /** A chest with a medal. */
  merits: () =>
    closedChest(tintOf(4)) +
    shape('M34 50L28 84L41 78L48 88L55 78L68 84L62 50Z', vertical('#ff7a58', '#b8261c'), edge) +
    circle(48, 50, 20, brass(), edge) +
    circle(48, 50, 14, '#c9382a', thin) +
    word('功', 48, 58, 21, '#fff0b8'),
  /** One hero of many. */
  champion: () => openChest(tintOf(3), group(anyHero(tintOf(5)), 'translate(48 32) scale(.96)')),
  /** One of three heroes. */
  trio: () =>
    openChest(
      tintOf(5),
      group(anyHero(tintOf(2)), 'translate(22 40) scale(.7)') +
        group(anyHero(tintOf(1)), 'translate(74 40) scale(.7)') +
        group(anyHero(tintOf(6)), 'translate(48 31) scale(.84)'),
    ),
  /** Heroes of all four nations. */
  nations: () =>
    [2, 1, 3, 5]
      .map((color, index) => {
        const turn = index * 26 - 39;
        const flag =
          rect(-2.4, -56, 4.8, 56, wood(), thin) + shape('M2-56H25L19-45L25-34H2Z', vertical(...tintOf(color)), edge);
        return group(flag, `translate(48 60) rotate(${turn}) scale(${Math.sign(turn)} 1)`);
      })
      .join('') + group(closedChest(tintOf(6)), 'translate(12 24) scale(.75)'),
  /** Clothes, in a box with a bow. */
  attire: () =>
    shape('M16 46H80L76 88H20Z', vertical('#ffc3dc', '#e0568e', '#8c2455'), edge) +
    rect(10, 34, 76, 16, vertical('#ffd9e8', '#ee74a4'), `rx="4" ${edge}`) +
    rect(41, 34, 14, 54, '#ffe49a', edge) +
    mirroredAt(48, shape('M2-14Q10-42 34-40Q42-24 4-12Z', vertical('#fff2b8', '#eab23c'), edge)) +
    circle(48, 33, 8, '#ffe49a', edge),
  /** What a defender has guarded. */
  guarded: () =>
    closedChest(['#c98a52', '#8d5a32', '#54311b']) + group(tokenMarks.shield(), 'translate(48 58) scale(.94)'),
  elite: () =>
    group(crossedSwords(), 'translate(4 -8) scale(.92)') + group(closedChest(ironBound), 'translate(8 18) scale(.83)'),
  /** What a leader has guarded: it seems to bite. */
  chieftain: () =>
    mirroredAt(48, shape('M16-22Q34-22 32-46Q48-30 38-8Z', vertical('#fff6df', '#c9a36a'), edge)) +
    closedChest(lacquer) +
    mirroredAt(48, shape('M8-18L26-24L22-10Z', '#ff5a2c', thin)) +
    times(5, (index) => shape(`M${20 + index * 12} 52h9l-4.5 12Z`, '#fff6df', thin)),
  /** Teaches heroes. */
  tactics: () => cover(tintOf(2), group(group(crossedSwords(), 'translate(-48 -48)'), 'scale(.4)')),
  horsebook: () =>
    cover(tintOf(4), group(group(horseHead(['#d08a55', '#9c5a30', '#5b2f1a']), 'translate(-48 -50)'), 'scale(.42)')),
  /** The experience that heroes have. */
  lore: () =>
    circle(48, 36, 44, glow('#fff0a0', 1)) +
    shape('M6 48Q28 38 48 52Q68 38 90 48V84Q68 74 48 88Q28 74 6 84Z', vertical('#b98af0', '#6a35ae'), edge) +
    shape('M12 42Q30 34 48 48Q66 34 84 42V76Q66 68 48 82Q30 68 12 76Z', vertical('#fffdf4', '#ecd9ae'), edge) +
    line('M48 49V80M20 50Q30 46 40 54M20 60Q30 56 40 64M76 50Q66 46 56 54M76 60Q66 56 56 64', '#a98b5c', 2.6) +
    rising(48, 22),
  /** The experience that the lord has. */
  reign: () =>
    shape('M30 36Q24 12 40 10L48 4L56 10Q72 12 66 36Z', vertical('#fff6c0', '#f0b93c', '#94580f'), edge) +
    mirroredAt(48, circle(7, -26, 3, palette.ink)) +
    shape(notched(14, 32, 68, 44, 6), vertical('#d9fbe6', '#4fb283', '#1c5a40'), edge) +
    rect(10, 72, 76, 16, vertical('#ff7a58', '#b8261c'), edge) +
    rising(48, 54),
  /** Lets a hero rise by a step. */
  pill: () => pill(tintOf(4), rising(0, -4)),
  /** The best of them lies in silk, and shines. */
  elixir: () =>
    circle(48, 44, 54, glow('#fff6c0', 1)) +
    shape('M6 50H90L82 90H14Z', vertical('#ff7a58', '#b8261c', '#6d1512'), edge) +
    group(circle(48, 42, 33, radial('#ffffff', ['#ffd84a', 0.55], '#b86a10'), edge), 'translate(0 -4)') +
    group(rising(0, -4), 'translate(48 40)') +
    shape('M6 50Q26 64 48 62Q70 64 90 50L82 90H14Z', vertical('#ff7a58', '#b8261c', '#6d1512'), edge) +
    line('M14 64Q48 78 82 64', '#ffe49a', 4),
  awakening: () =>
    pill(
      tintOf(3),
      shape('M-24 0Q0-22 24 0Q0 22-24 0Z', '#fff6df', edge) +
        circle(0, 0, 9, '#ff8a2c', thin) +
        circle(0, 0, 4, palette.ink),
    ),
  horsepill: () =>
    pill(
      tintOf(2),
      line('M-11 14Q-20-16 0-16Q20-16 11 14', palette.ink, 13) + line('M-11 14Q-20-16 0-16Q20-16 11 14', '#e8eef2', 7),
    ),
  revival: () =>
    pill(tintOf(5), shape('M0 16Q-24 0-18-12Q-8-20 0-8Q8-20 18-12Q24 0 0 16Z', vertical('#fff6df', '#ffcfae'), edge)),
  candied: () =>
    [
      [-24, 34],
      [14, 50],
    ]
      .map(([turn, x]) =>
        group(
          line('M0 46V-44', palette.ink, 7) +
            line('M0 46V-44', '#e8c88a', 3.4) +
            times(
              4,
              (index) =>
                circle(0, 14 - index * 18, 12, radial('#ff9a78', ['#e0301f', 0.6], '#8a1410'), edge) +
                circle(-4, 9 - index * 18, 2.8, '#fff'),
            ),
          `translate(${x} 50) rotate(${turn})`,
        ),
      )
      .join(''),
  /** For horses: a sack with carrots. */
  fodder: () =>
    [-26, 0, 26]
      .map((turn) =>
        group(
          streamer('0 -22, -8 -38, -14 -44', 6, '#5fae4a') +
            streamer('0 -22, 8 -38, 14 -44', 6, '#5fae4a') +
            shape('M-10-24Q0-30 10-24L4 16H-4Z', vertical('#ffb060', '#e8701c'), edge),
          `translate(${48 + turn * 0.7} 48) rotate(${turn})`,
        ),
      )
      .join('') +
    shape('M18 46Q8 82 24 90H72Q88 82 78 46Q48 58 18 46Z', vertical('#f0dcae', '#c39a5c', '#86602f'), edge) +
    shape('M14 42Q48 54 82 42V52Q48 64 14 52Z', '#f8e9c4', edge) +
    line('M36 70H60M48 62V80', '#86602f', 3),
  whip: () =>
    line('M30 60C2 34 34 2 62 14S86 58 58 58S34 34 56 30', palette.ink, 11) +
    line('M30 60C2 34 34 2 62 14S86 58 58 58S34 34 56 30', '#b5652e', 6) +
    group(
      rect(-6, -20, 12, 42, vertical('#e0523a', '#7a1f18'), edge) +
        rect(-8, -22, 16, 8, brass(), edge) +
        circle(0, 24, 7, brass(), edge),
      'translate(22 72) rotate(42)',
    ),
  /** What the souls of heroes are paid with: one of them, still helmeted. */
  spirit: () =>
    circle(48, 52, 48, glow('#9fe7ff', 0.9)) +
    group(tokenMarks.soul(), 'translate(48 54) scale(1.24)') +
    shape('M24 48Q24 20 48 18Q72 20 72 48Q48 36 24 48Z', vertical('#fff2b8', '#eab23c', '#8a5312'), edge) +
    streamer('48 16, 58 4, 76 8', 9, '#ee5a3c') +
    circle(48, 16, 5, '#cf4030', edge),
  /** Silver that grows with the level. */
  purse: () =>
    shape('M30 34Q4 58 14 82Q48 94 82 82Q92 58 66 34Z', vertical('#a6d8f7', '#3b85c4', '#173f66'), edge) +
    shape('M22 14Q48 26 74 14L66 36H30Z', vertical('#bfe4fb', '#3b85c4'), edge) +
    rect(27, 32, 42, 8, '#ffe49a', edge) +
    [
      [16, 82],
      [80, 82],
      [32, 88],
    ]
      .map(([x, y]) => circle(x, y, 9, vertical('#ffffff', '#b4c0cc'), edge) + rect(x - 3, y - 3, 6, 6, palette.ink))
      .join('') +
    rising(48, 62),
  /** A good name, to be hung above the door. */
  plaque: () =>
    mirroredAt(48, streamer('30 -26, 40 -4, 34 30', 10, '#cf3a2c')) +
    shape(notched(8, 22, 80, 52, 9), brass(), edge) +
    shape(notched(16, 30, 64, 36, 6), vertical('#3d5468', '#1d2732'), thin) +
    word('名', 48, 59, 30, '#ffe49a') +
    circle(48, 20, 8, '#cf3a2c', edge),
  /** Refined metal. */
  bars: ([light, main, dark]: Tint) =>
    [
      [28, 60],
      [64, 62],
      [46, 36],
    ]
      .map(([x, y]) =>
        group(
          shape('M-24 12L-16-8H16L24 12V22H-24Z', vertical(main, dark), edge) +
            shape('M-24 12L-16-8H16L24 12Z', vertical(light, main), edge) +
            line('M-12 2H8', '#fff', 3, 'opacity=".7"'),
          `translate(${x} ${y})`,
        ),
      )
      .join(''),
  serpent: () => itemWeapon('serpent', tintOf(5)),
  shield: () => group(tokenMarks.shield(), 'translate(48 48) scale(1.36)'),
  /** Cuts signs into gear. */
  carving: () =>
    shape(notched(10, 30, 56, 58, 8), vertical('#e8f6ee', '#7fbf9e', '#2f6b4d'), edge) +
    line('M24 44H52V74H24ZM38 44V74M24 59H52', '#2f6b4d', 4.4) +
    group(
      shape('M-7-4H7L4 30H-4Z', vertical('#ffffff', '#93a6b5'), edge) +
        rect(-8, -40, 16, 36, vertical('#e0523a', '#7a1f18'), edge) +
        rect(-9, -8, 18, 7, brass(), edge),
      'translate(70 30) rotate(38)',
    ),
  gathering: () => stone(tintOf(2), engraved('M2 2Q-6-8 4-12Q20-12 18 4Q14 22-6 18Q-24 10-18-10')),
  starlit: () =>
    stone(
      tintOf(3),
      shape('M0-24L7-8L24-6L11 5L15 22L0 13L-15 22L-11 5L-24-6L-7-8Z', vertical('#fff6c0', '#f3b02c'), edge),
    ),
  enchanted: () =>
    stone(
      lacquer,
      shape(
        'M2-28Q6-12 16-4Q24 8 16 18Q8 26 0 26Q-14 26-19 14Q-22 2-10-8Q-8 0-3 0Q-6-16 2-28Z',
        vertical('#fff0ff', '#ff8af0', '#a93ad8'),
        edge,
      ),
    ),
  cloudstep: () =>
    stone(tintOf(2), engraved('M-22 14H14Q26 10 20 0Q16-8 8-2Q4 6 12 6M12-5Q6-20-6-14Q-14-10-10-2M-10-8Q-24-6-22 14')),
  washing: () =>
    stone(
      tintOf(1),
      [-12, 12, 0]
        .map((x, index) =>
          group(
            shape('M0-14Q12 2 8 9Q0 17-8 9Q-12 2 0-14Z', vertical('#f2fdff', '#6cc6f0'), edge),
            `translate(${x} ${index < 2 ? -6 : 14})`,
          ),
        )
        .join(''),
    ),
  /** Still hot. */
  quenching: () =>
    circle(48, 50, 50, glow('#ff9a3c', 1)) +
    stone(['#ffd07a', '#e0501c', '#5b1710'], engraved('M-22 4L-8-4L0 8L12-6L24 2', '#fff0a0')),
  /** Bamboo, on which annals are written. */
  slips: () =>
    group(
      times(7, (index) => rect(14 + index * 9.4, 18 + (index % 2) * 2, 9.4, 60, vertical('#f6e2a8', '#d0a55a'), thin)) +
        line('M12 32H82M12 64H82', '#b8301f', 4) +
        times(5, (index) => line(`M${28 + index * 9.4} 40V56`, '#4a3524', 2.6, 'stroke-dasharray="4 3"')) +
        shape('M8 12H20V84H8Q2 48 8 12Z', vertical('#e0b468', '#8a5c2a'), edge) +
        brush('80 64, 92 74, 86 90', 6, '#cf3a2c'),
      'rotate(-8 48 48)',
    ),
} satisfies Record<string, (tint: Tint) => Shapes>;
