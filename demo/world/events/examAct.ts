/*
 * Runs a quiz in which right answers open gifts, and the time spent is summed up together with
 * penalties. `examOf` holds one record per player; `answer` and `takeGift` change it in place, and
 * `listFor` and `giftsFor` turn it into messages. Requests come in through `activityRequests`,
 * where they are refused once the time is over, while the entry in `endings` calls `takeGift`
 * directly to hand out what is left. The table of questions and the check of answers both go by
 * `rightPlace`, so they agree on the right choice.
 */
import * as tables from '#core/config/allTables';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants as id } from '#core/constants/PanelEventConstants';
import { RankKeys } from '#core/constants/RankKeys';
import { p_activity_exam, p_activity_time, p_kv_reward, p_score_gift } from '#core/net/sharedRecords';
import {
  m_activity_exam_answer_toc,
  m_activity_exam_list_toc,
  type m_activity_fetch_tos,
  m_activity_gift_toc,
} from '#modules/events/activity/activityMessages';
import { ExamRequest } from '#modules/events/examAct/ExamActDataCenter';
import { type Answers, feature, type Player, perPlayer } from '../../server/World.ts';
import { type Price, refund, reward, stacksOf } from '../costs.ts';
import { endings, usualRewards } from '../endings.ts';
import { armySupplies, chestOfHeroes } from '../items/itemTypes.ts';
import { refusal } from '../refusal.ts';
import { numbered } from '../rows.ts';
import { hasPlayedToday } from '../stages.ts';
import { now } from '../time.ts';
import { activityRequests } from './activityShop.ts';
import { endOf } from './timeActivity.ts';

const days = 3;
/**
 * All in seconds. `toAnswer` also caps the time that is counted, so one question costs at most 15
 * + 10 = 25. `between` is used only in the table for the client.
 */
const times = { toAnswer: 15, between: 3, wrong: 5, missed: 10 };
const { COST_GOLD, COST_SILVER, ITEM_HERO_EXP_CARD, ITEM_HERO_STAGE_BIG } = ItemConst;

/** The questions. The first answer is the right one; the player sees them in another order. */
const questions: readonly [question: string, ...answers: string[]][] = [
  ['桃园结义的三兄弟中，谁最年长？', '刘备', '关羽', '张飞', '赵云'],
  ['“三顾茅庐”请出的是谁？', '诸葛亮', '庞统', '徐庶', '司马懿'],
  ['赤壁之战中，献上连环计的是谁？', '庞统', '黄盖', '周瑜', '蒋干'],
  ['“望梅止渴”说的是谁的军队？', '曹操', '袁绍', '孙权', '刘表'],
  ['方天画戟是谁的兵器？', '吕布', '马超', '典韦', '太史慈'],
  ['长坂坡七进七出，救出幼主的是谁？', '赵云', '张飞', '黄忠', '关平'],
  ['“既生瑜，何生亮”是谁的感叹？', '周瑜', '鲁肃', '陆逊', '孙策'],
  ['官渡之战的胜者是谁？', '曹操', '袁绍', '公孙瓒', '刘备'],
  ['火烧连营八百里的主将是谁？', '陆逊', '周瑜', '吕蒙', '甘宁'],
  ['为关羽刮骨疗毒的神医是谁？', '华佗', '张仲景', '扁鹊', '于吉'],
];
/**
 * Gives places 2, 1, 4, 3 for the first four questions and then repeats. The result lies between 1
 * and 4, so each question needs exactly four answers. It depends on the index alone, which lets
 * the table and the check work it out separately.
 */
const rightPlace = (index: number) => 1 + ((index * 3 + 1) % 4);

/** The answers as the player sees them, with the right one at `place`. */
function ordered([right, ...others]: string[], place: number): string[] {
  // Places count from 1. For the first question the place is 2, so one wrong answer comes first,
  // then 刘备, then the other two. With place 4 the last slice is empty and the right answer ends
  // the list.
  return [...others.slice(0, place - 1), right, ...others.slice(place - 1)];
}

/**
 * What a wrong or missed answer brings; a right one brings double, 20,000 silver and 4 cards.
 */
const ofAnswer: Price[] = [
  [COST_SILVER, 10_000],
  [ITEM_HERO_EXP_CARD, 2],
];
/**
 * `right` is the total of right answers needed, not a number per stage. A gift's key is its index
 * plus 1, and the last goal equals the number of questions, so it asks for a faultless quiz.
 */
const gifts: readonly { right: number; gains: readonly Price[] }[] = [
  { right: 3, gains: [[COST_GOLD, 50]] },
  { right: 5, gains: [[ITEM_HERO_STAGE_BIG, 5]] },
  {
    right: 8,
    gains: [
      [armySupplies, 2],
      [COST_GOLD, 100],
    ],
  },
  {
    right: 10,
    gains: [
      [chestOfHeroes, 1],
      [COST_GOLD, 200],
    ],
  },
];

/**
 * An `answer` of 0 marks a question as open, and the rest of the code relies on that. A player who
 * was here earlier today starts with everything right, 4 × 10 = 40 seconds and no gift left to
 * take.
 */
const examOf = perPlayer((player) => {
  const isDone = hasPlayedToday(player);
  const answerTo = (index: number) => (isDone ? rightPlace(index) : 0);
  return {
    seconds: isDone ? 4 * questions.length : 0,
    questions: questions.map(
      (_, index) => new p_activity_exam({ id: index + 1, select: answerTo(index), answer: answerTo(index) }),
    ),
    taken: isDone ? gifts.map((_, index) => index + 1) : [],
  };
});

/**
 * An open question has 0 in both fields, so without the test for `answer > 0` it would count as
 * right. A missed one has `select` 0 but a real `answer`, and so doesn't count.
 */
const rightOnes = (player: Player) =>
  examOf(player).questions.filter(({ select, answer }) => answer > 0 && select === answer).length;

const examEndOf = (player: Player) => endOf(player, { days });

/** How many seconds the player needed; 0 until he has answered everything. */
export const examTimeOf = (player: Player): number =>
  examOf(player).questions.every(({ answer }) => answer > 0) ? examOf(player).seconds : 0;

function listFor(player: Player): m_activity_exam_list_toc {
  const { seconds, questions: exam_list } = examOf(player);
  const end_time = examEndOf(player);
  return new m_activity_exam_list_toc({
    big_type: ActBigType.EXAM_ACT,
    sum_time: seconds,
    exam_list,
    rewards: stacksOf(ofAnswer),
    end_time: new p_activity_time({ end_time, close_time: end_time }),
  });
}

const giftsFor = (player: Player) =>
  new m_activity_gift_toc({
    score_gift: new p_score_gift({
      score: rightOnes(player),
      fetched_gifts: examOf(player).taken,
      rewards: gifts.map(({ right, gains }, index) => {
        // Here `val` is the goal, while the player's own count goes out once as `score`. The key
        // must match the one `takeGift` expects.
        return new p_kv_reward({ key: index + 1, val: right, rewards: stacksOf(gains) });
      }),
    }),
  });

const infoFor = (player: Player) => [listFor(player), giftsFor(player)];

function answer(player: Player, { id: wanted, id2: select, param: [seconds = 0] }: m_activity_fetch_tos): Answers {
  const exam = examOf(player);
  // An unknown id gives -1, and reading that index yields undefined, which the refusal below
  // catches.
  const index = exam.questions.findIndex(({ id }) => id === wanted);
  const known = exam.questions[index];
  if (!known) return refusal('题目不存在');
  // The player answers once more if the result was lost with his connection. The first answer counts.
  if (known.answer > 0) return new m_activity_exam_answer_toc({ sum_time: exam.seconds, result: known });
  const right = rightPlace(index);
  const isRight = select === right;
  // A choice of 0 means that the player let the time run out, which costs more than a wrong
  // choice.
  const penaltyOfWrong = select > 0 ? times.wrong : times.missed;
  const penalty = isRight ? 0 : penaltyOfWrong;
  // The client reports the seconds, and they are held between 0 and 15 before the penalty is
  // added. A wrong answer after 7 seconds costs 7 + 5 = 12; a missed one reported with 20 costs 15
  // + 10 = 25.
  exam.seconds += Math.min(times.toAnswer, Math.max(0, seconds)) + penalty;
  const result = new p_activity_exam({ id: wanted, select, answer: right });
  // Has to happen before `giftsFor` is called below, which counts the right answers from this very
  // list. It also closes the question, so a repeated request gets this result back and brings no
  // second gain.
  exam.questions[index] = result;
  const share = isRight ? 2 : 1;
  return [
    new m_activity_exam_answer_toc({ sum_time: exam.seconds, result }),
    giftsFor(player),
    ...refund(
      player,
      ofAnswer.map(([typeId, num]): Price => [typeId, num * share]),
    ),
  ];
}

function takeGift(player: Player, key: number): Answers {
  // Key 0 or one beyond the list gives undefined and is refused.
  const gift = gifts[key - 1];
  const { taken } = examOf(player);
  if (!gift || gift.right > rightOnes(player) || taken.includes(key)) return refusal('未满足条件');
  // Marked before the answer is built, so that `giftsFor` already reports the gift as taken and
  // the same key is refused next time.
  taken.push(key);
  return [giftsFor(player), ...reward(player, gift.gains)];
}

endings.push({
  name: '舌战群儒',
  endFor: examEndOf,
  // Tries each gift in turn. Those not reached or already taken are refused without effect, and
  // the answers are dropped, so there is no need to check first.
  claim: (player) => gifts.forEach((_, index) => void takeGift(player, index + 1)),
  lists: [usualRewards(RankKeys.RANK_KEY_EXAM_ACT)],
});

activityRequests.set(ActBigType.EXAM_ACT, (player, request) => {
  // Guards only requests of the client. The claim at the end calls `takeGift` past this check,
  // otherwise gifts that were earned but not fetched would be lost.
  if (now() >= examEndOf(player)) return refusal('活动已结束');
  return request.op_type === ExamRequest.Answer ? answer(player, request) : takeGift(player, request.id);
});

/** The quiz. */
export const examAct = feature()
  .icon(id.EXAM_ACT, { at: id.GENG_DUO, order: 24, until: examEndOf })
  .activity(ActBigType.EXAM_ACT, ActSubType.EXAM_ACT_SUB_TYPE, { days, info: infoFor })
  .table(
    tables.cfg_activity_exam,
    questions.map(([question, ...choices], index) => ({
      id: index + 1,
      question,
      right_id: rightPlace(index),
      ...numbered('choice_desc_', ordered(choices, rightPlace(index))),
    })),
  )
  .table(tables.cfg_activity_misc, [
    { key: 'exam_remain_time', value: String(times.toAnswer) },
    { key: 'exam_refresh_interval', value: String(times.between) },
    { key: 'exam_wrong_cost_time', value: String(times.wrong) },
    { key: 'exam_undo_cost_time', value: String(times.missed) },
  ])
  .help(
    166,
    '舌战群儒',
    '每题限时作答，答完全部题目后按总用时排名，用时越短排名越前。',
    '答错与未答都会罚时。',
    '答对题数达到要求可领取阶段奖励。',
  );
