import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';

/**
 * Follows the finger of a press, also beside the screen, until the player lets go; other fingers don't count. Where the
 * window loses it, or the node its screen, nobody has let go: `onLost` runs, and hears of the place if there is one.
 */
export function followPointer(
  node: Sprite,
  { touchId }: StageEvent,
  onMove: (event: StageEvent) => void,
  onRelease: (event: StageEvent) => void,
  onLost: (event?: StageEvent) => void,
): void {
  const listener = {};
  const end = () => {
    engine.stage.offAllCaller(listener);
    node.offAllCaller(listener);
  };
  const lose = (event?: StageEvent) => {
    end();
    onLost(event);
  };
  const on = (type: string, handle: (event: StageEvent) => void) => {
    engine.stage.on(type, listener, (event: StageEvent) => {
      if (event.touchId === touchId) handle(event);
    });
  };
  on(EventType.MOUSE_MOVE, onMove);
  on(EventType.MOUSE_UP, (event) => {
    end();
    onRelease(event);
  });
  on(EventType.MOUSE_OUT, lose);
  node.on(EventType.UNDISPLAY, listener, () => lose());
}
