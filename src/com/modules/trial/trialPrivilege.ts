import { ForeverPrivilegeVo } from '../foreverPrivilege/ForeverPrivilegeVo.ts';
import { privilegedReward as rewardRaisedBy } from '../foreverPrivilege/privilegedReward.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';

export const { FOREVER_PRIVILEG_TRIAL } = ForeverPrivilegeVo;

/** The permanent privilege of the tower with the reward that it raises; null where it raises none. */
export const privilegedReward = (rewards: readonly GoodsVO[]) => rewardRaisedBy(FOREVER_PRIVILEG_TRIAL, rewards);
