import { ConfigManager } from '#core/config/ConfigManager';
import { goodsCells } from '#core/config/cells';
import { ItemConst } from '#core/constants/ItemConst';
import { ModuleCommand } from '#core/constants/ModuleCommand';
import { PanelEventConstants } from '#core/constants/PanelEventConstants';
import { request, send } from '#core/net/send';
import type { p_bingfu, p_item } from '#core/net/sharedRecords';
import { PaidOffers } from '#core/PaidOffers';
import { perRole } from '#core/perRole';
import { roleState } from '#core/roleState';
import { SystemAccess } from '#core/SystemAccess';
import { has } from '#modules/items/bag/canPay';
import { GoodsManager } from '#modules/items/bag/GoodsManager';
import { GoodsVO } from '#modules/items/goods/GoodsVO';
import { RedPointMgr } from '#ui/redPoints/RedPointMgr';
import type { Roll } from './familySymbolEvents.ts';
import {
  m_bingfu_breed_tos,
  type m_bingfu_compose_toc,
  m_bingfu_compose_tos,
  m_bingfu_operate_tos,
  m_bingfu_shift_tos,
} from './familySymbolMessages.ts';
import { BreedStatus, BreedType, SymbolInfoVo } from './SymbolInfoVo.ts';

const { SYMBOL } = PanelEventConstants;
const { KIND_SYMBOL_GEM, KIND_SYMBOL_GEM1, KIND_SYMBOL_GEM2, KIND_SYMBOL_GEM3, KIND_SYMBOL_GEM4 } = ItemConst;

/** The four settings of a weapon are named after the gems that go into them. */
export const gemSlots = [KIND_SYMBOL_GEM1, KIND_SYMBOL_GEM2, KIND_SYMBOL_GEM3, KIND_SYMBOL_GEM4] as const;

// What requests ask for, as the server counts it.
export const GemOperation = { Set: 11 } as const;
export const ShiftOperation = { Roll: 1, Keep: 2 } as const;
export const Composition = { OfBag: 1, All: 3, Preview: 4 } as const;

/** Up to this stage three gems make a better one; from it on, a gem and a base gem do. */
const wholeStage = 4;
/** Weapon 101 has the dot 10, 102 the dot 20. */
const dotOf = (kind: number) => (kind - 100) * 10;

const rollOf = (kind: number) => `roll ${kind}`;

const isPaid = (row: object | undefined, prefix: string) =>
  goodsCells(row ?? {}, prefix).some(({ typeId, num }) => has(typeId, num));

/** The four legion weapons: they make all heroes of their owner stronger. */
export class FamilySymbolDataCenter {
  static readonly KEY_BREED_BREED = 1;
  static readonly KEY_BREED_STAR = 2;
  static readonly KEY_BREED_STAGE = 3;

  // Tabs of the weapon screen, which are also their red points.
  static readonly KEY_SYMBOL_STAGE = 0;
  static readonly KEY_SYMBOL_BREED = 1;
  static readonly KEY_SYMBOL_GEM = 2;
  static readonly KEY_SYMBOL_SHIFT = 3;

  static readonly news = [ModuleCommand.UPDATE_SYMBOL_BREED_INFO, ModuleCommand.UPDATE_SYMBOL_TAB_INFO];

  static get instance(): FamilySymbolDataCenter {
    return perRole(FamilySymbolDataCenter);
  }

  readonly symbolInfoMap = new Map<number, SymbolInfoVo>();
  /** The weapon that the player looked at last. */
  selectKindId = 0;
  /** What composing everything at once would take and bring. */
  cost_list: readonly p_item[] = [];
  item_list: readonly p_item[] = [];

  // ---- requests ----

  m_bingfu_breed_tos(up_type: number, kind_id: number, up_times = 1): void {
    send(new m_bingfu_breed_tos({ up_type, kind_id, up_times }));
  }

  setGems(kind_id = 0, goods_ids: number[] = []): void {
    send(new m_bingfu_operate_tos({ op_type: GemOperation.Set, kind_id, goods_ids }));
  }

  readonly m_bingfu_shift_tos = request(m_bingfu_shift_tos, 'kind_id', 'op_type', 'uid_list');

  m_bingfu_compose_tos(compose_type: number, place: Partial<m_bingfu_compose_tos> = {}): void {
    send(new m_bingfu_compose_tos({ ...place, compose_type }));
  }

  // ---- what the server says ----

  setInfoVo(weapons: readonly p_bingfu[]): void {
    this.symbolInfoMap.clear();
    const rows = [...ConfigManager.cfg_bingfuCache.values()].sort((a, b) => a.kind_id - b.kind_id);
    for (const row of rows) this.symbolInfoMap.set(row.kind_id, new SymbolInfoVo(row));
    for (const weapon of weapons) this.onUpdateInfoVo(weapon);
  }

  onUpdateInfoVo(weapon: p_bingfu): void {
    this.symbolInfoMap.get(weapon.kind_id)?.setInfo(weapon);
  }

  setComposeInfo({ cost_list, item_list }: m_bingfu_compose_toc): void {
    this.cost_list = cost_list;
    this.item_list = item_list;
  }

  // ---- what a roll proposes ----

  /** What the last roll has brought a weapon, as long as the player hasn't chosen. */
  openRoll(kind: number): readonly number[] | null {
    return PaidOffers.instance.of(rollOf(kind));
  }

  /** `isAnswer`: the player has just asked for it. */
  keepRoll({ kind_id, uid_list }: Roll, isAnswer: boolean): void {
    PaidOffers.instance.keep(rollOf(kind_id), uid_list, isAnswer);
  }

  endRoll(kind: number): void {
    PaidOffers.instance.end(rollOf(kind));
  }

  // ---- the weapons ----

  get weapons(): SymbolInfoVo[] {
    return [...this.symbolInfoMap.values()];
  }

  get selectInfoVo(): SymbolInfoVo | undefined {
    return this.symbolInfoMap.get(this.selectKindId);
  }

  checkOpenSymbol(kind: number): boolean {
    const limit = this.symbolInfoMap.get(kind)?.cfg.level_limit ?? Number.POSITIVE_INFINITY;
    return limit <= roleState.myLevel;
  }

  // ---- gems ----

  /** Gems of the bag that fit into a setting, or into any of them, the best first. */
  getGemByType(kind: number): GoodsVO[] {
    const kinds = kind === KIND_SYMBOL_GEM ? gemSlots : gemSlots.filter((slot) => slot === kind);
    const gems = kinds.flatMap((slot) => GoodsManager.instance.GetBagEquipListByKind(slot));
    return gems.sort((a, b) => b.item.stage - a.item.stage || b.color - a.color);
  }

  /**
   * The other weapon that holds a special gem of the same sort, if there is one: only one of a sort can be set at a
   * time.
   */
  onlyGem(gem: GoodsVO, kind = this.selectKindId): { weapon: SymbolInfoVo; gem: GoodsVO } | null {
    if (gem.kind !== KIND_SYMBOL_GEM4) return null;
    for (const weapon of this.weapons) {
      const held = weapon.kind_id === kind ? null : weapon.stones(KIND_SYMBOL_GEM4);
      if (held && held.item.sub_type === gem.item.sub_type) return { weapon, gem: held };
    }
    return null;
  }

  getBestGem(slot: number, kind: number): GoodsVO | null {
    const held = this.symbolInfoMap.get(kind)?.stones(slot)?.score ?? -1;
    const free = this.getGemByType(slot).filter((gem) => gem.score > held && !this.onlyGem(gem, kind));
    return free.reduce<GoodsVO | null>((best, gem) => (best && best.score >= gem.score ? best : gem), null);
  }

  /** The goods ids of the best gems for a weapon. */
  getOneEquipGem(kind: number, slots: readonly number[] = gemSlots): number[] {
    return slots.flatMap((slot) => this.getBestGem(slot, kind)?.oid ?? []);
  }

  checkCompose(gem: GoodsVO, isSet = false, kind = this.selectKindId): boolean {
    const row = ConfigManager.cfg_bingfu_composeCache.get(gem.typeId);
    if (!row) return false;
    const own = GoodsManager.instance.GetGoodsNumByTypeId(gem.typeId);
    if (gem.item.stage < wholeStage) {
      const needed = goodsCells(row, 'item_list_')[0]?.num ?? 0;
      const isHeld = isSet && this.symbolInfoMap.get(kind)?.GetStonesVo(gem.kind) !== undefined;
      return own + Number(isHeld) >= needed;
    }
    const base = gem.typeId - (gem.typeId % 100);
    return GoodsManager.instance.GetGoodsNumByTypeId(base) > Number(!isSet && base === gem.typeId);
  }

  checkAllGemEquipRedPoint(): boolean {
    return this.weapons.some(({ kind_id }) => this.checkOpenSymbol(kind_id) && this.getOneEquipGem(kind_id).length > 0);
  }

  /** What composing everything at once would take and bring; with a slot, of its gems alone. */
  previewFor(slot = 0): { costs: GoodsVO[]; gains: GoodsVO[] } {
    const gemsOf = (items: readonly p_item[]) =>
      GoodsVO.GetPItemToVos(items).filter(({ kind }) => slot === 0 || kind === slot);
    return { costs: gemsOf(this.cost_list), gains: gemsOf(this.item_list) };
  }

  canComposeAll(slot = 0): boolean {
    return this.previewFor(slot).gains.length > 0;
  }

  /** Whether a setting has a red point: the bag has a better gem for it, or its own can be composed. */
  isSlotWaiting(slot: number, weapon: SymbolInfoVo): boolean {
    const gem = weapon.stones(slot);
    const isComposable = gem !== null && this.checkCompose(gem, true, weapon.kind_id);
    return isComposable || this.getBestGem(slot, weapon.kind_id) !== null;
  }

  // ---- red points ----

  checkStageRedPoint({ stageRow, nextStageRow }: SymbolInfoVo): boolean {
    const isOpen = nextStageRow !== undefined && roleState.myLevel >= nextStageRow.level_limit;
    return isOpen && isPaid(stageRow, 'up_cost_');
  }

  checkBreedRedPoint(weapon: SymbolInfoVo): boolean {
    const { breedStatus } = weapon;
    if (breedStatus === BreedStatus.Complete) return false;
    const row = weapon.breedRow(breedStatus === BreedStatus.Charging ? BreedType.Charge : BreedType.Star);
    return row !== undefined && roleState.myLevel >= Number(row.role_lv_limit) && isPaid(row, 'cost_');
  }

  checkTabGemRedPoint(weapon: SymbolInfoVo): boolean {
    return this.canComposeAll() || gemSlots.some((slot) => this.isSlotWaiting(slot, weapon));
  }

  initRedPoint(): void {
    for (const weapon of this.weapons) this.checkInfoRedPoint(weapon);
  }

  /** Sets the red points of the tabs, which tell of the chosen weapon only. */
  private checkInfoRedPoint(weapon: SymbolInfoVo): void {
    const { KEY_SYMBOL_STAGE, KEY_SYMBOL_BREED, KEY_SYMBOL_GEM } = FamilySymbolDataCenter;
    const isOpen = (tab: number) => SystemAccess.isOpen(SYMBOL, tab);
    const tabs: readonly [tab: number, isRed: boolean][] = [
      [KEY_SYMBOL_STAGE, isOpen(KEY_SYMBOL_STAGE) && this.checkStageRedPoint(weapon)],
      [KEY_SYMBOL_BREED, isOpen(KEY_SYMBOL_BREED) && this.checkBreedRedPoint(weapon)],
      [KEY_SYMBOL_GEM, isOpen(KEY_SYMBOL_GEM) && this.checkTabGemRedPoint(weapon)],
    ];
    if (weapon.kind_id === this.selectKindId) {
      for (const [tab, isRed] of tabs) RedPointMgr.ins.SetRedData(SYMBOL, tab, isRed);
    }
    const isWeaponRed = this.checkOpenSymbol(weapon.kind_id) && tabs.some(([, isRed]) => isRed);
    RedPointMgr.ins.SetRedData(SYMBOL, dotOf(weapon.kind_id), isWeaponRed);
  }

  isWaiting(kind: number): boolean {
    return RedPointMgr.ins.IsCheckRedPoint(SYMBOL, dotOf(kind));
  }
}
