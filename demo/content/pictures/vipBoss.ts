import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import { landscape } from '#demo/art/landscapes';
import { pictures } from '../catalogue.ts';
import { icon, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.VIP_BOSS_10, 'helmet', '尊享首领'),
  pictures('res/ui/vipBoss', {
    'img_vip_{1-15}': (level) => badges.vipBadge({ text: `V${level}` }),
    'ground.jpg': () => landscape({ seed: 'vip boss', width: 596, height: 360, time: 'night' }),
    entry: () => icon('medal', '首领'),
  }),
];
