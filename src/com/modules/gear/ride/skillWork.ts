import { TipsUtil } from '#ui/tips/TipsUtil';
import { RideDataCenter } from './RideDataCenter.ts';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';

const { TYPE_CHANGE_SKILL } = RideDataCenter;

/** Works on a skill through the mount that has learnt it. Where a skill is forgotten, 0 takes its place. */
export function workOnSkill(type: number, skillId: number, slot = 0, skill_id = skillId): void {
  const mount = RideSkillDataCenter.instance.getRideSkillBelongRide(skillId);
  // A book can begin anew without a mount, too.
  if (!mount && type !== TYPE_CHANGE_SKILL) {
    TipsUtil.showTips(`技能未找到对应坐骑, rideSkillId = ${skillId}`);
    return;
  }
  const { hero_id = 0, oid: goods_id = 0 } = mount ?? {};
  RideDataCenter.instance.m_ride_upgrade_tos({ type, hero_id, goods_id, slot, skill_id });
}

/** Brings a skill back to its first level, if the player wants that. */
export function askForReset(skillId: number): void {
  const text = '重置坐骑技能将初始化坐骑技能等级，<br/>返还技能升级消耗的坐骑技能点，是否继续？';
  TipsUtil.showDialog(null, text, '提示', () => workOnSkill(TYPE_CHANGE_SKILL, skillId));
}
