import { ActSubType } from '#core/constants/ActSubType';
import { ActivityGoodsPage } from '../../activity/ActivityGoodsPage.ts';
import { huntShops } from '../HuntActivityDataCenter.ts';

/** What the hunt sells, for gold or for what it has brought. */
export class HuntActivityShopView extends ActivityGoodsPage {
  static readonly subTypes = [ActSubType.HUNT_TAB_10201, ActSubType.HUNT_TAB_10204];

  protected override get shopId(): number {
    return huntShops[this.subType]!;
  }
}
