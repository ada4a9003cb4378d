import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import type { p_goods, p_hero } from '#core/net/sharedRecords';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { gearHooks } from '#modules/heroes/hero/gearHooks';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { canPayCell, has } from '#modules/items/bag/canPay';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import { TipsUtil } from '#ui/tips/TipsUtil';
import { isFor } from '../equip/isFor.ts';
import { hasItems } from './costs.ts';
import { bagMounts, riddenMounts } from './ownMounts.ts';
import { RideSkillDataCenter } from './RideSkillDataCenter.ts';
import { RideTuJian } from './RideTuJian.ts';
import {
  m_ride_info_tos,
  type m_ride_stable_info_toc,
  m_ride_stable_info_tos,
  m_ride_stable_op_tos,
  m_ride_tujian_active_tos,
  m_ride_tujian_info_tos,
  m_ride_upgrade_tos,
} from './rideMessages.ts';

const { RIDE_FORGE, RIDE_STABLE, RIDE_TUJIAN, RIDE_TUJIAN_LEVEL, EQUIP_RIDE_LIST } = PanelEventConstants;

/** What the stable can be asked to do. */
export const StableWork = { Upgrade: 1, Train: 2, SpeedUp: 3, Collect: 4 } as const;
/** What pays for speeding up a training. */
export const SpeedUpFor = { Gold: 1, Items: 2 } as const;

/** The places of a mount's gear. */
export const gearPlaces: readonly number[] = [1, 2, 3, 4, 5];
/** Where the keys of refined gear places begin, among the further values of a mount. */
const refinedPlaces = 20_000;

/** The player's mounts: those that heroes ride and those in the bag, and what can be made of them. */
export class RideDataCenter extends RideTuJian {
  // What the server does with a mount; the first three are also the sub ids of the mounts' training.
  static readonly TYPE_UPDATE_LEVEL = 1;
  static readonly TYPE_UPDATE_STAR = 2;
  static readonly TYPE_UPDATE_HUNLIAN = 3;
  static readonly TYPE_UPDATE_REFINE = 4;
  static readonly TYPE_LEARN_SKILL = 5;
  static readonly TYPE_SKILL_UPDATE_LEVEL = 6;
  static readonly TYPE_CHANGE_SKILL = 7;
  static readonly TYPE_LIANHUA = 8;
  static readonly TYPE_RECYCLE = 9;

  static readonly news = [
    ModuleCommand.RIDE_STABLE_UPDATE,
    ModuleCommand.RIDE_UPDATE_TUJIAN_INFO,
    ModuleCommand.RIDE_UPDATE_SUCCESS,
    ModuleCommand.RIDE_UPDATE_FAILED,
  ];

  static get instance(): RideDataCenter {
    return perRole(RideDataCenter);
  }

  /** The mount that is being trained, also after its dialog has closed. */
  equip: GoodsVO | null = null;
  stableinfo: m_ride_stable_info_toc | null = null;

  // ---- what the server says ----

  /**
   * Stores a mount that has been worked on; `heroId` is 0 for one in the bag, which has its own news. The player goes
   * on with the mount that he trains now: he may have turned to it since the request, or the other one may be gone.
   */
  updateMount(heroId: number, goods: p_goods): void {
    if (heroId > 0) HeroEquipManager.instance.updateEquip(heroId, [goods]);
    const { equip } = this;
    this.equip =
      this.getAllMyRideList(false, false).find(({ oid, hero_id }) => oid === equip?.oid && hero_id === equip.hero_id) ??
      null;
  }

  // ---- lists ----

  /** The player's mounts, the ridden ones first, or with `isFilterWear` only those in the bag. */
  getAllMyRideList(isFilterWear: boolean, isSort = true): GoodsVO[] {
    const ridden = isFilterWear ? [] : riddenMounts();
    const inBag = bagMounts();
    if (isSort) {
      ridden.sort(this.onRideSort);
      inBag.sort(ItemConst.SortEquip);
    }
    return [...ridden, ...inBag];
  }

  checkHasRide(typeId: number): boolean {
    return this.getAllMyRideList(false, false).some((mount) => mount.typeId === typeId);
  }

  onRideSort(a: GoodsVO, b: GoodsVO): number {
    return b.color - a.color || b.star - a.star || b.strength - a.strength;
  }

  // ---- which one suits a hero ----

  /**
   * How good a mount is for a hero. Quality counts most, then whether its skill works for him, then the skill itself,
   * star and level.
   */
  calcRideScore({ ride_slots, strength, star, color }: GoodsVO, hero: p_hero | null): number {
    const [first] = ride_slots;
    const skillColor = ConfigManager.cfg_skillCache.get(first?.skill_id ?? 0)?.color ?? 0;
    const skillScore = 1e6 * (first?.skill_lv ?? 0) + 1e8 * skillColor;
    const fit = hero && first?.skill_id ? 1e10 * careerFit(first.skill_id, hero.type_id) : 0;
    return strength + 1e4 * star + skillScore + fit + 1e12 * color;
  }

  /** The mount that the hero would change to; null while his own is as good. */
  GetBestRideInBag(hero: p_hero): GoodsVO | null {
    const scoreOf = (mount: GoodsVO) => this.calcRideScore(mount, hero);
    const [best] = mountsFor(hero).sort((a, b) => scoreOf(b) - scoreOf(a));
    const own = HeroEquipManager.instance.getRide(hero.hero_id);
    return best && scoreOf(best) > (own ? scoreOf(own) : 0) ? best : null;
  }

  GetIsCanChangeRideEquip(mount: GoodsVO): boolean {
    if (!mount.IsRide) return false;
    const hero = HeroDataCenter.instance.getHero(mount.hero_id);
    const score = this.calcRideScore(mount, hero);
    return mountsFor(hero).some((other) => this.calcRideScore(other, hero) > score);
  }

  /** Asks the player before a hero takes a mount with a skill that doesn't work for him, as it would be lost. */
  confirmRiding(mount: GoodsVO | null, hero: p_hero, ride: () => void): void {
    const useless = mount?.ride_slots.find(
      ({ skill_id }) =>
        skill_id > 0 && !RideSkillDataCenter.instance.checkRideSkillMatchHeroCareer(skill_id, hero.type_id),
    );
    if (useless) TipsUtil.showDialog(this, textOfLoss(useless.skill_id, hero.type_id), '提示', ride);
    else ride();
  }

  // ---- what can be raised now ----

  CheckIsCanUpdate(mount: GoodsVO): boolean {
    return (
      this.CheckIsCanLevelUp(mount) ||
      this.CheckIsCanStarUp(mount) ||
      RideSkillDataCenter.instance.CheckIsRideSkillCanLevelUp(mount) ||
      this.CheckHunlianRed(mount)
    );
  }

  CheckIsCanUpdateByHeroId(heroId: number): boolean {
    const mount = HeroEquipManager.instance.getRide(heroId);
    return mount !== null && this.CheckIsCanUpdate(mount);
  }

  /** Whether a higher star lets the mount rise beyond its level. */
  hasLevelsAhead({ typeId, star, strength }: GoodsVO): boolean {
    const rows = [...(ConfigManager.cfg_ride_upgradeCache.get(typeId)?.values() ?? [])];
    return rows.some((row) => row.star > star && row.level > strength);
  }

  CheckIsCanLevelUp({ typeId, star, strength }: GoodsVO): boolean {
    const row = ConfigManager.getRideUpdate(typeId, star, strength);
    if (!isTrainingOpen(RideDataCenter.TYPE_UPDATE_LEVEL) || !row) return false;
    if (!ConfigManager.getRideUpdate(typeId, star, strength + 1)) return false;
    return isAllowed(row) && has(ItemConst.COST_RIDE_EXP, row.need_exp);
  }

  CheckIsCanStarUp({ typeId, star }: GoodsVO): boolean {
    const row = ConfigManager.getRideStar(typeId, star);
    if (!isTrainingOpen(RideDataCenter.TYPE_UPDATE_STAR) || !row) return false;
    if (!ConfigManager.getRideStar(typeId, star + 1) || !isAllowed(row)) return false;
    // A star always costs two things: a row without the second is the end of the way.
    return [row.cost_item_1, row.cost_item_2].every((cell) => goodsCell(cell) !== undefined && canPayCell(cell));
  }

  // ---- refining its gear ----

  /** Whether a place of the mount's gear can be refined. */
  CheckHunlianRed(mount: GoodsVO): boolean {
    if (!isTrainingOpen(RideDataCenter.TYPE_UPDATE_HUNLIAN)) return false;
    const places = [...(ConfigManager.cfg_ride_refineCache.get(mount.typeId)?.keys() ?? [])];
    return places.some((place) => this.canRefine(mount, place));
  }

  canRefine(mount: GoodsVO, place: number): boolean {
    const level = this.getHunlianPosLv(mount, place);
    const row = this.CheckHunlianPosItemCfg(mount.typeId, place, level);
    return row !== undefined && level < this.getHunlianPosMaxLv(mount, place) && this.isHunlianCost(row);
  }

  getHunlianPosLv({ goods }: GoodsVO, place: number): number {
    return goods.other_vals.find(({ key }) => key === refinedPlaces + place)?.val ?? 0;
  }

  getHunlianPosMaxLv({ typeId }: GoodsVO, place: number): number {
    return (ConfigManager.cfg_ride_refineCache.get(typeId)?.get(place)?.size ?? 0) - 1;
  }

  CheckHunlianPosItemCfg(typeId: number, place: number, level: number): ConfigManager.cfg_ride_refine | undefined {
    return ConfigManager.cfg_ride_refineCache.get(typeId)?.get(place)?.get(level);
  }

  isHunlianCost(row: ConfigManager.cfg_ride_refine): boolean {
    return isAllowed(row) && canPayCell(row.cost_1) && canPayCell(row.cost_2);
  }

  // ---- smelting ----

  /** Whether a mount can be smelted: nobody may ride it, or have trained it. */
  checkCanLianhua(mount: GoodsVO | null, isTip: boolean): boolean {
    if (!mount) return false;
    const reason = this.reasonAgainstSmelting(mount);
    if (reason && isTip) TipsUtil.showTips(reason);
    return reason === '';
  }

  private reasonAgainstSmelting(mount: GoodsVO): string {
    if (mount.hero_id !== 0) return '已被乘骑的坐骑，不能炼化';
    return this.isTrained(mount) ? '已养成过的坐骑，重生之后才能进行炼化' : '';
  }

  isTrained(mount: GoodsVO): boolean {
    const { strength, star } = mount.goods;
    return strength > 1 || star > 0 || gearPlaces.some((place) => this.getHunlianPosLv(mount, place) > 0);
  }

  // ---- red points ----

  /** Sets the red point of the mounts. Those in the bag don't count before somebody rides them. */
  CheckRideRedPoint(): void {
    const isRed =
      HeroDataCenter.instance.hero_list.some(({ hero_id }) => this.CheckIsCanUpdateByHeroId(hero_id)) ||
      ([RIDE_TUJIAN, RIDE_TUJIAN_LEVEL].every((book) => SystemAccess.isOpen(book)) && this.CheckTuJianLevelSum());
    RedPointMgr.ins.SetRedData(EQUIP_RIDE_LIST, 0, isRed);
  }

  stableRedUpdate(): void {
    const isKnown = this.stableinfo !== null && SystemAccess.isOpen(RIDE_STABLE);
    RedPointMgr.ins.SetRedData(RIDE_STABLE, 1, isKnown && this.canRaiseStable);
    RedPointMgr.ins.SetRedData(RIDE_STABLE, 2, isKnown && this.canGoOnTraining);
  }

  get canRaiseStable(): boolean {
    const { level = 0, up_cost = [] } = this.stableinfo ?? {};
    return ConfigManager.cfg_ride_stable_upgradeCache.has(level + 1) && hasItems(up_cost);
  }

  /** Whether a training can be begun, sped up or collected. */
  get canGoOnTraining(): boolean {
    const { stableinfo } = this;
    if (!stableinfo) return false;
    const { finish_time, raise_num, speed_cost, rise_cost } = stableinfo;
    if (finish_time === 0) return hasItems(rise_cost);
    return this.isTrainingOver || hasItems(speed_cost, raise_num);
  }

  /** Whether the training is over and waits to be collected. */
  get isTrainingOver(): boolean {
    const { finish_time = 0 } = this.stableinfo ?? {};
    return finish_time > 0 && roleState.serverTimeSeconds >= finish_time;
  }

  // ---- requests ----

  /** Fields that aren't given go out empty. */
  m_ride_upgrade_tos(request: Partial<m_ride_upgrade_tos>): void {
    send(new m_ride_upgrade_tos(request));
  }

  readonly m_ride_info_tos = request(m_ride_info_tos);
  readonly m_ride_tujian_info_tos = request(m_ride_tujian_info_tos);
  readonly m_ride_tujian_active_tos = request(m_ride_tujian_active_tos, 'tujian_type', 'tujian_id');
  readonly m_ride_stable_info_tos = request(m_ride_stable_info_tos);

  m_ride_stable_op_tos(op_type: number, param = 0): void {
    send(new m_ride_stable_op_tos({ op_type, param }));
  }
}

/** The mounts of the bag that the hero may ride. */
const mountsFor = (hero: p_hero | null): GoodsVO[] =>
  bagMounts().filter((mount) => !hero || isFor(mount, hero.level, hero.type_id));

/** How well a skill fits a hero: 2 if it is for his career, 1 if it is for all, -2 if it doesn't work for him. */
function careerFit(skillId: number, heroTypeId: number): number {
  const skills = RideSkillDataCenter.instance;
  if (skills.checkRideSkillMatchHeroCareer(skillId, heroTypeId, true)) return 2;
  return skills.checkRideSkillMatchHeroCareer(skillId, heroTypeId) ? 1 : -2;
}

function textOfLoss(skillId: number, heroTypeId: number): string {
  const type = ConfigManager.cfg_hero_baseCache.get(heroTypeId);
  const green = (text = '') => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN);
  const skill = green(ConfigManager.cfg_skillCache.get(skillId)?.name);
  const career = green(StringUtil.getJobTxt(type?.career ?? 0));
  const hero = green(type?.name);
  const question = `坐骑技能${skill}无法在${career}武将${hero}身上生效,将卸下此坐骑技能,是否继续`;
  return `${question}<br/>（技能书会保留）`;
}

const isTrainingOpen = (type: number) => SystemAccess.isOpen(RIDE_FORGE, type);
const isAllowed = ({ level_limit }: { level_limit: number }) => roleState.myLevel >= level_limit;

answerAnew(gearHooks, 'mounts', () => RideDataCenter.instance);
