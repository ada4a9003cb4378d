import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { MiscConst } from '#core/constants/MiscConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import type { p_hero, p_hero_profile, p_maze_hero } from '#core/net/sharedRecords';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { canPay } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { goodsHooks } from '#modules/items/goods/goodsHooks';
import { shopHooks } from '#modules/shop/shop/shopHooks';
import { guideHooks } from '#modules/start/guide/guideHooks';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { HeroSoulDataCenter } from '../heroSoul/HeroSoulDataCenter.ts';
import { SkillDataCenter } from '../skill/SkillDataCenter.ts';
import { SkillItemVo } from '../skill/SkillItemVo.ts';
import { gearHooks } from './gearHooks.ts';
import { HeroDebrisDataCenter } from './HeroDebrisDataCenter.ts';
import { HeroEquipManager } from './HeroEquipManager.ts';
import { HeroEquipSortVo } from './HeroEquipSortVo.ts';
import { HeroRoster } from './HeroRoster.ts';
import { heroHooks } from './heroHooks.ts';
import { barrierOf, heroesNeededFor } from './heroLevels.ts';
import { previewHero } from './heroPower.ts';
import { lineUpDots } from './lineUpDots.ts';

const { ACT_HERO_LIST, ALL_HERO, HERO_INFO, HERO_SOUL } = PanelEventConstants;

/** Whether a hero can grow now, and on which tab of its screen. */
interface GrowthVerdict {
  readonly type: number;
  readonly bol: boolean;
}

const nothingToRaise: GrowthVerdict = { type: 0, bol: false };

/** The player's heroes and line-ups, and everything that screens ask about heroes. */
export class HeroDataCenter extends HeroRoster {
  static get instance(): HeroDataCenter {
    return perRole(HeroDataCenter);
  }

  static checkIsInTempleByHeroId(heroId: number): boolean {
    const hero = HeroDataCenter.instance.getHero(heroId);
    return hero !== null && HeroDataCenter.checkIsInTemple(hero);
  }

  /** The hero whose values and equipment one in the temple shares. */
  static getTempleMainHero(heroId: number): p_hero | null {
    return HeroDataCenter.instance.getHero(HeroDataCenter.instance.getHero(heroId)?.temple_hero_id ?? 0);
  }

  /** Whether the player has a hero of a higher colour who stands in no line-up yet. */
  IsCanChangeHero(hero: p_hero): boolean {
    const { LINE_UP_FIGHT, LINE_UP_BREED, LINE_UP_YUAN_JUN } = HeroDataCenter;
    const placed = [LINE_UP_FIGHT, LINE_UP_BREED, LINE_UP_YUAN_JUN].flatMap((type) => this.getLineUpListByType(type));
    const color = HeroDataCenter.getColorByHeroOrCfgHero(hero);
    return this.hero_list.some(
      (one) => HeroDataCenter.getColorByHeroOrCfgHero(one) > color && !placed.includes(one.hero_id),
    );
  }

  // ---- what can be raised now ----

  IsCanStarUpdate(hero: p_hero): boolean {
    const type = ConfigManager.cfg_hero_baseCache.get(hero.type_id);
    const star = ConfigManager.getCfgHeroStar2(hero.type_id, hero.star);
    if (!isOpen(HeroDataCenter.TAB_STAR) || !type || !star || hero.star >= type.max_star) return false;
    if (HeroDataCenter.isHeroAwaken(hero.star + 1) && !isOpen(HeroDataCenter.TAB_UPDATE_AWAKE)) return false;
    return canPay(star) && canPay(star, 'cost_chip_') && HeroDebrisDataCenter.instance.hasCommonChipsFor(star);
  }

  /** False for a type that the player doesn't own. */
  IsCanStarUpdateTypeId(typeId: number): boolean {
    const hero = this.getHeroByTypeId(typeId);
    return hero !== null && this.IsCanStarUpdate(hero);
  }

  /** The same as `IsCanStarUpdate`, as a hero's colour rises with his stars only. */
  isCanStarOrColorUpdate(hero: p_hero): boolean {
    return this.IsCanStarUpdate(hero);
  }

  IsCanStageUpdate(hero: p_hero): boolean {
    const career = HeroDataCenter.careerOf(hero);
    const row = ConfigManager.getHeroStage(career, hero.stage);
    if (HeroDataCenter.checkIsInTemple(hero) || !isOpen(HeroDataCenter.TAB_STAGE) || !row) return false;
    return (
      hero.stage < HeroDataCenter.lastStageOf(career) &&
      row.hero_lv_limit <= hero.level &&
      row.role_lv_limit <= roleState.myLevel &&
      row.open_day <= roleState.originalOpenedDay &&
      canPay(row)
    );
  }

  IsCanLevelUpdate(hero: p_hero): boolean {
    if (HeroDataCenter.checkIsInTemple(hero) || barrierOf(hero) || this.isLackingHeroes(hero)) return false;
    const costs = ConfigManager.getCfgHeroLevel(hero.level);
    return costs !== undefined && canPay(costs);
  }

  /** Whether the player needs more heroes of a high level before this one can go on. */
  isLackingHeroes({ level }: Pick<p_hero, 'level'>): boolean {
    const needed = heroesNeededFor(level);
    return needed !== undefined && this.getHeroLevelGreaterOrEqualNum(needed.max_level) < needed.need_hero_num;
  }

  /** Whether the player has enough chips for a hero that he doesn't own yet. */
  IsCanCompose(typeId: number): boolean {
    const type = ConfigManager.cfg_hero_baseCache.get(typeId);
    if (!type?.hero_chip_id || this.getHeroByTypeId(typeId)) return false;
    return HeroDebrisDataCenter.instance.getHasDebrisNumByHero(type) >= type.compose_chip_num;
  }

  IsCanComposeByAll(): boolean {
    return HeroDataCenter.baseCfgHeroArr.some(({ type_id }) => this.IsCanCompose(type_id));
  }

  /** The most important thing that can be raised of a hero now, and whether there is any. */
  isCanUpdate(heroId: number, isCheckEquip = true, isCheckLineUp = false): GrowthVerdict {
    const hero = this.getHero(heroId);
    const isLeftOut = isCheckLineUp && !this.isFighting(heroId);
    if (!hero || isLeftOut) return nothingToRaise;
    const reasons: [tab: number, isSo: () => boolean][] = [
      [HeroDataCenter.TAB_STAR, () => this.isCanStarOrColorUpdate(hero)],
      [HeroDataCenter.TAB_STAGE, () => this.IsCanStageUpdate(hero)],
      [HeroDataCenter.TAB_LEVEL, () => this.IsCanLevelUpdate(hero)],
      [HeroDataCenter.TAB_SUM, () => isCheckEquip && this.IsCanTabSumSingle(hero)],
      [HeroDataCenter.TAB_FIGHT_SOUL, () => HeroSoulDataCenter.instance.checkHeroSoulRedPointByHeroId(heroId)],
    ];
    const reason = reasons.find(([, isSo]) => isSo());
    return reason ? { type: reason[0], bol: true } : nothingToRaise;
  }

  /** Whether something can be done with what the hero wears. */
  IsCanTabSumSingle(hero: p_hero): boolean {
    if (HeroDataCenter.checkIsInTemple(hero)) return false;
    return (
      gearHooks.forging.isHeroEquipRedPoint(hero.hero_id) > 0 ||
      gearHooks.mounts.CheckIsCanUpdateByHeroId(hero.hero_id) ||
      this.CheckIsCanLoadEquip(hero)
    );
  }

  // ---- what could be worn ----

  /** Whether the bag has something better, something for an empty place, or the fragments of it. */
  CheckIsCanLoadEquip({ hero_id, level, type_id }: p_hero): boolean {
    const { equipment } = gearHooks;
    return HeroDataCenter.equipKindList.some((kind) => {
      const worn = HeroEquipManager.instance.getHeroEquipbyKind(hero_id, kind);
      if (worn) return equipment.GetIsCanChangeEquip(worn);
      return equipment.GetIsCanLoadEquip(kind, level, type_id) || equipment.getItemComposeID(kind) > 0;
    });
  }

  /** Whether putting on the best of the bag would change something. */
  CheckIsCanOneKey({ hero_id, level, type_id }: p_hero): boolean {
    const pieces = [...HeroEquipManager.instance.getAllEquips(hero_id), ...bagEquipment()];
    const suitNumbers = HeroEquipSortVo.suitNumbers(pieces);
    return HeroDataCenter.equipKindList.some((kind) => {
      const worn = HeroEquipManager.instance.getHeroEquipbyKind(hero_id, kind);
      if (worn) return gearHooks.equipment.GetIsCanChangeEquip3(worn, suitNumbers);
      return gearHooks.equipment.GetIsCanLoadEquip(kind, level, type_id);
    });
  }

  // ---- red points ----

  /**
   * Counts the red point on the list of heroes: one of the main line-up can grow, a hero can be composed, or a soul
   * waits.
   */
  CheckHeroInfoRedPoint(): void {
    const isRed =
      this.hero_list.some(({ hero_id }) => this.isCanUpdate(hero_id, true, true).bol) ||
      this.IsCanComposeByAll() ||
      RedPointMgr.ins.IsCheckRedPoint(HERO_SOUL);
    RedPointMgr.ins.SetRedData(ACT_HERO_LIST, 0, isRed);
  }

  /** Counts the red point on the hero chips. */
  CheckListRedPoint(): void {
    const isRed = this.IsCanComposeByAll() || this.hero_list.some((hero) => this.isCanStarOrColorUpdate(hero));
    RedPointMgr.ins.SetRedData(ALL_HERO, HeroDataCenter.TAB_DEBRIS, isRed);
  }

  /**
   * Counts the red points on the line-up buttons of modes that would fight with heroes whom nobody has trained. The one
   * of the hero list also tells of halos that can be raised.
   */
  CheckLineUpInitialRedPoint(): void {
    const isWarned = roleState.myLevel >= MiscConst.hero_recycle_tips_lv;
    for (const { type, system, dots } of lineUpDots) {
      if (!this.hasLineUp(type)) continue;
      const isUntrained = isWarned && this.CheckLineUpInitialHero(type);
      // A closed system may lose its dot but gets none.
      if (isUntrained && system && !SystemAccess.isOpen(system)) continue;
      for (const [panelId, subId] of dots) {
        const isRed = isUntrained || (panelId === ACT_HERO_LIST && heroHooks.canRaiseHalo());
        RedPointMgr.ins.SetRedData(panelId, subId, isRed);
      }
    }
  }

  // ---- previews ----

  getFullLevelHero(typeId: number): p_hero {
    return previewHero(typeId, 'full');
  }

  getMinLevelHero(typeId: number): p_hero {
    return previewHero(typeId, 'least');
  }

  // ---- orders of lists ----

  /** Sorts types by the day on which they come, then by colour, then by how many chips the player has. */
  SortCfgHero(a: ConfigManager.cfg_hero_base, b: ConfigManager.cfg_hero_base): number {
    const piecesOf = ({ hero_chip_id }: ConfigManager.cfg_hero_base) =>
      GoodsManager.instance.GetGoodsNumByTypeId(hero_chip_id);
    return a.open_day - b.open_day || b.color - a.color || piecesOf(b) - piecesOf(a) || a.type_id - b.type_id;
  }

  /** Types that are open come first, then those that will open later, both by colour. */
  SortCfgHeroByColor(a: ConfigManager.cfg_hero_base, b: ConfigManager.cfg_hero_base): number {
    const isLater = ({ open_day }: ConfigManager.cfg_hero_base) => Number(open_day > roleState.serverOpenedDay);
    return isLater(a) - isLater(b) || b.color - a.color || a.type_id - b.type_id;
  }

  /** Heroes that can be raised at once come first. */
  sortHeroes(heroes: p_hero[]): void {
    const risers = new Set(heroes.filter((hero) => this.IsCanStarUpdate(hero)));
    heroes.sort((a, b) => Number(risers.has(b)) - Number(risers.has(a)) || this.sortHero2(a, b));
  }

  /** Sorts the main line-up first, by position, then the reinforcements, then the others by colour and star. */
  sortHero2(a: p_hero, b: p_hero): number {
    return (
      compareByPlace(a, b) ||
      HeroDataCenter.getColorByHeroOrCfgHero(b) - HeroDataCenter.getColorByHeroOrCfgHero(a) ||
      b.star - a.star ||
      a.type_id - b.type_id
    );
  }

  /** The number by which lists keep heroes of one career together. */
  getCareerSortIndex(hero: p_hero): number {
    return HeroDataCenter.careerOf(hero);
  }

  // ---- skills ----

  /** What the skill cells of a hero get as their parameter: its levels, or those of the player's hero of the type. */
  GetSkillParmameter2(heroTypeId: number, heroInfo: p_hero | null = null, isOtherPlayerHero = false): SkillItemVo {
    const vo = new SkillItemVo();
    vo.heroInfo = heroInfo ?? (isOtherPlayerHero ? null : this.getHeroByTypeId(heroTypeId));
    if (vo.heroInfo) vo.skill_id_level_map = SkillDataCenter.ins.GetHeroActiveSkills_id_Level_map(vo.heroInfo);
    return vo;
  }

  /** As `GetSkillParmameter2`, but with every skill at its highest open level. */
  getSkillFull(heroTypeId: number): SkillItemVo {
    const highest = (skillId: number) =>
      SkillDataCenter.ins.GetCfgSkillLevel2Arr(skillId).filter((row) => row.is_close === 0).length;
    const skills = SkillDataCenter.ins.getHeroActiveSkills(heroTypeId);
    return new SkillItemVo({ skill_id_level_map: new Map(skills.map((skillId) => [skillId, highest(skillId)])) });
  }

  /** The star of the hero who leads a skill that several cast together; 0 if he isn't among these. */
  GetComboSkillStar(fighters: readonly (p_hero | p_hero_profile | p_maze_hero)[], skillId: number): number {
    const leader = ConfigManager.cfg_hero_Comobo_skillCache.get(skillId)?.type_id;
    return fighters.map(recordOf).find(({ type_id }) => type_id === leader)?.star ?? 0;
  }
}

/** The record of a hero, which profiles of other players and the maze wrap into one of their own. */
function recordOf(fighter: p_hero | p_hero_profile | p_maze_hero): p_hero {
  if ('hero_info' in fighter) return fighter.hero_info;
  return 'hero' in fighter ? fighter.hero : fighter;
}

const isOpen = (tab: number) => SystemAccess.isOpen(HERO_INFO, tab);

const bagEquipment = (): GoodsVO[] => GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP);

/** Sorts the heroes of the main line-up first, by position, then the reinforcements. */
export const compareByPlace = (a: p_hero, b: p_hero) =>
  placeIn(HeroDataCenter.LINE_UP_FIGHT, a) - placeIn(HeroDataCenter.LINE_UP_FIGHT, b) ||
  placeIn(HeroDataCenter.LINE_UP_YUAN_JUN, a) - placeIn(HeroDataCenter.LINE_UP_YUAN_JUN, b);

/** Heroes outside a line-up come after those in it. */
function placeIn(lineUpType: number, { hero_id }: p_hero): number {
  const place = HeroDataCenter.instance.getLineUpListByType(lineUpType).indexOf(hero_id);
  return place < 0 ? Number.MAX_SAFE_INTEGER : place;
}

goodsHooks.isInTemple = (heroId) => HeroDataCenter.checkIsInTempleByHeroId(heroId);
heroHooks.getHero = (heroId) => HeroDataCenter.instance.getHero(heroId);
answerAnew(shopHooks, 'heroes', () => HeroDataCenter.instance);
guideHooks.heroCount = () => HeroDataCenter.instance.hero_list.length;
guideHooks.isMountWorn = () => HeroEquipManager.instance.getAllRide().length > 0;
