import { secondsUntil } from '#core/roleState';
import { DateUtil } from '#core/util/DateUtil';
import { DataCenter } from '../login/DataCenter.ts';

/** The time left, as a clock that days go before; null at the end. */
export function getEndTimeDescTip(endTime: number): string | null {
  const left = secondsUntil(endTime);
  if (left === 0) return null;
  return left >= DataCenter.secondsPerDay ? DateUtil.GetDHMS(left, '{0}:{1}') : DateUtil.GetHMS(left);
}

/** The time until the opening in its largest unit; null when it has come. */
export function getOpenDescTip(openTime: number): string | null {
  const left = secondsUntil(openTime);
  if (left === 0) return null;
  return `${DateUtil.getTargetTime(left) || `${left}秒`}后开启`;
}
