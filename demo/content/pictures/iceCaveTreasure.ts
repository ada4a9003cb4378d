import * as festive from '#demo/art/festive';
import { effects, pictures } from '../catalogue.ts';
import { size } from '../shared.ts';

export default [
  pictures('icecavetreasure', {
    ice_hard: () => festive.iceBlock(),
    ice_fragile: () => festive.iceBlock({ state: 'fragile' }),
    'ice_{A,B,C,D,E,F}': (letter) => festive.iceBlock({ state: 'open', text: letter }),
  }),
  effects({
    icebox_encircle: { kind: 'cell', color: '#6fc8f2', ...size(552, 164) },
  }),
];
