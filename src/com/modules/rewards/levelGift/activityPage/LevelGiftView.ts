/*
 * Lists the offered level gift and the later ones on a page of the timed activities. Refresh takes
 * the rows from giftsToCome, which are sorted by level already. While no gift is offered that list
 * is empty, and so is the page.
 */
import { ActSubType } from '#core/constants/ActSubType';
import { LevelGiftViewUI } from '#res/levelGift/LevelGiftViewUI';
import { UIList } from '#ui/lists/UIList';
import { LevelGiftDataCenter } from '../LevelGiftDataCenter.ts';
import { LevelGiftItem } from '../view/LevelGiftItem.ts';

/** The gifts for the role's levels. The one that is offered now stands first. */
export class LevelGiftView extends LevelGiftViewUI {
  static readonly subTypes = [ActSubType.CONTINUE_LOTTERY_ACT];
  private gifts!: UIList<LevelGiftItem>;

  protected override initUI(): void {
    this.gifts = UIList.SetUIList(this, this.giftBox, LevelGiftItem);
    this.gifts.SetSpace(0, 8);
  }

  protected override Refresh(): void {
    this.gifts.array = LevelGiftDataCenter.instance.giftsToCome;
  }
}
