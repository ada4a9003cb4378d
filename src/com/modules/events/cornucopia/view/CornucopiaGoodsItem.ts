/*
 * Draws one place of a pack, empty or with the chosen item, and marks it if it is the one being
 * filled. A tap hands the place to the choice dialog by an event, and that dialog then changes the
 * shown number.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CornucopiaGoodsItemUI } from '#res/cornucopia/CornucopiaGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { CornucopiaDataCenter } from '../CornucopiaDataCenter.ts';
import type { CornucopiaGoodsVo } from '../CornucopiaGoodsVo.ts';

/** A place of a pack among those of the choice dialog. */
export class CornucopiaGoodsItem extends CornucopiaGoodsItemUI {
  private vo!: CornucopiaGoodsVo | null;

  protected override initData(): void {
    this.vo = null;
  }

  protected override initUI(): void {
    this.itemGoods.mouseEnabled = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.onTap);
  }

  protected onTap(): void {
    // Before show has run there is no place to tell of, so a tap does nothing.
    if (this.vo) this.dispatchEvent(ModuleCommand.UPDATE_CORNUCAPIA_CHOOSE_INFO, this.vo);
  }

  UpdateItem({ data }: UIListItemData<CornucopiaGoodsVo>): void {
    this.show(data);
    // The mark is compared when the item is updated, so a change of select_box_id shows at the
    // next update.
    this.imgSelect.visible = data.box_id === CornucopiaDataCenter.instance.select_box_id;
  }

  show(place: CornucopiaGoodsVo): void {
    this.vo = place;
    const { select_grids: choice, isPrecious } = place;
    this.imgBg.skin = `common/itemBg${isPrecious ? 4 : 0}.png`;
    // An empty place hides the item, so what it showed for an earlier place cannot remain visible.
    this.itemGoods.visible = choice !== null;
    if (choice) this.itemGoods.SetItemData(choice.item_id, choice.item_num);
    this.imgZhen.visible = isPrecious;
  }
}
