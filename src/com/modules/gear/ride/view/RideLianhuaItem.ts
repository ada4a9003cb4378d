/*
 * Shows one mount as a list row and hands clicks on it to the choice object that arrives as the
 * list's parameter. The row keeps no ticked state itself: UpdateItem asks the choice whether the
 * mount is chosen, so after a toggle the tick is right again once the row is updated.
 */
import { UrlConfig } from '#core/UrlConfig';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideLianhuaItemUI } from '#res/ride/RideLianhuaItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { nameOfHero } from '../../equip/equipRows.ts';

/** The choice that all rows share. */
interface SmeltingChoice {
  isChosen(mount: GoodsVO): boolean;
  toggle(mount: GoodsVO): void;
}

/** A mount that may be smelted. */
export class RideLianhuaItem extends RideLianhuaItemUI {
  private mount!: GoodsVO | null;
  private choice!: SmeltingChoice | null;

  protected override initData(): void {
    this.mount = this.choice = null;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      // Does nothing until UpdateItem has given the row a mount and a choice.
      if (this.mount) this.choice?.toggle(this.mount);
    });
  }

  UpdateItem({ data: mount, parameter: choice }: UIListItemData<GoodsVO, SmeltingChoice>): void {
    this.mount = mount;
    this.choice = choice;
    this.goodsItem.SetGoodsVoData(mount);
    this.titleTxt.text = mount.name;
    this.lbLevel.text = `${mount.strength}级`;
    this.colorBg.skin = `${UrlConfig.COMMON_PATH}item_bg_color_${mount.color}.png`;
    // A hero_id of 0 means that no hero wears the mount.
    this.isWearImg.visible = mount.hero_id > 0;
    this.lbBelongHeroName.text = nameOfHero(mount.hero_id);
    this.selectBtn.selected = choice.isChosen(mount);
  }
}
