import { perRole } from '#core/perRole';
import type { m_spring_act_info_toc } from './springShopMessages.ts';

/** `act_status` of a festival that only closes its shops. */
const closing = 3;

/** The spring festival. */
export class SpringShopDataCenter {
  static get instance(): SpringShopDataCenter {
    return perRole(SpringShopDataCenter);
  }

  springInfo: m_spring_act_info_toc | null = null;

  /** In server seconds; 0 without a festival. */
  get endTime(): number {
    const time = this.springInfo?.end_time;
    if (!time) return 0;
    return time.act_status === closing ? time.close_time : time.end_time;
  }
}
