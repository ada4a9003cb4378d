import { ConfigManager } from '#core/config/ConfigManager';
import { roleState } from '#core/roleState';

/** The key under which players switch the posters off until tomorrow. */
export const muteKey = 'adDialog';

type Ad = ConfigManager.cfg_ad_show;

/** The levels between which the role has just risen. */
export interface LevelStep {
  readonly old_level: number;
  readonly new_level: number;
}

const ByLevel = 1;
const ByServerDay = 2;
const ByDate = 3;
const dayMs = 86_400_000;

/** The beginning of a day at the player's place. Dates are written as `2025-01-31` or with slashes. */
function startOfDay(date: string): number {
  const [year = 0, month = 1, day = 1] = date.split(/\D/).map(Number);
  return new Date(year, month - 1, day).getTime();
}

function isInTime({ show_type, open_time, end_time }: Ad): boolean {
  if (show_type === ByLevel) return true;
  if (show_type === ByServerDay) {
    const day = roleState.serverOpenedDay;
    return day >= Number.parseInt(open_time, 10) && day <= Number.parseInt(end_time, 10);
  }
  const now = roleState.serverTimeSeconds * 1000;
  return show_type === ByDate && now >= startOfDay(open_time) && now < startOfDay(end_time) + dayMs;
}

/** What is advertised now: all that is current, or after a step only what has come with it. */
export function adsToShow(step?: LevelStep | null): Ad[] {
  const isReached = ({ open_lv }: Ad) => !step || (step.old_level < open_lv && step.new_level >= open_lv);
  return [...ConfigManager.cfg_ad_showCache.values()]
    .filter((ad) => isReached(ad) && isInTime(ad))
    .sort((a, b) => a.id - b.id);
}
