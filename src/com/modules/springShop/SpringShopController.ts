/*
 * Keeps the latest festival message in `springInfo`, from which `endTime` is worked out at each
 * read; no event is raised here.
 */
import { BaseController } from '#core/BaseController';
import { SocketCommand } from '../SocketCommand.ts';
import { SpringShopDataCenter } from './SpringShopDataCenter.ts';

export class SpringShopController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.SPRING_ACT_INFO, (info) => {
      SpringShopDataCenter.instance.springInfo = info;
    });
  }
}
