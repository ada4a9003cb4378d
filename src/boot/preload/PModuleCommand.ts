import { ModuleCommand } from '#core/constants/ModuleCommand';

/** Events of the stage. Preloader and main script meet in nothing else, so their texts are the same in both. */
export const PModuleCommand = {
  START_GAME: ModuleCommand.START_GAME,
  SOCKET_CONNECT: ModuleCommand.SOCKET_CONNECT,
  SOCKET_OPENED: ModuleCommand.SOCKET_OPENED,
  SOCKET_CLOSED: ModuleCommand.SOCKET_CLOSED,
  OPEN_LOADING_DIALOG: ModuleCommand.OPEN_LOADING_DIALOG,
  CLOSE_LOGIN_DIALOG: ModuleCommand.CLOSE_LOGIN_DIALOG,
  OPEN_LOGIN_DIALOG: ModuleCommand.OPEN_LOGIN_DIALOG,
  DEVICE_WH_CHANGE: ModuleCommand.DEVICE_WH_CHANGE,
  BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA: ModuleCommand.BACK_SELECTSERVERCHANGED_SELECTSERVER_DATA,
  /** The platform has signed the player in. */
  LOGIN_SUCCESS: 'LOGIN_SUCCESS',
  /** The player has answered the agreements. */
  GAME_USE_STATE: 'GAME_USE_STATE',
} as const;
