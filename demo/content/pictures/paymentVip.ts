import * as badges from '#demo/art/badges';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

export default [
  pictures('paymentVip', {
    'vip_icon_{1-15}': (level) => badges.vipBadge({ text: `S${level}`, tone: 'red', size: 96 }),
    'vip_title_{1-15}': (level) => caption(`至尊VIP${level}`, 'gold', 44),
  }),
];
