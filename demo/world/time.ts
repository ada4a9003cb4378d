/** Server time in seconds. */
export const now = () => Math.floor(Date.now() / 1000);

export const today = () => Math.floor(now() / 86_400);
