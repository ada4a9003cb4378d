import type { p_hero } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';
import type { Box } from '#engine/ui/Box';
import type { ShopItemDataVO } from './ShopItemDataVO.ts';

/** What shops ask about the player, to tell what he needs of their goods and may buy. */
export const shopHooks = {
  heroes: owedBy('hero', {
    getHeroByTypeId: (_typeId: number): p_hero | null => null,
    /** Stands in the main line-up. */
    isFighting: (_heroId: number): boolean => false,
  }),
  /** How many chips the next star of a divine weapon takes; none after the last one. */
  chipsToNextStar: owedBy('master', (_chipType: number): number | undefined => undefined),
  /** Above a list of packs, the way to a subscription of the hosting platform. */
  offerSubscription: owedBy('qqGame', (_packs: Box): void => {}),
  /** The same goods of an activity as they are now. */
  latestOfActivity: owedBy('activity', (_goods: ShopItemDataVO): ShopItemDataVO | undefined => undefined),
  /** The player's place in a ranking list; 0 without one. */
  rankIn: owedBy('rank', (_rankKey: number): number => 0),
  askForRank: owedBy('rank', (_rankKey: number): void => {}),
};
