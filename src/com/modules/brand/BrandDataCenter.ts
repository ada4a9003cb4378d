/** The exchange of gathered characters. */
export class BrandDataCenter {
  static readonly instance = new BrandDataCenter();

  /** In server seconds. */
  endTime = 0;
}
