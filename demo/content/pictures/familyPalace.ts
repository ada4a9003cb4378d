import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { hall } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';
import { sheet, systemIcon } from '../shared.ts';

export default [
  systemIcon(id.PALACE, 'helmet', '皇宫'),

  pictures('familypalace', {
    'img_pos_bg_{1-5}': (level) => plate.qualityPlate({ quality: 6 - level, width: 200, height: 54 }),
  }),
  pictures('res/ui/familypalace', {
    bg_2: () => sheet(),
    'bg_8.jpg': () => hall({ seed: 'palace' }),
  }),
];
