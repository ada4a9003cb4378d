import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import type { UITabData } from '#ui/tabs/UITabData';

/** An activity, or a kind of its missions; its data tells whether a reward waits there. */
export class FashionTabItem extends TabPageWItem {
  override UpdateItem(tab: UITabData<boolean>, select: boolean): void {
    super.UpdateItem(tab, select);
    this.SetRedPoint(this, tab.data);
  }
}
