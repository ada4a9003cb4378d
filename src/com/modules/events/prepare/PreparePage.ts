import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ActivityPage, type EventScreen } from '../timeActivity/ActivityPage.ts';
import { PrepareDataCenter } from './PrepareDataCenter.ts';

/** All screens of the preparation draw anew with any of its answers. */
export const prepareNews = [ModuleCommand.UPDATE_PREPARE_SGIN_INFO];

/** A page of the preparation. All of them end together. */
export function PreparePage<Screen extends EventScreen>(Base: Screen) {
  abstract class Page extends ActivityPage(Base) {
    static readonly redrawsOn: readonly ModuleCommand[] = prepareNews;

    protected override get endTime(): number {
      return PrepareDataCenter.instance.end_time;
    }
  }
  return Page;
}
