import { ConfigManager } from '#core/config/ConfigManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { TrialDataCenter } from './TrialDataCenter.ts';
import type { m_climb_tower_sweep_toc } from './trialMessages.ts';
import { raisedReward } from './trialPrivilege.ts';

/** A swept pass with the stars that it had brought. */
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

/** A sweep of a single floor shows no sum. */
const ofFloor = 0;

/** The rows for a sweep: pass by pass, and the sum. Ends at a pass whose stars the client doesn't know. */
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

/** Adds what the permanent privilege brings: the tables don't contain it. */
function raise(rewards: GoodsVO[]): GoodsVO[] {
  const raised = raisedReward(rewards);
  if (!raised?.privilege.isActivate) return rewards;
  const { privilege, goods } = raised;
  return rewards.map((vo) => (vo === goods ? GoodsVO.GetVoByTypeId(vo.typeId, privilege.raised(vo.pieces)) : vo));
}
