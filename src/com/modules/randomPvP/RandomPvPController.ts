/*
 * Hands the season's info from the server on to RandomPvPDataCenter.
 */
import { BaseController } from '#core/BaseController';
import { SocketCommand } from '../SocketCommand.ts';
import { RandomPvPDataCenter } from './RandomPvPDataCenter.ts';
import type { m_random_pvp_info_toc } from './randomPvPMessages.ts';

/** Files how the player's season goes. */
export class RandomPvPController extends BaseController {
  protected override initNetListeners(): void {
    // Passed without binding, which works as long as onInfo doesn't use this.
    this.addSocketListener(SocketCommand.RANDOM_PVP_INFO, this.onInfo);
  }

  private onInfo(info: m_random_pvp_info_toc): void {
    RandomPvPDataCenter.instance.setInfo(info);
  }
}
