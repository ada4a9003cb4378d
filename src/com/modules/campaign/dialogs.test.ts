import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('campaign');
