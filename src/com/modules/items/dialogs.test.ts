/*
 * Hands the items module's name to the dialog sweep that tests share.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('items');
