import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { MasterSpecialEquipDialogUI } from '#res/master/MasterSpecialEquipDialogUI';
import type { SpecialEquipParam } from '../masterEvents.ts';

/** The room for the button below the piece. */
const belowPiece = 80;

/** A mirror or kit of the bag, which the lord may put on. */
export class MasterSpecialEquipDialog extends MasterSpecialEquipDialogUI {
  private vo!: GoodsVO;

  protected override addClick(): void {
    this.addOnClick(this, this.btnLoad, () => {
      this.dispatchEvent(ModuleCommand.REQUEST_LOAD_ROLE_EQUIP, { vo: this.vo });
      this.close();
    });
  }

  override onOpen({ vo, isEquip = false }: SpecialEquipParam): void {
    this.vo = vo;
    this.pieceView.setData({ vo, isEquip });
    this.fitHeight(this.pieceView.neededHeight + belowPiece);
  }
}
