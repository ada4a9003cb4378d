import { perRole } from '#core/perRole';
/** The exchange of gathered characters. */
export class BrandDataCenter {
  static get instance(): BrandDataCenter {
    return perRole(BrandDataCenter);
  }

  /** In server seconds. */
  endTime = 0;
}
