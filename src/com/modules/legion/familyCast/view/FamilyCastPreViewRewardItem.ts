/*
 * Shows one level of the statue in the preview: its name, the legion's experience for it, and a
 * nested list of the boxes it offers. The dialog's list hands each item a level row, and the item
 * looks up the boxes of that level itself.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { FamilyCastPreViewRewardItemUI } from '#res/familyCast/FamilyCastPreViewRewardItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { FamilyCastDataCenter } from '../FamilyCastDataCenter.ts';
import { FamilyCastPreViewGoodsItem } from './FamilyCastPreViewGoodsItem.ts';

/** The boxes of a level of the statue. */
export class FamilyCastPreViewRewardItem extends FamilyCastPreViewRewardItemUI {
  private goods!: UIList<FamilyCastPreViewGoodsItem>;

  protected override initUI(): void {
    this.goods = UIList.SetUIList(this, this.goodsBox, FamilyCastPreViewGoodsItem);
    this.goods.SetSpace(8);
  }

  UpdateItem({ data: { level, exp } }: UIListItemData<ConfigManager.cfg_family_cast_level>): void {
    this.imgLevel.skin = `familyCast/level_text_${level}.png`;
    this.txtReward.text = `军团经验+${exp}`;
    // Compared when the row is filled, so a later change of the statue's level shows at the next
    // filling.
    this.curMark.visible = level === FamilyCastDataCenter.instance.cast_level;
    // A level without boxes gives an empty list. toSorted makes a new array, which leaves the
    // order in the shared cache untouched.
    const boxes = ConfigManager.cfg_family_cast_boxCache.get(level) ?? [];
    this.goods.array = boxes.toSorted((a, b) => a.sort - b.sort);
  }
}
