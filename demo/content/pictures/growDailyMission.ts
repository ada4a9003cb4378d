import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { caption, icon } from '../shared.ts';

const copies: readonly (readonly [item: string, text: string])[] = [
  ['coin', '银币'],
  ['wine', '经验'],
  ['bottle', '进阶'],
  ['jade', '精炼'],
  ['incense', '将魂'],
];

export default [
  pictures('growDailyMission', {
    'level_{1-8}': (level) =>
      caption(
        ['简单', '普通', '困难', '噩梦', '地狱', '修罗', '霸者', '无双'][level - 1],
        (['green', 'blue', 'gold', 'red'] as const)[Math.floor((level - 1) / 2)],
        40,
      ),
    'tab_{1-5}': (place) => icon(...copies[place - 1], 120),
    recommended: () => sign.corner({ text: '推荐' }),
    selected: () => sign.ring({ color: '#ffd257', size: 112 }),
  }),
];
