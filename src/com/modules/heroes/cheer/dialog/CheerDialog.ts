/*
 * Offers the systems in a list as tabs without pages and hands the player on to the one chosen. A
 * tap, or a place given to `onOpen`, selects an entry; the selection calls `enter`, which opens
 * that system and closes the hub.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { SystemAccess } from '#core/SystemAccess';
import { Handler } from '#engine/core/Handler';
import { CheerTypeDialogUI } from '#res/cheer/CheerTypeDialogUI';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { CheerTypeItem } from '../view/CheerTypeItem.ts';

const { BUDDY, CHEER, CHEER_PREFIX, LIE_ZHUAN, XING_TU } = PanelEventConstants;
/**
 * The order gives the places that `OPEN_CHEER_DIALOG` may carry: 0 is `BUDDY`, 2 is `XING_TU`.
 * Moving an entry changes where such a place leads.
 */
const systems = [BUDDY, CHEER_PREFIX, XING_TU, LIE_ZHUAN];

/** Leads to what makes all heroes stronger. */
export class CheerDialog extends CheerTypeDialogUI {
  private entries!: UITab<CheerTypeItem>;

  protected override initUI(): void {
    this.entries = UITab.SetUITab(this, this.list, CheerTypeItem, null, ({ childId }) => this.enter(childId), false);
    this.entries.SetSpace(16, 16);
    // A closed system can't be chosen. Without this rule, a tap on it would open the first one instead, as none is
    // chosen yet.
    this.entries.checkSelectHandler = new Handler(this, ({ isOpen }: UITabData) => isOpen);
    this.entries.array = systems.map((system) => systemTab(CHEER, system, ''));
  }

  /**
   * A link, null or a place outside the list finds no entry, so the hub just stays open with
   * nothing chosen.
   */
  override onOpen(place: unknown): void {
    const entry = typeof place === 'number' ? this.entries.array.get(place) : undefined;
    if (entry?.isOpen) this.entries.selectedIndex = place as number;
  }

  private enter(system: number): void {
    if (!SystemAccess.isSysOpen(system)) return;
    if (system === CHEER_PREFIX) this.dispatchEvent(ModuleCommand.OPEN_CHEER_PREFIX_DIALOG);
    else SystemAccess.gotoSystemPanelById(system, 0, null, { close_back_id: CHEER });
    // The title dialog calls `backToHub` itself; the others are given the hub's id to return to.
    this.close();
  }
}
