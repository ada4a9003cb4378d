import { landscape } from '#demo/art/landscapes';
import { pictures } from '../catalogue.ts';
import { sheet } from '../shared.ts';

export default [
  pictures('res/ui/heroSkin', {
    bg1: () => landscape({ seed: 'skins', height: 1280, calm: 0.2 }),
    img_shop_tip_bg: () => sheet(560, 700),
  }),
];
