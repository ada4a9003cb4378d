import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { landscape } from '#demo/art/landscapes';
import { pictures } from '../catalogue.ts';
import { systemIcon } from '../shared.ts';

export default [
  systemIcon(id.RANDOM_BOSS, 'helmet', '首领'),

  pictures('res/ui/randomBoss', {
    'bg_2.jpg': () => landscape({ seed: 'lair', height: 1760, time: 'night', horizon: 0.35, river: false }),
  }),
];
