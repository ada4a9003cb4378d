import type { p_goods, p_hero } from '#core/net/sharedRecords';
import { owedBy } from '#core/owed';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';

/** What heroes ask about the things that they could wear and ride. */
export const gearHooks = {
  equipment: owedBy('forge', {
    /** Whether the bag has something better for the place of a worn piece. */
    GetIsCanChangeEquip: (_worn: GoodsVO): boolean => false,
    /** As `GetIsCanChangeEquip`, with the number of pieces that the hero could wear of each suit. */
    GetIsCanChangeEquip3: (_worn: GoodsVO, _suitNumbers: ReadonlyMap<number, number>): boolean => false,
    /** Whether the bag has something of a kind that such a hero may wear. */
    GetIsCanLoadEquip: (_kind: number, _heroLevel: number, _heroTypeId: number): boolean => false,
    /** The best fragments from which a piece of the kind can be made now; 0 without any. */
    getItemComposeID: (_kind: number): number => 0,
  }),
  forging: owedBy('equip', {
    /** How much the smithy could do with what a hero wears, or with one piece. */
    isHeroEquipRedPoint: (_heroId: number): number => 0,
    isEquipForgeRedPoint: (_goods: p_goods): number => 0,
  }),
  mounts: owedBy('ride', {
    CheckIsCanUpdate: (_mount: GoodsVO): boolean => false,
    CheckIsCanUpdateByHeroId: (_heroId: number): boolean => false,
    GetBestRideInBag: (_hero: p_hero): GoodsVO | null => null,
    /** Asks the player first if the hero can't use a skill of the mount. */
    confirmRiding: (_mount: GoodsVO | null, _hero: p_hero, ride: () => void): void => ride(),
  }),
};
