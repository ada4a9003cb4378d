/*
 * Lists the day's challenge rewards and lets the player claim them all with one request. `Refresh`
 * fills the list, the count and the button from the shared `ArenaDataCenter`.
 */
import { ArenaAwardDialogUI } from '#res/arena/ArenaAwardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { ArenaDataCenter } from '../ArenaDataCenter.ts';
import { ArenaAwardItem } from '../view/ArenaAwardItem.ts';

/** Rewards for the challenges of the day. */
export class ArenaAwardDialog extends ArenaAwardDialogUI {
  private rewards!: UIList<ArenaAwardItem>;

  protected override initUI(): void {
    this.rewards = UIList.SetUIList(this, this.list, ArenaAwardItem);
    this.rewards.keepPlacesBy(({ cfg }) => cfg.id);
    this.rewards.SetSpace(0, 3);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnOne, () => {
      this.rewards.sortNext();
      ArenaDataCenter.instance.req_m_arena_op_tos(ArenaDataCenter.OP_TYPE_ALL_AWARD);
    });
  }

  protected override Refresh(): void {
    const rewards = ArenaDataCenter.instance.rewards;
    // Lower states come first, so 2, 0, 1 is shown as 0, 1, 2.
    this.rewards.array = rewards.sort((a, b) => a.state - b.state);
    this.myCount.text = `今日挑战次数：${ArenaDataCenter.instance.daily_chlg_times}`;
    // `some` is false for an empty list, which disables the button too.
    this.btnOne.disabled = !rewards.some(({ isComplete }) => isComplete);
  }
}
