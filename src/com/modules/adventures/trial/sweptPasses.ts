import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrialDataCenter } from './TrialDataCenter.ts';
import type { m_climb_tower_sweep_toc } from './trialMessages.ts';
import { raisedReward } from './trialPrivilege.ts';

/** A pass of a sweep, with the difficulty at which it counts. */
export interface SweptPass {
  isSingle: true;
  pass: number;
  passStar: number;
  rewardList: GoodsVO[];
}

/** All passes of a sweep together. */
export interface SweptTower {
  isSingle: false;
  star: number;
  rewardList: GoodsVO[];
}

/** A sweep of a single floor is short enough to do without a sum. */
const ofFloor = 0;

/** What a sweep has brought, pass by pass, as far as the tower knows how they were cleared. */
export function sweptPasses({ sweep_type, old_pass, new_pass, rewards }: m_climb_tower_sweep_toc) {
  const { instance: trial, difficultStarArr, difficultRewardArr } = TrialDataCenter;
  const passes: SweptPass[] = [];
  let star = 0;
  for (let pass = old_pass + 1; pass <= new_pass; pass++) {
    const row = ConfigManager.cfg_climb_towerCache.get(pass);
    const passStar = trial.GetPassInfo(pass)?.val;
    if (!row || !passStar) return passes;
    star += ConfigManager.cfg_climb_tower_floorCache.get(row.floor)?.[difficultStarArr[passStar - 1]] ?? 0;
    const rewardList = raise(GoodsVO.parseRewards(row, difficultRewardArr[passStar - 1]));
    passes.push({ isSingle: true, pass, passStar, rewardList });
  }
  const sum: SweptTower = { isSingle: false, star, rewardList: GoodsVO.GetPItemToVos(rewards) };
  return sweep_type === ofFloor ? passes : [...passes, sum];
}

/** The tables know nothing of the permanent privilege. */
function raise(rewards: GoodsVO[]): GoodsVO[] {
  const raised = raisedReward(rewards);
  if (!raised?.privilege.isActivate) return rewards;
  const { privilege, goods } = raised;
  return rewards.map((vo) => (vo === goods ? GoodsVO.GetVoByTypeId(vo.typeId, privilege.raised(vo.pieces)) : vo));
}
