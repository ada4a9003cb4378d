import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { chest } from '#demo/art/chests';
import { tabStates } from '#demo/art/controls';
import * as thing from '#demo/art/effects/things';
import * as maps from '#demo/art/maps';
import { rankMark } from '#demo/art/marks';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { caption, icon, placeRow, size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.MATCH, 'medal', '巅峰赛'),

  pictures('match', {
    'box_state_{1-4}': (state) =>
      chest({ quality: state < 3 ? 2 : 5, state: state % 2 ? 'closed' : 'empty', size: 84 }),
    btn_1: () => tabStates({ width: 146, height: 70 }),
    lock_iocn: () => icon('map', '查看', 60),
    'rank_bg_name_{1-3}': (rank) => caption(['冠军', '亚军', '季军'][rank - 1]),
    'rank_bg_{1-3}': (rank) => placeRow(rank, 214, 286),
    results_2: () => sign.seal({ text: '胜' }),
    results_3: () => sign.seal({ text: '败', tone: 'gray' }),
    vs: () => sign.versus(),
    'vs_big_{1-3}': (squad) => caption(`第${'一二三'[squad - 1]}队`, 'gold', 48),
    'vs_{1-3}': (squad) => rankMark({ rank: 4, text: String(squad) }),
  }),
  pictures('res/ui/match', {
    final_bg: () => maps.tournamentTree(),
    'hero_item_bg{1-3}': (rank) => placeRow(rank, 214, 286),
    'lineup_bg_{1-3}': (squad) => banner({ seed: `squad ${squad}`, time: 'day' }),
  }),
  effects({
    match: { kind: 'spinner', ...size(160) },
    match_btn: { kind: 'cell', ...size(200, 80) },
    duijue: { kind: () => thing.words('对决', 'red'), ...size(360, 300) },
    match_xianshou: { kind: () => thing.words('先手', 'blue'), ...size(140, 80) },
    match_win: size(150),
    match_guanjun: size(200),
  }),
];
