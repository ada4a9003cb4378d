import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { hero, thing } from '#demo/art/events/poster';
import { noticeBoard } from '#demo/art/events/things/court';
import { stamp } from '#demo/art/marks';
import { effects, pictures } from '../catalogue.ts';
import { personOf } from '../people.ts';
import { posters } from '../posters/posters.ts';
import { icon, size, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.TRAVEL, 'map', '政务'),
  pictures('travel', {
    img_doing: () => stamp({ text: '执行中', tone: 'green' }),
  }),
  pictures('res/ui/travel', {
    privilege: () => icon('token', '特权'),
  }),
  posters({
    travel: {
      text: '巡行天下',
      note: '知人善任 四方来归',
      ground: 'city',
      mood: 'spring',
      actors: [thing(400, noticeBoard, { size: 0.7 }), hero(514, personOf(240401))],
    },
  }),
  effects({
    travel_tequan: size(100),
    travel_zhixing: { kind: 'sweep', ...size(640, 160) },
  }),
];
