/*
 * Feeds the shared rank view from the activity's config and its stored power. Ranks and rewards go
 * by one key, which is 0 without a config.
 */
import { UpgradeRankView } from '../../upgradeAct/UpgradeRankView.ts';
import { HeroUpActDataCenter } from '../HeroUpActDataCenter.ts';

export class HeroUpActRankRewardView extends UpgradeRankView {
  protected get rankKey(): number {
    return HeroUpActDataCenter.instance.getMiscCfg()?.rank_key ?? 0;
  }

  protected get rewardKey(): number {
    return this.rankKey;
  }

  protected get power(): number {
    return HeroUpActDataCenter.instance.max_power;
  }

  protected override get showsHeroes(): boolean {
    return true;
  }
}
