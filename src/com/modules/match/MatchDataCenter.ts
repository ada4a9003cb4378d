import { ConfigManager } from '#core/config/ConfigManager';
import { perRole } from '#core/perRole';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '../login/DataCenter.ts';

/** The table has a single row. */
const onlyRow = 1;

/** The match of the arena, which takes place once a day. */
export class MatchDataCenter {
  static get instance(): MatchDataCenter {
    return perRole(MatchDataCenter);
  }

  get cfgMatch(): ConfigManager.cfg_arena_match | undefined {
    return ConfigManager.cfg_arena_matchCache.get(onlyRow);
  }

  /** It is going on now. */
  get isOpenMatch(): boolean {
    const { cfgMatch } = this;
    const now = DataCenter.serverTimeSeconds;
    if (!cfgMatch) return false;
    return (
      DateUtil.GetTodaySecondsTime(cfgMatch.start_time) <= now && now < DateUtil.GetTodaySecondsTime(cfgMatch.end_time)
    );
  }
}
