/*
 * Shows one riddle with its options and rewards, and sends either the player's own pick or a paid
 * request for the right answer. The record given to onOpen mostly serves as a key: reads go
 * through the riddle getter, which prefers the data center's current entry with that id. Both ways
 * of answering meet in answer, which sends nothing once a choice is recorded. The reply arrives as
 * SPRING_EXAM_FETCH_INFO and starts a countdown that ends in closing the dialog.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { cellsOf } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import type { p_activity_exam } from '#core/net/sharedRecords';
import { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { askForGold } from '#modules/shop/shop/askForGold';
import { SpringShopDengMiDialogUI } from '#res/springShop/SpringShopDengMiDialogUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { SpringAction } from '../SpringShopConsts.ts';
import { RiddleState, SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import type { m_spring_act_exam_answer_toc } from '../springShopMessages.ts';
import { SpringShopDengMiItem } from '../view/SpringShopDengMiItem.ts';

/** How many seconds an answered riddle stays open. */
const closingSeconds = 5;

const priceOfAnswer = () => GameValues.gold(MiscConst.spring_activity_exam_cost_gold);

/** A riddle: an answer is for good. Gold buys the right one. */
export class SpringShopDengMiDialog extends SpringShopDengMiDialogUI {
  private opened!: p_activity_exam;
  private choices!: UIList<SpringShopDengMiItem>;
  private rewards!: UIGoodsListViewH<GoodsItem>;
  /**
   * Unset until onAnswered fills it, which has to happen before countDown first runs.
   */
  private secondsLeft!: number;

  protected override initData(): void {
    this.isPaidHere = true;
  }

  protected override initUI(): void {
    // The first answer must not choose itself.
    this.choices = UIList.SetUIList(this, this.choiceBox, SpringShopDengMiItem, this.choose, false);
    this.rewards = UIGoodsListViewH.setListView(this, this.rewardBox, 'left', GoodsItem, 0.8);
    this.rewards.SetSpace(10);
    this.autoTxt.text = `${priceOfAnswer()} 自动答题`;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnAuto, this.buyAnswer);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.SPRING_EXAM_FETCH_INFO, this, this.onAnswered);
  }

  override onOpen(riddle: p_activity_exam): void {
    this.opened = riddle;
    this.Refresh();
  }

  /**
   * Falls back to the record the dialog was opened with when no list is there or the list lacks
   * the id.
   */
  private get riddle(): p_activity_exam {
    const { exam_list = [] } = SpringShopDataCenter.instance.exam_info ?? {};
    return exam_list.find(({ id }) => id === this.opened.id) ?? this.opened;
  }

  protected override Refresh(): void {
    const { riddle } = this;
    const row = ConfigManager.cfg_spring_activity_questionCache.get(riddle.id);
    // The right answer is for sale only if the player can read the riddle.
    this.autoBox.visible = row !== undefined;
    if (!row) return;
    const isOpen = SpringShopDataCenter.getDengStatus(riddle) === RiddleState.Open;
    const options = cellsOf(row, 'choice_desc_', 5);
    // The first empty option ends the list: with three filled out of five, last is 3 and slice(0,
    // 3) keeps those three. With all five filled it is -1, which must not reach slice, as slice(0,
    // -1) would drop the fifth.
    const last = options.findIndex((option) => !option);
    this.questionTxt.text = row.question;
    this.choices.parameter = { riddle, right: row.right_id };
    this.choices.array = last < 0 ? options : options.slice(0, last);
    this.rewards.array = GoodsVO.GetPItemToVos(riddle.rewards);
    this.autoBox.visible = isOpen;
    // Missing info counts as no tries left, which disables the button.
    const left = Math.max(0, SpringShopDataCenter.instance.exam_info?.remain_auto_times ?? 0);
    this.countTxt.text = `剩余：${left}`;
    this.btnAuto.disabled = left === 0;
  }

  /**
   * Rows count from 0 but the options sent count from 1, as 0 goes out when no option is named.
   */
  private choose({ index }: UIListItemData<string>): void {
    this.answer(SpringAction.Answer, index + 1);
  }

  /** Buys the right answer after a question, as it stands close to those that cost nothing. */
  private buyAnswer(): void {
    const offer = () => ({ goods: { name: '正确答案' }, price: priceOfAnswer() });
    askForGold(this, offer, () => this.answer(SpringAction.AnswerForGold));
  }

  private answer(action: number, option = 0): void {
    // An unanswered riddle has select 0 and options start at 1, so anything above 0 is a recorded
    // answer.
    if (this.riddle.select > 0) return;
    const { SUB_TYPE_SPRING_DENG_MI } = SpringShopDataCenter;
    SpringShopDataCenter.instance.m_spring_act_op_tos(SUB_TYPE_SPRING_DENG_MI, action, this.riddle.id, option);
  }

  private onAnswered({ result }: m_spring_act_exam_answer_toc): void {
    if (result.id !== this.riddle.id) return;
    this.secondsLeft = closingSeconds;
    this.timer.loop(1000, this, this.countDown);
    // Called at once so that 5 shows without a second's delay; 1 shows after four seconds, and the
    // call after five closes the dialog.
    this.countDown();
  }

  private countDown(): void {
    if (this.secondsLeft === 0) this.close();
    else this.closingTxt.text = `${this.secondsLeft--}s后关闭`;
  }
}
