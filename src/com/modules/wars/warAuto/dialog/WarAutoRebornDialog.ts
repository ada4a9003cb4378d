import { ModuleCommand } from '#core/constants/ModuleCommand';
import { EventType } from '#engine/core/EventType';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { hasEnough } from '#modules/items/goods/CommonXiaoHaoItem';
import { WarAutoRebornDialogUI } from '#res/warAuto/WarAutoRebornDialogUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { revivalCost } from '../../wars/revivalCost.ts';

/** The player chooses how often the server may revive a team, as far as he has pills for it. */
export class WarAutoRebornDialog extends WarAutoRebornDialogUI {
  private teamId!: number;

  protected override initUI(): void {
    this.countBox.fullTip = '回生丹数量不足';
    this.countBox.onFull = () => TipsUtil.ShowPathTypeIdToTips(revivalCost().typeId);
    // A tap on the pills leads to where they are sold, not to their description.
    this.cost.isNotShowTips = true;
    this.cost.payAt(this.btnSave);
  }

  protected override addClick(): void {
    this.countBox.on(EventType.CHANGE, this, this.showCost);
    this.addOnClick(this, this.btnSave, () => {
      if (!hasEnough(this.cost)) return;
      this.dispatchEvent(ModuleCommand.SET_WAR_AUTO_REVIVE_NUM, [this.teamId, this.countBox.count]);
      this.close();
    });
  }

  override onOpen({ teamId, times }: { teamId: number; times: number }): void {
    this.teamId = teamId;
    this.setCount(Math.max(1, times));
  }

  /** The number of pills has changed, and with it the limit. The player's choice stays. */
  protected override Refresh(): void {
    this.setCount(this.countBox.count);
  }

  private setCount(count: number): void {
    const { typeId, num } = revivalCost();
    this.countBox.setRange(Math.floor(GoodsManager.instance.GetGoodsNumByTypeId(typeId) / num), count);
    this.showCost();
  }

  private showCost(): void {
    const { typeId, num } = revivalCost();
    this.cost.setData(typeId, num * this.countBox.count);
  }
}
