import { pictures } from '../catalogue.ts';
import { icon } from '../shared.ts';

export default [
  pictures('res/ui/gm', {
    gmIcon: () => icon('key', 'GM', 84),
    gm_editor: () => icon('scroll', '骨骼', 84),
  }),
];
