/*
 * Shows what a composing plan takes beside what it yields, and asks the server to carry it out.
 */
import { ComposeAllDialog } from '#modules/items/goods/ComposeAllDialog';
import { ComposeOperate } from '../ComposeOperate.ts';
import type { ComposePlan } from '../composePlan.ts';
import { MasterEquipDataCenter } from '../MasterEquipDataCenter.ts';

/** Composes all of the lord's equipment at once. */
export class MasterEquipAutoComposeDialog extends ComposeAllDialog {
  /**
   * The request names no piece and carries no goods; the plan only fills the display.
   */
  protected override compose(): void {
    MasterEquipDataCenter.instance.m_role_equip_compose_tos(ComposeOperate.AUTO_COMPOSE, 0);
  }

  override onOpen({ cost_list, gain_list }: ComposePlan): void {
    this.showExchange(cost_list, gain_list);
  }
}
