import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import { openField } from '#demo/art/lands/openField';
import * as plate from '#demo/art/plates';
import { group, line, shape } from '#demo/art/shapes';
import * as sign from '#demo/art/signs';
import { define, picture, place, type Svg } from '#demo/art/svg';
import { effects, pictures } from '../catalogue.ts';
import { caption, icon, placeRow, size, systemIcon } from '../shared.ts';

const grades = ['新兵', '精锐', '虎贲', '名将', '上将', '战神'];
const steps = ['三阶', '二阶', '一阶'];

/** The name of a step such as 42, the second one of the fourth grade. The highest grade has no steps. */
function stepName(id: number): string {
  const grade = Math.floor(id / 10);
  const step = id % 10;
  return grade === grades.length ? grades[grade - 1] : `${grades[grade - 1]}${steps[step - 1] ?? ''}`;
}

/** The land from which the opponent comes, below a slanting edge. */
function landOfFire(): Svg {
  const { width, height } = size(720, 1000);
  const edge = 'M0 130L720 10';
  const below = define('clipPath', '', shape(`${edge}V${height}H0Z`, '#fff'));
  return picture(
    width,
    height,
    group(place(openField('fire'), 0, -190), '', `clip-path="${below}"`) +
      line(edge, '#2b1a14', 16) +
      line(edge, '#edc76d', 8),
  );
}

export default [
  systemIcon(id.RANDOM_PVP, 'token', '对决'),

  pictures('random_pvp', {
    btn_reward: () => icon('box', '奖励', 100),
    btn_rank: () => icon('medal', '排行', 100),
    btn_shop: () => icon('bag', '商店', 100),
    btn_line_up: () => icon('token', '布阵', 100),
    btn_palace: () => icon('helmet', '殿堂', 100),
    btn_logs: () => icon('scroll', '战报', 100),
    searching: () => caption('匹配中', 'gold', 90),
    'rank_bg_{1-3}': (rank) => placeRow(rank, 676, 286),
    tag: () => sign.tag({ text: '先手', tone: 'yellow', width: 88, height: 40 }),
    'grade_{1-6}': (grade) => caption(grades[grade - 1]),
  }),
  pictures('res/ui/random_pvp', {
    'match_bg.jpg': () => openField('snow'),
    match_foe: () => landOfFire(),
    'grade_bg_{1-6}': (grade) => plate.qualityHead({ quality: grade, width: 588, height: 140 }),
    palace_item_bg: () => plate.pedestal({ width: 260, height: 110 }),
    'name_{11-61}': (grade) => caption(stepName(grade), 'gold', 40),
    'icon_{1-6}': (grade) => badges.emblem({ grade, size: 160 }),
    '{*}': (name) => badges.emblem({ grade: Number(name.replace(/\D/g, '')) || 1, size: 160 }),
  }),
  effects({
    random_pvp_grade: { kind: 'sparkle', ...size(200) },
  }),
];
