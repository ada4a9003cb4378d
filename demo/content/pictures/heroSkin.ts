import { landscape } from '#demo/art/landscapes';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { sheet } from '../shared.ts';

export default [
  pictures('heroSkin', {
    worn: () => sign.tag({ text: '使用中', tone: 'yellow', height: 26 }),
    new: () => sign.tag({ text: '新', tone: 'red', height: 26 }),
    light: () => plate.light({ width: 720, height: 900, color: '#ffd257' }),
  }),
  pictures('res/ui/heroSkin', {
    bg1: () => landscape({ seed: 'skins', height: 1760, calm: 0.2 }),
    img_shop_tip_bg: () => sheet(560, 700),
  }),
];
