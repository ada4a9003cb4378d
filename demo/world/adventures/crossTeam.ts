/*
 * Answers what players ask for in the hunts of teams, and lets the other members of a team act by
 * themselves. A player's team, claims and logs lie in the record that hunterOf gives; the
 * functions here read and change it and answer with messages. Two timers drive what nobody asked
 * for: one moves the player's team on by a step, the other invites a player without a team.
 * Requests with an operation code go through one table, while founding, joining and ordering a
 * team go straight to bossTeams.
 */
import { p_fight_common } from '#battle/recordMessages';
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import type { p_role_profile } from '#core/net/sharedRecords';
import {
  BossStatus,
  CrossTeamDataCenter,
  JoinLimit,
  MemberStatus,
  Operation,
} from '#modules/adventures/crossTeam/CrossTeamDataCenter';
import {
  m_team_boss_adjust_tos,
  m_team_boss_attend_tos,
  m_team_boss_create_team_tos,
  m_team_boss_logs_toc,
  m_team_boss_look_gains_toc,
  m_team_boss_look_lineup_toc,
  m_team_boss_look_teams_toc,
  m_team_boss_operate_tos,
  m_team_boss_recent_teammates_toc,
  m_team_boss_update_status_toc,
  type p_team_role,
  p_team_status,
} from '#modules/adventures/crossTeam/crossTeamMessages';
import { m_fight_start_tos, m_team_boss_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { beginFight } from '../campaign/fights.ts';
import { type Price, reward } from '../costs.ts';
import { callForCompany } from '../people/chat.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { champions, championsFor } from './bossChampions.ts';
import { canFight, follow, longestFight, sayGoodbye, win } from './bossFights.ts';
import {
  attend,
  enterTeam,
  found,
  freeOf,
  gainOf,
  gainsTodayOf,
  hunterOf,
  huntsFrom,
  info,
  isFighting,
  isFull,
  isMember,
  isOpen,
  lookForTeams,
  type Membership,
  memberOf,
  order,
  roomOf,
  showGrowth,
  strangersFor,
  teamsFor,
  tell,
} from './bossTeams.ts';
import { bosses, bossOf, firstPassOf, lair } from './teamBosses.ts';

// ---- what the others do ----

const lookEvery = 3;
/** How many quiet seconds pass until a stranger joins by himself, and until a full team fights. */
const patience = { stranger: 9, fight: 12 };

const fightStatus = 1;
/**
 * Makes a record that reports a member as ready; it tests nothing.
 */
const isReady = ({ role_id }: p_team_role) =>
  new p_team_status({ type: fightStatus, role_id, status: MemberStatus.Ready });

/**
 * Takes at most one step for the team per call, in this order: news of its growth, a new guest or
 * rested members, then the fight. Each step returns, so the next one waits for a later call.
 */
function liveOn(player: Player): Answers {
  const { membership } = hunterOf(player);
  if (!membership) return undefined;
  const { team } = membership;
  const { team_id } = team;
  // The seconds are counted before the check for a fight, so they run on while one is going. That
  // is how the negative start from goAlong climbs back to zero.
  membership.quiet += lookEvery;
  if (isFighting(membership)) return undefined;
  if (showGrowth(player, team)) return tell(team);
  // A full team must not ask nextGuest, which takes the guest off the list even if he can't come
  // in.
  const guest = isFull(team) ? undefined : nextGuest(membership);
  // After a fight that the team began by itself, the members rest until the count is back at zero.
  const isRested =
    membership.quiet >= 0 && team.team_role_list.some(({ fight_status }) => fight_status !== MemberStatus.Ready);
  if (guest || isRested) {
    if (guest) enterTeam(team, memberOf(guest));
    const rested = team.team_role_list.filter(({ fight_status }) => fight_status !== MemberStatus.Ready);
    for (const member of rested) member.fight_status = MemberStatus.Ready;
    // The wait for the fight starts anew here. From 0 the count goes 3, 6, 9, 12, so a full team
    // sets out by itself at the fourth call from now at the earliest.
    membership.quiet = 0;
    return guest ? tell(team) : new m_team_boss_update_status_toc({ team_id, status_list: rested.map(isReady) });
  }
  if (!isFull(team) || membership.quiet < patience.fight) return undefined;
  const isLed = team.leader_id === player.id;
  // Where the player leads, his own setting and canFight decide; a team led by another goes
  // without asking him.
  if (isLed && !(team.auto_start && canFight(player, team))) return undefined;
  return isLed && membership.knowsOfSkipping
    ? [...win(player, team), ...sayGoodbye(player, team)]
    : goAlong(player, membership);
}

/** Begins a fight of the team without a press of the player, who watches it with the others. */
function goAlong(player: Player, membership: Membership): Message[] {
  const { team } = membership;
  // A count this far below zero holds back resting members, strangers and the next fight until the
  // timer has made up for it.
  Object.assign(membership, { quiet: -longestFight, hasBegunItself: true });
  const common_info = new p_fight_common({
    scenename: lair,
    targetname: bossOf(team.fb_id).name,
    finishevent: ModuleCommand.TEAM_BOSS_FIGHT_FINISH,
  });
  const request = new m_fight_start_tos({
    match_type: GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM,
    target_id: team.fb_id,
    common_info,
  });
  return [...follow(player, team), beginFight(player, request)];
}

/** The next player who joins: those who were asked come first. */
function nextGuest(membership: Membership): p_role_profile | undefined {
  const { team, guests, quiet, hasFought } = membership;
  const isOpenToAll = team.team_limit === JoinLimit.Everyone && !hasFought && quiet >= patience.stranger;
  // The guest is taken off the list for good: if he is a member already, this call brings nobody,
  // not even a stranger. Someone who was asked needn't wait, while a stranger comes when the count
  // is at 9 or more. The remainder picks the place among the strangers, so team 7 takes the one at
  // index 2; if the list is shorter, nobody comes.
  const next = guests.shift() ?? (isOpenToAll ? strangersFor(membership)[team.team_id % 5] : undefined);
  return next && !isMember(team, next.role_id) ? next : undefined;
}

const callEvery = 600;

/** Invites the player to a team that fights the last boss that is open to him. */
function callPlayer(player: Player): Answers {
  const hunter = hunterOf(player);
  const { level, power } = roleOf(player).attr;
  if (hunter.membership || level < huntsFrom || freeOf(player).left === 0) return undefined;
  // The open boss that stands last in the table is taken, so the order of bosses decides which one
  // the player is called to.
  const last = bosses.findLast(({ boss_id }) => isOpen(hunter, boss_id))!;
  const team = teamsFor(player, last.boss_id).find((one) => !isFull(one) && one.power_limit <= power);
  const leader = team?.team_role_list.find(({ role_id }) => role_id === team.leader_id);
  return team && leader && callForCompany(player, team, leader.profile);
}

// ---- what players ask for ----

function claimFirstPass(player: Player, bossId: number): Answers {
  const { status } = hunterOf(player);
  if (status.get(bossId) !== BossStatus.RewardWaits) return refusal('奖励已领取');
  // The status changes before the answer is built, so a second request is refused and info is made
  // from the new state.
  status.set(bossId, BossStatus.RewardTaken);
  return [...reward(player, firstPassOf(bossOf(bossId))), info(player)];
}

function claimOffline(player: Player, bossId: number): Answers {
  const { offline } = hunterOf(player);
  const place = offline.findIndex(({ boss_id }) => boss_id === bossId);
  // Without the check, a place of -1 would make splice remove the last gain, which belongs to
  // another boss. One request takes one entry, so two gains from the same boss need two requests.
  const [gain] = place < 0 ? [] : offline.splice(place, 1);
  if (!gain) return refusal('奖励已领取');
  const goods = gain.item_list.map(({ type_id, num }): Price => [type_id, num]);
  return [...reward(player, goods), info(player)];
}

const operations: Readonly<Record<number, (player: Player, bossId: number) => Answers>> = {
  [Operation.Info]: info,
  [Operation.LineUps]: (player) => new m_team_boss_look_lineup_toc({ lineup_list: [...championsFor(player)] }),
  [Operation.ClaimFirstPass]: claimFirstPass,
  [Operation.Gains]: (player) => new m_team_boss_look_gains_toc({ gains: gainsTodayOf(player) }),
  [Operation.Teams]: (player, boss_id) =>
    new m_team_boss_look_teams_toc({ boss_id, team_list: lookForTeams(player, boss_id) }),
  [Operation.RecentMates]: (player) => new m_team_boss_recent_teammates_toc({ role_list: hunterOf(player).mates }),
  [Operation.SkipFight]: () => undefined,
  [Operation.Logs]: (player) => new m_team_boss_logs_toc({ list: hunterOf(player).logs }),
  [Operation.ClaimOffline]: claimOffline,
};

/** Bosses that players of several servers fight in teams. */
export const crossTeam = feature()
  .system(id.CROSS_TEAM, { name: '组队讨伐', about: '邀好友三路并进，讨伐强敌。', level: huntsFrom })
  .trial(id.CROSS_TEAM, '与各服主公并肩作战', ItemConst.ITEM_HERO_STAGE_BIG, ItemConst.COST_GOLD)
  .help(
    79,
    '组队讨伐',
    '三位主公组成一队，共同讨伐魔将。',
    '每次讨伐消耗一次免费次数，用完后消耗讨伐令。',
    '次数用完后可选择助战，助战不消耗次数，也不获得奖励。',
  )
  .help(80, '加成说明', '与好友或同军团的主公组队，可提升攻击与生命。', '满员的队伍讨伐成功后，额外获得一份掉落。')
  .answer(m_team_boss_operate_tos, ({ op_type, boss_id }, player) => operations[op_type]?.(player, boss_id))
  .answer(m_team_boss_create_team_tos, (request, player) => found(player, request))
  .answer(m_team_boss_attend_tos, (request, player) => attend(player, request))
  .answer(m_team_boss_adjust_tos, ({ order_list }, player) => order(player, order_list))
  .happens(lookEvery, liveOn)
  .happens(callEvery, callPlayer)
  .enter((player) => tell(hunterOf(player).membership?.team))
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_CREATE_TEAM_DIALOG, (player) => roomOf(player, 2))
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, () => ({ boss_id: 2, isAssisting: false }))
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, () => 501)
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, () => 2)
  .opensWith(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, () => 1)
  .opensWith(ModuleCommand.OPEN_CROSS_FIRST_PASS_DIALOG, () => {
    CrossTeamDataCenter.instance.firstpassinfo = new Map(champions.map((team) => [team.fb_id, team]));
    return 2;
  })
  .opensWith(ModuleCommand.OPEN_CROSS_TEAM_AWARD_DIALOG, (player) => {
    // These gains are made up for the window and go into the message only; the list in hunterOf,
    // which claimOffline takes from, stays as it is.
    const offline_rewards = [gainOf(bossOf(3), 1), gainOf(bossOf(2), 2), gainOf(bossOf(1), 3)];
    CrossTeamDataCenter.instance.bossinfo = Object.assign(info(player), { offline_rewards });
    return null;
  })
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_UNLOCK_DIALOG, () => tables.cfg_team_bossCache.get(5)!)
  .opensWith(ModuleCommand.OPEN_LOOK_BOSS_DIALOG, () => ({ stage: tables.cfg_team_bossCache1.get(5)!, guard: 1 }))
  .opensWith(ModuleCommand.OPEN_CROSS_GAINS_DIALOG, () => ({ gains: [gainOf(bossOf(1), 2), gainOf(bossOf(3), 1)] }))
  .opensWith(ModuleCommand.OPEN_CROSS_PROPERTY_ADD_DIALOG, () => ({ attributes: '攻击+5%  生命+3%', drops: '1个' }))
  .opensWith(
    ModuleCommand.OPEN_CROSS_ASSIST_TIP_DIALOG,
    () => new m_team_boss_fight_result_toc({ match_type: GameConst.MATCH_TYPE_TM_MULTI_BOSS_TEAM }),
  );
