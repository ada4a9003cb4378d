/*
 * Shows the offers kept by the data center, either everybody's or only the player's own. Both tab
 * buttons go through `showOffers`, which stores the choice in `isAll` and redraws. Opening asks
 * the server for the offers and meanwhile draws those already there.
 */
import { roleState } from '#core/roleState';
import { BrandSwapDialogUI } from '#res/brand/BrandSwapDialogUI';
import { UIList } from '#ui/lists/UIList';
import { BrandDataCenter } from '../BrandDataCenter.ts';
import { BrandSwapItem } from '../view/BrandSwapItem.ts';

/** Cards that players offer for others. */
export class BrandSwapDialog extends BrandSwapDialogUI {
  /** It also opens once the player’s own offer is published, unless he has gone on by then. */
  override isLookup = true;
  private offers!: UIList<BrandSwapItem>;
  private isAll = true;

  protected override initUI(): void {
    this.offers = UIList.SetUIList(this, this.list, BrandSwapItem);
    this.offers.SetSpace(0, 8);
    this.offers.isBoxCenter = true;
    this.emptyTips.UpdateInfo('主公，暂时没有字牌交换');
  }

  protected override addClick(): void {
    this.addOnClick(this, this.allBtn, () => this.showOffers(true));
    this.addOnClick(this, this.myBtn, () => this.showOffers(false));
  }

  override onOpen(): void {
    BrandDataCenter.instance.m_gather_activity_swap_info_tos_req();
    this.Refresh();
  }

  private showOffers(isAll: boolean): void {
    this.isAll = isAll;
    this.Refresh();
  }

  protected override Refresh(): void {
    this.allBtn.selected = this.isAll;
    this.myBtn.selected = !this.isAll;
    const { swap_list } = BrandDataCenter.instance;
    // With offers from roles 7, 9 and 7, role 7 sees three under the first tab and two under the
    // second.
    const shown = this.isAll ? swap_list : swap_list.filter(({ role_id }) => role_id === roleState.myRoleID);
    this.offers.array = shown;
    // Judged after filtering, so the hint also appears when only others have offers.
    this.emptyTips.visible = shown.length === 0;
  }
}
