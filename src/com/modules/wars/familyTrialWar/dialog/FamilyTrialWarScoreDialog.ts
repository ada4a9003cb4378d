/*
 * Lists the cities of the trials by the state of their rewards, and claims all waiting rewards
 * with one button. The button works only while can_fetch_list holds a city, so it is disabled as
 * long as no info has come.
 */
import { FamilyTrialWarScoreDialogUI } from '#res/familytrialwar/FamilyTrialWarScoreDialogUI';
import { UIList } from '#ui/lists/UIList';
import { Claim, FamilyTrialWarDataCenter, RewardState } from '../FamilyTrialWarDataCenter.ts';
import { FamilyTrialWarScoreItem } from '../view/FamilyTrialWarScoreItem.ts';

/**
 * The index is the sorting group: Waiting gives 0 and comes first, Taken gives 2 and comes last.
 */
const order = [RewardState.Waiting, RewardState.Ahead, RewardState.Taken] as readonly number[];

/** What each taken city brings to every member. */
export class FamilyTrialWarScoreDialog extends FamilyTrialWarScoreDialogUI {
  private cities!: UIList<FamilyTrialWarScoreItem>;

  protected override initUI(): void {
    this.cities = UIList.SetUIList(this, this.taskList, FamilyTrialWarScoreItem);
    this.cities.keepPlacesBy(({ id }) => id);
    this.cities.SetSpace(0, 8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.onekey, () => {
      this.cities.sortNext();
      FamilyTrialWarDataCenter.instance.m_fmlwar_fb_op_tos(Claim.AllOrRank, 0);
    });
  }

  override onOpen(): void {
    this.Refresh();
  }

  protected override Refresh(): void {
    const trial = FamilyTrialWarDataCenter.instance;
    const groupOf = ({ id }: { id: number }) => order.indexOf(trial.rewardStateOf(id));
    // Sorting is stable, so cities in the same state keep the order that they have in goals.
    this.cities.array = trial.goals.sort((one, other) => groupOf(one) - groupOf(other));
    const isWaiting = (trial.info?.can_fetch_list.length ?? 0) > 0;
    this.onekey.disabled = !isWaiting;
    this.SetRedPoint(this.onekey, isWaiting);
  }
}
