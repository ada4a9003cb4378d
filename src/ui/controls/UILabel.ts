import { TweenUtil } from '#core/util/TweenUtil';
import type { Tween } from '#engine/core/Tween';
import type { Label } from '#engine/ui/Label';

/** A label whose numbers roll to their new value when it changes. */
export class UILabel {
  readonly baseLabel: Label;
  private roll: Tween | null = null;
  private lastText = '';
  private compared: readonly unknown[] = [];

  static create(label: Label): UILabel {
    return new UILabel(label);
  }

  private constructor(label: Label) {
    this.baseLabel = label;
  }

  get color(): string {
    return this.baseLabel.color;
  }

  set color(value: string) {
    this.baseLabel.color = value;
  }

  get text(): string {
    return this.baseLabel.text;
  }

  /** Shows a text at once. */
  set text(value: string) {
    this.roll?.clear();
    this.baseLabel.text = value;
    this.lastText = value;
  }

  /** Rolls the number to that of the new text, and lets the label swell for a moment. The first text is there at once. */
  setNumberLerp(text: string, isRolling = true, isPulsing = true, duration = 400): void {
    // Screens are drawn anew while it rolls.
    if (this.lastText === text && this.roll?.isRunning) return;
    if (this.lastText === '' || this.lastText === text) {
      this.text = text;
      return;
    }
    this.roll?.clear();
    if (isRolling) this.roll = TweenUtil.labelNumberLerp(this.baseLabel, text, duration);
    else this.baseLabel.text = text;
    if (isPulsing) TweenUtil.toScaleAndRevert(this.baseLabel, 1.2, 50, 100);
    this.lastText = text;
  }

  /** Whether the values differ from the last ones asked about: of another hero, for one, whose numbers must not roll. */
  checkIsTempDataChange(...values: readonly unknown[]): boolean {
    const isChanged = values.some((value, index) => value !== this.compared[index]);
    this.compared = values;
    return isChanged;
  }
}
