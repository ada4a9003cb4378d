/*
 * Lists the festival's riddles as lanterns. The riddles are asked for once, when the view is
 * built, and Refresh draws whatever the data centre holds by then.
 */
import { SpringShopListViewUI } from '#res/springShop/SpringShopListViewUI';
import { UIList } from '#ui/lists/UIList';
import { askFor } from '../festivalParts.ts';
import { SpringShopDataCenter } from '../SpringShopDataCenter.ts';
import { SpringShopDengItem } from './SpringShopDengItem.ts';

/** Lanterns with riddles. */
export class SpringShopDengView extends SpringShopListViewUI {
  private lanterns!: UIList<SpringShopDengItem>;

  protected override initUI(): void {
    this.lanterns = UIList.SetUIList(this, this.listBox, SpringShopDengItem);
    this.lanterns.SetSpace(10, 36);
    askFor(SpringShopDataCenter.SUB_TYPE_SPRING_DENG_MI);
  }

  protected override Refresh(): void {
    // Until exam_info is there, the list is simply empty.
    this.lanterns.array = SpringShopDataCenter.instance.exam_info?.exam_list ?? [];
  }
}
