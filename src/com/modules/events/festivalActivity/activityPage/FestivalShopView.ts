/*
 * Serves as the shop page of both festivals: two sub types lead here, and both use the one shop
 * id.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ActivityGoodsPage } from '../../activity/ActivityGoodsPage.ts';
import { festivalShop } from '../FestivalActivityDataCenter.ts';

/** What a festival sells. */
export class FestivalShopView extends ActivityGoodsPage {
  static readonly subTypes = [ActSubType.FESTIVAL_SHOP_YUANDAN, ActSubType.FESTIVAL_SHOP_SHENGDAN];

  protected override get shopId(): number {
    return festivalShop;
  }
}
