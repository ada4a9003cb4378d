import { ConfigManager } from '#core/config/ConfigManager';
import { DateUtil, secondsPerDay, secondsPerHour } from '#core/util/DateUtil';

const rowsOf = (weekday: number) =>
  [...(ConfigManager.cfg_war_speciality_fixCallCache.get(weekday) ?? [])].sort((one, other) => one.hour - other.hour);

/** When new specialities appear, and when the present ones are handed out; after a day's last hour, on the next day. */
export function specialityTimes() {
  const weekday = DateUtil.getWeek();
  const hourNow = DateUtil.getNowDate().getHours();
  const today = rowsOf(weekday);
  const isOver = hourNow >= (today.at(-1)?.hour ?? 0);
  const rows = isOver ? rowsOf((weekday % 7) + 1) : today;
  const best = rows.filter(({ reward_1 }) => reward_1 !== '');
  const refreshHour = best.at(-1)?.hour ?? 0;
  const grantHour = rows.find((row) => isOver || row.hour > hourNow)?.hour ?? 0;
  const midnight = DateUtil.getDateStartTime() + (isOver ? secondsPerDay : 0);
  return {
    /** The best speciality, as a cell. */
    top: best[0]?.reward_1 ?? '',
    refreshHour,
    grantHour,
    /** When the countdown ends, in server seconds: at the later of both hours. */
    end: midnight + secondsPerHour * Math.max(refreshHour, grantHour) + 1,
  };
}
