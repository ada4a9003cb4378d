import { landscape } from '#demo/art/landscapes';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

export default [
  pictures('plot', {
    juxu: () => caption('继续', 'white', 40),
    tiaoguo: () => caption('跳过', 'white', 40),
  }),
  pictures('res/ui/plot', {
    'bg.jpg': () => landscape({ seed: 'story', height: 1760, time: 'dusk', horizon: 0.5 }),
  }),
];
