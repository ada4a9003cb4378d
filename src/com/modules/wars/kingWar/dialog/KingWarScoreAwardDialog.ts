/*
 * Lists the rewards of one kind, the player's own or his legion's, for the round that
 * `KingWarData` gives as `rewardRound`. The tabs set `type` and call `Refresh`, which builds the
 * list from it. Opening asks the server for the current state of the match.
 */
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { KingWarScoreAwardDialogUI } from '#res/kingWar/KingWarScoreAwardDialogUI';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import type { UITabData } from '#ui/tabs/UITabData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { KingWarData } from '../KingWarData.ts';
import { AwardType, KingWarScoreAwardVo } from '../KingWarScoreAwardVo.ts';
import { KingWarScoreAwardItem } from '../view/KingWarScoreAwardItem.ts';

const { KING_WAR } = PanelEventConstants;
const kingWar = () => KingWarData.instance;

/** What the player's score and his legion's bring. */
export class KingWarScoreAwardDialog extends KingWarScoreAwardDialogUI {
  private awards!: UIList<KingWarScoreAwardItem>;
  private type: number = AwardType.Own;

  protected override initUI(): void {
    this.awards = UIList.SetUIList(this, this.list, KingWarScoreAwardItem);
    // Rows are told apart by the `id` of the reward, not by their index.
    this.awards.keepPlacesBy(({ id }) => id);
    this.awards.SetSpace(0, 6);
    const turnTo = ({ childId }: UITabData) => {
      // `childId` is the `AwardType` given to `systemTab` below.
      this.type = childId;
      this.Refresh();
    };
    const tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, turnTo, false);
    tabs.SetTabSize(180, 60);
    tabs.SetSpace(8);
    tabs.array = [systemTab(KING_WAR, AwardType.Own, '个 人'), systemTab(KING_WAR, AwardType.Legion, '军 团')];
    // The items have to be there before a tab is chosen. `callingIndex` opens the page that has
    // something to collect, even if it is the legion's.
    tabs.selectedIndex = tabs.callingIndex;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.nextBtn, () => {
      // The last round has no next one to preview, so a tip replaces the dialog.
      if (kingWar().isLastRound) TipsUtil.showTips('当前是最后一轮奖励');
      else this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_SCORE_NEXT_AWARD_DIALOG);
    });
    this.addOnClick(this, this.rankBtn, () => this.dispatchEvent(ModuleCommand.OPEN_KING_WAR_SCORE_RANK_DIALOG));
  }

  override onOpen(): void {
    kingWar().m_king_match_info_tos_req();
  }

  protected override Refresh(): void {
    this.awards.array = KingWarScoreAwardVo.listOf(this.type, kingWar().rewardRound);
  }
}
