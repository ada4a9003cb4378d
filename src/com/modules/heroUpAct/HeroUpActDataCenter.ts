import { perRole } from '#core/perRole';
/** The activity of growing heroes. */
export class HeroUpActDataCenter {
  static get instance(): HeroUpActDataCenter {
    return perRole(HeroUpActDataCenter);
  }

  /** In server seconds. */
  end_time = 0;
}
