/*
 * Shows the entrance of the quiz: the time that is left, a ranking tab, a tab with the rewards of
 * the places, and buttons to the questions and gifts. Opening it requests the current state and
 * shows what is already known in the meantime. Both tab views lie in the same box, and onTab makes
 * one of them visible. Once a list is there, a check every second watches the end of the activity
 * and announces it with an event, which closes the dialogs of the quiz.
 */
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { RankKeys } from '#core/constants/RankKeys';
import { secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { RankContentView } from '#modules/people/rank/RankContentView';
import { ExamActDialogUI } from '#res/examAct/ExamActDialogUI';
import { TimeLeft } from '#ui/controls/TimeLeft';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { ExamActDataCenter } from '../ExamActDataCenter.ts';
import { ExamActRankRewardsView } from '../view/ExamActRankRewardsView.ts';

/**
 * Serves as the id of the ranking and as the index of its tab, so it must differ from rewardsTab.
 */
const key = RankKeys.RANK_KEY_EXAM_ACT;
const rewardsTab = 0;
const second = 1000;

/** The quiz: who was the fastest, what that brings, and the way to the questions. */
export class ExamActDialog extends ExamActDialogUI {
  private timeLeft!: TimeLeft;
  private ranks!: RankContentView;
  private rewards!: ExamActRankRewardsView;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_quiz.jpg');
    this.resName = [UrlConfig.EXAM_ACT, UrlConfig.RANK_RES];
  }

  protected override initUI(): void {
    this.timeLeft = new TimeLeft(this, this.labTime);
    this.rewards = this.boxRank.addChild(new ExamActRankRewardsView());
    this.ranks = this.boxRank.addChild(new RankContentView());
    const tabs = UITab.SetUITab(this, this.tab, TabPageWItem, null, this.onTab);
    tabs.SetSpace(4);
    tabs.SetTabSize(200, 60);
    tabs.array = [UITab.GetItemData(key, '答题排行'), UITab.GetItemData(rewardsTab, '排行奖励')];
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnExam, () => {
      const { instance: exam } = ExamActDataCenter;
      // The list is checked first because getIsFinishExam is also true without one, and would then
      // tell the player that he has finished.
      if (!exam.m_activity_exam_list_toc || exam.getIsFinishExam(true)) return;
      this.dispatchEvent(ModuleCommand.OPEN_EXAM_ACT_ANSWER_DIALOG);
    });
    this.addOnClick(this, this.btnRewards, () => this.dispatchEvent(ModuleCommand.OPEN_EXAM_ACT_REWARDS_DIALOG));
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.ACTIVITY_EXAM_FINISH, this, () => this.close());
  }

  override onOpen(): void {
    // The reply comes later, so the Refresh below works with the data at hand, or with none.
    TimeActivityDataCenter.instance.m_activity_info_tos(ActBigType.EXAM_ACT, ActSubType.EXAM_ACT_SUB_TYPE);
    this.ranks.showList(key);
    this.Refresh();
  }

  /**
   * Refresh follows the change of visibility, as it fills the rewards only while they can be seen.
   */
  private onTab({ index }: UITabData): void {
    this.ranks.visible = index === key;
    this.rewards.visible = index === rewardsTab;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { instance: exam } = ExamActDataCenter;
    const isOpen = !exam.getIsFinishExam();
    // A hidden tab is left alone; it catches up when onTab shows it.
    if (this.rewards.visible) this.rewards.onOpen();
    this.markButton(this.btnRewards, exam.checkCanFetchRewards());
    this.markButton(this.btnExam, isOpen);
    // Finished needs a list with questions and none of them open. Before the list arrives, the
    // button keeps its normal look and label, though a tap does nothing.
    this.btnExam.gray = exam.questions.length > 0 && !isOpen;
    this.btnExam.label = this.btnExam.gray ? '已完成' : '开始答题';
    // Without a list there is no end time. The 0 of endTime would count as long past, and checkEnd
    // would report the end at once.
    if (!exam.m_activity_exam_list_toc) return;
    this.timeLeft.show(this.endTime);
    this.timer.loop(second, this, this.checkEnd);
  }

  private get endTime(): number {
    return ExamActDataCenter.instance.m_activity_exam_list_toc?.end_time.end_time ?? 0;
  }

  private checkEnd(): void {
    // The end is called with one second or less to go, not at zero. The event reaches this dialog
    // too, which closes itself in answer to it.
    if (secondsUntil(this.endTime) > 1) return;
    TipsUtil.showTips('活动已结束');
    this.dispatchEvent(ModuleCommand.ACTIVITY_EXAM_FINISH);
  }
}
