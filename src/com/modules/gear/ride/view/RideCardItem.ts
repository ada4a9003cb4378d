/*
 * Fills the card of one mount from its list entry: `initUI` builds the row of stars, and
 * `UpdateItem` writes picture, level, rider and stars.
 */
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { EquipRideListItem2UI } from '#res/equip/EquipRideListItem2UI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { nameOfHero } from '../../equip/equipRows.ts';
import { showRide } from '../../equip/rideCard.ts';

/** The card of a mount, only to be looked at. */
export class RideCardItem extends EquipRideListItem2UI {
  private stars!: UIList<HeroStarBigItem>;

  protected override initUI(): void {
    // `UpdateItem` hands this list on to be filled, so it has to exist before the first mount
    // arrives.
    this.stars = UIList.SetUIList(this, this.starBox, HeroStarBigItem);
    this.stars.isBoxCenter = true;
  }

  UpdateItem({ data: mount }: UIListItemData<GoodsVO>): void {
    const { typeId, star, strength, hero_id } = mount;
    showRide(this, typeId, star, strength);
    this.levelTxt.text = String(strength);
    this.wearerTxt.text = nameOfHero(hero_id);
    // A `hero_id` of 0 means that nobody rides it.
    this.wornMark.visible = hero_id > 0;
    HeroStarBigItem.setUiStarList(this.stars, star);
  }
}
