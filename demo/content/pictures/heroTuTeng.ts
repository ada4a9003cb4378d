import * as monuments from '#demo/art/monuments';
import { pictures } from '../catalogue.ts';

export default [
  pictures('heroTuTeng', {
    'img_{1-12}': (level) => monuments.totem({ seed: level }),
  }),
];
