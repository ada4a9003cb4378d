import { palette } from '#demo/art/palette';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { attributes } from '../attributes.ts';
import { pictures } from '../catalogue.ts';
import { attributeIcon } from '../shared.ts';

export default [
  pictures('masterHalo', {
    img_active: () => sign.tag({ text: '已激活' }),
    ...Object.fromEntries(attributes.map(({ code, key }) => [`img_attr_icon_${code}`, () => attributeIcon(key, 36)])),
    'img_attr_item_bg_{1-2}': (n) => plate.band(n === 1 ? palette.paperShade : palette.paper),
  }),
];
