/*
 * Previews the composing of a single gem as gem, material and result, and sends the request when
 * the player confirms. The parameter tells whether the gem lies in the bag or belongs to the
 * selected weapon, which changes both the count of owned material and the request. A gem that has
 * no row or no material in the table closes the dialog again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SymbolComposeDialogUI } from '#res/familySymbol/SymbolComposeDialogUI';
import { Composition, FamilySymbolDataCenter } from '../FamilySymbolDataCenter.ts';
import type { GemParam } from '../familySymbolEvents.ts';

/**
 * Gems below this stage need three pieces of the material, those from it upwards need one.
 */
const firstWithBase = 4;

/** A gem and what it takes to make a better one of it. */
export class SymbolComposeDialog extends SymbolComposeDialogUI {
  private param!: GemParam;

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnCompose, () => {
      const { vo, tp } = this.param;
      const center = FamilySymbolDataCenter.instance;
      // A gem of the bag belongs to no weapon and is sent with kind 0; otherwise the weapon
      // selected at the time of the click is named.
      center.m_bingfu_compose_tos(tp, {
        item_id: vo.typeId,
        kind_id: tp === Composition.OfBag ? 0 : center.selectKindId,
      });
      this.close();
    });
  }

  override onOpen(param: GemParam): void {
    this.param = param;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { vo, tp } = this.param;
    const row = ConfigManager.cfg_bingfu_composeCache.get(vo.typeId);
    const materials = row ? goodsCells(row, 'item_list_') : [];
    // If the first of two materials is the gem itself, the second one is what the player still has
    // to supply. With a single material that one is taken, even if it is the same type as the gem.
    const other = materials.length === 2 && materials[0].typeId === vo.typeId ? materials[1] : materials[0];
    if (!row || !other) {
      this.close();
      return;
    }
    // The gem that is to be composed lies in the bag, too, and doesn't count as material.
    const isOwn = tp === Composition.OfBag && other.typeId === vo.typeId;
    // Three gems of stage 2 in the bag, composed with their own type, count as 2 of 3 needed, so
    // the button turns gray and the number red.
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(other.typeId) - Number(isOwn);
    const needed = vo.item.stage < firstWithBase ? 3 : 1;
    this.showGem(this.goodItem1, this.txtName1, GoodsVO.GetVoByTypeId(vo.typeId));
    this.showGem(this.goodItem2, this.txtName2, GoodsVO.GetVoByTypeId(other.typeId, needed));
    this.showGem(this.goodItem3, this.txtName3, GoodsVO.GetVoByTypeId(row.target_item_id));
    this.btnCompose.gray = owned < needed;
    const color = owned >= needed ? ColorUtil.FONT_GREEN : ColorUtil.FONT_RED;
    this.htmlDesc.innerHTML = `${ColorUtil.GetColorHtml(owned, color)}/${needed}`;
  }

  private showGem(cell: typeof this.goodItem1, label: typeof this.txtName1, gem: GoodsVO): void {
    cell.SetData(gem);
    label.text = gem.name;
  }
}
