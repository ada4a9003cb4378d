export interface LoginEvents {
  /** How far a new player has come. */
  REQUEST_LOGIN_CLIENT_CLICK_TOS: number;
  REQUEST_LOGIN_SCENE_TOS: null;
}
