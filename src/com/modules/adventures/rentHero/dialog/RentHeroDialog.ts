/*
 * Shows two tabs, one with the heroes to borrow and one with the player's own heroes to lend.
 * Opening it asks the server for the list and draws what is already known; Refresh then fills both
 * tabs from RentHeroDataCenter, whichever is visible. Choosing a tab only switches boxes and the
 * description, so it needs no new data.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { UrlConfig } from '#core/UrlConfig';
import { RentHeroDialogUI } from '#res/rentHero/RentHeroDialogUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { RentHeroDataCenter } from '../RentHeroDataCenter.ts';
import { RentHeroItem } from '../view/RentHeroItem.ts';
import { RentSendHeroItem } from '../view/RentSendHeroItem.ts';

const Page = { Borrow: 1, Send: 2 } as const;

/** Players help each other with heroes: those that others offer, and those that the player can lend. */
export class RentHeroDialog extends RentHeroDialogUI {
  private offers!: UIList<RentHeroItem>;
  private own!: UIList<RentSendHeroItem>;

  protected override initData(): void {
    this.isTopDialog = true;
    this.panelBgURL = UrlConfig.getResUIUrl('events', 'stage_rentHero.jpg');
  }

  protected override initUI(): void {
    this.offers = UIList.SetUIList(this, this.boxCanBorrow, RentHeroItem, null, false);
    this.own = UIList.SetUIList(this, this.boxCanSend, RentSendHeroItem, null, false);
    for (const list of [this.offers, this.own]) list.SetSpace(0, 6);
    this.noneToBorrow.UpdateInfo('暂时没有可租借的武将');
    this.noneToSend.UpdateInfo('没有可派遣的橙色或更高品质武将');
    // The callback gets the childId of the chosen tab, which is a value of Page and not the index
    // in the array.
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ childId }) => this.choose(childId), false);
    tabs.SetTabSize(200, 60);
    tabs.SetSpace(4);
    tabs.array = [
      UITab.GetItemData(Page.Borrow, '租借武将'),
      systemTab(PanelEventConstants.MAZE, Page.Send, '派遣武将', { redId: 0 }),
    ];
    // Comes after the array, since the index refers to its entries.
    tabs.selectedIndex = tabs.callingIndex;
  }

  override onOpen(): void {
    RentHeroDataCenter.instance.m_rent_hero_list_tos();
    this.Refresh();
  }

  private choose(page: number): void {
    this.boxBorrow.visible = page === Page.Borrow;
    this.boxSend.visible = page === Page.Send;
    // A percentage that the configuration sets; it appears only in the text of the borrowing tab.
    const rate = ConfigManager.cfg_rent_hero_miscCache.get('max_power_rate')?.value;
    this.lbDesc.text =
      page === Page.Borrow
        ? `超出自身武将${rate}%战力的助阵武将不能租借`
        : '每日派遣助阵武将可得奖励，武将被租借可得军团贡献';
  }

  protected override Refresh(): void {
    const { instance: rental } = RentHeroDataCenter;
    // Until the first answer nothing is known, and the hints about empty lists would be wrong.
    if (!rental.m_rent_hero_list_toc) return;
    this.offers.array = rental.getCanBorrowHeros();
    this.own.array = rental.getMyRHeroListExceptSendHero();
    // The hint depends on what can still be borrowed, so it may stand beside a hero that the
    // player has borrowed already.
    this.noneToBorrow.visible = this.offers.array.size === 0;
    this.noneToSend.visible = this.own.array.size === 0;
    // Each tab has room for one hero, so the first of each list is shown. With an empty list the
    // value is undefined, and the text takes the place of the item.
    const [borrowed] = rental.getMyBorrowHeroList();
    const [lent] = rental.getMySendHeroList();
    this.lbNoBorrow.visible = !borrowed;
    this.lbNoSend.visible = !lent;
    this.borrowedItem.visible = Boolean(borrowed);
    this.sentItem.visible = Boolean(lent);
    if (borrowed) this.borrowedItem.setMyBorrowHeroInfo(borrowed);
    if (lent) this.sentItem.setMySendHeroInfo(lent);
  }
}
