/*
 * Makes a score box ask the VIP missions for its gift, while its looks and its tap stay those of
 * ActiveBoxView.
 */
import { VipMissionDataCenter } from '../../vipMission/VipMissionDataCenter.ts';
import { ActiveBoxView } from './ActiveBoxView.ts';

export class VipActiveBoxView extends ActiveBoxView {
  override open(): void {
    VipMissionDataCenter.instance.m_vip_daily_mission_gift_tos(this.configVO.score);
  }
}
