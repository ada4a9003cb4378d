import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { tabStates } from '#demo/art/controls';
import { landscape } from '#demo/art/landscapes';
import { effects, pictures } from '../catalogue.ts';
import { caption, size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.FIRST_RECHARG, 'packet', '首充豪礼'),
  pictures('firstRecharge', {
    tab: () => tabStates({ width: 160, height: 64 }),
    '{*}yuan': (money) => caption(`${money}元`, 'gold', 56),
    img_pay: () => caption('仅需', 'white', 40),
  }),
  pictures('res/ui/firstRecharge', {
    bg: () => landscape({ seed: 'first payment', width: 580, height: 430, time: 'dusk', disc: false, calm: 0.25 }),
  }),
  effects({
    icon_first_charge: size(100),
  }),
];
