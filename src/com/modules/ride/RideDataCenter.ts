import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCell } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { Connection } from '#core/net/Connection';
import type { p_hero } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { ColorUtil } from '#core/util/ColorUtil';
import { StringUtil } from '#core/util/StringUtil';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { GoodsManager } from '../bag/GoodsManager.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';
import { rideHooks } from './rideHooks.ts';
import { m_ride_info_tos } from './rideMessages.ts';

/** Keys of the refined places among the further values of a mount. */
const refinedPlaces = 20_000;

/** The player's mounts: those that heroes ride and those in the bag, and what can be made of them. */
export class RideDataCenter {
  // What the server does with a mount; the first three are also the sub ids of the mounts' training.
  static readonly TYPE_UPDATE_LEVEL = 1;
  static readonly TYPE_UPDATE_STAR = 2;
  static readonly TYPE_UPDATE_HUNLIAN = 3;
  static readonly TYPE_UPDATE_REFINE = 4;

  static readonly instance = new RideDataCenter();

  // ---- lists ----

  /** The ridden ones come first. */
  getAllMyRideList(isFilterWear: boolean, isSort = true): GoodsVO[] {
    const ridden = isFilterWear ? [] : HeroEquipManager.instance.getAllRide();
    const inBag = this.bagMounts;
    if (isSort) {
      ridden.sort(this.onRideSort);
      inBag.sort(ItemConst.SortEquip);
    }
    return [...ridden, ...inBag];
  }

  private get bagMounts(): GoodsVO[] {
    return GoodsManager.instance.GetBagEquipListByKind(ItemConst.ITEM_KIND_RIDE);
  }

  onRideSort(a: GoodsVO, b: GoodsVO): number {
    return b.color - a.color || b.star - a.star || b.strength - a.strength;
  }

  // ---- which one suits a hero ----

  /** Quality counts most, then whether the mount's skill works for the hero, then the skill itself, star and level. */
  calcRideScore({ ride_slots, strength, star, color }: GoodsVO, hero: p_hero | null): number {
    const [first] = ride_slots;
    const skillColor = ConfigManager.cfg_skillCache.get(first?.skill_id ?? 0)?.color ?? 0;
    const skillScore = 1e6 * (first?.skill_lv ?? 0) + 1e8 * skillColor;
    const fit = hero && first?.skill_id ? 1e10 * careerFit(first.skill_id, hero.type_id) : 0;
    return strength + 1e4 * star + skillScore + fit + 1e12 * color;
  }

  GetBestRideInBag(hero: p_hero | null): GoodsVO | null {
    const scores = this.bagMounts.map((mount) => this.calcRideScore(mount, hero));
    const best = Math.max(0, ...scores);
    return best > 0 ? this.bagMounts[scores.indexOf(best)]! : null;
  }

  GetIsCanChangeRideEquip(mount: GoodsVO): boolean {
    if (!mount.IsRide) return false;
    const hero = HeroDataCenter.instance.getHero(mount.hero_id);
    const score = this.calcRideScore(mount, hero);
    return this.bagMounts.some((other) => this.calcRideScore(other, hero) > score);
  }

  /** Skills without a career work for every hero. */
  checkRideSkillMatchHeroCareer(skillId: number, heroTypeId: number): boolean {
    return careerFit(skillId, heroTypeId) > 0;
  }

  /** A skill that doesn't work for the hero is lost when he takes the mount: the player is asked before. */
  confirmRiding(mount: GoodsVO | null, hero: p_hero, ride: () => void): void {
    const useless = mount?.ride_slots.find(
      ({ skill_id }) => skill_id > 0 && !this.checkRideSkillMatchHeroCareer(skill_id, hero.type_id),
    );
    if (useless) TipsUtil.showDialog(this, textOfLoss(useless.skill_id, hero.type_id), '提示', ride);
    else ride();
  }

  // ---- what can be raised now ----

  CheckIsCanUpdate(mount: GoodsVO): boolean {
    return (
      this.CheckIsCanLevelUp(mount) ||
      this.CheckIsCanStarUp(mount) ||
      rideHooks.CheckIsRideSkillCanLevelUp(mount) ||
      this.CheckHunlianRed(mount)
    );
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
    return [row.cost_item_1, row.cost_item_2].every((cell) => cell !== '0' && isPaid(cell));
  }

  CheckIsCanReplaceSkill(_mount: GoodsVO): boolean {
    return false;
  }

  /** One of its places can be refined. */
  CheckHunlianRed(mount: GoodsVO): boolean {
    if (!isTrainingOpen(RideDataCenter.TYPE_UPDATE_HUNLIAN)) return false;
    const places = ConfigManager.cfg_ride_refineCache.get(mount.typeId) ?? new Map();
    return [...places].some(([place, rows]) => {
      const level = this.getHunlianPosLv(mount, place);
      const row = rows.get(level);
      return level < rows.size - 1 && row && isAllowed(row) && isPaid(row.cost_1) && isPaid(row.cost_2);
    });
  }

  getHunlianPosLv({ goods }: GoodsVO, place: number): number {
    return goods.other_vals.find(({ key }) => key === refinedPlaces + place)?.val ?? 0;
  }

  // ---- requests ----

  m_ride_info_tos(): void {
    Connection.instance.sendMessage(new m_ride_info_tos());
  }
}

/** 2 when the skill is for the hero's career, 1 when it is for all, -2 when it doesn't work for the hero. */
function careerFit(skillId: number, heroTypeId: number): number {
  const career = ConfigManager.cfg_hero_baseCache.get(heroTypeId)?.career;
  const wanted = ConfigManager.getCfgRideSkill(skillId, 1)?.career_limit;
  if (career === undefined || wanted === undefined) return -2;
  if (wanted === career) return 2;
  return wanted === 0 ? 1 : -2;
}

function textOfLoss(skillId: number, heroTypeId: number): string {
  const type = ConfigManager.cfg_hero_baseCache.get(heroTypeId);
  const [skill, career, hero] = [
    ConfigManager.cfg_skillCache.get(skillId)?.name,
    StringUtil.getJobTxt(type?.career ?? 0),
    type?.name,
  ].map((text = '') => ColorUtil.GetColorHtml(text, ColorUtil.FONT_GREEN));
  return `坐骑技能${skill}无法在${career}武将${hero}身上生效,将卸下此坐骑技能,是否继续`;
}

const isTrainingOpen = (type: number) => GameUtil.isSysOpen(PanelEventConstants.RIDE_FORGE, type, false);
const isAllowed = ({ level_limit }: { level_limit: number }) => roleState.myLevel >= level_limit;
const has = (typeId: number, count: number) => GoodsManager.instance.GetGoodsNumByTypeId(typeId) >= count;

/** An empty cell costs nothing. */
function isPaid(cell: string): boolean {
  const cost = goodsCell(cell);
  return !cost || has(cost.typeId, cost.num);
}
