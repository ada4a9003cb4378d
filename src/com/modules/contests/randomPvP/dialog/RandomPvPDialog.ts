/*
 * Draws the player's season from the state held in `RandomPvPDataCenter` and leads on to a match,
 * the line-up, rewards, lists, logs and the shop. Opening asks the server for a newer state but
 * draws at once what is already known, so season and countdown stay blank until a first answer has
 * come. A timer then renews only the countdown. News that needs its own dialog, a new season or a
 * changed score, is picked up from the data center and handed to `PopUpWindows`.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState, secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { DateUtil } from '#core/util/DateUtil';
import { CheckLineUpInitialHero } from '#modules/heroes/lineUp/readiness';
import { ShopVO } from '#modules/shop/shop/ShopVO';
import { RandomPvPDialogUI } from '#res/randomPvP/RandomPvPDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { PopUpWindows } from '#ui/dialogs/PopUpWindows';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { lightGrade, showGrade } from '../grades.ts';
import { RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';
import { RandomPvPRandomDialog } from './RandomPvPRandomDialog.ts';

const { MATCH_TYPE_CS_RANDOM_PVP } = GameConst;
const { OP_TYPE_MATCH, OP_TYPE_LOGS, SCOPE_SERVER, SCOPE_ZONE } = RandomPvPDataCenter;

/** The player's season in the duels between servers, and the way to the next duel. */
export class RandomPvPDialog extends RandomPvPDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.RANDOM_PVP_RES;
    this.panelBgURL = `${UrlConfig.DIALOG_BG_URL}bg12.jpg`;
  }

  protected override initUI(): void {
    UIHTMLDiv.SetUIHTMLDiv(this.htmlEndTime, 22, '#ffdfc3', 4, 'center');
    this.imgHero.skin = UrlConfig.getHero2dModelByAppearance(roleState.myappearance);
    this.btnRank.visible = !GlobalConfig.is_ios_shenhe;
    this.btnShop.visible = GlobalConfig.showRecharge;
    this.ShowEffectCenter('match_btn', this.btnStart, true);
    RandomPvPRandomDialog.preload();
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_RANDOM_PVP_NEW_SEASON, this, this.tellOfNewSeason);
    this.addEventListener(ModuleCommand.UPDATE_RANDOM_PVP_INFO, this, this.tellOfChange);
    // The countdown is worked out from the clock and not pushed by the server, so it has to be
    // redrawn each second.
    this.timer.loop(1000, this, this.showCountdown);
  }

  protected override addClick(): void {
    const command = ModuleCommand;
    const { instance: duels } = RandomPvPDataCenter;
    // The request is passed as a callback, so no match is asked for unless the line-up check calls
    // it. The opponent isn't handled here: the search screen reads him from `pk_role_toc`.
    this.addOnClick(this, this.btnStart, () =>
      CheckLineUpInitialHero(MATCH_TYPE_CS_RANDOM_PVP, () => duels.m_random_pvp_op_tos(OP_TYPE_MATCH, SCOPE_ZONE, 0)),
    );
    this.addOnClick(this, this.icGrade, () => this.dispatchEvent(command.OPEN_RANDOM_PVP_GRADE_SHOW_DIALOG));
    this.addOnClick(this, this.btnReward, () => this.dispatchEvent(command.OPEN_RANDOM_PVP_REWARD_DIALOG));
    this.addOnClick(this, this.btnRank, () => this.dispatchEvent(command.OPEN_RANDOM_PVP_RANK_DIALOG));
    this.addOnClick(this, this.btnPalace, () => this.dispatchEvent(command.OPEN_RANDOM_PVP_PALACE_DIALOG));
    this.addOnClick(this, this.btnLineUp, () => TipsUtil.openHeroLineUpDialog(MATCH_TYPE_CS_RANDOM_PVP));
    // For the logs the third argument is a role ID, here the player's own, while the match request
    // above passes 0.
    this.addOnClick(this, this.btnLogs, () =>
      duels.m_random_pvp_op_tos(OP_TYPE_LOGS, SCOPE_SERVER, roleState.myRoleID),
    );
    this.addOnClick(this, this.btnShop, () =>
      SystemAccess.gotoSystemPanelById(PanelEventConstants.OTHER_SHOP, ShopVO.BI_WU_GAOJI),
    );
  }

  override onOpen(): void {
    const { instance: duels } = RandomPvPDataCenter;
    duels.askForSeason();
    // The last result is kept just until the player is back on this screen, so it is dropped here.
    duels.fight_res = null;
    this.Refresh();
    this.tellOfNewSeason();
  }

  private tellOfNewSeason(): void {
    // The notice lies in storage until its dialog opens and removes it. Looking here on opening as
    // well as on the event catches a notice that came while this screen was closed.
    const notice = RandomPvPDataCenter.getNewSeasonInfo();
    if (notice) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_RANDOM_PVP_NEW_SEASON_DIALOG, notice);
  }

  /** Tells how others' challenges have changed the score, after the notice of a new season. */
  private tellOfChange(): void {
    const { instance: duels } = RandomPvPDataCenter;
    const change = duels.untoldChange;
    // Cleared before the dialog is shown, so that the next info message doesn't tell the same
    // change again. Changes that piled up are already merged: 1000 to 1010 and then 1010 to 990 is
    // told as 1000 to 990.
    duels.untoldChange = null;
    if (change) PopUpWindows.setPopUpWindows(ModuleCommand.OPEN_RANDOM_PVP_SCORE_CHANGE_DIALOG, change);
  }

  protected override Refresh(): void {
    const { instance: duels } = RandomPvPDataCenter;
    // Before the first answer this is an empty message, which is why the season and the countdown
    // check `isKnown`.
    const { cur_score, cur_rank, cur_season, pvp_grade } = duels.getInfoVo();
    const grade = ConfigManager.cfg_random_pvpAllCache.get(pvp_grade);
    showGrade(grade, this.icGrade, this.imgGrade);
    lightGrade(grade, this.icGrade);
    this.txtSeason.text = duels.isKnown ? `第${cur_season}赛季` : '';
    // The percentage is rounded down, so 2 wins in 3 duels show as 66%.
    this.txtScore.text = `积分：${cur_score} （胜率：${duels.season_win_percent_str}）`;
    // Rank 0 means that the player isn't on the list, and shows as words instead of a number.
    this.txtMyRank.text = `我的排名：${cur_rank || '未上榜'}`;
    this.showCountdown();
    this.showDots();
  }

  private showCountdown(): void {
    const { instance: duels } = RandomPvPDataCenter;
    const seconds = secondsUntil(duels.getInfoVo().season_end_time);
    const left = DateUtil.AutoChooseShowDHMS(seconds);
    // At exactly 0 seconds the season already counts as over, and the red text replaces the time.
    const text = seconds > 0 ? left : ColorUtil.GetColorHtml('已结束', ColorUtil.FONT_RED);
    this.htmlEndTime.innerHTML = duels.isKnown ? `结算倒计时：${text}` : '';
  }

  private showDots(): void {
    const { instance: duels, SUB_ID_LINE_UP } = RandomPvPDataCenter;
    // The line-up button has two reasons for a dot: the one stored under `SUB_ID_LINE_UP`, and a
    // free place that could be filled. With 5 heroes fielded and 6 owned the second one counts;
    // with 5 fielded and 5 owned it doesn't.
    const hasUntrained = RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.RANDOM_PVP, SUB_ID_LINE_UP);
    this.SetRedPoint(this.btnReward, duels.getRewardBtnRedPointNum() > 0);
    this.SetRedPoint(this.btnLineUp, hasUntrained || duels.getLineUpRedPointNum() > 0);
  }

  protected override leadBack(): void {
    this.dispatchEvent(ModuleCommand.OPEN_ARENA_TYPE_DIALOG);
  }
}
