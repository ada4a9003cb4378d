import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import { lock } from '#demo/art/marks';
import { pictures } from '../catalogue.ts';
import { sheet, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.VIP_KEFU, 'talisman', '客服'),
  pictures('vipKefu', { lock: () => lock({ size: 140 }) }),
  pictures('res/ui/vipKefu', {
    img_bg: () => sheet(640, 800),
    '{*}': (name) => badges.squareCode({ seed: name }),
  }),
];
