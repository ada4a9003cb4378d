import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { type BannerOptions, banner } from '#demo/art/banners';
import { headFrame } from '#demo/art/cards';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { size, systemIcon } from '../shared.ts';

/** What the smithy's menu leads to. */
const smithy: BannerOptions[] = [
  { text: '养成', item: 'weapon', ground: 'smithy', time: 'dusk' },
  { text: '合成', item: 'bag', ground: 'street', time: 'day' },
  { text: '回收', item: 'box', ground: 'forest', time: 'dawn' },
  { text: '装备', item: 'armour', ground: 'hall', time: 'day' },
  { text: '觉醒', item: 'talisman', ground: 'glory', time: 'night' },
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
    'smithy_type_{1-5}': (id) => banner({ ...smithy[id - 1], width: 660, height: 250 }),
  }),
  effects({
    forge_qianghua: size(200),
  }),
];
