/** Kinds of looks that a role unlocks, as the server and `cfg_role_profile` know them. */
export const LookType = { TYPE_HEAD: 1, TYPE_HEAD_FRAME: 2, TYPE_BODY_SHOW: 3, TYPE_CHAT_SKIN_SHOW: 4 } as const;
