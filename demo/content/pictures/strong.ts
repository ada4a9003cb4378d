import { listRow } from '#demo/art/panels';
import * as plate from '#demo/art/plates';
import { pictures } from '../catalogue.ts';

export default [
  pictures('strong', {
    item_bg2: () => listRow({ width: 640, height: 112 }),
  }),
  pictures('sysOpen', {
    sys_llight2: () => plate.light({ width: 500, height: 500, color: '#ffd257' }),
  }),
];
