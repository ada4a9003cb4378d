import { embedded } from '../kit.tsx';

/** How much less something costs now: a badge for code to fill. */
export const Discount = embedded('ZhekouView', { width: 60, height: 30 });
