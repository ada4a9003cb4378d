import { sidesOf } from '#battle/playback/sides';
import type { Course } from './course.ts';
import { FightKeeper } from './FightKeeper.ts';
import { wasPlayed } from './resultButtons.ts';

/** The end of the last fight of a mode, as the player sees it; undefined if only its result is known. */
export function playedCourse(matchType: number): Course | undefined {
  const record = wasPlayed(matchType) ? FightKeeper.FIGHT_DATA_CACHE.get(matchType) : undefined;
  const turn = record?.turns.at(-1);
  if (!record || !turn) return undefined;
  const { left, right } = sidesOf(record, turn);
  return { own: left.actors, foes: right.actors, rounds: turn.rounds };
}
