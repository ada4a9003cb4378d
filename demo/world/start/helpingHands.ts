import type { Message } from '#core/net/codec';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import type { Player } from '../../server/World.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { changed, grownTo, leastLevelToGive } from '../heroes/heroGrowth.ts';
import { lessons } from './chapterTalks.ts';

/** The guide by which 关平 hands his levels to his father. */
export const inheritance = 101301;
/** The guide to the first chest from which a hero is chosen. */
export const firstChoice = 101302;
const guanPing = 215201;

const leadTo = (guide_id: number, player: Player): Message[] =>
  player.isNewcomer ? [new m_guide_hint_toc({ guide_id })] : [];

/** Only newcomers are led there. Whoever has left 关平 behind finds him ready all the same: he has just promised it. */
export function showInheritance(player: Player): Message[] {
  const hero = rosterOf(player).find(({ type_id }) => type_id === guanPing);
  if (!player.isNewcomer || !hero) return [];
  const isReady = hero.level >= leastLevelToGive;
  return [...(isReady ? [] : [changed(grownTo(hero, { level: leastLevelToGive }))]), ...leadTo(inheritance, player)];
}

export const showFirstChoice = (player: Player): Message[] => leadTo(firstChoice, player);

/** After a defeat at a pass that asks for another line-up. */
export function showLesson(player: Player, pass: number): Message[] {
  const lesson = lessons.find((one) => one.pass === pass);
  return lesson ? leadTo(lesson.guide, player) : [];
}
