import { UrlConfig } from '#core/UrlConfig';
import { FamilyRedPackDialogUI } from '#res/familyRedPack/FamilyRedPackDialogUI';
import { UITab } from '#ui/tabs/UITab';
import { FamilyRedPackDataCenter } from '../FamilyRedPackDataCenter.ts';
import { FamilyRedPackListView } from '../view/FamilyRedPackListView.ts';
import { FamilyRedPackSendView } from '../view/FamilyRedPackSendView.ts';
import { FamilyRedPackSysRewardView } from '../view/FamilyRedPackSysRewardView.ts';
import { FamilyRedPackTabItem } from '../view/FamilyRedPackTabItem.ts';

/** A tab to begin with, and the kind of packet that it shows first. */
export interface RedPackParam {
  readonly child_id?: number;
  readonly grandchildId?: number;
}

const { SEND, GET, SYS_REWARD } = FamilyRedPackDataCenter;

/** The red packets of the legion: to send, to grab, and to hand on what the player was given for reaching something. */
export class FamilyRedPackDialog extends FamilyRedPackDialogUI {
  private tabs!: UITab<FamilyRedPackTabItem>;

  protected override initData(): void {
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.tabs = UITab.SetUITab(this, this.tabBox, FamilyRedPackTabItem, this.viewBox, null, false);
    this.tabs.array = [
      UITab.GetItemData(SEND, '发红包', null, FamilyRedPackSendView),
      UITab.GetItemData(GET, '抢红包', null, FamilyRedPackListView),
      UITab.GetItemData(SYS_REWARD, '发红利', null, FamilyRedPackSysRewardView),
    ];
  }

  override onOpen(param: RedPackParam | null): void {
    const index = Math.max(0, this.tabs.getIdToIndex(param?.child_id ?? SEND));
    if (param?.grandchildId) this.tabs.setTabDataParameter(index, param.grandchildId);
    this.tabs.selectedIndex = index;
  }
}
