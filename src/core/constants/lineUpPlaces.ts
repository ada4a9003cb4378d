/** Every line-up has this many places. */
export const placeCount = 6;

/** So many stand in the front row; the others stand behind them. */
export const rowLength = 3;

/** The row of a place: 0 in front, 1 behind. */
export const rowAt = (place: number) => Math.floor(place / rowLength);
