import { roleState } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import type { Label } from '#engine/ui/Label';
import type { BaseDialog } from '#ui/BaseDialog';
import { TipsUtil } from '#ui/TipsUtil';

/**
 * Counts down to the end of an activity, in server seconds. When it comes, the screen goes with a word; one that was
 * opened later only says so.
 */
export function countDown(screen: BaseDialog, label: Label, endTime: number, caption = '剩余时间：'): void {
  const left = () => endTime - roleState.serverTimeSeconds;
  const show = () => {
    label.text = left() > 0 ? caption + DateUtil.AutoChooseShowDHMS(left()) : '已结束';
  };
  const tick = () => {
    show();
    if (left() > 0) return;
    TipsUtil.showTips('活动已结束');
    screen.close();
  };
  screen.timer.clearAll(label);
  if (left() > 0) screen.timer.loop(1000, label, tick);
  show();
}
