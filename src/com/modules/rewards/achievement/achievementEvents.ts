/** Gathered into `ModuleCommand`. */
export const achievementEvents = ['UPDATE_ACHIEVEMENT_LIST'] as const;
