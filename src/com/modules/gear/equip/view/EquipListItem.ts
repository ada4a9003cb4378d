/*
 * Draws a piece of equipment with its gains and wearer, and opens the forge for it. Each update
 * keeps the whole entry, since the forge needs the wearer's id along with the piece.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipListItemUI } from '#res/equip/EquipListItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { gainsOfPiece, inLines, nameAndRefine, nameOfHero, showPiece } from '../equipRows.ts';

/** A piece of equipment and who wears it: 0 for one in the bag. */
export interface OwnedEquip {
  readonly hero_id: number;
  readonly equip: GoodsVO;
}

/** A piece with everything that it gives, and the way to the forge. */
export class EquipListItem extends EquipListItemUI {
  /**
   * Set by each update and read on a tap, so the button belongs to the entry drawn last.
   */
  private shown!: OwnedEquip;

  protected override initUI(): void {
    this.goodsItem.isShowForgeBtn = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, this.openForge);
  }

  UpdateItem({ data }: UIListItemData<OwnedEquip>): void {
    const { equip, hero_id: heroId } = data;
    this.shown = data;
    showPiece(this, equip);
    this.nameTxt.innerHTML = nameAndRefine(equip);
    this.attrTxt.text = inLines(gainsOfPiece(equip));
    this.wearerTxt.text = nameOfHero(heroId);
    this.wornMark.visible = heroId !== 0;
    // Only worn pieces get the red point: one in the bag has hero id 0 and stays unmarked even
    // when it could be forged.
    this.SetRedPoint(this.getBtn, heroId !== 0 && EquipDataCenter.instance.countForgings(equip.goods) > 0);
  }

  private openForge(): void {
    const { hero_id, equip: goodsVO } = this.shown;
    this.dispatchEvent(ModuleCommand.OPEN_FORGE_DIALOG, { hero_id, goodsVO });
  }
}
