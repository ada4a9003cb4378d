import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { p_kv } from '#core/net/sharedRecords';
import {
  m_online_reward_fetch_toc,
  m_online_reward_fetch_tos,
  m_online_reward_info_toc,
} from '#modules/rewards/onlineReward/onlineRewardMessages';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { cellOf, type Price, reward, summed } from '../costs.ts';
import { endings } from '../endings.ts';
import { chestOfHeroes, luckyBag } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { hasPlayedToday } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { endOfDay, minute, now } from '../time.ts';

const gifts: readonly { id: number; minutes: number; gain: Price }[] = [
  { id: 1, minutes: 0, gain: [ItemConst.COST_SILVER, 20_000] },
  { id: 2, minutes: 1, gain: [ItemConst.COST_SILVER, 10_000] },
  { id: 3, minutes: 5, gain: [ItemConst.ITEM_HERO_STAGE_SMALL, 10] },
  { id: 4, minutes: 15, gain: [ItemConst.COST_GOLD, 50] },
  { id: 5, minutes: 30, gain: [ItemConst.COST_JIAN_LIAN_SHI_1, 20] },
  { id: 6, minutes: 60, gain: [ItemConst.COST_GOLD, 100] },
  { id: 7, minutes: 90, gain: [luckyBag, 1] },
  { id: 8, minutes: 120, gain: [chestOfHeroes, 1] },
];

/**
 * How long a returning player has been here earlier today, and the gifts that he has taken. The next one is some time
 * away.
 */
const earlier = { minutes: 50, gifts: [1, 2, 3, 4, 5] };
const visitOf = perDay((player, isFirst) => {
  const isBack = isFirst && hasPlayedToday(player);
  const since = now() - (isBack ? minute * earlier.minutes : 0);
  return { since, taken: new Set(isBack ? earlier.gifts : []), due: isBack ? earlier.gifts.length : Number(isFirst) };
});

// Gifts that came due while the player was in the game, and that he hasn't taken, are sent.
endings.push({
  name: '在线好礼',
  endFor: endOfDay,
  claim(player) {
    const { due, taken } = visitOf(player);
    const left = gifts.slice(0, due).filter(({ id }) => !taken.has(id));
    reward(
      player,
      left.map(({ gain }) => gain),
    );
  },
});

const isDue = (player: Player, minutes: number) => now() >= visitOf(player).since + minute * minutes;

function infoOf(player: Player): m_online_reward_info_toc {
  const { since, taken } = visitOf(player);
  const next = gifts.find(({ id }) => !taken.has(id));
  return new m_online_reward_info_toc({
    next_time: next ? since + minute * next.minutes : 0,
    reward_list: gifts.map(
      ({ id, minutes }) => new p_kv({ key: id, val: rewardStatus(taken.has(id), isDue(player, minutes)) }),
    ),
  });
}

/** Takes a gift, with all others that are due, in one window. */
function take(player: Player, reward_id: number): Answers {
  const { taken } = visitOf(player);
  const due = gifts.filter(({ id, minutes }) => !taken.has(id) && isDue(player, minutes));
  if (!due.some(({ id }) => id === reward_id)) return refusal('未到领取时间，请稍后再来');
  for (const { id } of due) taken.add(id);
  return [
    ...reward(player, summed(due.map(({ gain }) => gain))),
    new m_online_reward_fetch_toc({ reward_id }),
    infoOf(player),
  ];
}

/** Gifts for the time that players spend in the game each day. */
export const onlineRewards = feature()
  .table(
    tables.cfg_online_reward,
    gifts.map(({ id, minutes, gain }) => ({ id, reward: cellOf(gain), online_secs: minute * minutes })),
  )
  .answer(m_online_reward_fetch_tos, ({ reward_id }, player) => take(player, reward_id))
  .enter(infoOf)
  // Tells the player when a gift comes due.
  .happens(2, (player) => {
    const visit = visitOf(player);
    const due = gifts.filter(({ minutes }) => isDue(player, minutes)).length;
    const isNews = visit.due !== due;
    visit.due = due;
    return isNews ? infoOf(player) : undefined;
  });
