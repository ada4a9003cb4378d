/*
 * Keeps which levels the player has passed and whose gifts he has taken, and derives from these
 * two lists what is open, what can be fetched and which level is current. The lists change only
 * with the server's message. Requests don't touch them, so a victory or a gift counts once the
 * answer has arrived. The picked level is kept apart from them and isn't sent.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { SocketCommand } from '#modules/SocketCommand';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { m_siegelord_fetch_tos, type m_siegelord_info_toc } from './siegelordMessages.ts';

const Fetch = { gift: 0, victory: 1 };

/** How far the player has come in the siege game. The server only hears of first victories. */
export class SiegelordDataCenter {
  static readonly news = [SocketCommand.SIEGELORD_INFO];

  static get instance(): SiegelordDataCenter {
    return perRole(SiegelordDataCenter);
  }

  private passed: readonly number[] = [];
  private fetched: readonly number[] = [];
  /** The level that the player has picked; 0 for the first one that he hasn't passed. */
  private picked = 0;

  static get levels(): number[] {
    return [...ConfigManager.cfg_siegelord_level_rewardCache.keys()];
  }

  setSiegelordInfo({ fetch_list, pass_fetch_list }: m_siegelord_info_toc): void {
    // Both lists are replaced, not merged, so a message has to carry the whole progress.
    this.fetched = fetch_list;
    this.passed = pass_fetch_list;
  }

  countGifts(): void {
    for (const level of SiegelordDataCenter.levels) {
      // Levels without a gift are set as well, so that a mark goes out once its gift is fetched.
      RedPointMgr.ins.SetRedData(PanelEventConstants.SIEGELORD, level, this.isCanFetchLvReward(level));
    }
  }

  /** The first level that isn't passed, or the last one of all. */
  get curLevel(): number {
    const { levels } = SiegelordDataCenter;
    // With 20 levels of which 1 to 3 are passed this gives 4, with all passed 20. It relies on the
    // table listing its levels in ascending order; an empty table gives 1.
    return levels.find((level) => !this.isPassLevel(level)) ?? levels.at(-1) ?? 1;
  }

  get selLevel(): number {
    return this.picked || this.curLevel;
  }

  setSelLevel(level: number): void {
    this.picked = level;
  }

  isPassLevel(level: number): boolean {
    return this.passed.includes(level);
  }

  isCanChallenge(level: number): boolean {
    const isThere = ConfigManager.cfg_siegelord_level_rewardCache.has(level);
    // Level 5 opens when 4 is passed. A level beyond the last one is refused even though the one
    // before it is passed.
    return isThere && (level === 1 || this.isPassLevel(level) || this.isPassLevel(level - 1));
  }

  isFetchedLvReward(level: number): boolean {
    return this.fetched.includes(level);
  }

  isCanFetchLvReward(level: number): boolean {
    return this.isPassLevel(level) && !this.isFetchedLvReward(level);
  }

  // ---- requests ----

  private readonly fetch = request(m_siegelord_fetch_tos, 'id', 'op_type');

  fetchGift(level: number): void {
    this.fetch(level, Fetch.gift);
  }

  reportVictory(level: number): void {
    this.fetch(level, Fetch.victory);
  }
}
