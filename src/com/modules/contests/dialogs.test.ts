import { sweepDialogs } from '#test/dialogSweep';

sweepDialogs('contests');
