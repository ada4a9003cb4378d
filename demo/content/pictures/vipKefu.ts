import * as badges from '#demo/art/badges';
import { pictures } from '../catalogue.ts';
import { sheet } from '../shared.ts';

export default [
  pictures('res/ui/vipKefu', {
    img_bg: () => sheet(640, 800),
    '{*}': (name) => badges.squareCode({ seed: name }),
  }),
];
