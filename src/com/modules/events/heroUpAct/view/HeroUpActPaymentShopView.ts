import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UpgradeShopView } from '../../upgradeAct/UpgradeShopView.ts';
import { HeroUpActDataCenter } from '../HeroUpActDataCenter.ts';

export class HeroUpActPaymentShopView extends UpgradeShopView {
  protected get shopId(): number {
    return HeroUpActDataCenter.instance.getMiscCfg()?.payment_shop ?? 0;
  }

  protected get changeEvent(): ModuleCommand {
    return ModuleCommand.UPDATE_HERO_UP_ACT_VIEW;
  }
}
