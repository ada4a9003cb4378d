import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';

export default [
  pictures('res/ui/bag', {
    'tips_color_{1-6}': (quality) => plate.qualityHead({ quality }),
  }),
];
