import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import type { UITabData } from '#ui/tabs/UITabData';
import { FriendDataCenter } from '../FriendDataCenter.ts';

/** A tab of the friends. That of the requests has its red point also while there is no room for more friends. */
export class FriendTabItem extends TabPageWItem {
  override UpdateItem(tab: UITabData, select: boolean): void {
    super.UpdateItem(tab, select);
    if (tab.redId !== FriendDataCenter.RED_REQUESTS) return;
    this.SetRedPoint(this, FriendDataCenter.instance.requestList.length > 0);
  }
}
