import { perRole } from '#core/perRole';
/** The cornucopia. */
export class CornucopiaDataCenter {
  static get instance(): CornucopiaDataCenter {
    return perRole(CornucopiaDataCenter);
  }

  /** In server seconds. */
  act_end_time = 0;
}
