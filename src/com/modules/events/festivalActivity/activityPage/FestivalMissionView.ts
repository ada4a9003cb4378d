/*
 * Shows the missions of either festival with one class: `bigType` picks the list from
 * FestivalActivityDataCenter, and FestivalMissionItem draws the rows.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { ActivityMissionPage } from '../../activity/ActivityMissionPage.ts';
import { FestivalActivityDataCenter } from '../FestivalActivityDataCenter.ts';
import { FestivalMissionItem } from '../view/FestivalMissionItem.ts';

/** The missions of a festival. */
export class FestivalMissionView extends ActivityMissionPage {
  static readonly subTypes = [ActSubType.FESTIVAL_MISSION_YUANDAN, ActSubType.FESTIVAL_MISSION_SHENGDAN];
  protected override get rowType() {
    return FestivalMissionItem;
  }

  /**
   * Empty until the first list has come.
   */
  protected override get missions() {
    return FestivalActivityDataCenter.instance.getMissionList(this.bigType);
  }
}
