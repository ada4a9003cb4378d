import { perRole } from '#core/perRole';
/** The hunt, in the theme that runs now. */
export class HuntActivityDataCenter {
  static get instance(): HuntActivityDataCenter {
    return perRole(HuntActivityDataCenter);
  }

  /** In server seconds, as the last of its tabs has told. */
  endTime = 0;
}
