/*
 * Runs a seven-day programme of goals, with paid offers beside them and prizes for the number of
 * goals taken. Deeds come in through advance and move the task list; take and takeGift hand out
 * what is reached, and the ending does the same for whatever is left. All of them share the
 * player's state of task list, score and fetched prizes. Two limits apply: progress stops at
 * endOf, while rewards can be taken until closeOf.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { SevenGoalDataCenter } from '#modules/rewards/sevenGoal/SevenGoalDataCenter';
import {
  m_seven_goal_fetch_toc,
  m_seven_goal_fetch_tos,
  m_seven_goal_gift_toc,
  m_seven_goal_gift_tos,
  m_seven_goal_info_toc,
  m_seven_goal_update_toc,
  p_seven_goal_info,
} from '#modules/rewards/sevenGoal/sevenGoalMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { personNamed } from '../../content/people.ts';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, reward, shortage } from '../costs.ts';
import { endings } from '../endings.ts';
import { firstStarOf } from '../fighters.ts';
import { cardOf } from '../items/chips.ts';
import { chestOfHeroes, itemOf, starSand } from '../items/itemTypes.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { byKind } from '../stages.ts';
import { begunTasks, countDeeds, type Deed, type Task } from '../tasks.ts';
import { day, midnight, now, today } from '../time.ts';

const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_SMALL, COST_JIAN_LIAN_SHI_1 } = ItemConst;
const { MISSION_TYPE_NORMAL, MISSION_TYPE_GOLD } = SevenGoalDataCenter;

// ---- themes: three a day, and one of offers ----

const themes: readonly { name: string; deed: Deed; title: string; step: number; rewards: readonly Price[] }[] = [
  {
    name: '征战',
    deed: 'fight',
    title: '累计挑战{0}场',
    step: 5,
    rewards: [
      [COST_SILVER, 20_000],
      [ITEM_HERO_EXP_CARD, 5],
    ],
  },
  {
    name: '求贤',
    deed: 'recruit',
    title: '累计招募{0}次',
    step: 10,
    rewards: [
      [ITEM_HERO_STAGE_SMALL, 5],
      [COST_GOLD, 20],
    ],
  },
  {
    name: '锻造',
    deed: 'forge',
    title: '累计强化{0}次',
    step: 10,
    rewards: [
      [COST_JIAN_LIAN_SHI_1, 10],
      [COST_SILVER, 10_000],
    ],
  },
];
/**
 * The offers' place after the themes. It has to stay one above the number of themes, because the
 * tab table numbers its tabs by position and puts the offers last.
 */
const offers = 4;
/** How much gold an offer saves, compared with the shops. */
const saving = 40;
const days = [1, 2, 3, 4, 5, 6, 7];

/**
 * The rewards of a day. On the first one there are no books of war, as heroes trained with them would win the fight
 * that newcomers are to win by their line-up.
 */
const gainsOn = (date: number, gains: readonly Price[]) =>
  gains.map(
    ([typeId, num]): Price => [date === 1 && typeId === ITEM_HERO_EXP_CARD ? COST_JIAN_LIAN_SHI_1 : typeId, num],
  );

/**
 * When the goals began for the player. Newcomers are in the first day and test accounts in the third; for returning
 * players the goals are over.
 */
const firstDayOf = perPlayer((player) => ({
  day: today() - byKind(player, { newcomer: 0, returning: 30, tester: 2 }),
}));
/**
 * Counts from 1: a newcomer is on day 1 at once, and a tester, who began two days ago, on day 3.
 * The number isn't capped at seven.
 */
const openDaysOf = (player: Player) => today() - firstDayOf(player).day + 1;
/**
 * Day 3 with theme 2 gives 32. isOpen gets the day back by dividing by 10, so theme numbers have
 * to stay below 10.
 */
const tagOf = (date: number, theme: number) => 10 * date + theme;

interface Goal extends Task {
  readonly tag: number;
  readonly name: string;
  /** The price, for offers. */
  readonly price?: number;
}

/**
 * An id is the tag times 100 plus the part, so 1203 is the third goal of the second theme on day
 * 1. The starting state of players who aren't newcomers names goals by such ids, so a change to
 * this scheme has to be made there too.
 */
const goals: readonly Goal[] = days.flatMap((date) => [
  ...themes.flatMap(({ deed, title, step, rewards }, theme) =>
    [1, 2, 3, 4].map((part) => {
      // Targets go on rising from day to day instead of starting anew, as progress is a running
      // total. With a step of 5, day 1 asks for 5, 10, 15 and 20, and day 2 starts at 5 * (4 + 1)
      // = 25.
      const max_progress = step * (4 * (date - 1) + part);
      return {
        id: 100 * tagOf(date, theme + 1) + part,
        tag: tagOf(date, theme + 1),
        name: title.replace('{0}', String(max_progress)),
        deed,
        max_progress,
        rewards: gainsOn(date, rewards),
      };
    }),
  ),
  ...[0, saving, 2 * saving].map((price, part) => ({
    id: 100 * tagOf(date, offers) + part + 1,
    tag: tagOf(date, offers),
    name: ['每日福利', '练兵礼包', '名将礼包'][part],
    deed: 'collect' as const,
    max_progress: 0,
    price,
    rewards: gainsOn(date, [
      [ITEM_HERO_EXP_CARD, 10 * (part + 1)],
      [ITEM_HERO_STAGE_SMALL, 10 * (part + 1)],
    ]),
  })),
]);

const isOpen = (player: Player, { tag }: Goal) => Math.floor(tag / 10) <= openDaysOf(player);

/** The hero who joins a player who has reached nearly all goals. */
const greatPrize = personNamed('诸葛亮');
/**
 * The hero's card has to stay last, since the prize table gives the hero's star to the last entry.
 */
const prizes: readonly Price[] = [
  [COST_JIAN_LIAN_SHI_1, 50],
  [ITEM_HERO_STAGE_SMALL, 50],
  [ITEM_HERO_EXP_CARD, 50],
  [starSand, 20],
  [COST_GOLD, 500],
  [chestOfHeroes, 1],
  [cardOf(greatPrize.id), 1],
];
/**
 * Prizes are due at 5, 10, 15 and so on up to 35 goals taken. This score also serves as the
 * prize's key in requests and in the list of fetched ones.
 */
const scoreOf = (gift: number) => 5 * (gift + 1);

// ---- the player's seven days ----

const goalsOf = perPlayer((player) => ({
  list: begunTasks(
    player,
    goals,
    { fight: 12, recruit: 22, forge: 18 },
    player.isNewcomer ? [] : [1101, 1201, 1301, 1102],
  ),
  score: player.isNewcomer ? 0 : 4,
  gifts: [] as number[],
}));

function recordOf(player: Player, goal: Goal): p_seven_goal_info {
  const { id, cur_progress, rewards, ...record } = goalsOf(player).list.recordOf(goal);
  // An offer with a price is shown as running even when it is ready, as it has to be bought. The
  // ending relies on this too: it picks goals by this record, so it doesn't hand out unpaid
  // offers.
  const isForSale = Boolean(goal.price) && record.status === MissionStatus.Ready;
  const status = isOpen(player, goal) && !isForSale ? record.status : MissionStatus.Running;
  // The free offer has a price of 0, not undefined, so it still counts as an offer here, although
  // it isn't for sale by the check above.
  const task_type = goal.price === undefined ? MISSION_TYPE_NORMAL : MISSION_TYPE_GOLD;
  const { price = 0 } = goal;
  return new p_seven_goal_info({ id, status, cur_progress, task_type, price, show_price: price + saving, rewards });
}

/**
 * A first day of 100 ends at the midnight that begins day 107, which gives seven whole days.
 */
const endOf = (player: Player) => midnight(firstDayOf(player).day + days.length);
/** Until when the player can take rewards: two days longer than he can reach goals. */
const closeOf = (player: Player) => endOf(player) + 2 * day;

function infoOf(player: Player): m_seven_goal_info_toc {
  const { score: finish_num, gifts: fetched_score_gifts } = goalsOf(player);
  const end_time = endOf(player);
  return new m_seven_goal_info_toc({
    create_days: openDaysOf(player),
    is_finished: now() >= end_time,
    end_time,
    close_time: closeOf(player),
    finish_num,
    fetched_score_gifts,
    task_list: goals.map((goal) => recordOf(player, goal)),
  });
}

function take(player: Player, { id }: m_seven_goal_fetch_tos): Answers {
  // A goal of a later day isn't found at all, so its id is refused like an unknown one.
  const goal = goals.find((one) => one.id === id && isOpen(player, one));
  if (!goal) return refusal('尚未开启');
  const { list } = goalsOf(player);
  if (now() >= closeOf(player)) return refusal('活动已结束');
  // This asks the task list itself and not recordOf, which reports a ready offer as running and
  // would make it impossible to buy.
  if (list.statusOf(goal) !== MissionStatus.Ready) return refusal('目标未达成');
  const price: Price[] = goal.price ? [[COST_GOLD, goal.price]] : [];
  // Payment comes before finish, so that a player who is short of gold keeps the goal untaken.
  // Goals without a price pass an empty list.
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  return [...paid, ...finish(player, goal)];
}

function finish(player: Player, goal: Goal): Message[] {
  const state = goalsOf(player);
  // The goal is marked and the score raised before the answer is built, so that the answer carries
  // the new status and total.
  state.list.take(goal.id);
  state.score++;
  const answer = new m_seven_goal_fetch_toc({ finish_num: state.score, task: recordOf(player, goal) });
  return [...reward(player, goal.rewards), answer];
}

function takeGift(player: Player, { task_num: score }: m_seven_goal_gift_tos): Answers {
  const state = goalsOf(player);
  const prize = prizes.find((_, gift) => scoreOf(gift) === score);
  // The score asked for must be exactly that of a prize: 15 finds the third one, while 16 finds
  // none and is refused.
  if (!prize || score > state.score) return refusal('积分不足');
  if (state.gifts.includes(score)) return refusal('奖励已领取');
  state.gifts.push(score);
  return [...reward(player, [prize]), new m_seven_goal_gift_toc({ fetched_gift_scores: state.gifts })];
}

endings.push({
  name: '七日目标',
  endFor: closeOf,
  claim(player) {
    // The goals come first because finish raises the score that takeGift checks. With a score of 4
    // and one goal waiting, the prize at 5 is still handed out.
    const waiting = goals.filter((goal) => recordOf(player, goal).status === MissionStatus.Ready);
    for (const goal of waiting) finish(player, goal);
    // Each prize is simply tried. Those out of reach or already fetched end in a refusal, which is
    // dropped.
    prizes.forEach((_, gift) => void takeGift(player, new m_seven_goal_gift_tos({ task_num: scoreOf(gift) })));
  },
});

/** Counts a deed for the goals, until these end. */
function advance(player: Player, deed: Deed, times: number): Message[] {
  if (now() >= endOf(player)) return [];
  // The task list isn't told which days are open, so goals of later days can move as well. The
  // player hears just of those that are open.
  const moved = new Set(
    goalsOf(player)
      .list.advance(deed, times)
      .map(({ id }) => id),
  );
  return goals
    .filter((goal) => moved.has(goal.id) && isOpen(player, goal))
    .map((goal) => new m_seven_goal_update_toc({ task: recordOf(player, goal) }));
}

/**
 * Gifts and goals come into the town one after the other. What a newcomer has done before counts, so that the first goals
 * are reached when he sees them: with those of the smithy's level he would be away from the march for too long.
 */
const firstLevel = 7;

/** The goals of a newcomer's first seven days. */
export const sevenGoals = countDeeds(feature(), advance)
  .icon(id.SEVEN_GOAL, {
    at: 'topLeft',
    order: 30,
    until: (player) => (roleOf(player).attr.level < firstLevel ? 0 : closeOf(player)),
  })
  .table(
    tables.cfg_seven_goal,
    days.flatMap((date) =>
      [...themes.map(({ name }) => name), '特惠'].map((tag_name, theme) => ({
        tag_id: tagOf(date, theme + 1),
        day: date,
        tag_name,
        title: `第${'一二三四五六七'[date - 1]}天`,
      })),
    ),
  )
  .table(
    tables.cfg_seven_goal_mission,
    goals.map(({ id, tag, name, deed, max_progress }) => ({
      id,
      tag_id: tag,
      event_name: name,
      max_progress: Math.max(1, max_progress),
      link: linkTo(deed),
      sort: id,
    })),
  )
  .table(
    tables.cfg_seven_goal_gift,
    prizes.map((prize, gift) => ({
      score: scoreOf(gift),
      xuhao: gift + 1,
      item_id: prize[0],
      color: itemOf(prize[0])?.color ?? 5,
      hero_star: gift === prizes.length - 1 ? firstStarOf(greatPrize) : 0,
      ...numbered('reward_', [cellOf(prize)]),
    })),
  )
  .answer(m_seven_goal_fetch_tos, (request, player) => take(player, request))
  .answer(m_seven_goal_gift_tos, (request, player) => takeGift(player, request))
  .enter(infoOf)
  .newDay(infoOf);
