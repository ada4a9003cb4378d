import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isCovered } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import type { FightScreen } from './FightScreen.ts';

/** So long after a touch the player may be about to choose something. */
const choosingMs = 3000;
const lookMs = 500;
const fadeMs = 250;

/**
 * Who only watches a fight of the campaign sees nothing but the fight: its gifts and the main bar go, and come back
 * when he touches the field, or where they were. That touch does nothing else.
 */
export class GiftsAtRest {
  private readonly screen: FightScreen;
  private isResting = false;
  private touchedAt = Number.NEGATIVE_INFINITY;

  constructor(screen: FightScreen) {
    this.screen = screen;
    screen.on(EventType.MOUSE_DOWN, this, this.onTouch);
    screen.timer.loop(lookMs, this, this.look);
    this.rest(true);
  }

  /** Whoever uses a button wants nothing else. */
  private onTouch({ target }: StageEvent): void {
    if (target !== this.screen) return;
    this.touchedAt = engine.clock.now();
    this.rest(false);
  }

  /** Whoever has gone elsewhere meanwhile needs the bar there. */
  private look(): void {
    const isChoosing = engine.clock.now() - this.touchedAt < choosingMs;
    this.rest(!isChoosing && !isCovered(this.screen));
  }

  private rest(isResting: boolean): void {
    if (isResting === this.isResting) return;
    this.isResting = isResting;
    const { gifts } = this.screen;
    gifts.mouseEnabled = !isResting;
    Tween.clearAll(gifts);
    Tween.to(gifts, { alpha: isResting ? 0 : 1 }, fadeMs);
    this.screen.dispatchEvent(ModuleCommand.HIDE_BOTTOM_LAYER, [!isResting, this.screen]);
  }
}
