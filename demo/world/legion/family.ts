import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import type { Message } from '#core/net/codec';
import type { p_family_member } from '#core/net/sharedRecords';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import {
  m_family_apply_list_toc,
  m_family_apply_list_tos,
  m_family_audit_limit_toc,
  m_family_audit_limit_tos,
  m_family_create_toc,
  m_family_create_tos,
  m_family_flagname_toc,
  m_family_flagname_tos,
  m_family_join_toc,
  m_family_join_tos,
  m_family_list_toc,
  m_family_list_tos,
  m_family_logs_toc,
  m_family_logs_tos,
  m_family_members_toc,
  m_family_members_tos,
  m_family_operate_toc,
  m_family_operate_tos,
  m_family_rename_toc,
  m_family_rename_tos,
  m_family_reply_join_toc,
  m_family_reply_join_tos,
  m_family_self_toc,
  m_family_self_tos,
  m_family_set_owner_toc,
  m_family_set_owner_tos,
  m_family_set_title_toc,
  m_family_set_title_tos,
  m_family_transfer_count_toc,
  m_family_transfer_join_toc,
  m_family_transfer_join_tos,
  m_family_update_notice_toc,
  m_family_update_notice_tos,
  m_family_uplevel_toc,
  m_family_uplevel_tos,
  p_family_request,
} from '#modules/legion/family/familyMessages';
import { m_role_family_change_toc } from '#modules/people/role/roleMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { type Price, pay, shortage } from '../costs.ts';
import { others } from '../others.ts';
import { recruit } from '../people/chat.ts';
import { sendOrder } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { vipLevelFor } from '../shop/payment.ts';
import { day, hour, now } from '../time.ts';
import {
  Happening,
  justJoined,
  Legion,
  legionFor,
  legionLevels,
  legionLog,
  legionsOpenAt,
  newMember,
  noLegion,
  part,
  serverOf,
} from './legions.ts';

const { FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER } = FamilyDataCenter;
const { OP_TYPE_LEAVE, OP_TYPE_FIRE, OP_TYPE_IMPEACH, OP_TYPE_SEND_INVITE, NOTICE_WAR_ORDER } = FamilyDataCenter;

const foundingPrice: Price = [ItemConst.COST_GOLD, 500];
const renamingPrice: Price = [ItemConst.COST_GOLD, 300];
const flagPrice: Price = [ItemConst.COST_GOLD, 100];
const impeachHours = 48;
const freeQuits = 2;

// ---- rights ----

interface Member {
  readonly legion: Legion;
  readonly self: p_family_member;
  readonly player: Player;
}

/** Only lets members with a high enough title make a request. */
const from =
  <Request>(title: number, answer: (request: Request, member: Member) => Answers) =>
  (request: Request, player: Player): Answers => {
    const legion = legionFor(player);
    const self = legion?.member(player.id);
    if (!legion || !self) return refusal(noLegion);
    return self.family_title >= title ? answer(request, { legion, self, player }) : refusal('权限不足');
  };

/** Refuses what a leader wants to do with a member whose title isn't lower than his own. */
const below = ({ legion, self }: Member, roleId: number) => {
  const target = legion.member(roleId);
  return target && target.family_title < self.family_title ? target : undefined;
};

// ---- what a player is told ----

function overview(player: Player): m_family_self_toc {
  const { timesLeft: quit_times, lastLeft: last_quit_time } = serverOf(player);
  return new m_family_self_toc({ quit_times, last_quit_time, family_info: legionFor(player)?.info });
}

function applications({ applicants }: Legion): m_family_apply_list_toc {
  const apply_list = applicants.map((profile) => {
    return new p_family_request({ role_id: profile.role_id, mtime: now() - hour, profile });
  });
  return new m_family_apply_list_toc({ apply_list });
}

function legionList(player: Player): m_family_list_toc {
  const { legions, asked, lastLeft } = serverOf(player);
  return new m_family_list_toc({
    family_list: legions.map(({ summary }) => summary),
    request_family_id: asked,
    last_quit_time: lastLeft,
  });
}

const moved = ({ family_id, family_name } = { family_id: 0, family_name: '' }) =>
  new m_role_family_change_toc({ family_id, family_name });

// ---- founding and joining ----

function found(player: Player, request: m_family_create_tos): Answers {
  const state = serverOf(player);
  const { legions } = state;
  const { family_name, flag_name, notice: public_notice, is_audit, level_limit, power_limit } = request;
  const vipLevel = vipLevelFor(PaymentDataCenter.CREATE_FAMILY);
  if (legionFor(player)) return refusal('主公已有军团');
  if (roleOf(player).attr.vip_level < vipLevel) return refusal(`VIP${vipLevel}可创建军团`);
  const fault = faultOf(family_name, { legions });
  if (fault) return refusal(fault);
  const paid = pay(player, [foundingPrice]);
  if (!paid) return shortage(player, [foundingPrice]);
  const founder = newMember(roleOf(player), FAMILY_TITLE_OWNER);
  const { role_id, role_name } = founder;
  const legion = new Legion({
    family_id: 401 + state.founded++,
    level: 1,
    family_name,
    flag_name,
    public_notice,
    is_audit,
    level_limit,
    power_limit,
    create_role_id: role_id,
    owner_role_id: role_id,
    owner_role_name: role_name,
    members: [founder],
  });
  legion.note(Happening.Founded, founder);
  legions.push(legion);
  state.asked = [];
  return [...paid, new m_family_create_toc({ family_info: legion.info })];
}

const movesPerDay = 3;
const movesOf = perDay(() => ({ count: 0 }));
const movesMade = (player: Player) => new m_family_transfer_count_toc({ count: movesOf(player).count });

/** Lets the player join a legion, and leave the one that he was in. */
function enter(player: Player, legion: Legion): Message[] {
  const state = serverOf(player);
  state.asked = [];
  legion.add(newMember(roleOf(player)));
  return [moved(legion.info), overview(player), movesMade(player)];
}

/** Whether somebody has the level and the power that the legion's leaders ask for. */
const mayJoin = ({ info }: Legion, { level, power }: { level: number; power: number }) =>
  level >= info.level_limit && power >= info.power_limit;

function join(player: Player, familyId: number): Answers {
  const { legions, asked, timesLeft, lastLeft } = serverOf(player);
  const legion = legions.find(({ info }) => info.family_id === familyId);
  if (legionFor(player)) return refusal('主公已有军团');
  if (!legion) return refusal('该军团已解散');
  if (legion.isFull) return refusal('该军团已满员');
  if (!mayJoin(legion, roleOf(player).attr)) return refusal('未达到入团条件');
  if (timesLeft > freeQuits && now() - lastLeft < day) return refusal('退出军团不久，暂时不能加入军团');
  const auto_join = !legion.info.is_audit;
  const answer = new m_family_join_toc({ return_self: true, auto_join, family_id: familyId });
  if (auto_join) return [answer, ...enter(player, legion)];
  if (!asked.includes(familyId)) asked.push(familyId);
  return answer;
}

/** Takes the player straight from one legion to another. */
function transfer(player: Player, familyId: number): Answers {
  const state = serverOf(player);
  const home = legionFor(player);
  const self = home?.member(player.id);
  if (!home || !self) return join(player, familyId);
  const legion = state.legions.find(({ info }) => info.family_id === familyId);
  if (self.family_title === FAMILY_TITLE_OWNER) return refusal('军团长无法转团');
  if (!legion || legion.isFull) return refusal('该军团已满员');
  if (!mayJoin(legion, roleOf(player).attr)) return refusal('未达到入团条件');
  if (movesOf(player).count >= movesPerDay) return refusal('今日次数已用完');
  const auto_join = !legion.info.is_audit;
  const answer = new m_family_transfer_join_toc({ return_self: true, auto_join, family_id: familyId });
  if (auto_join) return [answer, ...move(player, legion)];
  if (!state.asked.includes(familyId)) state.asked.push(familyId);
  return answer;
}

/** Lets the player change his legion, and counts it. */
function move(player: Player, legion: Legion): Message[] {
  movesOf(player).count++;
  part(player);
  return enter(player, legion);
}

// ---- what leaders do ----

function answerApplicants(
  { reply_type, target_role_id }: m_family_reply_join_tos,
  { legion, player }: Member,
): Answers {
  const chosen = legion.applicants.filter(({ role_id }) => target_role_id === 0 || role_id === target_role_id);
  const isAgreed = reply_type === 1;
  if (chosen.length === 0) return refusal('该申请已失效');
  if (isAgreed && legion.info.cur_members + chosen.length > legion.maxMembers) return refusal('军团已满员');
  legion.applicants = legion.applicants.filter((one) => !chosen.includes(one));
  const answer = new m_family_reply_join_toc({ reply_type, target_role_id });
  if (!isAgreed) return answer;
  for (const profile of chosen) legion.add(justJoined(profile));
  return [answer, overview(player)];
}

const titles = [FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER];

function setTitle({ role_id, title }: m_family_set_title_tos, member: Member): Answers {
  const target = below(member, role_id);
  const { legion, self } = member;
  const seconds = legion.info.members.filter(({ family_title }) => family_title === FAMILY_TITLE_SEC_OWNER).length;
  const [, places] = legionLevels[legion.info.level - 1].title_num_1!.split('|').map(Number);
  if (!titles.includes(title)) return refusal('没有该职位');
  if (!target || title > self.family_title || title === FAMILY_TITLE_OWNER) return refusal('权限不足');
  if (title === FAMILY_TITLE_SEC_OWNER && seconds >= places) return refusal('副军团长人数已满');
  target.family_title = title;
  legion.note(Happening.Title, target, title);
  return new m_family_set_title_toc({ return_self: true, role_id, title, role_name: target.role_name });
}

function levelUp({ legion }: Member): Answers {
  const { info } = legion;
  const { exp_limit, contrib_limit, cost_contrib } = legionLevels[info.level - 1];
  if (info.level === legionLevels.length) return refusal('军团已满级');
  if (info.exp < exp_limit) return refusal('军团经验不足');
  if (info.total_contrib < contrib_limit) return refusal('军团贡献不足');
  info.level += 1;
  info.exp -= exp_limit;
  info.total_contrib -= cost_contrib;
  legion.note(Happening.LevelUp, null, info.level);
  const { level: new_level, exp, total_contrib } = info;
  return new m_family_uplevel_toc({ return_self: true, new_level, exp, total_contrib });
}

const shortestName = 2;
const longestName = 7;

/** Why a legion can't have this name; empty if it can. */
function faultOf(name: string, { legions }: { legions: readonly Legion[] }): string {
  if (name.length < shortestName || name.length > longestName) return `军团名称须为${shortestName}至${longestName}个字`;
  return legions.some(({ info }) => info.family_name === name) ? '该军团名称已被使用' : '';
}

/** Takes a price for a change of the legion. */
function buy(player: Player, price: Price, change: () => Message): Answers {
  const paid = pay(player, [price]);
  return paid ? [...paid, change()] : shortage(player, [price]);
}

function rename({ family_name }: m_family_rename_tos, { legion, player }: Member): Answers {
  const fault = faultOf(family_name, serverOf(player));
  if (fault) return refusal(fault);
  return buy(player, renamingPrice, () => {
    legion.info.family_name = family_name;
    return new m_family_rename_toc({ return_self: true, family_name });
  });
}

/** Publishes a notice of the legion. A war order is also sent to all members by letter, the writer included. */
function notify({ op_type, title, content }: m_family_update_notice_tos, { legion, player, self }: Member): Answers {
  const answer = new m_family_update_notice_toc({ op_type, content });
  if (op_type === NOTICE_WAR_ORDER) return [answer, sendOrder(player, title, content, self.family_title)];
  legion.info.public_notice = content;
  return answer;
}

// ---- leaving, firing, impeaching ----

function operate({ op_type, target_id }: m_family_operate_tos, member: Member): Answers {
  const answer = new m_family_operate_toc({ return_self: true, op_type, target_id });
  const { legion, self, player } = member;
  if (op_type === OP_TYPE_LEAVE) return leave(member, answer);
  if (op_type === OP_TYPE_FIRE) {
    const target = self.family_title >= FAMILY_TITLE_SEC_OWNER && below(member, target_id);
    if (!target) return refusal('权限不足');
    legion.remove(target, Happening.Fired);
    return [answer, overview(player)];
  }
  if (op_type === OP_TYPE_IMPEACH) {
    const owner = legion.member(legion.info.owner_role_id);
    if (owner && (owner.is_online || now() - owner.last_offline_time < impeachHours * hour)) {
      return refusal('军团长还未离开太久');
    }
    legion.lead(self);
    return answer;
  }
  const mayCall = op_type === OP_TYPE_SEND_INVITE && self.family_title >= FAMILY_TITLE_SEC_OWNER;
  return mayCall ? [answer, recruit(player, legion.info)] : refusal('权限不足');
}

function leave({ legion, self, player }: Member, answer: m_family_operate_toc): Answers {
  const state = serverOf(player);
  const isAlone = legion.info.members.length === 1;
  if (self.family_title === FAMILY_TITLE_OWNER && !isAlone) return refusal('请先转让军团长');
  part(player);
  if (isAlone) state.legions = state.legions.filter((one) => one !== legion);
  state.timesLeft += 1;
  state.lastLeft = now();
  return [answer, moved()];
}

// ---- what others do ----

/** Lets the player into a legion that he has asked to join, after a while. */
function letIn(player: Player): Answers {
  const { legions, asked } = serverOf(player);
  const legion = legions.find(({ info }) => info.family_id === asked[0]);
  const home = legionFor(player);
  if (!legion || legion.isFull || home?.info.owner_role_id === player.id) return undefined;
  return home ? move(player, legion) : enter(player, legion);
}

/** Lets strangers ask to join the player's legion. If nobody has to be asked, they join at once. */
function askToJoin(player: Player): Answers {
  const { legions } = serverOf(player);
  const home = legionFor(player);
  if (!home) return undefined;
  const isFree = ({ role_id }: { role_id: number }) =>
    !legions.some((one) => one.member(role_id) || one.applicants.some((asking) => asking.role_id === role_id));
  const stranger = others.find((one) => isFree(one) && mayJoin(home, one));
  if (!stranger || home.isFull) return undefined;
  if (!home.info.is_audit) {
    home.add(justJoined(stranger));
    return overview(player);
  }
  home.applicants.push(stranger);
  return applications(home);
}

const settings = {
  create_family_cost_gold: foundingPrice[1],
  rename_cost_gold: renamingPrice[1],
  rename_flag_cost_gold: flagPrice[1],
  public_notice_length: 101,
  // The client takes the second number as the first length that is too long.
  family_name_length_limit: `${shortestName}|${longestName + 1}`,
  leave_interval_time: day,
  free_quit_times: freeQuits,
  free_quit_level: 20,
};

/** Legions: whoever is in none joins one or founds one; their leaders decide, and pay for it. */
export const family = feature()
  .system(id.MENU_TAB_6, {
    name: '军团',
    about: '结交同袍，共建军团。',
    level: legionsOpenAt,
    announced: legionsOpenAt,
  })
  .system(id.FAMILY, { name: '军团', tab: 6, level: legionsOpenAt, isPart: true })
  // Missions lead to the legion by this system.
  .system(id.FAMILY, {
    name: '军团',
    tab: 6,
    level: legionsOpenAt,
    isPart: true,
    page: FamilyDataCenter.SUB_ID_FAMILY_MISSION,
  })
  .system(id.FAMILY_TRANSFER, { name: '转团', day: 20, isPart: true })
  .system(id.FAMILY_NOT_JOIN, { name: '军团', tab: 6, level: legionsOpenAt, isPart: true })
  .table(tables.cfg_family, legionLevels)
  .table(tables.cfg_family_log, legionLog)
  .table(
    tables.cfg_family_etc,
    Object.entries(settings).map(([key, value]) => ({ key, value: String(value) })),
  )
  .sparseTable(tables.cfg_game_desc, [
    { id: 78, desc: '完成军团任务（军团捐献、辎重赠送）可获得活跃。每周一零点重新计算本周活跃。' },
  ])
  .answer(m_family_list_tos, (_, player) => legionList(player))
  .answer(m_family_create_tos, (request, player) => found(player, request))
  .answer(m_family_join_tos, ({ family_id }, player) => join(player, family_id))
  .answer(m_family_transfer_join_tos, ({ family_id }, player) => transfer(player, family_id))
  .answer(m_family_self_tos, (_, player) => overview(player))
  .answer(
    m_family_members_tos,
    from(FAMILY_TITLE_CHEN_YUAN, (_, { legion }) => {
      return new m_family_members_toc({ impeach_hour: impeachHours, members: legion.info.members });
    }),
  )
  .answer(
    m_family_logs_tos,
    from(FAMILY_TITLE_CHEN_YUAN, (_, { legion }) => new m_family_logs_toc({ logs: legion.logs })),
  )
  .answer(
    m_family_apply_list_tos,
    from(FAMILY_TITLE_SEC_OWNER, (_, { legion }) => applications(legion)),
  )
  .answer(m_family_reply_join_tos, from(FAMILY_TITLE_SEC_OWNER, answerApplicants))
  .answer(
    m_family_audit_limit_tos,
    from(FAMILY_TITLE_SEC_OWNER, ({ is_audit, level_limit, power_limit }, { legion }) => {
      Object.assign(legion.info, { is_audit, level_limit, power_limit });
      return new m_family_audit_limit_toc({ return_self: true, is_audit, level_limit, power_limit });
    }),
  )
  .answer(
    m_family_uplevel_tos,
    from(FAMILY_TITLE_SEC_OWNER, (_, member) => levelUp(member)),
  )
  .answer(m_family_set_title_tos, from(FAMILY_TITLE_SEC_OWNER, setTitle))
  .answer(
    m_family_set_owner_tos,
    from(FAMILY_TITLE_OWNER, ({ role_id }, { legion }) => {
      const heir = legion.member(role_id);
      if (!heir) return refusal('该玩家不在军团中');
      legion.lead(heir);
      return new m_family_set_owner_toc({ return_self: true });
    }),
  )
  .answer(m_family_rename_tos, from(FAMILY_TITLE_OWNER, rename))
  .answer(
    m_family_flagname_tos,
    from(FAMILY_TITLE_OWNER, ({ flag_name }, { legion, player }) =>
      buy(player, flagPrice, () => {
        legion.info.flag_name = flag_name;
        return new m_family_flagname_toc({ return_self: true, flag_name });
      }),
    ),
  )
  .answer(m_family_update_notice_tos, from(FAMILY_TITLE_SEC_OWNER, notify))
  .answer(m_family_operate_tos, from(FAMILY_TITLE_CHEN_YUAN, operate))
  .enter(movesMade)
  .happens(40, letIn)
  .happens(600, askToJoin)
  .opensWith(ModuleCommand.OPEN_FAMILY_RANK_DIALOG, () => RankKeys.RANK_KEY_FAMILY_POWER)
  .opensWith(ModuleCommand.OPEN_FAMILY_ALERT_DIALOG, () => ({ type: 5 }))
  .opensWith(ModuleCommand.OPEN_FAMILY_BUILD_LV_UP_DIALOG, () => ({ buildType: 1 }));
