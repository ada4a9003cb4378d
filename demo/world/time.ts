/** Server time in seconds. */
export const now = () => Math.floor(Date.now() / 1000);

export const minute = 60;
export const hour = 60 * minute;
export const day = 24 * hour;

/**
 * How often, in seconds, each of the things comes that others do for the player, such as gifts of his legion. They come
 * together: a red point that is there again every few minutes calls nobody any more.
 */
export const betweenCalls = 30 * minute;

/** When a day begins, in server seconds: at midnight where the server stands. */
export const midnight = (date: number) => date * day + minute * new Date().getTimezoneOffset();

export const dateOf = (time: number) => Math.floor((time - midnight(0)) / day);

export const today = () => dateOf(now());

/** The number of the first Monday: day 0 was a Thursday. */
const firstMonday = 4;

/** The number of the current week, which begins on Monday. */
export const thisWeek = () => Math.floor((today() - firstMonday) / 7);

/** How many days things run that never end. */
export const tenYears = 3650;

/** The next midnight, in server seconds. */
export const endOfDay = () => midnight(today() + 1);

export const endOfWeek = () => midnight(firstMonday + 7 * (thisWeek() + 1));

/** The day of the week, from 1 for Monday to 7. */
export const weekday = () => 1 + ((today() - firstMonday) % 7);
