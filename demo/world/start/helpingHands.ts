import type { Message } from '#core/net/codec';
import type { p_hero } from '#core/net/sharedRecords';
import { m_guide_hint_toc } from '#modules/start/guide/guideMessages';
import type { Player } from '../../server/World.ts';
import { careerOf } from '../fighters.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { changed, grownTo, leastLevelToGive } from '../heroes/heroGrowth.ts';
import { type Camp, lessons } from './chapterTalks.ts';

/** The guide by which 关平 hands his levels to his father. */
export const inheritance = 101301;
/** The guide to the first chest from which a hero is chosen. */
export const firstChoice = 101302;
/** The guide to where heroes are trained. The client starts it by itself, too. */
export const training = 120102;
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

function campOf(player: Player): Camp {
  const heroes = rosterOf(player);
  const lineUp = lineUpOf(player);
  const careers = (some: readonly p_hero[]) => some.map(({ type_id: id }) => careerOf({ id }));
  const standing = (ids: readonly number[]) => careers(heroes.filter(({ hero_id }) => ids.includes(hero_id)));
  const resting = heroes.filter(({ hero_id }) => !lineUp.includes(hero_id));
  return {
    front: standing(lineUp.slice(0, 3)),
    back: standing(lineUp.slice(3)),
    resting: careers(resting),
    fresh: careers(resting.filter(({ level, stage }) => level === 1 && stage === 0)),
  };
}

/** After a defeat at a pass that asks for another line-up. Whoever had it already has to train. */
export function showLesson(player: Player, pass: number): Message[] {
  const ofPass = lessons.filter((lesson) => lesson.pass === pass);
  const camp = campOf(player);
  return ofPass.length > 0 ? leadTo(ofPass.find(({ fits }) => fits(camp))?.guide ?? training, player) : [];
}
