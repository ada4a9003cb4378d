/*
 * Registers a help text about the world boss under number 69.
 */
import { feature } from '../server/World.ts';

export const worldBoss = feature().help(
  69,
  '世界首领',
  '首领每日出现两次。',
  '按造成的伤害排名发放奖励。',
  '鼓舞可在本次挑战中提高攻击。',
);
