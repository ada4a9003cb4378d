import type { ConfigManager } from '#core/config/ConfigManager';
import { CastingSoulSlotItemUI } from '#res/castingSoul/CastingSoulSlotItemUI';

/** A slot on the ring: cast, next, or still locked. */
export class CastingSoulSlotItem extends CastingSoulSlotItemUI {
  isNext!: boolean;

  protected override initData(): void {
    this.isNext = false;
    this.anchor(0.5);
  }

  show(slot: ConfigManager.cfg_casting_soul | undefined, isCast: boolean, isNext: boolean): void {
    this.visible = slot !== undefined;
    this.isNext = isNext && slot !== undefined;
    if (!slot) return;
    this.iconImg.skin = `castingSoul/${slot.slot_skin}.png`;
    this.iconImg.gray = this.lockIcon.visible = !isCast;
    this.selImg.visible = this.isNext;
    this.nameLabel.text = slot.solt_name;
  }
}
