import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import type { Label } from '#engine/ui/Label';

/** What the player can do with heroes. In a full line-up, one has to be taken off before another can come. */
const words = { open: '点选武将可上阵\n拖动可换位下阵', full: '拖动可换位下阵\n先下阵再换新将' };
/** How the hint is stressed when the player taps on a hero for whom there is no place. */
const answering = { scale: 1.2, moveMs: 300, shineMs: 3000 };

/** The hint beside the line-up. It stands out when the player misses what it says. */
export class RoomHint {
  private readonly label: Label;

  constructor(label: Label) {
    this.label = label;
  }

  show(isFull: boolean): void {
    this.label.text = isFull ? words.full : words.open;
  }

  /** Draws the player's eye to the hint. */
  stress(): void {
    const { label } = this;
    const { scale, moveMs, shineMs } = answering;
    Tween.clearAll(label);
    label.scale(1);
    Tween.from(label, { scaleX: scale, scaleY: scale }, moveMs);
    label.color = ColorUtil.GOLD_COLOR;
    label.timer.once(shineMs, this, this.calm);
  }

  private calm(): void {
    this.label.color = ColorUtil.WHITE;
  }
}
