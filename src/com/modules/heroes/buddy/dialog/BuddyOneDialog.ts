/*
 * Lists the fates of one hero type, in the order of `sortFates`, or shows a text if there are
 * none. The type is kept in `heroType`, so that a later `Refresh` can look the fates up again.
 */
import { BuddyOneDialogUI } from '#res/buddy/BuddyOneDialogUI';
import { UIList } from '#ui/lists/UIList';
import { BuddyDataCenter } from '../BuddyDataCenter.ts';
import { sortFates } from '../BuddyVo.ts';
import { BuddyItem } from '../view/BuddyItem.ts';

/** The fates in which a hero has a part. */
export class BuddyOneDialog extends BuddyOneDialogUI {
  private heroType!: number;
  private fates!: UIList<BuddyItem>;

  protected override initUI(): void {
    this.fates = UIList.SetUIList(this, this.listBox, BuddyItem);
    this.fates.SetSpace(0, 10);
  }

  override onOpen(heroType: number): void {
    this.heroType = heroType;
    // Set before `Refresh` fills the list, as `BuddyItem` reads the owner from it to put his head
    // first.
    this.fates.parameter = { heroId: heroType };
    this.Refresh();
  }

  protected override Refresh(): void {
    const fates = BuddyDataCenter.instance.getOneHero(this.heroType);
    this.emptyTxt.visible = fates.length === 0;
    this.fates.array = sortFates(fates);
  }
}
