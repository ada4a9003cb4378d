/** The faces of the chat. */
import { word } from './lettering.ts';
import { radial } from './paint.ts';
import { palette } from './palette.ts';
import { circle, edge, ellipse, group, line, mirroredAt, outline, shape } from './shapes.ts';
import { cell, type Shapes, type Svg } from './svg.ts';

const emoteFaces: ((color: string) => Shapes)[] = [
  () =>
    line('M30 42Q36 34 42 42M54 42Q60 34 66 42', palette.ink, 5) +
    shape('M30 54H66Q62 76 48 76Q34 76 30 54Z', '#7a1d1c', edge),
  () =>
    circle(36, 42, 5, palette.ink) +
    circle(60, 42, 5, palette.ink) +
    line('M34 64Q48 54 62 64', palette.ink, 5) +
    shape('M64 48Q72 60 64 64Q56 60 64 48Z', '#6fc8f2', outline(2)),
  () =>
    line('M28 34L42 42M68 34L54 42', palette.ink, 5) +
    circle(37, 46, 4, palette.ink) +
    circle(59, 46, 4, palette.ink) +
    line('M34 68Q48 58 62 68', palette.ink, 5),
  () =>
    mirroredAt(36, shape('M0-4Q-8-14-12-4Q-12 4 0 12Q12 4 12-4Q8-14 0-4Z', '#e0301f', outline(1.8)), 42) +
    shape('M48 0', '#fff') +
    group(shape('M0-4Q-8-14-12-4Q-12 4 0 12Q12 4 12-4Q8-14 0-4Z', '#e0301f', outline(1.8)), 'translate(62 42)') +
    line('M34 62Q48 74 62 62', palette.ink, 5),
  () =>
    circle(36, 42, 8, '#fff', edge) +
    circle(60, 42, 8, '#fff', edge) +
    circle(36, 42, 3, palette.ink) +
    circle(60, 42, 3, palette.ink) +
    ellipse(48, 66, 7, 9, '#7a1d1c', edge),
  () => line('M28 42H42', palette.ink, 5) + circle(60, 42, 5, palette.ink) + line('M36 62Q52 70 62 58', palette.ink, 5),
  () =>
    line('M28 42H42M54 42H68', palette.ink, 5) +
    line('M40 64H56', palette.ink, 5) +
    word('z', 74, 26, 22, palette.ink, { face: 'plain', weight: 900 }),
  () =>
    circle(36, 44, 5, palette.ink) +
    circle(60, 44, 5, palette.ink) +
    line('M36 62Q48 70 60 62', palette.ink, 5) +
    ellipse(26, 56, 8, 5, '#e8705c', 'opacity=".6"') +
    ellipse(70, 56, 8, 5, '#e8705c', 'opacity=".6"'),
];

/** A face for the chat. */
export function emote({ id = 1, size = 50 } = {}): Svg {
  const skins: [string, string][] = [
    ['#ffe08a', '#f0a93a'],
    ['#ffc9a8', '#e88a5a'],
    ['#c9e8a0', '#7ab05a'],
    ['#bfe0ff', '#6f9fd0'],
    ['#f0c9f0', '#c080c8'],
    ['#f4efe2', '#c9bda4'],
    ['#ffb0a0', '#d8604a'],
  ];
  const [light, dark] = skins[Math.floor((id - 1) / emoteFaces.length) % skins.length];
  return cell(
    circle(48, 50, 40, radial(light, [dark, 1]), edge) + emoteFaces[(id - 1) % emoteFaces.length](dark),
    size,
  );
}
