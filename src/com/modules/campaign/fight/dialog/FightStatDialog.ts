import type { p_fight_stats } from '#core/net/sharedRecords';
import { summaryOfStats } from '../statistics.ts';
import { FightStatisticsDialog } from './FightStatisticsDialog.ts';

/** The statistics of a fight that the client has no record of: it was skipped, or it is in a log. */
export class FightStatDialog extends FightStatisticsDialog {
  override onOpen(stats: unknown): void {
    this.showSummary(summaryOfStats(stats as p_fight_stats));
  }
}
