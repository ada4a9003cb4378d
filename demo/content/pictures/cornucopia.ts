import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as festive from '#demo/art/festive';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { poster, stage } from '../posters/posters.ts';
import { hue, size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.CORNUCOPIA, 'box', '聚宝盆'),
  pictures('cornucopia', {
    'img_{0-3}': (status) =>
      sign.tag({
        text: ['点击聚宝', '聚宝进行中', '领取珍宝', '今日已领取'][status],
        tone: 'red',
        height: 36,
        width: 128,
      }),
    img_mask: () => sign.pointer({ way: 'down', size: 20 }),
    img_plus: () => sign.plus({ size: 36 }),
    img_zhen: () => sign.tag({ text: '珍', tone: 'red', height: 28 }),
  }),
  pictures('res/ui/cornucopia', {
    bg2: () => stage('cornucopia', { actors: [] }),
    img_bg1: () => poster('cornucopia', { actors: [] }),
    img_box1: () => festive.cauldron(),
  }),
  effects({
    jubao1: { kind: 'sparkle', ...size(260) },
    jubao2: { kind: 'rays', ...size(260) },
    jubao3: { kind: 'rays', color: hue(4), ...size(260) },
    jubao_reward: { kind: 'coins', ...size(300) },
  }),
];
