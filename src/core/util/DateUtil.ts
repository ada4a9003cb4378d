import { ModuleCommand } from '#core/constants/ModuleCommand';
import { changesWith } from '#core/reading';
import { roleState } from '#core/roleState';
import { StringUtil } from './StringUtil.ts';

export const secondsPerHour = 3600;
export const secondsPerDay = 86_400;

/**
 * Texts and moments of time. Now is always the server's time; which day that is, the device's calendar tells. Durations
 * are seconds, and a negative one counts as 0.
 */
export class DateUtil {
  static readonly TYPE_HMS_DEFAULT = '{0}:{1}:{2}';
  /** Says that it is a duration, where a caption like 重置时间 would let colons read as a time of day. */
  static readonly TYPE_HMS_UNITS = '{0}时{1}分{2}秒';
  static readonly TYPE_MS_DEFAULT = '{0}:{1}';
  static readonly TYPE_HM_DEFAULT = '{0}:{1}';
  static readonly TYPE_DH_TYPE_1 = '{0}天{1}时';
  static readonly TYPE_YMD_DEFAULT = '{0}-{1}-{2}';
  static readonly TYPE_YMD_TYPE_1 = '{0}/{1}/{2}';
  static readonly TYPE_MDHM_DEFAULT = '{0}月{1}日 {2}:{3}';
  static readonly TYPE_MD_DEFAULT = '{0}月{1}日';
  /** The names of the weekdays 1 to 7. */
  static readonly cnDayText: readonly string[] = ['', '一', '二', '三', '四', '五', '六', '日'];

  static Fill(number: number): string {
    return String(number).padStart(2, '0');
  }

  // ---- Durations ----

  /** Hours may go beyond 23. */
  static GetHMS(duration: number, template = DateUtil.TYPE_HMS_DEFAULT): string {
    const { allHours, minutes, seconds } = parts(duration);
    return fill(template, allHours, minutes, seconds);
  }

  static GetHMSOneDay(duration: number, template = DateUtil.TYPE_HMS_DEFAULT): string {
    const { hours, minutes, seconds } = parts(duration);
    return fill(template, hours, minutes, seconds);
  }

  /** Whole hours are left out. */
  static GetMS(duration: number, template = DateUtil.TYPE_MS_DEFAULT): string {
    const { minutes, seconds } = parts(duration);
    return fill(template, minutes, seconds);
  }

  static GetHM(duration: number, template = DateUtil.TYPE_HM_DEFAULT): string {
    const { allHours, minutes } = parts(duration);
    return fill(template, allHours, minutes);
  }

  static GetDH(duration: number, template = DateUtil.TYPE_DH_TYPE_1): string {
    const { days, hours } = parts(duration);
    return StringUtil.Format(template, days, hours);
  }

  static GetDhOrHM(duration: number, template = '{0}时{1}分'): string {
    return duration > secondsPerDay ? DateUtil.GetDH(duration) : DateUtil.GetHM(duration, template);
  }

  /** Days and hours, or the clock on the last day; nothing when the time is over. */
  static AutoChooseShowDHMS(duration: number, template = DateUtil.TYPE_HMS_DEFAULT): string {
    if (duration <= 0) return '';
    return duration > secondsPerDay ? DateUtil.GetDH(duration) : DateUtil.GetHMS(duration, template);
  }

  static GetDHMS(duration: number, template = DateUtil.TYPE_HMS_UNITS): string {
    const { days } = parts(duration);
    return (days > 0 ? `${days}天` : '') + DateUtil.GetHMSOneDay(duration, template);
  }

  static GetDHM(duration: number): string {
    const { days, hours, minutes } = parts(duration);
    return `${days}天${hours}时${minutes}分`;
  }

  /** A duration in its largest unit alone. */
  static GetSmallTime(duration: number): string {
    return largestUnit(duration, ['天', '时', '分', '秒']);
  }

  static getTargetTime(duration: number): string {
    return largestUnit(duration, ['天', '小时', '分钟']);
  }

  // ---- Dates, of a moment in milliseconds or, for 0, of now ----

  static GetDate(moment = 0): Date {
    return new Date(moment > 0 ? moment : roleState.serverTimeSeconds * 1000);
  }

  static getNowDate(addedSeconds = 0): Date {
    return new Date((roleState.serverTimeSeconds + addedSeconds) * 1000);
  }

  /** Whole seconds from the earlier to the later one. */
  static getSubTimeToSeconds(later: Date, earlier: Date): number {
    return Math.floor((later.getTime() - earlier.getTime()) / 1000);
  }

  static GetYMD(moment = 0, template = DateUtil.TYPE_YMD_DEFAULT): string {
    const date = DateUtil.GetDate(moment);
    return fill(template, date.getFullYear(), date.getMonth() + 1, date.getDate());
  }

  static GetMDHM(moment = 0, template = DateUtil.TYPE_MDHM_DEFAULT): string {
    const date = DateUtil.GetDate(moment);
    return fill(template, date.getMonth() + 1, date.getDate(), date.getHours(), date.getMinutes());
  }

  static GetYMDHNS(
    moment = 0,
    dateTemplate = DateUtil.TYPE_YMD_DEFAULT,
    timeTemplate = DateUtil.TYPE_HMS_DEFAULT,
  ): string {
    const date = DateUtil.GetDate(moment);
    const time = fill(timeTemplate, date.getHours(), date.getMinutes(), date.getSeconds());
    return `${DateUtil.GetYMD(moment, dateTemplate)} ${time}`;
  }

  static GetByRankMatch(moment = 0): string {
    return DateUtil.GetMDHM(moment, '{0}-{1} {2}:{3}');
  }

  // ---- Moments in seconds. Clock times are texts like "20:00:00" ----

  /** The midnight that began the day of a moment, or today. */
  static getDateStartTime(seconds = 0): number {
    return onDayAfter(DateUtil.GetDate(seconds * 1000));
  }

  /** From midnight to a clock time. */
  static secondsOf(clock: string): number {
    const [hours = 0, minutes = 0, seconds = 0] = clock.split(':').map(Number);
    return hours * secondsPerHour + minutes * 60 + seconds;
  }

  static GetTodaySecondsTime(clock: string): number {
    return onDayAfter(DateUtil.GetDate(), 0, clock);
  }

  static GetTodayTime(clock: string, addedSeconds = 0): Date {
    return new Date((DateUtil.GetTodaySecondsTime(clock) + addedSeconds) * 1000);
  }

  /** When the clock shows the time again: today or tomorrow. */
  static GetNextTimestamp(clock: string): number {
    const today = DateUtil.GetTodaySecondsTime(clock);
    return today < roleState.serverTimeSeconds ? onDayAfter(DateUtil.GetDate(), 1, clock) : today;
  }

  /** The next such weekday after today. */
  static getWeekToTime(weekday = 0, hour = 0, minutes = 0): number {
    const today = DateUtil.getWeek();
    const daysAhead = weekday > today ? weekday - today : 7 - today + weekday;
    return onDayAfter(DateUtil.GetDate(), daysAhead, `${hour}:${minutes}`);
  }

  /** When the given day of the server ends; it opened on day 1. */
  static getEndTimeByOpenServerDay(day: number): number {
    return onDayAfter(DateUtil.GetDate(roleState.openedTime * 1000), day);
  }

  /** When the given day of the role's first server ends, as `originalOpenedDay` counts them. */
  static getEndTimeByOriginalDay(day: number): number {
    return onDayAfter(DateUtil.GetDate(roleState.originalOpenedTime * 1000), day);
  }

  // ---- Weekdays, from Monday 1 to Sunday 7 ----

  static getWeek(): number {
    changesWith(ModuleCommand.CHANGE_DAY);
    return DateUtil.GetDate().getDay() || 7;
  }

  /** The weekday some days before another one; Sunday is 0 then. */
  static getPreWeekDay(weekday: number, daysBack: number): number {
    const day = weekday - (daysBack % 7);
    return day < 0 ? day + 7 : day;
  }

  /** The time of `date` on another day of its week, which goes from Sunday 0 to Saturday 6. */
  static getWeekDayOfThisWeek(date: Date, weekday: number): Date {
    const other = new Date(date);
    other.setDate(date.getDate() - date.getDay() + weekday);
    return other;
  }

  /** The names of weekdays like `1|3`. */
  static GetDayText(days: string): string[] {
    return days.split('|').map((day) => DateUtil.cnDayText[Number(day)] ?? '');
  }

  /** The weekdays whose names a text holds. */
  static CnDayNumerToNumber(text: string): number[] {
    return [...text].map((letter) => DateUtil.cnDayText.indexOf(letter)).filter((day) => day > 0);
  }

  static numberToCnDayNumber(days: readonly number[]): string[] {
    return days.map((day) => DateUtil.cnDayText[day] ?? '').filter(Boolean);
  }

  // ---- Calendar ----

  /** Months count from 0. */
  static GetMonthDay(year: number, month: number): number {
    return new Date(year, month + 1, 0).getDate();
  }

  static isLeapYear(year: number): boolean {
    return DateUtil.GetMonthDay(year, 1) === 29;
  }
}

/**
 * When the clock shows a time some days after a date, in seconds. The calendar counts: where summer time begins or ends,
 * a day has an hour less or more.
 */
function onDayAfter(date: Date, days = 0, clock = ''): number {
  const other = new Date(date);
  other.setDate(date.getDate() + days);
  return Math.ceil(other.setHours(0, 0, DateUtil.secondsOf(clock), 0) / 1000);
}

function parts(duration: number) {
  const whole = Math.max(0, Math.floor(duration));
  return {
    days: Math.floor(whole / secondsPerDay),
    allHours: Math.floor(whole / secondsPerHour),
    hours: Math.floor(whole / secondsPerHour) % 24,
    minutes: Math.floor(whole / 60) % 60,
    seconds: whole % 60,
  };
}

function fill(template: string, ...numbers: readonly number[]): string {
  return StringUtil.Format(template, ...numbers.map(DateUtil.Fill));
}

function largestUnit(duration: number, names: readonly string[]): string {
  const { days, hours, minutes, seconds } = parts(duration);
  const values = [days, hours, minutes, seconds].slice(0, names.length);
  const unit = values.findIndex((value) => value > 0);
  return unit < 0 ? '' : values[unit] + names[unit];
}
