/*
 * Runs the shared dialog sweep over the dialogs of 'gear'.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('gear');
