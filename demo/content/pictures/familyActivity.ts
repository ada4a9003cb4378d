import { star } from '#demo/art/marks';
import { starrySky } from '#demo/art/places';
import * as plate from '#demo/art/plates';
import * as sign from '#demo/art/signs';
import { pictures } from '../catalogue.ts';

export default [
  pictures('familyActivity', {
    hui: () => star({ on: false, size: 80 }),
    liang: () => star({ size: 80 }),
    line: () => plate.fill('#ffe27a', 0.9, { width: 16, height: 4 }),
    running: () => sign.tag({ text: '进行中', tone: 'red' }),
    select: () => sign.ring({ color: '#ffe27a' }),
  }),
  pictures('res/ui/familyActivity', {
    tianxingBG: () => starrySky(),
  }),
];
