/*
 * Describes one activity of the week, with its opening days, needed level and rewards, and offers
 * a button that leads to it. Opening the tip stores the activity and the weekday it was looked at
 * from, and fills the texts and rewards once. Refresh redraws only the button, by comparing the
 * stored weekday with the current one.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numberList } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { DateUtil } from '#core/util/DateUtil';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { CsgdWarDataCenter } from '#modules/wars/csgdWar/CsgdWarDataCenter';
import { ActivityWeekPreviewTipUI } from '#res/activity/ActivityWeekPreviewTipUI';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { leaveHub } from '../../timeActivity/leaveHub.ts';
import { ActivityDataCenter } from '../ActivityDataCenter.ts';
import type { PreviewedActivity } from '../activityEvents.ts';

/** What an activity of the week is about, and the way to it on its day. */
export class ActivityWeekPreviewTip extends ActivityWeekPreviewTipUI {
  private activity!: ConfigManager.cfg_activity_week_preview;
  private day = 0;
  private rewards!: UIGoodsListViewH;

  protected override initUI(): void {
    this.rewards = UIGoodsListViewH.setListView(this, this.list, 'center');
    this.rewards.SetSpace(15);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btn, this.go);
  }

  override onOpen({ activity, day }: PreviewedActivity): void {
    // Must be stored before openDays is read below, as that getter looks up the weekdays by this
    // activity's id.
    this.activity = activity;
    if (CsgdWarDataCenter.isCrossMath(activity.id)) CsgdWarDataCenter.instance.m_csm_war_status_tos(activity.id);
    this.titleTxt.text = activity.name;
    this.lbDesc.text = activity.desc;
    const days = DateUtil.numberToCnDayNumber(this.openDays);
    this.lbOpenTime.text = `每周${days.join('、')}开启`;
    // The first two numbers of the link are the system and its child, and a missing one counts as
    // 0. Without an opening config for the pair, the level label stays empty.
    const [system = 0, child = 0] = numberList(activity.link);
    const opening = ConfigManager.getSysOpenLvConfig(system, child);
    this.lbNeedLevel.text = opening ? `主公${opening.openLevel}级以上` : '';
    this.rewards.array = numberList(activity.rewards_id).map((id) => GoodsVO.GetVoByTypeId(id, 0));
    this.day = day;
    this.Refresh();
  }

  /** Opens the way when the day comes. */
  protected override Refresh(): void {
    // Looked at from day 3 while today is day 1, the button stays gray even if the activity opens
    // on both days.
    this.btn.gray = this.day !== DateUtil.getWeek();
    this.btn.mouseEnabled = !this.btn.gray;
    this.btn.label = this.btn.gray ? '当日开启' : '前 往';
  }

  private get openDays(): number[] {
    return ActivityDataCenter.instance.getActivityOpenWeekdays(this.activity.id);
  }

  private go(): void {
    // The button keeps its look from the last Refresh, so after midnight it may still be lit on a
    // day when the activity is closed.
    if (!this.openDays.includes(DateUtil.getWeek())) {
      TipsUtil.showTips('活动未开启');
      return;
    }
    const { id, link } = this.activity;
    // A war says itself why somebody can't join.
    if (CsgdWarDataCenter.isCrossMath(id))
      CsgdWarDataCenter.instance.OpenCsgdWar(id, ModuleCommand.CLOSE_TIME_ACT_DIALOG);
    else leaveHub(link);
    this.close();
  }
}
