import { tabStates } from '#demo/art/controls';
import { listRow } from '#demo/art/panels';
import { pictures } from '../catalogue.ts';

export default [
  pictures('examAct', {
    btn_tab: () => tabStates(),
    img_item_bg: () => listRow({ width: 600, height: 90 }),
  }),
];
