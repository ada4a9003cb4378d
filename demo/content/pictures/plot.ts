import { hulaoAtDusk } from '#demo/art/lands/hulao';
import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

export default [
  pictures('plot', {
    juxu: () => caption('继续', 'white', 40),
    tiaoguo: () => caption('跳过', 'white', 40),
  }),
  pictures('res/ui/plot', {
    'bg.jpg': () => hulaoAtDusk(),
  }),
];
