export interface LoginEvents {
  /**
   * The role stands in its first scene: features ask the server for what they need. After a cut line and on a new day
   * the same is asked again for them.
   */
  FIRST_MAP_ENTER: null;
  /** How far a new player has come. */
  REQUEST_LOGIN_CLIENT_CLICK_TOS: number;
  REQUEST_LOGIN_SCENE_TOS: null;
}
