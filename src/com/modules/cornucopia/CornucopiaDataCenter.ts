/** The cornucopia. */
export class CornucopiaDataCenter {
  static readonly instance = new CornucopiaDataCenter();

  /** In server seconds. */
  act_end_time = 0;
}
