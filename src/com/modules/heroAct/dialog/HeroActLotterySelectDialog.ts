/*
 * Shows the heroes who can be the rare one, marks the current one and reports the player's pick
 * through the callback that came with the opening event. Until OK is tapped the pick lives only in
 * the list's selectedIndex; cancelling drops it.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { HeroActLotterySelectDialogUI } from '#res/heroAct/HeroActLotterySelectDialogUI';
import { UIList } from '#ui/UIList';
import { HeroActLotterySelectItem } from '../view/HeroActLotterySelectItem.ts';

type PoolRow = ConfigManager.cfg_hero_act_lottery;

interface Choice {
  readonly listData: readonly PoolRow[];
  readonly select_id: number;
  /**
   * Gets the key of the chosen row, not its place in the list.
   */
  readonly choose: (key: number) => void;
}

declare module '#core/EventData' {
  interface EventData {
    OPEN_HERO_ACT_LOTTERY_SELECT_GOODS_DIALOG: Choice;
  }
}

/** Who shall be the rare hero of the draw. */
export class HeroActLotterySelectDialog extends HeroActLotterySelectDialogUI {
  private choice!: Choice;
  private heroes!: UIList<HeroActLotterySelectItem>;

  protected override initUI(): void {
    // The tap handler is empty because the list keeps the selected row itself.
    this.heroes = UIList.SetUIList(this, this.listBox, HeroActLotterySelectItem, () => {}, false);
    this.heroes.SetRepeat(4, 2);
    this.heroes.SetSpace(24, 10);
    this.heroes.isBoxCenter = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnCancel, () => this.close());
    this.addOnClick(this, this.btnOk, () => {
      // With an empty list there is no such row: the dialog closes and choose is not called.
      const chosen = this.choice.listData[this.heroes.selectedIndex];
      if (chosen) this.choice.choose(chosen.key);
      this.close();
    });
  }

  override onOpen(choice: Choice): void {
    this.choice = choice;
    this.heroes.array = choice.listData;
    const current = choice.listData.findIndex(({ key }) => key === choice.select_id);
    // An unknown select_id gives -1, which becomes 0: the first hero is marked, and OK without a
    // tap chooses him.
    this.heroes.selectedIndex = Math.max(0, current);
  }
}
