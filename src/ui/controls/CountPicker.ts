import { EventType } from '#engine/core/EventType';
import { CountPickerUI } from '#res/common/CountPickerUI';
import { TipsUtil } from '../tips/TipsUtil.ts';

/**
 * Lets the player say how many: in steps, or by typing. Raises `EventType.CHANGE` when the count changes.
 *
 *     this.countBox.setRange(vo.num);
 */
export class CountPicker extends CountPickerUI {
  /** The tip that the player reads when he asks for more than there is. */
  fullTip!: string;
  /** Runs after that tip, and may lead him to where he gets more. */
  onFull!: (() => void) | null;
  /** The least that can be chosen. */
  min!: number;
  private _count!: number;
  private max!: number;
  private jump!: number;

  protected override initData(): void {
    this.fullTip = '';
    this.onFull = null;
    this.min = this._count = this.max = this.jump = 1;
  }

  protected override addClick(): void {
    const steps = {
      btnDel_min: () => this.min,
      btnDel_10: (count: number) => 10 * (Math.ceil(count / 10) - 1),
      btnDel: (count: number) => count - 1,
      btnAdd: (count: number) => count + 1,
      btnAdd_10: (count: number) => 10 * (Math.floor(count / 10) + 1),
      btnAdd_max: () => this.jump,
    };
    for (const [name, step] of Object.entries(steps)) {
      const button = this[name as keyof typeof steps];
      this.addOnClick(this, button, () => this.ask(step(this._count)), EventType.CLICK, null, 0);
    }
    // What is typed takes the place of the count, and doesn't lengthen it.
    this.inputNum.on(EventType.FOCUS, this.inputNum, this.inputNum.select);
    this.inputNum.on(EventType.INPUT, this, this.onTyped);
    this.inputNum.on(EventType.BLUR, this, this.showCount);
  }

  /** The most that can be chosen, where the player begins, and where the button for the most leads. */
  setRange(max: number, count = 1, jump = max): void {
    this.max = max;
    this.jump = jump;
    this.count = count;
  }

  get count(): number {
    return this._count;
  }

  /** Stays within the range; without anything to choose from it is the least. */
  set count(value: number) {
    const count = Math.max(this.min, Math.min(value, this.max));
    const isNew = count !== this._count;
    this._count = count;
    if (isNew || !this.isUnfinished) this.showCount();
    if (isNew) this.event(EventType.CHANGE);
  }

  /** An empty field, or the first digit of many, waits for the next one. */
  private get isUnfinished(): boolean {
    return this.inputNum.hasFocus && Number(this.inputNum.text) < this.min;
  }

  private showCount(): void {
    this.inputNum.text = String(this._count);
  }

  private onTyped(): void {
    const digits = this.inputNum.text.replace(/\D/g, '');
    this.ask(Number(digits));
    if (Number(digits) < this.min) this.inputNum.text = digits;
  }

  private ask(count: number): void {
    const isFull = Math.max(this.min, count) > this.max;
    if (isFull && this.fullTip) TipsUtil.showTips(this.fullTip);
    this.count = count;
    if (!isFull || !this.onFull) return;
    this.inputNum.blur();
    this.onFull();
  }
}
