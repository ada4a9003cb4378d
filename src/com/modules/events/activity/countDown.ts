import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import type { Sprite } from '#engine/display/Sprite';
import { dialogs } from '#engine/ui/dialogs';
import type { Label } from '#engine/ui/Label';
import { BaseDialog } from '#ui/dialogs/BaseDialog';
import { TipsUtil } from '#ui/tips/TipsUtil';

/**
 * Shows how long an activity still runs, and closes the screen at its end. A screen that is opened after the end stays:
 * its label only says that it is over. `endTime` is in server seconds, and `lastDay` is how hours, minutes and seconds
 * are written.
 */
export function countDown(
  screen: BaseDialog,
  label: Label,
  endTime: number,
  caption = '剩余时间：',
  lastDay = DateUtil.TYPE_HMS_DEFAULT,
): void {
  const left = () => secondsUntil(endTime);
  const show = () => {
    label.text = left() > 0 ? caption + DateUtil.AutoChooseShowDHMS(left(), lastDay) : '已结束';
  };
  const tick = () => {
    show();
    if (left() <= 0) leaveEnded(screen);
  };
  screen.timer.clearAll(label);
  if (left() > 0) {
    screen.timer.loop(1000, label, tick);
    screen.isEventOver = () => left() <= 0;
  }
  show();
}

/** Closes the screen of an activity that is over, with all that belongs to it, and tells the player why. */
export function leaveEnded(screen: BaseDialog, word = '活动已结束'): void {
  TipsUtil.showTips(word);
  closePopUpsOf(screen);
  screen.close();
}

/** Closes what the player has opened from a screen, such as a choice: it has no meaning without the screen. */
export function closePopUpsOf(screen: BaseDialog): void {
  const isPopUp = (one: Sprite): one is BaseDialog =>
    one instanceof BaseDialog && one.mouseEnabled && !one.isFullScreen;
  const above = dialogs.children.slice(dialogs.getChildIndex(screen) + 1);
  const covering = above.findIndex((one) => one instanceof BaseDialog && one.isFullScreen);
  for (const popUp of above
    .slice(0, covering < 0 ? undefined : covering)
    .filter(isPopUp)
    .reverse())
    popUp.close();
}
