import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { headFrame } from '#demo/art/cards';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { size, systemIcon } from '../shared.ts';

const smithy: [item: string, text: string][] = [
  ['weapon', '养成'],
  ['bag', '合成'],
  ['box', '回收'],
  ['armour', '装备'],
  ['talisman', '觉醒'],
];

export default [
  systemIcon(id.RECYCLE, 'box', '回收'),

  systemIcon(id.SMITHY, 'weapon', '铁匠铺'),
  pictures('forge', {
    'carve_{0-6}': (level) =>
      sign.seal({
        text: '印云虎凤龙麟龟'[level]!,
        tone: (['gray', 'green', 'blue', 'blue', 'yellow', 'red', 'red'] as const)[level],
        size: 88,
      }),
    'equip_color_{1-6}': (quality) => headFrame({ quality }),
  }),
  pictures('res/ui/smithy', {
    'smithy_type_{1-5}': (id) => banner({ text: smithy[id - 1][1], item: smithy[id - 1][0], width: 660, height: 250 }),
  }),
  effects({
    forge_qianghua: size(200),
  }),
];
