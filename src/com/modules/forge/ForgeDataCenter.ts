import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import type { p_goods } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { GameUtil } from '#ui/GameUtil';
import { GoodsManager } from '../bag/GoodsManager.ts';
import { m_equip_filter_info_tos, m_equip_reinforce_tos } from '../equip/equipMessages.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';
import { HeroEquipSortVo } from '../hero/HeroEquipSortVo.ts';
import type { HeroEquipVo } from '../hero/HeroEquipVo.ts';
import { redPointChecks } from '../redPoint/redPointChecks.ts';
import { RideDataCenter } from '../ride/RideDataCenter.ts';

/** What the smithy can make of equipment, what it has made of it, and which piece is better than another. */
export class ForgeDataCenter {
  // Kinds of forging; also the tabs of the forge and the sub ids of their red points.
  static readonly TYPE_FORGE = 1;
  static readonly TYPE_REFINE = 2;
  static readonly TYPE_CARVE = 3;
  static readonly TYPE_STAR = 4;
  static readonly TYPE_ENCHANT = 5;
  // Further kinds that answers and requests name.
  static readonly TYPE_STAR_TUPO = 6;
  static readonly TYPE_JUE_XING = 7;

  static readonly instance = new ForgeDataCenter();

  private _filter_list: readonly number[] = [];

  // ---- levels ----

  /** How far a piece can get in one kind of forging; 0 for a piece that has none of it. */
  getEquipMaxForgeLevel(type: number, typeId: number): number {
    return Math.max(0, levelsOf(type, typeId) - 1);
  }

  /** How far it can get now: no piece is strengthened beyond the role's level. */
  GetEquipMaxLevel(type: number, typeId: number): number {
    if (type === ForgeDataCenter.TYPE_ENCHANT) return this.getEquipMaxForgeLevel(type, typeId);
    if (type !== ForgeDataCenter.TYPE_FORGE) return this.getEquipMaxForgeLevel(ForgeDataCenter.TYPE_REFINE, typeId);
    return Math.min(this.getEquipMaxForgeLevel(type, typeId), roleState.myLevel);
  }

  // The row of a level also says what the step to the next one costs.

  GetCfgInfo(typeId: number, level: number): ConfigManager.cfg_equip_reinforce | undefined {
    return ConfigManager.getEquipReinforce(typeId)?.get(level);
  }

  GetEnchantCfgInfo(typeId: number, level: number): ConfigManager.cfg_equip_enchant_ | undefined {
    return ConfigManager.getEquipEnchant(typeId)?.get(level);
  }

  getCfgStar(typeId: number, star: number): ConfigManager.cfg_equip_star | undefined {
    return ConfigManager.getEquipStar(typeId, star);
  }

  isEquipStar(typeId: number): boolean {
    return ConfigManager.cfg_equip_starCache.has(typeId);
  }

  isEquipEnchant(typeId: number): boolean {
    return ConfigManager.cfg_equip_enchant_Cache.has(typeId);
  }

  // ---- worn equipment ----

  GetEquipInfo(heroId: number): HeroEquipVo | null {
    return HeroEquipManager.instance.getHeroEquipVo(heroId);
  }

  GetEquips(heroId: number): GoodsVO[] {
    return HeroEquipManager.instance.getEquips(heroId);
  }

  /** Pieces that a hero wears have been worked on. */
  UpdateEquipInfo(heroId: number, goods: p_goods[]): void {
    HeroEquipManager.instance.updateEquip(heroId, goods);
  }

  UpdateAllEquip(heroId: number, goods: p_goods[]): void {
    HeroEquipManager.instance.updateAllEquip(heroId, goods);
  }

  RefreshLoadEquipInfo(heroId: number, newGoods: p_goods, oldGoods: p_goods): void {
    this.RefreshAutoLoadEquipInfo(heroId, [newGoods], [oldGoods]);
  }

  RefreshAutoLoadEquipInfo(heroId: number, newGoods: p_goods[], oldGoods: readonly p_goods[]): void {
    HeroEquipManager.instance.autoLoadEquip(heroId, newGoods, oldGoods);
    this.tellOfWorn();
  }

  RefreshUnLoadEquipInfo(heroId: number, goods: p_goods): void {
    this.RefreshAutoUnLoadEquipInfo(heroId, [goods]);
  }

  RefreshAutoUnLoadEquipInfo(heroId: number, goods: readonly p_goods[]): void {
    HeroEquipManager.instance.unLoadEquip(heroId, goods);
    FlyAttributeChangeDialog.setClearSuit();
    this.tellOfWorn();
  }

  private tellOfWorn(): void {
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_EQUIP_STATE);
    redPointChecks.equip.isEquipTabRedPoint();
  }

  // ---- better pieces ----

  /** Whether the bag has something better for the place of a worn piece, or anything at all for an empty place. */
  GetIsCanChangeEquip({ kind, hero_id: heroId }: GoodsVO): boolean {
    const worn = HeroEquipManager.instance.getHeroEquipbyKind(heroId, kind);
    if (worn) return this.GetIsCanChangeEquip3(worn, suitNumbersOf(heroId));
    const hero = HeroDataCenter.instance.getHero(heroId);
    return hero !== null && this.GetIsCanLoadEquip(kind, hero.level, hero.type_id);
  }

  /** With the number of pieces that the hero could wear of each suit. */
  GetIsCanChangeEquip3(worn: GoodsVO, suitNumbers: ReadonlyMap<number, number>): boolean {
    if (worn.IsRide) return RideDataCenter.instance.GetIsCanChangeRideEquip(worn);
    const hero = HeroDataCenter.instance.getHero(worn.hero_id);
    return GoodsManager.instance
      .GetBagEquipListByKind(worn.kind)
      .filter((piece) => !hero || isFor(piece, hero.level, hero.type_id))
      .some((piece) => isBetter(piece, worn, suitNumbers));
  }

  /** Whether the bag has anything of a kind that the hero may wear. */
  GetIsCanLoadEquip(kind: number, heroLevel: number, heroTypeId: number): boolean {
    const isClosed = ItemConst.isRide(kind) && !GameUtil.isSysOpen(PanelEventConstants.EQUIP_RIDE_LIST, 0, false);
    const pieces = isClosed ? [] : GoodsManager.instance.GetBagEquipListByKind(kind);
    return pieces.some((piece) => isFor(piece, heroLevel, heroTypeId));
  }

  /** The best fragments from which a piece of the kind can be made now; 0 without any. */
  getItemComposeID(kind: number): number {
    const chips = GoodsManager.instance
      .GetBagEquipListByKind(ItemConst.ITEM_KIND_EQUIP_CHIP)
      .filter((chip) => GoodsManager.instance.isCanCompose(chip) && composedKind(chip) === kind);
    return Math.max(0, ...chips.map(({ typeId }) => typeId));
  }

  // ---- material for stars ----

  /** Which pieces may become stars, by the ids of their filters. Until the player chooses, the tables do. */
  get filter_list(): readonly number[] {
    if (this._filter_list.length === 0) {
      const chosen = [...ConfigManager.cfg_equip_star_extCache.values()].filter(({ is_select }) => is_select === 1);
      this._filter_list = chosen.map(({ filter_type }) => filter_type);
    }
    return this._filter_list;
  }

  set filter_list(filters: readonly number[]) {
    this._filter_list = [...filters].sort((a, b) => a - b);
  }

  // ---- requests ----

  /** Of a piece in the bag, the hero's id is 0. */
  m_equip_reinforce_tos(hero_id: number, reinforce_type: number, goods_id: number, level = 1): void {
    Connection.instance.sendMessage(new m_equip_reinforce_tos({ hero_id, reinforce_type, goods_id, level }));
  }

  m_equip_filter_info_tos_req(): void {
    Connection.instance.sendMessage(new m_equip_filter_info_tos());
  }
}

function levelsOf(type: number, typeId: number): number {
  switch (type) {
    case ForgeDataCenter.TYPE_FORGE:
      return ConfigManager.getEquipReinforce(typeId)?.size ?? 0;
    case ForgeDataCenter.TYPE_REFINE:
      return ConfigManager.getEquiprefine(typeId)?.size ?? 0;
    case ForgeDataCenter.TYPE_CARVE:
      return ConfigManager.cfg_equip_carveCache.get(typeId)?.size ?? 0;
    case ForgeDataCenter.TYPE_STAR:
      return ConfigManager.cfg_equip_starCache.get(typeId)?.length ?? 0;
    case ForgeDataCenter.TYPE_ENCHANT:
      return ConfigManager.getEquipEnchant(typeId)?.size ?? 0;
    default:
      return 0;
  }
}

const isFor = ({ item }: GoodsVO, heroLevel: number, heroTypeId: number) =>
  item.min_hero_lv <= heroLevel && (item.hero_limit === 0 || item.hero_limit === heroTypeId);

const composedKind = ({ typeId }: GoodsVO) =>
  ConfigManager.cfg_itemCache.get(ConfigManager.cfg_item_composeCache.get(typeId)?.target_item_id ?? 0)?.kind;

/** So many pieces of each suit the hero could wear: his own and those of the bag. */
function suitNumbersOf(heroId: number): Map<number, number> {
  const worn = HeroEquipManager.instance.getAllEquips(heroId);
  return HeroEquipSortVo.suitNumbers([...worn, ...GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP)]);
}

/** The first of these values in which they differ decides. */
function isBetter(piece: GoodsVO, worn: GoodsVO, suitNumbers: ReadonlyMap<number, number>): boolean {
  const valuesOf = ({ color, equipStar, item, carve, refine, strength }: GoodsVO) => {
    return [color, equipStar, suitNumbers.get(item.suit_id) ?? 0, item.suit_id, carve, refine, strength];
  };
  const wornValues = valuesOf(worn);
  const differences = valuesOf(piece).map((value, index) => value - wornValues[index]!);
  return (differences.find((difference) => difference !== 0) ?? 0) > 0;
}
