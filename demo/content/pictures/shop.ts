import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { stamp } from '#demo/art/marks';
import { halfBody } from '#demo/art/people/portraits';
import { street } from '#demo/art/places';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { icon, sheet, systemIcon } from '../shared.ts';

/** The item and the character on the icons of some shops, by the shops' ids. */
const shopSigns: Record<number, [item: string, text: string]> = {
  101: ['helmet', '武将'],
  102: ['bag', '神秘'],
  103: ['gem', '神兵'],
  104: ['token', '虎符'],
  105: ['armour', '神装'],
  109: ['drum', '功绩'],
  111: ['medal', '排名'],
  114: ['scroll', '皇宫'],
  115: ['sword', '统帅'],
  116: ['jade', '养成'],
  117: ['incense', '混沌'],
  118: ['medal', '竞技'],
  120: ['flag', '军团'],
  123: ['map', '寻宝'],
  124: ['weapon', '主公'],
  125: ['armour', '时装'],
  126: ['horse', '功勋'],
  141: ['scroll', '阵图'],
};

const shopSign = (shop: number) => icon(...(shopSigns[shop] ?? ['bag', '杂货']), 100);

export default [
  systemIcon(id.JI_SHI_SHOP, 'bag', '商人'),

  systemIcon(id.OTHER_SHOP, 'coin', '商店'),
  pictures('shop', {
    'discount_{1-2}': (depth) => sign.tag({ text: '', width: 60, tone: depth === 1 ? 'green' : 'red' }),
    sold_out: () => stamp({ text: '已售罄', width: 120 }),
    'tab_{101-141}': shopSign,
  }),
  pictures('res/ui/shop', {
    img_1: () => sheet(),
    lihui2: () => halfBody({ ...personOf(10000070), width: 420 }),
    'shop_bg.jpg': () => street({ seed: 'shop', height: 1280 }),
  }),
  pictures('res/ui/tabIcon', {
    'shop_{101-141}': shopSign,
  }),
];
