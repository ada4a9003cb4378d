import { ConfigManager } from '#core/config/ConfigManager';
import { ActSubType } from '#core/constants/ActSubType';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { StringUtil } from '#core/util/StringUtil';
import { DailyMissionItem, type MissionText } from '#modules/rewards/dailyMission/DailyMissionItem';
import type { UIListItemData } from '#ui/UIListItemData';
import { leaveHub } from '../leaveHub.ts';
import { TimeActivityDataCenter } from '../TimeActivityDataCenter.ts';
import type { p_time_activity_info } from '../timeActivityMessages.ts';

/** A tier of an activity: leads to where players get further, and takes its reward. */
export class LimitTimeCommonItem extends DailyMissionItem {
  private subType!: number;

  override UpdateItem(item: UIListItemData<p_time_activity_info, number>): void {
    this.subType = item.parameter;
    super.UpdateItem(item);
  }

  protected override rowOf({ cur_progress, max_progress }: p_time_activity_info): MissionText {
    const words = ConfigManager.cfg_activity_descCache.get(this.subType)?.title_format ?? '{1}/{2}';
    const event_name = StringUtil.Format(words, max_progress, cur_progress, max_progress);
    return { event_name, max_progress, link: '' };
  }

  protected override fetch(tier: number): void {
    TimeActivityDataCenter.instance.m_time_activity_fetch_tos(this.subType, tier);
  }

  protected override go(): void {
    const { LIMIT_TIME_TAX, LIMIT_TIME_ACC_RECHARGE, LIMIT_TIME_ACC_DAY_RECHARGE } = ActSubType;
    if (this.subType === LIMIT_TIME_TAX) this.dispatchEvent(ModuleCommand.OPEN_TAX_DIALOG);
    else if (this.subType === LIMIT_TIME_ACC_RECHARGE || this.subType === LIMIT_TIME_ACC_DAY_RECHARGE) {
      this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG);
    } else if (this.subType === ActSubType.LIMIT_TIME_QUICK_FIGHT) leaveHub(String(PanelEventConstants.QUICK_FIGHT));
  }
}
