import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { banner } from '#demo/art/banners';
import { wordButton } from '#demo/art/controls';
import { stamp } from '#demo/art/marks';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';
import { sheet, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.QQ_BLUE_DIAMON, 'gem', '贵族特权'),
  systemIcon(id.QQ_GAME, 'medal', '大厅特权'),
  pictures('qqBlueDiamond', {
    'bd_h{0-7}': (level) => sign.jewel({ text: level ? String(level) : '豪', tone: 'blue', rich: true }),
    'bd_{0-7}': (level) => sign.jewel({ text: level ? String(level) : '年', tone: 'blue' }),
    btn_1: () => wordButton({ text: '开通' }),
    btn_3: () => wordButton({ text: '续费' }),
    year: () => sign.seal({ text: '年', tone: 'blue', size: 27 }),
  }),
  pictures('res/ui/qqBlueDiamond', {
    banner: () => banner({ text: '贵族特权', width: 720, item: 'gem' }),
  }),
  pictures('qqYellowDiamond', {
    'bd_h{1-8}': (level) => sign.jewel({ text: String(level), tone: 'yellow', rich: true }),
    'bd_{1-8}': (level) => sign.jewel({ text: String(level), tone: 'yellow' }),
    year: () => sign.seal({ text: '年', tone: 'yellow', size: 27 }),
  }),
  pictures('qqGame', {
    bg_btn_2: () => sign.tag({ text: '未开通', tone: 'gray' }),
    bg_btn_3: () => sign.tag({ text: '已开通' }),
  }),
  pictures('res/ui/qqGame', {
    bg_1: () => sheet(),
    bg_3: () => banner({ text: '贵族特权', width: 720, item: 'gem' }),
    bg_4: () => sheet(640, 420),
    bg_5: () => banner({ text: '大厅特权', width: 720, item: 'medal' }),
  }),
  pictures('qq', {
    activated: () => stamp({ text: '已激活', tone: 'green', width: 120 }),
  }),
];
