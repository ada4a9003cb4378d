import { perRole } from '#core/perRole';
import { RankKeys } from '../rank/RankKeys.ts';

/** The ranking lists of the wars: that of the present period, and that of the last one. */
const familyRanks: ReadonlyMap<number, number> = new Map([
  [RankKeys.RANK_KEY_CSGD_WAR_FAMILY, RankKeys.RANK_KEY_CSGD_WAR_FAMILY_LAST],
  [RankKeys.RANK_KEY_CROSSREALM_WAR_FAMILY, RankKeys.RANK_KEY_CROSSREALM_WAR_FAMILY_LAST],
  [RankKeys.RANK_KEY_CSFJJ_WAR_FAMILY, RankKeys.RANK_KEY_CSFJJ_WAR_FAMILY_LAST],
]);
const soloRanks: ReadonlyMap<number, number> = new Map([
  [RankKeys.RANK_KEY_CSGD_WAR_SOLE, RankKeys.RANK_KEY_CSGD_WAR_SOLE_LAST],
  [RankKeys.RANK_KEY_CROSSREALM_WAR_SOLE, RankKeys.RANK_KEY_CROSSREALM_WAR_SOLE_LAST],
  [RankKeys.RANK_KEY_CSFJJ_WAR_SOLE, RankKeys.RANK_KEY_CSFJJ_WAR_SOLE_LAST],
]);

const isAmong = (ranks: ReadonlyMap<number, number>, key: number) =>
  ranks.has(key) || [...ranks.values()].includes(key);

/** The cross-server wars. One of them is the current one for all screens that they share. */
export class CsgdWarDataCenter {
  static get instance(): CsgdWarDataCenter {
    return perRole(CsgdWarDataCenter);
  }

  /** The panel id of the current war. */
  panelEvent = 0;

  setTypeByPanelEvnet(panelId: number): void {
    this.panelEvent = panelId;
  }

  // ---- their ranking lists, of whatever period ----

  static isRankAll(key: number): boolean {
    return CsgdWarDataCenter.isRankFamilyAll(key) || CsgdWarDataCenter.isRankSoloAll(key);
  }

  /** Legions are ranked. */
  static isRankFamilyAll(key: number): boolean {
    return isAmong(familyRanks, key);
  }

  /** Single players are ranked. */
  static isRankSoloAll(key: number): boolean {
    return isAmong(soloRanks, key);
  }

  /** The list whose rewards hold for a list: both periods bring the same. */
  static isRankId(key: number): number {
    return [...familyRanks, ...soloRanks].find(([, last]) => last === key)?.[0] ?? key;
  }
}
