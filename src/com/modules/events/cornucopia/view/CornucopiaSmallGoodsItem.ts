/*
 * Shows one place and, when tapped, sends its own data object along with the command that opens
 * the choice of goods.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { CornucopiaSmallGoodsItemUI } from '#res/cornucopia/CornucopiaSmallGoodsItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { CornucopiaGoodsVo } from '../CornucopiaGoodsVo.ts';

/** A place of a pack in its row. A tap leads to what may lie there. */
export class CornucopiaSmallGoodsItem extends CornucopiaSmallGoodsItemUI {
  private vo!: CornucopiaGoodsVo | null;

  protected override initData(): void {
    this.vo = null;
  }

  protected override initUI(): void {
    // The inner cell takes no mouse input, so the tap counts for the whole item.
    this.cell.mouseEnabled = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => {
      const { vo } = this;
      // Until `UpdateItem` has brought data, a tap does nothing.
      if (vo) this.dispatchEvent(ModuleCommand.OPEN_CORNUCOPIA_CHOOSE_DIALOG, vo);
    });
  }

  UpdateItem({ data }: UIListItemData<CornucopiaGoodsVo>): void {
    this.vo = data;
    this.cell.show(data);
  }
}
