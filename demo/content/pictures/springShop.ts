import * as festive from '#demo/art/festive';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

export default [
  pictures('springShop', {
    ba_an_gou: () => sign.tick(),
    ba_an_x: () => sign.cross(),
    deng_bg_1: () => festive.lanternBig({ on: false, text: '谜' }),
    deng_bg_2: () => festive.lanternBig({ text: '谜' }),
    img_point: () => sign.dot({ size: 36 }),
    img_point_2: () => sign.dot({ size: 36, on: false }),
    'img_tab_word_{1-6}': (n) => caption(['年兽', '灯谜', '集市', '红包', '签到', '积分'][n - 1], 'gold', 36),
    'red_li_bao_{0-6}': () => festive.redPacket({ size: 84 }),
  }),
  pictures('res/ui/springShop', {
    img_word_banner_1: () => caption('新春集市', 'gold', 100),
  }),
];
