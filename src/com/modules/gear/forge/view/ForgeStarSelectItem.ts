/*
 * Shows one material as a row with its name, refine level and star experience, and a tick. The row
 * keeps no state of the tick: it asks the shared MaterialChoice.
 */
import { EventType } from '#engine/core/EventType';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipSelectItemUI } from '#res/equip/EquipSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { showPiece } from '../../equip/equipRows.ts';
import { gainOf } from '../starMaterial.ts';

/** The choice that all rows share. */
export interface MaterialChoice {
  has(material: GoodsVO): boolean;
  toggle(material: GoodsVO): void;
}

/** Material to be ticked. */
export class ForgeStarSelectItem extends EquipSelectItemUI {
  private material!: GoodsVO;
  private choice!: MaterialChoice;

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.toggle, EventType.CLICK, null, 0);
  }

  UpdateItem({ data: material, parameter: choice }: UIListItemData<GoodsVO, MaterialChoice>): void {
    this.material = material;
    this.choice = choice;
    showPiece(this, material);
    this.titleTxt.text = material.name;
    // gainOf takes a list, so the single material is wrapped to get its own share.
    this.jingLiTxt.text = `精炼：${material.refine}阶    升星经验 +${gainOf([material])}`;
    this.checkBox.selected = choice.has(material);
  }

  private toggle(): void {
    // The tick is read back from the choice rather than flipped here, so the row stays right even
    // if the choice turns the material down.
    this.choice.toggle(this.material);
    this.checkBox.selected = this.choice.has(this.material);
  }
}
