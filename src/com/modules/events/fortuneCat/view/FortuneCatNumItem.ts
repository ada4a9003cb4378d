import { Rectangle } from '#engine/geom/Rectangle';
import { FortuneCatNumItemUI } from '#res/fortuneCat/FortuneCatNumItemUI';

/** How fast the strips run, in pixels a frame. */
const speed = 50;
const stripHeight = 104;
/** How long a digit waits for a gain before it comes to rest by itself. */
const patienceMs = 2000;

/** A digit of the gain: two strips that run down through its window, one after the other. */
export class FortuneCatNumItem extends FortuneCatNumItemUI {
  private tarVal!: number;

  protected override initUI(): void {
    this.sr.scrollRect = new Rectangle(0, 0, this.sr.width, this.sr.height);
    this.reset();
  }

  start(): void {
    const digit = 1 + Math.floor(9 * Math.random());
    this.num2.text = String(digit);
    this.num1.text = String((digit + 1) % 10);
    this.tarVal = 0;
    this.timer.frameLoop(1, this, this.roll);
    this.timer.once(patienceMs, this, this.reset);
  }

  /** Comes to rest on a digit of the number after a while; `index` 0 is the last one. */
  onRoll(value: number, index: number, delayMs = 0): void {
    this.tarVal = Math.floor(value / 10 ** index) % 10;
    if (delayMs > 0) this.timer.once(delayMs, this, this.reset);
    else this.reset();
  }

  private reset(): void {
    this.timer.clearAll(this);
    this.item2.y = 0;
    this.item1.y = -stripHeight;
    this.num2.text = String(this.tarVal ?? 0);
  }

  private roll(): void {
    this.move(this.item2, this.num2, this.item1);
    this.move(this.item1, this.num1, this.item2);
  }

  private move(strip: typeof this.item1, digit: typeof this.num1, other: typeof this.item1): void {
    strip.y += speed;
    if (strip.y <= stripHeight) return;
    strip.y = -stripHeight;
    other.y = 0;
    digit.text = String((Number(digit.text) + 2) % 10);
  }
}
