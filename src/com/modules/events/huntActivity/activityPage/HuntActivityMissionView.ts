import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ActivityMissionPage } from '../../activity/ActivityMissionPage.ts';
import { HuntActivityDataCenter } from '../HuntActivityDataCenter.ts';
import { HuntActivityMissionItem } from '../view/HuntActivityMissionItem.ts';

/** The missions of the hunt. */
export class HuntActivityMissionView extends ActivityMissionPage {
  static readonly subTypes = [ActSubType.HUNT_TAB_10202];
  static override readonly redrawsOn = [ModuleCommand.UPDATE_HUNT_ACTIVITY];

  protected override get rowType() {
    return HuntActivityMissionItem;
  }

  protected override get missions() {
    return HuntActivityDataCenter.instance.missions;
  }

  protected override get endTime(): number {
    return HuntActivityDataCenter.instance.endTime;
  }
}
