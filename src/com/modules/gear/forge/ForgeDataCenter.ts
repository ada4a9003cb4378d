import { ConfigManager } from '#core/config/ConfigManager';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { DispatchManager } from '#core/DispatchManager';
import { request, send } from '#core/net/send';
import type { p_goods, p_item } from '#core/net/sharedRecords';
import { answerAnew } from '#core/owed';
import { perRole } from '#core/perRole';
import { changesWith } from '#core/reading';
import { SystemAccess } from '#core/SystemAccess';
import { compareInTurn } from '#core/util/compareInTurn';
import { gearHooks } from '#modules/heroes/hero/gearHooks';
import { HeroDataCenter } from '#modules/heroes/hero/HeroDataCenter';
import { HeroEquipManager } from '#modules/heroes/hero/HeroEquipManager';
import { HeroEquipSortVo } from '#modules/heroes/hero/HeroEquipSortVo';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { ForgeLevels } from '#modules/items/goods/ForgeLevels';
import type { GoodsVO } from '#modules/items/goods/GoodsVO';
import { FlyAttributeChangeDialog } from '#ui/flyText/FlyAttributeChangeDialog';
import { FlyTexts } from '#ui/flyText/FlyTexts';
import {
  m_equip_auto_reinforce_tos,
  m_equip_filter_info_tos,
  m_equip_filter_set_tos,
  m_equip_reinforce_tos,
  m_equip_star_op_tos,
} from '../equip/equipMessages.ts';
import { isFor } from '../equip/isFor.ts';
import { RideDataCenter } from '../ride/RideDataCenter.ts';
import { carvedSuitsOf } from './carvings.ts';
import { getEquipScore, getRideScore, getSoulScore } from './scores.ts';

/** A hero has become a greater master of one kind of forging. */
export interface MasterRise {
  readonly type: number;
  readonly level: number;
  readonly oldLevel: number;
}

/** What a request about stars is for. */
export const StarOperation = { Feed: 0, BreakThrough: 1 } as const;

/** What the smithy can make of equipment, what it has made of it, and which piece is better than another. */
export class ForgeDataCenter extends ForgeLevels {
  /** The kinds of forging in which a hero can become a master, by forging all his pieces to a level. */
  static readonly masterTypes: readonly number[] = [
    ForgeDataCenter.TYPE_FORGE,
    ForgeDataCenter.TYPE_REFINE,
    ForgeDataCenter.TYPE_ENCHANT,
  ];

  static get instance(): ForgeDataCenter {
    return perRole(ForgeDataCenter);
  }

  private _filter_list: readonly number[] = [];

  // ---- masters ----

  /**
   * How great a master of one kind a hero is; 0 for none. The least forged piece of a whole set decides. Where one level
   * ends the next begins: the higher one holds.
   */
  getDaShiLv(heroId: number, type: number): number {
    const pieces = this.GetEquips(heroId);
    if (pieces.length < ItemConst.equip_kind_list.length) return 0;
    const lowest = Math.min(...pieces.map((piece) => this.levelOf(type, piece)));
    const rows = ConfigManager.cfg_equip_reinforce_suitTypeCache.get(type) ?? [];
    return rows.findLast(({ min_level, max_level }) => min_level <= lowest && lowest <= max_level)?.show_level ?? 0;
  }

  /** What the hero gains as a master of one kind. In the temple he wears what his main hero wears. */
  masterRow(heroId: number, type: number): ConfigManager.cfg_equip_reinforce_suit | undefined {
    const wearer = HeroDataCenter.getTempleMainHero(heroId)?.hero_id ?? heroId;
    return ConfigManager.getCfgEquipTeinforce(type, this.getDaShiLv(wearer, type));
  }

  /** How titles name the master of a kind, such as "强化大师". */
  masterName(type: number): string {
    return `${this.nameOf(type)}大师`;
  }

  /** Changes what a hero wears. Returns whether that makes him a greater master, which is celebrated. */
  private changeWorn(heroId: number, change: () => void): boolean {
    const levels = () => ForgeDataCenter.masterTypes.map((type) => this.getDaShiLv(heroId, type));
    const before = levels();
    change();
    const rises = levels().flatMap((level, place): MasterRise[] => {
      const type = ForgeDataCenter.masterTypes[place];
      const oldLevel = before[place];
      return level > oldLevel ? [{ type, level, oldLevel }] : [];
    });
    if (rises.length === 0) return false;
    // The fly texts show the role's power at the end, after what the hero has gained.
    FlyTexts.isAutoFlyPower = FlyTexts.isAttrAutoFlyPower = false;
    DispatchManager.dispatchEvent(ModuleCommand.OPEN_FORGE_DACHENG_DIALOG, { data: rises });
    DispatchManager.dispatchEvent(ModuleCommand.FORGE_FLY_EFFECT);
    return true;
  }

  // ---- what pieces add to a power ----

  readonly getEquipScore = getEquipScore;
  readonly getRideScore = getRideScore;
  readonly getSoulScore = getSoulScore;

  // ---- worn equipment ----

  GetEquips(heroId: number): GoodsVO[] {
    return HeroEquipManager.instance.getEquips(heroId);
  }

  /** All pieces that are worn together with this one, by a hero of the player's or of somebody else's. */
  wornWith({ hero_id, wornTogether }: GoodsVO): readonly GoodsVO[] {
    return wornTogether ?? this.GetEquips(hero_id);
  }

  /** Stores pieces that a hero wears, after the smithy has worked on them. */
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
    const isCelebrated = this.changeWorn(heroId, () => {
      HeroEquipManager.instance.autoLoadEquip(heroId, newGoods, oldGoods);
      this.tellOfWorn();
    });
    const pieces = this.GetEquips(heroId);
    if (carvedSuitsOf(pieces) <= carvings) return;
    // A pop-up about the carved suits follows after the fly texts of what the hero gains.
    FlyAttributeChangeDialog.carveGoods = pieces[0];
    if (!isCelebrated) FlyAttributeChangeDialog.awaitText();
  }

  RefreshUnLoadEquipInfo(heroId: number, goods: p_goods): void {
    this.RefreshAutoUnLoadEquipInfo(heroId, [goods]);
  }

  RefreshAutoUnLoadEquipInfo(heroId: number, goods: readonly p_goods[]): void {
    HeroEquipManager.instance.unLoadEquip(heroId, goods);
    FlyAttributeChangeDialog.setClearSuit();
    this.tellOfWorn();
  }

  tellOfWorn(): void {
    DispatchManager.dispatchEvent(ModuleCommand.UPDATE_EQUIP_STATE);
  }

  // ---- better pieces ----

  /** Whether the bag has something better for the place of a worn piece, or anything at all for an empty place. */
  GetIsCanChangeEquip({ kind, hero_id: heroId }: GoodsVO): boolean {
    const worn = HeroEquipManager.instance.getHeroEquipbyKind(heroId, kind);
    if (worn) return this.GetIsCanChangeEquip3(worn, suitNumbersOf(heroId));
    const hero = HeroDataCenter.instance.getHero(heroId);
    return hero !== null && this.GetIsCanLoadEquip(kind, hero.level, hero.type_id);
  }

  /** The same, where the number of pieces that the hero could wear of each suit is known. */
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
    const isClosed = ItemConst.isRide(kind) && !SystemAccess.isOpen(PanelEventConstants.EQUIP_RIDE_LIST);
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

  /** Which pieces may become stars, by the ids of their filters. Until the player chooses, the tables say which. */
  get filter_list(): readonly number[] {
    changesWith(ModuleCommand.UPDATE_EQUIP_FILTER_INFO_TOC);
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

  /** Forges a piece by some levels. `hero_id` is 0 for a piece in the bag. */
  m_equip_reinforce_tos(hero_id: number, reinforce_type: number, goods_id: number, level = 1): void {
    send(new m_equip_reinforce_tos({ hero_id, reinforce_type, goods_id, level }));
  }

  /** Forges everything that a hero wears, each piece by `level` levels. */
  readonly m_equip_auto_reinforce_tos = request(m_equip_auto_reinforce_tos, 'hero_id', 'reinforce_type', 'level');

  /**
   * Feeds a star with whole pieces and parts of stacks, or breaks through to the next one: `type` is a `StarOperation`.
   */
  m_equip_star_op_tos_req(
    type: number,
    hero_id: number,
    goods_id: number,
    goods_list: number[] = [],
    cost_list: p_item[] = [],
  ): void {
    send(new m_equip_star_op_tos({ type, hero_id, goods_id, goods_list, cost_list }));
  }

  readonly m_equip_filter_info_tos_req = request(m_equip_filter_info_tos);
  readonly m_equip_filter_set_tos_req = request(m_equip_filter_set_tos, 'filter_list');
}

const composedKind = ({ typeId }: GoodsVO) =>
  ConfigManager.cfg_itemCache.get(ConfigManager.cfg_item_composeCache.get(typeId)?.target_item_id ?? 0)?.kind;

/** How many pieces of each suit the hero could wear: his own and those of the bag. */
function suitNumbersOf(heroId: number): Map<number, number> {
  const worn = HeroEquipManager.instance.getAllEquips(heroId);
  return HeroEquipSortVo.suitNumbers([...worn, ...GoodsManager.instance.GetBagEquipList(ItemConst.TYPE_EQUIP)]);
}

/** Compares two pieces value by value: the first difference decides. */
function isBetter(piece: GoodsVO, worn: GoodsVO, suitNumbers: ReadonlyMap<number, number>): boolean {
  const valuesOf = ({ color, equipStar, item, carve, refine, strength }: GoodsVO) => {
    return [color, equipStar, suitNumbers.get(item.suit_id) ?? 0, item.suit_id, carve, refine, strength];
  };
  return compareInTurn(valuesOf(piece), valuesOf(worn)) > 0;
}

answerAnew(gearHooks, 'equipment', () => ForgeDataCenter.instance);
