/*
 * Runs the shared dialog sweep for the adventures module.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('adventures');
