import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { Connection } from '#core/net/Connection';
import type { p_goods, p_item } from '#core/net/sharedRecords';
import { roleState } from '#core/roleState';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { GameUtil } from '#ui/GameUtil';
import { TipsUtil } from '#ui/TipsUtil';
import { GoodsManager } from '../bag/GoodsManager.ts';
import {
  m_equip_auto_reinforce_tos,
  m_equip_filter_info_tos,
  m_equip_filter_set_tos,
  m_equip_reinforce_tos,
  m_equip_star_op_tos,
} from '../equip/equipMessages.ts';
import type { GoodsVO } from '../goods/GoodsVO.ts';
import { HeroDataCenter } from '../hero/HeroDataCenter.ts';
import { HeroEquipManager } from '../hero/HeroEquipManager.ts';
import { HeroEquipSortVo } from '../hero/HeroEquipSortVo.ts';
import type { HeroEquipVo } from '../hero/HeroEquipVo.ts';
import { redPointChecks } from '../redPoint/redPointChecks.ts';
import { RideDataCenter } from '../ride/RideDataCenter.ts';
import { carvedSuitsOf } from './carvings.ts';

/** A hero has become a greater master of one kind of forging. */
export interface MasterRise {
  readonly type: number;
  readonly level: number;
  readonly oldLevel: number;
}

/** What a request about stars is for. */
export const StarOperation = { Feed: 0, BreakThrough: 1 } as const;

/** What the smithy can make of equipment, what it has made of it, and which piece is better than another. */
export class ForgeDataCenter {
  // Kinds of forging; also the tabs of the forge and the sub ids of their red points.
  static readonly TYPE_FORGE = 1;
  static readonly TYPE_REFINE = 2;
  static readonly TYPE_CARVE = 3;
  static readonly TYPE_STAR = 4;
  static readonly TYPE_ENCHANT = 5;
  /** Of requests only: it has a screen of its own. */
  static readonly TYPE_JUE_XING = 7;

  /** Who has all pieces forged to a level becomes a master of that kind. */
  static readonly masterTypes: readonly number[] = [
    ForgeDataCenter.TYPE_FORGE,
    ForgeDataCenter.TYPE_REFINE,
    ForgeDataCenter.TYPE_ENCHANT,
  ];

  static readonly instance = new ForgeDataCenter();

  private _filter_list: readonly number[] = [];

  // ---- levels ----

  nameOf(type: number): string {
    return forgings[type]?.name ?? '';
  }

  /** How far a piece has got in one kind of forging. */
  levelOf(type: number, piece: GoodsVO): number {
    return forgings[type]?.levelOf(piece) ?? 0;
  }

  /** What a piece has of its level in one kind, or would have of another. */
  levelRow(type: number, piece: GoodsVO, level = this.levelOf(type, piece)): object | undefined {
    return forgings[type]?.rowAt(piece.typeId, level);
  }

  /** How far a piece can get in one kind of forging; 0 for a piece that has none of it. */
  getEquipMaxForgeLevel(type: number, typeId: number): number {
    return Math.max(0, (forgings[type]?.levels(typeId) ?? 0) - 1);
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

  GetCfgRefineInfo(typeId: number, level: number): ConfigManager.cfg_equip_refine | undefined {
    return ConfigManager.getEquiprefine(typeId)?.get(level);
  }

  GetEnchantCfgInfo(typeId: number, level: number): ConfigManager.cfg_equip_enchant_ | undefined {
    return ConfigManager.getEquipEnchant(typeId)?.get(level);
  }

  getCfgStar(typeId: number, star: number): ConfigManager.cfg_equip_star | undefined {
    return ConfigManager.getEquipStar(typeId, star);
  }

  isEquipCarve(typeId: number): boolean {
    return ConfigManager.cfg_equip_carveCache.has(typeId);
  }

  isEquipStar(typeId: number): boolean {
    return ConfigManager.cfg_equip_starCache.has(typeId);
  }

  isEquipEnchant(typeId: number): boolean {
    return ConfigManager.cfg_equip_enchant_Cache.has(typeId);
  }

  // ---- masters ----

  /** The least forged piece of a whole set counts. Where one level ends the next begins: the higher one holds. */
  getDaShiLv(heroId: number, type: number): number {
    const pieces = this.GetEquips(heroId);
    if (pieces.length < ItemConst.equip_kind_list.length) return 0;
    const lowest = Math.min(...pieces.map((piece) => this.levelOf(type, piece)));
    const rows = ConfigManager.cfg_equip_reinforce_suitTypeCache.get(type) ?? [];
    return rows.findLast(({ min_level, max_level }) => min_level <= lowest && lowest <= max_level)?.show_level ?? 0;
  }

  /** What the hero gains as a master of one kind. */
  masterRow(heroId: number, type: number): ConfigManager.cfg_equip_reinforce_suit | undefined {
    return ConfigManager.getCfgEquipTeinforce(type, this.getDaShiLv(heroId, type));
  }

  /** As titles name him: "强化大师". */
  masterName(type: number): string {
    return `${this.nameOf(type)}大师`;
  }

  /** Changes what a hero wears, and celebrates where that makes him a greater master. */
  private changeWorn(heroId: number, change: () => void): void {
    const levels = () => ForgeDataCenter.masterTypes.map((type) => this.getDaShiLv(heroId, type));
    const before = levels();
    change();
    const rises = levels().flatMap((level, place): MasterRise[] => {
      const [type, oldLevel] = [ForgeDataCenter.masterTypes[place]!, before[place]!];
      return level > oldLevel ? [{ type, level, oldLevel }] : [];
    });
    if (rises.length === 0) return;
    // The role's power shows when all is said.
    TipsUtil.isAutoFlyPower = TipsUtil.isAttrAutoFlyPower = false;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FORGE_DACHENG_DIALOG, { data: rises });
    DispatchManager.dispatchEvent(ModuleCommand.FORGE_FLY_EFFECT);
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
    this.changeWorn(heroId, () => HeroEquipManager.instance.updateEquip(heroId, goods));
  }

  UpdateAllEquip(heroId: number, goods: p_goods[]): void {
    HeroEquipManager.instance.updateAllEquip(heroId, goods);
  }

  RefreshLoadEquipInfo(heroId: number, newGoods: p_goods, oldGoods: p_goods): void {
    this.RefreshAutoLoadEquipInfo(heroId, [newGoods], [oldGoods]);
  }

  RefreshAutoLoadEquipInfo(heroId: number, newGoods: p_goods[], oldGoods: readonly p_goods[]): void {
    const carvings = carvedSuitsOf(this.GetEquips(heroId));
    this.changeWorn(heroId, () => {
      HeroEquipManager.instance.autoLoadEquip(heroId, newGoods, oldGoods);
      this.tellOfWorn();
    });
    const pieces = this.GetEquips(heroId);
    // Its own pop-up follows the text of what the hero gains.
    if (carvedSuitsOf(pieces) > carvings) FlyAttributeChangeDialog.carveGoods = pieces[0]!;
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

  /** Whether anything can be made of a piece right now. */
  GetIsCanUpdate(piece: GoodsVO): boolean {
    return redPointChecks.equip.isEquipForgeRedPoint(piece.goods) > 0;
  }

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

  /** All that a hero wears, so many levels each. */
  m_equip_auto_reinforce_tos(hero_id: number, reinforce_type: number, level: number): void {
    Connection.instance.sendMessage(new m_equip_auto_reinforce_tos({ hero_id, reinforce_type, level }));
  }

  /** Turns whole pieces and parts of stacks into star experience, or with another type ends the star. */
  m_equip_star_op_tos_req(
    type: number,
    hero_id: number,
    goods_id: number,
    goods_list: number[] = [],
    cost_list: p_item[] = [],
  ): void {
    Connection.instance.sendMessage(new m_equip_star_op_tos({ type, hero_id, goods_id, goods_list, cost_list }));
  }

  m_equip_filter_info_tos_req(): void {
    Connection.instance.sendMessage(new m_equip_filter_info_tos());
  }

  m_equip_filter_set_tos_req(filter_list: number[]): void {
    Connection.instance.sendMessage(new m_equip_filter_set_tos({ filter_list }));
  }
}

/** One kind of forging. */
interface Forging {
  readonly name: string;
  levelOf(piece: GoodsVO): number;
  /** How many rows a type of piece has: one for each level from 0 on. */
  levels(typeId: number): number | undefined;
  rowAt(typeId: number, level: number): object | undefined;
}

const forgings: Readonly<Record<number, Forging>> = {
  [ForgeDataCenter.TYPE_FORGE]: {
    name: '强化',
    levelOf: ({ strength }) => strength,
    levels: (typeId) => ConfigManager.getEquipReinforce(typeId)?.size,
    rowAt: (typeId, level) => ConfigManager.getEquipReinforce(typeId)?.get(level),
  },
  [ForgeDataCenter.TYPE_REFINE]: {
    name: '精炼',
    levelOf: ({ refine }) => refine,
    levels: (typeId) => ConfigManager.getEquiprefine(typeId)?.size,
    rowAt: (typeId, level) => ConfigManager.getEquiprefine(typeId)?.get(level),
  },
  [ForgeDataCenter.TYPE_CARVE]: {
    name: '刻印',
    levelOf: ({ carve }) => carve,
    levels: (typeId) => ConfigManager.cfg_equip_carveCache.get(typeId)?.size,
    rowAt: ConfigManager.getEquipCarve,
  },
  [ForgeDataCenter.TYPE_STAR]: {
    name: '升星',
    levelOf: ({ equipStar }) => equipStar,
    levels: (typeId) => ConfigManager.cfg_equip_starCache.get(typeId)?.length,
    rowAt: ConfigManager.getEquipStar,
  },
  [ForgeDataCenter.TYPE_ENCHANT]: {
    name: '附魔',
    levelOf: ({ enchant }) => enchant,
    levels: (typeId) => ConfigManager.getEquipEnchant(typeId)?.size,
    rowAt: (typeId, level) => ConfigManager.getEquipEnchant(typeId)?.get(level),
  },
};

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
