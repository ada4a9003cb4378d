import { ConfigManager } from '#core/config/ConfigManager';
import { GameValues } from '#core/GameValues';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { activityHooks } from './activityHooks.ts';

/** Whether an activity of the week is on. If not, the player is told its days. */
export function isActivityOpen(bigType: number): boolean {
  if (activityHooks.openOf(bigType).length > 0) return true;
  const days = ConfigManager.cfg_activity_open_weekCache.get(bigType)?.week;
  if (days) TipsUtil.showTips(`${GameValues.GetWeekCn(days)}开启`);
  return false;
}
