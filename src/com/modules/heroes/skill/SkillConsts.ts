/** Kinds of skills, as the skill table numbers them. */
export const ESkillType = {
  normal_skill: 1,
  active_skill: 2,
  passive_skill: 3,
  sweapon_skill: 4,
  ride_skill: 5,
  hero_soul_skill: 6,
} as const;

const names: Readonly<Record<number, string>> = {
  [ESkillType.normal_skill]: '普通攻击',
  [ESkillType.active_skill]: '主动技能',
  [ESkillType.passive_skill]: '被动技能',
  [ESkillType.sweapon_skill]: '神兵技能',
  [ESkillType.ride_skill]: '坐骑技能',
  [ESkillType.hero_soul_skill]: '战魂技能',
};

export const getSkillTypeName = (kind: number) => names[kind] ?? '';
