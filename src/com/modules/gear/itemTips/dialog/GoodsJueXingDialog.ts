/*
 * Offers to turn a piece into its awakened form, with the old piece, the new one and the cost side
 * by side. Opening stores the piece and refreshes; the refresh looks up the awakening row, builds
 * the new form for display and works out whether the cost is covered. That result is kept in a
 * field, which the confirm button relies on later. Confirming sends a request and closes the
 * dialog, without changing the piece here.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { p_goods } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import type { Label } from '#engine/ui/Label';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { GoodsJueXingDialogUI } from '#res/bag/GoodsJueXingDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { UIUtil } from '#ui/UIUtil';
import { warnsOfLevel } from '../../equip/awakening.ts';
import { ForgeDataCenter } from '../../forge/ForgeDataCenter.ts';

/** Turns a piece of equipment into its awakened form, which keeps what the smithy has made of it. */
export class GoodsJueXingDialog extends GoodsJueXingDialogUI {
  private piece!: GoodsVO;
  private isPaid!: boolean;

  protected override initUI(): void {
    this.oldItem.isShowEquipInfo = this.newItem.isShowEquipInfo = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, this.awaken);
  }

  override onOpen(piece: GoodsVO): void {
    this.piece = piece;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { piece } = this;
    // Reset first, so that a piece without a row can't be confirmed on the strength of an earlier
    // result.
    this.isPaid = false;
    show(this.oldItem, this.oldTxt, piece);
    const row = ConfigManager.cfg_equip_awakeCache.get(piece.typeId);
    if (!row) return;
    const { strength, refine, carve, star, enchant } = piece;
    // Exists for display alone: it carries the new type and the five values that are kept, but no
    // id of a real piece.
    const awakened = new p_goods({ type_id: row.target_item_id, strength, refine, carve, star, enchant });
    show(this.newItem, this.newTxt, GoodsVO.GetVoByGoods(awakened));
    this.showCost(row.costs_2 ?? '');
  }

  private showCost(cell: string): void {
    // A cell that yields no goods counts as 0 of type 0. Since any amount owned is at least 0, the
    // awakening then counts as paid.
    const { typeId, num } = goodsCell(cell) ?? { typeId: 0, num: 0 };
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(typeId);
    // Owning exactly enough will do: 5/5 is green and paid, 3/5 red and unpaid.
    this.isPaid = owned >= num;
    show(this.costItem, this.costTxt, GoodsVO.GetVoByTypeId(typeId));
    this.costItem.SetGoodsNumStr(`${owned}/${num}`, this.isPaid ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM);
    this.btnOk.gray = !this.isPaid;
  }

  /**
   * Decides by isPaid and not by the button's grey look, so a tap without enough material gets a
   * hint. If warnsOfLevel returns true, nothing is sent from here and the dialog stays open.
   */
  private awaken(): void {
    const { piece } = this;
    if (!this.isPaid) {
      TipsUtil.showTips('觉醒材料不足');
    } else if (!warnsOfLevel(piece)) {
      ForgeDataCenter.instance.m_equip_reinforce_tos(piece.hero_id, ForgeDataCenter.TYPE_JUE_XING, piece.oid);
      this.close();
    }
  }
}

/**
 * Fills a cell and its label from the same item, so that picture and name can't drift apart. The
 * old piece, the new one and the cost all use it.
 */
function show(cell: GoodsItem, label: Label, vo: GoodsVO): void {
  cell.SetData(vo);
  UIUtil.showName(label, vo);
}
