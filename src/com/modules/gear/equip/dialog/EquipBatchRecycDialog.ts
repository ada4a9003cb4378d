/*
 * Lets the player tick qualities, fills the shared selection with the bag's equipment of those
 * qualities, and passes it on to the return dialog. Both lists and the greying of the buttons are
 * redrawn by `Refresh` from the selection and the ticks, so each change of the selection in here
 * ends with it. The selection is emptied on opening, after a decomposition or sale, and on
 * closing.
 */
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ColorUtil } from '#core/util/ColorUtil';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { EquipBatchRecycDialogUI } from '#res/equip/EquipBatchRecycDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipSelectColorVo } from '../EquipSelectColorVo.ts';
import { EquipBatchSelectItem } from '../view/EquipBatchSelectItem.ts';
import { EquipRecyclePingZhiItem } from '../view/EquipRecyclePingZhiItem.ts';
import { goodsGrid } from '../view/goodsGrid.ts';

const { QUALITY_GREEN, QUALITY_BLUE, QUALITY_PURPLE } = ColorUtil;

const nothingSelected = '请选择需要分解的装备';

/** Takes all equipment of some qualities apart at once. */
export class EquipBatchRecycDialog extends EquipBatchRecycDialogUI {
  /**
   * The same objects are the rows of the quality list and the source of `ticked`, so a tick is
   * kept in one place, their `isSelect`.
   */
  private qualities!: EquipSelectColorVo[];
  private selected!: UIList<EquipBatchSelectItem>;
  private returns!: UIList<GoodsItem>;

  protected override initData(): void {
    const { TYPE_DECOMPOSE } = EquipSelectColorVo;
    this.qualities = [QUALITY_GREEN, QUALITY_BLUE, QUALITY_PURPLE].map(
      (color) => new EquipSelectColorVo(color, TYPE_DECOMPOSE),
    );
  }

  protected override initUI(): void {
    const rows = UIList.SetUIList(this, this.colorBox, EquipRecyclePingZhiItem);
    rows.isBoxCenter = true;
    rows.parameter = () => this.dropUnticked();
    rows.array = this.qualities;
    this.selected = goodsGrid(this, this.selectBox, EquipBatchSelectItem);
    this.returns = goodsGrid(this, this.infoBox);
    // Drops what another screen may have left selected and draws for the first time. It has to
    // come after both grids are made, as `Refresh` fills them.
    this.clear();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allBtn, this.selectAll);
    this.addOnClick(this, this.fenJieBtn, this.askForReturn);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EQUIP_DECOMPOSE_TOC, this, this.clear);
    this.addEventListener(ModuleCommand.GOODS_SALE_UPDATE, this, this.clear);
  }

  /**
   * Fetched anew at each use, because the getter also removes pieces that have left the bag.
   */
  private get selection() {
    return EquipDataCenter.instance.selectGoodsVO;
  }

  private get ticked(): number[] {
    return this.qualities.filter(({ isSelect }) => isSelect).map(({ color }) => color);
  }

  protected override Refresh(): void {
    this.selected.array = [...this.selection.values()];
    this.returns.array = EquipDataCenter.instance.getGoodsPreview();
    this.allBtn.gray = this.ticked.length === 0;
    this.fenJieBtn.gray = this.selection.size === 0;
  }

  private clear(): void {
    this.selection.clear();
    this.Refresh();
  }

  /** Takes the pieces of unticked qualities out of the selection: the player wants to keep them. */
  private dropUnticked(): void {
    const { ticked } = this;
    // A Map may lose the current entry while it is iterated, so no copy is needed. With green and
    // blue selected, unticking blue leaves the green pieces; ticking another quality adds nothing
    // until `selectAll` runs.
    for (const { oid, color } of this.selection.values()) if (!ticked.includes(color)) this.selection.delete(oid);
    this.Refresh();
  }

  /** Every piece of the ticked qualities: all of them can be seen here. */
  private selectAll(): void {
    const { ticked } = this;
    const pieces = EquipDataCenter.instance.getSelectable(ItemConst.TYPE_EQUIP);
    // Starts from nothing, so the result depends on the present ticks alone. The Map keeps the
    // order of insertion, so the least precious pieces come first in the list and in the request.
    this.selection.clear();
    for (const piece of EquipDataCenter.cheapestFirst(pieces)) {
      if (ticked.includes(piece.color)) this.selection.set(piece.oid, piece);
    }
    if (this.selection.size === 0) TipsUtil.showTips(nothingSelected);
    this.Refresh();
  }

  /**
   * Sends nothing to the server itself: the dialog it opens receives the ids and the preview as
   * they are at this click.
   */
  private askForReturn(): void {
    if (this.selection.size === 0) TipsUtil.showTips(nothingSelected);
    else
      this.dispatchEvent(
        ModuleCommand.OPEN_EQUIP_RETURN_DIALOG,
        EquipDataCenter.instance.returnOfSelection(ItemConst.TYPE_EQUIP),
      );
  }

  /** Empties the selection, and tells the decompose screen behind this dialog, which shows the same one. */
  protected override onClose(): void {
    this.selection.clear();
    // Comes after the clearing, so that listeners who read the shared selection find it empty.
    this.dispatchEvent(ModuleCommand.EQUIP_SELECT_RECYCLE_DATA);
  }
}
