/*
 * Shows the result that RandomPvPDataCenter keeps in fight_res, since nothing is handed over on
 * opening. Without a result the dialog closes again at once. Once it is closed, leaveFight gets
 * the match type and the way of closing.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { UrlConfig } from '#core/UrlConfig';
import { TweenUtil } from '#core/util/TweenUtil';
import { ease } from '#engine/core/ease';
import { Tween } from '#engine/core/Tween';
import type { m_random_pvp_fight_result_toc } from '#modules/campaign/fight/fightMessages';
import { leaveFight } from '#modules/campaign/fight/resultButtons';
import { RandomPvPScoreFightChangeDialogUI } from '#res/randomPvP/RandomPvPScoreFightChangeDialogUI';
import { isPromotion, lightGrade, showChange, showGrade } from '../grades.ts';
import { isHighest, RandomPvPDataCenter } from '../RandomPvPDataCenter.ts';

/** How the last duel has changed score and grade. Afterwards the player is back on the main screen of the duels. */
export class RandomPvPScoreFightChangeDialog extends RandomPvPScoreFightChangeDialogUI {
  protected override initData(): void {
    this.resName = UrlConfig.RANDOM_PVP_RES;
  }

  protected override initUI(): void {
    this.isTopDialog = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this, () => this.close());
  }

  override onOpen(): void {
    const { fight_res: result } = RandomPvPDataCenter.instance;
    if (result) this.showResult(result);
    else this.close();
  }

  private showResult({ is_success, my_old_score, my_new_score, new_pvp_grade }: m_random_pvp_fight_result_toc): void {
    // The old grade is derived from the old score, while the new one is looked up by its id.
    // Either may be undefined.
    const before = RandomPvPDataCenter.instance.getCfgRandomPvPByScore(my_old_score);
    const grade = ConfigManager.cfg_random_pvpAllCache.get(new_pvp_grade);
    // A defeat or an unknown grade never counts as a rise.
    const hasRisen = is_success && isPromotion(before, grade);
    this.topIns.setTitleIcon(`reward_title_${hasRisen ? 1116 : 1115}.png`);
    if (!is_success) this.topIns.showLoss();
    showGrade(grade, this.icGrade, this.imgGradeName);
    lightGrade(grade, this.icGrade);
    this.celebrate(hasRisen);
    this.txtRes.text = is_success ? '战斗胜利：' : '战斗失败：';
    showChange(this.txtChangeScore, my_new_score - my_old_score, '积分');
    // One point above max_score the next grade begins: with a maximum of 1599, a score of 1515
    // reads 1515/1600. In the highest grade, or an unknown one, the score stands alone.
    const hasNext = grade && !isHighest(grade);
    this.txtTotalScore.text = hasNext ? `${my_new_score}/${grade.max_score + 1}` : String(my_new_score);
  }

  /** Lets the emblem appear. After a rise to another grade it grows a second time. */
  private celebrate(hasRisen: boolean): void {
    const emblem = this.icGrade;
    // Runs only when the first tween of 400 ms has ended, so that the two don't work on the scale
    // together.
    const onComplete = () => hasRisen && TweenUtil.toScaleAndRevert(emblem, 1.4, 200, 100);
    Tween.from(emblem, { lookScale: 0.2 }, 400, { ease: ease.backOut, onComplete });
  }

  protected override onClosed(type?: string): void {
    leaveFight(GameConst.MATCH_TYPE_CS_RANDOM_PVP, type);
  }
}
