/*
 * Builds the friend panel with four tabs: friends, requests, search and black list. Opening the
 * dialog and the event UPDATE_FRIEND_TAB both lead to `showTab`, which takes a tab's id, not its
 * position.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { UrlConfig } from '#core/UrlConfig';
import { FriendPanelUI } from '#res/friend/FriendPanelUI';
import { systemTab } from '#ui/tabs/systemTab';
import { UITab } from '#ui/tabs/UITab';
import { FriendAddView } from '../view/FriendAddView.ts';
import { FriendApplyView } from '../view/FriendApplyView.ts';
import { FriendBlackView } from '../view/FriendBlackView.ts';
import { FriendListView } from '../view/FriendListView.ts';
import { FriendTabItem } from '../view/FriendTabItem.ts';

const { FRIEND } = PanelEventConstants;

/** Friends and all who may become friends. */
export class FriendDialog extends FriendPanelUI {
  private tabs!: UITab<FriendTabItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.topIns.p_tab, FriendTabItem, this.viewBox, null, false);
    this.tabs.SetTabSize(152, 60);
    this.tabs.SetSpace(5);
    // The ids 0 and 1 equal RED_GIFTS and RED_REQUESTS in FriendDataCenter, which sets its red
    // points for FRIEND under these numbers. They have to change together.
    this.tabs.array = [
      systemTab(FRIEND, 0, '好友', { page: FriendListView }),
      systemTab(FRIEND, 1, '申请列表', { page: FriendApplyView }),
      UITab.GetItemData(2, '添加好友', null, FriendAddView),
      UITab.GetItemData(3, '黑名单', null, FriendBlackView),
    ];
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_FRIEND_TAB, this, this.showTab);
  }

  /**
   * A link without `child_id` opens the friends, tab 0.
   */
  override onOpen({ child_id = 0 }: Partial<PanelLink>): void {
    this.showTab(child_id);
  }

  private showTab(tab: number): void {
    // Id and position are the same for the four tabs as listed, but `selectedIndex` and `ScrollTo`
    // work with positions.
    const position = this.tabs.getIdToIndex(tab);
    this.tabs.selectedIndex = position;
    this.tabs.ScrollTo(position);
  }
}
