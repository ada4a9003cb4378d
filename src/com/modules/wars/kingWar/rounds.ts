import { ConfigManager } from '#core/config/ConfigManager';
import { KingWarState } from './KingWarState.ts';

const { ROUND_START, ROUND_END, END, NOT_START } = KingWarState;

/** What follows the countdown of a state; nothing before the finals. */
export const countdownEnds: Readonly<Record<number, string>> = {
  [NOT_START]: '后开始',
  [ROUND_END]: '后开始',
  [ROUND_START]: '后结束',
  [END]: '已结束',
};

/** Legions get ready for the next round. */
export const isPreparing = (status: number): boolean => status === NOT_START || status === ROUND_END;

export const totalRounds = (): number => Number(ConfigManager.cfg_king_matchCache.get('total_round')?.value ?? 1);

/** Between two rounds it is the next one that everybody waits for. */
export const awaitedRound = ({ status, round }: { status: number; round: number }): number =>
  status === ROUND_END ? Math.min(totalRounds(), round + 1) : round;
