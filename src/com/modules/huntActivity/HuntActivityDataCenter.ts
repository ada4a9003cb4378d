/** The hunt, in the theme that runs now. */
export class HuntActivityDataCenter {
  static readonly instance = new HuntActivityDataCenter();

  /** In server seconds, as the last of its tabs has told. */
  endTime = 0;
}
