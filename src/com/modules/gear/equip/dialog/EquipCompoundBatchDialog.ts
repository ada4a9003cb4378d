/*
 * Asks how many pieces to compose from one stack of fragments and sends the order to the server.
 * Opening works out the largest possible count from that stack, and the button later uses it
 * together with the number in the count box.
 */
import { ColorUtil } from '#core/util/ColorUtil';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { SocketCommand } from '#modules/SocketCommand';
import { EquipCompoundBatchDialogUI } from '#res/equip/EquipCompoundBatchDialogUI';
import { closeWhenDone } from '#ui/dialogs/awaitAnswer';
import { TipsUtil } from '#ui/tips/TipsUtil';

/** Makes several pieces of the same fragments at once. */
export class EquipCompoundBatchDialog extends EquipCompoundBatchDialogUI {
  private chip!: GoodsVO;
  private max!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.compose);
  }

  override onOpen(chip: GoodsVO): void {
    this.chip = chip;
    // Only whole pieces count: 130 fragments at 50 apiece give 2, and 30 are left over. need_num
    // has to be above 0 for this.
    this.max = Math.floor(chip.num / chip.need_num);
    this.goodsItem.SetGoodsVoData(chip);
    this.nameTxt.text = chip.name;
    this.nameTxt.color = ColorUtil.GetQualityToColor(chip.color);
    this.maxTxt.text = `可合成：${this.max}`;
    this.countBox.setRange(this.max, this.max);
  }

  private compose(): void {
    if (this.max <= 0) {
      TipsUtil.showTips('物品不足');
      return;
    }
    GoodsManager.instance.m_item_compose_tos_req(this.chip.oid, this.countBox.count);
    closeWhenDone(this, SocketCommand.ITEM_COMPOSE);
  }
}
