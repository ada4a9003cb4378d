/*
 * Shows what the next levels bring and cost, and sends the request for them. UpdateInfo takes the
 * selected hero and works out the barrier, then whether a bundle is on offer, and only then the
 * steps, the price and the state of the button. The number of levels is never stored: it follows
 * from the check box, so display, price and request agree. A tap runs OnClick, which either asks
 * for levels or leads to the page that lifts the barrier; holding the button goes through growOn,
 * which checks afresh before each OnClick.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { numbersFrom } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import type { p_hero } from '#core/net/sharedRecords';
import { ColorUtil } from '#core/util/ColorUtil';
import { EventType } from '#engine/core/EventType';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { has } from '#modules/items/bag/canPay';
import { GoodsDataCenter } from '#modules/items/goods/GoodsDataCenter';
import { GuideMgr } from '#modules/start/guide/GuideMgr';
import { HeroLevelUpdateViewUI } from '#res/heroInfo/HeroLevelUpdateViewUI';
import { repeatWhileHeld } from '#ui/controls/repeatWhileHeld';
import type { UIList } from '#ui/lists/UIList';
import { GrowthTaps } from '../GrowthTaps.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { type Barrier, barrierOf, costOfLevels, heroesNeededFor, isAtLastLevel } from '../heroLevels.ts';

const { COST_SILVER, COST_HERO_EXP } = ItemConst;
const { LEVEL_UPDATE, TAB_STAGE, TAB_STAR } = HeroDataCenter;

/** From this level on, levels are too dear to be bought by the bundle. */
const firstSingleLevel = 100;
const bundle = 5;

/** Raises the level of a hero: by one, or by five at once. */
export class HeroLevelUpdateView extends HeroLevelUpdateViewUI {
  private hero!: p_hero | null;
  private taps!: GrowthTaps;
  /**
   * What stops the hero at the present level, as of the last UpdateInfo; null if nothing does, and
   * also at the last level.
   */
  private barrier!: Barrier | null;
  private attributes!: UIList<HeroLevelUpdateItem>;

  protected override initData(): void {
    this.hero = null;
    this.taps = new GrowthTaps();
    this.barrier = null;
  }

  protected override initUI(): void {
    this.attributes = listOfSteps(this.skillBox);
    // Speed grows by levels as well: five rows share the place of four.
    this.attributes.SetSpace(0, -4);
    this.expExpend.isNotShowTips = this.silverExpend.isNotShowTips = true;
    this.cbUpLv5.selected = true;
  }

  protected override addClick(): void {
    // Levels are gained by tapping on and on.
    this.addOnClick(this, this.updateBtn, this.OnClick, EventType.CLICK, null, 0);
    repeatWhileHeld(this.updateBtn, () => this.growOn());
  }

  protected override addEvent(): void {
    this.cbUpLv5.on(EventType.CHANGE, this, this.UpdateInfo);
  }

  UpdateInfo(): void {
    this.hero = HeroDataCenter.instance.selectedHero;
    if (!this.hero) return;
    const isMax = isAtLastLevel(this.hero);
    this.barrier = isMax ? null : barrierOf(this.hero);
    this.normalRightBox.visible = this.jianTouIcon.visible = !isMax;
    this.maxImg.visible = isMax;
    const mayGain = !isMax && this.hero.level < firstSingleLevel;
    // This has to be set before showSteps and showAction run, since both read the number of
    // levels, which depends on whether the box is visible.
    this.cbUpLv5.visible = mayGain && canGain(this.hero, bundle);
    this.payableTxt.text = mayGain && !this.cbUpLv5.visible ? wayToGain(this.hero) : '';
    this.showSteps(this.hero, isMax);
    if (!isMax) this.showAction(this.hero);
  }

  /** How many levels the button brings. */
  private get levels(): number {
    // A hidden box counts as unticked. Its tick survives, so bundles come back by themselves once
    // the hero can gain five levels again.
    return this.cbUpLv5.visible && this.cbUpLv5.selected ? bundle : 1;
  }

  private showSteps({ hero_id, level, star, type_id }: p_hero, isMax: boolean): void {
    const attributesAt = (at: number) =>
      FightAttrMgr.instance.parseAttrVo(
        ConfigManager.getCfgHeroLevelAttr(star, at, HeroDataCenter.careerOf({ type_id })),
      );
    this.oldLevelTxt.text = `${level}级`;
    this.newLevelTxt.text = isMax ? '' : `${level + this.levels}级`;
    this.attributes.parameter = hero_id;
    // At the last level there is nothing to compare with, so the second list is empty.
    this.attributes.array = stepsOf(attributesAt(level), isMax ? [] : attributesAt(level + this.levels));
  }

  private showAction(hero: p_hero): void {
    const { exp, silver } = costOfLevels(hero.level, this.levels);
    this.expExpend.setData(COST_HERO_EXP, exp);
    this.silverExpend.setData(COST_SILVER, silver);

    const isInTemple = HeroDataCenter.checkIsInTemple(hero);
    // At a barrier the price doesn't matter yet: the button leads to another page, and missing
    // goods must not turn it gray.
    const lacking = this.barrier ? [] : [this.expExpend, this.silverExpend].filter(({ isLacking }) => isLacking);
    // Experience comes before silver: if both are lacking and the bag has boxes for both, the
    // first one for experience is named.
    const [supply] = lacking.flatMap(({ typeId }) => GoodsDataCenter.instance.GetSelectBoxList(typeId));
    // This replaces the hint that UpdateInfo has just written, so showAction must come after it.
    if (supply && !isInTemple) this.payableTxt.text = `背包有${supply.name}`;
    const needsHeroes = HeroDataCenter.instance.isLackingHeroes(hero);
    this.needGradeTxt.text = isInTemple ? '占星台中不可升级' : this.condition;
    const way = this.barrier?.by === 'stage' ? '前往进阶' : '前往升星';
    this.updateBtn.label = this.barrier && !isInTemple ? way : '升 级';
    this.updateBtn.disabled = isInTemple;
    // Whoever has what brings the missing amount is led to it by a press.
    this.updateBtn.gray = isInTemple || (lacking.length > 0 && !supply);
    // If the player lacks the heroes needed for this level, the button and the condition give way
    // to the text about those heroes.
    this.updateBtn.visible = this.needGradeTxt.visible = !needsHeroes;
    this.txtNeedHeroNum.innerHTML = needsHeroes ? neededHeroes(hero.level) : '';
  }

  private get condition(): string {
    if (!this.barrier) return '';
    const { by, until } = this.barrier;
    // The limit of a stage is counted in tens: 60 is shown as stage 6. That of a star is shown as
    // it is.
    return by === 'stage' ? `${Math.floor(until / 10)}阶后可继续升级` : `${until}星后可继续升级`;
  }

  private OnClick(): void {
    if (!this.hero) return;
    // While a guide points at the button, a tap sends the request even at a barrier, so that the
    // guide isn't led off the page.
    if (this.barrier && !GuideMgr.ins.pointsAt(this.updateBtn)) {
      if (!this.taps.mayLeave()) return;
      this.dispatchEvent(ModuleCommand.CHANGE_HERO_TAB, this.barrier.by === 'stage' ? TAB_STAGE : TAB_STAR);
    } else {
      this.taps.grow();
      HeroDataCenter.instance.m_hero_upgrade_tos(this.hero.hero_id, LEVEL_UPDATE, this.levels);
    }
  }

  /**
   * Runs again and again while the button is held: raises levels as long as the player can pay, and leads to no other
   * page.
   */
  private growOn(): boolean {
    const isGuided = GuideMgr.ins.pointsAt(this.updateBtn);
    const { hero, levels } = this;
    // canGain is false at a barrier, in the temple and when goods are short. It looks at the whole
    // number of levels, so holding stops before a bundle that can't be paid in full.
    const canGrow = hero !== null && !isGuided && canGain(hero, levels);
    if (canGrow) this.OnClick();
    return canGrow;
  }
}

/** Whether nothing but their price keeps the hero from gaining so many levels at once. */
function isFree(hero: p_hero, levels: number): boolean {
  // The level from which the last step starts: five levels from 18 end at 23, but the last step is
  // taken at 22. A barrier that begins at 23 therefore doesn't forbid the bundle.
  const last = hero.level + levels - 1;
  const isBarred = barrierOf(hero, last) !== null || HeroDataCenter.instance.isLackingHeroes({ level: last });
  return !isBarred && !HeroDataCenter.checkIsInTemple(hero);
}

function canPay({ level }: p_hero, levels: number): boolean {
  const { exp, silver } = costOfLevels(level, levels);
  return has(COST_HERO_EXP, exp) && has(COST_SILVER, silver);
}

const canGain = (hero: p_hero, levels: number) => isFree(hero, levels) && canPay(hero, levels);

/** Tells whoever can't gain a bundle how far the hero gets, and that one needn't tap for each of the levels. */
function wayToGain(hero: p_hero): string {
  // Searches from four levels downwards, so the largest number that can be gained wins; 0 if not
  // even one can.
  const levels = numbersFrom(1, bundle - 1).findLast((count) => canGain(hero, count)) ?? 0;
  if (levels > 1) return `按住连升${levels}级`;
  // A single level is mentioned only if the price of two is too high. If something else stops the
  // second level, the hint stays empty.
  return levels === 1 && !canPay(hero, 2) ? '还够升1级' : '';
}

function neededHeroes(level: number): string {
  // Without an entry for this level both numbers fall back to 0.
  const { need_hero_num = 0, max_level = 0 } = heroesNeededFor(level) ?? {};
  const red = (value: number) => ColorUtil.GetColorHtml(value, ColorUtil.RED);
  return `拥有${red(need_hero_num)}个${red(max_level)}级的武将可继续升级`;
}
