import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UpgradeShopView } from '../../upgradeAct/UpgradeShopView.ts';
import { WarUpActDataCenter } from '../WarUpActDataCenter.ts';

export class WarUpActPaymentShopView extends UpgradeShopView {
  protected get shopId(): number {
    return WarUpActDataCenter.instance.getMiscCfg()?.payment_shop ?? 0;
  }

  protected get changeEvent(): ModuleCommand {
    return ModuleCommand.UPDATE_WAR_UP_ACT_VIEW;
  }
}
