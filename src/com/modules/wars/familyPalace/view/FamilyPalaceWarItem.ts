/*
 * Shows one war as a button with a countdown, and opens it once the countdown is empty.
 * `UpdateItem` stores the war, and a timer redraws time and red point every second, so the change
 * from waiting to open needs no new data. Display and tap both rest on `timeAhead`, where an empty
 * string means nothing is left to wait for.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DateUtil } from '#core/util/DateUtil';
import { FamilyPalaceWarItemUI } from '#res/familypalace/FamilyPalaceWarItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { CsgdWarDataCenter } from '../../csgdWar/CsgdWarDataCenter.ts';
import { secondsAhead } from '../../csgdWar/warPeriod.ts';
import type { WarTypeVO } from '../../wars/WarTypeVO.ts';

/** The way to a war between servers, where emperors meet; before its days, how long it is until then. */
export class FamilyPalaceWarItem extends FamilyPalaceWarItemUI {
  private war!: WarTypeVO | null;

  /**
   * The timer may tick before `UpdateItem` has brought a war. With null, `showTime` then draws no
   * time and no red point.
   */
  protected override initData(): void {
    this.war = null;
  }

  protected override initUI(): void {
    this.timer.loop(1000, this, this.showTime);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.enter);
  }

  UpdateItem({ data: war }: UIListItemData<WarTypeVO>): void {
    this.war = war;
    this.btn.skin = `familypalace/btn_war_${war.warType}.png`;
    this.showTime();
  }

  private get timeAhead(): string {
    return this.war ? DateUtil.AutoChooseShowDHMS(secondsAhead(this.war)) : '';
  }

  private showTime(): void {
    const { war, timeAhead } = this;
    this.timeTxt.text = timeAhead;
    this.timeBg.visible = timeAhead !== '';
    this.SetRedPoint(this.btn, war !== null && CsgdWarDataCenter.instance.getIsStart(war.warType), 104, 4);
  }

  /**
   * Works out the time anew at the tap, so it doesn't depend on the last tick.
   */
  private enter(): void {
    const { war, timeAhead } = this;
    if (timeAhead) TipsUtil.showTips(`${timeAhead}后开启`);
    else CsgdWarDataCenter.instance.OpenCsgdWar(war!.warType, ModuleCommand.CLOSE_FAMILY_PALACE_DIALOG);
  }
}
