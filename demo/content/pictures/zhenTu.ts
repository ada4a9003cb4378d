import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import * as badges from '#demo/art/badges';
import * as charts from '#demo/art/charts';
import { stamp, star } from '#demo/art/marks';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { effects, pictures } from '../catalogue.ts';
import { caption, eachQuality, size, skillSigns, systemIcon } from '../shared.ts';

const chapterNames = ['八阵图', '百战图', '攻守图', '太极图', '七星图', '九宫图', '河洛图', '天罡图', '归一图'];

export default [
  systemIcon(id.ZhEN_TU, 'map', '阵图'),
  pictures('res/ui/zhenTu', {
    active: () => stamp({ text: '已激活', tone: 'green' }),
    'chapter_{1-9}': (chapter) => charts.chartScroll({ chapter }),
    'chapter_{1-9}_light': () => plate.light({ width: 280, height: 420, color: '#ffd257' }),
    'chapter_{1-9}_title': (chapter) => caption(chapterNames[chapter - 1], 'gold', 48),
    'icon_type_{1-9}': (kind) => charts.formation(kind, 48),
    compose: () => sign.tag({ text: '可合成', tone: 'green' }),
    like_0: () => badges.heart(),
    like_1: () => badges.heart({ on: false }),
    maxStar: () => caption('已满星', 'gold', 44),
    skillBg: () => plate.qualityDisc({ quality: 2 }),
    star_1: () => star(),
    star_2: () => star({ on: false }),
    ...skillSigns,
  }),
  effects({
    ...eachQuality('zhentu_', { kind: 'halo', ...size(96) }),
    zhentu: { kind: 'cell', ...size(200, 260) },
  }),
];
