/** The server on which everybody plays who isn't said to come from another one: the newest. */
export const homeServer = 60;

/** Its elder neighbours: 1 is the next one. */
export const serverBefore = (steps: number) => homeServer - steps;
