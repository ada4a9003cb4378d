/*
 * Shows the gifts for players from the game hall in three tabs, with a line of support beside
 * them. Each tab hands its page one kind of gift. The tabs are built in `initUI`, and `onOpen`
 * then selects the one that the link asks for.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { EventType } from '#engine/core/EventType';
import { QQGamePanelUI } from '#res/qqGame/QQGamePanelUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass } from '#ui/tabs/UITabData';
import { QQConst } from '../QQConst.ts';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';
import { QQGiftListView } from '../view/QQGiftListView.ts';
import { QQGiftView } from '../view/QQGiftView.ts';

const { GAME_NEW, GAME_DAY, GAME_LV } = QQGameDataCenter;
const { TYPE_QQGAME_PRIVILEGE: privilege, PRIVILEGE_XINSHOU, PRIVILEGE_DAILY, PRIVILEGE_ROLE_LEVEL } = QQConst;

/**
 * The single kind is wrapped in a list, because the pages get their kinds in the same form as in
 * the dialog for subscribers.
 */
const tabOf = (id: number, name: string, page: TabPageClass, kind: number) =>
  systemTab(PanelEventConstants.QQ_GAME, id, name, { page, data: { privilege, kinds: [kind] } });

/** Gifts for players who come from the game hall. */
export class QQGameDialog extends QQGamePanelUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(200, 60);
    this.tabs.SetSpace(10);
    this.tabs.array = [
      tabOf(GAME_NEW, '新手礼包', QQGiftView, PRIVILEGE_XINSHOU),
      tabOf(GAME_DAY, '每日礼包', QQGiftView, PRIVILEGE_DAILY),
      tabOf(GAME_LV, '成长礼包', QQGiftListView, PRIVILEGE_ROLE_LEVEL),
    ];
  }

  protected override addClick(): void {
    // The text carries colours and a link, so it is set as markup.
    this.supportTxt.innerHTML = QQConst.getGameTips();
    // The handler refers to `QQConst` by name, so it works with the dialog as its `this`.
    this.supportTxt.on(EventType.LINK, this, QQConst.gameTipsHandler);
  }

  override onOpen(page: { readonly child_id?: number } | null): void {
    // Without a link the gifts for beginners open; a negative index also ends at the first tab.
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(page?.child_id ?? GAME_NEW));
  }
}
