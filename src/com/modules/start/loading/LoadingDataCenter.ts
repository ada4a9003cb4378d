import { hooks } from '#core/hooks';
import { send } from '#core/net/send';
import { perRole } from '#core/perRole';
import { DataCenter } from '../login/DataCenter.ts';
import { m_role_fcm_tos } from '../login/loginMessages.ts';

/** How far the player has come into the game. */
export class LoadingDataCenter {
  static get instance(): LoadingDataCenter {
    return perRole(LoadingDataCenter);
  }

  /** The server has not yet told that the player entered the scene. */
  isFirstEnterMap = true;
  /** The player is in the game, and everything was asked for. */
  isLoginComplete = false;
  /** The main screen stands, so the scene has been asked for. */
  isMainScreenBuilt = false;
  /** The opening story of a new role is on its way. It comes before the main screen. */
  isStoryLoading = false;

  get isWaitingForScene(): boolean {
    return this.isMainScreenBuilt && this.isFirstEnterMap;
  }

  /** Reports the player's age where the platform knows it: minors may play for limited times. */
  m_role_fcm_tos(): void {
    const { age } = DataCenter;
    if (age > 0) send(new m_role_fcm_tos({ age }));
  }
}

hooks.connection.isLoginComplete = () => LoadingDataCenter.instance.isLoginComplete;
