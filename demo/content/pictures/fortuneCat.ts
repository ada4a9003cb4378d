import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { effects } from '../catalogue.ts';
import { size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.FORTUNE_CAT, 'ingot', '招财神猫'),
  effects({ fortune_coins: { kind: 'coins', ...size(420) } }),
];
