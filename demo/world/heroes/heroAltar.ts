import { feature } from '../../server/World.ts';

export const heroAltar = feature().system(1203, {
  name: '神将祭坛',
  about: '献上祭品，召唤神将。',
  tab: 1,
  level: 80,
  announced: 15,
});
