/*
 * Shows a piece in one of two roles: as material, with the held count against the need, or as the
 * result, with a fixed count of one. Both roles share showPiece for the icon, the name and its
 * colour.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ColorUtil } from '#core/util/ColorUtil';
import { MasterEquipComposeItemUI } from '#res/master/MasterEquipComposeItemUI';

/** A piece that composing takes or makes. */
export class MasterComposeItem extends MasterEquipComposeItemUI {
  updateItem(typeId: number, held: number, need: number): void {
    this.showPiece(typeId);
    // An equal count is enough: 3 held for a need of 3 is green, 2 is red.
    const color = held >= need ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    this.txtCost.innerHTML = `（${ColorUtil.GetColorHtml(held, color)}/${need}）`;
    this.txtNum.text = `拥有：${held}`;
  }

  showTarget(typeId: number): void {
    this.showPiece(typeId);
    this.txtCost.innerHTML = '（1）';
    this.txtNum.text = '';
  }

  private showPiece(typeId: number): void {
    const row = ConfigManager.cfg_itemCache.get(typeId);
    this.goodItem.SetItemData(typeId);
    this.txtName.text = row?.name ?? '';
    this.txtName.color = ColorUtil.GetQualityToColor(row?.color);
  }
}
