/*
 * Runs the shared dialog sweep with `events` as its argument.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('events');
