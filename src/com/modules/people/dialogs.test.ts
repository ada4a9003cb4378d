/*
 * Runs the shared dialog sweep for the dialogs of `people`.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('people');
