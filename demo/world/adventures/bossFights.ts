import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { p_item, type p_role_profile } from '#core/net/sharedRecords';
import { assisting, BossStatus, MemberStatus } from '#modules/adventures/crossTeam/CrossTeamDataCenter';
import { p_fb_team, p_team_boss_gain } from '#modules/adventures/crossTeam/crossTeamMessages';
import { companionsOf } from '#modules/adventures/crossTeam/TeamRoom';
import { m_team_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import type { Player } from '../../server/World.ts';
import { Battle } from '../campaign/battle.ts';
import type { Combatant } from '../campaign/combatants.ts';
import { beatable } from '../campaign/shownPower.ts';
import { squadSide } from '../contests/squads.ts';
import { type Price, pay, refund, stacksOf } from '../costs.ts';
import { friendsOf } from '../people/friend.ts';
import { foesOf as heroesOfOthers } from '../people/profile.ts';
import { refusal } from '../refusal.ts';
import { advanceMissions } from '../rewards/missions.ts';
import { ownLegion } from '../role.ts';
import { bossPlace, type FightMode, firstSide, otherSide, ownSide, sideLedBy, sumOf } from '../sides.ts';
import { now } from '../time.ts';
import { noteVictory } from './bossChampions.ts';
import {
  freeOf,
  gainsTodayOf,
  hunterOf,
  info,
  isFull,
  leaveTeam,
  logOf,
  ownPlaceIn,
  restAfterFight,
  tell,
  tokensOf,
} from './bossTeams.ts';
import {
  type Boss,
  bonusAmong,
  bossOf,
  firstPassOf,
  gainsOf,
  guardPowers,
  isBoss,
  monsterOf,
  teamBonus,
} from './teamBosses.ts';

const { JINGLI } = ItemConst;
const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: teamFight, MATCH_TYPE_TM_BOSS_TEAM: loneFight } = GameConst;

/** After how many seconds a fight counts as left, if the client hasn't told its end. */
export const longestFight = 300;

/**
 * Takes an attempt: a free one, or else a token. If the player wasn't asked (`isAsked`), tokens are only taken if he
 * has allowed it.
 */
function payAttempt(player: Player, isAsked: boolean): Message[] | undefined {
  const free = freeOf(player);
  if (free.left > 0) {
    free.left--;
    return [info(player)];
  }
  return isAsked || hunterOf(player).usesItems ? pay(player, [[JINGLI, 1]]) : undefined;
}

export function canFight(player: Player, team: p_fb_team): boolean {
  const { usesItems } = hunterOf(player);
  const isAssisting = ownPlaceIn(team, player)?.assist_status === assisting;
  return isAssisting || freeOf(player).left > 0 || (usesItems > 0 && tokensOf(player) > 0);
}

/**
 * Takes the player along to a fight that others begin. If he has no attempt left, he only helps, and gets no reward.
 */
export function follow(player: Player, team: p_fb_team): Message[] {
  const own = ownPlaceIn(team, player)!;
  const paid = own.assist_status === assisting ? [] : payAttempt(player, false);
  if (!paid) own.assist_status = assisting;
  return paid ?? [];
}

/** Counts a victory that the player hasn't watched. */
export const win = (player: Player, team: p_fb_team): Message[] => [
  ...follow(player, team),
  ...finish(player, team, true),
];

function finish(player: Player, team: p_fb_team, isWon: boolean): Message[] {
  const boss = bossOf(team.fb_id);
  const own = ownPlaceIn(team, player)!;
  const isAssisting = own.assist_status === assisting;
  const spoils = isFull(team) ? [...gainsOf(boss), teamBonus] : gainsOf(boss);
  const gains = isWon && !isAssisting ? spoils : [];
  remember(player, team, isWon);
  if (isWon) passBoss(player, team);
  if (gains.length > 0) count(player, boss, gains);
  rest(player, team);
  return [
    ...refund(player, gains),
    ...(isWon && isAssisting ? advanceMissions(player, 'assist', 1) : []),
    info(player),
    tell(team),
    new m_team_boss_fight_result_toc({
      is_success: isWon,
      match_type: teamFight,
      boss_id: boss.boss_id,
      role_num: team.team_role_list.length,
      assist_status: own.assist_status,
      rewards: stacksOf(gains),
    }),
  ];
}

/** Adds a fight to the log, and the others in it to those whom the player can ask again. */
function remember(player: Player, { fb_id, team_role_list }: p_fb_team, isWon: boolean): void {
  const { logs, mates } = hunterOf(player);
  const others = team_role_list.filter(({ role_id }) => role_id !== player.id).map(({ profile }) => profile);
  logs.unshift(logOf(player, bossOf(fb_id), isWon, others));
  for (const other of others) if (!mates.some(({ role_id }) => role_id === other.role_id)) mates.unshift(other);
}

/** Notes the first victory over a boss, which brings a reward. */
function passBoss(player: Player, team: p_fb_team): void {
  const { status } = hunterOf(player);
  if ((status.get(team.fb_id) ?? BossStatus.Locked) > BossStatus.Open) return;
  status.set(team.fb_id, BossStatus.RewardWaits);
  noteVictory(player, team);
}

/** Prepares a team for its next fight: everybody but the player has to say anew that he is ready. */
function rest(player: Player, team: p_fb_team): void {
  const others = team.team_role_list.filter(({ role_id }) => role_id !== player.id);
  for (const other of others) other.fight_status = MemberStatus.NotReady;
  if (others.length > 0) team.cd_end_time = now() + restAfterFight;
  Object.assign(ownPlaceIn(team, player)!, { remain_times: freeOf(player).left, remain_goods: tokensOf(player) });
  const { membership } = hunterOf(player);
  if (membership) Object.assign(membership, { quiet: -restAfterFight, hasFought: true });
}

function count(player: Player, { boss_id }: Boss, gains: readonly Price[]): void {
  const all = gainsTodayOf(player);
  const gain = all.find((one) => one.boss_id === boss_id) ?? new p_team_boss_gain({ boss_id });
  if (gain.num === 0) all.push(gain);
  gain.num++;
  for (const [type_id, num] of gains) {
    const stack = gain.item_list.find((item) => item.type_id === type_id);
    if (stack) stack.num += num;
    else gain.item_list.push(new p_item({ type_id, num }));
  }
}

/** Lets the others leave after a fight that has started by itself. For the next one, the player asks them anew. */
export function sayGoodbye(player: Player, team: p_fb_team): Message[] {
  for (const { role_id } of team.team_role_list) if (role_id !== player.id) leaveTeam(team, role_id);
  team.cd_end_time = 0;
  return [tell(team)];
}

/** Makes the player the leader, as the former one has beaten his boss and leaves. */
function handOver(player: Player, team: p_fb_team): Message[] {
  leaveTeam(team, team.leader_id);
  team.leader_id = player.id;
  team.auto_start = 0;
  return [tell(team)];
}

/**
 * How strong each boss is, as a share of the player's side. Alone he beats the first three, and the others only with
 * friends.
 */
const strengths = [1.1, 0.88, 1.1, 1.44, 1.18, 1.24, 1.12, 1.44, 1.52];

/** The members of the player's team, in the order in which they fight. */
function lordsOf(player: Player): p_role_profile[] {
  const { order_list = [], team_role_list = [] } = hunterOf(player).membership?.team ?? {};
  return order_list.flatMap((id) => team_role_list.find(({ role_id }) => role_id === id)?.profile ?? []);
}

function heroesOf(player: Player, lord: p_role_profile | undefined, sent?: readonly number[]): Combatant[] {
  if (lord && lord.role_id !== player.id) return heroesOfOthers(player, teamFight, lord);
  return encouraged(player, ownSide(player, teamFight, sent));
}

/** Strengthens a side by the friends and the members of his legion who are in the player's team. */
function encouraged(player: Player, side: readonly Combatant[]): Combatant[] {
  const { team = new p_fb_team() } = hunterOf(player).membership ?? {};
  const own = { role_id: player.id, family_id: ownLegion.of(player)?.family_id ?? 0, friends: friendsOf(player) };
  const { attack = 0, hp = 0 } = bonusAmong(companionsOf(own, team)) ?? {};
  const raised = (value: number, percent: number) => Math.round(value * (1 + percent / 100));
  return side.map((one) => ({ ...one, attack: raised(one.attack, attack), hp: raised(one.hp, hp) }));
}

/** The fighters of a side who still stand after a fight, with the health that they have left. */
function survivorsOf(side: readonly Combatant[], fight: Battle): Combatant[] {
  const health = fight.healthOn('right');
  return side.map((one) => ({ ...one, health: health.get(one.place!) ?? 0 })).filter((one) => one.health > 0);
}

/** The fights of teams. When the boss has beaten one lord, the next one goes on, as long as there is one. */
export const teamFights: FightMode = {
  begin(player, target) {
    const { membership } = hunterOf(player);
    if (membership?.team.leader_id !== player.id || membership.team.fb_id !== target)
      return refusal('只有队长才能开始战斗');
    Object.assign(membership, { quiet: -longestFight, hasBegunItself: false });
    const own = ownPlaceIn(membership.team, player)!;
    return own.assist_status === assisting ? [] : (payAttempt(player, true) ?? refusal('讨伐次数不足'));
  },
  own: (player, _choices, sent) => heroesOf(player, lordsOf(player)[0], sent),
  foes(player, target) {
    const own = firstSide(player, teamFight, target);
    const [first, ...guards] = sideLedBy(bossOf(target).hero, own, target, strengths[target - 1]);
    return [{ ...first, place: bossPlace, monster: monsterOf(bossOf(target)) }, ...guards];
  },
  more(player, target, choices, first) {
    const fights = [first];
    let foes = teamFights.foes(player, target, choices);
    for (const lord of lordsOf(player).slice(1)) {
      const last = fights.at(-1)!;
      if (last.isWon) break;
      foes = survivorsOf(foes, last);
      fights.push(new Battle(heroesOf(player, lord), foes, `${lord.role_id} ${target}`));
    }
    return fights.slice(1);
  },
  relayOf: (player) => lordsOf(player).map(({ role_name }) => role_name),
  nameOf: (target) => bossOf(target).name,
  end(player, _target, { isWon }) {
    const { membership } = hunterOf(player);
    if (!membership) return [];
    const { team, hasBegunItself } = membership;
    const result = finish(player, team, isWon);
    if (team.leader_id !== player.id) return [...result, ...handOver(player, team)];
    return hasBegunItself ? [...result, ...sayGoodbye(player, team)] : result;
  },
};

/** The fights of a single player against the guards of a boss. */
export const guardFights: FightMode = {
  begin: (_, target) => (isBoss(target) ? [] : refusal('该魔将不存在')),
  own: (player) => squadSide(player, loneFight),
  foes(player, target) {
    const own = firstSide(player, loneFight, target, squadSide(player, loneFight));
    const recommended = guardPowers(bossOf(target)).reduce((sum, power) => sum + power);
    return otherSide(own, target, (beatable * recommended) / sumOf(own, 'power'));
  },
  nameOf: (target) => bossOf(target).name,
  end(player, target, { isWon }) {
    const { status } = hunterOf(player);
    const isFirst = isWon && !status.has(target);
    if (isFirst) status.set(target, BossStatus.Open);
    const gains = isFirst ? firstPassOf(bossOf(target)) : [];
    const result = { is_success: isWon, match_type: loneFight, boss_id: target, rewards: stacksOf(gains) };
    return [...refund(player, gains), info(player), new m_team_boss_fight_result_toc(result)];
  },
};
