/** What a battle scene is for. */
export const SceneType = {
  None: 0,
  /** The fight of a mode, played from the server's record. */
  MAIN_BATTLE: 1,
  /** Fighters of the idle screen: the parade, and the walk over the world map. */
  GUA_JI: 2,
  GUA_JI_NEW: 3,
  /** The battlefield of a city at war. */
  War: 4,
  EDITOR: 5,
} as const;
export type SceneType = (typeof SceneType)[keyof typeof SceneType];
