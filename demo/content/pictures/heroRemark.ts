import { buttonStates } from '#demo/art/controls';
import { pictures } from '../catalogue.ts';

export default [
  pictures('heroRemark', {
    select_img1: () => buttonStates('yellow', { width: 140, height: 54 }),
    select_img2: () => buttonStates('blue', { width: 140, height: 54 }),
  }),
];
