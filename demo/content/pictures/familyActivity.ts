import { star } from '#demo/art/marks';
import { starrySky } from '#demo/art/places';
import { pictures } from '../catalogue.ts';

export default [
  pictures('familyActivity', {
    hui: () => star({ on: false, size: 44 }),
    liang: () => star({ size: 44 }),
  }),
  pictures('res/ui/familyActivity', {
    tianxingBG: () => starrySky({ height: 1280 }),
  }),
];
