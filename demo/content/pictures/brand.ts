import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as sign from '#demo/art/signs';
import { characters } from '#demo/world/characters';
import { pictures } from '../catalogue.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.BRAND, 'scroll', '集字有礼'),
  pictures('res/goods', {
    'character_{1-4}': (place) => sign.seal({ text: characters[place - 1], size: 96 }),
  }),
];
