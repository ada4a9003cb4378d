import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import type { Label } from '#engine/ui/Label';
import { type LineUpDraft, nowhere } from './LineUpDraft.ts';

/** What the player can do with heroes. In a full line-up, he first chooses who makes room for the next one. */
const words = {
  open: '点选武将可上阵\n拖动可换位下阵',
  full: '拖动可换位下阵\n点选后可换新将',
  chosen: '点下方新将替换\n再点一次则取消',
};
/** How the hint is stressed when the player taps on a hero for whom there is no place. */
const answering = { scale: 1.2, moveMs: 300, shineMs: 3000 };

/** The hint beside the line-up. It stands out when the player misses what it says. */
export class RoomHint {
  private readonly label: Label;

  constructor(label: Label) {
    this.label = label;
  }

  show({ chosen, isFull }: LineUpDraft): void {
    if (chosen !== nowhere) this.label.text = words.chosen;
    else this.label.text = isFull ? words.full : words.open;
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
