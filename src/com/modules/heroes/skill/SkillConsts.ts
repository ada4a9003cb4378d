/*
 * Gives the display name of a skill type, or an empty string for a type that has none here.
 */
import { ESkillType } from '#core/constants/ESkillType';

const names: Readonly<Record<number, string>> = {
  [ESkillType.normal_skill]: '普通攻击',
  [ESkillType.active_skill]: '主动技能',
  [ESkillType.passive_skill]: '被动技能',
  [ESkillType.sweapon_skill]: '神兵技能',
  [ESkillType.ride_skill]: '坐骑技能',
  [ESkillType.hero_soul_skill]: '战魂技能',
};

export const getSkillTypeName = (kind: number) => names[kind] ?? '';
