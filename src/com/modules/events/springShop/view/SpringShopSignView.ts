/*
 * Lists the sign-in days and the gifts for days signed. It asks for the data once, when built, and
 * Refresh draws the days and gifts from it; signing itself is left to the items, which send their
 * own requests.
 */
import { SpringShopSignViewUI } from '#res/springShop/SpringShopSignViewUI';
import { UIList } from '#ui/lists/UIList';
import { askFor, showGifts } from '../festivalParts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { SpringShopSignViewItem } from './SpringShopSignViewItem.ts';

const { SUB_TYPE_SPRING_SIGN: part } = SpringShopDataCenter;

/** The seven days of the festival. */
export class SpringShopSignView extends SpringShopSignViewUI {
  private days!: UIList<SpringShopSignViewItem>;

  protected override initUI(): void {
    this.days = UIList.SetUIList(this, this.dayBox, SpringShopSignViewItem);
    this.days.keepPlacesBy(({ sign_id }) => sign_id);
    this.days.SetSpace(0, 6);
    askFor(part);
  }

  protected override Refresh(): void {
    this.days.array = SpringShopDataCenter.instance.signVos;
    showGifts(this.gifts, part, '天');
  }
}
