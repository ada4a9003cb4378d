/*
 * Runs the shared dialog sweep for the rewards modules.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('rewards');
