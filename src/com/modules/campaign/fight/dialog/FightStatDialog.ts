import { FightStatisticsDialog } from './FightStatisticsDialog.ts';

/** The statistics of a fight that the client has no record of: it was skipped, or it is in a log. */
export class FightStatDialog extends FightStatisticsDialog {}
