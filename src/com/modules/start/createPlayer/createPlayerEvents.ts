/** Gathered into `ModuleCommand`. */
export const createPlayerEvents = ['OPEN_CREATE_PLAYER_DIALOG', 'CLOSE_CREATE_PLAYER_DIALOG'] as const;
