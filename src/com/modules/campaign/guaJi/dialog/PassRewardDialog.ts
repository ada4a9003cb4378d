/*
 * Lists the pass rewards in the order in which `GuaJiDataCenter` returns them. The list is set up
 * once, and each refresh hands it a new array.
 */
import { UrlConfig } from '#core/UrlConfig';
import { PassRewardPanelUI } from '#res/guaJi/PassRewardPanelUI';
import { UIList } from '#ui/lists/UIList';
import { GuaJiDataCenter } from '../GuaJiDataCenter.ts';
import { PassRewardItem } from '../view/PassRewardItem.ts';

const banner = `${UrlConfig.GUA_JI_URL}top_bg.png`;

/** Rewards for passes, those to claim first. */
export class PassRewardDialog extends PassRewardPanelUI {
  private rewards!: UIList<PassRewardItem>;

  protected override initData(): void {
    this.resName = banner;
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    this.imgTop.skin = banner;
    this.rewards = UIList.SetUIList(this, this.boxList, PassRewardItem);
    // Rows are told apart by `key`, not by index, as a row's index can change between refreshes.
    this.rewards.keepPlacesBy(({ key }) => key);
    this.rewards.SetSpace(0, 10);
  }

  protected override Refresh(): void {
    this.rewards.array = GuaJiDataCenter.instance.getPassRewardList();
  }
}
