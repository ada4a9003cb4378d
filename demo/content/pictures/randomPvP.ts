import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { caption, placeRow, systemIcon } from '../shared.ts';

const grades = ['新兵', '精锐', '虎贲', '名将', '上将', '战神'];

export default [
  systemIcon(id.RANDOM_PVP, 'token', '对决'),

  pictures('random_pvp', {
    'rank_bg_{1-3}': (rank) => placeRow(rank, 300, 120),
    tag: () => sign.tag({ text: '先手', tone: 'yellow' }),
    'grade_{1-6}': (grade) => caption(grades[grade - 1]),
  }),
  pictures('res/ui/random_pvp', {
    bg_score_change: () => plate.strap({ width: 720, height: 300, tone: 'gray' }),
    'grade_bg_{1-6}': (grade) => plate.qualityHead({ quality: grade, width: 640, height: 130 }),
    palace_item_bg: () => plate.pedestal({ width: 260, height: 110 }),
    'name_{1-6}': (grade) => caption(grades[grade - 1], 'gold', 44),
    'icon_{1-6}': (grade) => badges.emblem({ grade, size: 160 }),
    '{*}': (name) => badges.emblem({ grade: Number(name.replace(/\D/g, '')) || 1, size: 160 }),
  }),
];
