/*
 * Runs the quiz as a cycle of timers. The dialog asks the first open question and ticks once a
 * second; a tap or the end of the time then leads to answer(), which sends the choice and waits
 * for the result. The result starts a short countdown, after which the next question is asked. The
 * flag canAnswer tells in which half of the cycle the dialog is, and each step clears the timer of
 * the one before. When no question is left, no result comes or a question is unknown, the dialog
 * closes.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { engine } from '#engine/Engine';
import type { Button } from '#engine/ui/Button';
import type { Image } from '#engine/ui/Image';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { ExamActAnswerDialogUI } from '#res/examAct/ExamActAnswerDialogUI';
import { GameSoundManager } from '#ui/sound/GameSoundManager';
import { MusicUtil } from '#ui/sound/MusicUtil';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { ExamActDataCenter, ExamRequest, examTimes, isAnswered, isRight } from '../ExamActDataCenter.ts';

const second = 1000;
/** How long the dialog waits for a result: a refused answer has none. */
const patienceMs = 5000;
/**
 * Serves two displays: the last seconds of a question and the last questions of the round.
 */
const fewLeft = 5;
/**
 * Choices count from 1, which leaves 0 for a question that ran out of time.
 */
const noChoice = 0;

/** One question after the other, each against time. There is no way out but to answer. */
export class ExamActAnswerDialog extends ExamActAnswerDialogUI {
  private question!: ConfigManager.cfg_activity_exam | undefined;
  /**
   * True from ask() until answer(). It keeps a second tap from sending another answer, and tells
   * onResult whether a question is already running.
   */
  private canAnswer = false;
  /**
   * When the question was asked. While the phone has put the client to sleep, the clock goes on, though the dialog's
   * ticks don't.
   */
  private askedAt = 0;
  /** How many seconds are left until the next question. */
  private secondsLeft = 0;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_quiz.jpg');
    this.isTopDialog = true;
  }

  private get choices(): readonly Button[] {
    return [this.btnAnswer1, this.btnAnswer2, this.btnAnswer3, this.btnAnswer4];
  }

  protected override addClick(): void {
    for (const [index, button] of this.choices.entries()) {
      // The time is checked at the tap too, since after a sleep the tap may come before the next
      // tick. A tap that is too late counts as no choice, whichever button it hits.
      this.addOnClick(this, button, () => this.canAnswer && this.answer(this.isOver ? noChoice : index + 1));
    }
    this.addOnClick(this, this.imgReward, () => this.dispatchEvent(ModuleCommand.OPEN_EXAM_ACT_REWARDS_DIALOG));
    // Skips the rest of the pause. The button shows only between a result and the next question.
    this.addOnClick(this, this.btnNext, this.ask);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ACTIVITY_EXAM_ANSWER_TOC, this, this.onResult);
    this.addEventListener(ModuleCommand.ACTIVITY_EXAM_FINISH, this, () => this.close());
  }

  override onOpen(): void {
    this.Refresh();
    this.ask();
  }

  /** Does nothing: otherwise Escape on a keyboard would stop the clock. */
  override tappedBeside(): void {}

  protected override onClose(): void {
    // The answers just given can change the player's place, so the ranking is requested again.
    RankDataCenter.instance.m_ranking_list_tos(RankKeys.RANK_KEY_EXAM_ACT);
  }

  // ---- asking ----

  private ask(): void {
    this.question = ConfigManager.cfg_activity_examCache.get(ExamActDataCenter.instance.nextQuestion?.id ?? 0);
    // An id without a row in the config leaves nothing to show, so the dialog gives up rather than
    // show an empty question.
    if (!this.question) {
      this.giveUp();
      return;
    }
    const { question, choice_desc_1, choice_desc_2, choice_desc_3, choice_desc_4 } = this.question;
    this.imgCorrect.visible = this.imgWrong.visible = this.btnNext.visible = false;
    this.lbQuestion.text = question;
    for (const [index, text] of [choice_desc_1, choice_desc_2, choice_desc_3, choice_desc_4].entries()) {
      this.choices[index].label = text;
    }
    this.canAnswer = true;
    this.askedAt = engine.clock.frameTime;
    this.lbCountDown.text = `回答倒计时: ${examTimes.toAnswer}`;
    // Ends the pause, whether it ran out or the player tapped the button. Otherwise its loop would
    // go on and ask again in the middle of this question.
    this.timer.clear(this, this.waitForNext);
    this.timer.loop(second, this, this.tick);
  }

  /**
   * Closes, and asks the server how things are: it may have refused an answer, or may ask something that this client
   * doesn't know.
   */
  private giveUp(): void {
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.EXAM_ACT, ActSubType.EXAM_ACT_SUB_TYPE);
    this.close();
  }

  private get secondsSpent(): number {
    // Whole seconds, rounded down: 9.8 seconds count as 9.
    return Math.floor((engine.clock.now() - this.askedAt) / second);
  }

  private get isOver(): boolean {
    return this.secondsSpent >= examTimes.toAnswer;
  }

  /**
   * What is left is worked out from the clock and not counted down, so missed ticks do no harm:
   * with 15 seconds to answer, the first tick after 9 seconds of sleep shows 6.
   */
  private tick(): void {
    if (this.isOver) {
      this.answer(noChoice);
      return;
    }
    const left = examTimes.toAnswer - this.secondsSpent;
    this.lbCountDown.text = `回答倒计时: ${left}`;
    const isUrgent = left <= fewLeft;
    TweenUtil.toScaleAndRevert(this.lbCountDown, isUrgent ? 1.1 : 1, 100, 100);
    if (isUrgent) GameSoundManager.instance.musicIdPlay(MusicUtil.BTN_CLICK);
    // The stored total grows only with a result, so the seconds of the running question are added
    // for display.
    const { sum_time = 0 } = ExamActDataCenter.instance.m_activity_exam_list_toc ?? {};
    this.lbTotalTime.text = `答题时间: ${DateUtil.GetMS(sum_time + this.secondsSpent)}`;
  }

  // ---- answering ----

  private answer(choice: number): void {
    // Relies on ask() having found a question, which holds as answers are taken only while one
    // runs.
    const { id, right_id } = this.question!;
    this.canAnswer = false;
    this.timer.clear(this, this.tick);
    // Right or wrong is judged here by the config, so sound, text and marks appear at once,
    // without waiting for the server.
    const sound = choice === right_id ? MusicUtil.LOTTERY_GAIN : MusicUtil.CLOSE_CLICK;
    GameSoundManager.instance.musicIdPlay(sound);
    if (choice === right_id) TipsUtil.showTips('恭喜回答正确');
    else if (choice === noChoice) TipsUtil.showTips(`未答题,罚时${examTimes.missed}秒`);
    else TipsUtil.showTips(`回答错误,罚时${examTimes.wrong}秒`);
    // With no choice, mark() finds no button and keeps the cross hidden, so only the right answer
    // is marked.
    if (choice !== right_id) this.mark(this.imgWrong, choice);
    this.mark(this.imgCorrect, right_id);
    // Never more than one second below the limit: with 15 seconds to answer, a question missed at
    // second 15, or found after a minute of sleep, is sent as 14. The penalty isn't part of this
    // number.
    const seconds = Math.min(this.secondsSpent, examTimes.toAnswer - 1);
    ExamActDataCenter.instance.m_activity_fetch_tos(ExamRequest.Answer, id, choice, seconds);
    // onResult clears this timer; if nothing comes within the 5 seconds, the dialog closes and the
    // list is requested anew.
    this.timer.once(patienceMs, this, this.giveUp);
  }

  private mark(sign: Image, choice: number): void {
    // Choice 1 is the button at index 0. For noChoice the index is -1, which yields undefined and
    // hides the sign.
    const button = this.choices[choice - 1];
    sign.visible = button !== undefined;
    if (!button) return;
    sign.pos(button.x + 26, button.y + 14);
    TweenUtil.toScaleAndRevert(sign, 1.4, 120, 60);
  }

  private onResult(): void {
    // Comes first, since a dialog that goes on to the next question must not be closed by the wait
    // for the last one.
    this.timer.clear(this, this.giveUp);
    const { instance: exam } = ExamActDataCenter;
    // Asked before canAnswer: once the last question is done, the dialog closes whether or not one
    // is still running.
    if (exam.getIsFinishExam(true)) {
      this.close();
      return;
    }
    if (this.canAnswer) {
      // If a result comes twice, the next question runs already. If it comes very late, its own question was asked once
      // more, and makes way for the next one.
      if (exam.nextQuestion?.id !== this.question?.id) this.ask();
      return;
    }
    this.secondsLeft = examTimes.between;
    this.btnNext.visible = true;
    this.lbCountDown.text = `下一题: ${this.secondsLeft}`;
    this.timer.loop(second, this, this.waitForNext);
  }

  /**
   * With a pause of 3 seconds the label shows 3, 2 and 1, and the third tick asks. A pause of 0 or
   * 1 asks at the first tick.
   */
  private waitForNext(): void {
    if (this.secondsLeft <= 1) {
      this.ask();
      return;
    }
    this.secondsLeft--;
    this.lbCountDown.text = `下一题: ${this.secondsLeft}`;
  }

  // ---- what is shown ----

  protected override Refresh(): void {
    // Shows the state of the round at the moment of the call; onResult doesn't update these
    // numbers itself.
    const { questions, gifts, m_activity_exam_list_toc: list } = ExamActDataCenter.instance;
    const answered = questions.filter(isAnswered).length;
    const right = questions.filter(isRight).length;
    const left = questions.length - answered;
    this.labLeftNum.text = `剩余题目数量: ${left}`;
    if (left <= fewLeft) TweenUtil.toScaleAndRevert(this.labLeftNum, 1.2, 100, 200);
    this.lbCorrectNum.text = `累计答对题数: ${right}`;
    this.lbTotalTime.text = `答题时间: ${DateUtil.GetMS(list?.sum_time ?? 0)}`;
    // Right answers count twice.
    this.lbRewardNum.text = `x${answered + right}`;
    TweenUtil.toScaleAndRevert(this.lbRewardNum, 1.2, 200, 300);
    // The first gift in order whose goal is still ahead: with 4 right answers and goals of 3, 5
    // and 8, it is the one for 5. When every goal is reached, the label keeps its text.
    const next = gifts.find(({ val }) => val > right);
    if (next) this.lbRewardDesc.text = `答对${next.val}题可获得${next.key}阶段奖励`;
  }
}
