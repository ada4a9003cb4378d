import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { lamp } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.BANNER_SHOP, 'helmet', '名将'),
  pictures('bannerShop', {
    icon_1: () => lamp({ tone: 'gray' }),
    icon_2: () => lamp({ tone: 'gold' }),
  }),
  pictures('res/ui/bannerShop', {
    '{*}': (name) => banner({ seed: name, text: '超值礼包', item: 'packet' }),
  }),
];
