import type { Timer } from '#engine/core/Timer';
import type { GoodsItem } from '#modules/items/goods/GoodsItem';

const idleMs = 400;

/** The light that runs around the board, until it comes to the place that a draw has hit. */
export class Marquee {
  private readonly timer: Timer;
  private readonly places: readonly GoodsItem[];
  private readonly onHit: () => void;
  private steps = 0;
  private isStopped = false;
  /** The slot to stop on, from 1; 0 for none. */
  private target = 0;

  constructor(timer: Timer, places: readonly GoodsItem[], onHit: () => void) {
    this.timer = timer;
    this.places = places;
    this.onHit = onHit;
    this.run();
  }

  run(stepMs = idleMs): void {
    this.timer.loop(stepMs, this, this.step);
  }

  /** Runs on, without a target, at the pace it last had. */
  resume(): void {
    this.isStopped = false;
    this.target = 0;
  }

  /** Stops when it next comes to the slot. */
  aimAt(slot: number): void {
    this.target = slot;
  }

  /** Jumps to the slot and stays there. */
  stopAt(slot: number): void {
    this.isStopped = true;
    this.target = slot;
    this.light(slot - 1);
  }

  private step(): void {
    if (this.isStopped) return;
    const place = ++this.steps % this.places.length;
    this.light(place);
    if (place !== this.target - 1) return;
    this.isStopped = true;
    this.onHit();
  }

  private light(place: number): void {
    for (const [index, item] of this.places.entries()) item.isSelect = index === place;
  }
}
