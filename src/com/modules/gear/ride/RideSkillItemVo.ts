import { ConfigManager } from '#core/config/ConfigManager';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';

/** The place for a skill of a mount, as a cell shows it. */
export class RideSkillItemVo {
  /** 0 for an empty place. */
  rideSkillId = 0;
  slotIndex = 1;
  isShowSkillName = false;
  /** A tap on the empty place leads to the skill books. */
  isCanLoadSkill = false;
  isLock = false;
  /** The skill's tip has buttons. */
  isShowButton = false;
  private ownLevel = 0;

  /** Of a skill that isn't the player's. */
  setLevel(level: number): void {
    this.ownLevel = level;
  }

  get level(): number {
    return this.ownLevel || RideSkillDataCenter.instance.getMyRideSkillLevel(this.rideSkillId);
  }

  get cfgSkill(): ConfigManager.cfg_skill | undefined {
    return ConfigManager.cfg_skillCache.get(this.rideSkillId);
  }

  get cfgRideSkill(): ConfigManager.cfg_ride_skill | undefined {
    return ConfigManager.getCfgRideSkill(this.rideSkillId, this.level);
  }
}
