import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { chest } from '#demo/art/chests';
import { tabStates } from '#demo/art/controls';
import * as thing from '#demo/art/effects/things';
import { rankMark, stamp } from '#demo/art/marks';
import { line } from '#demo/art/shapes';
import * as sign from '#demo/art/signs';
import { picture, type Svg, times } from '#demo/art/svg';
import { effects, pictures } from '../catalogue.ts';
import { caption, icon, placeRow, size, systemIcon } from '../shared.ts';

/** Lines from the eight finalists at the foot up to the champion. */
function wayToVictory(): Svg {
  const rows = [620, 430, 240, 50];
  const headHeight = 112;
  const middleOf = (count: number, index: number) => 8 + ((index + 0.5) * 704) / count;
  const ways = [8, 4, 2].map((count, row) =>
    times(count, (index) => {
      const parent = rows[row + 1]! + headHeight;
      const x = middleOf(count, index);
      const way = `M${x} ${rows[row]}V${parent + 28}H${middleOf(count / 2, index >> 1)}V${parent}`;
      return line(way, '#2b1a14', 8) + line(way, '#edc76d', 3.4);
    }),
  );
  return picture(720, 760, ways.join(''));
}

export default [
  systemIcon(id.MATCH, 'medal', '擂台'),

  pictures('match', {
    'box_state_{1-4}': (state) =>
      chest({ quality: state < 3 ? 2 : 5, state: state % 2 ? 'closed' : 'empty', size: 84 }),
    btn_line_up: () => icon('token', '布阵', 100),
    btn_guess: () => icon('box', '竞猜', 100),
    btn_rank: () => icon('medal', '排行', 100),
    btn_last: () => icon('scroll', '上期', 100),
    btn_shop: () => icon('bag', '商店', 100),
    no_head: () => sign.roundShade({ size: 76 }),
    guessed: () => stamp({ text: '已竞猜' }),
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
    final_bg: () => wayToVictory(),
    'hero_item_bg{1-3}': (rank) => placeRow(rank, 676, 222),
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
