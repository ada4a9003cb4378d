/*
 * Counts down to `noticeEnd` and, when that has passed, says that the preliminaries have begun.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { KingWarData } from '../KingWarData.ts';
import { KingWarNotice } from './KingWarNotice.ts';

/** Before the preliminaries. */
export class KingWarTipsDialog extends KingWarNotice {
  protected override get title(): string {
    return '争夺战预告';
  }

  protected override get rules(): number {
    return 110;
  }

  protected override countDown() {
    const left = secondsUntil(KingWarData.instance.noticeEnd);
    // The empty time makes the base class show the label alone.
    if (left <= 0) return ['预赛已经开始', ''] as const;
    // Days appear only with more than one day left; exactly one day still goes to `GetHMS`.
    return ['预赛开始倒计时', left > secondsPerDay ? DateUtil.GetDHMS(left) : DateUtil.GetHMS(left)] as const;
  }

  protected override showRanks(): void {
    this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_JIFEN_RANKDIALOG, null);
  }
}
