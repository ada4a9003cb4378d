import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { chest } from '#demo/art/chests';
import { tabStates } from '#demo/art/controls';
import * as thing from '#demo/art/effects/things';
import { rankMark, stamp } from '#demo/art/marks';
import { group, line } from '#demo/art/shapes';
import * as sign from '#demo/art/signs';
import { picture, type Svg, times } from '#demo/art/svg';
import { effects, pictures } from '../catalogue.ts';
import { caption, icon, placeRow, size, systemIcon } from '../shared.ts';

const players = [8, 4, 2];
const wayHeight = 66;
const stepOf = (row: number) => 352 / players[row];
/** The line from a head up to the place of the game's winner. */
const wayUp = (x: number, row: number, side: 1 | -1) => `M${x} ${wayHeight}V22h${side * stepOf(row)}V0`;

/** All lines, from the eight finalists up to the champion. */
function wayToVictory(): Svg {
  const ways = players.map((count, row) =>
    times(count, (index) => {
      const way = wayUp(8 + ((index + 0.5) * 704) / count, row, index % 2 ? -1 : 1);
      return group(line(way, '#2b1a14', 8) + line(way, '#8a6a4a', 3.4), `translate(0 ${554 - 190 * row})`);
    }),
  );
  return picture(720, 760, ways.join(''));
}

/** The lit line of a winner. */
function litWay(side: string, row: number): Svg {
  const step = stepOf(row);
  const way = side === 'left' ? wayUp(10, row, 1) : wayUp(10 + step, row, -1);
  return picture(step + 20, wayHeight, line(way, '#a4621f', 11) + line(way, '#ffd76a', 6) + line(way, '#fff6d0', 2));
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
    'way_{left,right}_{1-3}': (side, row) => litWay(side, row - 1),
    no_head: () => sign.roundShade({ size: 76 }),
    guessed: () => stamp({ text: '已竞猜' }),
    btn_1: () => tabStates({ width: 146, height: 70 }),
    lock_iocn: () => icon('map', '', 60),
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
    // A glow over the words "searching", which have to stay legible.
    match: { kind: 'sparkle', ...size(300, 110) },
    match_btn: { kind: 'cell', ...size(228, 72) },
    duijue: { kind: () => thing.words('对决', 'red'), ...size(360, 300) },
    match_xianshou: { kind: () => thing.words('先手', 'blue'), ...size(140, 80) },
    match_win: { kind: () => thing.floating(sign.seal({ text: '胜', size: 80 }), 1.8), ...size(150) },
    match_guanjun: size(200),
  }),
];
