/*
 * Tells what an offering costs and brings, and sends it when the player agrees. The kind given at
 * opening decides the wine, the texts and the request, so it is stored before the first refresh.
 */
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { PrepareFeteUseDialogUI } from '#res/prepare/PrepareFeteUseDialogUI';
import { PrepareDataCenter, Sacrifice } from '../PrepareDataCenter.ts';

/** What the player is about to offer, all cups at once, and what he gets for it. */
export class PrepareFeteUseDialog extends PrepareFeteUseDialogUI {
  private kind!: number;

  protected override addClick(): void {
    this.addOnClick(this, this.btnCannel, () => this.close());
    this.addOnClick(this, this.btnSure, () => {
      // No number of cups is sent: the request names just the kind.
      PrepareDataCenter.instance.m_armament_activity_sacrifice_op_tos(Sacrifice.Offer, this.kind);
      this.close();
    });
  }

  override onOpen(kind: number): void {
    this.kind = kind;
    this.Refresh();
  }

  protected override Refresh(): void {
    const { kind } = this;
    const wine = GoodsVO.GetVoByTypeId(PrepareDataCenter.wines[kind]);
    const { free_times = 0, add_score = 0, rewards = [] } = PrepareDataCenter.instance.getFeteInfo(kind) ?? {};
    // Free times go before the bag: with 2 free times and 7 cups owned this is 2, and with none
    // free it is 7.
    const cups = free_times || GoodsManager.instance.GetGoodsNumByTypeId(wine.typeId);
    const isLow = kind === PrepareDataCenter.TYPE_PREPARE_LOW_SACRIFICE;
    this.titleTxt.text = isLow ? '普通祭祀' : '高级祭祀';
    this.txtCost.text = free_times > 0 ? '可免费祭祀：' : `可祭祀${wine.name}：`;
    this.txtCount.text = free_times > 0 ? `${free_times}次` : `x${cups}`;
    this.txtDesc.text = `每杯${wine.name}可获得${add_score}点祭祀贡献`;
    this.btnSure.gray = cups === 0;
    this.wineItem.SetData(wine);
    const [reward] = rewards;
    this.gainItem.visible = reward !== undefined;
    // The first reward is shown for all cups together: 3 a cup and 2 cups show 6.
    if (reward) this.gainItem.SetItemData(reward.type_id, reward.num * cups);
  }
}
