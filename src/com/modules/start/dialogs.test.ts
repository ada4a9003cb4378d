/*
 * Leaves all checking to the shared sweep, passing only the name 'start'.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('start');
