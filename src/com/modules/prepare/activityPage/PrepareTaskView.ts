import { ActSubType } from '#core/constants/ActSubType';
import { ActivityMissionPage } from '../../activity/ActivityMissionPage.ts';
import { PrepareDataCenter } from '../PrepareDataCenter.ts';
import { prepareNews } from '../PreparePage.ts';
import { PrepareTaskItem } from '../view/PrepareTaskItem.ts';

/** The missions of the preparation. */
export class PrepareTaskView extends ActivityMissionPage {
  static readonly subTypes = [ActSubType.PREPARE_TASK];
  static override readonly redrawsOn = prepareNews;

  protected override get rowType() {
    return PrepareTaskItem;
  }

  protected override get missions() {
    return PrepareDataCenter.instance.mission_list;
  }

  protected override get endTime(): number {
    return PrepareDataCenter.instance.end_time;
  }
}
