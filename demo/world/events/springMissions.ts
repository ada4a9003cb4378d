/*
 * Keeps the festival's two sets of missions, for gold spent and for money paid, and hands out
 * their gifts. Progress isn't reported by the places where gold is spent: followGold compares the
 * player's purse and payments with what it saw last and sends new lists when the sums have
 * changed. Spending is counted in the state of the day and payments in the state of the festival,
 * so the first set starts afresh daily while the second can be taken once.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ItemConst } from '#core/constants/ItemConst';
import { p_simp_mission } from '#core/net/sharedRecords';
import type { m_activity_fetch_tos } from '#modules/events/activity/activityMessages';
import { SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import type { Answers, Player } from '../../server/World.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { chestOfHeroes } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { rewardStatus } from '../tasks.ts';
import { festivalDayOf, festivalOf, isRunning, stateOf } from './springFestival.ts';

const { SPRING_SHOP_ACT: festival } = ActBigType;
const { SUB_TYPE_SPRING_MISSION: riddles, SUB_TYPE_SPRING_MISSION_PAY: payments } = SpringShopDataCenter;

const { COST_GOLD: gold, COST_SPRING_SCORE: score } = ItemConst;

interface Mission {
  readonly id: number;
  readonly name: string;
  readonly goal: number;
  readonly gift: Price;
  /** How many of the festival's coins a mission brings beside its gift. */
  readonly coins: number;
}
/**
 * Gift and coins grow with the place in the list: the third mission, for 5000 gold, brings 3
 * chests and 30 coins.
 */
const spending = [500, 2000, 5000, 10_000].map(
  (goal, index): Mission => ({
    id: index + 1,
    name: `累计消耗${goal}元宝`,
    goal,
    gift: [chestOfHeroes, index + 1],
    coins: 10 * (index + 1),
  }),
);
const recharges = [6, 30, 98, 198].map(
  (goal, index): Mission => ({
    id: index + 1,
    name: `累计充值${goal}元`,
    goal,
    gift: [gold, 100 * (index + 1)],
    coins: 20 * (index + 1),
  }),
);
/** The missions by the part of the festival that shows them. */
export const missionsOf = new Map([
  [riddles, spending],
  [payments, recharges],
]);

const progressOf = (player: Player, part: number) =>
  part === payments ? festivalOf(player).paid : festivalDayOf(player).spent;

function missionOf(player: Player, part: number, { id, goal, gift }: Mission): p_simp_mission {
  // Progress stops at the goal: 700 gold spent shows as 500 for the first mission and as 700 for
  // the second.
  const cur_progress = Math.min(goal, progressOf(player, part));
  const isTaken = stateOf(player, part).taken.includes(id);
  const status = rewardStatus(isTaken, cur_progress >= goal);
  return new p_simp_mission({ id, status, cur_progress, rewards: stacksOf([gift]) });
}

export const missionList = (player: Player, mission_type: number) =>
  new m_simp_mission_list_toc({
    big_type: festival,
    mission_type,
    mission_list: missionsOf.get(mission_type)!.map((mission) => missionOf(player, mission_type, mission)),
  });

/**
 * Counts the gold that the player has spent and the money that he has paid, after each of his requests, until the
 * festival ends.
 */
export function followGold(player: Player): Answers {
  const state = festivalOf(player);
  const today = festivalDayOf(player);
  const { gold: left, pay_money } = roleOf(player).attr;
  if (isRunning(player)) {
    // Gold that has grown since the last request counts as nothing spent: from 1000 to 700 adds
    // 300, from 700 to 1200 adds 0.
    today.spent += Math.max(0, state.lastGold - left);
    // Worked out anew from the total, so repeating this step can't count a payment twice.
    state.paid = pay_money - state.paidBefore;
  }
  // Moves on even after the festival has ended and when there is no news; otherwise the next call
  // would count the same fall again.
  state.lastGold = left;
  const news = `${today.spent} ${state.paid}`;
  // The text starts as '0 0', so nothing is sent before the first spending or payment. A new day
  // sets the spending back to 0, which also counts as news if there was any.
  if (news === state.told) return undefined;
  state.told = news;
  return [...missionsOf.keys()].map((part) => missionList(player, part));
}

export function takeMission(player: Player, { type, id }: m_activity_fetch_tos): Answers {
  const mission = missionsOf.get(type)?.find((one) => one.id === id);
  // An unknown type or id ends here as well, with the same refusal as a mission that is unfinished
  // or already taken.
  if (!mission || missionOf(player, type, mission).status !== MissionStatus.Ready) return refusal('没有可领取的奖励');
  // Has to come before the mission is built again, so that the client gets it as taken.
  stateOf(player, type).taken.push(id);
  const changed = missionOf(player, type, mission);
  return [
    new m_simp_mission_update_toc({ big_type: festival, mission_type: type, mission: changed }),
    ...reward(player, [mission.gift, [score, mission.coins]]),
  ];
}
