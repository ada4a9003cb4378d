import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import {
  p_activity_exam,
  p_activity_time,
  p_kv,
  p_kv_reward,
  p_score_gift,
  p_simp_mission,
} from '#core/net/sharedRecords';
import { m_fight_simp_result_toc } from '#modules/campaign/fight/fightMessages';
import { m_activity_fetch_tos } from '#modules/events/activity/activityMessages';
import { SpringAction, SpringShops } from '#modules/events/springShop/SpringShopConsts';
import { FestivalStatus, SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import {
  m_spring_act_exam_answer_toc,
  m_spring_act_exam_list_toc,
  m_spring_act_gift_toc,
  m_spring_act_info_toc,
  m_spring_act_op_tos,
} from '#modules/events/springShop/springShopMessages';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { m_simp_mission_list_toc, m_simp_mission_update_toc } from '#modules/start/mission/missionMessages';
import { MissionStatus } from '#modules/start/mission/missions';
import { T8AnimationResType } from '#ui/animation/T8AnimationUtil';
import { type Answers, feature, type Player, perDay, perPlayer } from '../../server/World.ts';
import { cellOf, type Price, pay, refund, reward, shortage, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import { wayIntoEvent } from '../items/bag.ts';
import { chestOfHeroes, firecracker, wayToActivity, wine } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { roleOf } from '../role.ts';
import { numbered } from '../rows.ts';
import { type FightMode, otherSide, ownSide } from '../sides.ts';
import { byKind, hasPlayedToday } from '../stages.ts';
import { rewardStatus } from '../tasks.ts';
import { day, endOfDay, midnight, now, today } from '../time.ts';
import { activityRequests, activityShopInfo, activityShops } from './activityShop.ts';
import { activityStates } from './timeActivity.ts';

const { SPRING_SHOP_ACT: festival } = ActBigType;
const {
  SUB_TYPE_SPRING_SIGN: signIn,
  SUB_TYPE_SPRING_MISSION: riddles,
  SUB_TYPE_SPRING_DENG_MI: lanterns,
  SUB_TYPE_SPRING_MONSTER: monster,
  SUB_TYPE_SPRING_MARKET: market,
  SUB_TYPE_SPRING_MISSION_PAY: payments,
  SUB_TYPE_SPRING_MISSION_SHOP: exchange,
} = SpringShopDataCenter;

const { COST_GOLD: gold, COST_SILVER: silver, COST_SPRING_SCORE: score, COST_RMB: money } = ItemConst;

// ---- the days ----

/** When the festival began. A player finds it on its third day. */
const startOf = perPlayer(() => ({ start: midnight(today() - 2) }));
const dayOf = (player: Player) => Math.min(7, 1 + Math.floor((now() - startOf(player).start) / day));
const timeOf = (player: Player) => {
  const end_time = startOf(player).start + 7 * day;
  return new p_activity_time({
    act_status: now() < end_time ? FestivalStatus.Running : FestivalStatus.Closing,
    end_time,
    close_time: end_time + day,
  });
};
const isRunning = (player: Player) => timeOf(player).act_status === FestivalStatus.Running;
/** Whether the festival can still be visited. Some of it is open for a day after the end. */
const isOpen = (player: Player) => now() < timeOf(player).close_time;

const giftOfDay = (number: number): Price[] => [
  [firecracker, 1],
  number === 7 ? [chestOfHeroes, 2] : [wine, 20 * number],
  [silver, 20_000 * number],
];

// ---- riddles ----

const questions: readonly [question: string, right: number, ...options: string[]][] = [
  ['大鹏展翅（打一三国人物）', 2, '马超', '张飞', '关羽', '黄忠'],
  ['凿壁偷光（打一三国人物）', 1, '孔明', '子龙', '公瑾', '仲达'],
  ['桃园三结义中，谁是大哥？', 3, '关羽', '张飞', '刘备'],
  ['“既生瑜，何生亮”中的“瑜”是谁？', 2, '鲁肃', '周瑜', '吕蒙', '陆逊'],
  ['草船借箭借了谁的箭？', 1, '曹操', '孙权', '袁绍'],
  ['年兽最怕什么颜色？', 4, '黑色', '白色', '蓝色', '红色'],
  ['“三顾茅庐”请的是哪一位？', 2, '庞统', '诸葛亮', '徐庶'],
  ['赤兔马最后的主人是谁？', 3, '吕布', '董卓', '关羽', '曹操'],
  ['除夕夜全家守岁，守的是哪一天？', 1, '腊月最后一天', '正月初一', '正月十五'],
  ['望梅止渴说的是谁的军队？', 2, '刘备', '曹操', '孙权'],
  ['元宵节是正月的第几天？', 3, '第五天', '第十天', '第十五天'],
  ['空城计中在城上抚琴的是谁？', 1, '诸葛亮', '司马懿', '周瑜', '姜维'],
  ['“单刀赴会”的是谁？', 3, '赵云', '张飞', '关羽'],
  ['火烧赤壁时刮的是什么风？', 2, '西北风', '东南风', '西南风'],
  ['春联贴在哪里？', 1, '门上', '床头', '灶台'],
];
/** The prize for an answer. The right one brings twice as much. */
const prizesOf = (isRight: boolean): Price[] => [[silver, isRight ? 20_000 : 10_000]];
const autoAnswers = 5;

// ---- gifts for scores ----

interface Track {
  readonly goals: readonly number[];
  readonly gifts: readonly Price[][];
}
const tracks = new Map<number, Track>([
  [signIn, { goals: [2, 5, 7], gifts: [[[wine, 50]], [[gold, 300]], [[chestOfHeroes, 3]]] }],
  [riddles, { goals: [50, 100, 150], gifts: [[[firecracker, 2]], [[wine, 100]], [[chestOfHeroes, 2]]] }],
  [monster, { goals: [1, 3, 6], gifts: [[[wine, 30]], [[gold, 200]], [[chestOfHeroes, 2]]] }],
]);
const spoils: Price[] = [
  [chestOfHeroes, 1],
  [score, 20],
  [wine, 10],
];

// ---- missions ----

interface Mission {
  readonly id: number;
  readonly name: string;
  readonly goal: number;
  readonly gift: Price;
  /** How many of the festival's coins a mission brings beside its gift. */
  readonly coins: number;
}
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
const missionsOf = new Map([
  [riddles, spending],
  [payments, recharges],
]);

// ---- a player's festival ----

/** How far a player has come with a part of the festival. */
interface PartState {
  score: number;
  /** The stages whose gifts the player has taken. */
  readonly fetched: number[];
  /** The missions whose rewards he has taken. */
  readonly taken: number[];
}
const begun = (score = 0, fetched: number[] = []): PartState => ({ score, fetched, taken: [] });

/** The days on which the player has signed so far. */
const signedBy = (player: Player) => byKind(player, { newcomer: [], returning: [1, 2, 3], tester: [1] });

/** The player's state that lasts as long as the festival. */
const festivalOf = perPlayer((player) => ({
  signed: signedBy(player),
  parts: new Map([
    [signIn, begun(signedBy(player).length, hasPlayedToday(player) ? [1] : [])],
    [payments, begun()],
  ]),
  paidBefore: roleOf(player).attr.pay_money,
  paid: 0,
  lastGold: roleOf(player).attr.gold,
  told: '0 0',
}));

/** The player's state of one day. If he was here earlier today, he has answered the day's riddles. */
const festivalDayOf = perDay((player, isFirst) => {
  const isDone = isFirst && hasPlayedToday(player);
  return {
    riddles: questions.map(([, answer], index) => {
      return new p_activity_exam({
        id: index + 1,
        answer,
        select: isDone ? answer : 0,
        rewards: stacksOf(prizesOf(isDone)),
      });
    }),
    autoLeft: autoAnswers,
    parts: new Map([
      [riddles, isDone ? begun(tracks.get(riddles)!.goals.at(-1), [1, 2, 3]) : begun()],
      [monster, begun()],
    ]),
    spent: 0,
  };
});

const stateOf = (player: Player, part: number): PartState =>
  festivalOf(player).parts.get(part) ?? festivalDayOf(player).parts.get(part)!;

const info = (player: Player) =>
  new m_spring_act_info_toc({
    today_id: dayOf(player),
    signed_days: festivalOf(player).signed,
    end_time: timeOf(player),
    boss_rewards: stacksOf(spoils),
    all_sign_rewards: [1, 2, 3, 4, 5, 6, 7].map((key) => new p_kv_reward({ key, rewards: stacksOf(giftOfDay(key)) })),
  });

function giftsOf(player: Player, act_type: number): m_spring_act_gift_toc {
  const { goals, gifts } = tracks.get(act_type)!;
  const { score, fetched: fetched_gifts } = stateOf(player, act_type);
  const rewards = goals.map((val, index) => new p_kv_reward({ key: index + 1, val, rewards: stacksOf(gifts[index]) }));
  return new m_spring_act_gift_toc({ act_type, score_gift: new p_score_gift({ score, fetched_gifts, rewards }) });
}

function addScore(player: Player, part: number, amount: number): m_spring_act_gift_toc {
  stateOf(player, part).score += amount;
  return giftsOf(player, part);
}

function riddleList(player: Player): m_spring_act_exam_list_toc {
  const { autoLeft: remain_auto_times, riddles: exam_list } = festivalDayOf(player);
  return new m_spring_act_exam_list_toc({ remain_auto_times, exam_list });
}

const progressOf = (player: Player, part: number) =>
  part === payments ? festivalOf(player).paid : festivalDayOf(player).spent;

function missionOf(player: Player, part: number, { id, goal, gift }: Mission): p_simp_mission {
  const cur_progress = Math.min(goal, progressOf(player, part));
  const isTaken = stateOf(player, part).taken.includes(id);
  const status = rewardStatus(isTaken, cur_progress >= goal);
  return new p_simp_mission({ id, status, cur_progress, rewards: stacksOf([gift]) });
}

const missionList = (player: Player, mission_type: number) =>
  new m_simp_mission_list_toc({
    big_type: festival,
    mission_type,
    mission_list: missionsOf.get(mission_type)!.map((mission) => missionOf(player, mission_type, mission)),
  });

/**
 * Counts the gold that the player has spent and the money that he has paid, after each of his requests, until the
 * festival ends.
 */
function followGold(player: Player): Answers {
  const state = festivalOf(player);
  const today = festivalDayOf(player);
  const { gold: left, pay_money } = roleOf(player).attr;
  if (isRunning(player)) {
    today.spent += Math.max(0, state.lastGold - left);
    state.paid = pay_money - state.paidBefore;
  }
  state.lastGold = left;
  const news = `${today.spent} ${state.paid}`;
  if (news === state.told) return undefined;
  state.told = news;
  return [...missionsOf.keys()].map((part) => missionList(player, part));
}

// ---- what players do ----

function sign(player: Player, number: number): Answers {
  const { signed } = festivalOf(player);
  if (!isOpen(player)) return refusal('活动已结束');
  if (number < 1 || number > dayOf(player) || signed.includes(number)) return refusal('现在不能签到');
  signed.push(number);
  const counted = isRunning(player) && number === dayOf(player) ? [addScore(player, signIn, 1)] : [];
  return [info(player), ...counted, ...reward(player, giftOfDay(number))];
}

function takeGift(player: Player, part: number, stage: number): Answers {
  const track = tracks.get(part);
  const goal = track?.goals[stage - 1];
  if (!track || goal === undefined || stateOf(player, part).score < goal) return refusal('尚未达成');
  const { fetched } = stateOf(player, part);
  if (fetched.includes(stage)) return refusal('已经领取过了');
  fetched.push(stage);
  return [giftsOf(player, part), ...reward(player, track.gifts[stage - 1])];
}

function answerRiddle(player: Player, op_type: number, riddleId: number, option: number): Answers {
  const state = festivalDayOf(player);
  const riddle = state.riddles.find((one) => one.id === riddleId);
  if (!isRunning(player)) return refusal('活动已结束');
  if (!riddle || riddle.select > 0) return refusal('这道灯谜已经答过了');
  const isPaid = op_type === SpringAction.AnswerForGold;
  const isOption = option >= 1 && questions[riddleId - 1][option + 1] !== undefined;
  if (!isPaid && !isOption) return refusal('请选择答案');
  if (isPaid && state.autoLeft === 0) return refusal('自动答题次数已用完');
  const price: Price[] = isPaid ? [[gold, MiscConst.spring_activity_exam_cost_gold]] : [];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  if (isPaid) state.autoLeft--;
  riddle.select = isPaid ? riddle.answer : option;
  const gains = prizesOf(riddle.select === riddle.answer);
  riddle.rewards = stacksOf(gains);
  const scores = MiscConst.spring_activity_exam_scores;
  return [
    ...paid,
    new m_spring_act_exam_answer_toc({
      op_type,
      remain_auto_times: state.autoLeft,
      result: new p_activity_exam(riddle),
    }),
    addScore(player, riddles, scores),
    ...refund(player, [...gains, [score, scores]]),
  ];
}

const fightPrice: Price[] = [[firecracker, 1]];

/** Fights the monster for its price. It stays a day longer than the festival, as long as the market. */
function challenge(player: Player): Answers {
  if (!isOpen(player)) return refusal('活动已结束');
  const paid = pay(player, fightPrice);
  if (!paid) return shortage(player, fightPrice);
  return [...paid, addScore(player, monster, 1), ...reward(player, spoils)];
}

/** The fights with the Nian monster. */
export const monsterFights: FightMode = {
  begin(player) {
    if (!isOpen(player)) return refusal('活动已结束');
    return pay(player, fightPrice) ?? shortage(player, fightPrice);
  },
  foes: (player) => otherSide(ownSide(player, GameConst.MATCH_TYPE_MONSTER_NIAN), festival, 0.5),
  nameOf: () => '年兽',
  end(player, _, { isWon }) {
    const gains = isWon ? spoils : spoils.slice(1);
    return [
      ...refund(player, gains),
      addScore(player, monster, 1),
      new m_fight_simp_result_toc({
        match_type: GameConst.MATCH_TYPE_MONSTER_NIAN,
        is_success: isWon,
        rewards: stacksOf(gains),
      }),
    ];
  },
};

function act(player: Player, { act_type, op_type, id1, id2 }: m_spring_act_op_tos): Answers {
  if (op_type === SpringAction.Sign) return sign(player, id1);
  if (op_type === SpringAction.TakeGift) return takeGift(player, act_type, id1);
  if (op_type === SpringAction.ChallengeMonster) return challenge(player);
  return answerRiddle(player, op_type, id1, id2);
}

function takeMission(player: Player, { type, id }: m_activity_fetch_tos): Answers {
  const mission = missionsOf.get(type)?.find((one) => one.id === id);
  if (!mission || missionOf(player, type, mission).status !== MissionStatus.Ready) return refusal('没有可领取的奖励');
  stateOf(player, type).taken.push(id);
  const changed = missionOf(player, type, mission);
  return [
    new m_simp_mission_update_toc({ big_type: festival, mission_type: type, mission: changed }),
    ...reward(player, [mission.gift, [score, mission.coins]]),
  ];
}

/** What the client is told of each part of the festival when it asks. */
const parts: Readonly<Record<number, (player: Player) => Message[]>> = {
  [signIn]: (player) => [info(player), giftsOf(player, signIn)],
  [riddles]: (player) => [
    riddleList(player),
    giftsOf(player, riddles),
    missionList(player, riddles),
    missionList(player, payments),
    ...activityShopInfo(player, festival, exchange),
  ],
  [lanterns]: (player) => [riddleList(player)],
  [monster]: (player) => [giftsOf(player, monster)],
  [market]: (player) => activityShopInfo(player, festival, market),
};
activityStates.set(festival, (player, part) => parts[part]?.(player));
activityRequests.set(festival, takeMission);

function takeAll(player: Player, own: readonly number[]): void {
  for (const part of own) {
    for (const { id } of missionsOf.get(part) ?? []) takeMission(player, new m_activity_fetch_tos({ type: part, id }));
    tracks.get(part)?.goals.forEach((_, index) => void takeGift(player, part, index + 1));
  }
}
endings.push(
  { name: '新春庆典', endFor: endOfDay, claim: (player) => takeAll(player, [riddles, monster]) },
  {
    name: '新春庆典',
    endFor: (player) => timeOf(player).close_time,
    claim: (player) => takeAll(player, [signIn, payments]),
  },
);

const shop = { bigType: festival, endTime: timeOf };
activityShops.push(
  {
    ...shop,
    subType: market,
    shopId: SpringShops.Market,
    shopType: ShopDataCenter.SHOP_TYPE_DAILY,
    goods: [
      { item_id: firecracker, price: 0, price_type: gold, max_buy_num: 1 },
      { item_id: wine, item_num: 20, price: 6, price_type: money, max_buy_num: 3 },
      { item_id: chestOfHeroes, item_num: 2, price: 30, price_type: money, max_buy_num: 2 },
      {
        item_id: firecracker,
        item_num: 2,
        price: 100,
        price_type: gold,
        max_buy_num: 5,
        times_discount: [new p_kv({ key: 1, val: 5 })],
      },
      { item_id: ItemConst.ITEM_YUANG_WU_LING_ID, item_num: 60, price: 68, price_type: money, max_buy_num: 2 },
      { item_id: ItemConst.ITEM_HERO_EXP_CARD, item_num: 50, price: 90, price_type: gold, max_buy_num: 10 },
    ],
  },
  {
    ...shop,
    subType: exchange,
    shopId: SpringShops.Exchange,
    shopType: ShopDataCenter.SHOP_TYPE_DAILY,
    goods: [
      { item_id: chestOfHeroes, price: 60, price_type: score, max_buy_num: 3, bought: 2 },
      { item_id: firecracker, price: 20, price_type: score, max_buy_num: 5 },
      { item_id: ItemConst.ITEM_YUANG_WU_LING_ID, price: 30, price_type: score, max_buy_num: 10, bought: 1 },
      { item_id: wine, item_num: 10, price: 5, price_type: score, max_buy_num: 20 },
      { item_id: ItemConst.COST_JIAN_LIAN_SHI_1, item_num: 100, price: 10, price_type: score },
      { item_id: ItemConst.ITEM_HERO_STAGE_SMALL, item_num: 50, price: 10, price_type: score },
    ],
  },
);

const nian = '11067';

/** The seven days of the spring festival. */
export const springShop = feature()
  .sparseTable(tables.cfg_ani_atlas_map_t8, [
    { ani_name: nian, res_name: nian, res_type: T8AnimationResType.Sorvan, url_num: ESkeletonType.MODEL_ACTION },
  ])
  .system(id.SPRING_SHOP, { name: '新春庆典', isPart: true })
  .icon(id.SPRING_SHOP, { at: id.GENG_DUO, order: 12, until: (player) => timeOf(player).close_time })
  .sparseTable(
    tables.cfg_spring_activity_question,
    questions.map(([question, right_id, ...options], index) => ({
      id: index + 1,
      question,
      right_id,
      ...numbered('choice_desc_', options),
    })),
  )
  .table(
    tables.cfg_activity_mission,
    [...missionsOf].flatMap(([type, missions]) =>
      missions.map(({ id: mission, name, goal, coins }) => ({
        type,
        id: mission,
        event_name: name,
        max_progress: goal,
        add_score: cellOf([score, coins]),
        link: type === payments ? `${id.PAYMENT}|${PaymentVO.KEY_RECHARGE_SHOP}` : String(id.OTHER_SHOP),
        act_type: type,
      })),
    ),
  )
  .sparseTable(tables.cfg_huoqutujing_, [
    {
      ...wayIntoEvent(wayToActivity.springMarket, '新春集市', '集市中可购买', id.SPRING_SHOP),
      link: `${id.SPRING_SHOP}|${market}`,
    },
    {
      ...wayIntoEvent(wayToActivity.springMonster, '挑战年兽', '每次挑战可获得', id.SPRING_SHOP),
      link: `${id.SPRING_SHOP}|${monster}`,
    },
  ])
  .table(tables.cfg_pvp_map, [
    { mapId: 2_040_001, match_type: GameConst.MATCH_TYPE_MONSTER_NIAN, scenename: 'camp', name: '年兽' },
  ])
  .answer(m_spring_act_op_tos, (request, player) => act(player, request))
  .afterwards(followGold)
  .opensWith(ModuleCommand.OPEN_SPRING_SHOP_DENG_MI_DIALOG, (player) => festivalDayOf(player).riddles[0]);
