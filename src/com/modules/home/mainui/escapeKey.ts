import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import { Point } from '#engine/geom/Point';
import { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { GuideMgr } from '#modules/start/guide/GuideMgr';

const escapeKey = 27;
const waysOut: readonly string[] = [Dialog.CLOSE, 'closeBtn'];

/**
 * On a keyboard, Escape does what the way out of the topmost screen does, or a tap beside a pop-up. The bottom bar may
 * have taken the place of the screens' own ways.
 */
export function leaveByEscape({ keyCode }: StageEvent, wayOfBar: Sprite | null): void {
  if (keyCode !== escapeKey || GuideMgr.ins.isGuideing) return;
  const top = dialogs.topDialog(({ visible, mouseEnabled }) => visible && mouseEnabled);
  const wayOut = top?.isModal ? topWayOut(top) : (wayOfBar ?? topWayOut(dialogs));
  if (wayOut) {
    press(wayOut);
  } else if (top?.isModal) {
    // Where the mouse rests nothing was tapped: the next tap there is meant for what comes to light.
    engine.pointer.move(0, 0);
    dialogs.clickOutside();
  }
}

function topWayOut(node: Sprite): Sprite | null {
  if (!node.visible) return null;
  if (waysOut.includes(node.name)) return node;
  for (let place = node.numChildren - 1; place >= 0; place--) {
    const found = topWayOut(node.getChildAt(place)!);
    if (found) return found;
  }
  return null;
}

function press(button: Sprite): void {
  const { x, y } = button.localToGlobal(new Point(button.width / 2, button.height / 2));
  engine.pointer.down(x, y);
  engine.pointer.up(x, y);
}
