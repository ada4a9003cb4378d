import { stamp } from '#demo/art/marks';
import { pictures } from '../catalogue.ts';

export default [
  pictures('rentHero', {
    borrowed: () => stamp({ text: '已租借' }),
    sent: () => stamp({ text: '已派遣' }),
  }),
];
