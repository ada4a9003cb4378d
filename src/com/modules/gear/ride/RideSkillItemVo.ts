import { ConfigManager } from '#core/config/ConfigManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';

/** The place for a skill of a mount, as a cell shows it. */
export class RideSkillItemVo {
  /** 0 for an empty place. */
  rideSkillId = 0;
  slotIndex = 1;
  isShowSkillName = false;
  /** Whether a tap on the empty place leads to the skill books. */
  isCanLoadSkill = false;
  isLock = false;
  /** Whether the skill's tip has buttons. */
  isShowButton = false;
  private ownLevel = 0;

  constructor(values: Partial<RideSkillItemVo>) {
    Object.assign(this, values);
  }

  /** Sets the level of a skill that isn't the player's. */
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

/** What a mount has in a place, counted from 1. Only the first one opens so far. */
export function skillOfMount({ ride_slots }: GoodsVO, slotIndex: number): RideSkillItemVo {
  const rideSkillId = ride_slots[slotIndex - 1]?.skill_id ?? 0;
  const isLock = slotIndex !== 1;
  return new RideSkillItemVo({ rideSkillId, slotIndex, isLock, isShowSkillName: true });
}
