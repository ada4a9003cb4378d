/*
 * Offers an introduction and three tabs of gifts to subscribers. Each gift tab hands its page a
 * privilege and the kinds to show, so the same page classes serve different gifts. `initUI` has to
 * build the tabs before `onOpen` can choose one. `Refresh` draws what depends on the subscription
 * and on the hosting page.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { QQGameBlueDiamonPanelUI } from '#res/qqGame/QQGameBlueDiamonPanelUI';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { TabPageClass } from '#ui/tabs/UITabData';
import { QQConst } from '../QQConst.ts';
import { QQGameDataCenter } from '../QQGameDataCenter.ts';
import { QQGameBlueIntroView } from '../view/QQGameBlueIntroView.ts';
import { QQGiftListView } from '../view/QQGiftListView.ts';
import { QQGiftView } from '../view/QQGiftView.ts';

const { BLUE_INFO, BLUE_GIFT, BLUE_DAY, BLUE_LV, dailyGifts } = QQGameDataCenter;
const { TYPE_BLUE_PRIVILEGE: privilege, PRIVILEGE_XINSHOU, PRIVILEGE_ROLE_LEVEL } = QQConst;
const { QQ_BLUE_DIAMON } = PanelEventConstants;

const tabOf = (id: number, name: string, page: TabPageClass, kinds: readonly number[]) =>
  systemTab(QQ_BLUE_DIAMON, id, name, { page, data: { privilege, kinds } });

/** Gifts for subscribers, and the way to subscribe. */
export class QQBlueDiamonDialog extends QQGameBlueDiamonPanelUI {
  private tabs!: UITab<TabPageWItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox, null, false);
    this.tabs.SetTabSize(158, 60);
    this.tabs.SetSpace(8);
    this.tabs.array = [
      systemTab(QQ_BLUE_DIAMON, BLUE_INFO, '特权介绍', {
        page: QQGameBlueIntroView,
        // The introduction gets a function instead of gift kinds, with which it can switch to
        // another tab.
        data: (tab: number) => this.choose(tab),
      }),
      tabOf(BLUE_GIFT, '新手礼包', QQGiftView, [PRIVILEGE_XINSHOU]),
      tabOf(BLUE_DAY, '每日礼包', QQGiftListView, dailyGifts),
      tabOf(BLUE_LV, '等级礼包', QQGiftListView, [PRIVILEGE_ROLE_LEVEL]),
    ];
  }

  protected override addClick(): void {
    // Both buttons lead to the same service of the host; where the host has none, a tap does
    // nothing.
    for (const button of [this.btnOpen, this.btnYear]) this.addOnClick(this, button, () => QQConst.openQQBlue2());
    this.addOnClick(this, this.linkTxt, () => QQConst.jumpUrl(QQConst.privilegePage));
  }

  override onOpen(page: { readonly child_id?: number } | null): void {
    // Without a tab in the link the dialog opens on the introduction.
    this.choose(page?.child_id ?? BLUE_INFO);
    this.Refresh();
  }

  private choose(tab: number): void {
    // A negative index is raised to 0, which selects the first tab.
    this.tabs.selectedIndex = Math.max(0, this.tabs.getIdToIndex(tab));
  }

  protected override Refresh(): void {
    const { bluevip } = QQGameDataCenter.instance;
    this.imgState.skin = `qqGame/bg_btn_${bluevip ? 3 : 2}.png`;
    this.btnOpen.label = bluevip ? '续费贵族' : '开通贵族';
    // Also visible without any subscription, as `!undefined` is true; only a subscription by the
    // year hides it.
    this.btnYear.visible = !bluevip?.isYear;
    // Without an address `jumpUrl` would ignore the tap, so the link is hidden.
    this.linkTxt.visible = QQConst.privilegePage !== '';
  }
}
