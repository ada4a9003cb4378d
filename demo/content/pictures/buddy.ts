import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';

export default [
  pictures('buddy', {
    'color_{1-6}': (quality) => plate.qualityPlate({ quality, width: 132, height: 54 }),
  }),
];
