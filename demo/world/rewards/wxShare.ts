/*
 * Rewards players for inviting friends, for the levels those friends have, for one friend of a
 * sufficient level and for following. What lasts is kept in stateOf, what starts afresh each day
 * in dayOf, and the status lists sent to the client are worked out from both at every request. An
 * invitation counts towards today and may bring the next friend from a fixed list, which in turn
 * can complete the level rewards and the single one. Daily rewards still open at the end of the
 * day are claimed through the same fetch that serves the client.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { p_kv, p_kv3, type p_role_profile } from '#core/net/sharedRecords';
import { WxShareDataCenter } from '#modules/rewards/wxShare/WxShareDataCenter';
import {
  m_share_fetch_toc,
  m_share_fetch_tos,
  m_share_info_toc,
  m_share_info_tos,
  m_share_single_fetch_tos,
  m_share_single_info_toc,
  m_share_single_info_tos,
  m_sys_concern_info_toc,
  m_sys_concern_info_tos,
} from '#modules/rewards/wxShare/wxShareMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { amountCells, cellOf, type Price, reward, rewardCells } from '../costs.ts';
import { endings } from '../endings.ts';
import { others } from '../others.ts';
import { refusal } from '../refusal.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { endOfDay } from '../time.ts';

const { SHARE_CALL, SHARE_DIALY, SHARE_LEVEL } = WxShareDataCenter;
const { COST_GOLD, ITEM_HERO_EXP_CARD } = ItemConst;
/**
 * Invitations needed in one day for each daily reward. The position plus one is the key that the
 * client sends back and the place for gainsOf: five invitations are key 4, which gives 200 gold
 * and 40 cards.
 */
const times = [1, 2, 3, 5, 8];
/**
 * Levels that friends must have. The counters in the state's taken list stand in this same order.
 */
const levels = [20, 40, 60, 70, 80];
const most = 3;
const gainsOf = (place: number): Price[] => [
  [COST_GOLD, 50 * place],
  [ITEM_HERO_EXP_CARD, 10 * place],
];

/** The friends who come by invitations, one after the other. */
const friendsToCome = others.slice(7, 10);
/** How many friends have come to a returning player. */
const cameBefore = 2;

/**
 * The slice makes a new list for each player, so that invite can add to it without touching
 * friendsToCome. The single reward starts as running even if friends have already come: only
 * invite and a purchase move it on.
 */
const stateOf = perPlayer((player) => ({
  single: MissionStatus.Running as number,
  /** The friend who has brought the reward for a single one; undefined if the player has bought that reward. */
  singleFriend: undefined as p_role_profile | undefined,
  hasFollowed: false,
  friends: friendsToCome.slice(0, player.isNewcomer ? 0 : cameBefore),
  /** How often the player has taken the reward of each level. */
  taken: levels.map(() => 0),
}));

/** How many friends the player has invited today, and the rewards that he has taken for it. */
const dayOf = perDay((player, isFirst) => ({
  invited: Number(isFirst && !player.isNewcomer),
  taken: new Set(isFirst && hasPlayedToday(player) ? [1] : []),
}));

const dailyOf = (player: Player) =>
  times.map((needed, index) => {
    const { invited, taken } = dayOf(player);
    return new p_kv3({ key: index + 1, val: rewardStatus(taken.has(index + 1), invited >= needed) });
  });

/**
 * Every friend at or above a level allows one taking of its reward, up to the limit. A friend of
 * level 65 counts for 20, 40 and 60 alike; with two such friends and one taking, 1 < 2 leaves the
 * reward ready once more.
 */
function levelsOf(player: Player): p_kv3[] {
  const { friends, taken } = stateOf(player);
  return levels.map((needed, index) => {
    const three = taken[index];
    const reached = friends.filter(({ level }) => level >= needed).length;
    return new p_kv3({ key: index + 1, val: rewardStatus(three >= most, three < reached), three });
  });
}

function invite(player: Player): Answers {
  const state = stateOf(player);
  // The number of friends so far is the position of the next one. When all have come this is
  // undefined, and the invitation counts for the day only.
  const next = friendsToCome[state.friends.length];
  if (next) state.friends.push(next);
  // Only the first friend who is high enough while the reward is still running is remembered.
  // After a purchase the state is no longer running, so singleFriend stays undefined.
  if (next && next.level >= singleLevel && state.single === MissionStatus.Running) {
    state.single = MissionStatus.Ready;
    state.singleFriend = next;
  }
  dayOf(player).invited++;
  const reward_list = dailyOf(player);
  return [new m_share_fetch_toc({ type: SHARE_CALL, reward_list }), infoFor(player), singleInfo(player)];
}

/**
 * An invitation arrives as a request of the same kind, so it is split off first. Of the rest,
 * whatever isn't the level type is treated as daily.
 */
function fetch(player: Player, type: number, wanted: number): Answers {
  if (type === SHARE_CALL) return invite(player);
  const isDaily = type !== SHARE_LEVEL;
  const list = isDaily ? dailyOf : levelsOf;
  // The client chooses the number, so one outside the list finds no entry and is refused like a
  // reward that isn't ready. The index used for the counter below relies on this check.
  if (list(player)[wanted - 1]?.val !== MissionStatus.Ready) return refusal('未达成条件');
  if (isDaily) dayOf(player).taken.add(wanted);
  else stateOf(player).taken[wanted - 1]!++;
  // The list is built again here, after the taking was noted, so that the client sees the new
  // status.
  return [new m_share_fetch_toc({ type, reward_list: list(player) }), ...reward(player, gainsOf(wanted))];
}

endings.push({
  name: '每日邀请',
  endFor: endOfDay,
  // Tries every key; fetch refuses those that aren't ready, so only earned rewards that weren't
  // taken are given.
  claim(player) {
    for (const { key } of dailyOf(player)) fetch(player, SHARE_DIALY, key);
  },
});

// ---- a single friend ----

const singleLevel = 30;
const singlePrice = 6;
const singleGains = gainsOf(6);

const singleInfo = (player: Player) =>
  new m_share_single_info_toc({
    role_info: stateOf(player).singleFriend,
    reward: new p_kv({ key: 1, val: stateOf(player).single }),
    buy_info: new p_kv3({ key: 1, val: stateOf(player).single, three: singlePrice }),
  });

/**
 * Buying only makes the reward ready, just as a friend would. The gains come with a second request
 * of another type, which moves the state on to taken.
 */
function fetchSingle(player: Player, type: number): Answers {
  const state = stateOf(player);
  if (type === WxShareDataCenter.SINGLE_BUY) {
    if (state.single !== MissionStatus.Running) return refusal('已经完成');
    return purchase(player, singlePrice, '好友助力', () => {
      state.single = MissionStatus.Ready;
      return [singleInfo(player)];
    });
  }
  if (state.single !== MissionStatus.Ready) return refusal('未达成条件');
  state.single = MissionStatus.Taken;
  return [singleInfo(player), ...reward(player, singleGains)];
}

function rewardFollower(player: Player): Answers {
  const state = stateOf(player);
  if (state.hasFollowed) return refusal('奖励已领取');
  state.hasFollowed = true;
  return [new m_sys_concern_info_toc(), ...reward(player, gainsOf(4))];
}

const infoFor = (player: Player) =>
  new m_share_info_toc({
    daily_list: dailyOf(player),
    level_list: levelsOf(player),
    role_list: stateOf(player).friends,
  });

/**
 * The index starts at 0, places and ids at 1. The ids must equal the keys of the status lists, as
 * they tie a row of the table to its status.
 */
const rewardsAt = (index: number) => ({
  id: index + 1,
  icon: index % 2 ? ITEM_HERO_EXP_CARD : COST_GOLD,
  ...rewardCells(gainsOf(index + 1)),
});

/** Rewards for players who bring their friends. */
export const wxShare = feature()
  .help(138, '邀请好友', '每日邀请好友可领取奖励，次日重置。', '好友达到指定等级后可领取奖励，每档可领取多次。')
  .icon(id.WX_SHARE_SECOND, { at: id.GENG_DUO, order: 90 })
  .sparseTable(
    tables.cfg_share_daily_reward,
    times.map((needed, index) => ({ ...rewardsAt(index), times: needed })),
  )
  .sparseTable(
    tables.cfg_share_level_reward,
    levels.map((level_limit, index) => ({ ...rewardsAt(index), level_limit, max_times: most })),
  )
  .sparseTable(tables.cfg_share_cycle_reward, [
    {
      id: 1,
      level_limit: singleLevel,
      icon: COST_GOLD,
      reward_1: cellOf(singleGains[0]),
      ...amountCells('fix_reward_', singleGains),
    },
  ])
  .sparseTable(tables.cfg_sdk_concern_reward, [{ platform_name: GlobalConfig.PlatName, ...rewardCells(gainsOf(4)) }])
  .answer(m_share_single_info_tos, (_, player) => singleInfo(player))
  .answer(m_share_single_fetch_tos, ({ type }, player) => fetchSingle(player, type))
  .answer(m_sys_concern_info_tos, (_, player) => rewardFollower(player))
  .answer(m_share_info_tos, (_, player) => infoFor(player))
  .answer(m_share_fetch_tos, ({ type, id: wanted }, player) => fetch(player, type, wanted));
