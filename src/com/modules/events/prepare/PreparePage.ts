import { ActivityPage, type EventScreen } from '../timeActivity/ActivityPage.ts';
import { PrepareDataCenter } from './PrepareDataCenter.ts';

/** A page of the preparation. All of them end together. */
export function PreparePage<Screen extends EventScreen>(Base: Screen) {
  abstract class Page extends ActivityPage(Base) {
    protected override get endTime(): number {
      return PrepareDataCenter.instance.end_time;
    }
  }
  return Page;
}
