/*
 * Draws one row of places by handing the array it receives to an inner list.
 */
import { CornucopiaPageItemUI } from '#res/cornucopia/CornucopiaPageItemUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { CornucopiaGoodsVo } from '../CornucopiaGoodsVo.ts';
import { CornucopiaGoodsItem } from './CornucopiaGoodsItem.ts';

/** Up to five places of a pack. */
export class CornucopiaPageItem extends CornucopiaPageItemUI {
  private places!: UIList<CornucopiaGoodsItem>;

  protected override initUI(): void {
    this.places = UIList.SetUIList(this, this.box, CornucopiaGoodsItem);
    this.places.SetSpace(20, 0);
  }

  /**
   * The data of this one item is itself an array: each entry becomes a cell of the inner list,
   * replacing the previous row.
   */
  UpdateItem({ data }: UIListItemData<readonly CornucopiaGoodsVo[]>): void {
    this.places.array = data;
  }
}
