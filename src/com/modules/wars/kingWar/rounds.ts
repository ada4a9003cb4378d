import { ConfigManager } from '#core/config/ConfigManager';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { KingWarState } from './KingWarState.ts';

const { ROUND_START, ROUND_END, END, NOT_START } = KingWarState;

/** What begins or ends after the countdown of each state. */
const countdownEnds: Readonly<Record<number, string>> = {
  [NOT_START]: '开始',
  [ROUND_END]: '开始',
  [ROUND_START]: '结束',
};

/** How long the present state of the finals still lasts; empty before the finals. The server may be a moment late. */
export function countdownText(
  { status, time }: { status: number; time: number },
  mark = (text: string) => text,
): string {
  if (status === END) return '已结束';
  const end = countdownEnds[status];
  const left = secondsUntil(time);
  if (!end) return '';
  return left > 0 ? `${mark(DateUtil.GetHMS(left))}后${end}` : `即将${end}`;
}

/** Whether legions are getting ready for the next round. */
export const isPreparing = (status: number): boolean => status === NOT_START || status === ROUND_END;

export const totalRounds = (): number => Number(ConfigManager.cfg_king_matchCache.get('total_round')?.value ?? 1);

/** The round to be named: between two rounds the next one, and before all of them the first. */
export const awaitedRound = ({ status, round }: { status: number; round: number }): number =>
  status === ROUND_END || round === 0 ? Math.min(totalRounds(), round + 1) : round;
