import { perRole } from '#core/perRole';
import type { m_activity_shop_info_toc } from '../activity/activityMessages.ts';

/** The activity of the city, with its market. */
export class CityActDataCenter {
  static get instance(): CityActDataCenter {
    return perRole(CityActDataCenter);
  }

  private market: m_activity_shop_info_toc | null = null;

  /** The market, once the server has told of it. */
  getMarkShopVo(): m_activity_shop_info_toc | null {
    return this.market;
  }

  setMarkShopVo(market: m_activity_shop_info_toc): void {
    this.market = market;
  }
}
