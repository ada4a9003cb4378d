import { perRole } from '#core/perRole';
/** The exchange of gathered characters. */
export class BrandDataCenter {
  /** The red point of the exchange. */
  static readonly DUI_HUAN = 1;

  static get instance(): BrandDataCenter {
    return perRole(BrandDataCenter);
  }

  /** In server seconds. */
  endTime = 0;
}
