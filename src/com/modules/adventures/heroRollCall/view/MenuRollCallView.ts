/*
 * Decides whether the roll-call entry is visible and, if it is, fills it from
 * `HeroRollCallDataCenter`. The plan gives the stage, and both together give the progress, the
 * number of tasks and the description. The class keeps no state of its own: each refresh reads
 * everything anew, so a redraw is enough to show a change.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { MiscConst } from '#core/constants/MiscConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { GlobalConfig } from '#core/GlobalConfig';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { GuaJiDataCenter } from '#modules/campaign/guaJi/GuaJiDataCenter';
import { MenuRollCallViewUI } from '#res/mainui/MenuRollCallViewUI';
import type { EntryWidget } from '#ui/entryWidgets';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroRollCallDataCenter } from '../HeroRollCallDataCenter.ts';

/** How far the player is with the hero of the day. A tap leads to the missions. */
export class MenuRollCallView extends MenuRollCallViewUI implements EntryWidget {
  protected override addClick(): void {
    this.addOnClick(this, this.rollcallBox, () => this.dispatchEvent(ModuleCommand.OPEN_HERO_ROLLCALL_TASK_DIALOG));
  }

  showTask(): void {
    this.drawAnew();
  }

  protected override Refresh(): void {
    // The comparison is strict: with a limit of 20, a player at 20 doesn't see the entry yet, one
    // at 21 does.
    const isFarEnough = GuaJiDataCenter.instance.curGuajiPass > MiscConst.hero_rollcall_main_icon_open_round;
    const isOpen = SystemAccess.isOpen(PanelEventConstants.HERO_ROLLCALL);
    this.visible = isFarEnough && isOpen && GlobalConfig.showRecharge;
    // While hidden, the texts and the red point keep their last values; the next visible refresh
    // overwrites them.
    if (!this.visible) return;
    const center = HeroRollCallDataCenter.instance;
    const plan = center.getShowPlanId();
    const stage = center.getCurStage(plan);
    const done = center.getStageProgress(plan, stage);
    const all = ConfigManager.getHeroRollcallTaskArray(plan, stage).length;
    // 2 of 5 is red, 5 of 5 green. A stage without tasks counts as complete.
    const color = done >= all ? ColorUtil.TOTAL_GREEN : ColorUtil.FONT_RED_ITEM;
    this.rollcallDescTxt.innerHTML = ColorUtil.GetColorHtml(`${done}/${all}`, color);
    // Without a model for the stage the text is emptied, so the description of an earlier one
    // can't stay.
    this.rollcallRewradTxt.text = center.getCfg_Hero_Rollcall_Task_Model(plan, stage)?.desc ?? '';
    const isRed = RedPointMgr.ins.IsCheckRedPoint(PanelEventConstants.HERO_ROLLCALL);
    // Beside the name: on the march, an alarm's time reaches over the right corner.
    this.SetRedPoint(this.rollcallBox, isRed, this.rollcallTxt.x + this.rollcallTxt.width, 0);
  }
}
