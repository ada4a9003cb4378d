import * as festive from '#demo/art/festive';
import { effects, pictures } from '../catalogue.ts';
import { caption, hue, sheet, size } from '../shared.ts';

export default [
  pictures('cornucopia', {
    'img_{0-3}': (status) => caption(['未开启', '聚宝中', '可领取', '已领取'][status], 'gold', 40),
  }),
  pictures('res/ui/cornucopia', {
    bg2: () => sheet(),
    img_bg1: () => sheet(600, 500),
    img_box1: () => festive.cauldron(),
  }),
  effects({
    jubao1: { kind: 'sparkle', ...size(260) },
    jubao2: { kind: 'rays', ...size(260) },
    jubao3: { kind: 'rays', colour: hue(4), ...size(260) },
    jubao_reward: { kind: 'coins', ...size(300) },
  }),
];
