/*
 * Runs the shared dialog sweep for the heroes module.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('heroes');
