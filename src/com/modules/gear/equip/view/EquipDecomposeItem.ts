import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TweenUtil } from '#core/util/TweenUtil';
import type { StageEvent } from '#engine/core/StageEvent';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipDecomposeItemUI } from '#res/equip/EquipDecomposeItemUI';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';

/** A place for something to be taken apart. A tap selects, the cross takes the piece out again. */
export class EquipDecomposeItem extends EquipDecomposeItemUI {
  /** The place's number from 1; at 0 no red point shows. */
  index!: number;
  private _bigType!: number;
  private piece!: GoodsVO | null;

  protected override initData(): void {
    this.index = 0;
    this._bigType = ItemConst.TYPE_EQUIP;
    this.piece = null;
  }

  protected override initUI(): void {
    this.goodsItem.clickEnable = false;
    this.goodsItem.isShowEquipInfo = true;
    TweenUtil.onLight(this.jia1);
  }

  protected override addClick(): void {
    this.addOnClick(this, this, this.select);
    this.addOnClick(this, this.jianBtn1, this.unselect);
  }

  UpdateItem({ index, data, parameter }: UIListItemData<GoodsVO | null, number>): void {
    this.index = index + 1;
    this.bigType = parameter;
    this.SetData(data);
  }

  /** What the place is for: `ItemConst.TYPE_EQUIP` or fragments. */
  set bigType(value: number) {
    this._bigType = value;
    this.showRed();
  }

  SetData(piece: GoodsVO | null): void {
    this.piece = piece;
    if (piece) this.goodsItem.SetGoodsVoData(piece);
    this.goodsItem.visible = this.jianBtn1.visible = piece !== null;
    this.showRed();
  }

  Clean(): void {
    this.SetData(null);
  }

  /** Shows a red point on an empty place while the bag has something cheap for it. */
  private showRed(): void {
    const equip = EquipDataCenter.instance;
    const isForEquip = this._bigType === ItemConst.TYPE_EQUIP;
    const count = isForEquip ? equip.getBagEquipCount() : equip.getBagEquipChipCount();
    this.SetRedPoint(this, this.piece === null && this.index > 0 && count >= this.index, 76, 10);
  }

  private select(): void {
    const { instance: equip } = EquipDataCenter;
    const isPrecious = equip.getSelectable(this._bigType).length > 0;
    if (equip.getOffered(this._bigType).length > 0) {
      this.dispatchEvent(ModuleCommand.OPEN_EQUIP_SELECT_DIALOG, this._bigType);
    } else {
      TipsUtil.showTips(isPrecious ? '金色品质过于珍贵，不可分解' : '当前没有可分解的装备');
    }
  }

  private unselect(event: StageEvent): void {
    // Otherwise the tap would also reach the place, which opens the selection.
    event.stopPropagation();
    if (this.piece) EquipDataCenter.instance.selectGoodsVO.delete(this.piece.oid);
    this.Clean();
    this.dispatchEvent(ModuleCommand.EQUIP_DECOMPOSE_JIAN_UPDATE);
  }
}
