/*
 * Holds the latest info about the season, replaced whole by setInfo.
 */
import { perRole } from '#core/perRole';
import { m_random_pvp_info_toc } from './randomPvPMessages.ts';

/** The player's season in the random contests between servers. */
export class RandomPvPDataCenter {
  static get instance(): RandomPvPDataCenter {
    return perRole(RandomPvPDataCenter);
  }

  /**
   * Starts as an empty message and not as null, so curSeason can be read before the server has
   * answered.
   */
  private info = new m_random_pvp_info_toc();

  setInfo(info: m_random_pvp_info_toc): void {
    this.info = info;
  }

  getInfoVo(): m_random_pvp_info_toc {
    return this.info;
  }

  get curSeason(): number {
    return this.info.cur_season;
  }
}
