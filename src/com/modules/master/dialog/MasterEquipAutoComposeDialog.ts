/*
 * Shows what a planned composing would cost and bring, in two grids of goods, and sends the order
 * once the player agrees. The plan is only displayed: the request carries the operation and a
 * zero, not the goods.
 */
import { SymbolGemComposeDialogUI } from '#res/familySymbol/SymbolGemComposeDialogUI';
import { UIList } from '#ui/UIList';
import { GoodsItem } from '#widgets/GoodsItem';
import { ComposeOperate } from '../ComposeOperate.ts';
import type { ComposePlan } from '../composePlan.ts';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';

declare module '#core/EventData' {
  interface EventData {
    OPEN_ROLE_EQUIP_AUTO_COMPOSE_DIALOG: ComposePlan;
  }
}

/** Asks before everything is composed that can be. */
export class MasterEquipAutoComposeDialog extends SymbolGemComposeDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnSure, () => {
      MasterEquipDataCenter.instance.m_role_equip_compose_tos(ComposeOperate.AUTO_COMPOSE, 0);
      this.close();
    });
  }

  override onOpen({ cost_list, gain_list }: ComposePlan): void {
    const lists = [
      [this.boxCost, cost_list],
      [this.boxGet, gain_list],
    ] as const;
    // Both grids get the same layout, and the goods come last, once repeat, spacing and filling
    // are set.
    for (const [box, goods] of lists) {
      const grid = UIList.SetUIList(this, box, GoodsItem);
      grid.SetRepeat(4, 2);
      grid.SetSpace(30, 20);
      grid.isFillGrid = true;
      grid.array = goods;
    }
  }
}
