import { ModuleCommand } from '#core/constants/ModuleCommand';
import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { KingWarData } from '../KingWarData.ts';
import { KingWarNotice } from './KingWarNotice.ts';

/** Before the finals. */
export class KindWarFinalDialog extends KingWarNotice {
  protected override get title(): string {
    return '争夺战决赛';
  }

  protected override get rules(): number {
    return 117;
  }

  protected override countDown() {
    const { start_time, durationTime } = KingWarData.instance;
    const left = start_time > 0 ? secondsUntil(durationTime) : 0;
    return ['决赛开始倒计时', DateUtil.GetHMS(left)] as const;
  }

  protected override showRanks(): void {
    this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_RANK_DIALOG);
  }
}
