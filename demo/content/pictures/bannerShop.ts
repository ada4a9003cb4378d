import { banner } from '#demo/art/banners';
import { lamp } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';

export default [
  pictures('bannerShop', {
    icon_1: () => lamp({ tone: 'gray' }),
    icon_2: () => lamp({ tone: 'gold' }),
  }),
  pictures('res/ui/bannerShop', {
    '{*}': (name) => banner({ seed: name, text: '超值礼包', item: 'packet' }),
  }),
];
