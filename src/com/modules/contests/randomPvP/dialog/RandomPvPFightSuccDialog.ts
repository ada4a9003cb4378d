/*
 * Names the beaten opponent from the fight result it is opened with, and on closing chooses the
 * next step by the close type. The buttons and the way out of the fight use the same match type.
 */
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { HtmlUtil } from '#core/util/HtmlUtil';
import type { m_random_pvp_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { addButtonsOf, leadsOn, leaveFight, reviewed } from '#modules/campaign/fight/resultButtons';
import { RandomPvPFightSuccDialogUI } from '#res/randomPvP/RandomPvPFightSuccDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { waitFor } from '#ui/dialogs/comingUp/results';

const { MATCH_TYPE_CS_RANDOM_PVP } = GameConst;

/** A won duel. After it, the player sees how his score has changed. */
export class RandomPvPFightSuccDialog extends RandomPvPFightSuccDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.FIGHT_SUCC_RES;
    waitFor(this);
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    UIHTMLDiv.SetUIHTMLDiv(this.htmlDesc, 24, ColorUtil.FONT_WHITE2, 8, 'center');
    this.topIns.setMvpHeroInfo(MATCH_TYPE_CS_RANDOM_PVP);
  }

  protected override addClick(): void {
    addButtonsOf(MATCH_TYPE_CS_RANDOM_PVP, this);
  }

  override onOpen({ target_role }: m_random_pvp_fight_result_toc): void {
    // The name is escaped first and coloured afterwards, because the text goes into `innerHTML`.
    // In the reverse order the colour markup itself would be escaped.
    const name = ColorUtil.GetColorHtml(HtmlUtil.escape(target_role.role_name), ColorUtil.FONT_GREEN_2);
    this.htmlDesc.innerHTML = `您成功击溃了 ${name}`;
  }

  /**
   * Three cases: a type that leads on opens the score change, `reviewed` does nothing more here,
   * and everything else, also a missing type that doesn't lead on, leaves the fight.
   */
  protected override onClosed(type?: string): void {
    if (leadsOn(type)) this.dispatchEvent(ModuleCommand.OPEN_RANDOM_PVP_SCORE_FIGHT_CHANGE_DIALOG);
    else if (type !== reviewed) leaveFight(MATCH_TYPE_CS_RANDOM_PVP, type);
  }
}
