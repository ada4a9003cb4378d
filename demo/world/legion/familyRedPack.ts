import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { p_kv3, p_role_profile } from '#core/net/sharedRecords';
import { FamilyRedPackDataCenter } from '#modules/legion/familyRedPack/FamilyRedPackDataCenter';
import {
  m_family_hongbao_buy_tos,
  m_family_hongbao_fetch_toc,
  m_family_hongbao_fetch_tos,
  m_family_hongbao_fetch_update_toc,
  m_family_hongbao_info_toc,
  m_family_hongbao_info_update_toc,
  m_family_hongbao_mission_info_toc,
  m_family_hongbao_mission_info_tos,
  m_family_hongbao_mission_send_toc,
  m_family_hongbao_mission_send_tos,
  m_family_hongbao_mission_update_toc,
  p_family_hongbao_fetch,
  p_family_hongbao_info,
  p_family_hongbao_role,
} from '#modules/legion/familyRedPack/familyRedPackMessages';
import { random } from '../../art/random.ts';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, refund, reward, rewardCells, shortage, stacksOf } from '../costs.ts';
import { uses } from '../items/bag.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { purchase } from '../shop/payment.ts';
import { findsAllAtOnce, hasPlayedToday } from '../stages.ts';
import { betweenCalls, now } from '../time.ts';
import { asMember, legionFor, noLegion } from './legions.ts';

const gold = ItemConst.COST_GOLD;
const packetItem = 40050001;
const mostGrabs = 10;
const byMoney = 1;
const byItem = 2;
const lifeSeconds = 600;

// ---- kinds of packets ----

interface Kind {
  readonly name: string;
  readonly price: number;
  readonly amount: number;
  readonly shares: number;
  readonly most: number;
  /** With 2, the sender gets twice as much. */
  readonly mark?: number;
}

const kinds: readonly Kind[] = [
  { name: '小试身手', price: 6, amount: 60, shares: 5, most: 5 },
  { name: '兄弟同心', price: 30, amount: 300, shares: 6, most: 3 },
  { name: '豪气干云', price: 68, amount: 680, shares: 8, most: 3, mark: 2 },
  { name: '富甲天下', price: 128, amount: 1280, shares: 10, most: 2 },
];
/** The packet that every member has each day during the legion's celebration. It can't be bought. */
const festive = { type: 12, name: '普天同庆', price: 88, amount: 880, shares: 10, most: 0 };
/** After so many seconds in the game, the legion gives the player a packet to send without paying. */
const secondsForBonus = betweenCalls / 2;
const thanks = [1, 2, 3, 4].map((times) => ({
  type: 20 + times,
  name: `在线${(times * secondsForBonus) / 60}分钟`,
  price: 6,
  amount: 60,
  shares: 5,
  most: 0,
}));
/** The packet that is sent with an item from the bag. */
const ownPacket = { type: 13, name: '军团红包', price: 88, amount: 888, shares: 10, most: 0 };
const otherKinds = [festive, ownPacket, ...thanks];
const kindOf = (type: number): Kind => otherKinds.find((kind) => kind.type === type) ?? kinds[type - 1];
const blessings = ['恭喜发财，大吉大利', '兄弟齐心，其利断金', '旗开得胜，马到成功', '军团昌盛，万事如意'];

/** What the sender of a packet gets himself. From level 60 on it is more. */
const gainsOf = ({ price, mark = 1 }: Kind, level: number): Price[] => [
  [gold, price * mark * (level < 60 ? 2 : 3)],
  [ItemConst.COST_HERO_EXP, 100 * price * mark],
];

// ---- packets ----

const profileOf = (player: Player): p_role_profile => {
  const { base, attr } = roleOf(player);
  return new p_role_profile({ ...base, ...attr });
};
const shareOf = (profile: p_role_profile, reward_num = 0) =>
  new p_family_hongbao_role({ role_id: profile.role_id, time: now(), reward_num, profile });

function packet(id: number, type: number, from: p_role_profile, blessing_id = 1): p_family_hongbao_fetch {
  const { amount: reward_num, shares: total_num } = kindOf(type);
  const from_role = shareOf(from);
  const end_time = now() + lifeSeconds;
  return new p_family_hongbao_fetch({
    id,
    type,
    blessing_id,
    reward_type: gold,
    reward_num,
    total_num,
    end_time,
    from_role,
  });
}

/** The dice for a share. Each share of each packet has its own. */
const diceFor = ({ id, from_role, role_list }: p_family_hongbao_fetch) =>
  random(`${id} packet of ${from_role.role_id}: ${role_list.length}`);

/** Draws somebody's share of a packet: around an even share, and for the last one what is left. */
function take(from: p_family_hongbao_fetch, who: p_role_profile): number {
  const left = from.reward_num - from.role_list.reduce((sum, { reward_num }) => sum + reward_num, 0);
  const sharesLeft = from.total_num - from.role_list.length;
  const luck = diceFor(from).between(0.5, 1.5);
  const amount = sharesLeft === 1 ? left : Math.max(1, Math.floor((left / sharesLeft) * luck));
  from.role_list = [...from.role_list, shareOf(who, amount)];
  return amount;
}

/** The members of the player's legion who are known by name. */
const comradesOf = (player: Player) => others.filter(({ role_id }) => legionFor(player)?.member(role_id));

/** The packets from before the player's first visit. He has taken his shares of them. */
function earlierPackets(player: Player): p_family_hongbao_fetch[] {
  const self = profileOf(player);
  const [first, second, ...rest] = comradesOf(player);
  if (!first || !second) return [];
  const done = packet(1, 1, first, 2);
  for (const who of [second, ...rest.slice(0, 3), self]) take(done, who);
  const taken = packet(2, 3, second, 3);
  for (const who of [...rest.slice(0, 1), self]) take(taken, who);
  taken.end_time = now() + lifeSeconds / 4;
  return [done, taken];
}

const stateOf = perPlayer((player) => ({
  /** The legion to which these packets belong. */
  home: legionFor(player)?.info.family_id,
  packets: earlierPackets(player),
  lastId: 2,
  bonuses: findsAllAtOnce(player)
    ? [new p_kv3({ key: 1, val: 1, three: 1 }), new p_kv3({ key: 2, val: 2, three: 2 })]
    : [],
  lastBonus: 2,
}));

const sharesOf = (player: Player) =>
  stateOf(player).packets.flatMap(({ role_list }) => role_list.filter(({ role_id }) => role_id === player.id));

const dayOf = perDay((player, isFirst) => {
  const taken = isFirst ? sharesOf(player) : [];
  return {
    grabs: taken.length,
    earned: taken.reduce((sum, { reward_num }) => sum + reward_num, 0),
    sent: kinds.map(() => 0),
    hasCelebrated: false,
    /** How many packets the player has got today for his time in the game. */
    thanked: isFirst && hasPlayedToday(player) ? thanks.length : 0,
  };
});

const infoOf = (player: Player, index: number) => {
  const { price, amount: reward_num, shares: total_num, most: max_buy_num, mark = 0 } = kinds[index];
  const item_list = stacksOf(gainsOf(kinds[index], 1));
  const buy_num = dayOf(player).sent[index];
  const limits = { buy_num, max_buy_num, total_num };
  return new p_family_hongbao_info({
    type: index + 1,
    price,
    reward_type: gold,
    reward_num,
    mark,
    item_list,
    ...limits,
  });
};

const updated = (update_fetch: p_family_hongbao_fetch) => new m_family_hongbao_fetch_update_toc({ update_fetch });

function add(player: Player, type: number, from: p_role_profile, blessing = 1): Message {
  const state = stateOf(player);
  const made = packet(++state.lastId, type, from, blessing);
  state.packets = [...state.packets.filter(({ end_time }) => end_time > now()), made];
  return updated(made);
}

// ---- what players do ----

function send(player: Player, { type, blessing, buy_type }: m_family_hongbao_buy_tos): Answers {
  const kind = kinds[type - 1];
  const { sent } = dayOf(player);
  if (!kind || sent[type - 1] >= kind.most) return refusal('今日发放次数已用完');
  const deliver = () => {
    sent[type - 1]!++;
    return [
      new m_family_hongbao_info_update_toc({ update_info: infoOf(player, type - 1) }),
      add(player, type, profileOf(player), blessing),
      ...reward(player, gainsOf(kind, roleOf(player).attr.level)),
    ];
  };
  if (buy_type === byMoney) return purchase(player, kind.price, `军团红包·${kind.name}`, deliver);
  if (buy_type !== byItem) return refusal('请选择支付方式');
  const price: Price[] = [[packetItem, 1]];
  const paid = pay(player, price);
  return paid ? [...paid, ...deliver()] : shortage(player, price);
}

uses.set(packetItem, (player) => {
  if (!isMember(player)) return refusal(noLegion);
  return [add(player, ownPacket.type, profileOf(player)), ...reward(player, [[gold, ownPacket.price]])];
});

function grab(player: Player, id: number): Answers {
  const day = dayOf(player);
  const from = stateOf(player).packets.find((one) => one.id === id);
  if (!from || from.end_time <= now()) return refusal('红包已过期');
  if (from.role_list.some(({ role_id }) => role_id === player.id)) return refusal('你已抢过该红包');
  if (from.role_list.length === from.total_num) return refusal('红包已被抢完');
  if (day.grabs >= mostGrabs) return refusal('今日抢红包次数已用完');
  const isFestive = from.type === festive.type;
  if (isFestive && day.hasCelebrated) return refusal('今日已抢过庆典红包');
  const reward_num = take(from, profileOf(player));
  day.hasCelebrated ||= isFestive;
  day.grabs += 1;
  day.earned += reward_num;
  const { grabs: fetch_times, earned: daily_gold } = day;
  return [
    ...refund(player, [[gold, reward_num]]),
    new m_family_hongbao_fetch_toc({
      id,
      fetch_times,
      max_times: mostGrabs,
      reward_type: gold,
      reward_num,
      daily_gold,
    }),
    updated(from),
    ...(isFestive ? [overview(player)] : []),
  ];
}

function sendBonus(player: Player, id: number): Answers {
  const state = stateOf(player);
  const bonus = state.bonuses.find(({ key }) => key === id);
  if (!bonus) return refusal('红包不存在');
  state.bonuses = state.bonuses.filter((one) => one !== bonus);
  return [new m_family_hongbao_mission_send_toc({ id }), add(player, bonus.val, profileOf(player))];
}

const isMember = (player: Player) => legionFor(player) !== undefined;
const overview = (player: Player) => {
  const { grabs, earned, hasCelebrated } = dayOf(player);
  return new m_family_hongbao_info_toc({
    fetch_times: grabs,
    max_times: mostGrabs,
    daily_gold: earned,
    is_act_fetch: hasCelebrated,
    info_list: kinds.map((_, index) => infoOf(player, index)),
    fetch_list: stateOf(player).packets,
  });
};

const hearingOf = perPlayer(() => ({ isTold: false }));

const bonusesOf = (player: Player) => new m_family_hongbao_mission_info_toc({ list: stateOf(player).bonuses });

/** Tells the player of the packets in his legion, and begins anew when he has changed it. */
function tell(player: Player): Message[] {
  const hearing = hearingOf(player);
  const state = stateOf(player);
  const home = legionFor(player)?.info.family_id;
  if (home && home !== state.home) Object.assign(state, { home, packets: [] });
  const isNew = isMember(player) && !hearing.isTold;
  hearing.isTold = isMember(player);
  return isNew ? [overview(player)] : [];
}

// ---- what others do ----

/** The types of the packets that others send, in turn. Two are there when the player comes. */
const sentByOthers = [1, 2, festive.type, 3, 4];

/**
 * Lets a member send a packet, and others take shares of those that are there. One share is always left for the player.
 */
function sendAmongOthers(player: Player): Answers {
  const comrades = comradesOf(player);
  if (comrades.length === 0) return undefined;
  const { lastId } = stateOf(player);
  const type = sentByOthers[lastId % sentByOthers.length];
  return add(player, type, comrades[lastId % comrades.length], 1 + (lastId % blessings.length));
}

function grabAmongOthers(player: Player): Answers {
  const comrades = comradesOf(player);
  const open = ({ role_list, total_num, end_time }: p_family_hongbao_fetch) => {
    const kept = role_list.some(({ role_id }) => role_id === player.id) ? 0 : 1;
    return role_list.length < total_num - kept && end_time > now();
  };
  return stateOf(player)
    .packets.filter(open)
    .flatMap((from) => {
      const isIn = ({ role_id }: p_role_profile) => from.role_list.some((share) => share.role_id === role_id);
      const waiting = comrades.filter((one) => !isIn(one));
      if (waiting.length === 0) return [];
      take(from, diceFor(from).pick(waiting));
      return [updated(from)];
    });
}

/** Gives the player further packets to send, the longer he is in the game. */
function grant(player: Player): Answers {
  const state = stateOf(player);
  const today = dayOf(player);
  const next = thanks[today.thanked];
  if (!isMember(player) || !next) return undefined;
  today.thanked++;
  const key = ++state.lastBonus;
  const info = new p_kv3({ key, val: next.type, three: key });
  state.bonuses.push(info);
  return new m_family_hongbao_mission_update_toc({ info });
}

/** Red packets that the members of a legion send each other. */
export const familyRedPack = feature()
  .table(
    tables.cfg_family_hongbao,
    [...kinds.map((kind, index) => ({ ...kind, type: index + 1 })), ...otherKinds].map((kind, index) => ({
      type: kind.type,
      name: kind.name,
      bg_type: 1 + (index % kinds.length),
      buy_type: 2,
      blessing_list: [0, 1, 2].map((n) => 1 + ((index + n) % blessings.length)).join('|'),
      total_rewards: cellOf([gold, kind.amount]),
      total_num: kind.shares,
      item_type_id: packetItem,
      price: kind.price,
    })),
  )
  .table(
    tables.cfg_family_hongbao_blessing,
    blessings.map((content, index) => ({ id: index + 1, content })),
  )
  .sparseTable(
    tables.cfg_family_hongbao_reward,
    kinds.flatMap((kind, index) =>
      [
        [1, 59],
        [60, 999],
      ].map(([min_level, max_level]) => ({
        type: index + 1,
        min_level,
        max_level,
        ...rewardCells(gainsOf(kind, min_level)),
      })),
    ),
  )
  .answer(m_family_hongbao_buy_tos, asMember(send))
  .answer(
    m_family_hongbao_fetch_tos,
    asMember((player, { id }) => grab(player, id)),
  )
  .answer(m_family_hongbao_mission_info_tos, asMember(bonusesOf))
  .answer(
    m_family_hongbao_mission_send_tos,
    asMember((player, { id }) => sendBonus(player, id)),
  )
  .newDay((player) => (isMember(player) ? overview(player) : undefined))
  .enter((player) => {
    hearingOf(player).isTold = false;
    return tell(player);
  })
  .afterwards(tell)
  // Each share that is taken lights the red point anew. So the shares go quickly, and then there is a pause.
  .happens(3, grabAmongOthers)
  .othersDo(betweenCalls, sendAmongOthers)
  .happens(secondsForBonus, grant)
  // The newest packet, as earlier ones may be empty.
  .opensWith(ModuleCommand.OPEN_FAMILY_REDPACK_OPEN_DIALOG, () =>
    Math.max(2, ...(FamilyRedPackDataCenter.instance.fetchList?.keys() ?? [])),
  )
  .opensWith(ModuleCommand.OPEN_FAMILY_REDPACK_OPEN_LIST_DIALOG, () => 1);
