/** Server time in seconds. */
export const now = () => Math.floor(Date.now() / 1000);
