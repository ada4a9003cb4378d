import { ActBigType } from '#core/constants/ActBigType';
import { request } from '#core/net/send';
import { perRole } from '#core/perRole';
import { m_activity_info_tos, type p_activity_list } from '../activity/activityMessages.ts';
import type { m_rank_activity_info_toc } from './timeActivityMessages.ts';

/** The activities of one big type, as far as the main screen asks for them. */
class TimeRankBigTypeVO {
  /** By sub type, in server seconds. */
  private readonly ends = new Map<number, number>();

  setEndTime(subType: number, endTime: number): void {
    this.ends.set(subType, endTime);
  }

  /** The latest end among them, 0 without any. */
  getActFirstEndTime(): number {
    return Math.max(0, ...this.ends.values());
  }
}

/** The hub of the timed activities. */
export class TimeActivityDataCenter {
  static get instance(): TimeActivityDataCenter {
    return perRole(TimeActivityDataCenter);
  }

  /** Each activity answers with a message of its own. */
  readonly m_activity_info_tos = request(m_activity_info_tos, 'big_type', 'type');

  private readonly bigTypes = new Map<number, TimeRankBigTypeVO>();

  getBigTypeVo(bigType: number): TimeRankBigTypeVO | undefined {
    return this.bigTypes.get(bigType);
  }

  /** All activities that are open now. The races tell of themselves. */
  setOpenList(list: readonly p_activity_list[]): void {
    const open = list.filter(({ type_list }) => type_list.length > 0).map(({ big_type }) => big_type);
    for (const bigType of this.bigTypes.keys()) {
      if (bigType !== ActBigType.LIMIT_TIME_RANK && !open.includes(bigType)) this.bigTypes.delete(bigType);
    }
    for (const bigType of open) {
      if (!this.bigTypes.has(bigType)) this.bigTypes.set(bigType, new TimeRankBigTypeVO());
    }
  }

  setRankInfo({ type, end_time }: m_rank_activity_info_toc): void {
    const races = this.bigTypes.get(ActBigType.LIMIT_TIME_RANK) ?? new TimeRankBigTypeVO();
    races.setEndTime(type, end_time);
    this.bigTypes.set(ActBigType.LIMIT_TIME_RANK, races);
  }

  /** The hub always has something to show: at least the preview of the week. */
  static isIconOpen(): boolean {
    return true;
  }
}
