/*
 * Keeps the day's state of a player's legion work: a score shared with the other members, the
 * boxes already opened, and one task each for donating and for giving gifts. Requests change that
 * state through donate, give, operate and openBox, while receive and donateToo play the part of
 * the other members. Whatever scores goes through advance, which raises the legion's and the
 * member's totals together and reports the new ones. Rewards still unclaimed are collected by
 * takeAll, which is registered both for the end of the day and for leaving a legion.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { Message } from '#core/net/codec';
import { type p_family_member, p_kv } from '#core/net/sharedRecords';
import { m_family_attr_tip_toc, m_family_info_change_toc } from '#modules/legion/family/familyMessages';
import { FamilyTaskDataCenter } from '#modules/legion/familyTask/FamilyTaskDataCenter';
import {
  m_family_task_do_toc,
  m_family_task_do_tos,
  m_family_task_gift_toc,
  m_family_task_gift_tos,
  m_family_task_info_toc,
  m_family_task_info_tos,
  m_family_task_op_toc,
  m_family_task_op_tos,
  m_family_task_update_toc,
  p_family_task,
} from '#modules/legion/familyTask/familyTaskMessages';
import { type Answers, feature, type Player, perDay } from '../../server/World.ts';
import { amountCells, type Price, pay, refund, reward, rewardCells, shortage, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import { wine } from '../items/itemTypes.ts';
import { others } from '../others.ts';
import { isOnline } from '../people/presence.ts';
import { refusal } from '../refusal.ts';
import { findsAllAtOnce, hasPlayedToday } from '../stages.ts';
import { betweenCalls, endOfDay, midnight, now, today } from '../time.ts';
import { asMember, Happening, hasComeAsMember, legionFor, partings, SharedScore } from './legions.ts';

const { TASK_TYPE_FAMILY_DONATE: donation, TASK_TYPE_FAMILY_MEMBER_PRESENT: gift } = FamilyTaskDataCenter;
const { STATUS_REWARD, STATUS_DONE, OP_COLLECT, OP_REWARD } = FamilyTaskDataCenter;

// ---- what there is to do, and what it brings ----

interface Task {
  /**
   * How often the task can be done in a day; the gift task counts one for each member who is given
   * something.
   */
  readonly most: number;
  /**
   * Points for the shared score. A donation brings them each time, the gift task just once, when
   * its reward is claimed after the fourth gift.
   */
  readonly score: number;
  readonly exp: number;
  readonly contrib: number;
  readonly rewards: readonly Price[];
}

/**
 * Five donations bring 5 × 10 = 50 points and the gift task 20, so one player adds at most 70 by
 * himself and needs the others for the higher boxes.
 */
const tasks: Readonly<Record<number, Task>> = {
  [donation]: { most: 5, score: 10, exp: 60, contrib: 40, rewards: [[ItemConst.COST_HERO_EXP, 500]] },
  [gift]: { most: 4, score: 20, exp: 40, contrib: 20, rewards: [[wine, 10]] },
};
/**
 * One gift from a comrade; operate multiplies these amounts by the number of gifts waiting.
 */
const present: readonly Price[] = [
  [ItemConst.COST_HERO_EXP, 300],
  [wine, 2],
];
/**
 * Goes to the giver at once for each gift, apart from the reward for giving all four.
 */
const returned: readonly Price[] = [
  [wine, 1],
  [ItemConst.ITEM_HERO_STAGE_SMALL, 2],
];
/**
 * The rows must cover each count from 1 to the donation limit without a gap. donate looks up the
 * row for the coming donation and would throw on a count that has none, so raising the limit past
 * 5 needs another row.
 */
const prices = [
  { min_times: 1, max_times: 2, cost_gold: 20 },
  { min_times: 3, max_times: 5, cost_gold: 50 },
];
/**
 * Must stay in rising order: donateToo takes the last entry as the highest goal, and
 * donationsPerBox takes the first as the size of a box.
 */
const boxes: readonly [score: number, rewards: readonly Price[]][] = [
  [60, [[ItemConst.COST_SILVER, 20_000]]],
  [120, [[wine, 10]]],
  [180, [[ItemConst.ITEM_HERO_STAGE_SMALL, 20]]],
  [240, [[ItemConst.TREASURE_COMMON, 2]]],
  [300, [[ItemConst.COST_GOLD, 100]]],
];

/**
 * 60 / 10 = 6 donations fill a box. Dividing betweenCalls by this spaces the others' donations so
 * that they fill about one box between two rounds of gifts.
 */
const donationsPerBox = boxes[0][0] / tasks[donation].score;

/**
 * Lies ten points past the second box, so the boxes marked as taken for a returning player, 60 and
 * 120, are ones that the score has reached. It also caps doneToday.
 */
const doneBefore = 130;
/** The others have just filled a box for a player who was here earlier today: the next one takes its time. */
const scoreBefore = (player: Player) => (hasPlayedToday(player) ? 120 : doneBefore);
const secondsForTask = 1800;
/** What the others have done today by this hour, as a score. */
const doneToday = () => {
  // At 03:10 this gives 11,400 / 1800, rounded down to 6 tasks or 60 points. From 06:30 on there
  // are 13 tasks or more, and the cap holds the score at 130.
  const tasksDone = Math.floor((now() - midnight(today())) / secondsForTask);
  return Math.min(doneBefore, tasks[donation].score * tasksDone);
};

/** Whether the player has taken part before his first visit: then others have, too, and he has taken his rewards. */
const hadPart = (player: Player, isFirst: boolean) => isFirst && hasComeAsMember(player);
/** The gifts that a returning player has given today, before his first visit. */
const given = () => {
  // These gifts come with STATUS_DONE, not STATUS_REWARD, so operate can't pay their reward a
  // second time.
  const target_list = others.slice(0, tasks[gift].most).map(({ role_id }) => role_id);
  return { target_list, progress: target_list.length, status: STATUS_DONE };
};
/**
 * isFirst decides between a day that is already under way and a fresh one. A player who was here
 * earlier today has one donation behind him, so the free one is gone and the next costs 20. If he
 * had part and findsAllAtOnce holds, the box at 120 and two gifts are left for him to collect,
 * matching the two names in give_list, and his own gifts are still to be given.
 */
const stateOf = perDay((player, isFirst) => ({
  score: new SharedScore(isFirst ? scoreBefore(player) : doneToday()),
  taken: hadPart(player, isFirst) ? [60, ...(findsAllAtOnce(player) ? [] : [120])] : [],
  [donation]: new p_family_task({
    type_id: donation,
    ...(isFirst && hasPlayedToday(player) ? { progress: 1 } : { free_type: 1 }),
  }),
  [gift]: new p_family_task({
    type_id: gift,
    ...(hadPart(player, isFirst) && !findsAllAtOnce(player) ? given() : {}),
    remain_fetch_times: hadPart(player, isFirst) && findsAllAtOnce(player) ? 2 : 0,
    give_list: others.slice(1, hadPart(player, isFirst) ? 3 : 1).map(({ role_name }) => role_name),
  }),
}));
/**
 * Naming takeAll above its declaration works because function declarations are hoisted.
 */
const debt = { name: '军团任务', claim: takeAll };
endings.push({ ...debt, endFor: endOfDay });
partings.push(debt);

const updated = (update: p_family_task) => new m_family_task_update_toc({ update });
// ---- what players do ----

const pairs = (record: object) => Object.entries(record).map(([key, val]) => new p_kv({ key: Number(key), val }));

/** Counts a task for its player, for the others' score and for the legion's experience. */
function advance(player: Player, type: number, member: p_family_member): Message {
  // Throws if the player is in no legion, so callers must check first. The member is whoever did
  // the task, the player himself or a comrade, while the score is always kept in the player's own
  // state.
  const { info } = legionFor(player)!;
  const state = stateOf(player);
  const { score, exp, contrib } = tasks[type];
  state.score.add(player, score);
  info.exp += exp;
  info.total_contrib += contrib;
  member.today_contrib += contrib;
  member.family_contrib += contrib;
  member.total_contrib += contrib;
  member.today_active += score;
  member.family_active += score;
  // These are new totals, not gains, so they must be read after the additions above.
  const changes = pairs({ 10: info.exp, 11: info.total_contrib, 12: state.score.in(player) });
  return new m_family_info_change_toc({ changes });
}

function contribute(player: Player, type: number): Message[] {
  // Here keys 10 and 11 hold what the task brought, unlike in advance: a donation reports 60 and
  // 40.
  const { exp, contrib } = tasks[type];
  const changes = pairs({ 10: exp, 11: contrib });
  return [advance(player, type, legionFor(player)!.member(player.id)!), new m_family_attr_tip_toc({ changes })];
}

/**
 * Nothing changes until pay has succeeded, so a refused or unaffordable donation leaves the task
 * as it was.
 */
function donate(player: Player): Answers {
  const task = stateOf(player)[donation];
  const { most, rewards } = tasks[donation];
  if (task.progress >= most) return refusal('今日捐献次数已用完');
  const times = task.progress + 1;
  const { cost_gold } = prices.find(({ min_times, max_times }) => min_times <= times && times <= max_times)!;
  // The free donation still counts, so it uses up one of the two at 20 gold. The other four then
  // cost 20, 50, 50 and 50, or 170 in all.
  const price: Price[] = task.free_type === 1 ? [] : [[ItemConst.COST_GOLD, cost_gold]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  task.progress = times;
  task.free_type = 0;
  const legion = legionFor(player)!;
  legion.note(Happening.Donated, legion.member(player.id)!);
  const answer = new m_family_task_do_toc({ type_id: donation });
  return [answer, ...paid, updated(task), ...contribute(player, donation), ...reward(player, rewards)];
}

/** Gives a member something. He sends something back. */
function give(player: Player, target_id: number): Answers {
  const task = stateOf(player)[gift];
  const target = legionFor(player)!.member(target_id);
  const { most } = tasks[gift];
  if (!target || target_id === player.id) return refusal('该玩家不在军团中');
  // Each member can be given something once a day, so finishing the task takes four different
  // members.
  if (task.progress >= most || task.target_list.includes(target_id)) return refusal('今日已赠送过');
  task.target_list = [...task.target_list, target_id];
  task.progress += 1;
  // The fourth gift only makes the reward claimable; points, experience and contribution wait
  // until operate pays it out.
  if (task.progress === most) task.status = STATUS_REWARD;
  const items = stacksOf(returned);
  const { role_name: target_name } = target;
  return [
    updated(task),
    ...refund(player, returned),
    new m_family_task_do_toc({ type_id: gift, target_id, target_name, items }),
  ];
}

function operate(player: Player, { type_id, op_type }: m_family_task_op_tos): Answers {
  const task = stateOf(player)[gift];
  if (type_id !== gift) return refusal('任务未完成');
  if (op_type === OP_COLLECT) {
    const { remain_fetch_times: times } = task;
    if (times === 0) return refusal('没有可领取的礼物');
    // Cleared before the gains are handed out, so a repeated request finds nothing. With three
    // gifts waiting, 300 and 2 in present become 900 and 6.
    task.remain_fetch_times = 0;
    const gains = present.map(([typeId, num]): Price => [typeId, num * times]);
    return [new m_family_task_op_toc(), updated(task), ...reward(player, gains)];
  }
  if (task.status !== STATUS_REWARD) return refusal('任务未完成');
  // Leaving STATUS_REWARD here lets contribute run just once for the day's gifts.
  task.status = STATUS_DONE;
  return [
    new m_family_task_op_toc(),
    updated(task),
    ...contribute(player, gift),
    ...reward(player, tasks[gift].rewards),
  ];
}

function openBox(player: Player, score: number): Answers {
  const state = stateOf(player);
  // The request must name a box's exact threshold. At a shared score of 150, the boxes at 60 and
  // 120 can be opened unless taken, 180 is still out of reach, and 150 itself matches no box.
  const box = boxes.find(([needed]) => needed === score);
  if (!box || state.score.in(player) < score || state.taken.includes(score)) return refusal('不可领取');
  state.taken.push(score);
  return [new m_family_task_gift_toc({ fetched_gift_scores: state.taken }), ...reward(player, box[1])];
}

/**
 * Tries every claim and drops the answers, as a claim that isn't due is refused without changing
 * anything. The gift reward has to come before the boxes: its 20 points can lift the score from
 * 160 to 180 and open one more.
 */
function takeAll(player: Player): void {
  // This path doesn't go through asMember, and contribute can't work without a legion.
  if (!legionFor(player)) return;
  for (const op_type of [OP_COLLECT, OP_REWARD]) operate(player, new m_family_task_op_tos({ type_id: gift, op_type }));
  for (const [score] of boxes) openBox(player, score);
}

// ---- what others do ----

/** The members who are in the game. Those who were away for days have done nothing today. */
const comradesOf = (player: Player): p_family_member[] =>
  legionFor(player)?.info.members.filter(({ role_id }) => role_id !== player.id && isOnline(player, role_id)) ?? [];

/** Lets some members send the player gifts. They come together, as each time the legion calls him. */
function receive(player: Player): Message | undefined {
  const task = stateOf(player)[gift];
  const names = comradesOf(player).map(({ role_name }) => role_name);
  // give_list holds names and grows through the day, so each comrade gives once. With six of them
  // online, four come in this round and two in the next.
  const givers = names.filter((name) => !task.give_list.includes(name)).slice(0, 4);
  if (givers.length === 0) return undefined;
  task.give_list = [...task.give_list, ...givers];
  task.remain_fetch_times += givers.length;
  return updated(task);
}

/** Lets the other members donate through the day, until the last box is open. */
function donateToo(player: Player): Answers {
  const legion = legionFor(player);
  const comrades = comradesOf(player);
  const score = stateOf(player).score.in(player);
  // An empty list must stop here, because the remainder by zero below would be NaN and pick no
  // member.
  if (!legion || comrades.length === 0 || score >= boxes.at(-1)![0]) return undefined;
  // Comrades take turns: with four of them, 150 points give 15 % 4 = 3 and 160 give 0. The index
  // stays whole because the starting scores and both tasks' scores are multiples of 10, which a
  // new task would have to respect.
  const member = comrades[(score / tasks[donation].score) % comrades.length];
  legion.note(Happening.Donated, member);
  return advance(player, donation, member);
}

const overview = (player: Player) => {
  const { score, taken: fetch_gift_list, [donation]: donations, [gift]: gifts } = stateOf(player);
  return new m_family_task_info_toc({ sum_score: score.in(player), fetch_gift_list, task_list: [donations, gifts] });
};

/** The daily tasks of a legion: donations and gifts, with boxes for what all members reach together. */
export const familyTask = feature()
  .sparseTable(
    tables.cfg_family_task,
    Object.entries(tasks).map(([type, { most, score, exp, contrib, rewards }]) => ({
      type_id: Number(type),
      max_progress: most,
      score,
      reward_exp: exp,
      reward_contrib: contrib,
      ...amountCells('other_reward_', rewards),
      ...(Number(type) === gift ? amountCells('present_gift_', present) : {}),
    })),
  )
  .table(
    tables.cfg_family_task_cost,
    prices.map((row) => ({ type_id: donation, ...row })),
  )
  .sparseTable(
    tables.cfg_family_task_gift,
    boxes.map(([score, rewards]) => ({ score, ...rewardCells(rewards) })),
  )
  .answer(
    m_family_task_info_tos,
    asMember((player) => overview(player)),
  )
  .answer(
    m_family_task_do_tos,
    asMember((player, { type_id, target_id }) => (type_id === gift ? give(player, target_id) : donate(player))),
  )
  .answer(m_family_task_op_tos, asMember(operate))
  .answer(
    m_family_task_gift_tos,
    asMember((player, { gift_score }) => openBox(player, gift_score)),
  )
  .othersDo(betweenCalls, receive)
  .othersDo(betweenCalls / donationsPerBox, donateToo)
  .opensWith(ModuleCommand.OPEN_FAMILY_GIFI_LOG_DIALOG, () => ({ array: ['陆听澜', '苏照雪'] }));
