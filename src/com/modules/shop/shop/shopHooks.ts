import type { p_hero } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';
import type { Box } from '#engine/ui/Box';
import type { ShopItemDataVO } from './ShopItemDataVO.ts';

/** What shops ask other features about the player. */
export const shopHooks = {
  heroes: owedBy('hero', {
    getHeroByTypeId: (_typeId: number): p_hero | null => null,
    /** Whether the hero stands in the main line-up. */
    isFighting: (_heroId: number): boolean => false,
  }),
  /** How many chips the next star of a divine weapon takes; undefined after the last one. */
  chipsToNextStar: owedBy('master', (_chipType: number): number | undefined => undefined),
  /** Adds the way to a subscription of the hosting platform above a list of packs. */
  offerSubscription: owedBy('qqGame', (_packs: Box): void => {}),
  /** The newest state of goods in the shop of an activity. */
  latestOfActivity: owedBy('activity', (_goods: ShopItemDataVO): ShopItemDataVO | undefined => undefined),
  /** The player's place in a ranking list; 0 if he has none. */
  rankIn: owedBy('rank', (_rankKey: number): number => 0),
  askForRank: owedBy('rank', (_rankKey: number): void => {}),
};
