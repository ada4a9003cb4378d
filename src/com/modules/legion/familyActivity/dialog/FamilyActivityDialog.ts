/*
 * Shows the activity's gears as a row of stars, with the score, rewards and countdown for one of
 * them. Opening asks the server for fresh info and at once draws what FamilyActivityDataCenter
 * already holds. The gear on show is derived on each read from the player's choice and the data
 * center's default, so resetting the choice is enough to move on. Taking a reward sends a request
 * only; the dialog learns the result from the data center.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import { secondsUntil } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil } from '#core/util/DateUtil';
import type { Image } from '#engine/ui/Image';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { UIGoodsListViewH } from '#modules/items/goods/UIGoodsListViewH';
import { SocketCommand } from '#modules/SocketCommand';
import { FamilyActivityDialogUI } from '#res/familyActivity/FamilyActivityDialogUI';
import { FamilyActivityDataCenter } from '../FamilyActivityDataCenter.ts';
import { FamilyActivityTaskItem } from '../view/FamilyActivityTaskItem.ts';

/** What the members gather score for, gear by gear. */
export class FamilyActivityDialog extends FamilyActivityDialogUI {
  /** The gear that the player has chosen; 0 for none. */
  private chosen = 0;
  /** The gear whose reward the player has asked for last. */
  private claimed = 0;
  /**
   * Runs parallel to the data center's ascending gears: the star at an index stands for the gear
   * at that index.
   */
  private gearItems!: readonly FamilyActivityTaskItem[];
  /**
   * The line at index i joins the stars i and i + 1, so seven stars need six lines.
   */
  private lines!: readonly Image[];
  private rewards!: UIGoodsListViewH;
  /** For whoever has lost his legion. */
  override isEventOver = () => FamilyActivityDataCenter.instance.activity_info === null;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('familyActivity', 'tianxingBG.png');
  }

  protected override initUI(): void {
    const places = [this.task1, this.task2, this.task3, this.task4, this.task5, this.task6, this.task7];
    this.gearItems = places.map((place) => place.addChild(new FamilyActivityTaskItem()));
    this.lines = [this.line0_1, this.line1_2, this.line2_3, this.line3_4, this.line4_5, this.line5_6];
    this.rewards = UIGoodsListViewH.setListView(this, this.goodsList, 'center');
    // Refresh returns early while there is no info, so whatever depends on the info starts hidden.
    for (const item of this.gearItems) item.visible = false;
    for (const part of [this.btnFetch, this.txtGoto, this.txtScoreDesc]) part.visible = false;
  }

  protected override addEvent(): void {
    // After a reward was taken, the next gear is shown, unless the player has chosen another one meanwhile.
    this.addEventListener(SocketCommand.FAMILY_ACTIVITY_FETCH, this, () => {
      // With gears 100, 200 and 300, taking 100 sets both fields to 100; the answer then clears
      // the choice, and the default gear, 200, follows. If the player has tapped 300 meanwhile,
      // 300 differs from 100 and stays.
      if (this.chosen === this.claimed) this.chosen = 0;
    });
  }

  protected override addClick(): void {
    this.addOnClick(this, this.rankImg, () => this.dispatchEvent(ModuleCommand.OPEN_FAMILY_ACTIVITY_RANK_DIALOG));
    this.addOnClick(this, this.txtScoreDesc, () => {
      if (this.theme) this.dispatchEvent(ModuleCommand.OPEN_HELP_DIALOG, this.theme.desc_id);
    });
    this.addOnClick(this, this.txtGoto, () => {
      if (this.theme) SystemAccess.gotoSystemPanel(this.theme.link, ModuleCommand.CLOSE_FAMILY_ACTIVITY_DIALOG);
    });
    this.addOnClick(this, this.btnFetch, () => {
      const center = FamilyActivityDataCenter.instance;
      // Gear 0 needs its own check, since isReached(0) holds for a score of 0.
      const canFetch = this.gear > 0 && center.isReached(this.gear);
      if (!center.activity_info?.is_open || !canFetch) return;
      // The gear may have been on show by default, with nothing chosen. Setting both fields before
      // the request lets the answer find them equal.
      this.chosen = this.claimed = this.gear;
      center.m_family_activity_fetch_tos(this.gear);
    });
    for (const [index, item] of this.gearItems.entries()) this.addOnClick(this, item, () => this.choose(index));
  }

  private get theme() {
    const { activity_info } = FamilyActivityDataCenter.instance;
    return ConfigManager.cfg_family_activity_missionCache.get(activity_info?.mission_type ?? 0);
  }

  override onOpen(): void {
    FamilyActivityDataCenter.instance.m_family_activity_info_tos();
    this.Refresh();
  }

  protected override Refresh(): void {
    const center = FamilyActivityDataCenter.instance;
    if (!center.activity_info) return;
    this.showGears();
    this.showGear();
    this.timer.loop(1000, this, this.showTime);
    // The loop first fires after a second, so this call fills in the countdown at once.
    this.showTime();
  }

  /** The gear whose rewards are shown: the chosen one or, if the theme doesn't have it, the next one. */
  private get gear(): number {
    const { defaultGear, gears } = FamilyActivityDataCenter.instance;
    // A choice left over from another theme isn't among the gears and gives way to the default.
    return gears.includes(this.chosen) ? this.chosen : defaultGear;
  }

  private choose(index: number): void {
    // An index beyond the theme's gears keeps the former choice.
    this.chosen = FamilyActivityDataCenter.instance.gears[index] ?? this.chosen;
    this.showGears();
    this.showGear();
  }

  /** Shows the gears as stars. A theme may have fewer of them than the dialog has stars. */
  private showGears(): void {
    const center = FamilyActivityDataCenter.instance;
    const { gears } = center;
    // Only the first unreached gear is marked as next, and none once the activity is closed or all
    // gears are reached.
    const next = center.activity_info?.is_open ? gears.find((gear) => !center.isReached(gear)) : undefined;
    for (const [index, item] of this.gearItems.entries()) {
      const gear = gears[index];
      item.visible = gear !== undefined;
      if (gear !== undefined) item.setInfo(gear, { isNext: gear === next, isChosen: gear === this.gear });
    }
    for (const [index, line] of this.lines.entries()) {
      line.visible = index + 1 < gears.length && center.isReached(gears[index]);
    }
  }

  private showGear(): void {
    const center = FamilyActivityDataCenter.instance;
    const { is_open, scores, fetched_gift_scores } = center.activity_info!;
    // 0 if the tables don't know the theme of the server yet.
    const { gear } = this;
    const isOpen = is_open !== 0;
    const isReached = center.isReached(gear);
    const isFetched = center.isFetched(gear);
    // Without the check on gear, a theme that has no gears would count as fully taken, as 0 >= 0
    // holds.
    const isAllFetched = gear > 0 && fetched_gift_scores.length >= center.gears.length;
    this.txtThemeName.text = `本期主题：${this.theme?.act_name ?? ''}`;
    this.txtTaskName.text = this.theme?.act_name ?? '';
    this.txtScore.text = gear > 0 ? `${scores}/${gear}` : String(scores);
    this.txtScoreDesc.visible = GlobalConfig.showRecharge;
    this.txtGoto.visible = isOpen && SystemAccess.leadsOn(this.theme?.link ?? '');
    // While the activity is open, a gear not yet taken shows the button, disabled until the score
    // is reached. A taken one shows the mark instead, as long as other gears remain; after the
    // last, the text takes its place.
    this.btnFetch.visible = isOpen && gear > 0 && !isFetched;
    this.btnFetch.disabled = !isReached;
    this.SetRedPoint(this.btnFetch, center.isWaiting(gear));
    this.imgFetch.visible = isOpen && !isAllFetched && isFetched;
    this.txtDesc.visible = !isOpen || isAllFetched;
    this.txtDesc.text = isOpen ? '所有阶段奖励已领取完' : '本期已结束';
    this.rewards.array = GoodsVO.parseRewards(center.rewardsOfGear(gear));
  }

  private showTime(): void {
    const { is_open, start_time, end_time } = FamilyActivityDataCenter.instance.activity_info!;
    // While open, the countdown runs to the end, otherwise to the start; the wording below follows
    // the same flag.
    const left = secondsUntil(is_open ? end_time : start_time);
    this.txtTime.text = `活动${is_open ? '结束' : '开始'}倒计时：${DateUtil.GetHMS(left)}`;
  }
}
