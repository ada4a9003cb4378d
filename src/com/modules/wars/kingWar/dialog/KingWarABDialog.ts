import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { DateUtil } from '#core/util/DateUtil';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { goToWar } from '../../war/goToWar.ts';
import { KingWarData } from '../KingWarData.ts';
import { KingWarNotice } from './KingWarNotice.ts';

/** The day of a server's life, as players write it. */
const dateOf = (day: number) => DateUtil.GetYMD(1000 * DateUtil.getEndTimeByOriginalDay(day - 1), '{1}月{2}日');

/** Announces the war to whoever logs in during the days before it. */
export class KingWarABDialog extends KingWarNotice {
  protected override get title(): string {
    return '皇城争夺战';
  }

  protected override get rules(): number {
    return 110;
  }

  protected override get canGo(): boolean {
    return true;
  }

  protected override countDown() {
    const { first_open_days: first, pre_duration, total_round } = KingWarData;
    return ['活动时间', `${dateOf(first)} - ${dateOf(first + pre_duration + total_round - 1)}`] as const;
  }

  protected override showRanks(): void {
    this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_JIFEN_RANKDIALOG, 1);
  }

  /**
   * The map opens before this dialog closes: closing shows the next pop-up, and an opening map would close that at once.
   */
  protected override go(): void {
    if (SystemAccess.isSysOpen(PanelEventConstants.WAR)) goToWar(null, () => this.close());
  }

  protected override onClose(): void {
    PopUpWindows.clearPopUpWindows();
  }
}
