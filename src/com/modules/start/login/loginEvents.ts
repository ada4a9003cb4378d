export interface LoginEvents {
  REQUEST_LOGIN_CLIENT_CLICK_TOS: number;
  REQUEST_LOGIN_SCENE_TOS: null;
}
