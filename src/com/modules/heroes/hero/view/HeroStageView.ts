/*
 * Shows what the selected hero's stage gives now and what the next one would give, with the
 * talent, the cost and the conditions in the way, and sends the requests to go on. UpdateInfo has
 * to run first: it puts the hero and the row of his present stage into fields, from which the
 * drawing methods, the getters and the click handlers work. A request changes nothing here by
 * itself, so new values show after UpdateInfo has run again.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { GlobalConfig } from '#core/GlobalConfig';
import type { p_hero } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { wayToVipLevel } from '#modules/shop/payment/offerVipLevel';
import { showPrivilege } from '#modules/shop/payment/showPrivilege';
import { VipPrivileges } from '#modules/shop/payment/VipPrivileges';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HeroStageUpdateViewUI } from '#res/heroInfo/HeroStageUpdateViewUI';
import { repeatWhileHeld } from '#ui/controls/repeatWhileHeld';
import { UIList } from '#ui/lists/UIList';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { HeroTalDialog } from '../dialog/HeroTalDialog.ts';
import { GrowthTaps } from '../GrowthTaps.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroStageItem, stageBalls } from '../HeroStageItem.ts';
import { talentsOf } from '../heroTalents.ts';

type StageRow = ConfigManager.cfg_hero_stage;

const { STAGE_UPDATE, TAB_LEVEL, TAB_STAR, LIMIT_STAR } = HeroDataCenter;

/** Raises the stage of a hero. Every tenth step is a big one and opens a talent. */
export class HeroStageView extends HeroStageUpdateViewUI {
  /**
   * Null until UpdateInfo finds a selected hero, and again when it finds none; the click handlers
   * then do nothing.
   */
  private hero!: p_hero | null;
  private taps!: GrowthTaps;
  /** What the next step asks for. */
  private row!: StageRow | undefined;
  private stages!: UIList<HeroStageItem>;
  private attributes!: UIList<HeroLevelUpdateItem>;

  protected override initData(): void {
    this.hero = null;
    this.taps = new GrowthTaps();
    this.row = undefined;
  }

  protected override initUI(): void {
    this.stages = UIList.SetUIList(this, this.stageBox, HeroStageItem);
    this.stages.SetSpace(20);
    this.stages.isBoxCenter = true;
    this.attributes = listOfSteps(this.attrBox);
    this.expendItem.isNotShowTips = true;
    this.expendItem.payAt(this.oneKeyBtn);
  }

  protected override addClick(): void {
    this.addOnClick(this, this.updateBtn, this.OnClick);
    repeatWhileHeld(this.updateBtn, () => this.growOn());
    this.addOnClick(this, this.oneKeyBtn, this.OnOneKeyClick);
    this.addOnClick(this, this.showAllBtn, () => new HeroTalDialog().open(false, this.hero));
  }

  UpdateInfo(): void {
    this.hero = HeroDataCenter.instance.selectedHero;
    if (!this.hero) return;
    const { hero } = this;
    const career = HeroDataCenter.careerOf(hero);
    // The row of the present stage holds what leaving it costs and requires, and also the
    // attributes that the hero has now. The row of the next stage serves to show what he would
    // gain.
    this.row = ConfigManager.getHeroStage(career, hero.stage);
    // No next row means the end: the arrow, the buttons and the cost go, and the sign for the
    // maximum comes.
    const next = isAtLastStage(hero) ? undefined : ConfigManager.getHeroStage(career, hero.stage + 1);
    this.stages.array = stageBalls(hero, HeroDataCenter.getHeroBigStage(hero));
    this.showStep(hero, next);
    this.showTalent(hero, next !== undefined);
    this.showAction(next !== undefined);
  }

  private showStep({ hero_id, stage }: p_hero, next: StageRow | undefined): void {
    this.oldStageTxt.text = HeroDataCenter.stageText(stage);
    this.newStageTxt.text = next ? HeroDataCenter.stageText(next.stage) : '';
    this.stepsTxt.text = next ? wayToBigStage(stage) : '';
    this.jianTouIcon.visible = next !== undefined;
    const { instance: attributes } = FightAttrMgr;
    this.attributes.parameter = hero_id;
    this.attributes.array = stepsOf(attributes.parseAttrVo(this.row), attributes.parseAttrVo(next)).slice(0, 4);
  }

  // ---- talents ----

  /** Shows the talent that the hero has, and what the next big stage makes of it, if he can get there. */
  private showTalent(hero: p_hero, isOpen: boolean): void {
    const talents = talentsOf(hero.type_id);
    const bigStage = HeroDataCenter.getHeroBigStage(hero);
    // Takes the last match, so the talents have to be in ascending order of level for this to be
    // the highest one reached.
    const now = talents.findLast(({ level }) => level <= bigStage);
    const next = isOpen ? talents.find(({ level }) => level === bigStage + 1) : undefined;
    this.talentTxt.innerHTML = now ? ColorUtil.ReplaceAttrHtml(now.desc_1) : '无';
    this.talentHintTxt.innerHTML = next ? `进阶至${next.level}阶可提升进阶天赋：${next.desc_1}` : '';
  }

  // ---- the next step ----

  private showAction(isOpen: boolean): void {
    for (const part of [this.updateBtn, this.oneKeyBtn, this.expendItem]) part.visible = isOpen;
    for (const button of [this.updateBtn, this.oneKeyBtn]) button.disabled = this.isInTemple;
    const isForMe = vipForAllSteps() <= roleState.vipLevel;
    this.oneKeyBtn.gray = this.condition !== '';
    showPrivilege(this.oneKeyBtn, VipPrivileges.HERO_AUTO_LEVEL_UP);
    // Where the game sells nothing, nobody can reach the VIP level that the button needs.
    this.oneKeyBtn.visible &&= isForMe || GlobalConfig.showRecharge;
    this.maxImg.visible = !isOpen;
    this.needTxt.text = isOpen ? this.condition : '';
    const cost = goodsCell(this.row?.cost_1 ?? '');
    if (cost) this.expendItem.setData(cost.typeId, cost.num);
    // Comes after setData, because showButton asks expendItem whether the cost is lacking.
    if (this.hero) this.showButton(this.hero);
  }

  private showButton(hero: p_hero): void {
    const isBlocked = (this.row?.hero_lv_limit ?? 0) > hero.level;
    const way = hero.level >= lastLevelOf(hero) ? '前往升星' : '前往升级';
    // Stage 29 leads to 30 and so is a big step; 28 leads to 29 and is a small one.
    const step = hero.stage % 10 === 9 ? '大进阶' : '进 阶';
    this.updateBtn.label = isBlocked ? way : step;
    // A hero whose level is too low counts as ready, since the press then leads to the tab where
    // he can grow. Waiting days and the temple still grey the button.
    const isReady = isBlocked || (this.condition === '' && !this.expendItem.isLacking);
    this.updateBtn.gray = this.isInTemple || this.daysToWait > 0 || !isReady;
  }

  private get isInTemple(): boolean {
    return this.hero !== null && HeroDataCenter.checkIsInTemple(this.hero);
  }

  private get daysToWait(): number {
    // With open_day 10 on day 7 this gives 3; from day 10 on it stays 0 instead of going negative.
    return Math.max(0, (this.row?.open_day ?? 0) - roleState.originalOpenedDay);
  }

  /**
   * Names the first thing in the way, in the order temple, days, role level, hero level, and is
   * empty when none of them is. The cost isn't part of it, so showButton and growOn ask expendItem
   * as well.
   */
  private get condition(): string {
    if (this.isInTemple) return '占星台中不可进阶';
    const { role_lv_limit: roleLevel = 0, hero_lv_limit: heroLevel = 0 } = this.row ?? {};
    if (this.daysToWait > 0) return `${this.daysToWait}天可进阶`;
    if (roleLevel > roleState.myLevel) return `主公等级≥${roleLevel}`;
    return heroLevel > (this.hero?.level ?? 0) ? `武将等级≥${heroLevel}` : '';
  }

  /**
   * Also shows the tip, so it belongs last in a chain of checks, and daysToWait is the one to read
   * where nothing should pop up.
   */
  private isTooEarly(): boolean {
    if (this.daysToWait > 0) TipsUtil.showTips(`${this.daysToWait}天后可继续进阶`);
    return this.daysToWait > 0;
  }

  private OnClick(): void {
    if (!this.hero || !this.row || this.isTooEarly()) return;
    const { hero_lv_limit: level } = this.row;
    if (level > this.hero.level) {
      TipsUtil.showTips(`武将等级需到达${level}才能继续进阶`);
      if (!this.taps.mayLeave()) return;
      const needsStar = this.hero.level >= lastLevelOf(this.hero);
      this.dispatchEvent(ModuleCommand.CHANGE_HERO_TAB, needsStar ? TAB_STAR : TAB_LEVEL);
    } else {
      this.taps.grow();
      HeroDataCenter.instance.m_hero_upgrade_tos(this.hero.hero_id, STAGE_UPDATE);
    }
  }

  /** Runs again and again while the button is held, until the next step is a big one: that wants a press of its own. */
  private growOn(): boolean {
    // Reads the hero anew, since a step taken during the hold may have changed his stage and what
    // he needs next.
    this.UpdateInfo();
    // At stage 28 the hold goes on to 29; there it stops, as the step to 30 is big.
    const isSmall = this.hero !== null && this.hero.stage % 10 < 9;
    const isGuided = GuideMgr.ins.pointsAt(this.updateBtn);
    const canGrow = isSmall && !isGuided && this.condition === '' && !this.expendItem.isLacking;
    if (canGrow) this.OnClick();
    return canGrow;
  }

  /** Takes as many steps as the player can pay for. */
  private OnOneKeyClick(): void {
    if (!this.hero || this.isTooEarly()) return;
    const vip = vipForAllSteps();
    if (vip > roleState.vipLevel) {
      const openPayment = () => this.dispatchEvent(ModuleCommand.OPEN_PAYMENT_DIALOG);
      TipsUtil.showDialog(this, `提升VIP至${vip}级，开启一键进阶${wayToVipLevel(vip)}`, '提升VIP', openPayment);
    } else {
      this.taps.grow();
      HeroDataCenter.instance.m_hero_upgrade_tos(this.hero.hero_id, STAGE_UPDATE, 1, true);
    }
  }
}

/** Tells what "3阶+4" means: so many steps more make the next big stage, and that is the plus behind the hero's name. */
function wayToBigStage(stage: number): string {
  // Stage 34 gives next 4 and 10 - 4 = 6 steps. At stage 30 it is the full 10, so the count runs
  // from 1 to 10 and is never 0.
  const next = Math.floor(stage / 10) + 1;
  return `再进${10 - (stage % 10)}次到${next}阶\n武将名显示+${next}`;
}

const vipForAllSteps = () => VipPrivileges.getOpenPrivilegeLv(VipPrivileges.HERO_AUTO_LEVEL_UP);

const lastLevelOf = ({ star }: p_hero) => ConfigManager.GetHeroMaxUpdateLevel(LIMIT_STAR, star);

/** Whether there is no further stage, or none that the hero's level will ever allow. */
function isAtLastStage(hero: p_hero): boolean {
  const career = HeroDataCenter.careerOf(hero);
  if (hero.stage >= HeroDataCenter.lastStageOf(career)) return true;
  const needed = ConfigManager.getHeroStage(career, hero.stage)?.hero_lv_limit ?? 0;
  const isLastStar = hero.star >= ConfigManager.getHeroMaxStar(hero.type_id);
  // The next step needs a level above the hero's, he is at the last level of his star, and there
  // is no star left to raise that limit. With a star still to gain this is false, so the button
  // stays and points to the star tab.
  return needed > hero.level && hero.level >= lastLevelOf(hero) && isLastStar;
}
