import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { StageEvent } from '#engine/core/StageEvent';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipDecomposeItemUI } from '#res/equip/EquipDecomposeItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import type { StarMaterial } from '../starMaterial.ts';

/** A place for material. A tap on a free one lets the player choose, the cross takes the material out again. */
export class ForgeStarCostItem extends EquipDecomposeItemUI {
  private material!: GoodsVO | null;
  /** The piece, and everything that was chosen for it. */
  private all!: StarMaterial;

  protected override initData(): void {
    this.material = null;
  }

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.choose);
    this.addOnClick(this, this.jianBtn1, this.clear);
  }

  UpdateItem({ data, parameter }: UIListItemData<GoodsVO | null, StarMaterial>): void {
    this.material = data;
    this.all = parameter;
    if (data) this.goodsItem.SetGoodsVoData(data);
    this.goodsItem.visible = this.jianBtn1.visible = data !== null;
    this.jia1.visible = data === null;
  }

  private choose(): void {
    if (!this.material) this.dispatchEvent(ModuleCommand.OPEN_FORGE_STAR_DEBRIS_DIALOG, this.all);
  }

  private clear(event: StageEvent): void {
    // Otherwise the tap would also reach the place, which opens the choice.
    event.stopPropagation();
    if (this.material) this.dispatchEvent(ModuleCommand.CLEAR_STAR_COST_ITEM, this.material);
  }
}
