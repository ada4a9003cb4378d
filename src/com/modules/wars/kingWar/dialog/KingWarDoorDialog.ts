/*
 * Shows two tabs about the player's legion in one dialog; it only sets them up and hands `UITab`
 * the page class for each.
 */
import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { KingWarDoorDialogUI } from '#res/kingWar/KingWarDoorDialogUI';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { FamilyCampIns } from '../../war/FamilyCampIns.ts';
import { KingWarDoorIns } from '../view/KingWarDoorIns.ts';

const war = GameConst.MATCH_TYPE_KING_WAR;

/** What the player's legion has at the gates of the capital. */
export class KingWarDoorDialog extends KingWarDoorDialogUI {
  protected override initData(): void {
    this.resName = [UrlConfig.WAR_RES, UrlConfig.RANK_RES];
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg1.jpg`;
  }

  protected override initUI(): void {
    const pages = UITab.SetUITab(this, this.tabBox, TabPageWItem, this.viewBox);
    pages.SetTabSize(200, 60);
    pages.SetSpace(10);
    // Both items carry the match type of this war, which tells the camp page from the shared `war`
    // folder which war it is to show.
    pages.array = [
      UITab.GetItemData(0, '军团领地', war, KingWarDoorIns),
      UITab.GetItemData(1, '军团大营', war, FamilyCampIns),
    ];
  }
}
