import { screenInFront } from '#core/sight';
import { EventType } from '#engine/core/EventType';
import type { StageEvent } from '#engine/core/StageEvent';
import type { Sprite } from '#engine/display/Sprite';
import { engine } from '#engine/Engine';
import type { Dialog } from '#engine/ui/Dialog';
import { dialogs } from '#engine/ui/dialogs';
import { clickByKey, isEscape, wayOutOf } from '#engine/ui/escapeKey';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { DialogLoadingProgress } from '#ui/dialogs/DialogLoadingProgress';

/**
 * On a keyboard, Escape does what the way out of the topmost screen does, or a tap beside a pop-up. The bottom bar may
 * have taken the place of the screens' own ways.
 */
export function leaveByEscape(event: StageEvent, wayOfBar: Sprite | null): void {
  if (!isEscape(event) || GuideMgr.ins.isHolding) return;
  GuideMgr.ins.leaveHints();
  const top = screenInFront();
  if (DialogLoadingProgress.instance.covers(top)) return;
  const wayOut = top?.isModal ? wayOutOf(top) : (wayOfBar ?? wayOutOf(dialogs));
  if (wayOut) clickByKey(wayOut);
  else if (top && endsWithTap(top)) engine.pointer.replaceClick(() => top.tappedBeside());
}

/** Whether a tap closes a dialog. Some small ones stand alone, and end with a tap on themselves. */
const endsWithTap = (dialog: Dialog) => dialog.isModal || (dialog.zOrder >= 0 && dialog.hasListener(EventType.CLICK));
