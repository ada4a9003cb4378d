/*
 * Lists the tiers of damage by state and lets the player take all waiting rewards at once. Refresh
 * reads the tiers from the config table and their states from RankDataCenter; the button of a
 * single tier belongs to its row.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MoneyTransformUtil } from '#core/util/MoneyTransformUtil';
import { RankDataCenter } from '#modules/people/rank/RankDataCenter';
import { RandomBossRewardDialogUI } from '#res/randomBoss/RandomBossRewardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { RandomBossDataCenter, TierState } from '../RandomBossDataCenter.ts';
import { WorldBossRankRewardItem } from '../view/WorldBossRankRewardItem.ts';

const stateOf = ({ id }: { id: number }) => RankDataCenter.instance.getworldBossSumRewardState(id);

/** The rewards for a day's damage: those that wait first, those that are taken last. */
export class WorldBossRewardDialog extends RandomBossRewardDialogUI {
  private tiers!: UIList<WorldBossRankRewardItem>;

  protected override initUI(): void {
    this.tiers = UIList.SetUIList(this, this.boxReward, WorldBossRankRewardItem);
    this.tiers.keepPlacesBy(({ id }) => id);
    this.tiers.SetSpace(0, 6);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.getBtn, () => {
      // Called before the request, so that it is already in force when the answer arrives.
      this.tiers.sortNext();
      // The id is 0 because is_all asks for all tiers, not for a certain one.
      RandomBossDataCenter.instance.m_world_boss_fetch_tos(0, true);
    });
  }

  override onOpen(): void {
    RandomBossDataCenter.instance.m_world_boss_rewards_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const hurt = RandomBossDataCenter.instance.world_boss_info?.acc_hurt ?? 0;
    this.powerTxt.text = `今日累计伤害:${MoneyTransformUtil.MoneyFormat(hurt)}`;
    const tiers = [...ConfigManager.cfg_world_boss_hurt_rewardsCache.values()];
    // Each call filters into a new array, so the sorting below leaves tiers as it is.
    const inState = (state: number) => tiers.filter((tier) => stateOf(tier) === state);
    const ready = inState(TierState.Ready).sort((a, b) => a.id - b.id);
    const taken = inState(TierState.Taken).sort((a, b) => a.id - b.id);
    // If tier 1 is taken, 2 and 3 are ready and 4 is waiting, the order is 2, 3, 4, 1. Waiting
    // tiers keep the order of the table.
    this.tiers.array = [...ready, ...inState(TierState.Waiting), ...taken];
    this.getBtn.gray = ready.length === 0;
  }
}
