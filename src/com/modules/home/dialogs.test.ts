/*
 * Runs the shared dialog sweep over the home module.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('home');
