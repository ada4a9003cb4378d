/*
 * Pins down what DateUtil and LocalStorageUtil return for a fixed server time. A role is provided
 * before each test, and logging in again inside a test moves the clock or changes the role.
 * Expected moments are written as local date texts, so they go through the same device calendar as
 * the code under test.
 */
import { afterEach, beforeEach, expect, onTestFinished, test } from 'vitest';
import { provideRoleState, type RoleState, roleState } from '#core/roleState';
import { storage } from '#engine/io/Storage';
import { DateUtil } from './DateUtil.ts';
import { LocalStorageUtil } from './LocalStorageUtil.ts';

/**
 * A date and time without a zone is read as local time, so the expectations don't depend on where
 * the tests run.
 */
const seconds = (text: string) => new Date(text).getTime() / 1000;

/** Wednesday, 7 May 2025, half past eight in the evening. */
const now = seconds('2025-05-07T20:30:00');

/**
 * Fields of `role` win over the fixed ones; a later call that omits them returns to role 7 and
 * `now`.
 */
function logIn(role: Partial<RoleState>): void {
  provideRoleState({ ...roleState, myRoleID: 7, serverTimeSeconds: now, ...role });
}

beforeEach(() => logIn({ openedTime: seconds('2025-05-01T10:00:00') }));
afterEach(() => provideRoleState());

test('durations', () => {
  // 90061 seconds are one day, one hour, one minute and one second: 25 hours in all, or 01 within
  // the day. Exactly 86400 is not yet more than a day and stays a clock.
  expect([
    DateUtil.GetHMS(90_061),
    DateUtil.GetHMSOneDay(90_061),
    DateUtil.GetHMS(-5),
    DateUtil.GetMS(3725),
    DateUtil.GetDH(90_061),
    DateUtil.AutoChooseShowDHMS(86_400),
    DateUtil.AutoChooseShowDHMS(86_401),
    DateUtil.AutoChooseShowDHMS(0),
    DateUtil.GetDHMS(59),
    DateUtil.GetDHMS(86_400),
    DateUtil.GetDHM(7500),
    DateUtil.GetSmallTime(3600),
    DateUtil.GetSmallTime(0),
    DateUtil.getTargetTime(59),
  ]).toEqual([
    '25:01:01',
    '01:01:01',
    '00:00:00',
    '02:05',
    '1天1时',
    '24:00:00',
    '1天0时',
    '',
    '00时00分59秒',
    '1天00时00分00秒',
    '0天2时5分',
    '1时',
    '',
    '',
  ]);
});

test('dates and moments of the server day', () => {
  expect([
    DateUtil.GetYMD(),
    DateUtil.GetYMDHNS(now * 1000, DateUtil.TYPE_YMD_TYPE_1),
    DateUtil.GetByRankMatch(seconds('2025-03-07T20:05:00') * 1000),
    DateUtil.getWeek(),
  ]).toEqual(['2025-05-07', '2025/05/07 20:30:00', '03-07 20:05', 3]);

  // A clock time equal to now still counts as today, one second earlier means tomorrow. Today's
  // own weekday, 3, lies 7 - 3 + 3 = 7 days ahead.
  const moments: [number, string][] = [
    [DateUtil.getDateStartTime(), '2025-05-07T00:00:00'],
    [DateUtil.GetNextTimestamp('20:30:00'), '2025-05-07T20:30:00'],
    [DateUtil.GetNextTimestamp('20:29:59'), '2025-05-08T20:29:59'],
    [DateUtil.GetTodaySecondsTime('24:00:00'), '2025-05-08T00:00:00'],
    [DateUtil.getWeekToTime(3, 21), '2025-05-14T21:00:00'],
    [DateUtil.getWeekToTime(5), '2025-05-09T00:00:00'],
    [DateUtil.getEndTimeByOpenServerDay(1), '2025-05-02T00:00:00'],
  ];
  expect(moments.map(([moment]) => moment)).toEqual(moments.map(([, text]) => seconds(text)));
});

test('the clock shows the same times where a day has only 23 hours', () => {
  const { TZ } = process.env;
  onTestFinished(() => {
    // Assigning undefined would store the text "undefined" as the zone.
    if (TZ === undefined) delete process.env.TZ;
    else process.env.TZ = TZ;
  });
  // Must precede the login, whose texts are parsed in the current zone.
  process.env.TZ = 'Europe/Berlin';
  // Summer time begins in the night after.
  logIn({ serverTimeSeconds: seconds('2025-03-29T22:00:00'), openedTime: seconds('2025-03-01T10:00:00') });
  // Adding 86400 seconds per day would come out an hour late in each case, such as 21:00 for the
  // first.
  const moments = [
    DateUtil.GetNextTimestamp('20:00:00'),
    DateUtil.getWeekToTime(1, 20, 30),
    DateUtil.getEndTimeByOpenServerDay(31),
  ];
  expect(moments.map((moment) => DateUtil.GetByRankMatch(moment * 1000))).toEqual([
    '03-30 20:00',
    '03-31 20:30',
    '04-01 00:00',
  ]);
});

test('stored values belong to the device, to a role, or to its day', () => {
  const { setUserLocalStorage, CheckUserLocalStorage, CheckLocalStorage, getNumber } = LocalStorageUtil;
  setUserLocalStorage('tip', 1);
  setUserLocalStorage('seen', true, 1);
  // Null reads as not set, whether it is kept as text or not at all.
  setUserLocalStorage('box', null);
  storage.setItem('tip', '1');
  storage.setItem('size', 'nonsense');

  const flags = () => [CheckUserLocalStorage('tip'), CheckUserLocalStorage('seen', 1), CheckUserLocalStorage('box')];
  expect(flags()).toEqual([true, true, false]);
  expect([CheckLocalStorage('tip'), getNumber('size', 4), getNumber('missing', 5)]).toEqual([false, 4, 5]);

  // The day's midnight is part of the key of `seen`, so the next day looks under another one.
  logIn({ serverTimeSeconds: now + 86_400 });
  expect(flags()).toEqual([true, false, false]);
  logIn({ myRoleID: 8 });
  expect(flags()).toEqual([false, false, false]);
});

test('calendar and weekdays', () => {
  // Wednesday the 7th minus its 3 days gives Sunday the 4th, at the same time of day.
  const sunday = DateUtil.getWeekDayOfThisWeek(DateUtil.GetDate(), 0);
  expect([
    [1, 3].map((month) => DateUtil.GetMonthDay(2024, month)),
    [1900, 2000, 2023, 2024].map(DateUtil.isLeapYear),
    [0, 2, 4, 9].map((days) => DateUtil.getPreWeekDay(3, days)),
    DateUtil.GetYMDHNS(sunday.getTime()),
    DateUtil.GetYMDHNS(DateUtil.GetTodayTime('24:00:00', 5).getTime()),
    DateUtil.getSubTimeToSeconds(DateUtil.getNowDate(90), DateUtil.GetDate()),
    DateUtil.GetDayText('1|7'),
  ]).toEqual([
    [29, 30],
    [false, true, false, true],
    [3, 1, 6, 1],
    '2025-05-04 20:30:00',
    '2025-05-08 00:00:05',
    90,
    ['一', '日'],
  ]);
});
