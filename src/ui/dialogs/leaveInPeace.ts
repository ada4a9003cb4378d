import { ModuleCommand } from '#core/constants/ModuleCommand';
import { doings } from '#core/net/Doings';
import { screenAround } from '#core/sight';
import { Dialog } from '#engine/ui/Dialog';
import { FlyAttributeChangeDialog } from '../flyText/FlyAttributeChangeDialog.ts';
import { FlyFightingChangeDialog } from '../flyText/FlyFightingChangeDialog.ts';
import { FlyTexts } from '../flyText/FlyTexts.ts';
import { Toast } from '../tips/Toast.ts';
import type { BaseDialog } from './BaseDialog.ts';
import type { BaseView } from './BaseView.ts';

/**
 * Nothing that shows by itself lies over a result: messages stand above it, and the role's power rolls when it has been
 * read. Whoever has a result open calls `PopUpWindows.clearPopUpWindows` as it goes. It gives way to a place where one
 * gets more of its rewards: whatever comes up there would wait below it.
 */
export function leaveInPeace(result: BaseView): void {
  FlyTexts.isAutoFlyPower = false;
  FlyFightingChangeDialog.putOff();
  FlyAttributeChangeDialog.keepOff(result);
  Toast.keepOff(result);
  result.addEventListener(ModuleCommand.GOODS_PATH_OPEN, result, () =>
    // What is still to be told of it waits until he is back.
    doings.unasked(() => void (screenAround(result) as BaseDialog).giveWay(Dialog.CANCEL)),
  );
}
