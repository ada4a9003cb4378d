import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '#modules/SocketCommand';
import { CrossbaseDataCenter } from './CrossbaseDataCenter.ts';

/** Keeps the marches of all wars, and tells the map of the war concerned. */
export class CrossbaseController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.WARS_WALK_LIST, (walks) => {
      CrossbaseDataCenter.instance.setWalk(walks);
      this.dispatchEvent(`${walks.war_type}_${ModuleCommand.WARS_WALK_LIST}`, walks);
    });
  }
}
