import type { Sprite } from '#engine/display/Sprite';
import { FlyAttributeChangeDialog } from './flyText/FlyAttributeChangeDialog.ts';
import { FlyFightingChangeDialog } from './flyText/FlyFightingChangeDialog.ts';
import { FlyTexts } from './flyText/FlyTexts.ts';
import { Toast } from './Toast.ts';

/**
 * Nothing that shows by itself lies over a result: messages stand above it, and the role's power rolls when it has been
 * read. Whoever has a result open calls `PopUpWindows.clearPopUpWindows` as it goes.
 */
export function leaveInPeace(result: Sprite): void {
  FlyTexts.isAutoFlyPower = false;
  FlyFightingChangeDialog.putOff();
  FlyAttributeChangeDialog.keepOff(result);
  Toast.keepOff(result);
}
