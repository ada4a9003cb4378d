import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';

const leastSwipe = 100;

/** Turns the pages of a screen by as many as it is told: 1 after a swipe to the left, -1 after one to the right. */
export function turnBySwipe(screen: Sprite, turn: (by: 1 | -1) => void): void {
  let pressed: StageEvent | null = null;
  screen.on(EventType.MOUSE_DOWN, screen, (event: StageEvent) => {
    pressed = event;
  });
  screen.on(EventType.MOUSE_UP, screen, ({ stageX, touchId }: StageEvent) => {
    // Whoever swipes with two fingers turns one page, too.
    if (pressed?.touchId !== touchId) return;
    const distance = stageX - pressed.stageX;
    pressed = null;
    if (distance > -leastSwipe && distance <= leastSwipe) return;
    // A swipe that ends on a button isn't meant for it.
    engine.pointer.cancelClick();
    turn(distance < 0 ? 1 : -1);
  });
}
