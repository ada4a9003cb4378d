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

  /** Whether the server has still to tell that the player has entered the scene. */
  isFirstEnterMap = true;
  /** Whether the player is in the game, and everything was asked for. */
  isLoginComplete = false;
  /** Whether the main screen stands, so that the scene has been asked for. */
  isMainScreenBuilt = false;
  /** Whether the opening story of a new role is on its way. It comes before the main screen. */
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
