import type { p_fight_actor, p_fight_step, p_fight_turn } from '#modules/campaign/fight/fightMessages';
import type { FightState } from './FightState.ts';
import type { FightPosition } from './FightWalk.ts';

type Place = Pick<FightPosition, 'roundIndex' | 'stepIndex'>;

/** A side has nobody left, and nobody of it comes back: what the others still do would only keep the player waiting. */
export function isDecided({ left_actors, right_actors, rounds }: p_fight_turn, state: FightState, at: Place): boolean {
  return [left_actors, right_actors].some((side) => {
    if (side.length === 0 || !side.every(({ actor_sn }) => state.isDead(actor_sn))) return false;
    const current = rounds[at.roundIndex - 1]?.steps.slice(at.stepIndex) ?? [];
    const coming = [...current, ...rounds.slice(at.roundIndex).flatMap(({ steps }) => steps)];
    return !coming.some((step) => revives(step, side));
  });
}

function revives({ skills, update_max_hps }: p_fight_step, side: readonly p_fight_actor[]): boolean {
  const isOfSide = (actor: number) => side.some(({ actor_sn }) => actor_sn === actor);
  const hurts = skills.flatMap(({ skill_hurts, other_hurts }) => [...skill_hurts, ...other_hurts]);
  return (
    hurts.some(({ dest_actor_sn, hurt_val }) => hurt_val > 0 && isOfSide(dest_actor_sn)) ||
    update_max_hps.some(({ key, val2 }) => val2 > 0 && isOfSide(key))
  );
}
