import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { lamp } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.BANNER_SHOP, 'helmet', '名将特惠'),
  pictures('bannerShop', {
    icon_1: () => lamp({ tone: 'gray' }),
    icon_2: () => lamp({ tone: 'gold' }),
  }),
  pictures('res/ui/bannerShop', {
    '{*}': (hero) => banner({ seed: hero, text: '名将特惠', width: 720, heroes: [personOf(hero)] }),
  }),
];
