import type { Hero } from '#demo/art/people/look';
import { hash } from '#demo/art/random';

export function personOf(name: string): Required<Hero> {
  const seed = /^\d+$/.test(name) ? Number(name) : hash(name);
  return { seed, nation: 1 + (seed % 4), career: 1 + (seed % 6), sex: seed % 3 ? 'male' : 'female' };
}
