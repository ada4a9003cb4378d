import { itemIcon } from '#demo/art/items';
import { palette } from '#demo/art/palette';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';

export default [
  pictures('masterHalo', {
    img_active: () => sign.tag({ text: '已激活' }),
    'img_attr_icon_{1-12}': (code) =>
      itemIcon({ kind: ['fruit', 'weapon', 'armour', 'boots'][code % 4], seed: code, size: 36 }),
    'img_attr_item_bg_{1-2}': (n) => plate.band(n === 1 ? palette.paperShade : palette.paper),
  }),
];
