/*
 * Keeps the packs on offer in step with the server: one message replaces the whole list, the other
 * swaps a single pack for its newer entry. Both store first and then raise the same event, which
 * carries no data.
 */
import { BaseController } from '#core/BaseController';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SocketCommand } from '../SocketCommand.ts';
import { MissionShopDataCenter } from './MissionShopDataCenter.ts';

export class MissionShopController extends BaseController {
  protected override initNetListeners(): void {
    const { instance: shop } = MissionShopDataCenter;
    this.addSocketListener(SocketCommand.MISSION_SHOP_INFO, ({ id_list }) => {
      shop.id_list = id_list;
      this.dispatchEvent(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
    });
    this.addSocketListener(SocketCommand.MISSION_SHOP_UPDATE, ({ id }) => {
      shop.updateInfo(id);
      this.dispatchEvent(ModuleCommand.UPDATE_MISSION_SHOP_INFO);
    });
  }
}
