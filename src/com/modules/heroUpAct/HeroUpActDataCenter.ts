/** The activity of growing heroes. */
export class HeroUpActDataCenter {
  static readonly instance = new HeroUpActDataCenter();

  /** In server seconds. */
  end_time = 0;
}
