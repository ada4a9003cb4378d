/*
 * Keeps three sets of missions that count the same deeds: those of the day, those for VIPs, and
 * achievements for a whole career. The first two live in a Day, where taken missions add up to a
 * score and the score opens boxes; achievements form chains without a score. A deed runs through
 * advanceMissions into all three lists. Requests for rewards go through takeReward, which picks
 * the list by the type of the mission, or hands over to another feature. What is left in a Day can
 * be claimed through endings. The same arrays also fill the client's tables, so that ids and
 * scores agree on both sides.
 */
import * as tables from '#core/config/allTables';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { MissionConst } from '#core/constants/MissionConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { StringUtil } from '#core/util/StringUtil';
import { m_achievement_info_toc, m_achievement_info_tos } from '#modules/rewards/achievement/achievementMessages';
import {
  m_daily_mission_gift_toc,
  m_daily_mission_gift_tos,
  m_daily_mission_info_toc,
  m_daily_mission_info_tos,
} from '#modules/rewards/dailyMission/dailyMissionMessages';
import {
  m_vip_daily_mission_gift_toc,
  m_vip_daily_mission_gift_tos,
  m_vip_daily_mission_info_toc,
  m_vip_daily_mission_info_tos,
} from '#modules/rewards/vipMission/vipMissionMessages';
import { m_simp_mission_fetch_tos, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { allMissions } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { celebrated, type Price, reward, rewardCells } from '../costs.ts';
import { endings } from '../endings.ts';
import { armySupplies, chestOfHeroes } from '../items/itemTypes.ts';
import { linkTo, places } from '../places.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { begunTasks, countDeeds, type Deed, type Task, type TaskList, tasksOfDay } from '../tasks.ts';
import { endOfDay } from '../time.ts';

const { MISSION_TYPE_DAILY, MISSION_TYPE_ACHIEVE, MISSION_TYPE_VIP } = MissionConst;
const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_SMALL, COST_JIAN_LIAN_SHI_1 } = ItemConst;

// ---- missions of a day ----

interface ScoredTask extends Task {
  readonly name: string;
  /**
   * Counts for the day's score when the mission's reward is taken, not when the mission is done.
   */
  readonly score: number;
  /** The level of the lord from which the mission is listed. */
  readonly level?: number;
}

/**
 * Ids follow the position, so that the fifth daily mission, which recruits, gets 105. A mission
 * put in the middle shifts the ids of those after it.
 */
const numbered = (firstId: number, tasks: readonly Omit<ScoredTask, 'id'>[]): ScoredTask[] =>
  tasks.map((task, index) => ({ id: firstId + index, ...task }));

/** In the order of an evening: first what brings goods, then what is grown with them, and then the fights. */
const daily = numbered(101, [
  { name: '领取挂机奖励', deed: 'collect', max_progress: 1, score: 10, rewards: [[COST_SILVER, 5000]] },
  // The stones are work for the smithy when all equipment is strengthened already.
  { name: '快速战斗', deed: 'raid', max_progress: 1, score: 10, rewards: [[COST_JIAN_LIAN_SHI_1, 20]] },
  { name: '升级武将两次', deed: 'train', max_progress: 2, score: 20, rewards: [[COST_SILVER, 20_000]] },
  { name: '强化、精炼或刻印', deed: 'forge', max_progress: 5, score: 20, rewards: [[COST_SILVER, 20_000]] },
  { name: '酒馆招募武将', deed: 'recruit', max_progress: 1, score: 20, rewards: [[ITEM_HERO_STAGE_SMALL, 5]] },
  { name: '赠送好友友情点', deed: 'give', max_progress: 1, score: 20, rewards: [[COST_GOLD, 20]] },
  { name: '除国战外战斗三场', deed: 'fight', max_progress: 3, score: 20, rewards: [[COST_SILVER, 20_000]] },
]);

/**
 * The first three scores add up to exactly 100, so below level 70 the last box needs all of them.
 * With the fourth the sum is 120.
 */
const forVips = numbered(301, [
  { name: '招募十次', deed: 'recruit', max_progress: 10, score: 40, rewards: [[ITEM_HERO_STAGE_SMALL, 20]] },
  { name: '强化或精炼二十次', deed: 'forge', max_progress: 20, score: 30, rewards: [[COST_JIAN_LIAN_SHI_1, 20]] },
  { name: '除国战外战斗五场', deed: 'fight', max_progress: 5, score: 30, rewards: [[COST_GOLD, 50]] },
  {
    name: '快速战斗三次',
    deed: 'raid',
    max_progress: 3,
    score: 20,
    level: 70,
    rewards: [[COST_SILVER, 200_000]],
  },
]);

/**
 * The daily missions add up to 120, so the last box still opens if a mission worth 20 is left out.
 * The score also serves as the key of a box and must be unique in its list.
 */
const boxes: readonly { score: number; text?: string; rewards: readonly Price[] }[] = [
  { score: 20, rewards: [[COST_SILVER, 30_000]] },
  { score: 40, rewards: [[COST_SILVER, 40_000]] },
  { score: 60, text: '进阶丹在此！', rewards: [[ITEM_HERO_STAGE_SMALL, 20]] },
  { score: 80, rewards: [[COST_JIAN_LIAN_SHI_1, 60]] },
  {
    score: 100,
    rewards: [
      [COST_GOLD, 100],
      [armySupplies, 1],
    ],
  },
];
const vipBoxes: readonly { score: number; rewards: readonly Price[] }[] = [
  { score: 30, rewards: [[ITEM_HERO_STAGE_SMALL, 30]] },
  { score: 60, rewards: [[COST_GOLD, 100]] },
  { score: 100, rewards: [[chestOfHeroes, 1]] },
];

/** How many missions the last request has taken. Other features count them. */
export const takenAtOnce = perPlayer(() => ({ missions: 0 }));

/** The missions and boxes of a player's day. */
class Day {
  /**
   * Scores of the boxes that are open, in the order in which they were opened. The client gets
   * this array as its list of fetched gifts.
   */
  readonly opened: number[] = [];
  readonly list: TaskList<ScoredTask>;
  private readonly boxes: typeof vipBoxes;

  constructor(list: TaskList<ScoredTask>, gifts: typeof vipBoxes) {
    // Both fields must be set before waiting() is called below, as it reads the boxes and, through
    // the score, the list.
    this.list = list;
    this.boxes = gifts;
    // A returning player who has taken rewards has opened their boxes, too.
    this.opened.push(...this.waiting().map(({ score }) => score));
  }

  /**
   * Worked out from the taken missions each time, so there is no counter to keep in step. With the
   * rewards for collecting (10) and training (20) taken it is 30, which opens the box at 20 but
   * not the one at 40.
   */
  get score(): number {
    return this.list.takenTasks.reduce((sum, { score }) => sum + score, 0);
  }

  private waiting(): typeof vipBoxes {
    return this.boxes.filter(({ score }) => score <= this.score && !this.opened.includes(score));
  }

  /** Takes a mission's reward. If all are taken at once, the boxes that open by it come with them. */
  take(player: Player, missionId: number): Message[] | undefined {
    // Comes before waiting(), as the missions taken here raise the score that decides which boxes
    // open.
    const taken = this.list.take(missionId);
    takenAtOnce(player).missions = taken.length;
    // Ends here even if boxes wait: without a mission to take, they are opened through open().
    if (taken.length === 0) return undefined;
    // If the score goes from 0 to 60 by this, the daily boxes at 20, 40 and 60 come along. After a
    // single mission they stay closed until the player opens them.
    const boxes = missionId === allMissions ? this.waiting() : [];
    this.opened.push(...boxes.map(({ score }) => score));
    return reward(
      player,
      [...taken, ...boxes].flatMap(({ rewards }) => rewards),
    );
  }

  /** Takes all rewards that wait, and all boxes that are still closed. */
  takeAll(player: Player): void {
    // Taking the missions brings the boxes too, unless there was no mission to take. The loop is
    // for that case: its first open() empties all waiting boxes, and further rounds find theirs
    // opened and do nothing.
    this.take(player, allMissions);
    for (const { score } of this.waiting()) this.open(player, score);
  }

  /** Opens a box, with all others that wait, so that one window shows all rewards. */
  open(player: Player, score: number): Message[] | undefined {
    // An empty list, unlike undefined, means that there is nothing to refuse. It happens when the
    // box was opened together with another one.
    if (this.opened.includes(score)) return [];
    const waiting = this.waiting();
    // Covers a score that isn't reached yet as well as one that no box has.
    if (!waiting.some((box) => box.score === score)) return undefined;
    this.opened.push(...waiting.map((box) => box.score));
    return reward(
      player,
      waiting.flatMap(({ rewards }) => rewards),
    );
  }
}

const dayOf = perDay((player, isFirst) => new Day(tasksOfDay(player, daily, isFirst), boxes));
const vipDayOf = perDay((player, isFirst) => {
  // The level is looked at when the day's list is made. A lord who rises from 69 to 70 later that
  // day gets the fourth mission with the next day's list.
  const tasks = forVips.filter(({ level = 0 }) => level <= roleOf(player).attr.level);
  return new Day(tasksOfDay(player, tasks, isFirst), vipBoxes);
});
/** Whether the player sees the missions for VIPs. Without them he still makes progress there, but gets no letter. */
const hasVipDay = (player: Player) => roleOf(player).attr.vip_level >= MiscConst.vip_daily_mission_limit;
// Runs when the module loads. The check of the VIP level stands first in the second claim, so that
// takeAll isn't reached without it.
endings.push(
  { name: '每日任务', endFor: endOfDay, claim: (player) => dayOf(player).takeAll(player) },
  { name: 'VIP任务', endFor: endOfDay, claim: (player) => hasVipDay(player) && vipDayOf(player).takeAll(player) },
);

function dayInfo(player: Player): m_daily_mission_info_toc {
  const { score: daily_score, opened: fetched_score_gifts, list } = dayOf(player);
  return new m_daily_mission_info_toc({ daily_score, fetched_score_gifts, mission_list: list.records });
}

function vipDayInfo(player: Player): m_vip_daily_mission_info_toc {
  const { score: daily_score, opened: fetched_score_gifts, list } = vipDayOf(player);
  // The type is the same 1 that the rows of cfg_vip_daily_mission_gift have below.
  return new m_vip_daily_mission_info_toc({ type: 1, daily_score, fetched_score_gifts, mission_list: list.records });
}

// ---- achievements ----

interface Achievement extends Task {
  readonly name: string;
  readonly group: number;
  readonly step: number;
  readonly isLast: boolean;
}

/**
 * The reward is that of the first goal and grows with each step. The order of the chains sets
 * their groups and ids, which careerOf refers to by number, so new chains belong at the end.
 */
const chains: readonly { deed: Deed; name: string; goals: readonly number[]; reward: Price }[] = [
  { deed: 'fight', name: '挑战{0}场战斗', goals: [10, 50, 100, 300], reward: [COST_GOLD, 50] },
  { deed: 'recruit', name: '招募{0}次', goals: [10, 50, 200], reward: [ITEM_HERO_STAGE_SMALL, 10] },
  { deed: 'forge', name: '强化或精炼装备{0}次', goals: [20, 100, 500], reward: [COST_JIAN_LIAN_SHI_1, 20] },
  // As experience, and not as books: newcomers wouldn't look for these in the bag.
  { deed: 'train', name: '升级武将{0}次', goals: [5, 50, 200], reward: [COST_HERO_EXP, 500] },
  { deed: 'give', name: '赠送好友{0}次', goals: [5, 20], reward: [COST_SILVER, 50_000] },
  { deed: 'raid', name: '快速战斗{0}次', goals: [2, 30], reward: [COST_SILVER, 30_000] },
  { deed: 'assist', name: '组队讨伐助战{0}次', goals: [1, 10, 50], reward: [COST_GOLD, 30] },
];

/**
 * The second goal of recruiting (index 1, step 1) gets id 1012, group 2, step 2 and a reward of 10
 * * 2 = 20. A chain has room for ten goals before its ids meet those of the next.
 */
const achievements: readonly Achievement[] = chains.flatMap(({ deed, name, goals, reward: [typeId, num] }, index) =>
  goals.map((max_progress, step) => ({
    id: 1001 + 10 * index + step,
    group: index + 1,
    step: step + 1,
    isLast: step === goals.length - 1,
    name: StringUtil.Format(name, max_progress),
    deed,
    max_progress,
    rewards: [[typeId, num * (step + 1)]] as const,
  })),
);

const careerOf = perPlayer((player) => {
  const done = { fight: 62, recruit: 49, forge: 96, train: 12, give: 20 };
  // These ids are the first goals of fighting and recruiting and both goals of giving. The counts
  // above reach each of them: 62 and 49 against 10, and 20 against 5 and 20. They have to change
  // along with the order or the goals of the chains.
  return begunTasks(player, achievements, done, player.isNewcomer ? [] : [1001, 1011, 1041, 1042]);
});

const careerInfo = (player: Player) => new m_achievement_info_toc({ mission_list: careerOf(player).records });

// ---- requests ----

const nothingToTake = refusal('当前没有可领取奖励');

/**
 * Takes the reward of missions that belong to other features, by the type of the mission. Returns undefined if there is
 * none.
 */
export const missionRewards = new Map<number, (player: Player, missionId: number) => Answers>();

function takeReward(player: Player, { mission_type, id: missionId }: m_simp_mission_fetch_tos): Answers {
  // Reset first, since only Day.take sets it again. Otherwise an achievement or another feature's
  // mission would leave the number of an earlier request.
  takenAtOnce(player).missions = 0;
  // Asked before the types handled below, so an entry in the map takes precedence over them.
  const takeElsewhere = missionRewards.get(mission_type);
  if (takeElsewhere) return takeElsewhere(player, missionId) ?? nothingToTake;
  if (mission_type === MISSION_TYPE_ACHIEVE) {
    const rewards = careerOf(player)
      .take(missionId)
      .flatMap((task) => task.rewards);
    // Each achievement has a reward, so an empty list means that nothing was taken. The info is
    // built after the taking and shows the new state.
    return rewards.length > 0 ? [...celebrated(reward(player, rewards)), careerInfo(player)] : nothingToTake;
  }
  // A type that is neither registered, an achievement nor for VIPs is treated as a daily mission.
  const isForVips = mission_type === MISSION_TYPE_VIP;
  const gains = (isForVips ? vipDayOf : dayOf)(player).take(player, missionId);
  return gains ? [...gains, (isForVips ? vipDayInfo : dayInfo)(player)] : nothingToTake;
}

/** Counts a deed for all missions, and tells those that have come further. */
export function advanceMissions(player: Player, deed: Deed, times: number): Message[] {
  // The type goes out with each update and tells the client which list the mission belongs to.
  const lists: readonly [type: number, list: Pick<TaskList, 'advance'>][] = [
    [MISSION_TYPE_DAILY, dayOf(player).list],
    [MISSION_TYPE_ACHIEVE, careerOf(player)],
    [MISSION_TYPE_VIP, vipDayOf(player).list],
  ];
  // One deed can yield several messages, one for each mission that advance returns, across all
  // three lists.
  return lists.flatMap(([mission_type, list]) =>
    list.advance(deed, times).map((mission) => new m_simp_mission_update_toc({ mission_type, mission })),
  );
}

/**
 * Sorting by id keeps the order of the arrays above. The level isn't part of the row, as only the
 * VIP table adds it.
 */
const missionRow = ({ id: missionId, name, deed, max_progress, score, rewards }: ScoredTask) => ({
  id: missionId,
  event_name: name,
  max_progress,
  sort: missionId,
  score,
  link: linkTo(deed),
  sys_id: places[deed],
  ...rewardCells(rewards),
});

/** Missions of the day, for VIPs, and for a whole career. They count what the player does anywhere. */
export const missions = countDeeds(feature(), advanceMissions)
  .icon(id.DAIL_MISSION, { at: 'bottomAndIdleLeft', order: 10 })
  .sparseTable(tables.cfg_item, [
    {
      type_id: GameConst.ITEM_TYPE_DAILY_MISSION_SCORE,
      name: '活跃度',
      icon: 'flag_2',
      color: 4,
      trans_attr: '0',
      params_list: '0',
      desc: '完成每日任务获得，积满后可开启宝箱。',
    },
  ])
  .sparseTable(tables.cfg_daily_mission, daily.map(missionRow))
  .table(
    tables.cfg_daily_mission_gift,
    boxes.map(({ score, text = '', rewards }, index) => ({
      score,
      box_pic: `box_${index + 1}`,
      qipao_text: text,
      ...rewardCells(rewards),
    })),
  )
  .sparseTable(
    tables.cfg_vip_daily_mission,
    forVips.map((task) => ({ ...missionRow(task), level: task.level ?? 0 })),
  )
  .table(
    tables.cfg_vip_daily_mission_gift,
    vipBoxes.map(({ score, rewards }, index) => ({
      type: 1,
      score,
      box_pic: `vip_${index + 1}`,
      ...rewardCells(rewards),
    })),
  )
  .table(
    tables.cfg_achievement,
    achievements.map(({ id: missionId, group, step, isLast, name, deed, max_progress, rewards }) => ({
      id: missionId,
      group,
      event_id: step,
      next_event_id: isLast ? 0 : step + 1,
      event_name: name,
      max_progress,
      link: linkTo(deed),
      ...rewardCells(rewards),
    })),
  )
  .answer(m_daily_mission_info_tos, (_, player) => dayInfo(player))
  .answer(m_achievement_info_tos, (_, player) => careerInfo(player))
  .answer(m_vip_daily_mission_info_tos, (_, player) => vipDayInfo(player))
  .answer(m_simp_mission_fetch_tos, (request, player) => takeReward(player, request))
  .answer(m_daily_mission_gift_tos, ({ score }, player) => {
    const gains = dayOf(player).open(player, score);
    // A box that is already open yields an empty list, which is truthy: the player then gets the
    // list of open boxes again instead of a refusal.
    return gains
      ? [...gains, new m_daily_mission_gift_toc({ fetched_gift_scores: dayOf(player).opened })]
      : nothingToTake;
  })
  .answer(m_vip_daily_mission_gift_tos, ({ score }, player) => {
    const gains = vipDayOf(player).open(player, score);
    const { opened: fetched_gift_scores } = vipDayOf(player);
    return gains ? [...gains, new m_vip_daily_mission_gift_toc({ fetched_gift_scores })] : nothingToTake;
  });
