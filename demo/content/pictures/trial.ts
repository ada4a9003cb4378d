import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { framedCard } from '#demo/art/cards';
import { chest } from '#demo/art/chests';
import * as thing from '#demo/art/effects/things';
import { towerField } from '#demo/art/lands/halls';
import { landscape } from '#demo/art/landscapes';
import { star } from '#demo/art/marks';
import * as plate from '#demo/art/plates';
import { effects, pictures } from '../catalogue.ts';
import { attributeIcon, caption, icon, size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.TRIAL, 'peak', '试炼'),

  pictures('trial', {
    btn_failed_shop: () => icon('talisman', '补给', 86),
    btn_packs: () => icon('packet', '礼包', 86),
    btn_rank: () => icon('medal', '排行', 86),
    btn_reward: () => icon('box', '奖励', 86),
    btn_shop: () => icon('bag', '商店', 86),
    stone: () => plate.pedestal({ width: 190, height: 76 }),
    box_1: () => chest({ quality: 3 }),
    box_2: () => chest({ quality: 3, state: 'empty' }),
    'buff_bg_{1-3}': (n) => framedCard({ quality: n + 1 }),
    'dif_name_{1-3}': (difficulty) =>
      caption(['普通', '困难', '噩梦'][difficulty - 1], (['green', 'blue', 'red'] as const)[difficulty - 1], 48),
    'dif_{1-3}': (difficulty) =>
      banner({
        width: 300,
        height: 200,
        seed: `trial ${difficulty}`,
        time: (['day', 'dusk', 'night'] as const)[difficulty - 1],
      }),
    'icon_box_{1-6}': (quality) => chest({ quality: quality, state: 'empty' }),
    tower_attr: () => caption('选择加成', 'gold', 80),
    tower_box: () => caption('通关宝箱', 'gold', 80),
  }),
  pictures('res/ui/trial', {
    'buff_{*}': (code) => attributeIcon(code, 120),
    '{*}.jpg': (name) => landscape({ seed: name, height: 1760, time: 'dusk', horizon: 0.42 }),
    'floor_{1-6}.jpg': (storey) => towerField({ storey }),
  }),
  effects({
    trial_jian: { kind: thing.beckoning, ...size(60, 80) },
    trial_xing: { kind: () => thing.floating(star({ size: 60 })), ...size(100) },
    trial_bufffeixing: { ms: 300, ...size(200, 60) },
    // Short, as results show it twice before they close.
    trial_buffguangdian: { kind: 'flash', ms: 250, ...size(100) },
  }),
];
