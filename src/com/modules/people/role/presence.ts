/*
 * Turns a player's online flag and last offline time into one coloured label, measured against the
 * server's clock.
 */
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';

interface Player {
  readonly is_online: boolean;
  readonly last_offline_time: number;
}

/** Tells whether another player is there, or how long gone. */
export function presenceOf({ is_online, last_offline_time }: Player): string {
  if (is_online) return ColorUtil.GetColorHtml('在线', ColorUtil.FONT_GREEN);
  const now = roleState.serverTimeSeconds;
  // A `last_offline_time` of 0 is replaced by `now`, which makes the absence 0 seconds.
  const gone = DateUtil.getTargetTime(now - (last_offline_time || now));
  return ColorUtil.GetColorHtml(gone ? `离线${gone}` : '刚离开', ColorUtil.GRAY);
}
