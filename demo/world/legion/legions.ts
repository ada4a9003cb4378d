import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { p_family_info, p_family_member, p_kv, p_role_profile } from '#core/net/sharedRecords';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import { m_family_info_change_toc, p_family_log, p_family_summary } from '#modules/legion/family/familyMessages';
import type { p_role } from '#modules/start/login/loginMessages';
import { type Answers, type Player, perPlayer } from '../../server/World.ts';
import type { Price } from '../costs.ts';
import { type Debt, settle } from '../endings.ts';
import { everybody, others } from '../others.ts';
import { presenceOf, wasHereToday } from '../people/presence.ts';
import { refusal } from '../refusal.ts';
import { ownLegion, roleOf } from '../role.ts';
import { rowsOf } from '../rows.ts';
import { hasPlayedToday, stageOf } from '../stages.ts';
import { day, now, thisWeek, today } from '../time.ts';

const { FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER } = FamilyDataCenter;

// ---- levels ----

const highest = 10;
const endless = 99_999_999;

/** What a legion of each level may have, and what the next level costs. */
export const legionLevels = rowsOf(
  ConfigManager.cfg_family,
  numbersFrom(0, highest)
    .slice(1)
    .map((level) => ({
      level,
      max_member: 10 + 4 * level,
      exp_limit: level === highest ? endless : 2000 * level,
      contrib_limit: 1500 * level,
      // The same as the whole price, as the client shows both numbers beside each other.
      cost_contrib: 1500 * level,
      title_num_1: `8|${level < 5 ? 1 : 2}`,
      title_num_2: '7|4',
      war_city_1: `1|${2 + level}`,
      war_city_2: `2|${2 + level}`,
      war_city_3: `3|${Math.floor(level / 2)}`,
      ...Object.fromEntries([4, 5, 6, 7, 8].map((type) => [`across_war_city_${type}`, `${type}|${1 + level}`])),
    })),
);

// ---- what happens there, by the rows of the log's table ----

export const Happening = { Founded: 1, LevelUp: 2, Donated: 3, Joined: 11, Left: 12, Fired: 13, Title: 14, Owner: 15 };

const events = 0;
const members = 1;
export const legionLog = [
  { log_type: Happening.Founded, template: '|role|创建了军团', page_id: events },
  { log_type: Happening.LevelUp, template: '军团升至|int|级', page_id: events },
  { log_type: Happening.Donated, template: '|role|为军团捐献了物资', page_id: events },
  { log_type: Happening.Joined, template: '|role|加入了军团', page_id: members },
  { log_type: Happening.Left, template: '|role|离开了军团', page_id: members },
  { log_type: Happening.Fired, template: '|role|被请出军团', page_id: members },
  { log_type: Happening.Title, template: '|role|成为|family_title|', page_id: members },
  { log_type: Happening.Owner, template: '|role|成为新的军团长', page_id: members },
];

// ---- legions ----

const nothingToday = { today_contrib: 0, today_active: 0 };

export class Legion {
  readonly info: p_family_info;
  /** How many members the legion has that aren't known by name. They don't count as places that are free. */
  readonly crowd: number;
  applicants: p_role_profile[] = [];
  logs: p_family_log[] = [];
  /** The day and the week for which the members' deeds are counted. */
  private countedSince = { day: today(), week: thisWeek() };

  constructor(info: Partial<p_family_info>, crowd = 0) {
    this.info = new p_family_info({ create_time: now() - 20 * day, ...info });
    this.crowd = crowd;
    this.count();
  }

  /** Counts members and their power anew. To be called after members have come, gone or grown. */
  count(): void {
    const { info } = this;
    info.cur_members = info.members.length + this.crowd;
    info.power = info.members.reduce((sum, { power }) => sum + power, this.crowd * 260_000);
  }

  /** Sets back what the members have done when a new day or week has begun. */
  beginAnew(): void {
    const { day, week } = this.countedSince;
    this.countedSince = { day: today(), week: thisWeek() };
    const { members } = this.info;
    if (day !== this.countedSince.day) for (const member of members) Object.assign(member, nothingToday);
    if (week !== this.countedSince.week) for (const member of members) member.family_active = 0;
  }

  get maxMembers(): number {
    return legionLevels.find(({ level }) => level === this.info.level)!.max_member;
  }

  get isFull(): boolean {
    return this.info.cur_members >= this.maxMembers;
  }

  get summary(): p_family_summary {
    const { info, maxMembers: max_members } = this;
    const { family_id, level, create_role_id, owner_role_id, cur_members, is_audit, level_limit, power_limit } = info;
    const { create_time, flag_id, family_name, owner_role_name, flag_name } = info;
    return new p_family_summary({
      family_id,
      level,
      create_role_id,
      owner_role_id,
      cur_members,
      max_members,
      is_audit,
      level_limit,
      power_limit,
      create_time,
      flag_id,
      family_name,
      owner_role_name,
      flag_name,
    });
  }

  member(roleId: number): p_family_member | undefined {
    return this.info.members.find(({ role_id }) => role_id === roleId);
  }

  add(member: p_family_member): void {
    this.info.members = [...this.info.members, member];
    this.count();
    this.note(Happening.Joined, member);
  }

  remove(member: p_family_member, why: number): void {
    this.info.members = this.info.members.filter((one) => one !== member);
    this.count();
    this.note(why, member);
  }

  /** Gives the legion experience. Returns the message that tells it. */
  gain(exp: number): m_family_info_change_toc {
    this.info.exp += exp;
    return new m_family_info_change_toc({ changes: [new p_kv({ key: 10, val: this.info.exp })] });
  }

  /** Makes a member the leader. The former one becomes a plain member. */
  lead(member: p_family_member): void {
    const before = this.member(this.info.owner_role_id);
    if (before) before.family_title = FAMILY_TITLE_CHEN_YUAN;
    member.family_title = FAMILY_TITLE_OWNER;
    Object.assign(this.info, { owner_role_id: member.role_id, owner_role_name: member.role_name });
    this.note(Happening.Owner, member);
  }

  note(log_type: number, who: p_family_member | null, ...params: (string | number)[]): void {
    const role = who ? [who.role_name, who.role_id] : [];
    this.logs.unshift(new p_family_log({ log_type, time: now(), params: [...role, ...params].map(String) }));
  }
}

/** What some members have done for their legion, today and in all. Others have done nothing today. */
const devotion: readonly (readonly [today: number, ever: number])[] = [
  [120, 7460],
  [100, 6020],
  [60, 5180],
  [60, 2940],
  [20, 1620],
];

/** Another player as a member of his legion. */
export function memberOf(profile: p_role_profile, family_title = FAMILY_TITLE_CHEN_YUAN): p_family_member {
  const { role_id, role_name, level, vip_level, head, power, prefix, qq_vip } = profile;
  const [contrib, total_contrib] = devotion[others.indexOf(profile)] ?? [0, 300];
  return new p_family_member({
    role_id,
    role_name,
    role_level: level,
    vip_level,
    head,
    power,
    prefix,
    qq_vip,
    family_title,
    join_time: now() - 20 * day,
    today_contrib: contrib,
    family_contrib: Math.round(0.65 * total_contrib),
    total_contrib,
    today_active: contrib / 2,
    family_active: 3 * contrib,
  });
}

/** A player who has just joined, and done nothing for the legion yet. */
export const justJoined = (profile: p_role_profile): p_family_member =>
  Object.assign(memberOf(profile), {
    join_time: now(),
    today_contrib: 0,
    family_contrib: 0,
    total_contrib: 0,
    today_active: 0,
    family_active: 0,
  });

/** A legion of players whom one can meet. The first of them leads it. */
function legionOf(family_id: number, info: Partial<p_family_info>): Legion {
  const profiles = others.filter((one) => one.family_id === family_id);
  const titles = [FAMILY_TITLE_OWNER, FAMILY_TITLE_ELITE, FAMILY_TITLE_ELITE];
  const [owner] = profiles;
  const legion = new Legion({
    family_id,
    family_name: owner.family_name,
    create_role_id: owner.role_id,
    owner_role_id: owner.role_id,
    owner_role_name: owner.role_name,
    members: profiles.map((one, index) => memberOf(one, titles[index])),
    ...info,
  });
  const { members } = legion.info;
  legion.note(Happening.Founded, members[0]);
  for (const member of members.slice(1)) legion.note(Happening.Joined, member);
  for (const member of members.slice(0, 4)) legion.note(Happening.Donated, member);
  legion.note(Happening.LevelUp, null, legion.info.level);
  legion.logs.forEach((log, age) => {
    log.time -= age * day;
  });
  return legion;
}

/** A legion of members without names, but for the leader, whom players meet in the arena. */
function crowded(owner: p_role_profile, info: Partial<p_family_info>, crowd: number): Legion {
  const { role_id, role_name } = owner;
  return new Legion({ create_role_id: role_id, owner_role_id: role_id, owner_role_name: role_name, ...info }, crowd);
}

function foundLegions(): Legion[] {
  const strangers = everybody.slice(others.length);
  return [
    legionOf(301, {
      level: 5,
      flag_name: '雨',
      public_notice: '小楼一夜听春雨。每日捐献，每晚八点国战，互帮互助！',
      is_audit: true,
      level_limit: 40,
      exp: 8460,
      total_contrib: 6820,
    }),
    legionOf(302, {
      level: 4,
      flag_name: '盟',
      public_notice: '天下英雄，尽在此盟。',
      is_audit: true,
      level_limit: 50,
      exp: 2600,
      total_contrib: 900,
    }),
    legionOf(303, {
      level: 2,
      flag_name: '梅',
      public_notice: '青梅煮酒，来者皆是客。',
      level_limit: 18,
      exp: 700,
      total_contrib: 300,
    }),
    crowded(strangers[18], { family_id: 304, family_name: '虎贲营', level: 8, flag_name: '虎' }, 42),
    crowded(strangers[24], { family_id: 305, family_name: '龙城飞将', level: 7, flag_name: '龙' }, 38),
  ];
}

/** The level of the role from which players can be in a legion. */
export const legionsOpenAt = 18;

/** Whether the player was in a legion already when he first came. */
export const hasComeAsMember = (player: Player) => stageOf(player).level >= legionsOpenAt;

/** The legions of a player's server. Most returning players are a deputy in the first one, and some lead it. */
export const serverOf = perPlayer((player) => {
  const legions = foundLegions();
  const [home] = legions;
  for (const member of legions.flatMap(({ info }) => info.members)) {
    if (!wasHereToday(player, member.role_id)) Object.assign(member, nothingToday);
  }
  if (hasComeAsMember(player)) {
    home.info.members.push(
      Object.assign(newMember(roleOf(player), FAMILY_TITLE_SEC_OWNER), {
        join_time: now() - 12 * day,
        today_contrib: 60,
        family_contrib: 1800,
        total_contrib: 2400,
        today_active: 40,
        family_active: 220,
      }),
    );
    if (player.account.startsWith('leader')) home.lead(home.member(player.id)!);
    home.applicants = others.filter(({ family_id }) => family_id === 0).slice(0, hasPlayedToday(player) ? 0 : 2);
  }
  return {
    legions,
    /** The legions that the player has asked to let him in. */
    asked: [] as number[],
    /**
     * How many legions the player has founded. Each gets a number of its own, so that nothing of a dissolved one passes
     * to the next.
     */
    founded: 0,
    timesLeft: 0,
    lastLeft: 0,
  };
});

const homeOf = (player: Player) => serverOf(player).legions.find((one) => one.member(player.id));

/** The number of the player's legion; 0 if he is in none. */
export const legionIdOf = (player: Player) => homeOf(player)?.info.family_id ?? 0;

export const noLegion = '主公还没有军团';

/** Only lets members of a legion make a request. */
export const asMember =
  <Request>(answer: (player: Player, request: Request) => Answers) =>
  (request: Request, player: Player): Answers =>
    legionFor(player) ? answer(player, request) : refusal(noLegion);

/** The player's legion, with all members as they are now. */
export function legionFor(player: Player): Legion | undefined {
  const legion = homeOf(player);
  legion?.beginAnew();
  const own = legion?.member(player.id);
  for (const member of legion?.info.members ?? []) Object.assign(member, presenceOf(player, member.role_id));
  if (own) Object.assign(own, entryOf(roleOf(player)));
  // The leader may have changed his name.
  if (own && legion!.info.owner_role_id === player.id) legion!.info.owner_role_name = own.role_name;
  legion?.count();
  return legion;
}

/** Another player, with the present name of the legion that he is in now. */
export function withLegion(player: Player, profile: p_role_profile): p_role_profile {
  const { legions } = serverOf(player);
  const { role_id } = profile;
  const home = legions.find((one) => one.info.owner_role_id === role_id || one.member(role_id))?.info;
  const hasLeft = !home && legions.some(({ info }) => info.family_id === profile.family_id);
  if (!home && !hasLeft) return profile;
  const { family_id = 0, family_name = '' } = home ?? {};
  return new p_role_profile({ ...profile, family_id, family_name });
}

/** Whether the player leads his legion or is a deputy. */
export function isOfficer(player: Player): boolean {
  const title = homeOf(player)?.member(player.id)?.family_title;
  return title === FAMILY_TITLE_OWNER || title === FAMILY_TITLE_SEC_OWNER;
}

/** What a place of the legion brings its head or a deputy besides. */
export function gainsOfPost(player: Player | undefined, ofHead: Price, ofDeputy: Price): Price[] {
  const post = player && legionFor(player)?.member(player.id)?.family_title;
  if (post === FAMILY_TITLE_OWNER) return [ofHead];
  return post === FAMILY_TITLE_SEC_OWNER ? [ofDeputy] : [];
}

/** Whether the player has founded his legion, so that nothing was done there before him. */
export const hasFounded = (player: Player) => legionFor(player)?.info.create_role_id === player.id;

/** A score that the members of a legion have reached together. The player keeps one for each legion that he was in. */
export class SharedScore {
  private readonly scores = new WeakMap<Legion, number>();
  private readonly usual: number;

  /** `usual` is the score of a legion in which others were active before the player came. */
  constructor(usual: number) {
    this.usual = usual;
  }

  in(player: Player): number {
    const legion = legionFor(player);
    return (legion && this.scores.get(legion)) ?? (hasFounded(player) ? 0 : this.usual);
  }

  add(player: Player, by: number): void {
    this.scores.set(legionFor(player)!, this.in(player) + by);
  }
}

/** What legions owe a player who leaves: the rewards that he has earned there and not taken. */
export const partings: Debt[] = [];

/** Lets the player leave his legion. */
export function part(player: Player): void {
  for (const debt of partings) settle(player, debt);
  const home = legionFor(player)!;
  home.remove(home.member(player.id)!, Happening.Left);
}

ownLegion.of = (player) => legionFor(player)?.info;

function entryOf({ base: { role_name, head, head_frame }, attr }: p_role): Partial<p_family_member> {
  const { level: role_level, vip_level, power, prefix } = attr;
  return { role_name, head, head_frame, role_level, vip_level, power, prefix, is_online: true, login_time: now() };
}

/** The player as a new member of a legion. */
export function newMember(role: p_role, family_title = FAMILY_TITLE_CHEN_YUAN): p_family_member {
  return new p_family_member({ role_id: role.base.role_id, family_title, join_time: now(), ...entryOf(role) });
}
