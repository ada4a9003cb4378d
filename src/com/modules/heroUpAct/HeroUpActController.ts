/*
 * Keeps the end time of the activity as the server sends it. The time is stored before the event
 * goes out, so that a listener reading `HeroUpActDataCenter` finds the new value.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { HeroUpActDataCenter } from './HeroUpActDataCenter.ts';

export class HeroUpActController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.HERO_UP_ACT_INFO, ({ end_time }) => {
      HeroUpActDataCenter.instance.end_time = end_time;
      this.dispatchEvent(ModuleCommand.UPDATE_HERO_UP_ACT_VIEW);
    });
  }
}
