import { landscape } from '#demo/art/landscapes';
import { pictures } from '../catalogue.ts';

export default [
  pictures('res/ui/randomBoss', {
    'bg_2.jpg': () => landscape({ seed: 'lair', height: 1760, time: 'night', horizon: 0.35, river: false }),
  }),
];
