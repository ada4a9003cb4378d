/*
 * Shows what one more star would bring the selected hero in attributes and skills, lists the chips
 * that it costs, and sends the request. UpdateInfo reads the hero and the row of his present star
 * into fields, and the drawing methods and cost getters work from them. The common chips are
 * picked in a dialog and kept in HeroDebrisDataCenter; UPDATE_SELECT_STAR_DEBRIS redraws the
 * costs, and the getters count the selection anew at each read, so a press checks what holds at
 * that moment.
 */
import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero } from '#core/net/sharedRecords';
import { SystemAccess } from '#core/SystemAccess';
import { FightAttrMgr } from '#modules/items/attributes/FightAttrMgr';
import { type HeroLevelUpdateItem, listOfSteps, stepsOf } from '#modules/items/attributes/HeroLevelUpdateItem';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { HeroStarBigItem } from '#modules/items/stars/HeroStarBigItem';
import { HeroInfoStarUpdateViewUI } from '#res/heroInfo/HeroInfoStarUpdateViewUI';
import { UIList } from '#ui/lists/UIList';
import type { UIListItemData } from '#ui/lists/UIListItemData';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { ESkillActiveCondition, SkillDataCenter } from '../../skill/SkillDataCenter.ts';
import { HeroDataCenter } from '../HeroDataCenter.ts';
import { HeroDebrisDataCenter, type PayingChips } from '../HeroDebrisDataCenter.ts';
import { type ChipCost, HeroDebrisExpendItem } from '../HeroDebrisExpendItem.ts';
import { SkillItemOnHeroStarLvUp } from './SkillItemOnHeroStarLvUp.ts';

const { STAR_UPDATE, TAB_UPDATE_AWAKE } = HeroDataCenter;

/** Raises the star of a hero: what it gives, and the chips that it costs. */
export class HeroStarUpdateView extends HeroInfoStarUpdateViewUI {
  private hero!: p_hero | null;
  /** What the next star asks for. */
  private row!: ConfigManager.cfg_hero_star | undefined;
  /** The hero and the star that the chosen chips are for, such as "7_3". */
  private chosenFor!: string;
  private oldStars!: UIList<HeroStarBigItem>;
  private newStars!: UIList<HeroStarBigItem>;
  private attributes!: UIList<HeroLevelUpdateItem>;
  private skills!: UIList<SkillItemOnHeroStarLvUp>;
  private costs!: UIList<HeroDebrisExpendItem>;

  protected override initData(): void {
    this.hero = null;
    this.row = undefined;
    this.chosenFor = '';
  }

  protected override initUI(): void {
    this.oldStars = UIList.SetUIList(this, this.oldStarBox, HeroStarBigItem);
    this.newStars = UIList.SetUIList(this, this.newStarBox, HeroStarBigItem);
    this.attributes = listOfSteps(this.attrBox);
    this.skills = UIList.SetUIList(this, this.skillBox, SkillItemOnHeroStarLvUp);
    this.skills.SetSpace(50);
    this.skills.isBoxCenter = true;
    this.costs = UIList.SetUIList(this, this.expendBox, HeroDebrisExpendItem, this.onSelectExpendItem, false);
    this.costs.isBoxCenter = true;
    this.expendItem.isNotShowTips = true;
  }

  protected override addClick(): void {
    this.addOnClick(this, this.updateBtn, this.OnUpdateStar);
  }

  protected override addEvent(): void {
    this.addEventListener(ModuleCommand.UPDATE_SELECT_STAR_DEBRIS, this, this.showCosts);
  }

  UpdateInfo(): void {
    this.hero = HeroDataCenter.instance.selectedHero;
    if (!this.hero) return;
    const { hero_id, type_id, star } = this.hero;
    this.row = ConfigManager.getCfgHeroStar2(type_id, star);
    // Has to come before showCosts, which counts the selected chips; otherwise it would count
    // those picked for the previous hero or star.
    this.forgetChosen(`${hero_id}_${star}`);
    this.showStep(this.hero);
    this.showSkills(this.hero);
    this.showCosts();
    const isReady = HeroDataCenter.instance.IsCanStarUpdate(this.hero);
    this.updateBtn.gray = !isReady;
    this.lightButton(this.updateBtn, isReady);
  }

  /** Forgets the chips that were chosen for another hero or star. */
  private forgetChosen(star: string): void {
    // With hero 7 at star 3 the key is 7_3. A repeated update keeps the selection, while reaching
    // star 4 or switching to another hero empties it.
    if (star !== this.chosenFor) HeroDebrisDataCenter.instance.selectIds = [];
    this.chosenFor = star;
  }

  // ---- what it gives ----

  private showStep(hero: p_hero): void {
    const { star, level } = hero;
    const isMax = isAtLastStar(hero);
    const career = HeroDataCenter.careerOf(hero);
    // Both sides use the same level and career, so the difference between them comes from the star
    // alone.
    const attributesOf = (at: number) =>
      FightAttrMgr.instance.parseAttrVo(ConfigManager.getCfgHeroLevelAttr(at, level, career));
    this.oldStarTxt.text = `${star}星`;
    this.newStarTxt.text = isMax ? '' : `${star + 1}星`;
    showStars(this.oldStars, star, lastStarOf(hero));
    showStars(this.newStars, star + 1, lastStarOf(hero));
    this.newStarBox.visible = this.jianTouIcon.visible = this.updateBtn.visible = !isMax;
    this.maxImg.visible = isMax;
    this.attributes.parameter = hero.hero_id;
    this.attributes.array = stepsOf(attributesOf(star), isMax ? [] : attributesOf(star + 1)).slice(0, 4);
  }

  /** Shows the skills that the next star raises or unlocks, and those that stars can't raise any further. */
  private showSkills(hero: p_hero): void {
    const look = HeroDataCenter.instance.GetSkillParmameter2(hero.type_id, hero);
    const skills = [...(look.skill_id_level_map ?? [])].filter(([skillId, level]) => {
      const { ins } = SkillDataCenter;
      const isByStar = ins.GetCfgSkillLevel2Arr(skillId).some((row) => waitsForStar(skillId, row.level));
      // Keeps a skill that is at its top level or whose very next level waits for the next star.
      // For a hero with 4 stars and a skill at level 2, level 3 has to wait for star 5; if it
      // waits for star 6, the skill is left out. Skills that no star raises have already failed
      // isByStar.
      return isByStar && (ins.checkIsSkillMaxLevel(skillId, level) || waitsForStar(skillId, level + 1, hero.star + 1));
    });
    this.skillArea.visible = skills.length > 0;
    this.skills.parameter = look;
    // Sorted by number, so the order doesn't depend on how the map was filled.
    this.skills.array = skills.map(([skillId]) => skillId).sort((a, b) => a - b);
  }

  // ---- what it costs ----

  private get common(): GoodsVO | null {
    return this.row ? HeroDebrisDataCenter.instance.commonCostOf(this.row) : null;
  }

  private get chipCosts(): ChipCost[] {
    const chips = HeroDebrisDataCenter.instance;
    const own = this.row ? chips.chipCostsOf(this.row) : [];
    return own.map(({ typeId, num }) => ({
      need: GoodsVO.GetVoByTypeId(typeId, num),
      count: chips.getHasDebrisNum(typeId),
    }));
  }

  /** What the player has chosen and hasn't spent elsewhere since, as on a skin. */
  private get chosen(): readonly PayingChips[] {
    const chips = HeroDebrisDataCenter.instance;
    const star = this.common?.star ?? 0;
    // A stack that no longer covers its count drops out whole: 5 picked from a stack now worth 3
    // count as 0, not 3. The worth is measured against the star of the common chips, taken as 0
    // when none are asked for.
    return chips.selectIds.filter(({ goodsId, count }) => {
      const stack = GoodsManager.instance.getGoodsById(goodsId);
      return count > 0 && stack !== null && chips.worthOf(stack, star) >= count;
    });
  }

  private get chosenCount(): number {
    return this.chosen.reduce((sum, { count }) => sum + count, 0);
  }

  private showCosts(): void {
    if (!this.hero) return;
    const isMax = isAtLastStar(this.hero);
    const { common } = this;
    // For the chips in chipCosts the count is what the player has; for the common ones it is what
    // he has picked.
    const costs = [...this.chipCosts, ...(common ? [{ need: common, count: this.chosenCount }] : [])];
    this.costs.SetSpace(costs.length > 3 ? 5 : 25);
    this.costs.array = isMax ? [] : costs;
    const cost = isMax ? undefined : goodsCell(this.row?.cost_1 ?? '');
    this.expendItem.visible = cost !== undefined;
    if (cost) this.expendItem.setData(cost.typeId, cost.num);
  }

  /**
   * The cell of the common chips opens the choice, since they are paid from stacks that the player
   * picks; the other cells just show their goods.
   */
  private onSelectExpendItem({ data: { need } }: UIListItemData<ChipCost>): void {
    if (need.kind === ItemConst.COST_DEBRIS_STAR) this.choose(need);
    else TipsUtil.ShowGoodsVoToTips(need);
  }

  private choose(common: GoodsVO): void {
    const heroStar = this.row ? HeroDebrisDataCenter.instance.chipCostsOf(this.row) : [];
    this.dispatchEvent(ModuleCommand.OPEN_HERO_DEBRIS_SELECT_DIALOG, { heroStar, comm_hero_chip: common });
  }

  // ---- the request ----

  private OnUpdateStar(): void {
    const { hero, common } = this;
    if (!hero) return;
    // Asks about the star to be reached, not the present one: a step into awakening needs that tab
    // to be open, and other steps skip the check.
    const isAwakening = HeroDataCenter.isHeroAwaken(hero.star + 1);
    if (isAwakening && !SystemAccess.isSysOpen(PanelEventConstants.HERO_INFO, TAB_UPDATE_AWAKE)) return;
    if (common && !this.isPaid(common)) return;
    // Taken from chosen and not from selectIds, so stacks that have been spent since aren't sent.
    const ids = common ? this.chosen.map(({ goodsId }) => goodsId) : [];
    HeroDataCenter.instance.m_hero_upgrade_tos(hero.hero_id, STAR_UPDATE, 1, false, ids);
  }

  /**
   * Whether the player has all chips, and has chosen enough common ones; if not, leads him to what is missing. Stars
   * that cost no common chips are for the server to judge.
   */
  private isPaid(common: GoodsVO): boolean {
    // These chips come first: the common ones are asked for only once these suffice. Needing 10
    // and 5 with 12 and 3 in hand, the second kind is the missing one.
    const missing = this.chipCosts.find(({ need, count }) => count < need.num);
    if (missing) TipsUtil.ShowPathTypeIdToTips(missing.need.typeId);
    else if (this.chosenCount < common.num) {
      TipsUtil.showTips(this.chosenCount > 0 ? '所选碎片不满足消耗!' : '请选择碎片!');
      this.choose(common);
    } else return true;
    return false;
  }
}

/**
 * A type without a row counts as having 0 stars at most, so isAtLastStar is true for it and the
 * view shows the maximum.
 */
const lastStarOf = ({ type_id }: p_hero) => ConfigManager.cfg_hero_baseCache.get(type_id)?.max_star ?? 0;

const isAtLastStar = (hero: p_hero) => hero.star >= lastStarOf(hero);

/**
 * Star 0 stands for whichever star: the question is then just whether the level waits for a star
 * at all. A level without a condition gives false.
 */
function waitsForStar(skillId: number, level: number, star = 0): boolean {
  const condition = SkillDataCenter.ins.conditionOf(skillId, level);
  return condition?.type === ESkillActiveCondition.hero_star && (star === 0 || condition.value === star);
}

/** The row of the star's tier as far as the hero can get, lit as far as the star goes. */
function showStars(stars: UIList<HeroStarBigItem>, star: number, lastStar: number): void {
  const lit = HeroDataCenter.getAwakenLevel(star);
  const length = Math.min(HeroDataCenter.getShowMaxStar, lastStar);
  stars.parameter = { level: star };
  // With 2 lit stars out of 5 this gives 0, 1, null, null, null; null marks an unlit star and
  // keeps its place in the row.
  stars.array = Array.from({ length }, (_, index) => (index < lit ? index : null));
}
