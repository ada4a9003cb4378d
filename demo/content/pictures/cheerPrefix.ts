import { headFrame } from '#demo/art/cards';
import { lock } from '#demo/art/marks';
import { listRow } from '#demo/art/panels';
import { hall } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { hash } from '#demo/art/random';
import { skillIcon } from '#demo/art/skills';
import { pictures } from '../catalogue.ts';
import { caption, icon } from '../shared.ts';

const entries: [item: string, text: string][] = [
  ['wine', '好友'],
  ['flag', '称号'],
  ['map', '星图'],
  ['book', '列传'],
];

export default [
  pictures('cheer', {
    cheer_bg: () => listRow({ width: 640, height: 200 }),
    'cheer_type_{*}': (panel) => icon(...entries[hash(panel) % entries.length], 110),
    'cheer_{*}': (panel) => caption(entries[hash(panel) % entries.length][1], 'gold', 48),
    lock: () => lock(),
  }),
  pictures('cheerPrefix', {
    itembg_1: () => headFrame({ quality: 0 }),
    itembg_2: () => headFrame({ quality: 3 }),
    itembg_3: () => headFrame({ quality: 6 }),
    line_1: () => plate.link({ on: false }),
    line_2: () => plate.link({ on: true }),
    'linebg_{1-5}_1': (columns) => plate.branches({ columns, on: false }),
    'linebg_{1-5}_2': (columns) => plate.branches({ columns, on: true }),
  }),
  pictures('res/ui/cheerPrefix', {
    'skill_{*}_{1-2}': (name) => skillIcon({ seed: hash(name) }),
  }),
  pictures('res/ui/cheer', {
    'img_bg.jpg': () => hall({ seed: 'cheer' }),
  }),
];
