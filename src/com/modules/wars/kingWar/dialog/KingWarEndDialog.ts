/*
 * Shows who won: the emperor's legion once the war is over, or else the winner of the last round.
 * `onOpen` writes the two lines, stores which legion was shown and then removes the icon.
 */
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import { LocalStorageUtil } from '#core/util/LocalStorageUtil';
import { textColor } from '#core/util/palette';
import { MenuDataCenter } from '#modules/start/icons/MenuDataCenter';
import { KingWarEndDialogUI } from '#res/kingWar/KingWarEndDialogUI';
import { KingWarData } from '../KingWarData.ts';

const { KING_WAR_END_TIPS } = PanelEventConstants;
/**
 * Names are escaped before the colour tags go around them, so a `<` in a name shows as text.
 */
const gold = (text: string) => ColorUtil.GetColorHtml(HtmlUtil.escape(text), textColor.yellow);

/** The new emperor; before the war is over, the winner of its last round. */
export class KingWarEndDialog extends KingWarEndDialogUI {
  protected override addClick(): void {
    this.addOnClick(this, this.outBtn, () => this.close());
  }

  /** Shows the result. The icon that leads here goes away for the day. */
  override onOpen(): void {
    const { king_family, lose_family: winner, isOver } = KingWarData.instance;
    const family = isOver ? king_family : winner;
    if (isOver && king_family) {
      this.firstHtml.innerHTML = `恭喜 ${gold(king_family.family_name)} 军团成为禁卫军团`;
      this.secondHtml.innerHTML = `军团长 ${gold(king_family.owner_name)} 登基为帝`;
    } else {
      this.firstHtml.innerHTML = '本场争夺战胜利的军团';
      // Without a winner, or with one whose id is 0, the line says that there is none.
      this.secondHtml.innerHTML = winner?.family_id ? gold(winner.family_name) : '无';
    }
    // The id is kept as text, with `0` for no legion.
    LocalStorageUtil.setUserLocalStorage(String(KING_WAR_END_TIPS), String(family?.family_id ?? 0), 1);
    MenuDataCenter.instance.delTipsIcon(KING_WAR_END_TIPS);
  }
}
