/*
 * Joins the parts of the spring festival into one feature: signing in, riddles, the monster,
 * missions and two shops. A player's request goes through act to the method for its kind, which
 * checks it, changes the state kept in festivalOf or festivalDayOf, and answers with the new state
 * and the gains. When the client asks for a part, the table of parts gives its messages through
 * activityStates. Missions are claimed through activityRequests, and followGold runs after
 * requests to keep their progress up to date. What a player has earned but not taken is claimed by
 * the endings.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ESkeletonType } from '#core/constants/ESkeletonType';
import { GameConst } from '#core/constants/GameConst';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import type { Message } from '#core/net/codec';
import { p_activity_exam, p_kv } from '#core/net/sharedRecords';
import { m_activity_fetch_tos } from '#modules/events/activity/activityMessages';
import { SpringAction, SpringShops } from '#modules/events/springShop/SpringShopConsts';
import { SpringShopDataCenter } from '#modules/events/springShop/SpringShopDataCenter';
import {
  m_spring_act_exam_answer_toc,
  m_spring_act_exam_list_toc,
  m_spring_act_op_tos,
} from '#modules/events/springShop/springShopMessages';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { T8AnimationResType } from '#ui/animation/T8AnimationUtil';
import { type Answers, feature, type Player } from '../../server/World.ts';
import { cellOf, type Price, pay, refund, reward, shortage, stacksOf } from '../costs.ts';
import { endings } from '../endings.ts';
import { wayIntoEvent } from '../items/bag.ts';
import { chestOfHeroes, firecracker, wine } from '../items/itemTypes.ts';
import { wayToActivity } from '../items/ways.ts';
import { refusal } from '../refusal.ts';
import { numbered } from '../rows.ts';
import { endOfDay } from '../time.ts';
import { activityRequests, activityShopInfo, activityShops } from './activityShop.ts';
import {
  addScore,
  dayOf,
  festivalDayOf,
  festivalOf,
  giftOfDay,
  giftsOf,
  info,
  isOpen,
  isRunning,
  stateOf,
  timeOf,
  tracks,
} from './springFestival.ts';
import { followGold, missionList, missionsOf, takeMission } from './springMissions.ts';
import { challenge } from './springMonster.ts';
import { prizesOf, questions } from './springRiddles.ts';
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

const { COST_GOLD: gold, COST_SPRING_SCORE: score, COST_RMB: money } = ItemConst;

function riddleList(player: Player): m_spring_act_exam_list_toc {
  // Both come from the state of the day, so a new day brings unanswered riddles and the full
  // number of automatic answers.
  const { autoLeft: remain_auto_times, riddles: exam_list } = festivalDayOf(player);
  return new m_spring_act_exam_list_toc({ remain_auto_times, exam_list });
}

// ---- what players do ----

function sign(player: Player, number: number): Answers {
  const { signed } = festivalOf(player);
  if (!isOpen(player)) return refusal('活动已结束');
  // Missed days can be made up for: on day 5 a player may still sign for day 3, but not for day 6
  // or twice for the same day.
  if (number < 1 || number > dayOf(player) || signed.includes(number)) return refusal('现在不能签到');
  // This is the festival's own list, so the info built below already contains the new day.
  signed.push(number);
  // A day signed late brings its gift but no score. The check for running matters on the extra day
  // after the end: dayOf stays at 7 then, so signing for day 7 would otherwise still count.
  const counted = isRunning(player) && number === dayOf(player) ? [addScore(player, signIn, 1)] : [];
  return [info(player), ...counted, ...reward(player, giftOfDay(number))];
}

function takeGift(player: Player, part: number, stage: number): Answers {
  const track = tracks.get(part);
  // Stages count from 1. Stage 0 or one past the last finds no goal and is refused below.
  const goal = track?.goals[stage - 1];
  // The order matters: the track is checked first, because stateOf has nothing to return for a
  // part it doesn't know, and reading its score would throw.
  if (!track || goal === undefined || stateOf(player, part).score < goal) return refusal('尚未达成');
  const { fetched } = stateOf(player, part);
  if (fetched.includes(stage)) return refusal('已经领取过了');
  // Noted before the answer is built, so that giftsOf lists the stage as fetched and a second
  // request is refused.
  fetched.push(stage);
  return [giftsOf(player, part), ...reward(player, track.gifts[stage - 1])];
}

function answerRiddle(player: Player, op_type: number, riddleId: number, option: number): Answers {
  const state = festivalDayOf(player);
  const riddle = state.riddles.find((one) => one.id === riddleId);
  // Unlike signing in, riddles end with the festival itself and not a day later.
  if (!isRunning(player)) return refusal('活动已结束');
  // A choice of 0 means unanswered. Any answer, right or wrong, is final for the day.
  if (!riddle || riddle.select > 0) return refusal('这道灯谜已经答过了');
  const isPaid = op_type === SpringAction.AnswerForGold;
  // A question's row begins with its text and the right number, so option 1 stands at index 2.
  // Without the lower bound, option 0 would find the right number and pass as a choice. The row
  // exists, because ids of riddles are their index plus 1.
  const isOption = option >= 1 && questions[riddleId - 1][option + 1] !== undefined;
  if (!isPaid && !isOption) return refusal('请选择答案');
  if (isPaid && state.autoLeft === 0) return refusal('自动答题次数已用完');
  // An answer of the player's own has an empty price, so both ways can share the steps below.
  const price: Price[] = isPaid ? [[gold, MiscConst.spring_activity_exam_cost_gold]] : [];
  const paid = pay(player, price);
  if (!paid) return shortage(player, price);
  // Counted after the payment, so that a player who lacks the gold keeps his automatic answer.
  if (isPaid) state.autoLeft--;
  // For gold the right answer is filled in and the player's option is ignored, so it brings the
  // full 20,000 silver; a wrong choice brings 10,000.
  riddle.select = isPaid ? riddle.answer : option;
  const gains = prizesOf(riddle.select === riddle.answer);
  // Kept in the state too, so that a list asked for later shows what this riddle really brought.
  riddle.rewards = stacksOf(gains);
  // One number serves twice: as score towards the gifts of the riddles and as coins for the
  // exchange. Both are the same for a wrong answer.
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

function act(player: Player, { act_type, op_type, id1, id2 }: m_spring_act_op_tos): Answers {
  if (op_type === SpringAction.Sign) return sign(player, id1);
  if (op_type === SpringAction.TakeGift) return takeGift(player, act_type, id1);
  if (op_type === SpringAction.ChallengeMonster) return challenge(player);
  // Every other kind of request lands here, and what isn't an answer for gold is treated as the
  // player's own choice.
  return answerRiddle(player, op_type, id1, id2);
}

/** What the client is told of each part of the festival when it asks. */
const parts: Readonly<Record<number, (player: Player) => Message[]>> = {
  [signIn]: (player) => [info(player), giftsOf(player, signIn)],
  // This page needs the most: besides the riddles and their gifts, both sets of missions and the
  // shop where their coins are spent.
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
// A part without an entry gives undefined, which sends nothing.
activityStates.set(festival, (player, part) => parts[part]?.(player));
activityRequests.set(festival, takeMission);

function takeAll(player: Player, own: readonly number[]): void {
  // Tries everything and leaves the checks to takeMission and takeGift, which refuse what is
  // unfinished or already taken. Their answers are dropped here; what counts is the change to the
  // player's state and goods. Some parts have no missions and payments have no track, hence the
  // fallbacks.
  for (const part of own) {
    for (const { id } of missionsOf.get(part) ?? []) takeMission(player, new m_activity_fetch_tos({ type: part, id }));
    tracks.get(part)?.goals.forEach((_, index) => void takeGift(player, part, index + 1));
  }
}
// Two endings, because the parts last differently. Riddles, spending missions and the monster's
// score belong to a day and are settled at its end; sign-in and payments last as long as the
// festival.
endings.push(
  { name: '新春庆典', endFor: endOfDay, claim: (player) => takeAll(player, [riddles, monster]) },
  {
    name: '新春庆典',
    // The closing time, not the end: until then the player can still take these gifts himself.
    endFor: (player) => timeOf(player).close_time,
    claim: (player) => takeAll(player, [signIn, payments]),
  },
);

/**
 * The end is given as a function, since the festival begins at a different time for different
 * players.
 */
const shop = { bigType: festival, endTime: timeOf };
// The market sells for gold and money, the exchange for the coins that fights, riddles and
// missions bring. A victory over the monster gives 20 coins, so three of them pay for a chest at
// 60. Wine in the market comes in lots of 20, at most 3 times, so 60 in all.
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

/**
 * Serves as the name of both the animation and its resource, so the two change together.
 */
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
