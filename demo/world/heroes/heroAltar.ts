import { feature } from '../../server/World.ts';

export const heroAltar = feature().system(1203, {
  name: '神将祭坛',
  about: '献上红将碎片，换得金将碎片。',
  level: 80,
  announced: 15,
});
