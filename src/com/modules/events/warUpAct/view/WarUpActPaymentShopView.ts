/*
 * Names the shop for the base class, which asks for nothing while this is 0.
 */
import { UpgradeShopView } from '../../upgradeAct/UpgradeShopView.ts';
import { WarUpActDataCenter } from '../WarUpActDataCenter.ts';

export class WarUpActPaymentShopView extends UpgradeShopView {
  protected get shopId(): number {
    return WarUpActDataCenter.instance.getMiscCfg()?.payment_shop ?? 0;
  }
}
