import { roleState } from '#core/roleState';
import type { m_fight_start_toc, p_fight_actor, p_fight_turn, p_fight_wpn } from '../recordMessages.ts';

interface Side {
  name: string;
  actors: readonly p_fight_actor[];
  weapons: readonly p_fight_wpn[];
}

/** Both sides as the player sees them. */
export interface FightSides {
  left: Side;
  right: Side;
  /** The player takes part. */
  isMine: boolean;
}

/** Whoever is attacked sees himself on the left, too, though the record has him on the right. */
export function sidesOf({ common_info }: m_fight_start_toc, turn: p_fight_turn): FightSides {
  const { left_name, right_name, left_actors, right_actors, left_wpns, right_wpns } = turn;
  const { leftname, targetname } = common_info;
  const me = roleState.myRoleName;
  const attacker: Side = { name: left_name || leftname || me, actors: left_actors, weapons: left_wpns };
  const target: Side = { name: right_name || targetname, actors: right_actors, weapons: right_wpns };
  const isMine = [left_name, right_name, leftname, targetname].includes(me);
  const isAttacked = targetname === me && left_name !== me && leftname !== me;
  return isAttacked ? { left: target, right: attacker, isMine } : { left: attacker, right: target, isMine };
}
