import * as maps from '#demo/art/maps';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';

export default [
  pictures('tax', {
    'tax_forage_{1-4}': () => maps.cart(),
    'tax_{1-4}': () => maps.cart({ load: '银' }),
    privilege: () => sign.corner({ text: '特权', size: 64 }),
  }),
];
