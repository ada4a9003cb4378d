/*
 * Lets a player claim rewards for first victories, one kind for his own and one for a boss that a
 * team of champions has beaten. Each request ends in answerOf, which either lists the bosses or
 * pays out. The state of a reward is worked out anew each time from the player's hunts, the
 * champions and the set of claims.
 */
import type { Message } from '#core/net/codec';
import { BossStatus } from '#modules/adventures/crossTeam/CrossTeamDataCenter';
import {
  m_team_boss_activity_toc,
  m_team_boss_activity_tos,
  p_team_boss_activity,
} from '#modules/adventures/crossTeam/crossTeamMessages';
import { BossReward } from '#modules/adventures/crossTeam/FirstPassRewards';
import { MissionStatus } from '#modules/start/mission/missions';
import { feature, type Player, perPlayer } from '../../server/World.ts';
import { reward, summed } from '../costs.ts';
import { refusal } from '../refusal.ts';
import { findsAllAtOnce } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { champions, championsFor } from './bossChampions.ts';
import { hunterOf } from './bossTeams.ts';
import { bosses, everybodysFirst, ownFirst } from './teamBosses.ts';

/**
 * Holds the claims as keys of kind and boss id. Newcomers and players for whom findsAllAtOnce
 * holds start with none; the others start with the shared rewards of all champions taken, and with
 * their own where the hunt has them as taken.
 */
const claimedOf = perPlayer((player) => {
  const { status } = hunterOf(player);
  const beaten = [...status].filter(([, state]) => state >= BossStatus.RewardTaken).map(([boss]) => boss);
  const claimed = [
    ...beaten.map((boss) => `${BossReward.Own}_${boss}`),
    ...champions.map(({ fb_id }) => `${BossReward.Shared}_${fb_id}`),
  ];
  return new Set(findsAllAtOnce(player) || player.isNewcomer ? [] : claimed);
});

function bossOf(player: Player, boss_id: number): p_team_boss_activity {
  const team = championsFor(player).find(({ fb_id }) => fb_id === boss_id);
  const hasBeaten = (hunterOf(player).status.get(boss_id) ?? 0) >= BossStatus.RewardWaits;
  const state = (kind: number, isReached: boolean) =>
    rewardStatus(claimedOf(player).has(`${kind}_${boss_id}`), isReached);
  return new p_team_boss_activity({
    boss_id,
    pass_status: state(BossReward.Own, hasBeaten),
    global_status: state(BossReward.Shared, team !== undefined),
    lineup_list: team ? [team] : [],
  });
}

function answerOf(player: Player, op_type: number, boss_id: number): Message | Message[] {
  if (op_type === BossReward.Info) {
    const boss_list = bosses.map((boss) => bossOf(player, boss.boss_id));
    return new m_team_boss_activity_toc({ op_type, boss_list });
  }
  if (op_type !== BossReward.Own && op_type !== BossReward.Shared) return refusal('条件未达成');
  const isOwn = op_type === BossReward.Own;
  const isReady = ({ boss_id: id }: { boss_id: number }) => {
    const { pass_status, global_status } = bossOf(player, id);
    return (isOwn ? pass_status : global_status) === MissionStatus.Ready;
  };
  // The tapped boss has to be ready itself: with boss 1 ready and boss 2 not, a tap on 2 is
  // refused, while a tap on 1 takes all that are ready.
  if (!isReady({ boss_id })) return refusal('条件未达成');
  // One tap takes the rewards of all bosses.
  const ready = bosses.filter(isReady);
  for (const boss of ready) claimedOf(player).add(`${op_type}_${boss.boss_id}`);
  const gifts = summed(ready.flatMap(isOwn ? ownFirst : everybodysFirst));
  // Built after the claims are noted, so the records already count these rewards as claimed.
  const boss_list = ready.map((boss) => bossOf(player, boss.boss_id));
  return [...reward(player, gifts), new m_team_boss_activity_toc({ op_type, boss_list })];
}

/** A page of the welfare panel, with rewards for the first victories over the bosses of teams. */
export const firstPasses = feature().answer(m_team_boss_activity_tos, ({ op_type, boss_id }, player) =>
  answerOf(player, op_type, boss_id),
);
