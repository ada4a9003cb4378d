import { ModuleCommand } from '#core/constants/ModuleCommand';
import { isCovered } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { fightLockTip } from '../fightLockTip.ts';
import type { FightScreen } from './FightScreen.ts';

/** How long bar and gifts stay after a touch. */
const choosingMs = 3000;
const lookMs = 500;
const fadeMs = 250;

/**
 * Hides the main bar during a fight, and the gifts of the campaign, so that the player sees only the fight. They come
 * back when he touches the place of either. That touch does nothing else.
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
   * A touch on a button doesn't bring them back, nor one on a fighter. Beginners have to stay until the end: tabs that lead
   * nowhere would only lie over their fight.
   */
  private onTouch({ target, stageX, stageY }: StageEvent): void {
    const { gifts, jumpbtn } = this.screen;
    const { y } = this.screen.globalToLocal(new Point(stageX, stageY));
    const isAtGifts = y >= gifts.y && y < gifts.y + gifts.height;
    const isAtBar = y >= jumpbtn.y;
    if (target !== this.screen || !(isAtGifts || isAtBar) || fightLockTip() !== null) return;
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
