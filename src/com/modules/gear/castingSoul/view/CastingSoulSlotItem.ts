/*
 * Fills one slot of the ring from its configuration row, and hides the slot when there is no row.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { CastingSoulSlotItemUI } from '#res/castingSoul/CastingSoulSlotItemUI';

/** A slot on the ring: cast, next, or still locked. */
export class CastingSoulSlotItem extends CastingSoulSlotItemUI {
  protected override initData(): void {
    this.anchor(0.5);
  }

  show(slot: ConfigManager.cfg_casting_soul | undefined, isCast: boolean, isNext: boolean): void {
    this.visible = slot !== undefined;
    if (!slot) return;
    this.iconImg.skin = `castingSoul/${slot.slot_skin}.png`;
    // Grey icon and lock follow the same flag, so a slot not yet cast shows both.
    this.iconImg.gray = this.lockIcon.visible = !isCast;
    this.selImg.visible = isNext;
    this.nameLabel.text = slot.solt_name;
  }
}
