import type { GoodsCell } from '#core/config/cells';
import { owedBy } from '#core/owed';

export const lotteryHooks = {
  /** The draws of the hero activity. */
  heroAct: owedBy('heroAct', {
    cost: (): GoodsCell | undefined => undefined,
    /** What every draw gives besides. */
    gift: (): GoodsCell | undefined => undefined,
    draw(_times: number): void {},
  }),
};
