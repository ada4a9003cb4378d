import { pictures } from '../catalogue.ts';
import { caption } from '../shared.ts';

export default [
  pictures('heroInherit', {
    img_inherit_succ: () => caption('继承成功', 'gold', 90),
  }),
];
