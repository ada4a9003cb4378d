import { itemIcon } from '#demo/art/items';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { caption, sheet, size } from '../shared.ts';

const privileges = ['挂机加速', '快速战斗', '扫荡', '背包扩容', '双倍奖励', '专属头像'];

export default [
  pictures('foreverPrivilege', {
    img_box_day_get: () => sign.tick(),
    'img_box_day_{1-30}': (day) => sign.tag({ text: `第${day}天`, tone: 'yellow', height: 26 }),
    't2_{1-6}': (type) => caption(privileges[type - 1], 'gold', 40),
    't_{1-6}': (type) => caption(privileges[type - 1], 'gold', 56),
    '{1-6}': (type) => itemIcon({ kind: ['drum', 'weapon', 'flag', 'bag', 'box', 'medal'][type - 1], seed: type }),
  }),
  pictures('res/ui/foreverPrivilege', {
    bg4: () => sheet(),
    img_14: () => sheet(),
    img_6: () => caption('永久特权', 'gold', 80),
    'pic_{1-6}': (type) =>
      itemIcon({ kind: ['drum', 'weapon', 'flag', 'bag', 'box', 'medal'][type - 1], seed: type, size: 200 }),
  }),
  effects({
    tequan_kuang: size(300, 120),
  }),
];
