import { pictures } from '../catalogue.ts';
import { sheet } from '../shared.ts';

export default [
  pictures('res/ui/failedShop', {
    bg_3: () => sheet(640, 800),
  }),
];
