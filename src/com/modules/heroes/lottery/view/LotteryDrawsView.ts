/*
 * Turns the state of one kind of draw into prices, button states and a countdown, and sends the
 * requests to draw. `show` stores the kind and the wording function and asks for a redraw;
 * `Refresh` then reads held items, free draws and gifts anew from the shared managers. Between
 * redraws a timer repeats only the countdown. Until `show` has run the kind is `none`, and a tap
 * on a draw button gives a hint instead of a request.
 */
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { LotteryDrawsViewUI } from '#res/lottery/LotteryDrawsViewUI';
import { showPayable } from '#ui/controls/showPayable';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { LotteryDataCenter } from '../LotteryDataCenter.ts';
import { DrawTimes } from '../lotteryMessages.ts';

const none = -1;
/**
 * About three ticks fit in a second, so the time on show lags by no more than about a third of a
 * second.
 */
const countdownMs = 333;
/** The server's clock may be a moment behind. */
const afterCountdownMs = 1000;

/** The buttons that draw once or ten times, with prices, free draws and what the next draws must bring. */
export class LotteryDrawsView extends LotteryDrawsViewUI {
  private kind!: number;
  private pity!: (lotteryType: number) => string;
  /** Whether a countdown to free draws is running. */
  private isCounting!: boolean;

  protected override initData(): void {
    this.kind = none;
    this.pity = () => '';
    this.isCounting = false;
  }

  protected override initUI(): void {
    this.timer.loop(countdownMs, this, this.showCountdown);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn1, () => this.draw(DrawTimes.One));
    this.addOnClick(this, this.btn10, () => this.draw(DrawTimes.Ten));
    for (const button of [this.btnAdd1, this.btnAdd2]) this.addOnClick(this, button, this.onAdd);
  }

  /** Shows the draws of a kind. `pity` tells in words what the next ones must bring. */
  show(lotteryType: number, pity: (lotteryType: number) => string): void {
    this.kind = lotteryType;
    this.pity = pity;
    this.drawAnew();
  }

  private get costItem(): number {
    return LotteryDataCenter.instance.costItemOf(this.kind);
  }

  protected override Refresh(): void {
    if (this.kind === none) return;
    const { costItem } = this;
    // A kind without a cost item counts as zero held, so only a free draw can make the first
    // button payable.
    const held = costItem ? GoodsManager.instance.GetGoodsNumByTypeId(costItem) : 0;
    const free = LotteryDataCenter.instance.freeDrawsLeft(this.kind);
    // With 2 free draws the text is `免费2次`. With none and 7 items held it is `7/1`, while the
    // other button reads `7/10` and counts as not payable.
    this.btn1PriceTxt.text = free > 0 ? `免费${free}次` : `${held}/1`;
    this.btn2PriceTxt.text = `${held}/10`;
    showPayable(this.btn1PriceTxt, this.btn1, free > 0 || held >= 1);
    showPayable(this.btn2PriceTxt, this.btn10, held >= 10);
    for (const icon of [this.btn1Icon, this.btn2Icon]) icon.skin = UrlConfig.getGoodsIconByTypeId(costItem);
    this.markButton(this.btn1, free > 0);
    this.markButton(this.btn10, held >= 10);
    const isGiftOffered = LotteryDataCenter.instance.hasGift(costItem);
    for (const button of [this.btnAdd1, this.btnAdd2]) this.SetRedPoint(button, isGiftOffered, 20, -4, 0.6);
    this.htmlDesc.innerHTML = this.pity(this.kind);
    this.showCountdown();
  }

  private showCountdown(): void {
    const seconds = LotteryDataCenter.instance.secondsToFreeDraw(this.kind);
    const time = ColorUtil.GetColorHtml(DateUtil.GetHMS(seconds), ColorUtil.TOTAL_GREEN);
    this.txtTime.innerHTML = seconds > 0 ? `${time}后免费` : '';
    const { instance: tavern } = LotteryDataCenter;
    // Asks the server once, when a countdown that was seen running reaches zero. A tick with 1
    // second left sets the flag; the next one that reads 0 passes this test, and the line below
    // clears the flag. Without the flag, each tick at zero would ask again.
    if (this.isCounting && seconds === 0) this.timer.once(afterCountdownMs, tavern, tavern.m_lottery_info_tos);
    // Must come after the test above, which needs the value from the previous call.
    this.isCounting = seconds > 0;
  }

  private draw(timesType: number): void {
    if (this.kind === none) TipsUtil.showTips('先选择一个国家进行召唤');
    else LotteryDataCenter.instance.m_lottery_start_tos(this.kind, timesType);
  }

  private onAdd(): void {
    if (this.costItem) TipsUtil.ShowPathTypeIdToTips(this.costItem);
  }
}
