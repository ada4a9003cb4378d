import type { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { type Player, perPlayer } from '../../server/World.ts';
import type { Battle } from './battle.ts';

/** The fights that have begun, by match type. */
export const runningOf = perPlayer(() => new Map<number, { battle: Battle; request: m_fight_start_tos }>());

/** Looks at a fight. */
export const isInFight = (player: Player) => runningOf(player).size > 0;
