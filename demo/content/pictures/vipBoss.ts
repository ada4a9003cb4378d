import * as badges from '#demo/art/badges';
import { pictures } from '../catalogue.ts';

export default [
  pictures('res/ui/vipBoss', {
    'img_vip_{1-15}': (level) => badges.vipBadge({ text: `V${level}` }),
  }),
];
