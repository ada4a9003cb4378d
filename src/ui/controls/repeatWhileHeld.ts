import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { nodeAt } from '#engine/input/hitTest';

const firstMs = 500;
const nextMs = 300;

/**
 * Acts again and again while a finger rests on a button. `act` returns whether it has done something: then letting go
 * is no click.
 */
export function repeatWhileHeld(button: Sprite, act: () => boolean): void {
  const { pointer, stage } = engine;
  let press: StageEvent;
  let releases = 0;
  const isHeld = () =>
    pointer.isPressed() && pointer.releases === releases && nodeAt(stage, pointer.x, pointer.y) === press.target;
  const repeat = () => {
    if (!isHeld()) return;
    if (act()) pointer.dropClick();
    button.timer.once(nextMs, button, repeat);
  };
  button.on(EventType.MOUSE_DOWN, button, (event: StageEvent) => {
    press = event;
    releases = pointer.releases;
    button.timer.once(firstMs, button, repeat);
  });
}
