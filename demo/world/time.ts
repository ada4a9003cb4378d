/** Server time in seconds. */
export const now = () => Math.floor(Date.now() / 1000);

export const minute = 60;
export const hour = 60 * minute;
export const day = 24 * hour;

/** When a day begins, by its number: at midnight where the server stands. */
export const midnight = (date: number) => date * day + minute * new Date().getTimezoneOffset();

export const dateOf = (time: number) => Math.floor((time - midnight(0)) / day);

export const today = () => dateOf(now());

/** The first of all days was a Thursday. */
const firstMonday = 4;

/** Weeks begin on Mondays. */
export const thisWeek = () => Math.floor((today() - firstMonday) / 7);

/** For what never ends, in days. */
export const tenYears = 3650;

/** The next midnight. */
export const endOfDay = () => midnight(today() + 1);

export const endOfWeek = () => midnight(firstMonday + 7 * (thisWeek() + 1));

/** From 1, a Monday, to 7. */
export const weekday = () => 1 + ((today() - firstMonday) % 7);
