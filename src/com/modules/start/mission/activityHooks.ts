import type { p_item } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';

/** Something to reach in a timed activity, and what it brings. */
interface ActivityGoal {
  readonly max_progress: number;
  readonly rewards: readonly p_item[];
}

/** What features ask about timed activities; big types are those of `ActBigType`, sub types those of `ActSubType`. */
export const activityHooks = {
  /** The sub types of a big type that are open now. */
  openOf: owedBy('timeActivity', (_bigType: number): readonly number[] => []),
  /** The goals of an activity, as the server last told them; what has been taken comes last. */
  goalsOf: owedBy('timeActivity', (_bigType: number, _subType: number): readonly ActivityGoal[] => []),
  /** Asks the server for the goals anew. */
  askForGoals: owedBy('timeActivity', (_bigType: number, _subType: number): unknown => undefined),
};
