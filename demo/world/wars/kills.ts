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
  /** The rewards that the player has taken. */
  readonly fetched: Set<number>;
  /** How many armies everybody had beaten before, by war. On the first day all count. */
  readonly before: Map<War, ReadonlyMap<number, number>>;
  readonly isFirst: boolean;
}

const todayOf = perDay((_, isFirst): Today => ({ fetched: new Set(), before: new Map(), isFirst }));

/** Whoever has beaten others today, as the player finds it. */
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

/** What he hasn't taken by midnight. */
export const takeAllKillRewards = (war: War, player: Player): void =>
  killGoals.forEach((_, index) => void takeKillReward(war, index + 1, player));

/** How it ended, what his armies did there and won by it, and how near the next reward for kills is. */
function praise(war: War, player: Player, { kills, isWon, outcome }: Feat, gains: readonly Price[]): Message {
  if (kills === 0) return remark(`${outcome}！主公麾下力战，未能斩敌`);
  const all = killsToday(war, player);
  const next = killGoals.find((goal) => goal.kills > all);
  const promise = next ? `，再斩${next.kills - all}队可领杀敌奖励` : '';
  // What a victory brings has its own window.
  const [merits] = gains;
  const won = !isWon && merits ? `，得功勋${merits[1]}` : '';
  return remark(`${outcome}！主公麾下斩敌${kills}队${won}${promise}`);
}

/** For his part in the fight for a city, whoever won it. When he looks on, he is told of it, and shown what a victory brings. */
export function payFeats(war: War, player: Player, feat: Feat, isHeard: boolean): Message[] {
  const { kills, isWon } = feat;
  const gains = feats(kills, isWon);
  if (!isHeard) return [killInfo(war, player), ...refund(player, gains)];
  const paid = isWon ? reward(player, gains, rewardFor.victoryInWar) : deliver(player, gains);
  return [killInfo(war, player), ...(kills > 0 || !isWon ? [praise(war, player, feat, gains)] : []), ...paid];
}
