/*
 * Runs the shared sweep over dialogs for the wars module.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('wars');
