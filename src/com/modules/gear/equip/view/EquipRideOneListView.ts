/*
 * A screen that reads the mounts from the item configuration and not from the player's bag. Each
 * opening filters and sorts them, wraps them as entries without a piece and scrolls to the top.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { EquipRideOneListViewUI } from '#res/equip/EquipRideOneListViewUI';
import { UIList } from '#ui/lists/UIList';
import { EquipRideItemVo } from '../EquipRideItemVo.ts';
import { EquipRideOneListItem } from './EquipRideOneListItem.ts';

/** All mounts that there are, whoever owns them. */
export class EquipRideOneListView extends EquipRideOneListViewUI {
  private rides!: UIList<EquipRideOneListItem>;

  protected override initUI(): void {
    this.rides = UIList.SetUIList(this, this.listBox, EquipRideOneListItem);
    this.rides.SetSpace(12, 12);
  }

  override onOpen(): void {
    const all = ConfigManager.cfg_itemKindCache.get(ItemConst.ITEM_KIND_RIDE) ?? [];
    // Those that can't be trained are only lent, such as in an activity.
    const mounts = all.filter(({ type_id }) => ConfigManager.getRideStar(type_id, 1));
    // Higher colour first, then more stars, then the lower type id: colour 5 with 1 star comes
    // before colour 4 with 3. The sort works in place, on the new array that filter made, so the
    // cached configuration keeps its order.
    mounts.sort((a, b) => b.color - a.color || b.star - a.star || a.type_id - b.type_id);
    this.rides.array = mounts.map(({ type_id }) => EquipRideItemVo.create(false, 0, null, type_id));
    this.rides.ScrollTo(0);
  }
}
