/*
 * Shows the result of a won tower fight: conditions, rank and rewards stand at once, while the
 * stars are stamped in by a chain of tweens. The round count isn't part of the result message; it
 * is read from what FightKeeper holds of the last tower fight. Closing first passes through the
 * rewards object, and once closed the dialog hands over to the command that opens the tower.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { GameConst } from '#core/constants/GameConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GameValues } from '#core/GameValues';
import { LayerManager } from '#core/LayerManager';
import { UrlConfig } from '#core/UrlConfig';
import { ColorUtil } from '#core/util/ColorUtil';
import { Tween } from '#engine/core/Tween';
import { FightKeeper } from '#modules/campaign/fight/FightKeeper';
import { PrivilegedResult } from '#modules/campaign/fight/PrivilegedResult';
import { addButtonsOf, backToScreen } from '#modules/campaign/fight/resultButtons';
import { summaryOfRecord, summaryOfStats } from '#modules/campaign/fight/statistics';
import { TrialSuccessDialogUI } from '#res/trial/TrialSuccessDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { waitFor } from '#ui/dialogs/comingUp/results';
import { TrialDataCenter } from '../TrialDataCenter.ts';
import type { m_climb_tower_fight_result_toc } from '../trialMessages.ts';
import { FOREVER_PRIVILEG_TRIAL } from '../trialPrivilege.ts';
import { showStars } from '../view/stars.ts';

const { MATCH_TYPE_CLIMB_TOWER } = GameConst;
const stamp = { from: 4, ms: 200 };

/** In how many rounds the last fight in the tower was won, watched or skipped; 0 if unknown. */
function roundsFought(): number {
  // A skipped fight leaves statistics instead of a record to watch, so these are asked first, the
  // latest entry of the list; the cached record serves when there are none.
  const stats = FightKeeper.instance.skippedFights.get(MATCH_TYPE_CLIMB_TOWER)?.at(-1);
  if (stats) return summaryOfStats(stats).rounds;
  const record = FightKeeper.FIGHT_DATA_CACHE.get(MATCH_TYPE_CLIMB_TOWER);
  return record ? summaryOfRecord(record).rounds : 0;
}

/** A won fight in the tower: its stars appear one after another, beside the conditions and the rewards. */
export class TrialSuccessDialog extends TrialSuccessDialogUI {
  private rewards = new PrivilegedResult(this, FOREVER_PRIVILEG_TRIAL);

  protected override initData(): void {
    this.resName = [UrlConfig.FIGHT_SUCC_RES, UrlConfig.TRIAL_RES];
    waitFor(this);
  }

  protected override initUI(): void {
    this.isTopDialog = this.mouseThrough = true;
    this.SuperzOrder(LayerManager.DIALOG_ZORDE_99994);
    this.fightSuccTopIns.setMvpHeroInfo(MATCH_TYPE_CLIMB_TOWER);
    UIHTMLDiv.SetUIHTMLDiv(this.winInfo, 22, '#ffffff', 8, 'center');
  }

  protected override addClick(): void {
    addButtonsOf(MATCH_TYPE_CLIMB_TOWER, this);
  }

  override onOpen(result: m_climb_tower_fight_result_toc): void {
    this.showConditions(result);
    // Must come before the first stamp, which makes its own star visible again.
    for (const star of this.stars) star.visible = false;
    this.showNextStar(0, result.type);
    this.rewards.show(result.rewards);
  }

  /**
   * The rewards decide when the dialog really closes: they get the closing as a callback, and the
   * type travels along for onClosed.
   */
  override close(type?: string): void {
    this.rewards.beforeClosing(type, () => super.close(type));
  }

  private showConditions({ new_pass, type, old_rank, new_rank }: m_climb_tower_fight_result_toc): void {
    const row = ConfigManager.cfg_climb_towerCache.get(new_pass);
    const condition = row ? GameValues.getvictoryMacroDesc(TrialDataCenter.instance.getCondition(type, row)) : '';
    const rank = old_rank === new_rank ? '本周排名未发生改变' : `本周排名：${new_rank}`;
    const rounds = roundsFought();
    // With a count of 3 this reads 第3回合获胜; with 0 the condition's own text stands in.
    const done = ColorUtil.GetColorHtml(rounds > 0 ? `第${rounds}回合获胜` : condition, '#4fb820');
    this.winInfo.innerHTML = [`通关条件：${condition}`, `本次战斗：${done}`, rank].join('<br/>');
  }

  // ---- stars ----

  private get stars() {
    return [this.star1, this.star2, this.star3];
  }

  /**
   * Stamps one star and calls itself when the tween ends. With count 2 the stars 0 and 1 land in
   * turn; index 2 then ends the chain, showStars draws the final state, and the third star becomes
   * visible too. A count of 0 goes there directly.
   */
  private showNextStar(index: number, count: number): void {
    const star = this.stars[index];
    if (!star || index >= count) {
      showStars(this, count);
      for (const other of this.stars) other.visible = true;
      return;
    }
    star.visible = true;
    star.scale(stamp.from);
    const onComplete = () => {
      this.ShowEffectCenter('trial_xing', star);
      this.showNextStar(index + 1, count);
    };
    Tween.to(star, { scaleX: 1, scaleY: 1 }, stamp.ms, { onComplete });
  }

  protected override onClosed(type?: string): void {
    backToScreen(type, MATCH_TYPE_CLIMB_TOWER, ModuleCommand.OPEN_TRIAL_DIALOG);
  }
}
