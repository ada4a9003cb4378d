import type { Rig } from '#demo/art/figures/assemble';
import { figureRig } from '#demo/art/figures/people';
import { personOf } from './people.ts';

export const rigOf = (path: string): Rig => {
  const name = path.split('/')[1];
  return figureRig(personOf(name).seed!, personOf(name));
};
