import { banner } from '#demo/art/banners';
import { emptySlot } from '#demo/art/cards';
import { tabStates, wordButton } from '#demo/art/controls';
import { landscape } from '#demo/art/landscapes';
import { nationMark } from '#demo/art/marks';
import { halfBody } from '#demo/art/people/portraits';
import { hall } from '#demo/art/places';
import { effects, pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { caption, cast, size } from '../shared.ts';

export default [
  pictures('hero_act', {
    card_bg: () => emptySlot(),
    'nation_{1-4}': (nation) => nationMark({ nation, size: 64 }),
    rank_btn: () => tabStates({ width: 120, height: 60 }),
  }),
  pictures('res/ui/hero_act', {
    'bg.jpg': () => hall({ seed: 'hero act' }),
    '{*}.jpg': (name) => landscape({ seed: name, height: 1760, time: 'dusk', city: true }),
    'title{*}': () => caption('名将降临', 'gold', 90),
    'banner{*}': (name) => banner({ seed: name, text: '名将挑战', heroes: [cast.rival] }),
    '{*}': (name) => halfBody({ ...personOf(name), width: 420 }),
  }),
  pictures('res/ui/hero_act_ad', {
    button_1: () => wordButton({ text: '前往国战', width: 200, height: 70 }),
    button_2: () => wordButton({ text: '前往跨服战', width: 200, height: 70 }),
    'title{*}': () => caption('名将降临', 'gold', 90),
    '{*}': () => wordButton({ text: '立即前往', width: 200, height: 70 }),
  }),
  effects({
    hero_act: { kind: 'cell', ...size(214, 286) },
  }),
];
