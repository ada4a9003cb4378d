/*
 * Draws one tier of a timed activity as a mission row whose words, claim and destination depend on
 * the activity's sub type. The list passes that sub type as its parameter, and UpdateItem stores
 * it for rowOf, fetch and go. Level gifts are limited in number, so they get a line with the
 * remaining supply and a button redone after the inherited drawing.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { ColorUtil } from '#core/util/ColorUtil';
import { textColor } from '#core/util/palette';
import { StringUtil } from '#core/util/StringUtil';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import { PaymentVO } from '#modules/shop/payment/PaymentVO';
import { MissionStatus } from '#modules/start/mission/missions';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { leaveHub } from '../leaveHub.ts';
import { TimeActivityDataCenter } from '../TimeActivityDataCenter.ts';
import type { p_time_activity_info } from '../timeActivityMessages.ts';

/** A tier of an activity: leads to where players get further, and takes its reward. */
export class LimitTimeCommonItem extends DailyMissionItem {
  private subType!: number;

  override UpdateItem(item: UIListItemData<p_time_activity_info, number>): void {
    // Has to come before the inherited update, since rowOf reads the sub type of this row and not
    // of the one drawn before.
    this.subType = item.parameter;
    super.UpdateItem(item);
    // Runs last, so that the label and gray state set for level gifts are not overwritten by the
    // inherited drawing.
    if (this.subType === ActSubType.LIMIT_TIME_LEVELUP) this.showSupply(item.data);
  }

  /**
   * Shows whether the gift for a level can still be taken. Each is for the first players only, and no button leads to a
   * higher level.
   */
  private showSupply({ status, remain_num }: p_time_activity_info): void {
    // Both must hold: a gift that is Ready with 3 left can be taken, one that is Ready with 0 left
    // stays gray.
    const canTake = status === MissionStatus.Ready && remain_num > 0;
    this.btn.label = '领 取';
    this.btn.gray = !canTake;
    this.markButton(this.btn, canTake);
  }

  protected override rowOf({ cur_progress, max_progress, remain_num }: p_time_activity_info): MissionText {
    const words = ConfigManager.cfg_activity_descCache.get(this.subType)?.title_format ?? '{1}/{2}';
    const goal = ColorUtil.GetColorHtml(max_progress, ColorUtil.FONT_GREEN);
    // The goal goes in twice, coloured first and plain last: progress 3 of 5 passes a green 5,
    // then 3, then 5.
    const event_name = StringUtil.Format(words, goal, cur_progress, max_progress);
    const supply = ColorUtil.GetColorHtml(
      `剩余${remain_num}份`,
      remain_num > 0 ? textColor.onPaper : ColorUtil.FONT_RED,
    );
    const isLimited = this.subType === ActSubType.LIMIT_TIME_LEVELUP;
    return { event_name: isLimited ? `${event_name}<br/>${supply}` : event_name, max_progress, link: '' };
  }

  protected override fetch(tier: number): void {
    TimeActivityDataCenter.instance.m_time_activity_fetch_tos(this.subType, tier);
  }

  protected override leadsOn(): boolean {
    return true;
  }

  /**
   * Any other sub type leads nowhere, level gifts among them.
   */
  protected override go(): void {
    const { LIMIT_TIME_TAX, LIMIT_TIME_ACC_RECHARGE, LIMIT_TIME_ACC_DAY_RECHARGE } = ActSubType;
    if (this.subType === LIMIT_TIME_TAX) this.dispatchEvent(ModuleCommand.OPEN_TAX_DIALOG);
    else if (this.subType === LIMIT_TIME_ACC_RECHARGE || this.subType === LIMIT_TIME_ACC_DAY_RECHARGE) {
      this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG, { child_id: PaymentVO.KEY_RECHARGE_SHOP });
    } else if (this.subType === ActSubType.LIMIT_TIME_QUICK_FIGHT) leaveHub(String(PanelEventConstants.QUICK_FIGHT));
  }
}
