import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { main_shop_sub_viewUI } from '#res/mainui/main_shop_sub_viewUI';
import { followFloors } from './floors.ts';

const shopsNamed = 3;

/** The first shops of a floor, by their names without the “商店” in which all of them end. */
function goodsOn(floor: number): string {
  const groups = ShopDataCenter.instance.getOtherShopGroupByFloor(floor).slice(0, shopsNamed);
  return groups.map((group) => ConfigManager.cfg_shopGroup.get(group)![0].shop_name.replace('商店', '')).join(' ');
}

/** The floors of the city's shop. */
export class MainShopSubView extends main_shop_sub_viewUI {
  protected override initUI(): void {
    this.noteTxt1.text = goodsOn(1);
    this.noteTxt2.text = goodsOn(2);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn1, () => this.enter(1));
    this.addOnClick(this, this.btn2, () => this.enter(2));
  }

  protected override addEvent(): void {
    followFloors(this, PanelEventConstants.OTHER_SHOP, ShopDataCenter.FLOOR_RED_ID);
  }

  private enter(floor: number): void {
    this.dispatchEvent(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor });
  }
}
