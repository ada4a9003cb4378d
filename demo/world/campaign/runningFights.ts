import type { m_fight_start_toc } from '#battle/recordMessages';
import type { m_fight_start_tos } from '#modules/campaign/fight/fightMessages';
import { type Player, perPlayer } from '../../server/World.ts';
import type { Battle } from './battle.ts';

export interface RunningFight {
  readonly battle: Battle;
  readonly request: m_fight_start_tos;
  readonly record: m_fight_start_toc;
}

/** The fights that the player has begun and not ended, by match type. */
export const runningOf = perPlayer(() => new Map<number, RunningFight>());

/** Whether the player is in a fight. */
export const isInFight = (player: Player) => runningOf(player).size > 0;
