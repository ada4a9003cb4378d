import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_item, p_kv, p_kv3 } from '#core/net/sharedRecords';
import { MissionPage, PrepareDataCenter, Sacrifice } from '#modules/events/prepare/PrepareDataCenter';
import {
  m_armament_activity_fetch_toc,
  m_armament_activity_fetch_tos,
  m_armament_activity_lottery_chose_tos,
  m_armament_activity_lottery_toc,
  m_armament_activity_mission_toc,
  m_armament_activity_sacrifice_op_tos,
  m_armament_activity_sacrifice_score_toc,
  m_armament_activity_sacrifice_toc,
  m_armament_activity_sign_toc,
  p_armament_activity_lottery,
  p_armament_activity_sacrifice,
} from '#modules/events/prepare/prepareMessages';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { MissionStatus } from '#modules/start/mission/missions';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { duelRecordOf } from '../contests/duelSeason.ts';
import { deliver, type Price, pay, refund, reward, rewardCells, shortage, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import { way, wayIntoEvent } from '../items/bag.ts';
import { bagOf } from '../items/items.ts';
import { armySupplies, chestOfHeroes, chestOfNations, vintageWine, wine } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { linkTo } from '../places.ts';
import { refusal } from '../refusal.ts';
import { openPackShop, type Pack, packRows } from '../shop/packs.ts';
import { hasPlayedToday } from '../stages.ts';
import { begunTasks, countDeeds, type Deed, rewardStatus } from '../tasks.ts';
import { now } from '../time.ts';
import { endOf } from './timeActivity.ts';

const { PREPARE } = ActBigType;
const { PREPARE_SGIN, PREPARE_SACRIFICE, PREPARE_TASK, PREPARE_LOTTERY } = ActSubType;
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG, PREPARE_LOTTETY: ticket } = ItemConst;
const days = 5;
const scores: Readonly<Record<number, number>> = { 1: 1, 2: 5 };
/** For each kind of wine, how many cups a won duel brings, and how many all duels bring at most. */
const winesOfDuels = [
  { kind: 1, cups: 5, most: 50 },
  { kind: 2, cups: 2, most: 20 },
];
const certainAfter = 20;

const signGifts: readonly Price[] = [
  [COST_GOLD, 200],
  [ticket, 5],
  [ItemConst.PREPARE_LOW_SACRIFICE, 10],
];
const todo: readonly (readonly [page: number, deed: Deed, event_name: string, max_progress: number])[] = [
  [MissionPage.NationalWar, 'march', '国战行军3次', 3],
  [MissionPage.NationalWar, 'march', '国战行军10次', 10],
  [MissionPage.NationalWar, 'muster', '编组国战队伍', 1],
  [MissionPage.Chaos, 'duel', '群雄逐鹿挑战3次', 3],
  [MissionPage.Chaos, 'duel', '群雄逐鹿挑战10次', 10],
  [MissionPage.Chaos, 'wonDuel', '群雄逐鹿获胜5次', 5],
];
const missionGains: readonly Price[] = [
  [ticket, 3],
  [ItemConst.PREPARE_SENIOR_SACRIFICE, 2],
];
const missions = todo.map(([page, deed, event_name, max_progress], index) => ({
  id: index + 1,
  page,
  deed,
  event_name,
  max_progress,
  rewards: missionGains,
}));
const stages = [10, 50, 100, 200, 350, 500];
const stageGains = (stage: number): Price[] => [
  [COST_GOLD, 100 * stage],
  [ITEM_HERO_STAGE_BIG, 5 * stage],
];
const silverPerCup = 1000;
const globalFactor = 100;
const pool: readonly Price[] = [
  [COST_SILVER, 50_000],
  [ITEM_HERO_EXP_CARD, 20],
  [wine, 5],
  [COST_GOLD, 100],
  [ITEM_HERO_STAGE_BIG, 3],
  [armySupplies, 1],
  [COST_SILVER, 100_000],
  [ITEM_HERO_EXP_CARD, 40],
  [vintageWine, 2],
  [ItemConst.PREPARE_LOW_SACRIFICE, 5],
  [ItemConst.PREPARE_SENIOR_SACRIFICE, 2],
  [COST_GOLD, 200],
];
const rare: readonly Price[] = [
  [chestOfHeroes, 2],
  [chestOfNations, 1],
  [vintageWine, 20],
];

const today = perDay((player, isFirst) => ({ isSigned: isFirst && hasPlayedToday(player) }));
const stateOf = perPlayer((player) => ({
  free: hasPlayedToday(player) ? 0 : 2,
  score: player.isNewcomer ? 0 : 8,
  // Everybody together has just reached a gift, and it is long until the next one; or the next one is near.
  global: hasPlayedToday(player) ? 5200 : 4200,
  taken: new Set<string>(hasPlayedToday(player) ? [1, 2].map((stage) => `${Sacrifice.TakeGlobal} ${stage}`) : []),
  draws: 0,
  chosen: 1,
  missions: begunTasks(player, missions, { march: 4, muster: 1, duel: 3, wonDuel: 1 }),
  duels: duelRecordOf(player),
  /** How many cups of each kind the player has won in duels. */
  wines: new Map(winesOfDuels.map(({ kind, cups }) => [kind, player.isNewcomer ? 0 : 2 * cups])),
}));

export const sacrificesOf = (player: Player) => stateOf(player).score;
const endFor = (player: Player) => endOf(player, { days });
const sign = (player: Player) =>
  new m_armament_activity_sign_toc({
    status: Number(today(player).isSigned),
    end_time: endFor(player),
    rewards: stacksOf(signGifts),
  });
const missionList = (player: Player) =>
  new m_armament_activity_mission_toc({ end_time: endFor(player), mission: stateOf(player).missions.records });

function altar(player: Player): m_armament_activity_sacrifice_toc {
  const { free, score, global, taken } = stateOf(player);
  const statuses = (operation: number, reached: number, factor: number) =>
    stages.map((need, index) => {
      const isTaken = taken.has(`${operation} ${index + 1}`);
      return new p_kv({ key: index + 1, val: rewardStatus(isTaken, reached >= need * factor) });
    });
  return new m_armament_activity_sacrifice_toc({
    end_time: endFor(player),
    self_score: score,
    global_score: global,
    self_status: statuses(Sacrifice.TakeOwn, score, 1),
    global_status: statuses(Sacrifice.TakeGlobal, global, globalFactor),
    list: [1, 2].map(
      (type) =>
        new p_armament_activity_sacrifice({
          type,
          free_times: type === 1 ? free : 0,
          add_score: scores[type],
          rewards: stacksOf([[COST_SILVER, silverPerCup]]),
        }),
    ),
    drop_list: winesOfDuels.map(({ kind: key, most }) => {
      return new p_kv3({ key, val: stateOf(player).wines.get(key)!, three: most });
    }),
  });
}

const cupsOfOthers = 60;

/** Adds the offerings of other players to those of the server. */
function othersOffer(player: Player): Answers {
  if (now() >= endFor(player)) return undefined;
  stateOf(player).global += cupsOfOthers;
  const { global_score, global_status } = altar(player);
  return new m_armament_activity_sacrifice_score_toc({ global_score, global_status });
}

/** Whether something waits at the altar: free cups, or the reward of a stage. */
const isAltarWaiting = (player: Player) => {
  const { self_status, global_status } = altar(player);
  return stateOf(player).free > 0 || [...self_status, ...global_status].some(({ val }) => val === MissionStatus.Ready);
};

function sacrifice(player: Player, { op_type, id: wanted }: m_armament_activity_sacrifice_op_tos): Answers {
  const state = stateOf(player);
  if (op_type === Sacrifice.TakeOwn || op_type === Sacrifice.TakeGlobal) {
    const { self_status, global_status } = altar(player);
    const stage = (op_type === Sacrifice.TakeOwn ? self_status : global_status).find(({ key }) => key === wanted);
    if (stage?.val !== MissionStatus.Ready) return refusal('条件未达成');
    state.taken.add(`${op_type} ${wanted}`);
    return [altar(player), ...reward(player, stageGains(wanted))];
  }
  const wine = PrepareDataCenter.wines[wanted];
  if (op_type !== Sacrifice.Offer || !wine) return refusal('请选择祭品');
  const isFree = wanted === 1 && state.free > 0;
  const cups = isFree ? state.free : bagOf(player).count(wine);
  const price: Price[] = [[wine, Math.max(1, cups)]];
  const paid = isFree ? [] : pay(player, price);
  if (!paid) return shortage(player, price);
  if (isFree) state.free = 0;
  state.score += cups * scores[wanted];
  state.global += cups * scores[wanted];
  return [...paid, altar(player), ...reward(player, [[COST_SILVER, silverPerCup * cups]])];
}

endings.push({
  name: '祭祀',
  endFor,
  claim(player) {
    for (const op_type of [Sacrifice.TakeOwn, Sacrifice.TakeGlobal]) {
      stages.forEach(
        (_, index) => void sacrifice(player, new m_armament_activity_sacrifice_op_tos({ op_type, id: index + 1 })),
      );
    }
  },
});

const rareRewards = rare.map(
  (gift, index) => new p_armament_activity_lottery({ id: index + 1, rewards: stacksOf([gift]) }),
);

const lottery = (player: Player) =>
  new m_armament_activity_lottery_toc({
    chose_id: stateOf(player).chosen,
    end_time: endFor(player),
    remind_times: certainAfter - (stateOf(player).draws % certainAfter),
    rare_rewards: rareRewards,
    show_rewards: stacksOf(pool),
    cost: new p_item({ type_id: ticket, num: 1 }),
  });

function draw(player: Player, count: number): Answers {
  const state = stateOf(player);
  if (count < 1) return refusal('抽奖次数有误');
  const price: Price[] = [[ticket, count]];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  const won = Array.from({ length: count }, () => {
    const isCertain = ++state.draws % certainAfter === 0;
    return isCertain ? rare[state.chosen - 1] : pool[(state.draws * 5) % pool.length];
  });
  const fetched = new m_armament_activity_fetch_toc({ type: PREPARE_LOTTERY, id: count, gains: stacksOf(won) });
  return [...paid, ...refund(player, won), lottery(player), fetched];
}

function fetch(player: Player, { type, id: wanted }: m_armament_activity_fetch_tos): Answers {
  const state = stateOf(player);
  if (type === PREPARE_LOTTERY) return draw(player, wanted);
  if (type === PREPARE_SGIN) {
    if (today(player).isSigned) return refusal('今日已签到');
    today(player).isSigned = true;
    return [...refund(player, signGifts), new m_armament_activity_fetch_toc({ type, gains: stacksOf(signGifts) })];
  }
  const [mission] = wanted > 0 ? state.missions.take(wanted) : [];
  if (!mission) return refusal('任务未完成');
  return [missionList(player), ...reward(player, mission.rewards)];
}

function advance(player: Player, deed: Deed, times: number): Answers {
  return stateOf(player).missions.advance(deed, times).length > 0 ? missionList(player) : undefined;
}

/**
 * Counts the duels that the player has fought since the last look, however they have ended. The record begins anew with
 * each season.
 */
function followDuels(player: Player): Answers {
  const state = stateOf(player);
  const { duels: before, missions: tasks } = state;
  const { fights, wins } = duelRecordOf(player);
  if (fights === before.fights) return undefined;
  const isNewSeason = fights < before.fights;
  state.duels = { fights, wins };
  const won = isNewSeason ? wins : wins - before.wins;
  tasks.advance('duel', isNewSeason ? fights : fights - before.fights);
  tasks.advance('wonDuel', won);
  return [missionList(player), ...pourWine(player, won)];
}

function pourWine(player: Player, wonDuels: number): Message[] {
  const { wines } = stateOf(player);
  if (wonDuels === 0 || now() >= endFor(player)) return [];
  const gains = winesOfDuels.flatMap(({ kind, cups, most }): Price[] => {
    const before = wines.get(kind)!;
    const gained = Math.min(most - before, cups * wonDuels);
    wines.set(kind, before + gained);
    return gained > 0 ? [[PrepareDataCenter.wines[kind], gained]] : [];
  });
  return [...deliver(player, gains), altar(player)];
}

const stageRows = (factor: number) =>
  stages.map((need, index) => ({
    id: index + 1,
    need_score: need * factor,
    ...rewardCells(stageGains(index + 1)),
  }));

const packs: Pack[] = [
  {
    id: 211,
    name: '粮草礼包',
    price: 6,
    worth: [30],
    limit: 3,
    goods: [
      [ticket, 5],
      [ITEM_HERO_EXP_CARD, 20],
    ],
  },
  {
    id: 212,
    name: '军备礼包',
    price: 12,
    worth: [60],
    limit: 3,
    goods: [
      [ticket, 10],
      [ItemConst.PREPARE_LOW_SACRIFICE, 20],
    ],
  },
  {
    id: 213,
    name: '祭天礼包',
    price: 30,
    worth: [150],
    limit: 3,
    goods: [
      [ticket, 25],
      [ItemConst.PREPARE_SENIOR_SACRIFICE, 12],
    ],
  },
  {
    id: 214,
    name: '出征礼包',
    price: 68,
    worth: [328],
    limit: 2,
    goods: [
      [ticket, 60],
      [ItemConst.PREPARE_SENIOR_SACRIFICE, 30],
    ],
  },
];
openPackShop(PaymentVO.KEY_PREPARE_SHOP, packs, endFor);

const wayToPage = (number: number, name: string, words: string, subType: number) => ({
  ...wayIntoEvent(number, name, words, id.PREPARE),
  link: `${id.PREPARE}|${subType}`,
});

/** The preparation for war: missions, duels for wine, and an altar that takes it. */
export const prepare = countDeeds(feature(), advance)
  .afterwards(followDuels)
  .happens(60, othersOffer)
  .system(id.PREPARE, { name: '军备大典', isPart: true })
  .icon(id.PREPARE, { at: id.GENG_DUO, order: 16, until: endFor })
  .activity(PREPARE, PREPARE_SGIN, { order: 1, days, info: sign, isWaiting: (player) => !today(player).isSigned })
  .activity(PREPARE, PREPARE_SACRIFICE, { order: 2, days, info: altar, isWaiting: isAltarWaiting })
  .activity(PREPARE, PREPARE_TASK, {
    order: 3,
    days,
    info: missionList,
    isWaiting: (player) => missionList(player).mission.some(({ status }) => status === MissionStatus.Ready),
  })
  .activity(PREPARE, PREPARE_LOTTERY, { order: 4, days, info: lottery })
  .activity(PREPARE, ActSubType.PREPARE_GIFT, { order: 5, days })
  .table(tables.cfg_payment_shop_item, packRows(packs, 'box_5'))
  .sparseTable(tables.cfg_huoqutujing_, [
    way(wayToActivity.duels, '群雄逐鹿', '军备大典期间，获胜可获得', id.RANDOM_PVP),
    wayToPage(wayToActivity.prepareTasks, '军备任务', '完成军备任务可获得', PREPARE_TASK),
    wayToPage(wayToActivity.preparePacks, '军备礼包', '礼包中可获得', ActSubType.PREPARE_GIFT),
  ])
  .sparseTable(
    tables.cfg_arms_act_mission,
    missions.map(({ deed, rewards, ...row }) => ({
      ...row,
      link: linkTo(deed),
      ...rewardCells(rewards),
    })),
  )
  .sparseTable(tables.cfg_arms_act_sacrifice, stageRows(1))
  .sparseTable(
    tables.cfg_arms_act_sacrifice_global,
    stageRows(globalFactor).map((row) => ({ ...row, level: row.id })),
  )
  .answer(m_armament_activity_fetch_tos, (request, player) => fetch(player, request))
  .answer(m_armament_activity_sacrifice_op_tos, (request, player) => sacrifice(player, request))
  .answer(m_armament_activity_lottery_chose_tos, ({ chose_id }, player) => {
    if (!rare[chose_id - 1]) return refusal('没有该奖励');
    stateOf(player).chosen = chose_id;
    return lottery(player);
  })
  .opensWith(ModuleCommand.OPEN_PREPARE_FETE_USE_DIALOG, () => PrepareDataCenter.TYPE_PREPARE_LOW_SACRIFICE)
  .opensWith(ModuleCommand.OPEN_PREPARE_LOTTERY_SELECT_DIALOG, () => ({
    listData: rareRewards,
    select_id: 1,
    select_handler: () => {},
  }));
