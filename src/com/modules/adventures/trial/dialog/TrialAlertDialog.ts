/*
 * Asks for a last decision before a tower fight, showing what the enemy's formation does and which
 * conditions lift its hold. The row and difficulty kept on opening serve the buttons later: one
 * starts the fight with them, the other leads to where a condition can be met. Either way the
 * dialog closes. The tick box writes its state straight into a table on AlertDialog.
 */
import type { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { TrialAlertDialogUI } from '#res/trial/TrialAlertDialogUI';
import { UIHTMLDiv } from '#ui/controls/UIHTMLDiv';
import { AlertDialog } from '#ui/dialogs/AlertDialog';
import { startTrialFight } from '../startTrialFight.ts';
import { conditionLine, conditionsOf, isLifted, suppressionText } from '../suppression.ts';

const warning = '主公您未达到解除敌方阵法压制的要求，建议前往提升后再进行挑战';

/** Warns of a fight under the hold of the enemy's formation. */
export class TrialAlertDialog extends TrialAlertDialogUI {
  private data!: ConfigManager.cfg_climb_tower;
  private currentDifficult!: number;

  protected override initUI(): void {
    for (const text of [this.buffTxt1, this.buffConditionTxt1, this.buffConditionTxt2]) {
      UIHTMLDiv.SetUIHTMLDiv(text, 20, ColorUtil.FONT_WHITE2, 10);
    }
  }

  protected override addClick(): void {
    this.addOnClick(this, this.okBtn, this.fight);
    this.addOnClick(this, this.cancelBtn, this.improve);
    this.addOnClick(this, this.selectBox, this.remember, undefined, null, 0);
  }

  override onOpen({ cfg, index }: { cfg: ConfigManager.cfg_climb_tower; index: number }): void {
    this.data = cfg;
    this.currentDifficult = index;
    const conditions = conditionsOf(cfg);
    const isHolding = !isLifted(conditions);
    this.buffTxt1.innerHTML = ColorUtil.lighten(suppressionText(cfg, isHolding));
    const lines = conditions.map((condition) => ColorUtil.lighten(conditionLine(condition, false)));
    if (isHolding) lines.push(ColorUtil.GetColorHtml(warning, ColorUtil.FONT_RED_ITEM));
    // The first line has its own text, the rest share the second. Two conditions under a hold make
    // three lines, so the second text shows condition two with the red warning below it.
    const [first = '', ...others] = lines;
    this.buffConditionTxt1.innerHTML = first;
    this.buffConditionTxt2.innerHTML = others.join('<br/>');
  }

  private fight(): void {
    startTrialFight(this.data, this.currentDifficult);
    this.close();
  }

  private improve(): void {
    const conditions = conditionsOf(this.data);
    // Picks the first unmet condition, or the last one if all are met. An empty list leaves
    // nowhere to go, and the dialog just closes.
    const next = conditions.find(({ isMet }) => !isMet) ?? conditions.at(-1);
    if (next) SystemAccess.gotoSystemPanel(next.link);
    this.close();
  }

  private remember(): void {
    AlertDialog.alertDialogKey[String(ModuleCommand.OPEN_TRIAL_ALERT_DIALOG)] = this.selectBox.selected;
  }
}
