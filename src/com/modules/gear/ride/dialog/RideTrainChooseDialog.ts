import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { MiscConst } from '#core/constants/MiscConst';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState } from '#core/roleState';
import { EventType } from '#engine/core/EventType';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideTrainChooseDialogUI } from '#res/ride/RideTrainChooseDialogUI';
import { showCost } from '../costs.ts';
import { RideDataCenter, StableWork } from '../RideDataCenter.ts';

/** How many mounts can be trained at once, with the VIP level for it and without. */
const most = { vip: 10, usual: 2 };

/** Asks how many mounts to train. */
export class RideTrainChooseDialog extends RideTrainChooseDialogUI {
  protected override initData(): void {
    this.isChangeTopGoodsShow = true;
  }

  protected override initUI(): void {
    const { ride_stable_vip_limit: limit } = MiscConst;
    const isVip = roleState.vipLevel >= limit;
    this.silverExpend1.isNotShowTips = true;
    this.silverExpend1.payAt(this.btnOk);
    const offer = GlobalConfig.showRecharge ? `VIP${limit}及以上可驯养更多坐骑` : `每次最多驯养${most.usual}匹`;
    this.countBox.fullTip = isVip ? '' : offer;
    this.countBox.setRange(isVip ? most.vip : most.usual);
  }

  protected override addClick(): void {
    this.countBox.on(EventType.CHANGE, this, this.showPrice);
    this.addOnClick(this, this.btnCanel, () => this.close());
    this.addOnClick(this, this.btnOk, this.train);
  }

  override onOpen(): void {
    const { typeId = 0, num = 0 } = goodsCell(this.price) ?? {};
    this.goodItem.SetGoodsVoData(GoodsVO.GetVoByTypeId(typeId));
    this.cost.text = `每匹消耗：${num}`;
    this.showPrice();
  }

  /**
   * Closes once a training runs: an impatient player may have opened this choice again before the answer to his first
   * one.
   */
  protected override Refresh(): void {
    if (RideDataCenter.instance.stableinfo?.finish_time) this.close();
  }

  /** What it costs to train a single mount. */
  private get price(): string | undefined {
    return ConfigManager.cfg_ride_stable_upgradeCache.get(RideDataCenter.instance.stableinfo?.level ?? 0)?.rise_cost;
  }

  private showPrice(): void {
    showCost(this.silverExpend1, this.price, this.countBox.count);
  }

  private train(): void {
    RideDataCenter.instance.m_ride_stable_op_tos(StableWork.Train, this.countBox.count);
    this.close();
  }
}
