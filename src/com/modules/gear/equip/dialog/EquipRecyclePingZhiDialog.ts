/*
 * Offers qualities to tick and turns the ticks into a selection of goods. The type given at
 * opening determines the title, the pieces to choose from and their limit. The rows get the same
 * objects that are kept in qualities, and confirming reads the ticks from these, fills the shared
 * selection, announces the qualities and closes.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { given, type None } from '#core/EventData';
import { ColorUtil } from '#core/util/ColorUtil';
import { EquipRecyclePingZhiDialogUI } from '#res/equip/EquipRecyclePingZhiDialogUI';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { EquipDataCenter } from '../EquipDataCenter.ts';
import { EquipSelectColorVo } from '../EquipSelectColorVo.ts';
import { qualitySelection } from '../qualitySelections.ts';
import { EquipRecyclePingZhiItem } from '../view/EquipRecyclePingZhiItem.ts';

/** Selects pieces by their quality. Screens that offer other qualities derive from it. */
export class EquipRecyclePingZhiDialog extends EquipRecyclePingZhiDialogUI {
  protected type!: number;
  protected qualities!: EquipSelectColorVo[];
  protected rows!: UIList<EquipRecyclePingZhiItem>;

  protected override initUI(): void {
    this.rows = UIList.SetUIList(this, this.listBox, EquipRecyclePingZhiItem);
    this.rows.SetRepeat(2, 4);
    this.rows.SetSpace(40, 12);
    this.rows.isBoxCenter = true;
    // Gives the rows a function with which to bring the button up to date.
    this.rows.parameter = () => this.showReadiness();
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnSure, this.okBtnClick);
  }

  /** Gets what the selection is for. */
  override onOpen(type: number | None): void {
    // Set before SetColor runs, because getListData builds each entry with this type.
    this.type = given(type) ?? EquipSelectColorVo.TYPE_DECOMPOSE;
    this.titleTxt.text = qualitySelection(this.type).title;
    this.SetColor();
  }

  protected SetColor(): void {
    this.qualities = this.colors.map((color) => this.getListData(color));
    this.rows.array = this.qualities;
    this.showReadiness();
  }

  private showReadiness(): void {
    this.btnSure.gray = !this.hasTicked;
  }

  private get hasTicked(): boolean {
    return this.qualities.some(({ isSelect }) => isSelect);
  }

  /**
   * Derived screens can change the offer here, or the single entries in getListData; SetColor
   * draws on both.
   */
  protected get colors(): readonly number[] {
    const { QUALITY_GREEN, QUALITY_BLUE, QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_RED } = ColorUtil;
    return [QUALITY_GREEN, QUALITY_BLUE, QUALITY_PURPLE, QUALITY_ORANGE, QUALITY_RED];
  }

  protected getListData(color: number): EquipSelectColorVo {
    return new EquipSelectColorVo(color, this.type);
  }

  protected okBtnClick(): void {
    // What was selected by hand stays.
    if (!this.hasTicked) {
      TipsUtil.showTips('请选择品质');
      return;
    }
    // Comes before the event, so that its listeners find the selection already filled.
    this.select();
    // Wrapped, as the bus spreads lists.
    this.dispatchEvent(ModuleCommand.EQUIP_SELECT_COLOR_DATA, [this.qualities]);
    this.close();
  }

  private select(): void {
    const { pieces, max } = qualitySelection(this.type);
    // A type without pieces leaves the shared selection untouched; listeners then have just the
    // qualities to go by.
    if (!pieces) return;
    const { selectGoodsVO } = EquipDataCenter.instance;
    const ticked = this.qualities.filter(({ isSelect }) => isSelect).map(({ color }) => color);
    // The ticks replace an earlier selection, they don't add to it.
    selectGoodsVO.clear();
    // The limit cuts off the end of this order: with a max of 5 and seven pieces of ticked
    // qualities, the first five are taken and the last two stay out.
    for (const piece of EquipDataCenter.cheapestFirst(pieces())) {
      if (ticked.includes(piece.color) && selectGoodsVO.size < max) selectGoodsVO.set(piece.oid, piece);
    }
  }
}
