import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';

/**
 * Follows the pointer from a press on, also beside the screen, until the player lets go. Where the window loses the
 * pointer, or the node its screen, nobody has let go: `onLost` runs.
 */
export function followPointer(
  node: Sprite,
  onMove: (event: StageEvent) => void,
  onRelease: (event: StageEvent) => void,
  onLost: () => void,
): void {
  const listener = {};
  const end = () => {
    engine.stage.offAllCaller(listener);
    node.offAllCaller(listener);
  };
  const lose = () => {
    end();
    onLost();
  };
  engine.stage.on(EventType.MOUSE_MOVE, listener, onMove);
  engine.stage.on(EventType.MOUSE_UP, listener, (event: StageEvent) => {
    end();
    onRelease(event);
  });
  engine.stage.on(EventType.MOUSE_OUT, listener, lose);
  node.on(EventType.UNDISPLAY, listener, lose);
}
