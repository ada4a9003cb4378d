/*
 * Runs the shared dialog sweep for the name 'legion'.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('legion');
