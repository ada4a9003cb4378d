import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipSelectItemUI } from '#res/equip/EquipSelectItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { showPiece } from '../equipRows.ts';

/** How a list of pieces lets them be ticked. */
export interface SelectLook {
  /** Pieces of the cross-server wars: they aren't refined, and any number may be ticked. */
  readonly isCrossrealmEquip?: boolean;
  /** How many may be ticked; 0 or less for any number. */
  readonly max?: number;
}

const nameAboveLine = 24;
const nameAlone = 40;

/** A piece to be ticked. What is ticked lies in the selection that all screens of equipment share. */
export class EquipSelectItem extends EquipSelectItemUI {
  private piece!: GoodsVO;
  private look!: SelectLook;

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.toggle, EventType.CLICK, null, 0);
  }

  UpdateItem({ data, parameter }: UIListItemData<GoodsVO, SelectLook | null>): void {
    this.piece = data;
    this.look = parameter ?? {};
    showPiece(this, data);
    this.titleTxt.text = data.name;
    this.jingLiTxt.text = `精炼：${data.refine}阶`;
    this.jingLiTxt.visible = !this.look.isCrossrealmEquip && !data.isEquipDebris;
    this.titleTxt.top = this.jingLiTxt.visible ? nameAboveLine : nameAlone;
    this.updateTick();
  }

  updateTick(): void {
    this.checkBox.selected = EquipDataCenter.instance.selectGoodsVO.has(this.piece.oid);
    this.dispatchEvent(ModuleCommand.EQUIP_SELECT_FEIJIE);
  }

  private toggle(): void {
    const { selectGoodsVO } = EquipDataCenter.instance;
    const { isCrossrealmEquip = false, max = 0 } = this.look;
    const isFull = !isCrossrealmEquip && max > 0 && selectGoodsVO.size >= max;
    if (selectGoodsVO.delete(this.piece.oid)) this.updateTick();
    else if (isFull) TipsUtil.showTips('您已达到选择上限');
    else {
      selectGoodsVO.set(this.piece.oid, this.piece);
      this.updateTick();
    }
  }
}
