/*
 * Stores the hunt's end time whenever the server sends it, each message replacing the time before.
 */
import { BaseController } from '#core/BaseController';
import { SocketCommand } from '../SocketCommand.ts';
import { HuntActivityDataCenter } from './HuntActivityDataCenter.ts';

export class HuntActivityController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HUNT_ACTIVITY_INFO, ({ time }) => {
      HuntActivityDataCenter.instance.endTime = time;
    });
  }
}
