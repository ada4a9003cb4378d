import type { p_fight_stats } from '#core/net/sharedRecords';
import { FightStatisticsDialog } from './FightStatisticsDialog.ts';

declare module '#core/EventData' {
  interface EventData {
    /** What its turns have counted; the first one is shown. */
    OPEN_FIGHT_STAT2_DIALOG: readonly [readonly p_fight_stats[]];
  }
}

/** The statistics of a fight that the client has no record of: it was skipped, or it is in a log. */
export class FightStatDialog extends FightStatisticsDialog {}
