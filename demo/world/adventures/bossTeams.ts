import { ItemConst } from '#core/constants/ItemConst';
import { p_kv, p_role_profile } from '#core/net/sharedRecords';
import { Attend, BossStatus, JoinLimit, MemberStatus } from '#modules/adventures/crossTeam/CrossTeamDataCenter';
import {
  m_team_boss_attend_toc,
  type m_team_boss_attend_tos,
  m_team_boss_create_team_toc,
  type m_team_boss_create_team_tos,
  m_team_boss_info_toc,
  m_team_boss_update_toc,
  p_fb_team,
  p_team_boss_gain,
  p_team_boss_log,
  p_team_role,
} from '#modules/adventures/crossTeam/crossTeamMessages';
import { type Answers, type Player, perDay, perPlayer } from '../../server/World.ts';
import { stacksOf } from '../costs.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { bagOf } from '../items/items.ts';
import { others } from '../others.ts';
import { callForCompany } from '../people/chat.ts';
import { takeCompanion } from '../people/chatAnswers.ts';
import { refusal } from '../refusal.ts';
import { ownLegion, roleOf } from '../role.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { hour, now } from '../time.ts';
import { type Boss, bosses, bossOf, gainsOf, isBoss, powerLimits } from './teamBosses.ts';

export interface Membership {
  readonly team: p_fb_team;
  /** The players who were asked and come next. */
  readonly guests: p_role_profile[];
  /** The players whom the leader has removed. They don't come back by themselves. */
  readonly removed: Set<number>;
  /** For how many seconds nothing has happened in the room. Below zero during a fight and the rest after it. */
  quiet: number;
  /**
   * Whether the team has fought already. From then on only those come who are asked, so that no fight begins behind the
   * player's back.
   */
  hasFought: boolean;
  /**
   * Whether the leader has switched off that fights begin by themselves. When he switches it on again, he reads that
   * such fights are skipped.
   */
  knowsOfSkipping: boolean;
  /** Whether the present fight has begun by itself. */
  hasBegunItself: boolean;
}

const newMembership = (team: p_fb_team): Membership => ({
  team,
  guests: [],
  removed: new Set(),
  quiet: 0,
  hasFought: false,
  knowsOfSkipping: false,
  hasBegunItself: false,
});

interface Hunter {
  readonly status: Map<number, number>;
  readonly offline: p_team_boss_gain[];
  readonly logs: p_team_boss_log[];
  readonly mates: p_role_profile[];
  teams: p_fb_team[];
  membership: Membership | null;
  lastTeam: number;
  usesItems: number;
}

/** The level of the role from which teams set out. */
export const huntsFrom = 42;

export const hunterOf = perPlayer((player): Hunter => {
  const isNew = stageOf(player).level < huntsFrom;
  const status = isNew ? [] : [3, 3, hasPlayedToday(player) ? 3 : 2];
  return {
    status: new Map(status.map((val, index) => [index + 1, val])),
    offline: isNew || hasPlayedToday(player) ? [] : [gainOf(bossOf(2), 1)],
    logs: isNew ? [] : pastFights(player),
    mates: isNew ? [] : others.slice(6, 10),
    teams: [],
    membership: null,
    lastTeam: 500,
    usesItems: 0,
  };
});

export const freeOf = perDay((player, isFirst) => ({ left: isFirst && hasPlayedToday(player) ? 0 : 3 }));
export const bossesBeatenBy = (player: Player) =>
  [...hunterOf(player).status.values()].filter((status) => status > BossStatus.Open).length;

/** What today's victories have brought. */
export const gainsTodayOf = perDay((): p_team_boss_gain[] => []);

export const gainOf = (boss: Boss, num: number) =>
  new p_team_boss_gain({ boss_id: boss.boss_id, num, item_list: stacksOf(gainsOf(boss)) });

function ownProfile(player: Player): p_role_profile {
  const { base, attr } = roleOf(player);
  const appearance = base.appearance || rosterOf(player)[0].type_id;
  const { family_id, family_name } = ownLegion.of(player) ?? {};
  return new p_role_profile({ ...base, ...attr, family_id, family_name, appearance, server_key: base.server_id });
}

export const logOf = (
  player: Player,
  { boss_id }: Boss,
  isWon: boolean,
  mates: readonly p_role_profile[],
  log_time = now(),
) =>
  new p_team_boss_log({
    log_id: log_time % 1_000_000,
    result: isWon ? 1 : 0,
    boss_id,
    log_time,
    teammate: [ownProfile(player), ...mates],
  });

/** Fights from before the player's first visit, the last one first. The boss that he can fight now has beaten him. */
const pastFights = (player: Player) =>
  [
    { boss: 4, isWon: false, mates: [others[9]] },
    { boss: 3, isWon: true, mates: others.slice(6, 8) },
    { boss: 3, isWon: false, mates: others.slice(7, 9) },
    { boss: 2, isWon: true, mates: others.slice(8, 10) },
  ].map(({ boss, isWon, mates }, index) =>
    logOf(player, bossOf(boss), isWon, mates, now() - (1 + 21 * index) * hour - 734 * (index + 1)),
  );

export const tokensOf = (player: Player) => bagOf(player).count(ItemConst.JINGLI);

export const info = (player: Player) => {
  const hunter = hunterOf(player);
  const { status, offline, logs } = hunter;
  const stateOf = (bossId: number) =>
    status.get(bossId) ?? (isOpen(hunter, bossId) ? BossStatus.Open : BossStatus.Locked);
  return new m_team_boss_info_toc({
    free_times: freeOf(player).left,
    has_new_log: hasPlayedToday(player) ? 0 : logs.length,
    boss_list: bosses.map(({ boss_id }) => new p_kv({ key: boss_id, val: stateOf(boss_id) })),
    offline_rewards: offline,
  });
};

// ---- teams ----

const teamSize = 3;

export const memberOf = (profile: p_role_profile) =>
  new p_team_role({
    role_id: profile.role_id,
    fight_status: MemberStatus.Ready,
    remain_times: 2,
    remain_goods: 3,
    auto_use_items: 1,
    join_time: now(),
    profile: new p_role_profile({ ...profile, appearance: profile.head }),
  });

const ownMember = (player: Player, assist_status = 0) =>
  Object.assign(memberOf(ownProfile(player)), {
    assist_status,
    remain_times: freeOf(player).left,
    remain_goods: tokensOf(player),
    auto_use_items: hunterOf(player).usesItems,
    profile: ownProfile(player),
  });

/** Shows the player's new power in his room. Returns whether it has changed. */
export function showGrowth(player: Player, team: p_fb_team): boolean {
  const own = ownPlaceIn(team, player);
  if (!own || own.profile.power === roleOf(player).attr.power) return false;
  own.profile = ownProfile(player);
  return true;
}

export function enterTeam({ order_list, team_role_list }: p_fb_team, member: p_team_role): void {
  const free = order_list.indexOf(0);
  order_list[free < 0 ? order_list.length : free] = member.role_id;
  team_role_list.push(member);
}

/** Takes a player out of a team. If he led it, the member who was there longest does so now. */
export function leaveTeam(team: p_fb_team, roleId: number): void {
  team.order_list = team.order_list.map((one) => (one === roleId ? 0 : one));
  team.team_role_list = team.team_role_list.filter(({ role_id }) => role_id !== roleId);
  if (team.leader_id === roleId) team.leader_id = team.team_role_list[0]?.role_id ?? 0;
}

export const ownPlaceIn = ({ team_role_list }: p_fb_team, player: Player) =>
  team_role_list.find(({ role_id }) => role_id === player.id);
export const isMember = ({ team_role_list }: p_fb_team, roleId: number) =>
  team_role_list.some(({ role_id }) => role_id === roleId);
export const isFull = ({ team_role_list }: p_fb_team) => team_role_list.length >= teamSize;

function teamOf(hunter: Hunter, fb_id: number, power_limit: number, members: readonly p_role_profile[]): p_fb_team {
  const team = new p_fb_team({
    team_id: ++hunter.lastTeam,
    fb_id,
    team_limit: JoinLimit.Everyone,
    power_limit,
    leader_id: members[0].role_id,
    order_list: [0, 0, 0],
  });
  for (const member of members) enterTeam(team, memberOf(member));
  return team;
}

/** The teams of other players that look for company against a boss. */
export function teamsFor(player: Player, bossId: number): p_fb_team[] {
  if (!isBoss(bossId)) return [];
  const hunter = hunterOf(player);
  const known = hunter.teams.filter(({ fb_id }) => fb_id === bossId);
  if (known.length > 0) return known;
  const made = [1, 2, 3].map((size, index) => {
    const first = bossId + 3 * index;
    return teamOf(hunter, bossId, powerLimits[index], others.slice(first, first + size));
  });
  hunter.teams.push(...made);
  return made;
}

/**
 * Lets time pass for the teams of others: about half of them get another member, full ones go to fight, and new ones
 * begin.
 */
export function lookForTeams(player: Player, bossId: number): p_fb_team[] {
  const hunter = hunterOf(player);
  const known = hunter.teams.filter((team) => team.fb_id === bossId && team !== hunter.membership?.team);
  for (const team of known) {
    if (Math.random() < 0.5) continue;
    const next = others.find(({ role_id, power }) => {
      return power >= team.power_limit && !teamsFor(player, bossId).some((one) => isMember(one, role_id));
    });
    if (!next) continue;
    if (isFull(team)) hunter.teams[hunter.teams.indexOf(team)] = teamOf(hunter, bossId, team.power_limit, [next]);
    else enterTeam(team, memberOf(next));
  }
  return teamsFor(player, bossId);
}

const entered = 2;
const changed = 1;

export const tell = (team: p_fb_team | undefined, update_type = changed, kick_type = 0) =>
  new m_team_boss_update_toc({ update_type, kick_type, team_list: team ? [team] : [] });

export function found(
  player: Player,
  { boss_id, team_limit, power_limit, assist_status }: m_team_boss_create_team_tos,
): Answers {
  const hunter = hunterOf(player);
  if (hunter.membership) return refusal('您已经在队伍中');
  if (!isOpen(hunter, boss_id)) return refusal('击败上一层魔将可开启该魔将');
  const team = new p_fb_team({
    team_id: ++hunter.lastTeam,
    fb_id: boss_id,
    team_limit,
    power_limit,
    auto_start: 1,
    leader_id: player.id,
    order_list: [0, 0, 0],
  });
  enterTeam(team, ownMember(player, assist_status));
  hunter.membership = newMembership(team);
  const companion = takeCompanion(player, '我来了！说好一起打首领的');
  if (companion) hunter.membership.guests.push(companion);
  return new m_team_boss_create_team_toc({ info: team });
}

export function isOpen({ status }: Hunter, bossId: number): boolean {
  return bossId === 1 || (isBoss(bossId) && (status.get(bossId - 1) ?? 0) > BossStatus.Open);
}

function join(player: Player, teamId: number, bossId: number): Answers {
  const hunter = hunterOf(player);
  if (hunter.membership) return refusal('您已经在队伍中');
  const team = teamsFor(player, bossId).find(({ team_id }) => team_id === teamId);
  if (!team) return refusal('队伍已解散');
  if (isFull(team)) return refusal('该队伍已满员');
  if (roleOf(player).attr.power < team.power_limit) return refusal('战力不足，无法加入该队伍');
  enterTeam(team, ownMember(player));
  hunter.membership = newMembership(team);
  return tell(team, entered);
}

/** A copy of a stranger's team with the player in it. In the list, the others still see the team without him. */
export function roomOf(player: Player, bossId: number): p_fb_team {
  const team = teamsFor(player, bossId)[0];
  const room = new p_fb_team({ ...team, order_list: [...team.order_list], team_role_list: [...team.team_role_list] });
  enterTeam(room, ownMember(player));
  return room;
}

/** The players who could join a team by themselves, the next one first. */
export const strangersFor = ({ team, removed }: Membership) =>
  others.filter(({ role_id, power }) => {
    return power >= team.power_limit && !isMember(team, role_id) && !removed.has(role_id);
  });

/** How many seconds a team rests after a fight. */
export const restAfterFight = 30;
/** Whether the player's fight goes on, though he may look at another screen. */
export const isFighting = ({ quiet }: Membership) => quiet < -restAfterFight;

const Farewell = { Left: 1, Removed: 2, Dissolved: 3 } as const;

/** Answers all that members do in a team. Some of it only the leader may do. */
export function attend(player: Player, request: m_team_boss_attend_tos): Answers {
  const { op_type, team_id, boss_id, target_id } = request;
  if (op_type === Attend.Join || op_type === Attend.JoinByLink) return join(player, team_id, boss_id);
  const hunter = hunterOf(player);
  const { membership } = hunter;
  if (!membership) return tell(undefined);
  const { team } = membership;
  const own = ownPlaceIn(team, player)!;
  const answer = new m_team_boss_attend_toc(request);
  switch (op_type) {
    case Attend.Leave:
      // The end of the fight would find no team that it could reward.
      if (isFighting(membership)) return refusal('队伍征战战斗中，不能离开队伍');
      leaveTeam(team, player.id);
      hunter.membership = null;
      hunter.teams = hunter.teams.filter(({ team_role_list }) => team_role_list.length > 0);
      return [answer, tell(undefined, changed, Farewell.Left)];
    case Attend.Assist:
      own.assist_status = target_id;
      return answer;
    case Attend.AutoUse:
      own.auto_use_items = hunter.usesItems = target_id;
      return answer;
    default:
      return team.leader_id === player.id ? lead(player, membership, request) : refusal('只有队长才能进行此操作');
  }
}

function lead(player: Player, membership: Membership, request: m_team_boss_attend_tos): Answers {
  const { op_type, target_id } = request;
  const { team, guests, removed } = membership;
  const answer = new m_team_boss_attend_toc(request);
  switch (op_type) {
    case Attend.Remove:
      if (target_id === player.id) return refusal('不能移除自己');
      leaveTeam(team, target_id);
      removed.add(target_id);
      return [answer, tell(team)];
    case Attend.InviteAll:
      guests.push(...strangersFor(membership).slice(0, 2));
      return [answer, callForCompany(player, team)];
    case Attend.Invite:
      if (isMember(team, target_id)) return refusal('该玩家已在队伍中');
      guests.push(...others.filter(({ role_id }) => role_id === target_id));
      return answer;
    case Attend.Limit:
      team.team_limit = target_id;
      return answer;
    case Attend.Power:
      team.power_limit = target_id;
      return [answer, tell(team)];
    case Attend.AutoStart:
      membership.knowsOfSkipping ||= target_id === 0;
      team.auto_start = target_id;
      return answer;
    default:
      return answer;
  }
}

export function order(player: Player, places: readonly number[]): Answers {
  const team = hunterOf(player).membership?.team;
  if (team?.leader_id !== player.id) return refusal('只有队长才能进行此操作');
  const members = team.team_role_list.map(({ role_id }) => role_id);
  const placed = places.filter((roleId) => roleId > 0);
  const isSame = placed.length === members.length && members.every((roleId) => placed.includes(roleId));
  if (!isSame || places.length !== teamSize) return refusal('队伍成员已变化');
  team.order_list = [...places];
  return tell(team);
}
