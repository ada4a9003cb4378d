/*
 * Fills the shared notice with the title, rules and ranking button of the finals, and gives the
 * base class a fresh countdown to `finalsTime` on each tick.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { KingWarData } from '../KingWarData.ts';
import { KingWarState } from '../KingWarState.ts';
import { KingWarNotice } from './KingWarNotice.ts';

/** The notice before the finals. */
export class KindWarFinalDialog extends KingWarNotice {
  protected override get title(): string {
    return '争夺战决赛';
  }

  protected override get rules(): number {
    return 117;
  }

  protected override countDown() {
    const { finalsTime, status } = KingWarData.instance;
    const left = secondsUntil(finalsTime);
    // Before the preliminaries the finals are days away.
    const time = status === KingWarState.None ? DateUtil.AutoChooseShowDHMS(left) : DateUtil.GetHMS(left);
    // The base class sets a non-empty `time` after the label; an empty one makes it show the label
    // alone, without a colon.
    return time ? (['决赛开始倒计时', time] as const) : (['决赛尚未开始', ''] as const);
  }

  protected override showRanks(): void {
    this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_RANK_DIALOG);
  }
}
