/*
 * Counts down to the start of the preliminaries or, once `start_time` is set, to their end at
 * `durationTime`. The base class asks again on each tick, so the label can change while the notice
 * is open.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { KingWarData } from '../KingWarData.ts';
import { KingWarNotice } from './KingWarNotice.ts';

/** The preliminaries: when they begin, and then when they end. */
export class KingWarPrepareDialog extends KingWarNotice {
  protected override get title(): string {
    return '争夺战预赛';
  }

  protected override get rules(): number {
    return 165;
  }

  protected override countDown() {
    const { start_time, durationTime } = KingWarData.instance;
    const isRunning = start_time > 0;
    // The preliminaries begin when the day before them ends: a `first_open_days` of 15 would give
    // the end of day 14.
    const end = isRunning ? durationTime : DateUtil.getEndTimeByOriginalDay(KingWarData.first_open_days - 1);
    const left = secondsUntil(end);
    if (left <= 0) return ['预赛已经结束', ''] as const;
    return [isRunning ? '预赛结束倒计时' : '预赛开始倒计时', DateUtil.AutoChooseShowDHMS(left)] as const;
  }

  protected override showRanks(): void {
    this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_JIFEN_RANKDIALOG, null);
  }
}
