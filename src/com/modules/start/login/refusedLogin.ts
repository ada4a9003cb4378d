import { hooks } from '#core/hooks';
import { LayerManager } from '#core/LayerManager';
import { dialogs } from '#engine/ui/dialogs';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';

let alert: AlertDialog | null = null;

/** Whether an alert that stays says why the player isn't in the game. Questions about unsaved work stay, too, but lower. */
export const isToldWhy = () =>
  dialogs.children.some(
    (child) => child instanceof AlertDialog && child._hold_ && child.zOrder === LayerManager.STAGE_ZORDE_TOPEST,
  );

/** Tells the player why the server doesn't let the account in. Without it the loading screen would wait for ever. */
export const refusedLogin = {
  tell(code: number, reason: string): void {
    // The server may have said why already, in an alert that stays.
    if (isToldWhy()) return;
    const text = reason || TipsUtil.getErrorReason(code) || `错误码:${code}`;
    alert = TipsUtil.showDialog(null, text, '错误提示', () => hooks.platform.logout(), {
      btnType: AlertDialog.TYPE_OK,
    });
    if (!alert) return;
    alert._hold_ = true;
    alert.zOrder = LayerManager.STAGE_ZORDE_TOPEST;
  },

  /** Takes the message away, as a later try has been let in. */
  forget(): void {
    alert?.close();
    alert = null;
  },
};
