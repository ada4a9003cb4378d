import type { p_hero } from '#core/net/sharedRecords';
import type { PayingChips } from '#modules/heroes/hero/HeroDebrisDataCenter';
import type { ChipNeed } from './MasterHaloDataCenter.ts';

export interface MasterHaloEvents {
  NATION_HUAN_UP_DEBRIS_CHOOSE: readonly [readonly PayingChips[]];
  OPEN_HERO_HALO_UP_DEBRIS_DIALOG: ChipNeed;
  NATION_HUAN_UPDATE: null;
  OPEN_MASTER_HALO_DIALOG: readonly [heroIds: readonly number[]];
  OPEN_MASTER_HALO_HUAN_DIALOG: HaloParam;
}

export interface HaloParam {
  /** Whose halos are shown, also lent heroes; by default those of the main line-up. */
  heroList?: readonly p_hero[];
  /** The page to begin with: 1 for upgrades. */
  child_id?: number;
}
