/** Gathered into `ModuleCommand`. */
export const loginEvents = ['REQUEST_LOGIN_CLIENT_CLICK_TOS', 'REQUEST_LOGIN_SCENE_TOS'] as const;
