/** What the server does with a divine weapon: the `op_type` of a request and its answer. */
export const SweaponOperate = {
  Unlock: 1,
  Star: 2,
  Forge: 3,
  AllForge: 4,
  LianXie: 5,
  SkillOrder: 6,
  RESET: 7,
} as const;
