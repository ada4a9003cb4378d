import type { p_fight_actor, p_fight_turn } from '../recordMessages.ts';
import type { FightState } from './FightState.ts';

/** Where a fight stands: the turn as a place in the record, and how many of its rounds and of their steps have begun. */
export interface FightPosition {
  turnIndex: number;
  roundIndex: number;
  stepIndex: number;
}

type Place = Pick<FightPosition, 'roundIndex' | 'stepIndex'>;

/** Whether one side has nobody left who fights or will be revived. The rest of the turn needn't be shown then. */
export function isDecided(turn: p_fight_turn, state: FightState, at: Place): boolean {
  return [turn.left_actors, turn.right_actors].some(
    (side) => side.length > 0 && side.every(({ actor_sn }) => state.isDead(actor_sn)) && !isRevived(side, turn, at),
  );
}

/** Whether one of them is revived later in the turn: by a step, or at the beginning or end of a round. */
function isRevived(
  side: readonly p_fight_actor[],
  { rounds }: p_fight_turn,
  { roundIndex, stepIndex }: Place,
): boolean {
  const isOfSide = (actor: number) => side.some(({ actor_sn }) => actor_sn === actor);
  const current = rounds.slice(Math.max(0, roundIndex - 1), roundIndex);
  const later = rounds.slice(roundIndex);
  const steps = [...current.flatMap((round) => round.steps.slice(stepIndex)), ...later.flatMap((round) => round.steps)];
  // The beginning of a round shows a moment after it has begun.
  const events = [
    ...(stepIndex === 0 ? current.flatMap(({ start_events }) => start_events) : []),
    ...current.flatMap(({ end_events }) => end_events),
    ...later.flatMap(({ start_events, end_events }) => [...start_events, ...end_events]),
  ];
  const skills = steps.flatMap((step) => step.skills);
  const hurts = [
    ...skills.flatMap(({ other_hurts }) => other_hurts),
    ...[...skills, ...events].flatMap(({ skill_hurts }) => skill_hurts),
  ];
  return (
    hurts.some(({ dest_actor_sn, hurt_val }) => hurt_val > 0 && isOfSide(dest_actor_sn)) ||
    steps.some(({ update_max_hps }) => update_max_hps.some(({ key, val2 }) => val2 > 0 && isOfSide(key)))
  );
}
