import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import { Tween } from '#engine/core/Tween';
import type { Sprite } from '#engine/display/Sprite';

const pressedScale = 1.2;
const growMs = 100;

/** Lets a picture grow while its button is pressed. What lies under the button doesn't hear of the press. */
export function growOnPress(button: Sprite, picture: Sprite): void {
  const growTo = (scale: number) => Tween.to(picture, { scaleX: scale, scaleY: scale }, growMs);
  button.on(EventType.MOUSE_DOWN, button, (event: StageEvent) => {
    event.stopPropagation();
    growTo(pressedScale);
  });
  button.on(EventType.MOUSE_UP, button, growTo, [1]);
  button.on(EventType.MOUSE_OUT, button, growTo, [1]);
}
