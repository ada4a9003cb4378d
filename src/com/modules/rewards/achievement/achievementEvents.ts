/**
 * Declares the event of a changed achievement list, which carries no data.
 */
export interface AchievementEvents {
  UPDATE_ACHIEVEMENT_LIST: null;
}
