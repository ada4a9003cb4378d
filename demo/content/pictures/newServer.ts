import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { pictures } from '../catalogue.ts';
import { caption, sheet, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.NEW_BUY, 'ingot', '特惠'),
  systemIcon(id.PAYMENT_FIGHT_TIPS, 'sword', '变强'),
  systemIcon(id.NEW_SERVER, 'priceTag', '新服特惠'),
  pictures('newServer', {
    'title_{1-4}': (pack) => caption(['名将礼包', '神兵礼包', '招募礼包', '养成礼包'][pack - 1], 'gold', 48),
    'title_{*}': () => caption('开服礼包', 'gold', 48),
  }),
  pictures('res/ui/newServer', {
    bg: () => sheet(),
  }),
];
