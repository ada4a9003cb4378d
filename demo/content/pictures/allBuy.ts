import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { barFill, barTrack } from '#demo/art/controls';
import { listRow, nightPanel } from '#demo/art/panels';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { titleWords } from '#demo/art/words';
import { effects, pictures } from '../catalogue.ts';
import { honours } from '../honours.ts';
import { big, heap, size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.ALL_BUY, 'box', '组合特卖'),
  pictures('allBuy', {
    '444.png': () => barTrack({ width: 120, height: 18 }),
    lock_1: () => nightPanel({ width: 150, height: 60 }),
    lock_2: () => listRow({ width: 150, height: 60, state: 'first' }),
    lock_3: () => sign.ring({ color: '#6b675e', size: 110 }),
    lock_4: () => sign.ring({ color: '#edc76d', size: 110 }),
    progress_2: () => barFill({ width: 120, height: 18, tone: 'gold' }),
    goal_7: () => titleWords({ text: honours.buyers, height: 64 }),
    'goal_{1-6}': (n) => heap(n, 96),
    '{*}': (name) => big(name, 96),
  }),
  effects({
    allbuy_chenghao: { kind: 'sparkle', ...size(224, 64) },
    allbuy_dian: { kind: 'sparkle', ...size(110) },
    allbuy_quan: { kind: 'ring', color: '#ffd76a', ...size(120) },
  }),
  pictures('res/ui/allBuy', {
    bg6: () => banner({ text: '组合购买', height: 500, item: 'box' }),
    dzi: () => plate.pedestal({ width: 640, height: 200 }),
  }),
];
