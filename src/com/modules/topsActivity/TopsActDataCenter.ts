import { perRole } from '#core/perRole';
import type { p_tops_activity } from './topsActivityMessages.ts';

/** The series of races for the top. */
export class TopsActDataCenter {
  static get ins(): TopsActDataCenter {
    return perRole(TopsActDataCenter);
  }

  /** The race that runs now; -1 when the series is over. */
  cur_act_type = 0;
  private readonly races = new Map<number, p_tops_activity>();

  setInfo(race: p_tops_activity, currentType: number): void {
    this.races.set(race.act_type, race);
    this.cur_act_type = currentType;
  }

  /** In server seconds; 0 without a race. */
  get curEndTime(): number {
    return this.races.get(this.cur_act_type)?.end_time ?? 0;
  }
}
