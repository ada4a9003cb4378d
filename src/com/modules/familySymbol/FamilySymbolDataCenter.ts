import type { p_bingfu } from '#core/net/sharedRecords';

/** The legion weapons that the player has made, by their kind. */
export class FamilySymbolDataCenter {
  static readonly instance = new FamilySymbolDataCenter();

  readonly symbolInfoMap = new Map<number, p_bingfu>();
}
