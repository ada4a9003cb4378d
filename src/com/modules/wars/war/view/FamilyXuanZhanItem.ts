/*
 * Words the phases of a rally for RallySlot: waiting, a countdown, then fighting, which is claimed
 * only while the city is really at war; an empty text hides its background.
 */
import { DateUtil } from '#core/util/DateUtil';
import { RallyPhase } from '../../wars/WarCodes.ts';
import { RallySlot } from './RallySlot.ts';

/** A rally in the legion's hall. */
export class FamilyXuanZhanItem extends RallySlot {
  protected override textOf(phase: RallyPhase, secondsLeft: number): string {
    if (phase === RallyPhase.Waiting) return '等待发动总攻';
    if (secondsLeft > 0) return `${DateUtil.GetHMS(secondsLeft)}后开战`;
    return this.isFought ? '战斗中...' : '';
  }

  protected override restText(secondsLeft: number): string {
    return `${DateUtil.GetHMS(secondsLeft)}后\n可集结`;
  }
}
