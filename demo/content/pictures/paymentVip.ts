import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import { lamp } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';
import { caption, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.PAYMENT_VIP, 'medal', '至尊VIP'),
  pictures('paymentVip', {
    'vip_icon_{1-15}': (level) => badges.vipBadge({ text: `V${level}`, tone: 'red', size: 96 }),
    point: () => lamp({ tone: 'gold', size: 20 }),
    'vip_title_{1-15}': (level) => caption(`至尊VIP${level}`, 'gold', 44),
  }),
];
