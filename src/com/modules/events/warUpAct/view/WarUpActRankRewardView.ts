/*
 * Supplies the base class with its keys and the power of both teams. The ranking list comes from
 * the activity's row, but the rewards from a fixed key, so one can change without the other.
 */
import { RankKeys } from '#core/constants/RankKeys';
import { UpgradeRankView } from '../../upgradeAct/UpgradeRankView.ts';
import { WarUpActDataCenter } from '../WarUpActDataCenter.ts';

export class WarUpActRankRewardView extends UpgradeRankView {
  protected get rankKey(): number {
    return WarUpActDataCenter.instance.getMiscCfg()?.rank_key ?? 0;
  }

  protected get rewardKey(): number {
    return RankKeys.RANK_KEY_WAR_ACT_HURT;
  }

  protected get power(): number {
    return WarUpActDataCenter.instance.getRoleTotalPower();
  }
}
