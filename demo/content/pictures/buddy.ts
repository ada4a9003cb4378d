import { stamp } from '#demo/art/marks';
import { pictures } from '../catalogue.ts';

export default [
  pictures('buddy', {
    active: () => stamp({ text: '已激活', tone: 'green', width: 84 }),
  }),
];
