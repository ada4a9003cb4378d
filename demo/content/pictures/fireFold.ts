import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { wordButton } from '#demo/art/controls';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { big, caption, sheet, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.FIRE_FOLD, 'silver', '五倍'),
  systemIcon(id.CONTINUE_PAY, 'box', '连充'),
  systemIcon(id.TE_HUI_SHOP, 'bag', '商店'),
  systemIcon(id.DAILY_PAY, 'coin', '日充'),
  pictures('fireFold', {
    recommend: () => sign.tag({ text: '推荐', tone: 'red', height: 26 }),
    button_2: () => wordButton({ text: '今日', tone: 'blue', width: 110, height: 54 }),
  }),
  pictures('res/ui/fireFold', {
    bg: () => sheet(),
    'power{*}': (name) => caption(`战力+${name.replace(/\D/g, '') || '1万'}`, 'gold', 48),
    '{*}': (name) => big(name, 240),
  }),
];
