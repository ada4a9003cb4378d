/*
 * Keeps the line with the remaining time up to date by the server's clock, once a second.
 */
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import type { RichText } from '#engine/ui/RichText';
import type { BaseDialog } from '#ui/dialogs/BaseDialog';

/** Counts down until a shop closes. Its dialog closes with it. */
export function countDownTo(endTime: number, dialog: BaseDialog & { readonly timeTxt: RichText }): void {
  const show = () => {
    const left = endTime - roleState.serverTimeSeconds;
    // At 0 the dialog still stands; it closes at -1.
    if (left < 0) dialog.close();
    else dialog.timeTxt.innerHTML = `${ColorUtil.GetColorHtml(DateUtil.GetHMS(left), ColorUtil.FONT_GREEN)}后离开`;
  };
  // Each info message starts a countdown, so the previous one is cleared first.
  dialog.timer.clearAll(dialog.timeTxt);
  dialog.timer.loop(1000, dialog.timeTxt, show);
  // Without this the text would stay empty for a second.
  show();
}
