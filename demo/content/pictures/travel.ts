import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { stamp } from '#demo/art/marks';
import { effects, pictures } from '../catalogue.ts';
import { size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.TRAVEL, 'map', '游历'),
  pictures('travel', {
    img_doing: () => stamp({ text: '执行中', tone: 'green' }),
  }),
  effects({
    travel_tequan: size(100),
    travel_zhixing: { kind: 'sweep', ...size(640, 160) },
  }),
];
