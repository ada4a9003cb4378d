/** Kinds of skills, as the skill table numbers them. */
export const ESkillType = {
  normal_skill: 1,
  active_skill: 2,
  passive_skill: 3,
  sweapon_skill: 4,
  ride_skill: 5,
  hero_soul_skill: 6,
} as const;
