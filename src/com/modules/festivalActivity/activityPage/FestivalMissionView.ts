/*
 * Supplies the shared mission page with the festival's row type and with the missions of the
 * page's own activity type. The list is fetched from the data center at each read, not stored
 * here.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { ActivityMissionPage } from '../../activity/ActivityMissionPage.ts';
import { TimeActivityDataCenter } from '../../timeActivity/TimeActivityDataCenter.ts';
import { FestivalActivityDataCenter } from '../FestivalActivityDataCenter.ts';
import { FestivalMissionItem } from '../view/FestivalMissionItem.ts';

/** The missions of a festival; each day may bring others. */
export class FestivalMissionView extends ActivityMissionPage {
  static readonly subTypes = [ActSubType.FESTIVAL_MISSION_YUANDAN, ActSubType.FESTIVAL_MISSION_SHENGDAN];
  static override readonly redrawsOn = [ModuleCommand.UPDATE_FESTIVAL_MISSION];

  protected override get rowType() {
    return FestivalMissionItem;
  }

  protected override get missions() {
    return FestivalActivityDataCenter.instance.getMissionList(this.bigType);
  }

  protected override addEvent(): void {
    // A new day only sends a request. The handler changes nothing on the page, which keeps its old
    // missions until an update is announced.
    this.addEventListener(ModuleCommand.CHANGE_DAY, this, () => {
      TimeActivityDataCenter.instance.m_activity_info_tos(this.bigType, this.subType);
    });
  }
}
