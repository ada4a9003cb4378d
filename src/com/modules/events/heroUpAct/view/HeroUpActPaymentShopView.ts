/*
 * Tells the shared shop view which shop the activity's config names, or 0 without one.
 */
import { UpgradeShopView } from '../../upgradeAct/UpgradeShopView.ts';
import { HeroUpActDataCenter } from '../HeroUpActDataCenter.ts';

export class HeroUpActPaymentShopView extends UpgradeShopView {
  protected get shopId(): number {
    return HeroUpActDataCenter.instance.getMiscCfg()?.payment_shop ?? 0;
  }
}
