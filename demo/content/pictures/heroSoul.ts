import * as beasts from '#demo/art/beasts';
import { headFrame } from '#demo/art/cards';
import * as plate from '#demo/art/plates';
import { effects, pictures } from '../catalogue.ts';
import { size, slot } from '../shared.ts';

export default [
  pictures('heroSoul', {
    ground: () => plate.pedestal({ width: 260, height: 104 }),
  }),
  pictures('res/ui/hero_soul', {
    'slot_{1-8}': (index) => slot(index, 96),
    '{*}': (name) => beasts.soul({ seed: Number(name) }),
  }),
  pictures('res/goods/hero_soul_frame', {
    'item_frame_{1-6}': (quality) => headFrame({ quality }),
  }),
  effects({
    herosoul_hechengkuang: { kind: 'flash', ...size(96) },
  }),
];
