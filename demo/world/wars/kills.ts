/** What players win every day by beating the armies of others. */
import type { Message } from '#core/net/codec';
import { entryOf } from '#engine/core/entryOf';
import { m_war_kill_info_toc } from '#modules/wars/war/warMessages';
import { type Answers, type Player, perDay } from '../../server/World.ts';
import { deliver, type Price, refund, reward, rewardFor } from '../costs.ts';
import { refusal, remark } from '../refusal.ts';
import { roleOf } from '../role.ts';
import type { Feat } from './Herald.ts';
import { feats, killGoals } from './settings.ts';
import { placeIn } from './Tally.ts';
import type { War } from './War.ts';

interface Today {
  /** The numbers of the rewards that the player has taken. */
  readonly fetched: Set<number>;
  /** How many armies each role had beaten when the day began, by war. On the player's first day all victories count. */
  readonly before: Map<War, ReadonlyMap<number, number>>;
  readonly isFirst: boolean;
}

const todayOf = perDay((_, isFirst): Today => ({ fetched: new Set(), before: new Map(), isFirst }));

/** How many armies each role has beaten today. */
export function killsOfDay(war: War, player: Player): ReadonlyMap<number, number> {
  const { before, isFirst } = todayOf(player);
  const known = entryOf(before, war, () => new Map(isFirst ? [] : war.kills));
  return new Map([...war.kills].map(([role, kills]) => [role, kills - (known.get(role) ?? 0)]));
}

const killsToday = (war: War, player: Player) => killsOfDay(war, player).get(player.id) ?? 0;

export function killInfo(war: War, player: Player): m_war_kill_info_toc {
  const { fetched } = todayOf(player);
  const all = killsOfDay(war, player);
  const next = killGoals.findIndex((_, index) => !fetched.has(index + 1)) + 1;
  return new m_war_kill_info_toc({
    id: next || killGoals.length,
    rank: placeIn(all, player.id),
    kill_num: all.get(player.id) ?? 0,
    fetch_list: [...fetched],
  });
}

export function takeKillReward(war: War, key: number, player: Player): Answers {
  const goal = killGoals[key - 1];
  const kills = killsToday(war, player);
  const { fetched } = todayOf(player);
  if (!goal || kills < goal.kills || roleOf(player).attr.level < goal.level) return refusal('条件未达成');
  if (fetched.has(key)) return refusal('奖励已领取');
  fetched.add(key);
  return [killInfo(war, player), ...reward(player, goal.gains)];
}

/** Takes the rewards for kills that the player hasn't taken himself, for the letter at the end of the day. */
export const takeAllKillRewards = (war: War, player: Player): void =>
  killGoals.forEach((_, index) => void takeKillReward(war, index + 1, player));

/**
 * What the player reads after a fight: how it ended, what his armies did, and how near the next reward for kills is.
 */
function praise(war: War, player: Player, { beaten, isWon, outcome }: Feat, gains: readonly Price[]): Message {
  // The reward for a victory is shown in a window of its own.
  const [merits] = gains;
  const won = !isWon && merits ? `，得功勋${merits[1]}` : '';
  if (beaten.length === 0) return remark(`${outcome}！主公麾下力战，未能斩敌${won}`);
  const all = killsToday(war, player);
  const next = killGoals.find((goal) => goal.kills > all);
  const promise = next ? `，再斩${next.kills - all}队可领杀敌奖励` : '';
  const names = [...new Set(beaten)].slice(0, 3).join('、');
  return remark(`${outcome}！主公麾下斩敌${beaten.length}队（${names}）${won}${promise}`);
}

export const gainsFor = ({ beaten, falls, isWon }: Feat): Price[] => feats(beaten.length, falls, isWon);

/** Rewards a player for his part in a fight for a city, also if it was lost. Only if `isHeard`, he is told of it. */
export function payFeats(war: War, player: Player, feat: Feat, isHeard: boolean): Message[] {
  const { beaten, falls, isWon } = feat;
  const gains = gainsFor(feat);
  if (!isHeard) return [killInfo(war, player), ...refund(player, gains)];
  const paid = isWon ? reward(player, gains, rewardFor.victoryInWar) : deliver(player, gains);
  return [
    killInfo(war, player),
    ...(beaten.length + falls > 0 || !isWon ? [praise(war, player, feat, gains)] : []),
    ...paid,
  ];
}
