/*
 * Gives the player plans, one per hero, whose missions are worked through stage by stage, and
 * sells packs for the same heroes. Deeds reach the current list of each plan through `advance`,
 * while hero levels are compared by `raise` after requests, since they can change in many ways.
 * Taking rewards through the handler in `missionRewards` is what moves a plan to its next stage
 * and wins skins. Progress, won skins and purchase counts live together in `stateOf`, and the
 * answers are built from it after it has been changed. The tables for the client are derived from
 * the same constants, so both sides agree on ids and amounts.
 */
import * as tables from '#core/config/allTables';
import { ItemConst } from '#core/constants/ItemConst';
import { MissionConst } from '#core/constants/MissionConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_payment_shop_item, type p_simp_mission } from '#core/net/sharedRecords';
import { PackKind } from '#modules/adventures/heroRollCall/HeroRollCallDataCenter';
import {
  m_hero_rollcall_gift_buf_tos,
  m_hero_rollcall_gift_info_toc,
  m_hero_rollcall_gift_info_tos,
  m_hero_rollcall_gift_list_toc,
  m_hero_rollcall_info_toc,
  m_hero_rollcall_list_toc,
  p_hero_rollcall,
  p_hero_rollcall_gift,
} from '#modules/adventures/heroRollCall/heroRollCallMessages';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { allMissions, MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, reward, stacksOf } from '../costs.ts';
import { rosterOf } from '../heroes/heroes.ts';
import { giveSkin, hasSkin, skinForChips, skinForSale, skinGold } from '../heroes/heroSkin.ts';
import { chipOf } from '../items/chips.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { missionRewards } from '../rewards/missions.ts';
import { purchase } from '../shop/payment.ts';
import { hasPlayedToday } from '../stages.ts';
import { begunTasks, countDeeds, type Deed, type Task } from '../tasks.ts';

/**
 * The handler in `missionRewards` and the mission messages below all use this one type, which ties
 * the requests for rewards to the lists sent here.
 */
const { MISSION_TYPE_HERO_ROLLCALL: mission_type } = MissionConst;
const { COST_GOLD, COST_SILVER, COST_HERO_EXP, ITEM_HERO_STAGE_SMALL } = ItemConst;

/**
 * `open_days` only goes into the skin table, as the start of a period: plan 2 gets `20|55` for the
 * first skin stage and `20|90` for the second.
 */
const plans = [
  { plan_id: 1, hero_id: 230301, open_days: 1 },
  { plan_id: 2, hero_id: 110201, open_days: 20 },
  { plan_id: 3, hero_id: 330401, open_days: 60 },
];
/**
 * The numbers are used in arithmetic: they multiply the deed counts and rewards and form the tens
 * digit of the mission ids. The reward handler also takes the length of this list as the last
 * stage, so they must run from 1 without gaps.
 */
const stages = [1, 2, 3];
/** The stages that bring a skin of the hero: a first one after his second stage, and a finer one after the last. */
const skinStages = [
  { stage: 1, after: 2, pre_stage: 0, days: 35, skinOf: skinForChips },
  { stage: 2, after: 3, pre_stage: 1, days: 70, skinOf: skinForSale },
];

/**
 * `plan_id` and `stage` let `stateOf` sort the flat list of tasks into one list per plan and
 * stage.
 */
interface StageTask extends Task {
  readonly plan_id: number;
  readonly stage: number;
  readonly desc: string;
}

/**
 * `times` is the count for stage 1, and later stages multiply it. The order matters too, because a
 * task's position becomes the last digit of its id.
 */
const deeds: readonly (readonly [deed: Deed, desc: string, times: number])[] = [
  ['fight', '参加战斗', 3],
  ['recruit', '酒馆招募武将', 5],
  ['train', '升级武将', 8],
  ['forge', '强化或精炼装备', 5],
];

/**
 * The amounts belong to one task, not to a whole stage. A task of stage 3 gives 15 chips, 3000
 * hero experience and 30,000 silver.
 */
const gainsOf = (heroType: number, stage: number): Price[] => [
  [chipOf(heroType), 5 * stage],
  [COST_HERO_EXP, 1000 * stage],
  [COST_SILVER, 10_000 * stage],
];

/** Which level the hero must have for a stage. The first stage can be done without him. */
const levelFor = (stage: number) => (stage > 1 ? 20 * stage : 0);

/**
 * Builds the tasks once, for all players. Stage 1 has four tasks, and later stages have a fifth
 * for the hero's level. An id holds plan, stage and position: plan 2, stage 3, fifth task gives
 * 200 + 30 + 5 = 235. The reward handler gets the plan back by dividing by 100, so plans need the
 * hundreds and a stage may have at most nine tasks.
 */
const tasks: readonly StageTask[] = plans.flatMap(({ plan_id, hero_id }) =>
  stages.flatMap((stage) => {
    // The text and the goal use the same product, so they can't differ: recruiting 5 times becomes
    // 10 in stage 2 and 15 in stage 3.
    const common = deeds.map(([deed, desc, times]) => ({
      deed,
      desc: `${desc}${times * stage}次`,
      max_progress: times * stage,
    }));
    // Gives 0, 40 and 60 for the three stages. The 0 leaves the task out below.
    const level = levelFor(stage);
    // `{0}` has no dollar sign, so it isn't filled in here but stays in the text as a placeholder.
    // The goal is the level itself, not a number of levels to gain.
    const own = { deed: 'grow' as const, desc: `将{0}升至${level}级`, max_progress: level };
    return [...common, ...(level > 0 ? [own] : [])].map((task, index) => ({
      ...task,
      id: 100 * plan_id + 10 * stage + index + 1,
      plan_id,
      stage,
      rewards: gainsOf(hero_id, stage),
    }));
  }),
);

/**
 * The goods follow from the price: the pack for 30 holds 30 chips, 300 gold and 60 of the stage
 * item. Ids are built from plan and position, so the second pack of plan 2 is 122,022. Reordering
 * the packs would change their ids, by which purchases are counted.
 */
const packs = plans.flatMap(({ plan_id, hero_id }) =>
  [
    { name: '初级礼包', price: 6, limit: 2, type: PackKind.Starter },
    { name: '中级礼包', price: 30, limit: 2, type: 1 },
    { name: '升星礼包', price: 68, limit: 3, type: PackKind.Stars },
  ].map((pack, index) => ({
    ...pack,
    plan_id,
    id: 122_000 + 10 * plan_id + index + 1,
    goods: [
      [chipOf(hero_id), pack.price],
      [COST_GOLD, 10 * pack.price],
      [ITEM_HERO_STAGE_SMALL, 2 * pack.price],
    ] satisfies Price[],
  })),
);

/**
 * Expects a plan from `plans`; an unknown id makes this throw.
 */
const heroOfPlan = (planId: number) => plans.find(({ plan_id }) => plan_id === planId)!.hero_id;

/**
 * A hero who isn't in the roster counts as level 0, so the level task can be tracked before the
 * player owns him.
 */
const levelOf = (player: Player, planId: number) =>
  rosterOf(player).find(({ type_id }) => type_id === heroOfPlan(planId))?.level ?? 0;

/**
 * The player's progress. Each stage has a list of its own, and takes over what was done for the one before. Whoever was
 * here earlier today has done the first one, and only has to fight for the next.
 */
const stateOf = perPlayer((player) => {
  // The stage at which a player starts, the same for all plans. Lists up to this stage begin with
  // some deeds done, and later ones begin empty.
  const current = hasPlayedToday(player) ? 2 : 1;
  const doneFor = (planId: number) => ({
    ...{ fight: 3, recruit: 2, train: 1 },
    ...(current > 1 ? { grow: levelOf(player, planId) } : {}),
  });
  // `tasks` has several entries per plan and stage, so the same key comes up repeatedly, and the
  // map keeps the last list made for it. The key must have the same form as in `listOf`.
  return {
    stages: new Map(plans.map(({ plan_id }) => [plan_id, current])),
    lists: new Map(
      tasks.map(({ plan_id, stage }) => [
        `${plan_id} ${stage}`,
        begunTasks(
          player,
          tasks.filter((task) => task.plan_id === plan_id && task.stage === stage),
          stage <= current ? doneFor(plan_id) : {},
        ),
      ]),
    ),
    /** The skin stages that the player has won, by plan. */
    won: new Map<number, readonly number[]>(),
    bought: new Map<number, number>(),
  };
});

/**
 * Finds the list of the stage that the plan has reached now. Whoever changes `stages` gets another
 * list from the next call. The plan must be a known one.
 */
const listOf = (player: Player, planId: number) => {
  const { stages: reached, lists } = stateOf(player);
  return lists.get(`${planId} ${reached.get(planId)}`)!;
};

/**
 * The skin stages are copied, so the message doesn't share its array with the state. Before the
 * first win the array is empty.
 */
function stageOf(player: Player, plan_id: number) {
  const { stages: reached, won } = stateOf(player);
  return { plan_id, stage: reached.get(plan_id)!, skin_gift: [...(won.get(plan_id) ?? [])] };
}

const allStages = (player: Player) =>
  new m_hero_rollcall_list_toc({
    list: [...stateOf(player).stages.keys()].map((planId) => new p_hero_rollcall(stageOf(player, planId))),
  });

const missionInfo = (player: Player) =>
  new m_simp_mission_list_toc({
    mission_type,
    mission_list: [...stateOf(player).lists.values()].flatMap(({ records }) => records),
  });

/**
 * `done` is the stage just finished. Stage 1 brings no skin, stage 2 brings skin stage 1, and
 * stage 3 brings skin stage 2. The win is noted even if gold is paid instead, so the client sees
 * the skin stage as won in both cases.
 */
function winSkin(player: Player, planId: number, done: number): Message[] {
  const { won } = stateOf(player);
  const skin = skinStages.find(({ after }) => after === done);
  if (!skin) return [];
  won.set(planId, [...(won.get(planId) ?? []), skin.stage]);
  const skinId = skin.skinOf(heroOfPlan(planId));
  // If the player has the skin already, he gets gold instead.
  return hasSkin(player, skinId) ? reward(player, [[COST_GOLD, skinGold]]) : giveSkin(player, skinId);
}

/** Gives a mission's reward, with all others that wait in the same stage. When all are taken, the next stage begins. */
missionRewards.set(mission_type, (player, missionId) => {
  // Mission 235 belongs to plan 2. An id from no known plan finds no list and ends in `undefined`,
  // as does a mission with nothing to take.
  const planId = Math.floor(missionId / 100);
  const { stages: reached } = stateOf(player);
  const list = reached.has(planId) ? listOf(player, planId) : undefined;
  const wanted = list?.take(missionId) ?? [];
  if (!list || wanted.length === 0) return undefined;
  // The wanted mission is taken first and checked alone, so that a request for an unfinished
  // mission can't collect the others.
  const taken = [...wanted, ...list.take(allMissions)];
  const stage = reached.get(planId)!;
  // Must be read after both calls of `take`, which may have changed the last open records. In the
  // last stage this can hold only once per win, because a later request has nothing left to take
  // and has returned above.
  const isDone = list.records.every(({ status }) => status === MissionStatus.Taken);
  const isLast = stage === stages.length;
  if (isDone && !isLast) {
    // The new stage must be set first, since `listOf` then returns the next list, which goes on
    // from the old one.
    reached.set(planId, stage + 1);
    listOf(player, planId).goOnFrom(list);
  }
  // `stage` still holds the finished stage, as `winSkin` needs it. The two messages at the end are
  // built last, so they show the new stage and the won skin.
  return [
    ...reward(
      player,
      taken.flatMap(({ rewards }) => rewards),
    ),
    ...(isDone ? winSkin(player, planId, stage) : []),
    missionInfo(player),
    new m_hero_rollcall_info_toc(stageOf(player, planId)),
  ];
});

/** Counts the levels of the plan's hero. He can get them in many ways, so this looks after each request. */
function raise(player: Player, planId: number) {
  const list = listOf(player, planId);
  const known = list.doneOf('grow');
  // `advance` takes an increase, not a total: if 35 levels are counted and the hero is at 40, it
  // gets 5. A level that is equal or lower changes nothing.
  return levelOf(player, planId) > known ? list.advance('grow', levelOf(player, planId) - known) : [];
}

const tell = (missions: readonly p_simp_mission[]): Message[] =>
  missions.map((mission) => new m_simp_mission_update_toc({ mission_type, mission }));

/**
 * One deed counts for all plans at once, but in each only for the stage reached now.
 */
const advance = (player: Player, deed: Deed, times: number) =>
  tell(plans.flatMap(({ plan_id }) => listOf(player, plan_id).advance(deed, times)));

// ---- packs ----

const packsOf = (player: Player, planId: number) => ({
  plan_id: planId,
  list: packs
    .filter(({ plan_id }) => plan_id === planId)
    .map(
      ({ id: item_id, price, limit, goods }) =>
        new p_payment_shop_item({
          item_id,
          price,
          max_buy_num: limit,
          buy_num: stateOf(player).bought.get(item_id) ?? 0,
          item_list: stacksOf(goods),
        }),
    ),
});

const packInfo = (player: Player, planId: number) => new m_hero_rollcall_gift_info_toc(packsOf(player, planId));

const allPacks = (player: Player) =>
  new m_hero_rollcall_gift_list_toc({
    list: plans.map(({ plan_id }) => new p_hero_rollcall_gift(packsOf(player, plan_id))),
  });

/**
 * The pack must belong to the plan in the request. With a limit of 2, a count of 0 or 1 passes and
 * 2 is refused; an unknown pack gets the same refusal.
 */
function buy(player: Player, planId: number, packId: number): Answers {
  const pack = packs.find((one) => one.id === packId && one.plan_id === planId);
  const { bought } = stateOf(player);
  const count = bought.get(packId) ?? 0;
  if (!pack || count >= pack.limit) return refusal('已售罄');
  return purchase(player, pack.price, pack.name, () => {
    // Counted before `packInfo` is built, so that the answer shows the new number.
    bought.set(packId, count + 1);
    return [...reward(player, pack.goods), packInfo(player, planId)];
  });
}

/** The roll call of heroes: each has some stages of missions, and packs for sale. */
export const heroRollCall = countDeeds(feature(), advance)
  .system(id.HERO_ROLLCALL, { name: '今日名将', about: '完成任务，集齐名将碎片。', level: 15 })
  .table(
    tables.cfg_hero_rollcall_plan,
    plans.map((plan) => ({
      ...plan,
      gift_icon1: `gift_${plan.plan_id}`,
      gift_icon2: `gift_${plan.plan_id}`,
      banner: `banner_${plan.hero_id}`,
    })),
  )
  .sparseTable(
    tables.cfg_hero_rollcall_task,
    tasks.map(({ id: task, plan_id, stage, desc, max_progress, deed }) => ({
      id: task,
      plan_id,
      stage,
      desc,
      ext_num: max_progress,
      ...(deed === 'grow' ? { ext_type: heroOfPlan(plan_id), hero_skip_link: heroOfPlan(plan_id) } : {}),
      skip_link: linkTo(deed),
      skip_close: 1,
    })),
  )
  .table(
    tables.cfg_hero_rollcall_task_model,
    plans.flatMap(({ plan_id }) =>
      stages.map((stage) => ({ plan_id, stage, opened_day: '1|999', desc: '完成得武将碎片', scale: 1, y_offset: 0 })),
    ),
  )
  .table(
    tables.cfg_hero_rollcall_skin_task,
    plans.flatMap(({ plan_id, hero_id, open_days }) =>
      skinStages.map(({ stage, after, pre_stage, days, skinOf }) => ({
        plan_id,
        stage,
        time: `${open_days}|${open_days + days}`,
        pre_stage,
        limit: after,
        skin_id: skinOf(hero_id),
      })),
    ),
  )
  .table(
    tables.cfg_hero_rollcall_gift,
    packs.map(({ id: item_id, name, type }) => ({
      item_id,
      item_name: name,
      desc: type === PackKind.Stars ? '助名将更上一层楼' : '养成名将，事半功倍',
      gift_type: type,
    })),
  )
  .answer(m_hero_rollcall_gift_info_tos, ({ plan_id }, player) => packInfo(player, plan_id))
  .answer(m_hero_rollcall_gift_buf_tos, ({ plan_id, item_id }, player) => buy(player, plan_id, item_id))
  .afterwards((player) => tell(plans.flatMap(({ plan_id }) => raise(player, plan_id))))
  .enter((player) => [missionInfo(player), allStages(player), allPacks(player)])
  .opensWith(ModuleCommand.OPEN_HERO_ROLLCALL_GIFT_DIALOG, () => ({ plan_id: 2 }));
