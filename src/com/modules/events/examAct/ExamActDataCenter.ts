/*
 * Holds the last question list and the last gift state that the server sent, and derives from them
 * what the dialogs show. Setters sort or replace the stored records, and getters compute from them
 * at each call, so no derived value can go stale. Before the first message, the getters fall back
 * to empty lists and 0. Requests for answers and gifts leave through one method, and their effect
 * shows only once the server replies.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { send } from '#core/net/send';
import type { p_activity_exam, p_kv_reward } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import {
  type m_activity_exam_answer_toc,
  type m_activity_exam_list_toc,
  m_activity_fetch_tos,
  type m_activity_gift_toc,
} from '../activity/activityMessages.ts';

export const ExamRequest = { TakeGift: 1, Answer: 2 } as const;

/**
 * A key without a row counts as 0, so a missing setting gives a time of no seconds rather than
 * NaN.
 */
const misc = (key: string) => Number(ConfigManager.cfg_activity_miscCache.get(key) ?? 0);

/** The seconds of the quiz: to answer, between two questions, and what mistakes cost. */
export const examTimes = {
  get toAnswer(): number {
    return misc('exam_remain_time');
  },
  get between(): number {
    return misc('exam_refresh_interval');
  },
  get wrong(): number {
    return misc('exam_wrong_cost_time');
  },
  get missed(): number {
    return misc('exam_undo_cost_time');
  },
};

/**
 * The record carries its right answer only once it has been dealt with; 0 means still open. A
 * question that was passed over has select 0 but an answer other than 0, so it counts as answered
 * and as wrong.
 */
export const isAnswered = ({ answer }: p_activity_exam) => answer !== 0;
export const isRight = (question: p_activity_exam) => isAnswered(question) && question.select === question.answer;

/** The quiz: the same questions for everybody, against time. */
export class ExamActDataCenter {
  /**
   * The two events that the controller sends after it has changed this data.
   */
  static readonly news = [ModuleCommand.ACTIVITY_EXAM_INFO_TOC, ModuleCommand.ACTIVITY_EXAM_ANSWER_TOC];

  static get instance(): ExamActDataCenter {
    return perRole(ExamActDataCenter);
  }

  m_activity_exam_list_toc: m_activity_exam_list_toc | null = null;
  m_activity_gift_toc: m_activity_gift_toc | null = null;

  setList(list: m_activity_exam_list_toc): void {
    // Sorts the received array in place. The order by id decides which question is asked next, as
    // nextQuestion takes the first open one.
    list.exam_list.sort((a, b) => a.id - b.id);
    this.m_activity_exam_list_toc = list;
  }

  setGifts(gifts: m_activity_gift_toc): void {
    // The dialogs list the gifts in this order, and the answer dialog looks for the next goal from
    // the front.
    gifts.score_gift.rewards.sort((a, b) => a.key - b.key);
    this.m_activity_gift_toc = gifts;
  }

  /** Stores the result of an answer; false if there is no list to which it belongs. */
  setResult({ sum_time, result }: m_activity_exam_answer_toc): boolean {
    const list = this.m_activity_exam_list_toc;
    if (!list) return false;
    list.sum_time = sum_time;
    // The result replaces its question at the same place, so the order by id stays. With an id
    // that isn't in the list, just the total time changes.
    list.exam_list = list.exam_list.map((question) => (question.id === result.id ? result : question));
    return true;
  }

  get questions(): readonly p_activity_exam[] {
    return this.m_activity_exam_list_toc?.exam_list ?? [];
  }

  get nextQuestion(): p_activity_exam | undefined {
    return this.questions.find((question) => !isAnswered(question));
  }

  /** Whether no question is left, which also holds without a list. */
  getIsFinishExam(showTips = false): boolean {
    const isFinished = !this.nextQuestion;
    if (isFinished && showTips) TipsUtil.showTips('已完成本轮回答');
    return isFinished;
  }

  // ---- gifts for right answers ----

  getAnswerCorrectNum(): number {
    return this.m_activity_gift_toc?.score_gift.score ?? 0;
  }

  get gifts(): readonly p_kv_reward[] {
    return this.m_activity_gift_toc?.score_gift.rewards ?? [];
  }

  checkIsRewardsFetched({ key }: p_kv_reward): boolean {
    return this.m_activity_gift_toc?.score_gift.fetched_gifts.includes(key) ?? false;
  }

  checkCanFetchRewards(): boolean {
    // A gift waits if its goal is reached and its key isn't among the fetched ones: with 5 right
    // answers, a goal of 5 counts and one of 8 doesn't.
    return this.gifts.some((gift) => gift.val <= this.getAnswerCorrectNum() && !this.checkIsRewardsFetched(gift));
  }

  setRedpoint(): void {
    // Without a list the quiz counts as finished, so the red point stays dark until questions or
    // gifts have come.
    const isWaiting = !this.getIsFinishExam() || this.checkCanFetchRewards();
    RedPointMgr.ins.SetRedData(PanelEventConstants.EXAM_ACT, 0, isWaiting);
  }

  /**
   * For an answer, id is the question, id2 the choice counted from 1 (0 for none) and costTime the
   * seconds spent. For a gift, id is its key, and the other two stay 0.
   */
  m_activity_fetch_tos(op_type: number, id: number, id2 = 0, costTime = 0): void {
    const activity = { big_type: ActBigType.EXAM_ACT, type: ActSubType.EXAM_ACT_SUB_TYPE };
    send(new m_activity_fetch_tos({ ...activity, op_type, id, id2, param: [costTime] }));
  }
}
