/*
 * Edits the conditions for joining a legion and hands them out through `values`. The numbers live
 * in `levelLimit` and `powerLimit`, not in the text fields, because the power may be shown in a
 * short form that can't be read back. Buttons and typing both go through the same two setters,
 * which keep the number in range, rewrite the text and disable the buttons that would lead no
 * further.
 */
import { StringUtil } from '#core/util/StringUtil';
import { EventType } from '#engine/core/EventType';
import type { Button } from '#engine/ui/Button';
import { FamilyJoinSettingsUI } from '#res/family/FamilyJoinSettingsUI';

/**
 * One tap changes the power by this much, or by ten times as much with the larger step.
 */
const million = 1_000_000;
/** The largest level that fits into the request. */
const highestLevel = 32_767;

/** The form that says who may join a legion: with or without consent, from which level and power on. */
export class FamilyJoinSettings extends FamilyJoinSettingsUI {
  levelLimit!: number;
  powerLimit!: number;

  protected override initUI(): void {
    this.show(true, 0, 0);
  }

  /** In the order in which the server wants them. */
  get values(): readonly [isAudit: boolean, level: number, power: number] {
    return [this.cbYes.selected, this.levelLimit, this.powerLimit];
  }

  show(isAudit: boolean, level: number, power: number): void {
    this.cbYes.selected = isAudit;
    this.cbNot.selected = !isAudit;
    this.setLevel(level);
    this.setPower(power);
  }

  protected override addClick(): void {
    const { cbYes, cbNot, inputLevel, inputPower } = this;
    // Each box sets the other to its opposite, so exactly one of them stays selected, even when
    // the selected one is tapped.
    cbYes.on(EventType.CLICK, this, () => {
      cbNot.selected = !cbYes.selected;
    });
    cbNot.on(EventType.CLICK, this, () => {
      cbYes.selected = !cbNot.selected;
    });

    const step = (button: Button, change: () => void) =>
      this.addOnClick(this, button, change, EventType.CLICK, null, 0);
    step(this.btnSubLevel, () => this.setLevel(this.levelLimit - 1));
    step(this.btnSubLevel10, () => this.setLevel(this.levelLimit - 10));
    step(this.btnAddLevel, () => this.setLevel(this.levelLimit + 1));
    step(this.btnAddLevel10, () => this.setLevel(this.levelLimit + 10));
    step(this.btnSubPower, () => this.setPower(this.powerLimit - million));
    step(this.btnSubPower10, () => this.setPower(this.powerLimit - 10 * million));
    step(this.btnAddPower, () => this.setPower(this.powerLimit + million));
    step(this.btnAddPower10, () => this.setPower(this.powerLimit + 10 * million));

    inputLevel.on(EventType.INPUT, this, () => this.setLevel(Number.parseInt(inputLevel.text, 10)));
    inputPower.on(EventType.INPUT, this, () => this.setPower(Number.parseInt(inputPower.text, 10)));
    // The number stays the same; only its text is written anew, in full on entering the field and
    // short on leaving it.
    for (const change of [EventType.FOCUS, EventType.BLUR]) {
      inputPower.on(change, this, () => this.setPower(this.powerLimit));
    }
  }

  private setLevel(level: number): void {
    // An emptied field gives NaN and so 0. Stepping down 10 from 5 also ends at 0, and stepping up
    // 10 from 32,760 ends at 32,767.
    this.levelLimit = Math.min(Math.max(0, level || 0), highestLevel);
    this.inputLevel.text = String(this.levelLimit);
    this.btnSubLevel.disabled = this.btnSubLevel10.disabled = this.levelLimit === 0;
    this.btnAddLevel.disabled = this.btnAddLevel10.disabled = this.levelLimit === highestLevel;
  }

  /** Large numbers are cut short, except while the player writes. */
  private setPower(power: number): void {
    // Negative or unreadable input becomes 0; unlike the level, the power has no upper bound here.
    this.powerLimit = Math.max(0, power || 0);
    this.btnSubPower.disabled = this.btnSubPower10.disabled = this.powerLimit === 0;
    const { hasFocus } = this.inputPower;
    this.inputPower.text = hasFocus ? String(this.powerLimit) : StringUtil.numberToString(this.powerLimit);
  }
}
