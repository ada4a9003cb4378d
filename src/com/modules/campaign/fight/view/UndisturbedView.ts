import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isCovered } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { fightLockTip } from '../fightLockTip.ts';
import type { FightScreen } from './FightScreen.ts';

/** How long bar and gifts stay after a touch. */
const choosingMs = 3000;
const lookMs = 500;
const fadeMs = 250;

/**
 * Hides the main bar during a fight, and the gifts of the campaign, so that the player sees only the fight. They come
 * back when he touches the field. That touch does nothing else.
 */
export class UndisturbedView {
  private readonly screen: FightScreen;
  private isResting = false;
  private touchedAt = Number.NEGATIVE_INFINITY;

  constructor(screen: FightScreen) {
    this.screen = screen;
    screen.on(EventType.MOUSE_DOWN, this, this.onTouch);
    screen.timer.loop(lookMs, this, this.look);
    this.rest(true);
  }

  /**
   * Only a touch of the field brings them back, not one on a button. Beginners have to stay until the end: tabs that lead
   * nowhere would only lie over their fight.
   */
  private onTouch({ target }: StageEvent): void {
    if (target !== this.screen || fightLockTip() !== null) return;
    this.touchedAt = engine.clock.now();
    this.rest(false);
  }

  /** Hides them again some time after the last touch, unless another screen covers the fight and needs the bar. */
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
