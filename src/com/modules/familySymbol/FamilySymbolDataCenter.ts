import type { p_bingfu } from '#core/net/sharedRecords';
import { perRole } from '#core/perRole';

/** The legion weapons that the player has made, by their kind. */
export class FamilySymbolDataCenter {
  static get instance(): FamilySymbolDataCenter {
    return perRole(FamilySymbolDataCenter);
  }

  readonly symbolInfoMap = new Map<number, p_bingfu>();
}
