/** What the members of a legion decide: its leaders about the legion and its people, each of them about himself. */
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import {
  m_family_operate_toc,
  type m_family_operate_tos,
  m_family_rename_toc,
  type m_family_rename_tos,
  m_family_reply_join_toc,
  type m_family_reply_join_tos,
  m_family_set_title_toc,
  type m_family_set_title_tos,
  m_family_update_notice_toc,
  type m_family_update_notice_tos,
  m_family_uplevel_toc,
} from '#modules/legion/family/familyMessages';
import type { Answers, Player } from '../../server/World.ts';
import { type Price, pay, shortage } from '../costs.ts';
import { recruit } from '../people/chat.ts';
import { sendOrder } from '../people/letter.ts';
import { refusal } from '../refusal.ts';
import { hour, now } from '../time.ts';
import { faultOf } from './joining.ts';
import { Happening, justJoined, legionLevels, part, serverOf } from './legions.ts';
import { below, type Member, moved, overview } from './members.ts';

const { FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER } = FamilyDataCenter;
const { OP_TYPE_LEAVE, OP_TYPE_FIRE, OP_TYPE_IMPEACH, OP_TYPE_SEND_INVITE, NOTICE_WAR_ORDER } = FamilyDataCenter;

export const renamingPrice: Price = [ItemConst.COST_GOLD, 300];
export const flagPrice: Price = [ItemConst.COST_GOLD, 100];
/**
 * Counted from the owner's last time offline; at exactly 48 hours he can be impeached.
 */
export const impeachHours = 48;

// ---- what leaders do ----

export function answerApplicants(
  { reply_type, target_role_id }: m_family_reply_join_tos,
  { legion, player }: Member,
): Answers {
  // A target of 0 picks all applicants at once; any other id picks at most the one who has it.
  const chosen = legion.applicants.filter(({ role_id }) => target_role_id === 0 || role_id === target_role_id);
  // Any reply other than 1 is a rejection.
  const isAgreed = reply_type === 1;
  if (chosen.length === 0) return refusal('该申请已失效');
  // Accepting is all or nothing: with two places left and three chosen, nobody gets in and all
  // three applications stay open.
  if (isAgreed && legion.info.cur_members + chosen.length > legion.maxMembers) return refusal('军团已满员');
  // Chosen applicants leave the list whether they are accepted or rejected, so a repeated reply
  // finds them gone.
  legion.applicants = legion.applicants.filter((one) => !chosen.includes(one));
  const answer = new m_family_reply_join_toc({ reply_type, target_role_id });
  if (!isAgreed) return answer;
  for (const profile of chosen) legion.add(justJoined(profile));
  return [answer, overview(player)];
}

/**
 * The titles that a request may name; any other number is refused before it can reach a member.
 */
const titles = [FAMILY_TITLE_CHEN_YUAN, FAMILY_TITLE_ELITE, FAMILY_TITLE_SEC_OWNER, FAMILY_TITLE_OWNER];

export function setTitle({ role_id, title }: m_family_set_title_tos, member: Member): Answers {
  const target = below(member, role_id);
  const { legion, self } = member;
  const seconds = legion.info.members.filter(({ family_title }) => family_title === FAMILY_TITLE_SEC_OWNER).length;
  // The second number in the text, split at the bar, is how many vice leaders this level allows:
  // '1|2' would give 2. Levels start at 1 and rows at 0, hence the subtraction.
  const [, places] = legionLevels[legion.info.level - 1].title_num_1!.split('|').map(Number);
  if (!titles.includes(title)) return refusal('没有该职位');
  // Relies on title numbers rising with rank. A member can hand out titles up to his own, but
  // ownership can't be given away here, whoever asks.
  if (!target || title > self.family_title || title === FAMILY_TITLE_OWNER) return refusal('权限不足');
  if (title === FAMILY_TITLE_SEC_OWNER && seconds >= places) return refusal('副军团长人数已满');
  target.family_title = title;
  legion.note(Happening.Title, target, title);
  return new m_family_set_title_toc({ return_self: true, role_id, title, role_name: target.role_name });
}

export function levelUp({ legion }: Member): Answers {
  const { info } = legion;
  // The row of the present level, read before the level rises; taken afterwards, it would charge
  // the limits of the next one.
  const { exp_limit, contrib_limit, cost_contrib } = legionLevels[info.level - 1];
  if (info.level === legionLevels.length) return refusal('军团已满级');
  if (info.exp < exp_limit) return refusal('军团经验不足');
  if (info.total_contrib < contrib_limit) return refusal('军团贡献不足');
  info.level += 1;
  // Experience beyond the limit is kept: 1200 against a limit of 1000 leaves 200. Contribution has
  // to reach contrib_limit, but only cost_contrib is taken from it.
  info.exp -= exp_limit;
  info.total_contrib -= cost_contrib;
  legion.note(Happening.LevelUp, null, info.level);
  const { level: new_level, exp, total_contrib } = info;
  return new m_family_uplevel_toc({ return_self: true, new_level, exp, total_contrib });
}

/** Takes a price for a change of the legion. */
export function buy(player: Player, price: Price, change: () => Message): Answers {
  // The change is passed as a function so that it runs only after the price is paid; if pay fails,
  // the legion stays as it was.
  const paid = pay(player, [price]);
  return paid ? [...paid, change()] : shortage(player, [price]);
}

export function rename({ family_name }: m_family_rename_tos, { legion, player }: Member): Answers {
  // Checked before buy, so an unsuitable name costs nothing. The legion's present name is refused
  // too, as it is already in the list.
  const fault = faultOf(family_name, serverOf(player));
  if (fault) return refusal(fault);
  return buy(player, renamingPrice, () => {
    legion.info.family_name = family_name;
    return new m_family_rename_toc({ return_self: true, family_name });
  });
}

/** Publishes a notice of the legion. A war order is also sent to all members by letter, the writer included. */
export function notify(
  { op_type, title, content }: m_family_update_notice_tos,
  { legion, player, self }: Member,
): Answers {
  const answer = new m_family_update_notice_toc({ op_type, content });
  // A war order leaves the public notice as it stands; every other op_type overwrites it below.
  if (op_type === NOTICE_WAR_ORDER) return [answer, sendOrder(player, title, content, self.family_title)];
  legion.info.public_notice = content;
  return answer;
}

// ---- leaving, firing, impeaching ----

function leave({ legion, self, player }: Member, done: m_family_operate_toc): Answers {
  const state = serverOf(player);
  // Has to be worked out before part, while he still counts among the members.
  const isAlone = legion.info.members.length === 1;
  if (self.family_title === FAMILY_TITLE_OWNER && !isAlone) return refusal('请先转让军团长');
  part(player);
  // The last member to go dissolves the legion, which also frees its name. This is the one case in
  // which an owner can leave.
  if (isAlone) state.legions = state.legions.filter((one) => one !== legion);
  // join reads this count and the time below to decide whether he must wait before entering a
  // legion again.
  state.timesLeft += 1;
  state.lastLeft = now();
  return [done, moved()];
}

function fire(member: Member, done: m_family_operate_toc): Answers {
  const { legion, self, player } = member;
  // Becomes false for a rank under vice leader without looking for the target, so both a low rank
  // and an unsuitable target end in the same refusal.
  const target = self.family_title >= FAMILY_TITLE_SEC_OWNER && below(member, done.target_id);
  if (!target) return refusal('权限不足');
  legion.remove(target, Happening.Fired);
  return [done, overview(player)];
}

function impeach({ legion, self }: Member, done: m_family_operate_toc): Answers {
  const owner = legion.member(legion.info.owner_role_id);
  // An owner who is no longer among the members doesn't count as back, so impeachment goes ahead
  // then as well.
  const isBack = owner && (owner.is_online || now() - owner.last_offline_time < impeachHours * hour);
  if (isBack) return refusal('军团长还未离开太久');
  legion.lead(self);
  return done;
}

function callForMembers({ legion, self, player }: Member, done: m_family_operate_toc): Answers {
  return self.family_title >= FAMILY_TITLE_SEC_OWNER ? [done, recruit(player, legion.info)] : refusal('权限不足');
}

/** Each gets the answer that it gives if it is granted. */
const operations: Readonly<Record<number, (member: Member, done: m_family_operate_toc) => Answers>> = {
  [OP_TYPE_LEAVE]: leave,
  [OP_TYPE_FIRE]: fire,
  [OP_TYPE_IMPEACH]: impeach,
  [OP_TYPE_SEND_INVITE]: callForMembers,
};

export function operate({ op_type, target_id }: m_family_operate_tos, member: Member): Answers {
  // Built before it is known whether the request is granted; an operation that refuses simply
  // leaves it unused. An op_type without an entry in the table is refused by the fallback below.
  const done = new m_family_operate_toc({ return_self: true, op_type, target_id });
  return operations[op_type]?.(member, done) ?? refusal('权限不足');
}
