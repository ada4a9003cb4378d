/*
 * Keeps the city activity's market up to date in CityActDataCenter from the server's shop
 * messages.
 */
import { BaseController } from '#core/BaseController';
import { ActBigType } from '#core/constants/ActBigType';
import { ActSubType } from '#core/constants/ActSubType';
import { SocketCommand } from '../SocketCommand.ts';
import { CityActDataCenter } from './CityActDataCenter.ts';

export class CityActController extends BaseController {
  protected override initNetListeners(): void {
    this.addSocketListener(SocketCommand.ACTIVITY_SHOP_INFO, (shop) => {
      // Both types have to match; another shop's message leaves the stored market as it was.
      const isMarket = shop.big_type === ActBigType.CITY_ACT_MARK && shop.type === ActSubType.CITY_ACT_MARK;
      if (isMarket) CityActDataCenter.instance.setMarkShopVo(shop);
    });
  }
}
