/*
 * Runs the shared dialog sweep over the `shop` module.
 */
import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('shop');
