/*
 * Shows both shops of the hunt on the shared goods page. The open tab picks the shop:
 * HUNT_TAB_10201 gives 1001, HUNT_TAB_10204 gives 1002.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ActivityGoodsPage } from '../../activity/ActivityGoodsPage.ts';
import { ActivityShopDataCenter } from '../../activity/ActivityShopDataCenter.ts';
import { huntShops } from '../HuntActivityDataCenter.ts';
import { HuntActivityThemeView } from '../view/HuntActivityThemeView.ts';

/** What the hunt sells, for gold or for what it has brought. */
export class HuntActivityShopView extends ActivityGoodsPage {
  static readonly subTypes = [ActSubType.HUNT_TAB_10201, ActSubType.HUNT_TAB_10204];

  private theme!: HuntActivityThemeView;

  protected override initUI(): void {
    super.initUI();
    this.theme = this.addChild(new HuntActivityThemeView());
  }

  protected override Refresh(): void {
    super.Refresh();
    // The theme comes with the shop here, not with the hunt's info, because `askFor` requests
    // these tabs from the shop's data centre.
    const shop = ActivityShopDataCenter.instance.getShopVoByType(this.bigType, this.subType);
    if (shop) this.theme.show(this.imgBg, shop.info.theme_type, this.subType, shop.info.show_rewards);
  }

  protected override get shopId(): number {
    return huntShops[this.subType];
  }
}
