export interface CoreEvents {
  // Raised on the engine stage: the preloader and the client talk to each other with them.
  OPEN_LOADING_DIALOG: null;
  CLOSE_LOGIN_DIALOG: null;
  /** The server that was called first doesn't answer: the player may choose another one. */
  OPEN_LOGIN_DIALOG: null;
  DEVICE_WH_CHANGE: null;
  SOCKET_CLOSED: null;
  SOCKET_CONNECT: readonly [url: string, account: string, serverId: number, login: object];
  SOCKET_OPENED: null;
  START_GAME: null;
  UPDATE_SHOW_RECHARGE_STATE: null;
  BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA: null;

  // Sounds
  START_GAME_MUSIC: string;
  START_GAME_SOUND: null;
  STOP_GAME_MUSIC: null;
  STOP_GAME_SOUND: null;

  // The player's state
  /** The role enters the game, or a day begins: features ask for what their icons and red points go by. */
  ASK_FOR_STATE: null;
  ATTR_CHANGE_VIP_LEVEL: null;
  CHANGE_DAY: null;
  /** The daily hours of a system have begun or ended. */
  CHANGE_SYSTEM_HOURS: null;
  RECONNECT_SUCCESS: null;
  ROLE_ATTR_CHANGE: null;
  UPDATE_ROLE_SHOW: null;
  UPDATE_SYSTEM_ADD: null;
  UPDATE_TRIAL_INFO: null;
  /** The server's time, in seconds: as it was last known, and now. */
  TIME_PASSES: readonly [before: number, now: number];

  // Screens
  /** One has asked the server for something, or got an answer. */
  QUESTIONS_CHANGE: null;
  AUTO_MATIC_MAIN_TAB_CHANGER: null;
  /** A link to a panel whose system is open. */
  DO_CONFIG_EVENT: { sysId: number; childId: number; otherParam?: Record<string, unknown> | null };
  /** Whether it is shown. */
  HIDE_TOP_LAYER: boolean;
}
