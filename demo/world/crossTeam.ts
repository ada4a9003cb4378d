/*
 * Plays team fights against bosses for one player, with the other members drawn from a fixed list
 * of people. Each player has a Hunter record that holds his progress, logs, collected gains and
 * the team he is in. Requests to found, join, manage or reorder a team change that record and
 * answer with messages, while a timer lets guests arrive, members recover and full teams fight.
 * Fights that the timer decides and fights that a leader starts himself both end in `finish`,
 * which books the result. Beating a boss's guards gives him a status, the first team victory
 * raises it, and claiming the reward closes it.
 */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_item, p_kv, p_role_profile } from '#core/net/sharedRecords';
import { Attend, BossStatus, JoinLimit, Operation } from '#modules/crossTeam/CrossTeamDataCenter';
import {
  m_team_boss_adjust_tos,
  m_team_boss_attend_toc,
  m_team_boss_attend_tos,
  m_team_boss_create_team_toc,
  m_team_boss_create_team_tos,
  m_team_boss_fight_result_toc,
  m_team_boss_info_toc,
  m_team_boss_logs_toc,
  m_team_boss_look_gains_toc,
  m_team_boss_look_lineup_toc,
  m_team_boss_look_teams_toc,
  m_team_boss_operate_tos,
  m_team_boss_recent_teammates_toc,
  m_team_boss_update_toc,
  p_fb_team,
  p_fb_team_lineup,
  p_team_boss_gain,
  p_team_boss_log,
  p_team_role,
  p_troop_profile,
} from '#modules/crossTeam/crossTeamMessages';
import { personNamed } from '../content/people.ts';
import { type Answers, feature, type Player, perDay, perPlayer } from '../server/World.ts';
import { attack as attackCode } from './attributes.ts';
import { cellOf, type Price, pay, reward, stacksOf } from './costs.ts';
import { rosterOf } from './heroes.ts';
import { bagOf } from './items.ts';
import { monster } from './monsters.ts';
import { others } from './others.ts';
import { heroesOf } from './profile.ts';
import { refusal } from './refusal.ts';
import { roleOf } from './role.ts';
import { numbered, rowsOf } from './rows.ts';
import { type FightMode, otherSide, ownSide } from './sides.ts';
import { squadSide } from './squads.ts';
import { hour, now } from './time.ts';

const { JINGLI, COST_GOLD, COST_SILVER, EQUIP_WAKEFUL, ITEM_HERO_STAGE_BIG } = ItemConst;
const { MATCH_TYPE_TM_MULTI_BOSS_TEAM: teamFight, MATCH_TYPE_TM_BOSS_TEAM: loneFight } = GameConst;

// ---- bosses ----

/** Who they are, whom they look like, and how they fight. */
export const bosses = [
  ['张角', '黄巾妖道', '张角', '太平道首领，能呼风唤雨，撒豆成兵。'],
  ['华雄', '西凉悍将', '华雄', '镇守汜水关的猛将，刀下亡魂无数。'],
  ['颜良', '河北枭雄', '袁绍', '河北名将，冲锋陷阵，所向披靡。'],
  ['文丑', '河北狂枪', '张辽', '枪出如龙，与颜良并称河北双雄。'],
  ['孟获', '南蛮之王', '典韦', '七擒七纵，蛮力惊人，麾下猛兽成群。'],
  ['吕布', '无双战神', '吕布', '人中吕布，马中赤兔，天下无人能敌。'],
  ['董卓', '暴虐魔王', '董卓', '祸乱朝纲的魔王，血越少，怒气越盛。'],
  ['于吉', '幻术仙人', '于吉', '以幻术惑人心智，须同心协力方能破解。'],
  ['曹操', '魏武魔将', '曹操', '挟天子以令诸侯，统御万军的终极魔将。'],
].map(([name = '', title = '', like = '', desc = ''], index) => ({
  boss_id: index + 1,
  name,
  title,
  desc,
  hero: personNamed(like),
  kind: index < 6 ? 1 : 2,
}));
type Boss = (typeof bosses)[number];
const isBoss = (bossId: number) => bosses.some(({ boss_id }) => boss_id === bossId);
/**
 * Relies on ids running from 1 without gaps in the order of `bosses`. An id from a client has to
 * pass `isBoss` or another check first, as one out of range gives undefined in spite of the type.
 */
const bossOf = (bossId: number): Boss => bosses[bossId - 1]!;

/**
 * What one victory in a team brings: for boss 3 that is 50,000 silver, 4 of the stage item and 3
 * of EQUIP_WAKEFUL.
 */
const gainsOf = ({ boss_id }: Boss): Price[] => [
  [COST_SILVER, 20_000 + 10_000 * boss_id],
  [ITEM_HERO_STAGE_BIG, 1 + boss_id],
  [EQUIP_WAKEFUL, boss_id],
];
/**
 * Paid at two moments: when the guards are beaten for the first time, and when the player claims
 * his first team victory. For boss 3 it is 150 gold and 30 of the stage item.
 */
const firstPassOf = ({ boss_id }: Boss): Price[] => [
  [COST_GOLD, 50 * boss_id],
  [ITEM_HERO_STAGE_BIG, 10 * boss_id],
];
/** What the welfare panel gives for it, to the player and to everybody. */
export const ownFirst = ({ boss_id }: { boss_id: number }): Price[] => [
  [COST_GOLD, 30 * boss_id],
  [EQUIP_WAKEFUL, 2 * boss_id],
];
export const everybodysFirst = ({ boss_id }: { boss_id: number }): Price[] => [
  [COST_GOLD, 20 * boss_id],
  [COST_SILVER, 50_000 * boss_id],
];
const firstOnServer = (boss: Boss) => ({
  ...numbered('activity_pass_reward_', ownFirst(boss).map(cellOf)),
  ...numbered('activity_global_reward_', everybodysFirst(boss).map(cellOf)),
});
/**
 * Comes on top of `gainsOf`, but only for a victory with a full team.
 */
const teamBonus: Price = [12000102, 2];

const guards = ['华雄', '张角', '袁绍', '董卓', '于吉', '貂蝉'].map((name, index) =>
  monster(1_085_001 + index, name, 60),
);
/**
 * Three rotations of the same six guards: shift 0 starts with the first guard, shift 1 with the
 * second and puts the first last. The 6 has to match the number of guards, or places would be
 * empty or guards left out.
 */
const lineUps = [0, 1, 2].map((shift) => guards.map((_, place) => guards[(place + shift) % 6]!.type_id).join('|'));

/**
 * The table offers all five as limits; `teamsFor` takes the first three, one for each team it
 * makes up.
 */
const powerLimits = [0, 1_000_000, 2_000_000, 3_000_000, 5_000_000];

// ---- the player's part ----

interface Membership {
  /**
   * For a joined team this is the same object as in `Hunter.teams`, so a change made in the room
   * shows in the list of teams too.
   */
  readonly team: p_fb_team;
  /** Who has been asked and comes next. */
  readonly guests: p_role_profile[];
  /** Whom the leader has removed; they don't come back by themselves. */
  readonly removed: Set<number>;
  /** Seconds since something has happened in the room. */
  quiet: number;
}

/**
 * What one player has done and gathered here. The arrays are handed to messages as they are, not
 * copied.
 */
interface Hunter {
  /**
   * By boss id. A missing entry means that neither the guards nor the boss have been beaten; then
   * it goes through Open, RewardWaits and RewardTaken. The code compares these as numbers, so
   * their order matters.
   */
  readonly status: Map<number, number>;
  readonly offline: p_team_boss_gain[];
  /**
   * One entry per boss, summed up by `count`.
   */
  readonly gains: p_team_boss_gain[];
  /**
   * The newest first, as `finish` puts them in front.
   */
  readonly logs: p_team_boss_log[];
  readonly mates: p_role_profile[];
  teams: p_fb_team[];
  membership: Membership | null;
  /**
   * The id given last; it is raised before use, so the first team gets 501. Found teams and
   * made-up ones share the counter, which keeps their ids apart.
   */
  lastTeam: number;
  /**
   * Whether an attempt may be paid with JINGLI once the free ones are gone; 0 forbids it. Kept
   * here so that it outlasts a single team.
   */
  usesItems: number;
}

/**
 * Uses `gainOf` and `logOf`, which are declared further down, so it must not run before the module
 * has loaded.
 */
export const hunterOf = perPlayer((player): Hunter => {
  const isNew = player.isNewcomer;
  // The places become boss ids 1 to 4. Boss 5 stays shut until the status of boss 4 rises above
  // Open.
  const status = isNew ? [] : [3, 3, 2, 1];
  return {
    status: new Map(status.map((val, index) => [index + 1, val])),
    offline: isNew ? [] : [gainOf(bossOf(2), 1)],
    gains: [],
    logs: isNew
      ? []
      : [logOf(player, bossOf(3), true, others.slice(6, 8)), logOf(player, bossOf(4), false, [others[9]!])],
    mates: isNew ? [] : others.slice(6, 10),
    teams: [],
    membership: null,
    lastTeam: 500,
    usesItems: 1,
  };
});

/**
 * An object instead of a bare number, so that `payAttempt` can count it down in place.
 */
const freeOf = perDay(() => ({ left: 3 }));
const gainOf = (boss: Boss, num: number) =>
  new p_team_boss_gain({ boss_id: boss.boss_id, num, item_list: stacksOf(gainsOf(boss)) });

function ownProfile(player: Player): p_role_profile {
  const { base, attr } = roleOf(player);
  // Falls back to the first hero of the roster when no appearance is chosen, so the roster must
  // not be empty. Both `appearance` and `server_key` come after the spreads below so that nothing
  // overrides them.
  const appearance = base.appearance || rosterOf(player)[0]!.type_id;
  return new p_role_profile({ ...base, ...attr, appearance, server_key: base.server_id });
}

/**
 * Dates the fight an hour back, which suits the logs a player starts with; `finish` overwrites the
 * time for real fights.
 */
const logOf = (player: Player, { boss_id }: Boss, isWon: boolean, mates: readonly p_role_profile[]) =>
  new p_team_boss_log({
    log_id: now() % 1_000_000,
    result: isWon ? 1 : 0,
    boss_id,
    log_time: now() - hour,
    teammate: [ownProfile(player), ...mates],
  });

const tokensOf = (player: Player) => bagOf(player).count(JINGLI);

/**
 * Sent again after everything that changes the free attempts, a boss's status or the offline
 * rewards, as it carries all of them.
 */
const info = (player: Player) => {
  const { status, offline, logs } = hunterOf(player);
  return new m_team_boss_info_toc({
    free_times: freeOf(player).left,
    has_new_log: logs.length,
    boss_list: [...status].map(([key, val]) => new p_kv({ key, val })),
    offline_rewards: offline,
  });
};

// ---- teams ----

const teamSize = 3;
const notReady = 0;
const ready = 1;

/**
 * Wraps a person as a member who is ready to fight. The profile is copied because its appearance
 * changes to the head, and the shared list of people must keep its own.
 */
const memberOf = (profile: p_role_profile) =>
  new p_team_role({
    role_id: profile.role_id,
    fight_status: ready,
    remain_times: 2,
    remain_goods: 3,
    auto_use_items: 1,
    join_time: now(),
    profile: new p_role_profile({ ...profile, appearance: profile.head }),
  });

/**
 * Starts from `memberOf` and replaces its fixed numbers with the player's real ones, and the
 * profile with one that keeps his appearance.
 */
const ownMember = (player: Player, assist_status = 0) =>
  Object.assign(memberOf(ownProfile(player)), {
    assist_status,
    remain_times: freeOf(player).left,
    remain_goods: tokensOf(player),
    auto_use_items: hunterOf(player).usesItems,
    profile: ownProfile(player),
  });

/**
 * Takes the first place that holds 0: in [7, 0, 9] the newcomer stands in the middle. Without a
 * free place he would be added as a fourth, so callers check `isFull` first or fill a new team.
 */
function enterTeam({ order_list, team_role_list }: p_fb_team, member: p_team_role): void {
  const free = order_list.indexOf(0);
  order_list[free < 0 ? order_list.length : free] = member.role_id;
  team_role_list.push(member);
}

/**
 * Puts 0 in the place instead of closing the gap, so the others keep their positions. An id that
 * isn't in the team changes nothing.
 */
function leaveTeam(team: p_fb_team, roleId: number): void {
  team.order_list = team.order_list.map((one) => (one === roleId ? 0 : one));
  team.team_role_list = team.team_role_list.filter(({ role_id }) => role_id !== roleId);
}

const isMember = ({ team_role_list }: p_fb_team, roleId: number) =>
  team_role_list.some(({ role_id }) => role_id === roleId);
const isFull = ({ team_role_list }: p_fb_team) => team_role_list.length >= teamSize;

/** Teams of others that look for company. */
function teamsFor(player: Player, bossId: number): p_fb_team[] {
  if (!isBoss(bossId)) return [];
  const hunter = hunterOf(player);
  const known = hunter.teams.filter(({ fb_id }) => fb_id === bossId);
  // Teams are made up once per boss and then kept; otherwise the ids the client has seen would no
  // longer be found when it asks to join.
  if (known.length > 0) return known;
  // Makes teams of one, two and three members, so the last one is full from the start. For boss 2
  // they are the people at 2, at 5 and 6, and at 8 to 10; the step of 3 keeps anyone from being in
  // two of them.
  const made = [1, 2, 3].map((size, index) => {
    const members = others.slice(bossId + 3 * index, bossId + 3 * index + size);
    const team = new p_fb_team({
      team_id: ++hunter.lastTeam,
      fb_id: bossId,
      team_limit: JoinLimit.Everyone,
      power_limit: powerLimits[index]!,
      leader_id: members[0]!.role_id,
      order_list: [0, 0, 0],
    });
    for (const member of members) enterTeam(team, memberOf(member));
    return team;
  });
  hunter.teams.push(...made);
  return made;
}

const entered = 2;
const changed = 1;

/**
 * Without a team the list is empty, which is how the client is told that the player is in none.
 */
const tell = (team: p_fb_team | undefined, update_type = changed, kick_type = 0) =>
  new m_team_boss_update_toc({ update_type, kick_type, team_list: team ? [team] : [] });

/**
 * The player leads the new team. It isn't added to `Hunter.teams`, so it doesn't turn up among the
 * teams that he could join.
 */
function found(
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
  hunter.membership = { team, guests: [], removed: new Set(), quiet: 0 };
  return new m_team_boss_create_team_toc({ info: team });
}

/**
 * Boss 1 is always open. Each later one needs a team victory over the boss before it, not just
 * over that boss's guards; ids that don't exist are refused.
 */
function isOpen({ status }: Hunter, bossId: number): boolean {
  return bossId === 1 || (isBoss(bossId) && (status.get(bossId - 1) ?? 0) > BossStatus.Open);
}

function join(player: Player, teamId: number, bossId: number): Answers {
  const hunter = hunterOf(player);
  if (hunter.membership) return refusal('您已经在队伍中');
  // Looks only among the teams made up for this boss, so a team id paired with another boss counts
  // as dissolved.
  const team = teamsFor(player, bossId).find(({ team_id }) => team_id === teamId);
  if (!team) return refusal('队伍已解散');
  if (isFull(team)) return refusal('该队伍已满员');
  if (roleOf(player).attr.power < team.power_limit) return refusal('战力不足，无法加入该队伍');
  enterTeam(team, ownMember(player));
  hunter.membership = { team, guests: [], removed: new Set(), quiet: 0 };
  return tell(team, entered);
}

/** Those who could come, the next one first. */
const strangersFor = ({ team, removed }: Membership) =>
  others.filter(({ role_id, power }) => {
    // Only this search heeds `removed`; an invitation by id can bring a removed person back.
    return power >= team.power_limit && !isMember(team, role_id) && !removed.has(role_id);
  });

const Farewell = { Left: 1, Removed: 2, Dissolved: 3 } as const;

function attend(player: Player, request: m_team_boss_attend_tos): Answers {
  const { op_type, team_id, boss_id, target_id } = request;
  // Comes before the check for a membership, since joining is the one request here that needs
  // none.
  if (op_type === Attend.Join || op_type === byLink) return join(player, team_id, boss_id);
  const hunter = hunterOf(player);
  const { membership } = hunter;
  if (!membership) return tell(undefined);
  const { team, guests, removed } = membership;
  // Found as long as there is a membership: the player enters with it, leaving clears it, and a
  // leader can't remove himself.
  const own = team.team_role_list.find(({ role_id }) => role_id === player.id)!;
  const answer = new m_team_boss_attend_toc(request);
  const isLeader = team.leader_id === player.id;
  // What each member may do for himself is settled first; whatever gets past this switch is
  // reserved for the leader.
  switch (op_type) {
    case Attend.Leave:
      leaveTeam(team, player.id);
      hunter.membership = null;
      return [answer, tell(undefined, changed, Farewell.Left)];
    case Attend.Assist:
      own.assist_status = target_id;
      return answer;
    case Attend.AutoUse:
      // Written to both: the member is what the room shows, the hunter is what `payAttempt` reads
      // and what his next team starts with.
      own.auto_use_items = hunter.usesItems = target_id;
      return answer;
  }
  if (!isLeader) return refusal('只有队长才能进行此操作');
  switch (op_type) {
    case Attend.Remove:
      if (target_id === player.id) return refusal('不能移除自己');
      leaveTeam(team, target_id);
      removed.add(target_id);
      return [answer, tell(team)];
    case Attend.InviteAll:
      // Guests only queue up here and enter one by one with the timer. Asking again may queue the
      // same two twice, which `nextGuest` sorts out.
      guests.push(...strangersFor(membership).slice(0, 2));
      return answer;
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
      team.auto_start = target_id;
      return answer;
  }
  return answer;
}

const byLink = 11;

function order(player: Player, places: readonly number[]): Answers {
  const team = hunterOf(player).membership?.team;
  if (team?.leader_id !== player.id) return refusal('只有队长才能进行此操作');
  const members = team.team_role_list.map(({ role_id }) => role_id);
  const placed = places.filter((roleId) => roleId > 0);
  // Equal length together with every member being present rules out duplicates and strangers. With
  // members 7 and 9, [9, 0, 7] passes, [7, 7, 0] lacks 9, and [7, 7, 9] is too long.
  const isSame = placed.length === members.length && members.every((roleId) => placed.includes(roleId));
  if (!isSame || places.length !== teamSize) return refusal('队伍成员已变化');
  team.order_list = [...places];
  return tell(team);
}

// ---- what the others do ----

const lookEvery = 3;
/** Of quiet, until a stranger comes by himself, a full team fights, and a leader has had enough. */
const patience = { stranger: 9, fight: 15 };
/** After a fight everybody takes a breath. */
const restAfterFight = 30;
/** Whoever isn't back by then has left his fight. */
const longestFight = 300;

/**
 * Runs every `lookEvery` seconds and does at most one thing: it lets a guest in or readies the
 * members, or else has a full team fight. Undefined means that there is nothing to tell.
 */
function liveOn(player: Player): Answers {
  const { membership } = hunterOf(player);
  if (!membership) return undefined;
  const { team } = membership;
  membership.quiet += lookEvery;
  // Holds while a leader fights: `begin` sets -300, and 90 steps of 3 lead back to -30. After a
  // finished fight `quiet` starts at -30, so invited guests may come at once.
  if (membership.quiet < -restAfterFight) return undefined;
  const guest = isFull(team) ? undefined : nextGuest(membership);
  // Members are ready again once `quiet` is back at 0, ten steps after a fight.
  const isRested = membership.quiet >= 0 && team.team_role_list.some(({ fight_status }) => fight_status !== ready);
  if (guest || isRested) {
    // An arrival also readies everybody and restarts the count, so a full team waits another 15
    // seconds before it fights.
    if (guest) enterTeam(team, memberOf(guest));
    for (const member of team.team_role_list) member.fight_status = ready;
    membership.quiet = 0;
    return tell(team);
  }
  if (!isFull(team) || membership.quiet < patience.fight) return undefined;
  const isLed = team.leader_id === player.id;
  // A team led by the player fights by itself only if he has switched that on and could pay for
  // it. With another leader the fight takes place regardless, and `win` deals with a missing
  // attempt.
  if (isLed && !(team.auto_start && canFight(player, team))) return undefined;
  const answers = win(player, team);
  // The fight must be booked before the leader goes, since the bonus depends on a full team.
  return isLed ? answers : [...answers, ...handOver(player, team)];
}

/** Those who were asked come first. */
function nextGuest(membership: Membership): p_role_profile | undefined {
  const { team, guests, quiet } = membership;
  const isOpenToAll = team.team_limit === JoinLimit.Everyone && quiet >= patience.stranger;
  // Strangers come only into teams open to everyone, after 9 quiet seconds. Team 501 gets the
  // second candidate, as 501 % 5 is 1; if the list is shorter than that, nobody comes this time.
  const next = guests.shift() ?? (isOpenToAll ? strangersFor(membership)[team.team_id % 5] : undefined);
  // An invited person may have entered in the meantime; he is dropped from the queue without a
  // second entry.
  return next && !isMember(team, next.role_id) ? next : undefined;
}

/** The leader has what he came for: his place falls to the player. */
function handOver(player: Player, team: p_fb_team): Message[] {
  // Has to come before the next line, which would otherwise make this remove the player himself.
  leaveTeam(team, team.leader_id);
  team.leader_id = player.id;
  team.auto_start = 0;
  return [tell(team)];
}

// ---- fights ----

const assisting = 1;

/** Free attempts go first. */
function payAttempt(player: Player): Message[] | undefined {
  // An empty list means paid for with a free attempt, undefined means that he can't pay. Callers
  // must keep the two apart, so they test for undefined and not for length.
  const free = freeOf(player);
  if (free.left > 0) {
    free.left--;
    return [];
  }
  return hunterOf(player).usesItems ? pay(player, [[JINGLI, 1]]) : undefined;
}

/**
 * Asks what `payAttempt` would do without spending anything; the two have to follow the same
 * rules.
 */
function canFight(player: Player, { team_role_list }: p_fb_team): boolean {
  const { usesItems } = hunterOf(player);
  const isAssisting = team_role_list.some((member) => {
    return member.role_id === player.id && member.assist_status === assisting;
  });
  return isAssisting || freeOf(player).left > 0 || (usesItems > 0 && tokensOf(player) > 0);
}

/**
 * Fights decided by the timer are always won. A player who can't pay for his attempt becomes an
 * assistant, so he takes part without gains, and stays one until he changes it.
 */
function win(player: Player, team: p_fb_team): Message[] {
  const own = team.team_role_list.find(({ role_id }) => role_id === player.id)!;
  const paid = own.assist_status === assisting ? [] : payAttempt(player);
  if (!paid) own.assist_status = assisting;
  return [...(paid ?? []), ...finish(player, team, true)];
}

/**
 * Books a fight whose attempt has been paid for already, and returns all that the client has to
 * learn of it.
 */
function finish(player: Player, team: p_fb_team, isWon: boolean): Message[] {
  const hunter = hunterOf(player);
  const boss = bossOf(team.fb_id);
  const own = team.team_role_list.find(({ role_id }) => role_id === player.id)!;
  const isAssisting = own.assist_status === assisting;
  // Compares the objects themselves, which works because `own` comes from the same list.
  const mates = team.team_role_list.filter((member) => member !== own).map(({ profile }) => profile);
  hunter.logs.unshift(Object.assign(logOf(player, boss, isWon, mates), { log_time: now() }));
  for (const mate of mates)
    if (!hunter.mates.some(({ role_id }) => role_id === mate.role_id)) hunter.mates.unshift(mate);
  // Losers and assistants get nothing. A full team that beats boss 2 brings 40,000 silver, 3 of
  // the stage item, 2 of EQUIP_WAKEFUL and the bonus.
  const gains = isWon && !isAssisting ? [...gainsOf(boss), ...(isFull(team) ? [teamBonus] : [])] : [];
  // Counts for assistants too: they get no gains, but the boss is beaten and his first reward can
  // be claimed.
  const isFirst = isWon && (hunter.status.get(boss.boss_id) ?? 0) <= BossStatus.Open;
  if (isFirst) hunter.status.set(boss.boss_id, BossStatus.RewardWaits);
  if (gains.length > 0) count(hunter, boss, gains);
  // The attempt has changed these numbers, so they are refreshed before `tell` sends the team.
  Object.assign(own, { remain_times: freeOf(player).left, remain_goods: tokensOf(player) });
  // The others have to recover before `liveOn` marks them as ready; the player himself stays
  // ready.
  for (const member of team.team_role_list) if (member !== own) member.fight_status = notReady;
  if (hunter.membership) hunter.membership.quiet = -restAfterFight;
  // `refundAll` cuts off the last message of `reward`, which is the window of gains, as the fight
  // result lists the same goods. It relies on `reward` putting that window at the end.
  return [
    ...refundAll(player, gains),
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

/** The result itself shows them. */
const refundAll = (player: Player, gains: readonly Price[]): Message[] => reward(player, gains).slice(0, -1);

function count({ gains: all }: Hunter, { boss_id }: Boss, gains: readonly Price[]): void {
  const gain = all.find((one) => one.boss_id === boss_id) ?? new p_team_boss_gain({ boss_id });
  // A new entry is known by its count of 0, so this has to happen before the count goes up. Two
  // victories over boss 1 then leave one entry with a count of 2 and 60,000 silver.
  if (gain.num === 0) all.push(gain);
  gain.num++;
  for (const [type_id, num] of gains) {
    const stack = gain.item_list.find((item) => item.type_id === type_id);
    if (stack) stack.num += num;
    else gain.item_list.push(new p_item({ type_id, num }));
  }
}

/** The fights that a leader starts himself. */
export const teamFights: FightMode = {
  begin(player, target) {
    // Without a membership the comparison below fails as well, so `membership` is set from there
    // on.
    const { membership } = hunterOf(player);
    if (membership?.team.leader_id !== player.id || membership.team.fb_id !== target)
      return refusal('只有队长才能开始战斗');
    // Keeps `liveOn` from touching the team during the fight; `finish` shortens the wait to the
    // usual rest.
    membership.quiet = -longestFight;
    const own = membership.team.team_role_list.find(({ role_id }) => role_id === player.id)!;
    return own.assist_status === assisting ? [] : (payAttempt(player) ?? refusal('讨伐次数不足'));
  },
  foes(player, target) {
    // More company makes the foes weaker for each player: the factor for boss 4 is 1 for one
    // player and about 0.58 for a team of three.
    const company = hunterOf(player).membership?.team.team_role_list.length ?? 1;
    const own = ownSide(player, teamFight);
    const [boss, ...guards] = otherSide(own, target, (0.8 + 0.05 * target) / company ** 0.5);
    return [{ ...boss!, person: bossOf(target).hero }, ...guards];
  },
  nameOf: (target) => bossOf(target).name,
  end(player, _target, { isWon }) {
    const { membership } = hunterOf(player);
    // The player may have left the team during the fight; then nothing is booked.
    if (!membership) return [];
    return finish(player, membership.team, isWon);
  },
};

/** One player against the guards of a boss. */
export const guardFights: FightMode = {
  begin: (_, target) => (isBoss(target) ? [] : refusal('该魔将不存在')),
  own: (player) => squadSide(player, loneFight),
  foes: (player, target) => otherSide(squadSide(player, loneFight), target, 0.9),
  nameOf: (target) => bossOf(target).name,
  end(player, target, { isWon }) {
    const { status } = hunterOf(player);
    // Any status means that the guards or the boss have been beaten before, so repeated victories
    // bring nothing and can't set a higher status back to Open.
    const isFirst = isWon && !status.has(target);
    if (isFirst) status.set(target, BossStatus.Open);
    const gains = isFirst ? firstPassOf(bossOf(target)) : [];
    const result = { is_success: isWon, match_type: loneFight, boss_id: target, rewards: stacksOf(gains) };
    return [...refundAll(player, gains), info(player), new m_team_boss_fight_result_toc(result)];
  },
};

// ---- what players ask for ----

/** The first of the server to beat a boss. */
export const champions = bosses.slice(0, 5).map(({ boss_id }) => {
  // Boss 4 was beaten by two, who stand at the outer places with a 0 between them. The times are
  // fixed when the module loads: 11 days back for boss 1, 7 for boss 5.
  const team = others.slice(boss_id, boss_id + (boss_id === 4 ? 2 : 3));
  const order_list = team.map(({ role_id }) => role_id);
  return new p_fb_team_lineup({
    team_id: boss_id,
    fb_id: boss_id,
    leader_id: team[0]!.role_id,
    pass_time: now() - (12 - boss_id) * 24 * hour,
    order_list: boss_id === 4 ? [order_list[0]!, 0, order_list[1]!] : order_list,
    role_list: team.map(
      (profile) => new p_troop_profile({ role_id: profile.role_id, profile, hero_list: heroesOf(profile) }),
    ),
  });
});

function claimFirstPass(player: Player, bossId: number): Answers {
  const { status } = hunterOf(player);
  // Also refuses a boss who hasn't been beaten yet, since only RewardWaits passes.
  if (status.get(bossId) !== BossStatus.RewardWaits) return refusal('奖励已领取');
  // Set before the answer is built, so that `info` reports the new status and a second claim is
  // refused.
  status.set(bossId, BossStatus.RewardTaken);
  return [...reward(player, firstPassOf(bossOf(bossId))), info(player)];
}

function claimOffline(player: Player, bossId: number): Answers {
  const { offline } = hunterOf(player);
  const place = offline.findIndex(({ boss_id }) => boss_id === bossId);
  // Taking the entry out is what prevents a second claim; without a match `gain` stays undefined.
  const [gain] = place < 0 ? [] : offline.splice(place, 1);
  if (!gain) return refusal('奖励已领取');
  const goods = gain.item_list.map(({ type_id, num }): Price => [type_id, num]);
  return [...reward(player, goods), info(player)];
}

/**
 * By the operation that the client names; one that isn't listed gets no answer.
 */
const operations: Readonly<Record<number, (player: Player, bossId: number) => Answers>> = {
  [Operation.Info]: info,
  [Operation.LineUps]: () => new m_team_boss_look_lineup_toc({ lineup_list: champions }),
  [Operation.ClaimFirstPass]: claimFirstPass,
  [Operation.Gains]: (player) => new m_team_boss_look_gains_toc({ gains: hunterOf(player).gains }),
  [Operation.Teams]: (player, boss_id) =>
    new m_team_boss_look_teams_toc({ boss_id, team_list: teamsFor(player, boss_id) }),
  [Operation.RecentMates]: (player) => new m_team_boss_recent_teammates_toc({ role_list: hunterOf(player).mates }),
  [Operation.SkipFight]: () => undefined,
  [Operation.Logs]: (player) => new m_team_boss_logs_toc({ list: hunterOf(player).logs }),
  [Operation.ClaimOffline]: claimOffline,
};

/** Bosses that players of several servers fight in teams. */
export const crossTeam = feature()
  .system(id.CROSS_TEAM, { name: '组队讨伐', about: '邀好友三路并进，讨伐强敌。', tab: 5, level: 42 })
  .trial(id.CROSS_TEAM, '与各服主公并肩作战', ITEM_HERO_STAGE_BIG, COST_GOLD)
  .help(
    79,
    '组队讨伐',
    '三位主公组成一队，共同讨伐魔将。',
    '每次讨伐消耗一次免费次数，用完后消耗讨伐令。',
    '次数用完后可选择助战，助战不消耗次数，也不获得奖励。',
  )
  .help(80, '加成说明', '与好友或同军团的主公组队，可提升伤害与免伤。', '满员的队伍讨伐成功后，额外获得一份掉落。')
  .table(tables.cfg_monster, guards)
  .table(
    tables.cfg_team_boss,
    rowsOf(
      tables.cfg_team_boss,
      bosses.flatMap((boss) => {
        const { boss_id, name, title, desc, kind, hero } = boss;
        const common = { boss_id, name, title, desc, boss_icon: String(hero.id), scenename: 'lair', pass: boss_id };
        const first = numbered('fst_reward_', firstPassOf(boss).map(cellOf));
        const shown = [...gainsOf(boss), teamBonus].map(([typeId]) => typeId).join('|');
        const skills = { normal_skill: hero.id * 10 + 1, anger_skill: hero.id * 10 + 2 };
        // Each boss has two rows: type 2 for the team fight, with the limits a leader can set, and
        // type 1 for the guards, with recommended powers and line-ups. For boss 2 the recommended
        // powers are 600000, 1200000 and 1800000.
        return [
          {
            ...common,
            ...first,
            ...firstOnServer(boss),
            ...skills,
            type: 2,
            kind,
            need_powers: powerLimits.join('|'),
            display_reward: shown,
          },
          {
            ...common,
            ...first,
            type: 1,
            recommend_powers: [1, 2, 3].map((step) => 300_000 * step * boss_id).join('|'),
            ...numbered('monster_lineup_', lineUps),
          },
        ];
      }),
    ),
  )
  .table(
    tables.cfg_team_boss_reward,
    bosses.map(({ boss_id }) => ({ boss_id, team_reward_1: cellOf(teamBonus) })),
  )
  .table(
    tables.cfg_team_boss_addn,
    [1, 2, 3].map((num) => ({ num, attr_1: `${attackCode}|${500 * num}`, attr_2: `${attackCode + 1}|${300 * num}` })),
  )
  .answer(m_team_boss_operate_tos, ({ op_type, boss_id }, player) => operations[op_type]?.(player, boss_id))
  .answer(m_team_boss_create_team_tos, (request, player) => found(player, request))
  .answer(m_team_boss_attend_tos, (request, player) => attend(player, request))
  .answer(m_team_boss_adjust_tos, ({ order_list }, player) => order(player, order_list))
  .happens(lookEvery, liveOn)
  .enter((player) => [info(player), tell(hunterOf(player).membership?.team)])
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_CREATE_TEAM_DIALOG, (player) => teamsFor(player, 2)[1]!)
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_DIFFICULTY_DIALOG, () => ({ boss_id: 2, isAssisting: false }))
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_INVITE_DIALOG, () => 501)
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_JOIN_DIALOG, () => 2)
  .opensWith(ModuleCommand.OPEN_CROSS_BOOK_DIALOG, () => 1)
  .opensWith(ModuleCommand.OPEN_CROSS_FIRST_PASS_DIALOG, () => 2)
  .opensWith(ModuleCommand.OPEN_CROSSTEAM_UNLOCK_DIALOG, () => tables.cfg_team_bossCache.get(5)!)
  .opensWith(ModuleCommand.OPEN_LOOK_BOSS_DIALOG, () => ({ stage: tables.cfg_team_bossCache1.get(5)!, guard: 1 }))
  .opensWith(ModuleCommand.OPEN_CROSS_GAINS_DIALOG, () => ({ gains: [gainOf(bossOf(1), 2), gainOf(bossOf(3), 1)] }))
  .opensWith(ModuleCommand.OPEN_CROSS_PROPERTY_ADD_DIALOG, () => ({ attributes: '伤害+5%  免伤+3%', drops: '1个' }))
  .opensWith(
    ModuleCommand.OPEN_CROSS_ASSIST_TIP_DIALOG,
    () => new m_team_boss_fight_result_toc({ match_type: teamFight }),
  );
