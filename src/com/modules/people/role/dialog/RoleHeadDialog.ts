/*
 * Gathers the pages for the player's looks under one row of tabs. initUI decides from the game's
 * switches which tabs exist, and onOpen then selects one by its id, so the tabs must be in place
 * before a selection is made. Opening also asks the server for the current looks.
 */
import { given, type None } from '#core/EventData';
import { GameValues } from '#core/GameValues';
import { GlobalConfig } from '#core/GlobalConfig';
import { UrlConfig } from '#core/UrlConfig';
import { RoleHeadDialogUI } from '#res/role/RoleHeadDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { RoleTitleView } from '../../title/RoleTitleView.ts';
import { LookTab } from '../looks.ts';
import { RoleDataCenter } from '../RoleDataCenter.ts';
import { RoleChatSkinView } from '../view/RoleChatSkinView.ts';
import { RoleHeadFrameView } from '../view/RoleHeadFrameView.ts';
import { RoleHeadView } from '../view/RoleHeadView.ts';
import { RoleShowView } from '../view/RoleShowView.ts';

/** How the player shows himself to others. */
export class RoleHeadDialog extends RoleHeadDialogUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.resName = [UrlConfig.ROLE_RES, UrlConfig.CHAT_SKIN_RES];
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(112, 60);
    this.tabs.SetSpace(5);
    const isWhole = !GameValues.isGameVersion;
    // Tabs that are switched off are left out of the array instead of hidden, so the position of a
    // later tab depends on those before it: Appearance is at index 2 with the head frames and at
    // index 1 without them.
    this.tabs.array = [
      UITab.GetItemData(LookTab.Head, '头像', null, RoleHeadView),
      ...(GlobalConfig.showRecharge ? [UITab.GetItemData(LookTab.HeadFrame, '头像框', null, RoleHeadFrameView)] : []),
      UITab.GetItemData(LookTab.Appearance, '展示形象', null, RoleShowView),
      ...(isWhole ? [UITab.GetItemData(LookTab.Title, '称号', null, RoleTitleView)] : []),
      ...(isWhole ? [UITab.GetItemData(LookTab.ChatBubble, '聊天气泡', null, RoleChatSkinView)] : []),
    ];
  }

  override onOpen(tab: number | None): void {
    // Heroes that the player has won since the last time bring looks with them.
    RoleDataCenter.instance.m_profile_info_tos();
    // Callers name a tab by its id, which has to be turned into a position because positions
    // shift. Without a given tab, the heads are chosen.
    this.tabs.selectedIndex = this.tabs.getIdToIndex(given(tab) ?? LookTab.Head);
  }
}
