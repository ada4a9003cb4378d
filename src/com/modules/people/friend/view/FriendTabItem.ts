import { ModuleCommand } from '#core/constants/ModuleCommand';
import { TabPageWItem } from '#ui/TabPageWItem';
import type { UITabData } from '#ui/UITabData';
import { FriendDataCenter } from '../FriendDataCenter.ts';

/** A tab of the friends. That of the requests has its red point also while there is no room for more friends. */
export class FriendTabItem extends TabPageWItem {
  private isForRequests!: boolean;

  protected override initData(): void {
    super.initData();
    this.isForRequests = false;
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.RED_CHILD_CHANGE, this, this.showRequests);
  }

  override UpdateItem(tab: UITabData, select: boolean): void {
    super.UpdateItem(tab, select);
    this.isForRequests = tab.redId === FriendDataCenter.RED_REQUESTS;
    this.showRequests();
  }

  private showRequests(): void {
    if (this.isForRequests) this.SetRedPoint(this, FriendDataCenter.instance.requestList.length > 0);
  }
}
