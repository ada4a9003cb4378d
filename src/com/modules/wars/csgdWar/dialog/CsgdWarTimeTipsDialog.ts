/*
 * Shows the days of the current war, its daily truce and a countdown to it. Opening fills in the
 * fixed texts and calls countDown once, so that nobody waits a second for the first line; the loop
 * then repeats it.
 */
import { DateUtil } from '#core/util/DateUtil';
import { CsgdWarTimeTipsDialogUI } from '#res/csgdwar/CsgdWarTimeTipsDialogUI';
import { beginsAt, endsAt } from '../../wars/WarTypeVO.ts';
import { CsgdWarDataCenter } from '../CsgdWarDataCenter.ts';
import { warPeriod } from '../warPeriod.ts';

/** When the current war is fought, and how long until its truce. */
export class CsgdWarTimeTipsDialog extends CsgdWarTimeTipsDialogUI {
  protected override initUI(): void {
    this.timer.loop(1000, this, this.countDown);
  }

  override onOpen(): void {
    const war = CsgdWarDataCenter.instance.typeVo;
    const { first, last } = warPeriod(war);
    this.img.skin = `csgdwar/img_time_${war.warType}.png`;
    this.daysTxt.text = [first, last].map((date) => DateUtil.GetYMD(date.getTime())).join(' - ');
    this.truceTxt.text = `每日${endsAt(war.war_truce_time)}-次日${beginsAt(war.war_start_time)}休战`;
    this.countDown();
  }

  private countDown(): void {
    const { restTime, typeVo } = CsgdWarDataCenter.instance;
    // Here -1 and -2 are signs, not times: not begun yet, and already in truce. They must be
    // sorted out before the rest is formatted as a duration.
    if (restTime === -1) this.restcountdown.text = `活动开始时间：每日${beginsAt(typeVo.war_start_time)}`;
    else if (restTime === -2) this.restcountdown.text = '已休战';
    else this.restcountdown.text = `休战倒计时：${DateUtil.AutoChooseShowDHMS(restTime)}`;
  }
}
