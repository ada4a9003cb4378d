import type { GoodsVO } from '../goods/GoodsVO.ts';

/** What the mounts' skills and their collection book know. Each puts its own question here at start-up. */
export const rideHooks = {
  /** The skill of one of the mount's places can be raised. */
  CheckIsRideSkillCanLevelUp: (_mount: GoodsVO): boolean => false,
  /** A level of the collection book can be activated. */
  CheckTuJianLevelSum: (): boolean => false,
};
