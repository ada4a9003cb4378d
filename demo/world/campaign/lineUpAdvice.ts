import type { Player } from '../../server/World.ts';
import { Career, careerOf } from '../fighters.ts';
import { lineUpOf, rosterOf } from '../heroes/heroes.ts';
import { rowLength } from '../start/chapterTalks.ts';
import { guideToChange, trainingHelps } from '../start/helpingHands.ts';
import { prospectOf } from './garrisons.ts';

/** Who may take somebody's place from those who rest. */
const reserves: readonly number[] = [Career.Guard, Career.Charger];

interface Change {
  readonly guide: number;
  readonly lineUp: readonly number[];
}

/** The front row and the one behind exchange somebody, or the strongest of a career who rests takes a place. */
function changesOf(player: Player): Change[] {
  const lineUp = lineUpOf(player);
  const heroes = [...rosterOf(player)].sort((a, b) => b.power - a.power);
  const careerAt = (place: number) => {
    const hero = heroes.find(({ hero_id }) => hero_id === lineUp[place]);
    return hero && careerOf({ id: hero.type_id });
  };
  const changes: Change[] = [];
  for (const [place, id] of lineUp.entries()) {
    const leaving = careerAt(place);
    if (!leaving) continue;
    for (let other = rowLength; place < rowLength && other < lineUp.length; other++) {
      const coming = careerAt(other);
      if (!coming || coming === leaving) continue;
      const changed = lineUp.with(place, lineUp[other]!).with(other, id);
      changes.push({ guide: guideToChange(leaving, coming, false), lineUp: changed });
    }
    for (const coming of reserves) {
      const best = heroes.find((one) => !lineUp.includes(one.hero_id) && careerOf({ id: one.type_id }) === coming);
      if (!best || coming === leaving) continue;
      changes.push({ guide: guideToChange(leaving, coming, true), lineUp: lineUp.with(place, best.hero_id) });
    }
  }
  return changes;
}

/** All changes are tried out so often, and the most promising as often as a fight is. */
const [guesses, promising] = [3, 6];

/**
 * The guide to the change that brings the beaten player furthest, as tried out against those who have beaten him. Words
 * that fit several changes have to be true for each. Where none helps, only training does.
 */
export function adviceAgainst(player: Player, pass: number): number {
  const lineUps = new Map<number, (readonly number[])[]>();
  for (const { guide, lineUp } of changesOf(player)) lineUps.set(guide, [...(lineUps.get(guide) ?? []), lineUp]);
  const worstOf = (changed: readonly (readonly number[])[], tries?: number) =>
    Math.min(...changed.map((lineUp) => prospectOf(player, pass, lineUp, tries)));
  const [best] = [...lineUps]
    .map(([guide, changed]) => ({ guide, changed, guess: worstOf(changed, guesses) }))
    .sort((one, other) => other.guess - one.guess)
    .slice(0, promising)
    .map(({ guide, changed }) => ({ guide, prospect: worstOf(changed) }))
    .sort((one, other) => other.prospect - one.prospect);
  return best && best.prospect > prospectOf(player, pass, lineUpOf(player)) ? best.guide : trainingHelps;
}
