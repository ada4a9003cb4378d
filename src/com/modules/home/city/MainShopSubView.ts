import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { ShopDataCenter } from '#modules/shop/shop/ShopDataCenter';
import { main_shop_sub_viewUI } from '#res/mainui/main_shop_sub_viewUI';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { waitsFor } from '#ui/waitsFor';
import { followFloors } from './floors.ts';

const { OTHER_SHOP } = PanelEventConstants;
const shopsNamed = 3;

/** The first shop of each group on a floor. */
const shopsOn = (floor: number) =>
  ShopDataCenter.instance.getOtherShopGroupByFloor(floor).map((group) => ConfigManager.cfg_shopGroup.get(group)![0]);

/** The shop on a floor whose red point the floor shows. */
const callingShopOn = (floor: number) =>
  [...ConfigManager.cfg_shopCache.values()].find(
    (shop) => shop.floor === floor && RedPointMgr.ins.IsCheckRedPoint(OTHER_SHOP, shop.shop_id),
  )?.shop_id;

const openLevelOf = (page: number) => ConfigManager.getSysOpenLvConfig(OTHER_SHOP, page)?.openLevel ?? 0;

/** The page of the shop that opens first on a floor, and the floor with it. */
const firstPageOn = (floor: number) =>
  shopsOn(floor)
    .map(({ sys_child_id }) => sys_child_id)
    .sort((one, other) => openLevelOf(one) - openLevelOf(other))[0];

/** The first shops of a floor, by their names without the “商店” in which all of them end; or what it waits for. */
function goodsOn(floor: number): string {
  const page = firstPageOn(floor);
  if (!SystemAccess.isOpen(OTHER_SHOP, page)) return waitsFor(OTHER_SHOP, page);
  const open = shopsOn(floor).filter(({ sys_child_id }) => SystemAccess.isOpen(OTHER_SHOP, sys_child_id));
  return open
    .slice(0, shopsNamed)
    .map(({ shop_name }) => shop_name.replace('商店', ''))
    .join(' ');
}

/** The floors of the city's shop. */
export class MainShopSubView extends main_shop_sub_viewUI {
  protected override initUI(): void {
    this.showNotes();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn1, () => this.enter(1));
    this.addOnClick(this, this.btn2, () => this.enter(2));
  }

  protected override addEvent(): void {
    followFloors(this, OTHER_SHOP, ShopDataCenter.FLOOR_RED_ID);
    for (const event of SystemAccess.systemsOpenOn) this.addEventListener(event, this, this.showNotes);
  }

  private showNotes(): void {
    this.noteTxt1.text = goodsOn(1);
    this.noteTxt2.text = goodsOn(2);
  }

  private enter(floor: number): void {
    if (!SystemAccess.isSysOpen(OTHER_SHOP, firstPageOn(floor))) return;
    this.dispatchEvent(ModuleCommand.OPEN_OTHER_SHOP_DIALOG, { floor, shop_id: callingShopOn(floor) });
  }
}
