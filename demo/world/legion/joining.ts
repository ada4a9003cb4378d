/** How players come into legions: they found one, join one, or move from one to another. */
import { ItemConst } from '#core/constants/ItemConst';
import type { Message } from '#core/net/codec';
import { FamilyDataCenter } from '#modules/legion/family/FamilyDataCenter';
import {
  m_family_create_toc,
  type m_family_create_tos,
  m_family_join_toc,
  m_family_list_toc,
  m_family_transfer_count_toc,
  m_family_transfer_join_toc,
} from '#modules/legion/family/familyMessages';
import { PaymentDataCenter } from '#modules/shop/payment/PaymentDataCenter';
import { type Answers, type Player, perDay } from '../../server/World.ts';
import { type Price, pay, shortage } from '../costs.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { vipLevelFor } from '../shop/payment.ts';
import { day, now } from '../time.ts';
import { Happening, justJoined, Legion, legionFor, newMember, part, serverOf } from './legions.ts';
import { applications, moved, overview } from './members.ts';

const { FAMILY_TITLE_OWNER } = FamilyDataCenter;

export const foundingPrice: Price = [ItemConst.COST_GOLD, 500];
/**
 * A player can leave this often without consequence; from the third time on, join makes him wait a
 * day after his last departure.
 */
export const freeQuits = 2;

export function legionList(player: Player): m_family_list_toc {
  const { legions, asked, lastLeft } = serverOf(player);
  return new m_family_list_toc({
    family_list: legions.map(({ summary }) => summary),
    request_family_id: asked,
    last_quit_time: lastLeft,
  });
}

// ---- founding ----

export const shortestName = 2;
/**
 * Both limits are themselves allowed. The length counts UTF-16 units, so a character outside the
 * basic plane takes up two of the seven.
 */
export const longestName = 7;

/** Why a legion can't have this name; empty if it can. */
export function faultOf(name: string, { legions }: { legions: readonly Legion[] }): string {
  if (name.length < shortestName || name.length > longestName) return `军团名称须为${shortestName}至${longestName}个字`;
  // Names are compared exactly, and every legion in the list counts, including one that is about
  // to be renamed.
  return legions.some(({ info }) => info.family_name === name) ? '该军团名称已被使用' : '';
}

/**
 * All checks stand before pay, so a refused request costs nothing, and the legion is created only
 * once the price is paid.
 */
export function found(player: Player, request: m_family_create_tos): Answers {
  const state = serverOf(player);
  // Has to be read from the state on each call, since leave replaces this array when a legion is
  // dissolved.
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
  // The counter is raised after its value is used, so the first legion gets 401 and the next 402.
  // Dissolving a legion doesn't lower it, which keeps old ids from being handed out again.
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
  // From here on faultOf treats the name as taken.
  legions.push(legion);
  state.asked = [];
  return [...paid, new m_family_create_toc({ family_info: legion.info })];
}

// ---- joining ----

const movesPerDay = 3;
/**
 * Counts approved moves as well as immediate ones, since both go through move.
 */
const movesOf = perDay(() => ({ count: 0 }));
export const movesMade = (player: Player) => new m_family_transfer_count_toc({ count: movesOf(player).count });

/** Lets the player join a legion, and leave the one that he was in. */
function enter(player: Player, legion: Legion): Message[] {
  const state = serverOf(player);
  // Drops all his open applications, not just the one to this legion. Otherwise letIn would later
  // take the next one and carry him off again.
  state.asked = [];
  legion.add(newMember(roleOf(player)));
  return [moved(legion.info), overview(player), movesMade(player)];
}

/** Whether somebody has the level and the power that the legion's leaders ask for. */
const mayJoin = ({ info }: Legion, { level, power }: { level: number; power: number }) =>
  level >= info.level_limit && power >= info.power_limit;

/** Lets the player in at once, or notes that he has asked where the leaders decide. */
function knock(
  player: Player,
  legion: Legion,
  Answer: typeof m_family_join_toc | typeof m_family_transfer_join_toc,
  comeIn: typeof enter,
): Answers {
  // The answer is the same message either way; auto_join tells whether he is already in. Callers
  // pass comeIn to settle what entering means: enter for a player without a legion, move for one
  // who has to leave his own first.
  const { asked } = serverOf(player);
  const { family_id, is_audit } = legion.info;
  const answer = new Answer({ return_self: true, auto_join: !is_audit, family_id });
  if (!is_audit) return [answer, ...comeIn(player, legion)];
  // Asking twice keeps one entry, and the order of asking is kept because letIn looks at the
  // first.
  if (!asked.includes(family_id)) asked.push(family_id);
  return answer;
}

export function join(player: Player, familyId: number): Answers {
  const { legions, timesLeft, lastLeft } = serverOf(player);
  const legion = legions.find(({ info }) => info.family_id === familyId);
  if (legionFor(player)) return refusal('主公已有军团');
  if (!legion) return refusal('该军团已解散');
  if (legion.isFull) return refusal('该军团已满员');
  if (!mayJoin(legion, roleOf(player).attr)) return refusal('未达到入团条件');
  // With freeQuits at 2, a player who has left three times and did so last 20 hours ago is
  // refused; after a full day he can join.
  if (timesLeft > freeQuits && now() - lastLeft < day) return refusal('退出军团不久，暂时不能加入军团');
  return knock(player, legion, m_family_join_toc, enter);
}

/** Takes the player straight from one legion to another. */
export function transfer(player: Player, familyId: number): Answers {
  const home = legionFor(player);
  const self = home?.member(player.id);
  // Without a legion there is nothing to leave, so the request becomes a plain join with that
  // function's own checks, the waiting time among them.
  if (!home || !self) return join(player, familyId);
  const legion = serverOf(player).legions.find(({ info }) => info.family_id === familyId);
  if (self.family_title === FAMILY_TITLE_OWNER) return refusal('军团长无法转团');
  if (!legion || legion.isFull) return refusal('该军团已满员');
  if (!mayJoin(legion, roleOf(player).attr)) return refusal('未达到入团条件');
  // Only looks at the count. An application that still awaits a decision uses up none of the three
  // moves; move counts it once he changes over.
  if (movesOf(player).count >= movesPerDay) return refusal('今日次数已用完');
  return knock(player, legion, m_family_transfer_join_toc, move);
}

/** Lets the player change his legion, and counts it. */
function move(player: Player, legion: Legion): Message[] {
  // Must be raised before enter, whose last message reports the count. Parting also comes before
  // entering, so that he is never a member of both legions.
  movesOf(player).count++;
  part(player);
  return enter(player, legion);
}

// ---- what others do ----

/** Lets the player into a legion that he has asked to join, after a while. */
export function letIn(player: Player): Answers {
  const { legions, asked } = serverOf(player);
  // With no open application asked[0] is undefined, no legion matches, and nothing happens.
  const legion = legions.find(({ info }) => info.family_id === asked[0]);
  const home = legionFor(player);
  // The owner stays where he is even if an older application of his is still open, as he can't
  // leave his legion behind.
  if (!legion || legion.isFull || home?.info.owner_role_id === player.id) return undefined;
  // Either way enter runs in the end and clears the applications, so one approval settles them
  // all.
  return home ? move(player, legion) : enter(player, legion);
}

/** Lets strangers ask to join the player's legion. If nobody has to be asked, they join at once. */
export function askToJoin(player: Player): Answers {
  const { legions } = serverOf(player);
  const home = legionFor(player);
  if (!home) return undefined;
  // Free means neither a member of any legion on the server nor waiting in the applicants of one,
  // so nobody is added or listed twice.
  const isFree = ({ role_id }: { role_id: number }) =>
    !legions.some((one) => one.member(role_id) || one.applicants.some((asking) => asking.role_id === role_id));
  // Takes the first in the fixed order of others who meets the limits. Once all who qualify are
  // placed or waiting, this finds nobody and the call does nothing.
  const stranger = others.find((one) => isFree(one) && mayJoin(home, one));
  if (!stranger || home.isFull) return undefined;
  if (!home.info.is_audit) {
    home.add(justJoined(stranger));
    return overview(player);
  }
  // He stays in this list, and so isn't free for another legion, until answerApplicants accepts or
  // rejects him.
  home.applicants.push(stranger);
  return applications(home);
}
