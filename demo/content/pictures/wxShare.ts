import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import { banner } from '#demo/art/banners';
import { tabStates } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.WX_SHARE_SECOND, 'token', '邀请好友'),
  pictures('res/ui/dailyAdCode', {
    '{*}': (name) => badges.squareCode({ seed: name }),
  }),
  pictures('wxShare', {
    img_10: () => tabStates({ width: 160, height: 60 }),
  }),
  pictures('res/ui/wxShare', {
    '{*}': (name) => banner({ seed: name, text: '三国', width: 500, height: 400, heroes: [personOf(220101)] }),
  }),
];
