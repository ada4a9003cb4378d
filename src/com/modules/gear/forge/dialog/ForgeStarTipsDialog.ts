/*
 * Shows the result of a star message: the old and the new piece side by side, up to two star
 * attributes and the latest talent. Everything is derived from the goods record in the message,
 * and a click anywhere on the dialog closes it.
 */
import { p_goods } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { ForgeStarTipsDialogUI } from '#res/forge/ForgeStarTipsDialogUI';
import { fitBand } from '#ui/controls/fitBand';
import type { m_equip_star_op_toc } from '../../equip/equipMessages.ts';
import { ForgeDataCenter } from '../ForgeDataCenter.ts';
import { reachedTalents } from '../starTalents.ts';

/** A piece has broken through to another star: what it was, what it is, and the last talent that it has reached. */
export class ForgeStarTipsDialog extends ForgeStarTipsDialogUI {
  protected override initData(): void {
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.mouseThrough = true;
    this.topIns.setTitleIcon('reward_title_1049.png');
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen({ new_goods }: m_equip_star_op_toc): void {
    const piece = GoodsVO.GetVoByGoods(new_goods);
    const { type_id, kind, star } = new_goods;
    this.newItem.SetGoodsVoData(piece);
    // The record holds only the new state, so the old one is rebuilt with one star less: a piece
    // now at star 3 is shown beside itself at star 2.
    this.oldItem.SetPgoodsData(new p_goods({ type_id, kind, star: star - 1 }));
    this.showAttributes(piece);
    this.showTalent(piece);
  }

  private showAttributes(piece: GoodsVO): void {
    const attributes = piece.getEquipStengthAttr(ForgeDataCenter.TYPE_STAR);
    [this.labAttr1, this.labAttr2].forEach((label, place) => {
      label.text = attributes[place]?.line ?? '';
      // A single attribute stands in the middle.
      label.visible = label.text !== '';
    });
  }

  private showTalent(piece: GoodsVO): void {
    // Nothing is sorted here, so the last match is the highest only if the table's rows stand by
    // rising star. At star 5, with talents at 2, 4 and 6, the one of star 4 is shown.
    const talent = reachedTalents(piece).findLast(({ desc_1 }) => desc_1 !== '');
    const color = (text = '') => ColorUtil.ReplaceAttrHtml(text, false, ColorUtil.TOTAL_GREEN);
    this.descTxt1.innerHTML = color(talent?.desc_1);
    this.descTxt2.innerHTML = color(talent?.desc_2);
    fitBand(this, this.panel, this.talents.height);
  }
}
