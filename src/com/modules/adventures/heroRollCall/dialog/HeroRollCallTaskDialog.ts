/*
 * Shows one hero plan at a time: its hero, the missions of the current stage, a pack on offer and
 * the time left for the skin. onOpen fills the tabs and selects one; the tabs report to choose,
 * which turns away plans that aren't open, stores planId and calls Refresh. The drawing methods
 * read planId and take their state from HeroRollCallDataCenter, so planId has to be set before
 * they run and a redraw needs no arguments. A timer renews just the countdown between redraws.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { PanelLink } from '#core/EventData';
import { GlobalConfig } from '#core/GlobalConfig';
import { roleState, secondsUntil } from '#core/roleState';
import { UrlConfig } from '#core/UrlConfig';
import { DateUtil, secondsPerDay } from '#core/util/DateUtil';
import { StringUtil } from '#core/util/StringUtil';
import { TweenUtil } from '#core/util/TweenUtil';
import { Image } from '#engine/ui/Image';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroFigure } from '#modules/heroes/hero/HeroFigure';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { compareStatus } from '#modules/start/mission/missions';
import { HeroRollCallTaskDialogUI } from '#res/herorollcall/HeroRollCallTaskDialogUI';
import { filesOfHero } from '#ui/animation/filesOfFigure';
import { UIProgressBar } from '#ui/controls/UIProgressBar';
import { UIList } from '#ui/lists/UIList';
import { systemTab } from '#ui/tabs/systemTab';
import { TabPageWItem } from '#ui/tabs/TabPageWItem';
import { UITab } from '#ui/tabs/UITab';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroRollCallDataCenter } from '../HeroRollCallDataCenter.ts';
import { HeroRollCallTaskItem } from '../view/HeroRollCallTaskItem.ts';
import { showPack } from '../view/showPack.ts';

const { HERO_ROLLCALL } = PanelEventConstants;
const lockName = 'lock';
const lockSize = 28;

/** The hero of a plan: the missions of his stage, a pack, and the time for his skin. */
export class HeroRollCallTaskDialog extends HeroRollCallTaskDialogUI {
  /** The plan that is shown; 0 while none is open. */
  private planId = 0;
  private tabs!: UITab<TabPageWItem>;
  private figure!: HeroFigure;
  private stars!: UIList<HeroStarBigItem>;
  private progress!: UIProgressBar;
  private missions!: UIList<HeroRollCallTaskItem>;

  protected override initData(): void {
    this.panelBgURL = UrlConfig.getResUIUrl('heroRollCall', 'bg.jpg');
    // The files are those of the first plan's hero, whichever plan is selected later; with no
    // plans at all the hero's id falls back to 0.
    this.resName = filesOfHero(HeroRollCallDataCenter.instance.plans[0]?.hero_id ?? 0);
    this.isTopDialog = true;
  }

  protected override initUI(): void {
    this.figure = new HeroFigure(this.heroImg, 0.85);
    // A tab's childId is the plan's id, as onOpen hands it to systemTab.
    this.tabs = UITab.SetUITab(this, this.tabBox, TabPageWItem, null, ({ childId }) => this.choose(childId), false);
    this.tabs.SetTabSize(124, 58);
    this.tabs.SetSpace(8);
    this.stars = UIList.SetUIList(this, this.starBox, HeroStarBigItem);
    this.progress = UIProgressBar.SetUIProgressBar(this, this.stageBar);
    this.SetLight('icon_first_charge', this.btnGift, true);
    TweenUtil.onUpDown(this.btnGift, 10);
    this.missions = UIList.SetUIList(this, this.listBox, HeroRollCallTaskItem);
    // The mission's id identifies a row, since its place changes when showMissions sorts by
    // status.
    this.missions.keepPlacesBy(({ id }) => id);
    this.missions.SetSpace(0, 8);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.btnGift, () => {
      this.dispatchEvent(ModuleCommand.OPEN_HERO_ROLLCALL_GIFT_DIALOG, { plan_id: this.planId });
    });
    this.addOnClick(this, this.fastBuy.btnBuy, () => {
      // The pack is looked up at the tap, not remembered from the last drawing, so the purchase
      // follows the data center's present list. Without a pack nothing is sent.
      const pack = HeroRollCallDataCenter.instance.fastBuyOf(this.planId);
      if (pack) HeroRollCallDataCenter.instance.m_hero_rollcall_gift_buf_tos(this.planId, pack.item_id);
    });
  }

  override onOpen({ child_id = 0 }: Partial<PanelLink>): void {
    const { instance: center } = HeroRollCallDataCenter;
    this.tabs.array = center.plans.map(({ plan_id, hero_id }) => {
      const tab = systemTab(HERO_ROLLCALL, plan_id, heroOf(hero_id)?.name ?? '');
      tab.isLockOpen = true;
      return tab;
    });
    // In its last day the countdown shows seconds, hence a tick every 1000 ms.
    this.timer.loop(1000, this, this.showTime);
    // A link to an open plan selects its tab; otherwise the tabs' own callingIndex decides.
    this.tabs.selectedIndex = center.isSysOpen(child_id) ? this.tabs.getIdToIndex(child_id) : this.tabs.callingIndex;
  }

  /**
   * The link has the form that onOpen reads, so a dialog reopened with it comes back to the same
   * plan.
   */
  get pageParam(): PanelLink {
    return { child_id: this.planId };
  }

  /** Shows a plan. For one that isn't open yet, the player is told its day, and the former plan stays. */
  private choose(planId: number): void {
    // Besides sparing a needless request, this ends the matter when the former tab is put back
    // below and reports its plan once more.
    if (planId === this.planId) return;
    const left = daysUntil(planId);
    if (left > 0) {
      // On server day 3, a plan with open_days 60 has 57 days left; the tip then names day 57 + 3
      // = 60 and a wait of 57 days.
      TipsUtil.showTips(`开服第${left + roleState.serverOpenedDay}天解锁(${left}天后开放)`);
      // The tapped tab is given up for that of the plan still shown; -1 selects none when no plan
      // has been shown yet.
      this.tabs.SetIndex(this.planId > 0 ? this.tabs.getIdToIndex(this.planId) : -1);
      return;
    }
    this.planId = planId;
    // The drawing below doesn't wait for the answer and uses the packs known so far.
    HeroRollCallDataCenter.instance.m_hero_rollcall_gift_info_tos(planId);
    this.Refresh();
    // Only a change of plan jumps to the top; a mere Refresh asks for no scrolling.
    this.missions.ScrollTo(0);
  }

  /** Plans that aren't open yet wear a lock on their tabs. */
  private lockTabs(): void {
    for (const [place, { childId }] of this.tabs.array) {
      const tab = this.tabs.GetItem(place)!;
      const isLocked = daysUntil(childId) > 0;
      tab.tabBtn.gray = isLocked;
      // Refresh comes here again and again, so the former lock goes first. Otherwise locks would
      // pile up, and a plan that has opened meanwhile would keep its own.
      tab.getChildByName(lockName)?.destroy();
      if (!isLocked) continue;
      const lock = tab.addChild(new Image('common/city_lock.png'));
      lock.name = lockName;
      // The lock sits in the upper right corner, 4 above the edge: on a tab 124 wide its x is 124
      // - 28 = 96.
      lock.size(lockSize, lockSize).pos(tab.width - lockSize, -4);
    }
  }

  protected override Refresh(): void {
    // Locks depend on days alone, so they are drawn even if no plan is chosen and the method
    // returns below.
    this.lockTabs();
    const plan = ConfigManager.cfg_hero_rollcall_planCache.get(this.planId);
    if (!plan) return;
    this.planBox.visible = true;
    this.showHero(plan.hero_id);
    this.placeHero();
    this.btnGift.skin = `heroRollCall/${plan.gift_icon1}.png`;
    this.showMissions();
    const pack = HeroRollCallDataCenter.instance.fastBuyOf(this.planId);
    this.btnGift.visible = GlobalConfig.showRecharge;
    // With no pack to offer the box is hidden and showPack is skipped, so what it held before
    // stays in it unseen.
    this.fastBuy.visible = pack !== undefined && GlobalConfig.showRecharge;
    if (pack) showPack(this.fastBuy, pack);
    this.showTime();
  }

  /**
   * Draws the player's own hero if he has one, or else the table's initial stars, level 1 and
   * power 0 with the mark for a missing hero. A type that the table lacks leaves the former
   * picture and texts in place.
   */
  private showHero(typeId: number): void {
    const cfg = heroOf(typeId);
    const hero = HeroDataCenter.instance.getHeroByTypeId(typeId);
    if (!cfg) return;
    this.figure.show(typeId);
    this.txtName.text = cfg.name;
    this.imgRare.skin = `${UrlConfig.COMMON_PATH}hero_rare_type_${cfg.rare_type}.png`;
    HeroStarBigItem.setUiStarList(this.stars, hero?.star ?? cfg.init_star);
    this.txtLevel.text = `Lv.${hero?.level ?? 1}`;
    this.txtPower.text = `战力 ${StringUtil.numberToString(hero?.power ?? 0)}`;
    this.imgMissing.visible = !hero;
  }

  /** Sizes and lifts the hero's picture as the table wants it for the current stage. */
  private placeHero(): void {
    const { instance: center } = HeroRollCallDataCenter;
    const look = center.getCfg_Hero_Rollcall_Task_Model(this.planId, center.getCurStage(this.planId));
    // A scale of 0 counts as unset and becomes 1, which is why this isn't the ?? used for the
    // offset, where 0 is a proper value.
    this.heroImg.scale(look?.scale || 1);
    this.heroImg.y = this.heroBox.height + 10 + (look?.y_offset ?? 0);
  }

  private showMissions(): void {
    const center = HeroRollCallDataCenter.instance;
    const stage = center.getCurStage(this.planId);
    const rows = ConfigManager.getHeroRollcallTaskArray(this.planId, stage);
    const statusOf = ({ id }: ConfigManager.cfg_hero_rollcall_task) => center.getTaskInfoById(id).status;
    this.txtStage.text = `${StringUtil.numberToCN(stage)}阶`;
    // The bar counts missions, not deeds: one reward taken in a stage of four shows 1 of 4.
    this.progress.SetValue(center.getStageProgress(this.planId, stage), rows.length);
    // The sort is stable, so missions of equal status keep the order in which they came.
    this.missions.array = rows.sort((a, b) => compareStatus(statusOf(a), statusOf(b)));
  }

  /** Shows how long the skin can still be won. */
  private showTime(): void {
    const stage = HeroRollCallDataCenter.instance.getCurSkinStage(this.planId);
    this.timeBox.visible = stage > 0;
    // Stage 0 means that no skin is left to win, so there is no last day to ask for.
    if (stage === 0) return;
    const lastDay = HeroRollCallDataCenter.instance.lastDayOf(this.planId, stage);
    const left = secondsUntil(DateUtil.getEndTimeByOpenServerDay(lastDay));
    // With 86399 seconds left the text comes from GetHMS, with 86400 from GetDHM.
    this.txtTime.text = `时装剩余：${left < secondsPerDay ? DateUtil.GetHMS(left) : DateUtil.GetDHM(left)}`;
  }
}

/** How many days it takes until a plan opens; 0 or less for an open one. */
const daysUntil = (planId: number) =>
  (ConfigManager.cfg_hero_rollcall_planCache.get(planId)?.open_days ?? 0) - roleState.serverOpenedDay;

/**
 * Gives undefined for a type that isn't in the table; both callers provide for that.
 */
const heroOf = (typeId: number) => ConfigManager.cfg_hero_baseCache.get(typeId);
