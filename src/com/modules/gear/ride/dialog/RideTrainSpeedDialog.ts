/*
 * Offers to finish the running training for one of two means and shows price and remaining time
 * for it. Two tick boxes act as one choice, which showPrice and speedUp read back from the first
 * box. The time is redrawn each second until nothing is left, which also disables the button.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { EventType } from '#engine/core/EventType';
import { RideTrainSpeedDialogUI } from '#res/ride/RideTrainSpeedDialogUI';
import { showCost } from '../costs.ts';
import { RideDataCenter, SpeedUpFor, StableWork } from '../RideDataCenter.ts';

/** Ends a training at once, for items or for gold. */
export class RideTrainSpeedDialog extends RideTrainSpeedDialogUI {
  protected override initData(): void {
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    this.silverExpend1.isNotShowTips = true;
    this.silverExpend1.payAt(this.btnOk);
    this.selectBox2.selected = true;
  }

  protected override addClick(): void {
    const { selectBox1: items, selectBox2: gold } = this;
    // Both handlers turn their box into the same question, whether items pay. Unticking one box
    // therefore ticks the other: gold going off gives choose(true), so one of the two stays
    // selected.
    items.on(EventType.CHANGE, this, () => this.choose(items.selected));
    gold.on(EventType.CHANGE, this, () => this.choose(!gold.selected));
    this.addOnClick(this, this.btnCanel, () => this.close());
    this.addOnClick(this, this.btnOk, this.speedUp);
  }

  override onOpen(): void {
    const { stableinfo } = RideDataCenter.instance;
    if (!stableinfo) {
      this.close();
      return;
    }
    this.trainnum.text = `驯养总数：${stableinfo.raise_num}次`;
    this.showPrice();
    this.showTime();
    this.timer.loop(1000, this, this.showTime);
  }

  private choose(isForItems: boolean): void {
    this.selectBox1.selected = isForItems;
    this.selectBox2.selected = !isForItems;
    this.showPrice();
  }

  private showPrice(): void {
    const { level = 0, raise_num = 0 } = RideDataCenter.instance.stableinfo ?? {};
    // The price is for one mount at the stable's level and is multiplied by raise_num: 5 per mount
    // comes to 50 for 10 mounts.
    const row = ConfigManager.cfg_ride_stable_upgradeCache.get(level);
    showCost(this.silverExpend1, this.selectBox1.selected ? row?.speed_cost : row?.gold_speed_cost, raise_num);
  }

  private showTime(): void {
    const { finish_time = 0 } = RideDataCenter.instance.stableinfo ?? {};
    const left = secondsUntil(finish_time);
    this.traintime.text = finish_time > 0 ? `剩余时间：${DateUtil.AutoChooseShowDHMS(left) || '已结束'}` : '';
    this.btnOk.disabled = left <= 0;
    if (left <= 0) this.clearTimer(this, this.showTime);
  }

  private speedUp(): void {
    const means = this.selectBox1.selected ? SpeedUpFor.Items : SpeedUpFor.Gold;
    // The second argument depends on the work: here it is the means of payment, whereas for
    // StableWork.Train it is the number of mounts.
    RideDataCenter.instance.m_ride_stable_op_tos(StableWork.SpeedUp, means);
    this.close();
  }
}
