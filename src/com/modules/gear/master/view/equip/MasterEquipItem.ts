import { MasterEquipItemUI } from '#res/master/MasterEquipItemUI';
import type { RoleEquipVo } from '../../RoleEquipVo.ts';

/** A place of the lord's equipment, with what he wears there. */
export class MasterEquipItem extends MasterEquipItemUI {
  kind!: number;

  protected override initData(): void {
    this.kind = 0;
  }

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  onUpdateData({ kind, goods }: RoleEquipVo, desc = ''): void {
    this.kind = kind;
    this.imgBg.skin = `master/kind_${kind}.png`;
    this.imgBg.visible = !goods;
    this.goodsItem.visible = goods !== null;
    if (goods) this.goodsItem.SetData(goods);
    // The cell's corner belongs to the red point.
    this.goodsItem.setGemStackVisible(false);
    this.txtDesc.text = goods ? desc : '';
  }

  set isSelect(isSelected: boolean) {
    this.imgSelect.visible = isSelected;
  }

  markRed(isRed: boolean): void {
    this.SetRedPoint(this, isRed, this.width - 24);
  }
}
