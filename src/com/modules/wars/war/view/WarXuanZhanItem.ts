/*
 * Supplies the texts for a rally's countdown, while RallySlot decides when they are shown.
 */
import { DateUtil } from '#core/util/DateUtil';
import { RallyPhase } from '../../wars/WarCodes.ts';
import { RallySlot } from './RallySlot.ts';

/** A rally in the war's hub. */
export class WarXuanZhanItem extends RallySlot {
  protected override textOf(phase: RallyPhase, secondsLeft: number): string {
    // Once the seconds run out, the text changes to fighting, even if the phase is still Waiting.
    const isAhead = phase === RallyPhase.Waiting && secondsLeft > 0;
    return isAhead ? `${DateUtil.GetHMS(secondsLeft)}后开战` : '战斗中...';
  }

  protected override restText(secondsLeft: number): string {
    return `${DateUtil.GetHMS(secondsLeft)}后\n可都城总攻`;
  }
}
