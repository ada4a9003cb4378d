import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { landscape } from '#demo/art/landscapes';
import { listRow } from '#demo/art/panels';
import { pictures } from '../catalogue.ts';
import { systemIcon, timeOf } from '../shared.ts';

export default [
  systemIcon(id.BOOK_MISSION, 'book', '手册'),
  pictures('res/ui/bookmission', {
    '{*}.jpg': (name) => landscape({ seed: name, width: 640, height: 360, time: timeOf(name), horizon: 0.7 }),
  }),
  pictures('bookmission', {
    bg_2: () => listRow({ width: 160, height: 60 }),
  }),
];
