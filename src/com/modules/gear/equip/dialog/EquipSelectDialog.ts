import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { EquipSelectDialogUI } from '#res/equip/EquipSelectDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipSelectColorVo } from '../EquipSelectColorVo.ts';
import type { SelectParameter } from '../equipEvents.ts';
import { EquipSelectItem, type SelectLook } from '../view/EquipSelectItem.ts';

/** How many rows stay above the one to which the list scrolls. */
const rowsAbove = 4;

/** Lets the player tick pieces of the bag, equipment or fragments. The opener reads the selection when it closes. */
export class EquipSelectDialog extends EquipSelectDialogUI {
  /** What is being selected: `ItemConst.TYPE_EQUIP` or fragments; -1 while no dialog is open. */
  static selectType = -1;
  /** The most that may be ticked; 0 or less for any number. */
  static selectMax = 0;

  private pieces!: UIList<EquipSelectItem>;
  private shown!: GoodsVO[];

  protected override initUI(): void {
    this.pieces = UIList.SetUIList(this, this.listBox, EquipSelectItem);
    this.pieces.SetSpace(0, 8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.selectBtn, this.confirm);
    this.addOnClick(this, this.pingZhiBtn, this.openQualities);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.EQUIP_SELECT_FEIJIE, this, this.showCount);
    this.addEventListener(ModuleCommand.EQUIP_SELECT_COLOR_DATA, this, this.showSelected);
  }

  override onOpen(param: SelectParameter): void {
    const { bigType, max } = typeof param === 'number' ? { bigType: param, max: recycleMax() } : param;
    if (bigType) EquipSelectDialog.selectType = bigType;
    EquipSelectDialog.selectMax = max;
    this.Refresh();
  }

  private get isForEquip(): boolean {
    return EquipSelectDialog.selectType === ItemConst.TYPE_EQUIP;
  }

  /** Golden pieces are too precious to be offered. */
  protected override Refresh(): void {
    const offered = EquipDataCenter.cheapestFirst(EquipDataCenter.instance.getOffered(EquipSelectDialog.selectType));
    this.titleTxt.text = this.isForEquip ? '装备选择' : '碎片选择';
    this.emptyTips.UpdateInfo(`暂无可选择的${this.isForEquip ? '装备' : '碎片'}`);
    this.showPieces(offered, { max: EquipSelectDialog.selectMax });
  }

  protected showPieces(pieces: GoodsVO[], look: SelectLook): void {
    this.shown = pieces;
    this.pieces.parameter = look;
    this.pieces.array = pieces;
    this.emptyTips.visible = pieces.length === 0;
    this.showCount();
  }

  private showCount(): void {
    this.selectNumTxt.text = `已选择数量：${EquipDataCenter.instance.selectGoodsVO.size}`;
    this.selectBtn.gray = EquipDataCenter.instance.selectGoodsVO.size === 0;
  }

  /** Another dialog has changed the selection: the last piece of it comes into view. */
  private showSelected(): void {
    for (const row of this.pieces.itemList) if (row.visible) row.updateTick();
    const last = [...EquipDataCenter.instance.selectGoodsVO.keys()].at(-1);
    const place = this.shown.findIndex(({ oid }) => oid === last);
    this.pieces.ScrollTo(Math.max(0, place - rowsAbove));
  }

  protected openQualities(): void {
    const type = this.isForEquip ? null : EquipSelectColorVo.TYPE_SALE_DEBRIS;
    this.dispatchEvent(ModuleCommand.OPEN_EQUIP_RECYCLE_PING_ZHI_DIALOG, type);
  }

  protected confirm(): void {
    if (EquipDataCenter.instance.selectGoodsVO.size > 0) this.close();
    else TipsUtil.showTips(`请先选择${this.isForEquip ? '装备' : '碎片'}`);
  }

  protected override onClose(): void {
    this.dispatchEvent(ModuleCommand.EQUIP_SELECT_RECYCLE_DATA);
    EquipSelectDialog.selectType = -1;
  }
}

const recycleMax = () => EquipDataCenter.RECYCLE_MAX_COUNT;
