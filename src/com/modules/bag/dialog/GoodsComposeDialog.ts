import { ConfigManager } from '#core/config/ConfigManager';
import { Connection } from '#core/net/Connection';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { Label } from '#engine/ui/Label';
import { GoodsCompareDialogUI } from '#res/bag/GoodsCompareDialogUI';
import { TipsUtil } from '#ui/TipsUtil';
import { GoodsVO } from '../../goods/GoodsVO.ts';
import { m_item_compose_tos } from '../../goods/goodsMessages.ts';
import { GoodsManager } from '../GoodsManager.ts';

/** Makes whole items out of pieces. */
export class GoodsComposeDialog extends GoodsCompareDialogUI {
  private debris!: GoodsVO;
  /** So many can be made. */
  private most!: number;

  protected override initUI(): void {
    this.countBox.fullTip = '已达上限';
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, this.compose);
  }

  override onOpen(debris: GoodsVO): void {
    const { need_num, target_item_id } = ConfigManager.cfg_item_composeCache.get(debris.typeId)!;
    const owned = GoodsManager.instance.GetGoodsNumByTypeId(debris.typeId);
    this.debris = debris;
    this.most = Math.floor(owned / need_num);
    this.countBox.setRange(this.most);

    this.debrisItem.SetData(debris);
    this.debrisItem.HideGoodsNum();
    showName(this.debrisTxt, debris);
    this.debrisCountTxt.text = `拥有：${owned}`;
    const target = GoodsVO.GetVoByTypeId(target_item_id);
    this.goodItem.SetData(target);
    showName(this.txtName, target);
    this.txtHasNum.text = `可合成：${this.most}`;
    const [needed, one] = [need_num, 1].map(
      (count) => HtmlUtil.Space() + ColorUtil.GetColorHtml(count, ColorUtil.FONT_GREEN),
    );
    this.descTxt.innerHTML = `消耗${needed}${HtmlUtil.Space()}个道具可合成${one}${HtmlUtil.Space()}个指定道具，请选择需要合成的数量`;
  }

  private compose(): void {
    if (this.most <= 0) {
      TipsUtil.showTips('合成材料不足');
      return;
    }
    const request = { compose_type: 1, compose_cnt: this.countBox.count, goods_ids: [this.debris.oid] };
    Connection.instance.sendMessage(new m_item_compose_tos(request));
    this.close();
  }
}

function showName(label: Label, { name, color }: GoodsVO): void {
  label.text = name;
  label.color = ColorUtil.GetQualityToColor(color);
}
